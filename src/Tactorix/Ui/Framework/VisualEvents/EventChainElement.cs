namespace Tactorix.Ui.Framework.VisualEvents;

/// <summary>Receives the events of another performer and sends its own, so that one animation can start the next.</summary>
public abstract class EventChainElement : EventPerformerCore, IEventRecieverCore
{
    private bool _parentInited;

    /// <summary>Usually a button or another element of this kind.</summary>
    public EventPerformerCore? parentPerformer { get; set; }

    public abstract void RecieveEvent(ChangeStateEvent evType, bool state);

    public virtual void RevertToDefault()
    {
    }

    protected override void OnEnabled()
    {
        if (_parentInited || parentPerformer == null)
            return;
        _parentInited = true;
        parentPerformer.RegisterReciever(this);
    }

    protected override void OnDestroyed()
    {
        if (_parentInited && parentPerformer != null)
            parentPerformer.UnregisterReciever(this);
    }
}
