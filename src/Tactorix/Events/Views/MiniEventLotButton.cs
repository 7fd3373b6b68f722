using Tactorix.Config.Currencies;
using Tactorix.Economy.Offers;
using Tactorix.Economy.Shop;
using Tactorix.Economy.Shop.Screens;
using Tactorix.Events.MiniEvents;
using Tactorix.Ui.Effects.Texts;
using Tactorix.Ui.Framework.Buttons;

namespace Tactorix.Events.Views;

/// <summary>What the buy button of an event's lot does, from the click to the reward. Each lot that a card shows gets a new one.</summary>
public sealed class MiniEventLotButton
{
    private const string FlyTextLocalizationKey = "#mini_event_lock_button_fly_text";

    private readonly MiniEventButton _buyButton;
    private readonly IMiniEventLotData _currentLot;
    private readonly LotPurchaseServices _services;
    private readonly int? _eventId;
    private readonly Action? _onRewardWindowHideAction;
    private bool _buyingInProgress;
    private bool _isLockedState;

    /// <param name="eventId">The event that is shown, which is skipped when looking for events that offer missing resources.</param>
    /// <param name="onRewardWindowHideAction">Runs when the purchase has been shown.</param>
    public MiniEventLotButton(
        MiniEventButton buyButton, IMiniEventLotData lotData, LotPurchaseServices services,
        int? eventId = null, Action? onRewardWindowHideAction = null)
    {
        _buyButton = buyButton;
        _currentLot = lotData;
        _services = services;
        _eventId = eventId;
        _onRewardWindowHideAction = onRewardWindowHideAction;
        UpdateBuyButtonAppearance();
    }

    /// <summary>Gets true when the lot has been bought, and false when the player may have got the missing resources.</summary>
    public event Action<bool>? OnBuyLotFinish;

    /// <summary>Shows that something can't be done yet.</summary>
    public static void ShowNotYet() => FlyText.ShowNotice(FlyTextLocalizationKey);

    /// <summary>Opens another event, first a shop, whose lots bring the resource. False if there is none.</summary>
    public static bool TryOpenEventWithResource(ResourceType resourceType, int eventId)
    {
        var (events, shown) = (Locator.GetService<IMiniEventModule>(), new HashSet<int> { eventId });
        return events != null
            && (events.TryOpenMiniEventsShopWithRewards(resourceType, shown)
                || events.TryOpenMiniEventsChainWithRewards(resourceType, shown));
    }

    /// <summary>Follows the price and what the player has.</summary>
    public void UpdateBuyButtonAppearance() => _buyButton.Init(_currentLot, BankModule.Deliberately(BuyLots, () => _currentLot));

    public void SetLocked(bool isLocked) => _isLockedState = isLocked;

    public void BuyLots()
    {
        if (_buyingInProgress)
            return;
        if (_currentLot.IsSoldOut || _isLockedState)
        {
            if (_eventId != null)
                ShowWhyNot();
        }
        else if (_currentLot.Handler == PaymentHandler.External)
        {
            if (_services.LotIsSyncAlready(_currentLot.StringID, BuyLot))
                BuyLot();
            else
                _services.Loading.ShowLoading(0); // the server doesn't know the lot yet
        }
        else if (CanPay())
        {
            BuyLot();
        }
    }

    private void ShowWhyNot()
    {
        if (_currentLot.IsSoldOut)
            FlyText.ShowNotice("#cannot_buy_bundle_fly_text");
        else
            ShowNotYet();
    }

    /// <summary>Whether the player can pay. If not, shows where to get the missing resource.</summary>
    private bool CanPay()
    {
        var resource = _currentLot.CurrentResourceForBuy;
        var held = _services.Resources.GetResourceCount(resource);
        if (_currentLot.Price <= held)
            return true;
        if (resource != _currentLot.EssenseResource)
            MiniEventUtils.TryToOpenInstantBuy(
                _currentLot.PriceResource, (int)MathF.Round(_currentLot.Price - held), () => OnBuyLotFinish?.Invoke(false));
        else if (Locator.GetService<IResourceOffers>()?.ShowBundleWithResource(resource) != true
            && !(_eventId is { } shown && TryOpenEventWithResource(resource, shown)))
            NotEnoughWindow.ShowNotEnoughWindow(resource, _currentLot.EssenceValue - held, buyAction: BuyLots);
        return false;
    }

    private void BuyLot()
    {
        _buyingInProgress = true;
        var rewards = _currentLot.Rewards.Concat(_currentLot.GetExtraRewards()).ToList(); // the lot may get others as soon as it is bought
        _services.Loading.ShowLoading(0);
        BankModule.instance.BuyLot(_currentLot, failureCallback: Refuse, paymentVerifiedCallback: isBought =>
        {
            if (!isBought)
            {
                Refuse();
                return;
            }
            CompleteAction();
            OnBuyLotFinish?.Invoke(true);
            _services.Rewards.ShowBankRewardWindow(rewards, _onRewardWindowHideAction);
        });
    }

    /// <summary>The bank may report one refusal twice.</summary>
    private void Refuse()
    {
        if (!_buyingInProgress)
            return;
        CompleteAction();
        _services.BankError()?.ShowBankErrorWindow(null);
    }

    private void CompleteAction()
    {
        _buyingInProgress = false;
        _services.Loading.HideLoading();
        ButtonListener.SetAllButtonsInteractive(true);
    }
}

/// <summary>What pages with lots need to sell them.</summary>
/// <param name="LotIsSyncAlready">Whether the server knows a lot; if not, the action runs as soon as it does.</param>
public sealed record LotPurchaseServices(
    Func<IBankErrorVisualization?> BankError, IRewardVisualization Rewards, ILoadingVisualization Loading,
    IMiniEventResourceModule Resources, Func<string, Action, bool> LotIsSyncAlready);
