namespace Tactorix.Journey.GemFund;

public interface IGemFundWindowActions : IBaseWindowActions
{
    /// <summary>The player has tapped a step that is still to be fought for.</summary>
    void CallQuestInProgressAction();
}

public sealed class GemFundWindowActions(Action? closedAction, Action? shownAction, Action? closingAction, Action? questInProgressAction)
    : BaseWindowActions(closedAction, shownAction, closingAction), IGemFundWindowActions
{
    public void CallQuestInProgressAction() => questInProgressAction?.Invoke();

    public override void Reset()
    {
        base.Reset();
        questInProgressAction = null;
    }
}
