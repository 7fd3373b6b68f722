/*
 * Runs the window that offers the fast rewards. ShowWindow opens and fills the view;
 * OnWindowUpdated has due uses refilled and sets the timer. A tap on the collect button rolls the
 * rewards, has the controller take the price and grant them, and hands the same list to the claim
 * window. When that closes, OnClaimClosed either refreshes this window or closes it if no use is
 * left.
 */
using Tactorix.Journey.Claim;
using Tactorix.Journey.Rewards;
using Tactorix.Journey.Services;
using Tactorix.Ui.Effects.Texts;
using static Tactorix.Economy.Rewards.RewardUtils;

namespace Tactorix.Journey.FastRewards;

/// <summary>Previews the best that one use can pay. What is paid is rolled again.</summary>
public sealed class FastRewardsPresenter : IFastRewardsWindowController, IFastRewardsEventReceiver
{
    private const VisualOptions PreviewOptions =
        VisualOptions.HideMonsterPromote | VisualOptions.UseRandomView | VisualOptions.ShowInfo | VisualOptions.OnlyRarity;

    private readonly IFastRewardsController _controller;
    private readonly IRewardClaimWindowController _rewardClaimWindowController;
    private readonly IExternalWindowService _externalWindowService;
    private readonly FastRewardsViewData _viewData;
    private readonly JourneyRewardFabric<QrzRewardElement> _journeyRewardFabric;
    private readonly WindowLink<FastRewardsView> _window;

    // Of the loaded window.
    private FastRewardsView _view = null!;
    /// <summary>
    /// Made in OnViewLoaded, which must have run before SetWindowState uses it.
    /// </summary>
    private GridCollectionElementsController<QrzRewardElement, IRewardInfo> _rewardsController = null!;

    public FastRewardsPresenter(
        JourneyServiceContainer services, IFastRewardsController controller, IRewardClaimWindowController claimWindow)
    {
        _controller = controller;
        _rewardClaimWindowController = claimWindow;
        _externalWindowService = services.ExternalWindowService;
        _viewData = new(services.LocalizationService, services.DateTimeModule);
        _journeyRewardFabric = services.NewRewardFabric();
        _window = new(OnViewLoaded);
    }

    public void ShowWindow()
    {
        _view = _window.View;
        _view.Show(onCompleteShow: null);
        _view.Init(this);
        _view.ShowFadeBackground();
        SetWindowState();
        OnWindowUpdated();
    }

    public void OnWindowUpdated()
    {
        // The preview and the labels are rebuilt only after a refill; otherwise an update changes
        // nothing but the timer.
        if (_controller.UpdateRewards())
            SetWindowState();
        _view.SetTimer(_viewData.GetRefreshTimeValue(_controller.GetLeftTime()));
    }

    public void OnCollectRewardsAction()
    {
        // The unavailable face merely turns on the button's grey effect, so the state is checked
        // here too, and the player gets a notice instead of a roll.
        if (_controller.GetRewardsState() == FastRewardsState.Unavailable)
        {
            FlyText.ShowNotice(_viewData.GetUnavailableRewardsFlyText());
            return;
        }
        // Rolled once: the list that is paid for is also the list shown in the claim window, so
        // the player sees what was granted.
        var rewards = _controller.CalculateRewards(forShowingHighestRarities: false);
        _controller.CollectRewards(rewards).Done(isGranted =>
        {
            if (!isGranted)
                return;
            // The gem purchase may have come in between, so this window can be gone by now. The
            // claim is shown all the same, as the rewards are already granted.
            _view.Live()?.HideFadeBackground();
            _rewardClaimWindowController.ShowRewards(rewards, OnClaimClosed, showResourcesBar: false);
        });
    }

    public void OnCloseAction() => _view.Close();

    /// <summary>Nothing waits for this window.</summary>
    public void OnWindowHide()
    {
    }

    private void OnViewLoaded(FastRewardsView view)
    {
        _rewardsController = new(view.GetGridCollectionInfos()[0], _journeyRewardFabric);
        _rewardsController.SetItemsSize(view.RewardItemSize);
        view.Unloading += _journeyRewardFabric.HideAll;
    }

    private void OnClaimClosed()
    {
        // Stands before the check below, so that the project's windows are unblocked even when
        // this window has been closed meanwhile.
        _externalWindowService.UnblockProjectWindows(onShowComplete: null);
        if (_view == null || !_view.IsOpen)
            return;
        _view.ShowFadeBackground();
        // After the last use there is nothing more to offer, so the window closes instead of
        // showing its unavailable face.
        if (_controller.GetRewardsState() == FastRewardsState.Unavailable)
            OnCloseAction();
        else
            SetWindowState();
    }

    private void SetWindowState()
    {
        var preview = JourneyModuleUtils.CombineRewards(_controller.CalculateRewards(forShowingHighestRarities: true), combineByType: true);
        JourneyModuleUtils.SortRewards(preview);
        // This method runs again after refills and claims, so the grid is reset before it gets the
        // new preview.
        _rewardsController.Reset();
        _rewardsController.Init(preview, PreviewOptions);

        // Each arm pairs the button's title with the view method that sets the matching face. The
        // cast in the first arm gives the method groups of the others a delegate type to convert
        // to.
        var (buttonTitle, showFace) = _controller.GetRewardsState() switch
        {
            FastRewardsState.Free => (_viewData.GetFreeRewardsButtonTitle(), (Action)_view.SetGetRewardsFreeButtonState),
            FastRewardsState.Priced =>
                (_viewData.GetPricedRewardsButtonTitle(_controller.GemPrice()), _view.SetGetRewardsPricedButtonState),
            _ => (_viewData.GetUnavailableRewardsButtonTitle(), _view.SetGetRewardsUnavailableButtonState),
        };
        showFace();
        _view.SetLabelsData(
            _viewData.GetTitle(), _viewData.GetDescription(), _viewData.GetFastRewardsCountDescription(),
            FastRewardsViewData.GetFastRewardsCountValue(_controller.FastRewardsCount()),
            _viewData.GetRefreshTimeDescription(), buttonTitle, _viewData.GetCloseButtonTitle());
    }
}
