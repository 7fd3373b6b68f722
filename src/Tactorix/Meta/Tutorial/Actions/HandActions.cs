/*
 * Puts a pooled hand on the screen that points at one item, comes and goes on timers, or glides
 * between two items. HandAction keeps the hand for its two subclasses: Show spawns it, and Dispose
 * gives it back to the pool. ShowHandWithTimer starts its own Execute again from a timer, while
 * ShowTrailHandAction stands apart, with its own element, tween and watch. Dispose clears the
 * reference to the hand, so calling it again pushes nothing twice.
 */
using System.Numerics;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Meta.Tutorial.Elements;
using Tactorix.Ui.Framework.Motion;
using Tactorix.Ui.Framework.Pools;

namespace Tactorix.Meta.Tutorial.Actions;

/// <summary>Lets the hand point at an item.</summary>
public abstract class HandAction<TAttributes>(TutorialActionType type, string attributes, Transform root)
    : TutorialAction<TAttributes>(type, attributes)
    where TAttributes : ShowHandAction.Attributes
{
    private readonly TutorialHandElementSpawner _spawner = new();
    private TutorialHandElement? _hand;

    internal override ObjectRelativePosition Target => Data.RelativePosition;

    public override void Dispose()
    {
        // A hand that no longer lives is only forgotten. A live one gets the same FlipSprite call
        // as in Show before it is pushed, so the two calls have to stay a pair.
        if (_hand.Live() is { } shown)
        {
            shown.FlipSprite(Data.ShouldFlip);
            InstantiateHelper.Push(shown);
        }
        _hand = null;
    }

    /// <summary>
    /// Overwrites _hand without releasing a former one, so whoever shows repeatedly has to dispose
    /// first, as ShowHandWithTimer does.
    /// </summary>
    private protected void Show()
    {
        _hand = _spawner.SpawnHandBlueprint(root, Data);
        _hand.Live()?.FlipSprite(Data.ShouldFlip);
    }
}

public sealed class ShowHandAction(string attributes, Transform root)
    : HandAction<ShowHandAction.Attributes>(TutorialActionType.ShowHand, attributes, root)
{
    /// <summary>The table may write each word in either way.</summary>
    public class Attributes : IHandData
    {
        public ObjectRelativePosition _relativePosition = new();
        public Vector3 _scale;
        public bool _shouldFlip;

        /// <summary>
        /// Each property stores into its field, so "_shouldFlip" and "ShouldFlip" fill one value,
        /// and the one set later wins.
        /// </summary>
        public ObjectRelativePosition RelativePosition { get => _relativePosition; set => _relativePosition = value; }
        public Vector3 Scale { get => _scale; set => _scale = value; }
        public bool ShouldFlip { get => _shouldFlip; set => _shouldFlip = value; }
    }

    public override void Execute() => Show();
}

/// <summary>Lets the hand point after a delay, repeatedly.</summary>
public sealed class ShowHandWithTimer(string attributes, Transform root)
    : HandAction<ShowHandWithTimer.Attributes>(TutorialActionType.ShowHandWithTimer, attributes, root)
{
    /// <summary>
    /// Created on first use and kept for later rounds; _shownTimer stays null while _isUnlimited is
    /// set.
    /// </summary>
    private LocalTimer? _hiddenTimer, _shownTimer;

    public sealed class Attributes : ShowHandAction.Attributes
    {
        /// <summary>Seconds before each showing.</summary>
        public float _delayForHandAppearance = 1;

        /// <summary>Seconds.</summary>
        public float _timeToShowHand = 5;

        /// <summary>The first showing lasts until the step ends.</summary>
        public bool _isUnlimited;
    }

    /// <summary>
    /// Runs one round and is called again by the second timer for the next. With the defaults the
    /// hand is away for 1 second and shown for 5, so it appears after 1, 7 and 13 seconds.
    /// </summary>
    public override void Execute()
    {
        // Takes away the hand of the round before. It has to be the base's Dispose, since this
        // class's own would also dispose the timers that drive the rounds.
        base.Dispose();
        Run(_hiddenTimer ??= new(), Data._delayForHandAppearance, () =>
        {
            Show();
            if (!Data._isUnlimited)
                Run(_shownTimer ??= new(), Data._timeToShowHand, Execute);
        });
    }

    public override void Dispose()
    {
        // The timers go first, so that neither can bring up a hand after the base has released it.
        _hiddenTimer?.Dispose();
        _shownTimer?.Dispose();
        base.Dispose();
    }

    private static void Run(LocalTimer timer, float seconds, Action onEnd)
    {
        timer.SetTime(seconds);
        timer.StartTimer().Done(onEnd);
    }
}

/// <summary>Lets the hand show how something is dragged from one item to another.</summary>
public sealed class ShowTrailHandAction(string attributes, Transform root)
    : TutorialAction<ShowTrailHandAction.Attributes>(TutorialActionType.ShowTrailHand, attributes)
{
    private TutorialTrailHandElement? _hand;
    private Tween? _glide;
    private WindowShapeWatch? _watch;

    public sealed class Attributes
    {
        public ObjectRelativePosition StartPosition { get; set; } = new();
        public ObjectRelativePosition EndPosition { get; set; } = new();
        public TweenEaseParameters EaseParametersForward { get; set; } = new();
        public TweenEaseParameters EaseParametersBackward { get; set; } = new();
        public Vector3 Scale { get; set; }
        public bool ShouldFlip { get; set; }
    }

    public override void Execute()
    {
        // Comes before the watch: if an item is missing this throws, and no watch is left behind.
        Show();
        // The glide runs between positions fixed when it was built, so the callback builds the
        // hand anew with fresh ones.
        _watch = new(Data.StartPosition, () =>
        {
            Hide();
            Show();
        });
    }

    public override void Dispose()
    {
        // Ends before the hand is hidden, because its callback would show another.
        _watch?.Dispose();
        Hide();
    }

    private void Show()
    {
        var layer = root.Owner.Layer;
        // First: what can't be found shows no hand.
        var (start, end) = (Data.StartPosition.GetPositionOn(layer), Data.EndPosition.GetPositionOn(layer));
        var hand = BlueprintCreator.CreateDefault<TutorialTrailHandElement>(root, "trail_element", usePool: true);
        if (hand == null)
            return;
        _hand = hand;
        hand.Transform.Position = start;
        hand.Transform.LocalScale = Data.Scale;
        hand.FlipSprite(Data.ShouldFlip);
        // To the end, back to the start, and over again without limit, which is what -1 stands
        // for.
        _glide = new Sequence().Append(Move(end, Data.EaseParametersForward)).Append(Move(start, Data.EaseParametersBackward)).SetLoops(-1);

        Tween Move(Vector3 to, TweenEaseParameters way) =>
            TransformAnimationExtensions.GetMoveTween(hand.Transform, to, way.ease, way.time, relative: false, saveZ: true);
    }

    private void Hide()
    {
        // Killed before the push, or the tween would go on moving an element that lies in the pool
        // or already serves another action.
        _glide?.Kill();
        if (_hand.Live() is { } hand)
        {
            hand.FlipSprite(Data.ShouldFlip);
            InstantiateHelper.Push(hand);
        }
        _glide = null;
        _hand = null;
    }
}
