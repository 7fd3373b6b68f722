/*
 * Shows what an offer costs and reacts to the press on it. Init must run first: it stores the
 * offer, locks the button if the offer can't be bought, and switches on one of three displays,
 * namely a plain label, a reduced price with icons or a reduced price without them. A press then
 * goes one of four ways: a notice if locked, a jump to another window or bank page, a wait for the
 * server, or the purchase through BankModule. CompleteAction is handed along as the last step, so
 * that a force-shown offer window closes afterwards.
 */
using Tactorix.Config.Currencies;
using Tactorix.Config.Texts;
using Tactorix.Economy.Shop;
using Tactorix.Events.Views;
using Tactorix.Meta.Hub;
using Tactorix.Ui.Effects.Texts;
using Tactorix.Ui.Framework.Atlases;
using Tactorix.Ui.Framework.CanvasButtons;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Economy.Offers.Views;

/// <summary>Buys an offer, or leads to where the offer sends the player.</summary>
public sealed class BuyBundleButton : MiniEventButton
{
    private CNVSChangeStateElement _button = null!; // from the blueprint

    /// <summary>
    /// Replaced by each Init. The click handler reads it at the time of the press, so a reused
    /// button sells its current offer.
    /// </summary>
    private IBundleData _bundleData = null!;
    private IBundleGroupsController _bundleGroupsController = null!;
    private Action? _buyBundleClicked;
    private Action<bool>? _onBundleBought;

    /// <param name="buyBundleClicked">Runs at every press that is not refused.</param>
    /// <param name="onBundleBought">Gets whether the purchase has succeeded.</param>
    public void Init(
        IBundleData bundleData, IBundleGroupData bundleGroupData, Action? buyBundleClicked,
        IBundleGroupsController bundleGroupsController, Action<bool>? onBundleBought)
    {
        _bundleData = bundleData;
        _bundleGroupsController = bundleGroupsController;
        _buyBundleClicked = buyBundleClicked;
        _onBundleBought = onBundleBought;
        var isSoldOut = BundleUtils.CantBuyBundle(bundleGroupData, bundleData);
        // The lock has to be set before UpdateFreePimp, which reads it. The collider is left on,
        // and OnBuyBundleClick has its own answer for the locked state.
        _button.SetLocked(isSoldOut, disableCollider: false);
        _buttonListener.SetLocked(isSoldOut);
        UpdateSaleTape();
        UpdateFreePimp();
        // The methods that show a price only switch displays on, so a reused button would
        // otherwise keep the former offer's display beside the new one.
        DisableAllStates();
        // The order sets the priority: an offer that redirects shows where it leads even when it
        // is free, and only offers that are neither are split by their way of payment.
        if (bundleData.Redirection.Length > 0)
            ShowPrice("#bundle_go_to_" + bundleData.Redirection);
        else if (bundleData.IsFreeNow)
            ShowPrice(GetFreeLocalize(bundleGroupData));
        else if (bundleData.Handler == PaymentHandler.Internal)
            ShowResourcePrice();
        else
            ShowStorePrice(GetFreeLocalize(bundleGroupData));
    }

    public void SetEnabled(bool enabled) => _button.SetEnabled(enabled);

    /// <summary>The former price, or the present one if the offer was never dearer.</summary>
    public static float GetBasePrice(IBundleData bundleData) => bundleData.PrevPrice < 0 ? bundleData.Price : bundleData.PrevPrice;

    /// <summary>
    /// The tape and its text are each optional in the button, so they are checked separately. An
    /// empty ButtonTape hides the tape and leaves the old text alone.
    /// </summary>
    public void UpdateSaleTape()
    {
        _saleTape.Live()?.SetActive(_bundleData.ButtonTape.Length > 0);
        if (_saleTapeText != null && _bundleData.ButtonTape.Length > 0)
            Localization.Localize(_saleTapeText, "#bundle_lot_" + _bundleData.ButtonTape);
    }

    /// <summary>
    /// A free offer that is locked doesn't get the highlight.
    /// </summary>
    public void UpdateFreePimp() => SetFreePimp(_bundleData.IsFreeNow && !_button.lockedState);

    public static string GetFreeLocalize(IBundleGroupData bundleGroupData) =>
        bundleGroupData.StaticData.Type.Contains(BundleUtils.RechargeGroupTypeName)
            ? "#bundle_buy_button_free_recharge"
            : "#bundle_buy_button_free";

    public void OnBuyBundleClick()
    {
        if (_button.lockedState)
        {
            FlyText.ShowNotice("#cannot_buy_bundle_fly_text");
            return;
        }
        // Runs ahead of the branches below, so the caller also hears of presses that only redirect
        // or have to wait for the server.
        _buyBundleClicked?.Invoke();
        if (_bundleData.Redirection is { Length: > 0 } target)
            GoTo(target);
        else if (_bundleGroupsController.BundleCreationIsSyncingWithServer(_bundleData.Unique_Id))
            WaitForServer();
        else
            StartBuyAction();
    }

    protected override void OnCreated()
    {
        foreach (var label in (CanvasText[])[
            basePriceText, salePriceWithoutIconsText, salePriceWithoutIconsSaleText, salePriceWithIconsText, salePriceWithIconsSaleText])
            label.Color = primaryColor;
    }

    protected override void OnStarted() =>
        ButtonEventListener.SetFunctionToButton(_buttonListener, BankModule.Deliberately(OnBuyBundleClick, () => _bundleData));

    /// <summary>Closes the window of an offer that was opened unasked.</summary>
    private static void CompleteAction()
    {
        // This also runs after purchases and jumps made elsewhere, when no such window is open.
        if (BundleForceShowWindow.IsInstantiatedAndShown())
            WindowManager.HideWindow(BundleForceShowWindow.NAME, showFade: false);
    }

    /// <summary>
    /// The key is either a localisation key or a finished price text from Price; both go through
    /// Localize.
    /// </summary>
    private void ShowPrice(string key, Sprite? icon = null)
    {
        basePrice.SetActive(true);
        basePriceIcon.Owner.SetActive(icon != null);
        if (icon != null)
            basePriceIcon.Sprite = icon;
        Localization.Localize(basePriceText, key);
    }

    private void ShowResourcePrice()
    {
        var icon = AtlasesCollectionLoader.GetSpriteByName(UserResourcesUtil.GetResourceSprite(
            _bundleData.HaveEssenceForBuy
                ? UserResourcesUtil.GetResourceTypeByString(_bundleData.EssenceType)
                : _bundleData.CurrentResourceForBuy));
        // Equal values mean there is no reduction. A Price of 5 with a PrevPrice of -1 gives a
        // base price of 5 and a single label; a PrevPrice of 10 gives 10 and shows both prices.
        if (GetBasePrice(_bundleData) == _bundleData.Price)
        {
            ShowPrice(Price(prev: false), icon);
            return;
        }
        salePriceWithIcons.SetActive(true);
        salePriceWithIconsIcon.Sprite = icon;
        salePriceWithIconsSaleIcon.Sprite = icon;
        Localization.Localize(salePriceWithIconsText, Price(prev: false));
        Localization.Localize(salePriceWithIconsSaleText, Price(prev: true));
    }

    private void ShowStorePrice(string free)
    {
        if (GetBasePrice(_bundleData) == _bundleData.Price)
        {
            ShowPrice(Price(prev: false));
            return;
        }
        salePriceWithoutIcons.SetActive(true);
        // Reached with a price of zero when the offer once had a price but IsFreeNow is false: at
        // 0 and formerly 4.99, the free label stands beside the old price.
        Localization.Localize(salePriceWithoutIconsText, _bundleData.Price <= 0 ? free : Price(prev: false));
        Localization.Localize(salePriceWithoutIconsSaleText, Price(prev: true));
    }

    private string Price(bool prev) => BankModule.instance.GetPriceString(_bundleData, prev);

    private void GoTo(string target)
    {
        // Names of bank pages come first, in any casing, and everything else is taken as the name
        // of a window. TryParse also accepts numbers, so a target made of digits would count as a
        // page.
        if (Enum.TryParse<BankVisualUtils.Page>(target, ignoreCase: true, out var page))
            WindowSwitcher.GoToBank(page, CompleteAction);
        else
            WindowManager.ShowWindow(target, CompleteAction);
    }

    private void WaitForServer()
    {
        LoadingWindow.instance.ShowLoading();
        // The purchase continues from this callback once the server knows the offer. The loading
        // screen is hidden before the check for a destroyed button, because it would otherwise
        // stay up when the button is gone.
        _bundleGroupsController.AddBundleSyncingCallback(_bundleData.Unique_Id, () =>
        {
            LoadingWindow.instance.HideLoading(); // the bank shows it again, unless the player can't pay
            if (this != null)
                StartBuyAction();
        });
    }

    /// <summary>
    /// The result of the purchase goes to the caller's callback, while the offer window closes only
    /// when the rewards are hidden.
    /// </summary>
    private void StartBuyAction() =>
        BankModule.instance.StartBuyLot(_button, _bundleData, onComplete: _onBundleBought, onHideRewards: CompleteAction);
}
