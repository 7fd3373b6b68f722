using Tactorix.Config.Texts;
using Tactorix.Economy.Shop.Lots;
using Tactorix.Player.Summons;
using Tactorix.Ui.Framework.Atlases;
using Tactorix.Ui.Framework.CanvasButtons;
using Tactorix.Ui.Framework.Windows.Dialogs;
using static Tactorix.Economy.Shop.BankVisualUtils;
using ClickPause = Tactorix.Ui.Framework.Buttons.ClickPause;

namespace Tactorix.Economy.Shop.Screens.Summons;

/// <summary>Which button the summon's reward window offers.</summary>
public enum SummonButton
{
    BuyX10 = 0,
    BuyX1 = 1,
    OpenAll = 2,
    Nothing = 3,
}

/// <summary>In the summon's reward window: buys the same lot once more, or opens the remaining pages.</summary>
public sealed class SummonRewardButtonsController : SummonButtonsBase
{
    // From the blueprint. One button serves both sizes of a summon, since only that of the last purchase is offered.
    private CNVSButtonListener _buyButton = null!;
    private CanvasText _top_TF = null!;
    private CanvasText _price_TF = null!;
    private CanvasImage _resourceSprite = null!;
    private CanvasText _basePrice_TF = null!;
    private CNVSButtonListener _openAllButton = null!;

    /// <summary>No show is shorter: who waits for its end and then presses has paused long enough.</summary>
    private readonly ClickPause _pauseBeforePaying = new(seconds: 1.2f, longest: 6);

    private readonly ClickPause _pauseBeforeRecipe = new(); // the button takes the place of the one that opens all

    protected override InfoWindow.Situation RequestFailure => InfoWindow.Situation.summon_invalid;

    /// <summary>To be called when the buttons come up.</summary>
    public void InitSummonButtons(Page page, BankSummonLot summonLot)
    {
        Page = page;
        _summonLot = summonLot;
        UpdatePrice();
        _pauseBeforePaying.Begin();
        _pauseBeforeRecipe.Begin();
    }

    public void MakeButtonActive(SummonButton summonButton)
    {
        _buyButton.Owner.SetActive(summonButton is SummonButton.BuyX1 or SummonButton.BuyX10);
        _openAllButton.Owner.SetActive(summonButton == SummonButton.OpenAll);
    }

    public void MakeOpenAllButtonMethod(Action action) => ButtonEventListener.SetFunctionToButton(_openAllButton, action);

    public override void UpdatePrice()
    {
        if (_summonLot is not { } lot)
            return;
        SummonModule.instance.CheckRefreshFree(lot);
        Localization.Localize(_top_TF, $"#summon_again_{lot.SummonPageType}");
        _buyButton.SetLocked(!CanPay(lot));
        _resourceSprite.Owner.SetActive(!lot.IsFreeNow);
        _resourceSprite.Sprite = AtlasesCollectionLoader.GetSpriteByName(PriceSprite(lot));
        _price_TF.Text = lot.IsFreeNow ? Localization.Localize("#bank_lot_summon_free_price") : PriceText(lot, lot.Price);
        _basePrice_TF.Owner.SetActive(!lot.IsFreeNow && lot.GetBasePrice() != lot.Price);
        _basePrice_TF.Text = PriceText(lot, lot.GetBasePrice());
    }

    /// <summary>Who is still tapping doesn't pay with gems: the last summon may have been free, or have taken a recipe.</summary>
    protected override void OnCreated() => ButtonEventListener.SetFunctionToButton(_buyButton, BankModule.Deliberately(() =>
    {
        if (!(SummonModule.IsEssencePrice(_summonLot!) ? _pauseBeforeRecipe : _pauseBeforePaying).Swallows())
            BuyLots(_buyButton, _summonLot!);
    }));
}
