/*
 * Draws a frame around a tutorial's target, at once or after a delay. Both actions end in the
 * base's Show, which looks at the target, takes an element of the wanted shape and gives it a
 * function for its bounds. The base keeps that element in _element, which answers IsInTheWay and
 * is given back to the pool by Dispose.
 */
using Tactorix.Battle.Simulation.Board;
using Tactorix.Meta.Tutorial.Elements;
using Tactorix.Ui.Framework.Pools;

namespace Tactorix.Meta.Tutorial.Actions;

/// <summary>Frames an item on the screen, and dims the rest.</summary>
public abstract class HighlightAction<TAttributes>(TutorialActionType type, string attributes, Transform root)
    : TutorialAction<TAttributes>(type, attributes)
    where TAttributes : ShowHighlightAction.Attributes
{
    private TutorialHighlightElement? _element;

    internal override ObjectRelativePosition Target => Data.RelativePosition;

    /// <summary>
    /// False during the delay of the timed action and when the target isn't known, for there is no
    /// element then.
    /// </summary>
    internal override bool IsInTheWay => _element.Live() is { IsShown: true };

    public override void Dispose()
    {
        if (_element.Live() is { } shown)
        {
            // Disposed before the push, since the pool may hand it to another action from then on.
            shown.Dispose();
            InstantiateHelper.Push(shown);
        }
        _element = null;
    }

    private protected void Show()
    {
        var target = new TutorialTarget(Data.RelativePosition, Data.Gap, $"Tutorial_{GetType().Name}");
        if (!target.IsKnown)
            return;
        // Square, like a number that the enum doesn't name, gets the plain element.
        _element = Data.BlueprintShape switch
        {
            HighlightShape.Circle => Create<TutorialHighlightElementCircle>(),
            HighlightShape.Rhombus => Create<TutorialHighlightElementRhombus>(),
            _ => Create<TutorialHighlightElement>(),
        };
        // The element gets a function and not a finished box, so the bounds are worked out at each
        // call.
        _element.Live()?.SetBoundsCalculator(() => target.BoxFor(root.Owner.Layer));
    }

    /// <summary>
    /// The blueprint's name is the same for the three shapes; only T tells them apart.
    /// </summary>
    private T? Create<T>()
        where T : TutorialHighlightElement => BlueprintCreator.CreateDefault<T>(root, "highlight_element", usePool: true);
}

public sealed class ShowHighlightAction(string attributes, Transform root)
    : HighlightAction<ShowHighlightAction.Attributes>(TutorialActionType.ShowHighlight, attributes, root)
{
    public class Attributes
    {
        public ObjectRelativePosition RelativePosition { get; set; } = new();
        public Margin? Gap { get; set; }
        public HighlightShape BlueprintShape { get; set; }
    }

    public override void Execute() => Show();
}

/// <summary>Frames an item after a delay.</summary>
public sealed class ShowHighlightActionWithTimer(string attributes, Transform root)
    : HighlightAction<ShowHighlightActionWithTimer.Attributes>(TutorialActionType.ShowHighlightWithTimer, attributes, root)
{
    private LocalTimer? _timer; // tables are also read where no time passes

    public sealed class Attributes : ShowHighlightAction.Attributes
    {
        /// <summary>Seconds.</summary>
        public float delayForAppearance { get; set; }
    }

    public override void Execute()
    {
        _timer ??= new();
        _timer.SetTime(Data.delayForAppearance);
        _timer.StartTimer().Done(Show);
    }

    public override void Dispose()
    {
        // Ends first, or Show could still put up a frame after the base has released its element.
        _timer?.Dispose();
        base.Dispose();
    }
}
