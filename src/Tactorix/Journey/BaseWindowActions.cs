namespace Tactorix.Journey;

public interface IBaseWindowActions
{
    void CallShownAction();

    void CallClosingAction();

    void CallClosedAction();

    /// <summary>Forgets all callbacks.</summary>
    void Reset();
}

/// <summary>The callbacks from a campaign window to the code that opened it.</summary>
public class BaseWindowActions(Action? closedAction, Action? shownAction, Action? closingAction) : IBaseWindowActions
{
    public void CallShownAction() => shownAction?.Invoke();

    public void CallClosingAction() => closingAction?.Invoke();

    public void CallClosedAction() => closedAction?.Invoke();

    public virtual void Reset() => closedAction = shownAction = closingAction = null;
}
