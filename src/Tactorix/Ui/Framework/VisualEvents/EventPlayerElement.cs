namespace Tactorix.Ui.Framework.VisualEvents;

/// <summary>
/// Plays something that takes time when its event occurs, and notifies the next links of a chain when it starts or is cancelled.
/// </summary>
public abstract class EventPlayerElement : EventChainElement
{
    public bool performAnimation { get; set; } = true;

    /// <summary>Plays each time its item is switched on, and only while it is on.</summary>
    public bool launchOnEnable { get; set; }

    public ChangeStateEvent eventToAnimate { get; set; }

    /// <summary>Seconds that the movement takes, or the effect lives.</summary>
    public float time { get; set; }

    public float delay { get; set; }

    /// <summary>Plays when the event is switched off.</summary>
    public bool negateSignal { get; set; }

    protected bool MayPlay => !launchOnEnable || Owner.ActiveInHierarchy;

    public override void RecieveEvent(ChangeStateEvent evType, bool state)
    {
        if (!performAnimation || evType != eventToAnimate)
            return;
        if (state != negateSignal)
        {
            Begin();
            BroadcastEvent(ChangeStateEvent.AnimationStarted, true);
            return;
        }
        BroadcastEvent(ChangeStateEvent.AnimationStarted, false);
        BroadcastEvent(ChangeStateEvent.AnimationCompleted, false);
        CallOff();
    }

    protected abstract void Begin();

    /// <summary>Called when the event switches to its other state: what has begun has to stop.</summary>
    protected virtual void CallOff()
    {
    }

    protected override void OnDisabled()
    {
        if (!launchOnEnable)
            return;
        var performs = performAnimation;
        performAnimation = false; // it may receive its own event
        BroadcastEvent(ChangeStateEvent.AnimationCompleted, false);
        performAnimation = performs;
    }
}
