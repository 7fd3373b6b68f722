using System.Globalization;
using Tactorix.Config.Currencies;
using Tactorix.Config.Texts;
using Tactorix.Economy.Offers;
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Shop.Lots;
using Tactorix.Meta.Equipment;
using Tactorix.Meta.Hub;
using Tactorix.Net;
using Tactorix.Net.Summons;
using Tactorix.Player.Summons;
using Tactorix.Player.Wallet;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Windows;
using Tactorix.Ui.Framework.Windows.Dialogs;
using static Tactorix.Economy.Shop.BankVisualUtils;

namespace Tactorix.Economy.Shop.Screens.Summons;

/// <summary>
/// The purchase behind a summon's two buttons, in either toolkit: the server draws, the bank charges, the reward window reveals.
/// </summary>
public abstract class SummonButtonsBase : SceneNode
{
    private const float LoadingDelay = 0.4f;
    private const float BusyAfterShow = 0.2f;

    protected BankSummonLot? _summonLot;
    protected Page Page;

    private ShownSeconds _shown;

    /// <summary>From the request until the purchase is settled. Presses are ignored meanwhile.</summary>
    protected bool buyingInProgress { get; private set; }

    /// <summary>The message shown when the server doesn't draw.</summary>
    protected abstract InfoWindow.Situation RequestFailure { get; }

    public abstract void UpdatePrice();

    protected static bool CanPay(BankSummonLot lot) => BankModule.instance.InternalPaymentHandler.CanBuy(lot);

    /// <summary>The icon of what the lot would be paid with now.</summary>
    protected static string PriceSprite(BankSummonLot lot) =>
        SummonModule.IsEssencePrice(lot)
            ? ConsumableDataHelper.Consumables[lot.EssenceType].spriteName
            : UserResourcesUtil.GetResourceSprite(lot.PriceResource);

    protected static string PriceText(BankSummonLot lot, float price)
    {
        var number = ((int)price).ToString(CultureInfo.InvariantCulture);
        return SummonModule.IsEssencePrice(lot) ? Localization.Localize("#summon_x_value").Replace("%val%", number) : number;
    }

    protected override void OnEnabled() => buyingInProgress = false;

    // Free summons come back by themselves.
    protected override void OnFrame()
    {
        if (_summonLot is not ({ CanBuyPeriod: not 0 } or { IsSpecialSummon: true }) || !SummonModule.Inited)
            return; // the window outlives the player's modules by some frames when the game restarts
        if (_shown.Change(DateTimeModule.ServerNow.TimeOfDay))
            UpdatePrice();
    }

    protected void BuyLots(SceneNode button, BankSummonLot lot)
    {
        if (buyingInProgress || (lot.CanBuyOnlyFree && !lot.IsFreeNow))
            return;
        if (!CanPay(lot))
        {
            OfferWhatIsMissing(button, lot);
            return;
        }
        OnBuyingStart();
        UpdatePrice();
        buyingInProgress = true;
        ButtonListener.SetAllButtonsInteractive(false); // no other card may start a second summon before the cover comes
        LoadingWindow.instance.ShowLoading(LoadingDelay);
        SummonModule.instance.RequestSummon(lot, (error, draw) => OnGetSummon(error, draw, button, lot));
    }

    protected virtual void OnBuyingStart()
    {
    }

    /// <summary>The summon has ended, in whatever way, and its windows have gone.</summary>
    protected virtual void OnBuyingEnd(SceneNode button)
    {
    }

    private void OnGetSummon(MvlError error, SummonDraw? draw, SceneNode button, BankSummonLot lot)
    {
        if (this == null)
            return; // the game has restarted; the server keeps the draw
        LoadingWindow.instance.HideLoading();
        ButtonListener.SetAllButtonsInteractive(true);
        if (draw is not { rewards.Count: > 0 })
        {
            End();
            InfoWindow.TryShowInfoWindow(
                error.errorType == ErrorType.SummonInvalidCountInRequest
                    ? InfoWindow.Situation.summon_invalid_count_in_request
                    : RequestFailure);
            return;
        }
        lot.Rewards = draw.rewards.ConvertAll(reward => RewardFactory.CreateReward(reward));
        lot.UID = draw.uid;
        BankModule.instance.BuyLot(
            lot, onPaymentComplete: () => SummonRewardWindow.ShowSummonRewardWindow(Page, lot, lot.Rewards, End, () =>
                Initializer.WaitForSeconds(BusyAfterShow, Settle)),
            failureCallback: () => BankErrorWindow.ShowBankErrorWindow(End));

        void End()
        {
            if (this == null)
                return;
            Settle();
            OnBuyingEnd(button);
        }
    }

    private void Settle()
    {
        if (this == null)
            return;
        buyingInProgress = false;
        UpdatePrice();
    }

    private void OfferWhatIsMissing(SceneNode button, BankSummonLot lot)
    {
        var wallet = UserResourceModule.instance;
        if (lot.CanBuyOnlyWithEssense)
        {
            var essence = lot.EssenseResource;
            if (Locator.GetService<IResourceOffers>()?.ShowBundleWithResource(essence) != true)
                NotEnoughWindow.ShowNotEnoughWindow(
                    essence, lot.EssencePrice - wallet[essence], UpdatePrice, buyAction: () => BuyLots(button, lot));
            return;
        }
        var missing = (int)MathF.Round(lot.Price - wallet[lot.PriceResource]);
        if (BankWindow.IsInstantiatedAndFocused())
            NotEnoughWindow.ShowNotEnoughWindow(lot.PriceResource, missing, UpdatePrice);
        else
            WindowSwitcher.TryToOpenInstantBuy(lot.PriceResource, missing, SummonRewardWindow.NAME, UpdatePrice);
    }
}
