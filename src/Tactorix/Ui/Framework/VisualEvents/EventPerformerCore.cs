namespace Tactorix.Ui.Framework.VisualEvents;

/// <summary>Hears the visual events of the performers it is registered with, and decides itself which ones concern it.</summary>
public interface IEventRecieverCore
{
    void RecieveEvent(ChangeStateEvent evType, bool state);

    void RevertToDefault();
}

/// <summary>Sends visual events to its receivers, in the order of their registration.</summary>
public abstract class EventPerformerCore : SceneNode
{
    private readonly List<IEventRecieverCore> _recievers = [];
    private readonly List<Action> _onBroadcasted = [];

    private int _broadcasts; // one may set off another

    /// <summary>A receiver added during a broadcast does not get that event.</summary>
    public void RegisterReciever(IEventRecieverCore reciever) => Change(() => _recievers.Add(reciever));

    /// <summary>A receiver removed during a broadcast still gets that event.</summary>
    public void UnregisterReciever(IEventRecieverCore reciever) => Change(() => _recievers.Remove(reciever));

    public bool IsRecieverRegistered(IEventRecieverCore? reciever) => reciever != null && _recievers.Contains(reciever);

    public virtual void BroadcastEvent(ChangeStateEvent evType, bool state)
    {
        _broadcasts++;
        foreach (var reciever in _recievers)
        {
            try
            {
                if (!Gone(reciever))
                    reciever.RecieveEvent(evType, state);
            }
            catch (Exception error)
            {
                Log.Exception(error, this); // the other receivers must still get the event
            }
        }
        if (--_broadcasts > 0)
            return;
        _onBroadcasted.ForEach(change => change());
        _onBroadcasted.Clear();
    }

    /// <summary>Removes all receivers, no matter who registered them.</summary>
    protected void ForgetRecievers() => Change(_recievers.Clear);

    private void Change(Action change)
    {
        if (_broadcasts > 0)
            _onBroadcasted.Add(change);
        else
            change();
    }
}
