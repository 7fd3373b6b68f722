using Tactorix.Economy.Shop;
using Tactorix.Journey.Claim;
using Tactorix.Journey.FastRewards;
using Tactorix.Journey.GemFund;
using Tactorix.Journey.IdleChest;
using Tactorix.Journey.Services;
using Tactorix.Journey.Trophies;

namespace Tactorix.Journey;

// TODO: delete when idle chest, fast rewards, trophies and gem fund are built.

/// <summary>Stands for the side tracks that don't exist yet: there is no trophy, no fund, and nothing in the chest.</summary>
internal sealed class AbsentSideTracks : IPurchaseService, ITrophyGetUserData, IGemFundStaticDataCollection,
    IIdleChestFactory, IIdleChestController, IIdleChestWindowController, IFastRewardsFactory, IFastRewardsController, IFastRewardsWindowController,
    ITrophyFactory, ITrophyController, ITrophyWindowController, ITrophyPremiumFactory, ITrophyPremiumController, ITrophyPremiumWindowController,
    IGemFundFactory, IGemFundController, IGemFundWindowController
{
    public bool IsGemFundBought => false;
    public int NearEndDuration => 0;

    IIdleChestController IIdleChestFactory.ResolveController() => this;
    IFastRewardsController IFastRewardsFactory.ResolveController() => this;
    ITrophyController ITrophyFactory.ResolveController() => this;
    IGemFundController IGemFundFactory.ResolveController() => this;
    public ITrophyPremiumController ResolveController(ITrophyController controller) => this;
    public IIdleChestWindowController ResolveWindowController(IIdleChestController a, JourneyWindowSwitcher b, IRewardClaimWindowController c) => this;
    public IFastRewardsWindowController ResolveWindowController(IFastRewardsController a, JourneyWindowSwitcher b, IRewardClaimWindowController c) => this;
    public ITrophyWindowController ResolveWindowController(ITrophyController a, JourneyWindowSwitcher b, IJourneyPushWindowsHandler c, IRewardClaimWindowController d) => this;
    public ITrophyPremiumWindowController ResolveWindowController(JourneyWindowSwitcher a, ITrophyPremiumController b, IRewardClaimWindowController c) => this;
    public IGemFundWindowController ResolveWindowController(IGemFundController a, IRewardClaimWindowController b) => this;

    public void InitIdleChest() { }
    public float GetFillPercent() => 0;
    public FastRewardsState GetRewardsState() => FastRewardsState.Unavailable;
    public int CurrentProgress() => 0;
    public bool OutOfTime() => false;
    public bool IsPremium() => false;
    public bool IsTrophyExists() => false;
    public bool IsNewTrophyExists() => false;
    public void SetNewTrophy() { }
    public int GetCurrentProgress() => 0;
    public void UpdateProgress(int progress) { }
    public TimeSpan GetLeftTime() => TimeSpan.Zero;
    public int GetSecondsNearEnd() => 0;
    public void SetPremium() { }
    public bool UnclaimedRewardExists() => false;
    public IReadOnlyList<IPurchaseLotData> GetPremiumTrophyLots() => [];
    public bool CanPushTrophyPremium() => false;
    public bool PremiumTrophyIsNearEnd() => false;
    public bool IsGemFundAvailable() => false;
    public void TrySetOfferStartShow() { }
    public bool GemFundIsNearEnd() => false;
    public bool CanPushGemFund() => false;
    public bool ShouldShowPimp() => false;
    public void SetGemFundBought() { }
    public IReadOnlyList<IPurchaseLotData> GemFundLots() => [];

    public void Reset() { }
    public void ShowWindow() { }
    public void ShowWindow(Action? onClose) => onClose?.Invoke();
    public void ShowWindow(ITrophyWindowActions trophyWindowActions, bool isLastChance, bool holdPremiumState) => trophyWindowActions.CallClosedAction();
    public void ShowWindow(IGemFundWindowActions actions, Action? onCompleteAction) => actions.CallClosedAction();
    public void ShowPushWindow(bool isLastChance, Action? onCloseAction, Action? onCompleteShow) => onCloseAction?.Invoke();
}
