/*
 * Fills a shop card from a BankResourceLot and starts its purchase. Init binds lot, counters and
 * look, then UpdateVisual draws the card and leaves to UpdateState what depends on time and funds.
 * For a lot with a buying period, OnFrame works out the seconds left and refreshes the state when
 * that number changes. Buy hands the counters' hold and release to BankModule and redraws the card
 * on completion. ShowPrice and Amount also serve the lot in a page's sign.
 */
using System.Globalization;
using Tactorix.Config.Currencies;
using Tactorix.Config.Texts;
using Tactorix.Economy.Shop.Lots;
using Tactorix.Player.Wallet;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Tooltips;

namespace Tactorix.Economy.Shop.Screens;

/// <summary>The card of a resource lot, in the bank and in the instant buy.</summary>
public sealed class BankLotItemVisual : SceneNode
{
    // From the blueprint.
    private SpriteWidget bgBack = null!;
    private SpriteWidget podium = null!;
    private SpriteWidget lotImage = null!;
    private IconAndText baseRewardContainer = null!;
    private SceneItem x2RewardContainer = null!;
    private IconAndText quantityRewardSmallTop = null!;
    private LabelWidget quantityRewardSmallBot_TF = null!;
    private IconAndText price = null!;
    private ChangeStateButton buyLotButton = null!;
    private ChangeStateButton infoHintButton = null!;
    private SceneItem lockedContainer = null!;
    private IconAndText unlockedTime = null!;
    private SceneItem refreshDescrContainer = null!;
    private LabelWidget refreshTime_TF = null!;
    private SceneItem x2Blueprint = null!;
    private LabelWidget x2_TF = null!;
    private LabelWidget flagPercent_TF = null!;
    private List<SceneItem> flagBlueprints = [];
    private SceneItem effectGold = null!;
    private SceneItem effectBlue = null!;
    private SceneItem? pimp;
    private List<UIScrollViewContent> dragScrollViews = [];

    private IAutoResourceContainerController _counters = null!;
    private BankLotVisualHelper.BGColor _look = null!;
    /// <summary>
    /// Whole seconds left as last drawn; 0 means that the lot can be bought. OnFrame compares with
    /// it, so the texts are rebuilt when the number changes and not in each frame.
    /// </summary>
    private int _secondsLocked;

    public BankResourceLot? BankResourceLot { get; private set; }

    private static BankModule Bank => BankModule.instance;

    /// <param name="scrollView">What a drag on the card moves.</param>
    public void Init(
        BankResourceLot bankResourceLot, BankLotVisualHelper bankLotVisualHelper,
        IAutoResourceContainerController resourceContainerController, string backgroundColor, WidgetScrollView? scrollView = null)
    {
        BankResourceLot = bankResourceLot;
        _counters = resourceContainerController;
        _look = bankLotVisualHelper.GetBGColor(backgroundColor);
        // A null scroll view is written too, so a reused card doesn't go on moving the list it was
        // in before.
        dragScrollViews.ForEach(drag => drag.scrollView = scrollView);
        buyLotButton.SetEnabled(true);
        // The handlers keep the lot of this call and don't read the property, so another lot needs
        // another Init.
        ButtonEventListener.AddFunctionToButton(buyLotButton, BankModule.Deliberately(() => Buy(bankResourceLot), () => bankResourceLot));
        ButtonEventListener.AddFunctionToButton(infoHintButton, () =>
            HintUtil.ShowRewardViewHint(
                infoHintButton.Owner, bankResourceLot.GetExtraRewards(), Localization.Localize("#bank_bonus_rewards_name")));
        UpdateVisual(bankResourceLot);
    }

    /// <summary>Until the next <see cref="Init"/>.</summary>
    public void BlockButtons()
    {
        ButtonEventListener.RemoveFunctionFromButton(buyLotButton);
        ButtonEventListener.RemoveFunctionFromButton(infoHintButton);
    }

    public void UpdatePimp() => pimp.Live()?.SetActive(BankResourceLot?.ShowPimp == true);

    /// <summary>A price in a resource gets its icon; money and "Free" have none.</summary>
    internal static void ShowPrice(IconAndText price, BankResourceLot lot) => price.Show(
        lot is { Handler: PaymentHandler.Internal, IsFreeNow: false } ? UserResourcesUtil.GetResourceSprite(lot.PriceResource) : "",
        Bank.GetPriceString(lot));

    /// <summary>With its thousands set apart, as in "12 000".</summary>
    internal static string Amount(int count) => count.ToString("N0", CultureInfo.InvariantCulture).Replace(',', ' ');

    protected override void OnFrame()
    {
        // Inited is checked before SecondsLocked, which asks the module for the time of the last
        // purchase.
        if (BankResourceLot is { IsPeriodicForBuy: true } lot && BankModule.Inited && SecondsLocked(lot) != _secondsLocked)
            UpdateState(lot);
    }

    /// <summary>
    /// Last purchase plus period minus server time, rounded up so that the card doesn't open early.
    /// With a period of 3600 and a purchase 3590.4 seconds ago, 9.6 are left and 10 is returned.
    /// Once the period is over the difference is negative and becomes 0, as for a lot without a
    /// period.
    /// </summary>
    private static int SecondsLocked(BankResourceLot lot) =>
        lot.IsPeriodicForBuy
            ? (int)Math.Max(0, Math.Ceiling((Bank.LastBuyTime(lot).AddSeconds(lot.CanBuyPeriod) - DateTimeModule.ServerNow).TotalSeconds))
            : 0;

    private void UpdateVisual(BankResourceLot lot)
    {
        bgBack.SpriteName = _look.bgSpriteName;
        buyLotButton.SetFace(_look.buttonSpriteName);
        effectGold.SetActive(_look.bgName == "action");
        ShowPrice(price, lot);
        UpdateReward(lot);
        UpdateState(lot);

        x2Blueprint.SetActive(lot.FreeMultiplier > 0);
        x2_TF.Text = string.Create(CultureInfo.InvariantCulture, $"x{lot.FreeMultiplier}");
        flagPercent_TF.Text = string.Create(CultureInfo.InvariantCulture, $"+{lot.Profit}%");
        // Flags are matched by the name of their scene item, so renaming one in the blueprint
        // hides it for lots that list the old name.
        flagBlueprints.ForEach(flag => flag.SetActive(lot.VisualData.Flags.Contains(flag.Name)));
    }

    private void UpdateState(BankResourceLot lot)
    {
        // Stored before anything is drawn, so OnFrame next compares with the value this drawing
        // used.
        _secondsLocked = SecondsLocked(lot);
        var isLocked = _secondsLocked > 0;
        lockedContainer.SetActive(isLocked);
        refreshDescrContainer.SetActive(!isLocked && lot.IsPeriodicForBuy);
        buyLotButton.Owner.SetActive(!isLocked);
        // Only prices in a resource can be compared with the wallet; a lot paid through a store
        // never gets this state. With a price of 100 and 80 owned it is set, with 100 owned it
        // isn't.
        buyLotButton.SetNoFundsState(
            !isLocked && lot.Handler == PaymentHandler.Internal && lot.Price > UserResourceModule.instance[lot.PriceResource]);
        effectBlue.SetActive(!isLocked && _look.bgName == "free");
        // A locked card counts down the time left, while an open periodic card shows the whole
        // period that a purchase would start.
        if (isLocked)
            unlockedTime.Show("icon_clock", DateTimeModule.GetTimeBetween(_secondsLocked, withSeconds: true));
        else if (lot.IsPeriodicForBuy)
            refreshTime_TF.Text =
                $"{Localization.Localize("#bank_lot_refresh_time")} {DateTimeModule.GetTimeBetween(lot.CanBuyPeriod, withSeconds: true)}";
        UpdatePimp();
    }

    private void UpdateReward(BankResourceLot lot)
    {
        var icon = UserResourcesUtil.GetResourceSprite(lot.Resource);
        var quantity = lot.Reward.Quantity;
        // Takes the bonus out of the full quantity. With a multiplier of 2, 200 splits into 100
        // and +100, and Profit is ignored. Without one, a Profit of 20 splits 120 into 120 * 100 /
        // 120 = 100 and +20. The division rounds down and the rest goes to the bonus, so both
        // parts add up to the quantity. 100L makes the product a long; as an int it would overflow
        // above 21,474,836.
        var withoutBonus = lot.FreeMultiplier >= 1 ? quantity / lot.FreeMultiplier : (int)(quantity * 100L / (100 + lot.Profit));
        var hasBonus = lot.FreeMultiplier > 0 || lot.Profit > 0;
        baseRewardContainer.Owner.SetActive(!hasBonus);
        x2RewardContainer.SetActive(hasBonus);
        (hasBonus ? quantityRewardSmallTop : baseRewardContainer).Show(icon, Amount(withoutBonus));
        quantityRewardSmallBot_TF.Text = "+" + Amount(quantity - withoutBonus);
        podium.SpriteName = lot.VisualData.PodiumSpriteName;
        lotImage.SpriteName = lot.VisualData.MainBlueprint;
        infoHintButton.Owner.SetActive(lot.GetExtraRewards().Count > 0);
    }

    private void Buy(BankResourceLot lot)
    {
        var counters = _counters;
        // The callbacks are bound to the counters of this moment, so hold and release reach the
        // same ones even if Init changes the field meanwhile. The redraw takes the lot that the
        // card holds on completion. Release is given for two moments, so it can follow one hold
        // twice.
        Bank.StartBuyLot(
            buyLotButton, lot, onComplete: _ => UpdateVisual(BankResourceLot!), onPrepare: counters.HoldResources,
            onStartAnimatingResources: counters.ReleaseResources, onHideRewards: counters.ReleaseResources);
    }
}
