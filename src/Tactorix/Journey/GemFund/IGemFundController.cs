using Tactorix.Economy.Shop;
using Tactorix.Journey.Claim;

namespace Tactorix.Journey.GemFund;

// TODO: incomplete; these are the members that the campaign calls.

public interface IGemFundFactory
{
    IGemFundController ResolveController();

    IGemFundWindowController ResolveWindowController(IGemFundController controller, IRewardClaimWindowController rewardClaimWindowController);
}

public interface IGemFundStaticDataCollection;

public interface IGemFundController
{
    bool IsGemFundBought { get; }

    /// <summary>Seconds.</summary>
    int NearEndDuration { get; }

    bool IsGemFundAvailable();

    void TrySetOfferStartShow();

    TimeSpan GetLeftTime();

    bool GemFundIsNearEnd();

    bool CanPushGemFund();

    bool ShouldShowPimp();

    void SetGemFundBought();

    IReadOnlyList<IPurchaseLotData> GemFundLots();
}

public interface IGemFundWindowController
{
    void ShowWindow(IGemFundWindowActions actions, Action? onCompleteAction);
}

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
