/*
 * Runs the idle chest's window from opening to close. ShowWindow rolls the rewards, holds back
 * other pop-ups, lists the rewards and grants them; OnCollectAction can pay for a second grant and
 * then hands over to the claim window. Rewards, fill and close callback belong to one showing and
 * are replaced by the next ShowWindow. A way out of the window has to reach Unblock, or what was
 * held at opening stays held.
 */
using Tactorix.Journey.Claim;
using Tactorix.Journey.Rewards;
using Tactorix.Journey.Services;
using Tactorix.Meta.Hub;
using Tactorix.Meta.Results;
using static Tactorix.Economy.Rewards.RewardUtils;

namespace Tactorix.Journey.IdleChest;

/// <summary>Opening the window is the claim; its buttons only carry the rewards off. Rank-ups and quest pop-ups wait until then.</summary>
public sealed class IdleChestPresenter : IIdleChestWindowController, IIdleChestEventReceiver
{
    private const string FullColor = "<color=#F53B3D>";

    private readonly JourneyServiceContainer _services;
    private readonly IIdleChestController _controller;
    private readonly IRewardClaimWindowController _claimWindow;
    private readonly IRankModule _rankModule;
    private readonly IdleChestViewData _viewData;
    private readonly JourneyRewardFabric<QrzRewardElement> _rewardFabric;
    private readonly WindowLink<IdleChestView> _window;

    // Of the loaded window.
    private IdleChestView _view = null!;
    private GridCollectionElementsController<QrzRewardElement, IRewardInfo> _grid = null!;

    // Of one showing.
    private List<IRewardInfo> _rewards = [];
    private Action? _onCloseAction;
    private float _fill;
    /// <summary>
    /// Set by the first collect that has rewards and cleared by the next ShowWindow, so further
    /// taps in the same showing do nothing.
    /// </summary>
    private bool _isCollecting;

    public IdleChestPresenter(
        JourneyServiceContainer services, IIdleChestController controller, IRewardClaimWindowController claimWindow, IRankModule rankModule,
        IJourneyNotificationManager notifications)
    {
        _services = services;
        _controller = controller;
        _claimWindow = claimWindow;
        _rankModule = rankModule;
        _viewData = new(services.LocalizationService);
        _rewardFabric = services.NewRewardFabric();
        _window = new(OnViewLoaded);
        // Passes the method, not its result, so the time left can be worked out at the moment it
        // is asked for.
        notifications.SetIdleChestLastClickTime(controller.CalculateLeftTimeToFullFill);
    }

    public void ShowWindow(Action? onClose)
    {
        _view = _window.View;
        _onCloseAction = onClose;
        _isCollecting = false;
        _view.Show(onCompleteShow: null);
        _view.Init(this);
        _view.ShowFadeBackground();
        _view.HideUnusedResourceContainers();

        // Roll and fill come before PrepareClaim, which uses both, and before the grant at the
        // end, so the window shows the chest as it was found.
        _rewards = _controller.CalculateRewards();
        _fill = _controller.GetFillPercent();
        _services.ExternalWindowService.BlockProjectWindows();
        _controller.HoldQuest();
        PrepareClaim(multiplierCount: 1, ignoreHolding: true); // holds the gold counter at what the player had before
        SetLabels();
        _view.GetIdleChest().Show();
        _view.GetIdleChest().Init(_services.JourneyBlueprintFabric, _view.GetIdleChestFillCalc().GetStateForAnimated(_fill));
        // Nothing is granted here, but windows and quest pop-ups are already held by now, so an
        // empty chest also has to be closed through Unblock.
        if (_rewards.Count == 0)
        {
            _view.SetEmptyState();
            return;
        }
        _view.SetRewardsState();
        ListRewards();
        _controller.PretakeRewards(_rewards);
    }

    public void Reset() => _rewardFabric.HideAll();

    public void OnWindowUpdated() => _view.SetTimer(TimeLabel());

    public void OnCollectAction(int multiplierCount)
    {
        if (_isCollecting)
            return;
        _view.ShowAllResourceContainers();
        if (_rewards.Count == 0)
        {
            OnCloseAction();
            return;
        }
        _isCollecting = true;
        // Prepared a second time because the multiplier scales the animator's element counts: 5
        // for this fill become 10 at a multiplier of 2.
        PrepareClaim(multiplierCount, ignoreHolding: false);
        Multiply(multiplierCount).Done(ShowClaim);
    }

    public void OnCloseAction() => _view.AnimatedClose().Done(() =>
    {
        Close();
        Unblock();
    });

    public void OnWindowHide()
    {
        CallCloseAction();
        Unblock();
    }

    /// <summary>
    /// The grid is bound to the container of this view, so it is built anew for each loaded one.
    /// Unloading hides the reward elements through Reset.
    /// </summary>
    private void OnViewLoaded(IdleChestView view)
    {
        _grid = new(view.GetGridCollectionInfos()[0], _rewardFabric);
        _grid.SetItemsSize(view.RewardItemSize);
        view.Unloading += Reset;
    }

    private void SetLabels()
    {
        var title = _viewData.GetTitle(_controller.GetSectorData());
        _view.InitLabelData(
            title, _viewData.GetGoldMinLabel(_controller.GetGoldPerMinute()), _viewData.GetExpMinLabel(_controller.GetExpPerMinute()),
            TimeLabel(), _viewData.CollectButtonLabel(), _viewData.CloseButtonLabel(), _viewData.EmptyRewardsLabel());
        _view.InitInfoHint(title, _viewData.GetInfoHintDescription());
        _view.InitTimerHint(_viewData.GetTimerHintTitle(), _viewData.GetTimerHintDescription());
    }

    private string TimeLabel()
    {
        var (filled, isFull) = _controller.GetChestFillingTimeSpan();
        return (isFull ? FullColor : "") + _viewData.GetTimeLabel(filled);
    }

    private void ListRewards()
    {
        // Merged and sorted for display only; the claim window is prepared with the unmerged
        // _rewards.
        var combined = JourneyModuleUtils.CombineRewards(_rewards, combineByType: false);
        combined.Sort(JourneyModuleUtils.SortAllRewards);
        _grid.Reset();
        _grid.Init(combined, VisualOptions.HideMonsterPromote | VisualOptions.ShowInfo);
    }

    private void PrepareClaim(int multiplierCount, bool ignoreHolding)
    {
        var states = _view.GetIdleChestFillCalc();
        var animator = new IdleChestRewardClaimAnimator(
            states.GetResourceElementsCountForState(_fill) * multiplierCount, states.GetExpElementsCountForState(_fill) * multiplierCount,
            _services.DelayedActionService);
        _claimWindow.PrepareForShow(_rewards, animator, ignoreHolding);
    }

    /// <summary>
    /// At 1 there is nothing left to do, since opening the window has already granted the rewards.
    /// Above that, the shown counts grow while the controller handles price and second grant.
    /// </summary>
    private IPromise Multiply(int multiplierCount)
    {
        if (multiplierCount <= 1)
            return Steps.None;
        var growing = _grid.GetAllElements()
            .SelectMany(element =>
                new[] { element.IncreaseCountSize(), element.IncreaseCount(element.Reward!.RewardCount * multiplierCount) })
            .Append(_controller.MultiplyRewards(multiplierCount, _rewards));
        // ToList starts the steps together; the chain only waits for them, so the claim window
        // opens once the last one, payment included, has resolved.
        return growing.ToList().Aggregate((before, step) => before.Then(() => step));
    }

    private void ShowClaim()
    {
        _view.HideFadeBackground();
        _claimWindow.ShowWindow(
            new RewardClaimActions(Unblock, null, Close, null), showResourcesBar: false, RewardsContainRank(_rewards), onHide: ShowRankUp);
        // The content is being carried off, so the basket takes its empty look whatever _fill
        // says.
        _view.GetIdleChest().Init(_services.JourneyBlueprintFabric, AnimatedIdleChestFillState.Empty);
    }

    private void ShowRankUp()
    {
        if (_rankModule.ShouldShowRankUpWindow)
            _rankModule.ShowRankUpWindow();
    }

    private void Close()
    {
        _view.Live()?.Close();
        CallCloseAction();
    }

    /// <summary>
    /// Reached from both Close and OnWindowHide. The exchange empties the field before the call, so
    /// a callback runs once at most, and one that opens the window again doesn't wipe out the new
    /// callback.
    /// </summary>
    private void CallCloseAction() => Interlocked.Exchange(ref _onCloseAction, null)?.Invoke();

    /// <summary>
    /// Counterpart of BlockProjectWindows and HoldQuest in ShowWindow.
    /// </summary>
    private void Unblock()
    {
        _services.ExternalWindowService.UnblockProjectWindows(onShowComplete: null);
        _controller.ReleaseQuest();
    }
}
