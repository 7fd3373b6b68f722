/*
 * Shows granted rewards in the bank's reward window and tells the caller's actions how the claim
 * proceeds. PrepareForShow stores the rewards and readies the animator and the gold bar;
 * ShowWindow then merges and sorts the rewards and opens the window with the callbacks of a new
 * Showing. The claim leads through the animator to Close, which shuts the window if this showing
 * still has it and runs the closing and closed actions.
 */
using System.Numerics;
using Tactorix.Config.Currencies;
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Rewards.Windows;
using Tactorix.Journey.Services;

namespace Tactorix.Journey.Claim;

public interface IRewardClaimPresenter
{
    void Hide();
}

/// <summary>The game's reward window, as the claim uses it.</summary>
public interface IRewardClaimView : IJourneyWindow
{
    Vector2 ItemSize { get; }

    void Init(ILocalizationService localization);

    IJourneyAutoResourceContainerAnimator GoldAnimator();

    IRewardClaimAnimationSettings GetAnimationSettings();

    void SetTitle(string title);

    void HideViews();
}

/// <inheritdoc cref="IRewardClaimWindowController"/>
public sealed class RewardClaimPresenter(ILocalizationService localization) : IRewardClaimWindowController, IRewardClaimPresenter
{
    private readonly WindowLink<BankRewardWindow> _window = new(view => view.Init(localization));
    private IReadOnlyList<IRewardInfo> _rewards = [];
    private IRewardClaimAnimator _animator = new RewardClaimAnimator();

    private IRewardClaimView View => _window.View;

    public void PrepareForShow(IReadOnlyList<IRewardInfo> rewards, IRewardClaimAnimator? animator, bool ignoreHolding)
    {
        _rewards = rewards;
        _animator = animator ?? new RewardClaimAnimator();
        _animator.SetAnimationSettings(View.GetAnimationSettings());
        var gold = View.GoldAnimator();
        gold.InitContainer(ResourceType.gold, ignoreHolding);
        gold.Hold();
        _animator.SetResourceContainer(AbstractResource.Gold, gold);
    }

    public void ShowWindow(IRewardClaimActions? rewardClaimActions, bool showResourcesBar, bool showPlayerInfo, Action? onHide)
    {
        if (_rewards.Count == 0)
        {
            rewardClaimActions?.CallClosedAction();
            return;
        }
        var merged = JourneyModuleUtils.CombineRewards(_rewards, combineByType: false);
        // Sorted in place and before the conversion, so that the window gets the rewards in this
        // order.
        JourneyModuleUtils.SortRewards(merged);
        // Each merged reward must be an AbstractRewardInfo, or the cast throws.
        var rewards = merged.ConvertAll(info => ((AbstractRewardInfo)info).Reward);
        RewardUtils.CheckEnableToPromoteMonsters(rewards);
        View.SetTitle(localization.Localize("#rewardclaimwindow_title"));
        // The showing holds the animator of this moment, so a later PrepareForShow that replaces
        // _animator does not touch a claim still under way.
        var showing = new Showing(this, _window.View, _animator, rewardClaimActions, onHide);
        BankRewardWindow.ShowBankRewardWindowWithMonsterWindow(
            rewards, showing.OnHidden, showing.OnClaimAction, showResourcesBar: showResourcesBar,
            showPlayerInfo: showPlayerInfo, onShowAction: showing.OnWindowShown);
    }

    public void Hide() => View.HideViews();

    /// <summary>The cards are the reward window's own: there is nothing to take away.</summary>
    public void Reset()
    {
    }

    /// <summary>One showing. Its end may come after the next has begun, and must then leave the window alone.</summary>
    private sealed class Showing(
        IRewardClaimPresenter presenter, BankRewardWindow view, IRewardClaimAnimator animator, IRewardClaimActions? actions, Action? onHide)
    {
        private bool _isClaimed, _isHidden;

        /// <summary>
        /// The view's isShown alone would not do: it can be true because the next showing has the
        /// same window open, and _isHidden tells that this showing's turn is over.
        /// </summary>
        private bool HasWindow => !_isHidden && view != null && view.isShown;

        public void OnWindowShown() => actions?.CallShownAction();

        public void OnClaimAction()
        {
            _isClaimed = true;
            actions?.CallClaimingAction();
            // The window's own cards are not passed on, so the usual animator has only its first
            // and last delays to wait: 0.5 and 0.3 seconds would put Close 0.8 seconds after the
            // claim.
            animator.Animate([], presenter).Always(Close);
        }

        public void OnHidden()
        {
            // Set before the claim below, so that the Close it leads to finds no window and only
            // runs the actions.
            _isHidden = true;
            if (!_isClaimed) // it was closed from outside, and the feature still waits
                OnClaimAction();
            onHide?.Invoke();
        }

        private void Close()
        {
            actions?.CallClosingAction();
            if (HasWindow)
                view.Close();
            actions?.CallClosedAction();
            actions?.Reset();
        }
    }
}
