using Tactorix.Ui.Framework.Motion;

namespace Tactorix.Ui.Framework.VisualEvents;

/// <summary>Shakes its item when its event is switched on.</summary>
public sealed class EventShakeAnimatorElement : EventChainElement
{
    private Tween? _tween;

    public ChangeStateEvent Event { get; set; }

    /// <summary>Ignores the event: the shake belongs to its "on" state only.</summary>
    public bool OnInvertedState { get; set; }

    /// <summary>Shakes the item and all active items below it.</summary>
    public bool ShakeChilds { get; set; }

    public float SHAKE_AMPLITUDE { get; set; }

    /// <summary>Number of full swings.</summary>
    public int SHAKE_FREQUENCY { get; set; }

    public float TIME { get; set; }
    public float DELAY { get; set; }
    public Ease EASEING { get; set; }

    /// <summary>Shakes each time its item is switched on.</summary>
    public bool StartOnEnable { get; set; }

    public bool isActive { get; set; } = true;

    public override void RecieveEvent(ChangeStateEvent evType, bool state)
    {
        if (evType == Event && state && !OnInvertedState && isActive)
            Animate();
    }

    public void Animate()
    {
        BroadcastEvent(ChangeStateEvent.AnimationStarted, true);
        Complete(); // a second shake begins where the first one would have ended
        var shaken = new List<Transform>();
        if (ShakeChilds)
            GetAllInChildren(shaken, inactive: false);
        else
            shaken.Add(Transform);
        _tween = TransformAnimationExtensions.GetShakeTween(shaken, SHAKE_AMPLITUDE, SHAKE_FREQUENCY * MathF.Tau, TIME, EASEING)
            .SetDelay(DELAY)
            .OnKill(() => BroadcastEvent(ChangeStateEvent.AnimationCompleted, true));
    }

    /// <summary>Jumps to the end of the shake.</summary>
    public void Complete() => _tween?.Complete();

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (StartOnEnable)
            Animate();
    }
}
