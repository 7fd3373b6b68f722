/*
 * Gives the rest of the game a single entry to the campaign and passes most calls straight to the
 * controller in charge. It adds logic of its own in few places: ShowJourney lets calls share a
 * transition that is still running, ShouldShowPimp joins three sources, and
 * ConvertToJourneyRewards copes with a missing result. JourneyModuleFactory creates it after the
 * window switcher has received its windows, so the show methods can be used at once.
 */
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Shop;
using Tactorix.Journey.Claim;
using Tactorix.Journey.FastRewards;
using Tactorix.Journey.Fights;
using Tactorix.Journey.GemFund;
using Tactorix.Journey.IdleChest;
using Tactorix.Journey.Map;
using Tactorix.Journey.Services;
using Tactorix.Journey.Trophies;

namespace Tactorix.Journey;

/// <inheritdoc cref="IJourneyModule"/>
public sealed class JourneyModuleFacade(
    JourneyWindowSwitcher windowSwitcher, ISectorController sectorController, ISectorWindowController sectorWindowController,
    IStartFightController startFightController, IStartFightWindowController startFightWindowController,
    IIdleChestController idleChestController, IFastRewardsController fastRewardsController, ITrophyController trophyController,
    IIdleChestWindowController idleChestWindowController, IRewardClaimWindowController rewardClaimWindowController,
    IGemFundController gemFundController, ITutorialService tutorialService) : IJourneyModule
{
    private const float ShowPatience = 30; // seconds; the map's picture may have to be downloaded

    /// <summary>
    /// The transition started last. It stays set after its end, so whether it is pending decides if
    /// a new one may start, and null only means that there was none yet.
    /// </summary>
    private IPromise? _showing;

    public Cell CurrentCell => sectorController.CurrentCell;

    public int CurrentAveragePromote => sectorController.CurrentAveragePromote;

    public int BeatenCount => startFightController.BeatenCount;

    public void UnlockJourney() => idleChestController.InitIdleChest();

    public void ShowJourney(bool fromMainWindow, Action? onCompleteShow = null)
    {
        // Runs on each call, even one that joins a running transition, so the journey can be shown
        // without a call to UnlockJourney before it.
        idleChestController.InitIdleChest();
        // While a transition is pending, a second call starts nothing and its fromMainWindow is
        // ignored; its callback is still attached to the shared promise below.
        if (_showing == null || !BaseDeferred.IsPending(_showing))
            _showing = Steps.When(shown => windowSwitcher.ShowSectorWindowWithClouds(fromMainWindow, shown)).Surely(null, ShowPatience);
        if (onCompleteShow != null)
            _showing.Done(onCompleteShow);
    }

    /// <summary>
    /// The cell is marked from the service's callback, not at the time of this call. The same id
    /// names the dialogue and the cell.
    /// </summary>
    public void ShowDialog(int id) => tutorialService.ShowDialogue(id, () => sectorController.SetCellDialogShown(id));

    public float GetFillPercent() => idleChestController.GetFillPercent();

    public void SetTrophyPremium() => trophyController.SetPremium();

    public IReadOnlyList<IPurchaseLotData> GemFundLots() => gemFundController.GemFundLots();

    public IReadOnlyList<IPurchaseLotData> GetPremiumTrophyLots() => trophyController.GetPremiumTrophyLots();

    /// <summary>
    /// Without a controller the whole chain after "?." is skipped and the result is an empty list,
    /// so callers needn't check for null.
    /// </summary>
    public IReadOnlyList<IRewardInfo> ConvertToJourneyRewards(IMatchRewardController? resultRewardController) =>
        resultRewardController?.GetCurrentRewards().ConvertAll(AbstractRewardInfo.ToAbstractRewardInfo) ?? [];

    public void Reset()
    {
        startFightWindowController.Reset();
        idleChestWindowController.Reset();
        rewardClaimWindowController.Reset();
    }

    public void ShowStartFight(bool fromMainWindow) => sectorWindowController.ShowAndStartFight(fromMainWindow);

    public void ShowSectorWithClouds(bool fromMainWindow) => sectorWindowController.ShowWindowWithClouds(fromMainWindow, null);

    public void SetGemFundBought() => gemFundController.SetGemFundBought();

    /// <summary>
    /// One source is enough. They are asked from left to right, and the first that says yes ends
    /// the search.
    /// </summary>
    public bool ShouldShowPimp() =>
        trophyController.UnclaimedRewardExists() || gemFundController.ShouldShowPimp()
        || fastRewardsController.GetRewardsState() == FastRewardsState.Free;

    public void StartFight() => startFightController.StartFight();

    public bool IsCanPlayNextLevels(int countLevels) => sectorController.IsCanPlayNextLevels(countLevels);
}
