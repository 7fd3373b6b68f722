using Tactorix.Economy.Offers;
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Rewards.Windows;
using Tactorix.Economy.Shop.Screens;
using Tactorix.Meta.Hub;
using Tactorix.Player.Wallet;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.CanvasButtons;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Economy.Shop;

// A purchase with all that the player sees of it.
public sealed partial class BankModule
{
    private const float LongestPauseBeforeOther = 6;

    private static readonly string[] WindowsWithCounters = ["BankWindow", "BundleWindow", "SectorView"];

    private readonly ClickPause _pauseAfterReward = new(seconds: 1.2f);
    private object? _wanted; // what the latest click that counted was for

    /// <summary>From a call of <see cref="StartBuyLot"/> until its purchase has ended. Further calls do nothing meanwhile.</summary>
    public bool BuyingLotInProgress { get; private set; }

    /// <summary>
    /// For every button that buys, or leads away from rewards: ignores the last clicks of a player who was clicking on what lay over it.
    /// </summary>
    /// <param name="offer">
    /// What the button sells now. Who clicks on and on gets the same at the same price after 3 seconds, but anything else only after 6.
    /// </param>
    public static Action Deliberately(Action buy, Func<object>? offer = null) => () =>
    {
        var (bank, wanted) = (instance, offer?.Invoke());
        if (wanted is IPurchaseLotData lot)
            wanted = (lot, lot.Price); // the first may be free
        if (bank._pauseAfterReward.Swallows(wanted == null || wanted.Equals(bank._wanted) ? null : LongestPauseBeforeOther))
            return;
        bank._wanted = wanted;
        buy();
    };

    /// <summary>To be called when a button that buys comes up where the player may still be clicking.</summary>
    public static void IgnoreHastyClicks() => instance._pauseAfterReward.Begin();

    /// <summary>
    /// Buys for a button: helps a player who can't pay, locks the screen, and ends in the reward window or the error window.
    /// </summary>
    /// <param name="onComplete">Gets whether the lot was granted. Neither it nor the others run when the player can't pay.</param>
    /// <param name="onPrepare">Runs before anything is charged.</param>
    /// <param name="onStartAnimatingResources">Runs when the player claims the rewards.</param>
    /// <param name="onHideRewards">Runs when the rewards are hidden, or when there will be none.</param>
    public void StartBuyLot(
        SceneNode? buyLotButton, IPurchaseLotData lotData, Action<bool>? onComplete = null,
        Action? onPrepare = null, Action? onStartAnimatingResources = null, Action? onHideRewards = null)
    {
        if (BuyingLotInProgress || OffersWhatIsMissing(buyLotButton, lotData))
            return;
        var rewards = lotData.Rewards.Concat(lotData.GetExtraRewards())
            .Where(reward => reward.RewardType != RewardType.battle_pass && !BundleUtils.IsOwnedHost(reward)).ToList();
        SetBuying(buyLotButton, true);
        onPrepare?.Invoke();
        var hasEnded = false; // a lot that can't be paid reports both a failure and a verdict
        BuyLot(lotData, failureCallback: () => End(false), paymentVerifiedCallback: End);

        void End(bool isGranted)
        {
            if (hasEnded)
                return;
            hasEnded = true;
            SetBuying(buyLotButton, false);
            onComplete?.Invoke(isGranted);
            if (!isGranted)
                BankErrorWindow.ShowBankErrorWindow(null);
            if (!isGranted || rewards.Count == 0)
            {
                onHideRewards?.Invoke();
                return;
            }
            var showsCounters = WindowsWithCounters.Contains(
                WindowManager.instance.TopOpenedWindow(exceptWindow: LoadingWindow.NAME).Live()?.Name);
            BankRewardWindow.ShowBankRewardWindowWithMonsterWindow(
                rewards, onHideRewards, onStartAnimatingResources, showResourcesBar: showsCounters);
        }
    }

    private bool OffersWhatIsMissing(SceneNode? button, IPurchaseLotData lot)
    {
        if (lot.Handler != PaymentHandler.Internal || lot.HaveEssenceForBuy)
            return false;
        var resource = lot.CurrentResourceForBuy;
        var deficit = (int)MathF.Round(lot.Price) - UserResourceModule.instance[resource];
        if (deficit <= 0)
            return false;
        if (InstantBuyWindow.IsInstantiatedAndFocused())
            WindowSwitcher.TryToOpenInstantBuy(resource, deficit, InstantBuyWindow.instance.SourceWindow);
        else
            NotEnoughWindow.ShowNotEnoughWindow(resource, deficit, buyAction: () => StartBuyLot(button, lot));
        return true;
    }

    private void SetBuying(SceneNode? button, bool isBuying)
    {
        BuyingLotInProgress = isBuying;
        (button as CNVSChangeStateElement).Live()?.SetEnabled(!isBuying);
        (button as ChangeStateButton).Live()?.SetEnabled(!isBuying);
        if (isBuying)
            LoadingWindow.instance.ShowLoading();
        else
            LoadingWindow.instance.HideLoading();
        ButtonListener.SetAllButtonsInteractive(!isBuying);
    }
}
