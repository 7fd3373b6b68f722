/*
 * Runs the gem fund's window between the view, which reports input, and IGemFundController, which
 * holds the rules. ShowWindow opens and fills the view; from then on updates, taps, purchases and
 * restored lots arrive as callbacks. Refresh redraws everything from the controller, while a
 * single claim changes only its own note. Closing goes through OnCloseAction and ends in
 * OnWindowHide, which lets go of the caller's actions.
 */
using Tactorix.Journey.Claim;
using Tactorix.Journey.Services;
using Tactorix.Meta.Tutorial;

namespace Tactorix.Journey.GemFund;

/// <summary>Sells the gem fund, and claims its steps.</summary>
public sealed class GemFundPresenter : IGemFundWindowController, IGemFundEventReceiver, IGemFundElementEventReceiver
{
    private readonly JourneyServiceContainer _services;
    private readonly IGemFundController _controller;
    private readonly IRewardClaimWindowController _rewardClaimWindowController;
    private readonly GemFundViewData _viewData;
    private readonly GemFundCollectionController _gemFundCollectionController;
    private readonly WindowLink<GemFundView> _window;

    private GemFundView _view = null!;
    /// <summary>
    /// Set while a showing lasts; OnWindowHide takes it away, hence the null checks.
    /// </summary>
    private IGemFundWindowActions? _actions;
    /// <summary>
    /// True from the press on the buy button until the purchase succeeds or fails.
    /// </summary>
    private bool _isBuying;

    public GemFundPresenter(
        JourneyServiceContainer services, IGemFundController controller,
        IGemFundStepCollection steps, IRewardClaimWindowController claimWindow)
    {
        _services = services;
        _controller = controller;
        _rewardClaimWindowController = claimWindow;
        _viewData = new(services.LocalizationService, services.DateTimeModule);
        _gemFundCollectionController = new(steps, services.JourneyBlueprintFabric, _viewData);
        _window = new(OnViewLoaded);
        services.PurchaseService.RestoredLot += OnRestoredLot;
    }

    /// <summary>
    /// The view is null until the first ShowWindow, yet a restored lot can arrive before that.
    /// </summary>
    private bool IsOpen => _view != null && _view.IsOpen;

    public void ShowWindow(IGemFundWindowActions actions, Action? onCompleteAction) =>
        _services.DelayedActionService.WaitForOneFrame().Done(() =>
        {
            _view = _window.View;
            _actions = actions;
            // Has to come before Refresh, which does nothing while the window isn't open.
            _view.Show(onCompleteAction);
            _view.Init(this);
            actions.CallShownAction();
            Refresh();
            _controller.OnGemFundShown();
            // Sets the timer at once. The offer's clock has to be running by now: the time left is
            // zero before that, and an unbought fund would close again here.
            OnWindowUpdated();
        });

    public void OnWindowUpdated()
    {
        if (_controller.IsGemFundBought)
            return;
        var left = _controller.GetLeftTime();
        _view.SetTimer(_viewData.GetTimerLabel(left, _controller.NearEndDuration));
        // A running purchase holds the window open past the offer's end. If it fails, the next
        // update closes the window.
        if (left <= TimeSpan.Zero && !_isBuying)
            OnCloseAction();
    }

    public void ElementClick(int stepId, GemFundElementState gemFundElementState)
    {
        if (!IsOpen)
            return;
        switch (gemFundElementState)
        {
            case GemFundElementState.ReadyToActivate:
                _view.BuyTeaser.Show();
                _services.TutorialService.ReceiveTrigger(TutorialTriggers.GetGemFundReward);
                break;
            case GemFundElementState.ReadyToClaim:
                ClaimElement(stepId);
                break;
            case GemFundElementState.InProgress:
                // Called before closing, because the close ends in OnWindowHide, which drops and
                // resets the actions.
                _actions?.CallQuestInProgressAction();
                OnCloseAction();
                break;
            default:
                // Claimed ends up here too; its note hides the button, so no tap should report it.
                throw new ArgumentOutOfRangeException(nameof(gemFundElementState), gemFundElementState, null);
        }
    }

    public void OnBuyGemFundAction()
    {
        _view.BuyTeaser.Hide();
        _isBuying = true;
        var uncover = _view.CoverForPurchase();
        _services.ExternalWindowService.BlockProjectWindows();
        _controller.BuyGemFund(
            (_, rewards) =>
            {
                // Both outcomes first lift the cover and unblock the windows, so that the rewards
                // or the failure report don't meet a blocked screen.
                EndPurchase();
                OnBought(rewards);
            },
            () =>
            {
                EndPurchase();
                _services.ExternalWindowService.ReportFailedPurchase();
            });

        void EndPurchase()
        {
            _isBuying = false;
            uncover();
            _services.ExternalWindowService.UnblockProjectWindows(onShowComplete: null);
        }
    }

    public void OnCloseAction()
    {
        _actions?.CallClosingAction();
        _view.BuyTeaser.Hide();
        _view.AnimatedClose().Done(() =>
        {
            _view.Close();
            OnWindowHide();
        });
    }

    public void OnWindowHide()
    {
        // Taking the actions out of the field makes the closed action run once per showing: a
        // second call, say from the view and then from OnCloseAction, finds null and does nothing.
        var actions = Interlocked.Exchange(ref _actions, null);
        actions?.CallClosedAction();
        actions?.Reset();
    }

    private void OnViewLoaded(GemFundView view)
    {
        // Runs per loaded view, since the notes hang under that view's transform; they go back to
        // the pool when it unloads.
        _gemFundCollectionController.Attach(view.ElementsSpawnTransform, view.AnimationSettings);
        view.Unloading += _gemFundCollectionController.PushToPool;
    }

    private void OnRestoredLot()
    {
        // Any lot can be restored, so only an open window whose fund now counts as bought is
        // redrawn.
        if (!IsOpen || !_controller.IsGemFundBought)
            return;
        _view.BuyTeaser.Hide();
        Refresh();
    }

    private void Refresh()
    {
        if (!IsOpen)
            return;
        _view.InitLabelData(
            _viewData.Title, _viewData.Descr, _controller.GetGemFundPrice(), _viewData.GetGemCount(_controller.GetTotalGemCount()));
        _view.SetViewState(_controller.IsGemFundBought ? GemFunViewState.Bought : GemFunViewState.NotBought);
        _gemFundCollectionController.Init(
            _controller.GetClaimedSteps(), _controller.CurrentGemFundId, _controller.GemFundProgress, _controller.IsGemFundBought, this);
    }

    private void OnBought(IReadOnlyList<IRewardInfo> rewards)
    {
        if (IsOpen)
        {
            _view.SetViewState(GemFunViewState.Bought);
            _view.ShowBoughtEffects();
            _gemFundCollectionController.ShowBuyPremiumEffectOnElements();
        }
        // Shown even if the window has closed meanwhile; Refresh then returns without drawing.
        _rewardClaimWindowController.ShowRewards(rewards, Refresh);
    }

    private void ClaimElement(int stepId)
    {
        if (_controller.GetClaimedSteps().Contains(stepId))
            return; // its note is about to change
        // Fetched before claiming, because a claimed step is left out of the rewards, and a claim
        // without rewards records nothing. The note changes only in the callback below, so until
        // then a second tap still says ReadyToClaim and is stopped by the check above.
        var rewards = _controller.GetRewardsForSteps([stepId]);
        _controller.ClaimRewardsOnSteps([stepId], rewards);
        _rewardClaimWindowController.ShowRewards(rewards, () =>
            _gemFundCollectionController.SetClaimed(stepId, _controller.GemFundProgress));
    }
}
