namespace Tactorix.Ui.Framework.VisualEvents;

/// <summary>Runs an action each time one event is switched on.</summary>
public class DelegateReciever(Action action, ChangeStateEvent trigger) : IEventRecieverCore
{
    public void RecieveEvent(ChangeStateEvent evType, bool state)
    {
        if (evType == trigger && state)
            action();
    }

    public void RevertToDefault()
    {
    }
}
