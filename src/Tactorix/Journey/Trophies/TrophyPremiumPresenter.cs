/*
 * Runs the window that sells the premium track: it fills in the rewards due now and those still
 * ahead, buys, and closes. Both public show methods lead to Show, which waits a frame, takes the
 * view and calls InitWindow; after that the view reports clicks and updates through the receiver
 * methods. While _isBusy is set, buying, closing by click and the time-out check are ignored. A
 * successful purchase goes through the claim window to CloseAnimated, which ends in OnWindowHide,
 * where the caller's close action runs.
 */
using System.Numerics;
using Tactorix.Assets.Sounds.Library;
using Tactorix.Journey.Claim;
using Tactorix.Journey.Levels;
using Tactorix.Journey.Progress;
using Tactorix.Journey.Rewards;
using Tactorix.Journey.Services;
using static Tactorix.Economy.Rewards.RewardUtils;

namespace Tactorix.Journey.Trophies;

/// <summary>Offers and sells the premium track of the running trophy.</summary>
public sealed class TrophyPremiumPresenter : ITrophyPremiumWindowController, ITrophyPremiumEventReceiver
{
    private const VisualOptions Options = VisualOptions.HideMonsterPromote | VisualOptions.UseRandomView | VisualOptions.ShowInfo;

    private readonly JourneyServiceContainer _services;
    private readonly ITrophyPremiumController _premiumController;
    private readonly IRewardClaimWindowController _rewardClaimWindowController;
    private readonly IGetSectorUserData _getSectorUserData;
    private readonly ISectorMapCellsCollection _cells;
    private readonly TrophyPremiumViewData _premiumViewData;
    /// <summary>
    /// Two fabrics, because two sections can be filled at once. The layout with one section uses
    /// only _nextElements, whichever rewards it shows.
    /// </summary>
    private readonly JourneyRewardFabric<QrzRewardElement> _currentElements, _nextElements;
    private readonly WindowLink<TrophyPremiumView> _window;

    /// <summary>
    /// Null until the first Show has waited its frame, hence the null checks in OnRestoredLot and
    /// CloseAnimated.
    /// </summary>
    private TrophyPremiumView _trophyView = null!;
    private TrophyPremiumStates _premiumState;
    private Action? _closeAction;
    /// <summary>
    /// Cleared only by a failed purchase or the next Show; after a successful purchase it stays set
    /// until the window has closed.
    /// </summary>
    private bool _isBusy; // buying or closing
    /// <summary>
    /// Stored by InitWindow, so that OnWindowUpdated refills the window once when the trophy ends
    /// and not on every update.
    /// </summary>
    private bool _isOutOfTime; // as shown

    public TrophyPremiumPresenter(
        JourneyServiceContainer services, ITrophyPremiumController controller,
        IRewardClaimWindowController claimWindow, IGetSectorUserData progress, ISectorMapCellsCollection cells)
    {
        _services = services;
        _premiumController = controller;
        _rewardClaimWindowController = claimWindow;
        _getSectorUserData = progress;
        _cells = cells;
        _premiumViewData = new(services.LocalizationService, services.DateTimeModule);
        _currentElements = services.NewRewardFabric();
        _nextElements = services.NewRewardFabric();
        // The fabrics belong to the presenter and not to the view, so their elements are hidden
        // when the view unloads.
        _window = new(view => view.Unloading += HideRewards);
        services.PurchaseService.RestoredLot += OnRestoredLot;
    }

    private bool IsLastChance => _premiumState == TrophyPremiumStates.PushedLastChance;

    private SectorData Sector => _cells.SectorOfTrophy(_getSectorUserData.CurrentCell, _premiumController.IsNewTrophyExists());

    public void ShowWindow(Action? onCloseAction) => Show(TrophyPremiumStates.Default, onCloseAction, onCompleteShow: null);

    public void ShowPushWindow(bool isLastChance, Action? onCloseAction, Action? onCompleteShow) =>
        Show(isLastChance ? TrophyPremiumStates.PushedLastChance : TrophyPremiumStates.Pushed, onCloseAction, onCompleteShow);

    /// <summary>
    /// When the trophy ends, the purchase no longer pays what lay ahead: the offer shrinks to the steps reached, or closes.
    /// </summary>
    public void OnWindowUpdated()
    {
        _trophyView.SetRemainTime(RemainTime());
        if (_isBusy || _isOutOfTime || !_premiumController.OutOfTime())
            return;
        if (_premiumController.CurrentRewardsInfo().Count > 0)
            InitWindow();
        else
            CloseAnimated();
    }

    public void OnBuyPremiumAction()
    {
        if (_isBusy)
            return;
        // Set before the purchase starts, so that a second click, a close or the trophy's end
        // can't interfere until one of the callbacks runs.
        _isBusy = true;
        var uncover = _trophyView.CoverForPurchase();
        _premiumController.BuyPremium(
            _ =>
            {
                AudioLibrary.JourneySounds.UnlockPremiumTrophy();
                uncover();
                // The window stays busy while the claim window is open; its callback,
                // CloseAnimated, then closes the offer without another click.
                _rewardClaimWindowController.ShowRewards(_premiumController.CurrentRewardsInfo(), CloseAnimated);
            },
            () =>
            {
                uncover();
                // Frees the window again, so that the player can retry or close it.
                _isBusy = false;
                _services.ExternalWindowService.ReportFailedPurchase();
            });
    }

    public void OnCloseAction()
    {
        if (_isBusy)
            return;
        // Leaving the last-chance offer takes a further window while premium is unsold and the
        // last reward is available. _isBusy stays false meanwhile, and the offer closes only when
        // CloseAnimated is called back.
        if (IsLastChance && !_premiumController.PremiumExists() && _premiumController.IsLastRewardAvailable())
            _services.ExternalWindowService.ShowLastChanceToBuyInfoWindow(CloseAnimated, onClose: null);
        else
            CloseAnimated();
    }

    /// <summary>
    /// Takes the action and clears the field in one step, so the action runs at most once per Show
    /// even if this is called again after CloseAnimated.
    /// </summary>
    public void OnWindowHide() => Interlocked.Exchange(ref _closeAction, null)?.Invoke();

    /// <summary>Resources and items, then monsters; other kinds are not shown.</summary>
    private static List<IRewardInfo> Shown(List<IRewardInfo> rewards) =>
    [
        .. Summed(rewards, kind => kind is AbstractRewardType.Resource or AbstractRewardType.Item),
        .. Summed(rewards, JourneyModuleUtils.IsMonsterReward),
    ];

    /// <summary>
    /// Filtering comes first, so that combining and sorting stay within one group; Shown can then
    /// put monsters last whatever order the sort gives.
    /// </summary>
    private static List<IRewardInfo> Summed(List<IRewardInfo> rewards, Func<AbstractRewardType, bool> isWanted)
    {
        var summed = JourneyModuleUtils.CombineRewards(rewards.Where(reward => isWanted(reward.RewardAbstractType)), combineByType: true);
        JourneyModuleUtils.SortRewards(summed);
        return summed;
    }

    private static void Fill(
        GridInfoCollection grid, JourneyRewardFabric<QrzRewardElement> elements, List<IRewardInfo> rewards, Vector2 size)
    {
        var controller = new GridCollectionElementsController<QrzRewardElement, IRewardInfo>(grid, elements);
        controller.SetItemsSize(size);
        controller.Show();
        controller.InitWithCarry(rewards.Count, 0, rewards, Options);
        // Gets the same count as the fill above, so that grids without a reward don't stay
        // visible.
        grid.HideUnnecessaryGrids(rewards.Count);
    }

    /// <summary>
    /// The fields are set inside the callback and not before the wait: until the frame has passed
    /// they still describe the previous showing.
    /// </summary>
    private void Show(TrophyPremiumStates state, Action? onCloseAction, Action? onCompleteShow) =>
        _services.DelayedActionService.WaitForOneFrame().Done(() =>
        {
            _trophyView = _window.View;
            _premiumState = state;
            _closeAction = onCloseAction;
            _isBusy = false;
            AudioLibrary.JourneySounds.TrophyOpen();
            _trophyView.Show(onCompleteShow);
            InitWindow();
        });

    private void InitWindow()
    {
        _trophyView.Init(this);
        var remainTime = RemainTime(); // first: asking for the time is what notices the trophy's end
        _isOutOfTime = _premiumController.OutOfTime();
        var currentLabel = _premiumViewData.GetCurrentTrophiesLabel(Sector, _premiumState);
        var nextLabel = _premiumViewData.GetNextTrophiesLabel(Sector);
        _trophyView.InitLabelData(
            _premiumViewData.GetTitle(), currentLabel, nextLabel, _premiumController.GetTrophyPremiumPrice(),
            _premiumViewData.GetRemainTimeTrophyPrefix(_premiumState, _isOutOfTime), remainTime);
        // The time is hidden for a last chance and after the trophy's end; in both cases the
        // prefix has its own text.
        _trophyView.SetTimerActive(!IsLastChance && !_isOutOfTime);

        // Both fabrics are cleared before a layout is chosen, because a refill at the trophy's end
        // can turn two sections into one, and the old elements would remain.
        HideRewards();
        var current = Shown(_premiumController.CurrentRewardsInfo());
        var next = Shown(_premiumController.NextRewardsInfo());
        // Counts are taken after Shown, so kinds that aren't displayed don't open a section. Three
        // current rewards and none ahead give one section with the current label; none current and
        // three ahead give one with the next label. If both are empty, the first branch shows an
        // empty section.
        if (current.Count == 0)
            FillTripleLineRewards(next, nextLabel);
        else if (next.Count == 0)
            FillTripleLineRewards(current, currentLabel);
        else
            FillMultilineElements(current, next);
    }

    private void FillTripleLineRewards(List<IRewardInfo> rewards, string label)
    {
        _trophyView.ShowTriple(true);
        _trophyView.SetTripleLineLabel(label);
        Fill(_trophyView.GetNextRewardsTripleGridCollectionInfo(), _nextElements, rewards, _trophyView.GetElementSettings().TripleLineSize);
    }

    private void FillMultilineElements(List<IRewardInfo> current, List<IRewardInfo> next)
    {
        var sizes = _trophyView.GetElementSettings();
        // The sum decides, so both sections share one size. With a limit of 6, two current and
        // three next rewards make 5 and get OneLineSize; three and three make 6 and get
        // MultiLineSize.
        var size = current.Count + next.Count < sizes.ElementsCountForMulti ? sizes.OneLineSize : sizes.MultiLineSize;
        _trophyView.ShowTriple(false);
        Fill(_trophyView.GetCurrentRewardsGridCollectionInfo(), _currentElements, current, size);
        Fill(_trophyView.GetNextRewardsGridCollectionInfo(), _nextElements, next, size);
    }

    private void HideRewards()
    {
        _currentElements.HideAll();
        _nextElements.HideAll();
    }

    private void OnRestoredLot()
    {
        // A restored purchase that brought premium leaves nothing to sell, so the offer closes.
        // While busy, the event is left to the purchase or close already running.
        if (!_isBusy && _trophyView != null && _trophyView.IsOpen && _premiumController.PremiumExists())
            CloseAnimated();
    }

    private string RemainTime() =>
        _premiumViewData.GetRemainTimeTrophy(_premiumController.RemainTrophyTime(), _premiumController.SecondsNearEnd());

    private void CloseAnimated()
    {
        // Stays set after the close, so late clicks and updates do nothing until the next Show.
        // Below, the view is closed before OnWindowHide, so the caller's action finds the offer
        // already closed.
        _isBusy = true;
        if (_trophyView == null)
            return;
        (_premiumState == TrophyPremiumStates.Default ? _trophyView.AnimatedClose() : _trophyView.AnimatedClosePush()).Done(() =>
        {
            _trophyView.Close();
            OnWindowHide();
        });
    }
}
