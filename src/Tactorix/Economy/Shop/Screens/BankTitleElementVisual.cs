/*
 * Draws the sign over a shop page from the page and an optional top lot. Init picks style and
 * texts by the page's name, then shows either the lot's container or the shopkeeper's picture. A
 * lot is passed on to BankLotTopItemVisual, which fills price, reward and button and starts the
 * purchase through BankModule, with BankWindow as the holder of the counters.
 */
using Tactorix.Config.Currencies;
using Tactorix.Config.Texts;
using Tactorix.Economy.Shop.Lots;
using Tactorix.Ui.Framework.Buttons;
using static Tactorix.Economy.Shop.BankVisualUtils;

namespace Tactorix.Economy.Shop.Screens;

/// <summary>The sign over a page: its name, and its top lot or the shopkeeper.</summary>
public sealed class BankTitleElementVisual : SceneNode
{
    // From the blueprint.
    private LabelWidget title_TF = null!;
    private LabelWidget descr_TF = null!;
    private SpriteWidget picture = null!;
    private List<SpriteWidget> rays = [];
    private SceneItem pictureContainer = null!;
    private BankLotTopItemVisual? lotContainer;

    public void Init(BankLotVisualHelper bankLotVisualHelper, Page page, BankResourceLot? bankResourceLot)
    {
        var pageStr = page.ToString().ToLowerInvariant();
        var style = bankLotVisualHelper.GetTopElementStyle(pageStr);
        Localization.Localize(title_TF, $"#bank_top_element_{pageStr}_title");
        Localization.Localize(descr_TF, $"#bank_top_element_{pageStr}_descr_{(bankResourceLot != null ? "have_lot" : "no_lot")}");
        title_TF.Color = style.titleColor;
        rays.ForEach(light => light.Color = style.raysColor);
        picture.SpriteName = style.picSpriteName;
        pictureContainer.SetActive(bankResourceLot == null);
        lotContainer.Live()?.Owner.SetActive(bankResourceLot != null);
        // The window itself is passed as the counters' controller, so BankWindow.instance has to
        // exist by now.
        if (bankResourceLot != null)
            lotContainer.Live()?.Init(bankResourceLot, BankWindow.instance);
    }
}

/// <summary>The lot in a page's sign.</summary>
public sealed class BankLotTopItemVisual : SceneNode
{
    // From the blueprint.
    private IconAndText price = null!;
    private IconAndText reward = null!;
    private SpriteWidget lotImage = null!;
    private ChangeStateButton buyLotButton = null!;

    public void Init(BankResourceLot bankResourceLot, IAutoResourceContainerController resourceContainerController)
    {
        BankLotItemVisual.ShowPrice(price, bankResourceLot);
        reward.Show(
            UserResourcesUtil.GetResourceSprite(bankResourceLot.Resource), BankLotItemVisual.Amount(bankResourceLot.Reward.Quantity));
        lotImage.SpriteName = bankResourceLot.VisualData.MainBlueprint;
        // The face is chosen only here, so a lot that stops being free keeps the green button
        // until the next Init.
        buyLotButton.SetFace(bankResourceLot.IsFreeNow ? "button_green" : "button_yellow");
        ButtonEventListener.AddFunctionToButton(buyLotButton, BankModule.Deliberately(() => BankModule.instance.StartBuyLot(
            buyLotButton, bankResourceLot, onPrepare: resourceContainerController.HoldResources,
            onHideRewards: resourceContainerController.ReleaseResources)));
    }
}
