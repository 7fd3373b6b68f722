/*
 * Shows what a summon's two buttons would do now and starts the purchase in SummonButtonsBase.
 * Init must come before a press, because the handlers read the stored lot. Every refresh goes
 * through UpdatePrice, which updates the free claim and hands the lot and its multiplied version
 * to UpdateButtons. SummonLotButtonsController extends that step with badges, a countdown and
 * former prices. The base class reports the start and end of a purchase through OnBuyingStart and
 * OnBuyingEnd, which run the callbacks given to Init.
 */
using Tactorix.Config.Texts;
using Tactorix.Economy.Shop.Lots;
using Tactorix.Player.Summons;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Windows.Dialogs;
using static Tactorix.Economy.Shop.BankVisualUtils;

namespace Tactorix.Economy.Shop.Screens.Summons;

/// <summary>The buttons for one summon and for many, on a page of the bank.</summary>
public class SummonButtonsController : SummonButtonsBase
{
    // From the blueprint.
    private ChangeStateButton buyX1Button = null!;
    private ChangeStateButton buyX10Button = null!;
    private LabelWidget x1Top_TF = null!;
    private LabelWidget x10Top_TF = null!;
    private IconAndText x1Price = null!;
    private IconAndText x10Price = null!;

    private Action? _buyingStart;
    private Action<Transform>? _rewardWindowClosed;

    protected override InfoWindow.Situation RequestFailure =>
        Page == Page.MajorSummon ? InfoWindow.Situation.summon_invalid : InfoWindow.Situation.summon_request_fail;

    /// <param name="buyingStart">Runs when a request leaves.</param>
    /// <param name="rewardWindowClosed">Runs when that summon has ended, also in a failure, and gets the button that was pressed.</param>
    public void Init(Page page, BankSummonLot summonLot, Action? buyingStart = null, Action<Transform>? rewardWindowClosed = null)
    {
        Page = page;
        _summonLot = summonLot;
        _buyingStart = buyingStart;
        _rewardWindowClosed = rewardWindowClosed;
        UpdatePrice();
    }

    /// <summary>
    /// Sealed so that subclasses extend UpdateButtons and can't bypass the checks here.
    /// </summary>
    public sealed override void UpdatePrice()
    {
        // The buttons stay as they are during a purchase. The base class clears the flag before it
        // calls this again, so the new state appears once the purchase is settled.
        if (buyingInProgress || _summonLot is not { } lot)
            return;
        SummonModule.instance.CheckRefreshFree(lot);
        UpdateButtons(lot, lot.GetMultipliedLot());
    }

    /// <summary>
    /// Null if no free claim is known. A claim at 10:00 with a CanBuyPeriod of 3600 gives 11:00.
    /// </summary>
    protected static DateTime? NextFreeTime(BankSummonLot lot) =>
        SummonModule.instance.GetLastFreeClaimed(lot)?.AddSeconds(lot.CanBuyPeriod);

    protected virtual void UpdateButtons(BankSummonLot lot, BankSummonLot multi)
    {
        // A lot that is only ever free and isn't ready yet. BuyLots ignores presses in the same
        // state, so the two conditions must stay alike.
        var isWaiting = lot.CanBuyOnlyFree && !lot.IsFreeNow;
        buyX1Button.SetChosen(isWaiting);
        // The same test by which BuyLots decides whether to buy or to offer what is missing.
        buyX1Button.SetLocked(!CanPay(lot));
        buyX1Button.SetFace(lot.IsFreeNow ? "button_green" : "button_yellow");
        Localization.Localize(x1Top_TF, isWaiting ? "#bank_summon_btn_top_free" : $"#summon_{lot.SummonPageType}_button_x1");
        // The wait comes first, then the free summon, and only then a price. If no claim is known,
        // the countdown runs to the server's present time.
        if (isWaiting)
            x1Price.Show("", DateTimeModule.GetTimeBetween(NextFreeTime(lot) ?? DateTimeModule.ServerNow));
        else if (lot.IsFreeNow)
            x1Price.Show("", Localization.Localize("#bank_lot_summon_free_price"));
        else
            x1Price.Show(PriceSprite(lot), PriceText(lot, lot.Price));

        // Without a multiplier the second button and its caption are hidden, and the rest of its
        // face is left as it was.
        buyX10Button.Owner.SetActive(multi.HasMultiplier);
        x10Top_TF.Owner.SetActive(multi.HasMultiplier);
        if (!multi.HasMultiplier)
            return;
        buyX10Button.SetLocked(!CanPay(multi));
        Localization.Localize(x10Top_TF, $"#summon_{lot.SummonPageType}_button_x10");
        x10Price.Show(PriceSprite(multi), PriceText(multi, multi.Price));
    }

    protected override void OnCreated()
    {
        // The lots are looked up at the press, not here: this runs before Init has set a lot, and
        // Init may later set another.
        Bind(buyX1Button, () => _summonLot!);
        Bind(buyX10Button, () => _summonLot!.GetMultipliedLot());

        void Bind(ChangeStateButton button, Func<BankSummonLot> lot) =>
            ButtonEventListener.AddFunctionToButton(button, BankModule.Deliberately(() => BuyLots(button, lot()), lot));
    }

    protected override void OnBuyingStart() => _buyingStart?.Invoke();

    /// <summary>
    /// The purchase is already settled at this point, so the callback finds current prices and may
    /// start another one.
    /// </summary>
    protected override void OnBuyingEnd(SceneNode button) => _rewardWindowClosed?.Invoke(button.Transform);
}

/// <summary>The buttons on a summon's card: with badges, the time until the next free one, and former prices.</summary>
public sealed class SummonLotButtonsController : SummonButtonsController
{
    // From the blueprint.
    private SceneItem freePimp = null!;
    private SceneItem x5SummonPimp = null!;
    private LabelWidget freeIn_TF = null!;
    private IconAndText _discountX1 = null!;
    private IconAndText _discountX10 = null!;

    protected override void UpdateButtons(BankSummonLot lot, BankSummonLot multi)
    {
        base.UpdateButtons(lot, multi);
        freePimp.SetActive(lot.IsFreeNow);
        // Never on the SummonEquip page, nor while the multiplied lot would be paid with essence.
        x5SummonPimp.SetActive(
            Page != Page.SummonEquip && !SummonModule.IsEssencePrice(multi) && SummonModule.IsNeedShowPimpForUpdateX10(multi));

        // Only for lots that can be had both free and for a price. A lot that is only free shows
        // its wait on the button itself, in the base class.
        var nextFree = lot is { IsFreeNow: false, CanBuyFree: true, CanBuyOnlyFree: false } ? NextFreeTime(lot) : null;
        freeIn_TF.Owner.SetActive(nextFree != null);
        if (nextFree is { } time)
            freeIn_TF.Text = Localization.Localize("#bank_lot_summon_free_in").Replace("%val%", DateTimeModule.TimeBetweenString(time));
        // The former price gives way to the countdown while one is shown.
        ShowFormerPrice(_discountX1, lot, hasRoom: nextFree == null);
        ShowFormerPrice(_discountX10, multi, hasRoom: multi.HasMultiplier);
    }

    private static void ShowFormerPrice(IconAndText row, BankSummonLot lot, bool hasRoom)
    {
        // Only a real reduction counts: 300 before and 250 now shows 300, while equal prices show
        // nothing. With enough essence the row is hidden too, since the price isn't what the
        // player would pay.
        row.Owner.SetActive(hasRoom && lot.PrevBasePrice > lot.GetBasePrice() && !lot.HaveEssenceForBuy);
        if (row.Owner.ActiveSelf)
            row.Show(PriceSprite(lot), PriceText(lot, lot.PrevBasePrice));
    }
}
