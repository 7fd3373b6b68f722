/*
 * Drives a subscription's card: price and amounts, the running time, and a chest that pays out
 * what is owed. Init sets what is fixed for the lot, and Refresh derives the rest from the
 * subscriptions module; it runs again after purchases, after a reward has been seen, and when
 * OnFrame finds _nextChange passed. A click on the chest holds the bank's counters, collects the
 * reward and plays the opening; the reward window then releases the counters through OnRewardSeen.
 * While the chest opens, _chestState keeps OnUpdate and OnFrame from refreshing the card.
 */
using Tactorix.Config.Currencies;
using Tactorix.Config.Texts;
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Rewards.Windows;
using Tactorix.Economy.Shop.Subscriptions;
using Tactorix.Meta.Hub;
using Tactorix.Ui.Effects.Chests;
using Tactorix.Ui.Framework.Buttons;

namespace Tactorix.Economy.Shop.Screens;

/// <summary>The card of a subscription: what it pays, how long it runs, and the chest with what it owes.</summary>
public sealed class SubscriptionLot : SceneNode
{
    private const float OpeningSpeed = 1.3f;

    // From the blueprint.
    private IconAndText _totalReward = null!;
    private IconAndText _purchaseAmount = null!;
    private IconAndText _everyDayAmount = null!;
    private SceneItem _profitablyHint = null!;
    private LabelWidget _profitablyPersent = null!;
    private SceneItem _inactiveText = null!;
    private IconAndText _timeText = null!;
    private SceneItem _chestButton = null!;
    private AnimatedChest _animatedChest = null!;
    private string _chestName = "";
    private SceneItem _shiningEffect = null!;
    private SceneItem _infoWindow = null!;
    private SceneItem _buyButton = null!;
    private LabelWidget _titleLabel = null!;
    private LabelWidget _purchaseLabel = null!;

    private ISubscriptionsModule _subscriptions = null!;
    private SubscriptionLotData? _lot;
    /// <summary>
    /// Null while the subscription isn't active, which stops the work in OnFrame.
    /// </summary>
    private DateTime? _finish;
    /// <summary>
    /// When the card is next out of date: at the next chest or at the end, whichever comes first.
    /// </summary>
    private DateTime _nextChange;
    private ShownSeconds _shown;
    private ChestState _chestState;
    /// <summary>
    /// Also marks that the counters are still held for this reward: OnDisabled releases them if it
    /// is set.
    /// </summary>
    private IReward? _collected; // while the chest opens

    private enum ChestState
    {
        No,
        CanBeClaimed,
        Claimed,
        NotActive,
        Opening,
    }

    public void Init(ISubscriptionsModule subscriptions, SubscriptionLotData lot)
    {
        _subscriptions = subscriptions;
        _lot = lot;
        // Refresh never yields No, so after this it takes its result as a change and sets the
        // chest's animation even for the same lot.
        _chestState = ChestState.No;
        var icon = UserResourcesUtil.GetResourceSprite(lot.InstantReward.ResourceType);
        // The total includes the payment at purchase: 1500 from GetTotalReward and 300 at once are
        // shown as 1800.
        _totalReward.Show(icon, BankLotItemVisual.Amount(subscriptions.GetTotalReward(lot).Quantity + lot.InstantReward.Quantity));
        _purchaseAmount.Show(icon, BankLotItemVisual.Amount(lot.InstantReward.Quantity));
        _purchaseLabel.Text = BankModule.instance.GetPriceString(lot);
        _profitablyHint.SetActive(lot.StaticData.BadgeDiscount.Length > 0);
        _profitablyPersent.Text = lot.StaticData.BadgeDiscount;
        Refresh();
        // Comes after Refresh, so that AnimateChest finds the state already set.
        _animatedChest.Init(_chestName, AnimateChest);
    }

    /// <summary>A lot has been bought.</summary>
    public void OnUpdate()
    {
        if (_lot != null && _chestState != ChestState.Opening)
            Refresh();
    }

    protected override void OnCreated()
    {
        ButtonEventListener.AddFunctionToButton(_infoWindow, () =>
            DetailsWindow.Show("#subscription_info_window_title", "#subscription_info_window_dscr"));
        ButtonEventListener.AddFunctionToButton(_chestButton, OnChestButtonClick);
        // The lot is read at the click, so one handler serves whichever lot Init has set last.
        ButtonEventListener.AddFunctionToButton(
            _buyButton, BankModule.Deliberately(() => _subscriptions.BuyLot(_lot!).Done(() => ShowReward(_lot!.InstantReward))));
    }

    protected override void OnFrame()
    {
        if (_finish is not { } finish)
            return;
        var now = DateTimeModule.ServerNow;
        // A refresh that falls due during the opening waits; the remaining time goes on being
        // shown. Otherwise the text is rewritten just when _shown reports a change.
        if (now > _nextChange && _chestState != ChestState.Opening)
            Refresh();
        else if (_shown.Change(finish - now))
            _timeText.Show("icon_clock", DateTimeModule.GetTimeSpanString(finish - now));
    }

    private void Refresh()
    {
        var lot = _lot!;
        var isActive = _subscriptions.TryGetFinishTimeSubscription(lot.Id, out var finish);
        var owed = _subscriptions.GetNotCollectedReward(lot, out var canClaim);
        var nextChest = lot.NextRefreshAfter(DateTimeModule.ServerNow);
        // With a chest due at 12:00 and the end at 18:00, the card refreshes after 12:00. If the
        // chest after that lies beyond the end, 18:00 is next.
        _finish = isActive ? finish : null;
        _nextChange = nextChest < finish ? nextChest : finish;
        // Forgets the time shown, so that the next frame writes the text again.
        _shown = default;
        _inactiveText.SetActive(!isActive);
        _timeText.Owner.SetActive(isActive);
        Localization.Localize(_titleLabel, isActive ? "#subscription_extend" : "#subscription_activate_button");
        // Shows what the chest holds if it can be claimed, and otherwise what a day pays.
        var daily = canClaim ? owed : lot.DailyReward;
        _everyDayAmount.Show(UserResourcesUtil.GetResourceSprite(daily.ResourceType), MyUtil.GetShortNumberString(daily.Quantity));
        _shiningEffect.SetActive(canClaim);

        // A claim comes before the running time, so a chest that still owes something can be
        // opened even when the subscription is no longer active.
        var state = canClaim ? ChestState.CanBeClaimed : isActive ? ChestState.Claimed : ChestState.NotActive;
        // The same state leaves the animation running instead of starting it over.
        if (state == _chestState)
            return;
        _chestState = state;
        // A chest that isn't ready yet is left alone; it was given AnimateChest in Init.
        if (_animatedChest.Inited)
            AnimateChest();
    }

    private void AnimateChest()
    {
        if (_chestState == ChestState.CanBeClaimed)
            _animatedChest.AnimateIdleJump();
        else if (_chestState == ChestState.Claimed)
            _animatedChest.AnimateEmptyLooped();
        else
            _animatedChest.AnimateStatic();
    }

    private void OnChestButtonClick()
    {
        if (_chestState != ChestState.CanBeClaimed)
            return;
        // Held before collecting, so the counters don't jump ahead of the reward's animation. Each
        // way out must release them: the failure below, OnRewardSeen, or OnDisabled.
        BankWindow.instance.HoldResources();
        if (_subscriptions.TryCollectSubscription(_lot!.Id) is not { } reward)
        {
            BankWindow.instance.ReleaseResources();
            return;
        }
        // Leaving CanBeClaimed makes further clicks do nothing. The next Refresh replaces Opening
        // with a state from the module.
        _chestState = ChestState.Opening;
        _collected = reward;
        _animatedChest.AnimateEmptyOpen(ShowCollected, OpeningSpeed);
    }

    /// <summary>A player who leaves while the chest opens still gets its contents, so the counters must be updated.</summary>
    protected override void OnDisabled()
    {
        if (_collected != null && BankWindow.IsInstantiated())
            BankWindow.instance.ReleaseResources();
        // With this cleared, an opening that ends later finds nothing to show.
        _collected = null;
    }

    private void ShowCollected()
    {
        if (_collected is { } reward)
            ShowReward(reward);
        _collected = null;
    }

    private void ShowReward(IReward reward) =>
        BankRewardWindow.ShowBankRewardWindowWithMonsterWindow(
            [reward], onHideAction: OnRewardSeen, onStartAnimatingResourcesAction: OnRewardSeen);

    /// <summary>Runs at the claim, and at the end for a reward that another one has replaced before.</summary>
    private void OnRewardSeen()
    {
        // The reward window can outlive this card.
        if (this == null)
            return;
        // Precedes Refresh, and may run twice for one reward, as the same method serves both
        // callbacks.
        BankWindow.instance.ReleaseResources();
        Refresh();
    }
}
