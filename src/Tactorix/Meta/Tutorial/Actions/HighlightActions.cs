using Tactorix.Battle.Simulation.Board;
using Tactorix.Meta.Tutorial.Elements;
using Tactorix.Ui.Framework.Pools;

namespace Tactorix.Meta.Tutorial.Actions;

/// <summary>Frames an item on the screen. It blocks no presses: <see cref="LimitedAreaAction"/> does.</summary>
public sealed class ShowHighlightAction(string attributes, Transform root)
    : TutorialAction<ShowHighlightAction.Attributes>(TutorialActionType.ShowHighlight, attributes)
{
    private TutorialHighlightElement? _element;

    public class Attributes
    {
        public ObjectRelativePosition RelativePosition { get; set; } = new();
        public Margin? Gap { get; set; }
        public HighlightShape BlueprintShape { get; set; }
    }

    public override void Execute() => _element = SpawnHighlightBlueprint(Data, root, "Tutorial_ShowHighlightAction");

    public override void Dispose()
    {
        Return(_element);
        _element = null;
    }

    public override string ToString() => MyUtil.ToJson(GivenData);

    internal static TutorialHighlightElement? SpawnHighlightBlueprint(Attributes data, Transform root, string reportId)
    {
        var target = new TutorialTarget(data.RelativePosition, data.Gap, reportId);
        if (!target.IsKnown)
            return null;
        var element = data.BlueprintShape switch
        {
            HighlightShape.Circle => Create<TutorialHighlightElementCircle>(root),
            HighlightShape.Rhombus => Create<TutorialHighlightElementRhombus>(root),
            _ => Create<TutorialHighlightElement>(root),
        };
        element.Live()?.SetBoundsCalculator(() => target.BoxFor(root.Owner.Layer));
        return element;
    }

    internal static void Return(TutorialHighlightElement? element)
    {
        if (element.Live() is not { } shown)
            return;
        shown.Dispose();
        InstantiateHelper.Push(shown);
    }

    private static T? Create<T>(Transform root)
        where T : TutorialHighlightElement => BlueprintCreator.CreateDefault<T>(root, "highlight_element", usePool: true);
}

/// <summary>Frames an item after a delay.</summary>
public sealed class ShowHighlightActionWithTimer(string attributes, Transform root)
    : TutorialAction<ShowHighlightActionWithTimer.Attributes>(TutorialActionType.ShowHighlightWithTimer, attributes)
{
    private LocalTimer? _timer; // tables are also read where no time passes
    private TutorialHighlightElement? _element;

    public sealed class Attributes : ShowHighlightAction.Attributes
    {
        /// <summary>Seconds.</summary>
        public float delayForAppearance { get; set; }
    }

    public override void Execute()
    {
        _timer ??= new();
        _timer.SetTime(Data.delayForAppearance);
        _timer.StartTimer()
            .Done(() => _element = ShowHighlightAction.SpawnHighlightBlueprint(Data, root, "Tutorial_ShowHighlightActionWithTimer"));
    }

    public override void Dispose()
    {
        _timer?.Dispose();
        ShowHighlightAction.Return(_element);
        _element = null;
    }

    public override string ToString() => MyUtil.ToJson(GivenData);
}
