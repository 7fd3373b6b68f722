/*
 * Shows one of three price blocks, or a quest's caption, on the same button. For a lot, Init binds
 * the click and calls SetPrice, which hides the blocks and turns on the one that fits the sale and
 * the payment handler; SetPrice can run again alone when the price's look must change. For a
 * quest, Init binds the click and prepares the base block, while SetButton writes the caption and
 * chooses the look.
 */
using System.Globalization;
using Tactorix.Config.Currencies;
using Tactorix.Config.Texts;
using Tactorix.Economy.Shop;
using Tactorix.Meta.Quests;
using Tactorix.Player.Wallet;
using Tactorix.Ui.Framework.Atlases;
using Tactorix.Ui.Framework.CanvasButtons;

namespace Tactorix.Events.Views;

/// <summary>The button under a lot, with its price, or of a quest's row: it collects, or leads to where the quest is advanced.</summary>
public class MiniEventButton : SceneNode
{
    // From the blueprint.
    protected SceneItem basePrice = null!;
    /// <summary>
    /// Holds a quest's caption as well as a lot's price, so both uses set its text and color.
    /// </summary>
    protected CanvasText basePriceText = null!;
    protected CanvasImage basePriceIcon = null!;
    /// <summary>
    /// Init for a lot and SetButton leave just one of these two looks on.
    /// </summary>
    private SceneItem defaultState = null!;
    private SceneItem primaryState = null!;

    // A lower price than before: of money, or of a resource.
    protected SceneItem salePriceWithoutIcons = null!;
    protected CanvasText salePriceWithoutIconsText = null!;
    protected CanvasText salePriceWithoutIconsSaleText = null!;
    protected SceneItem salePriceWithIcons = null!;
    protected CanvasText salePriceWithIconsText = null!;
    protected CanvasText salePriceWithIconsSaleText = null!;
    protected CanvasImage salePriceWithIconsIcon = null!;
    protected CanvasImage salePriceWithIconsSaleIcon = null!;

    protected Color primaryColor;
    protected CNVSButtonListener _buttonListener = null!;
    [Data] protected SceneItem? _saleTape;
    [Data] protected CanvasText? _saleTapeText;
    private Color defaultColor;
    /// <summary>
    /// For internal prices only: a price in money has no balance here to compare with.
    /// </summary>
    private Color notEnoughColor;
    [Data] private SceneItem? _freePimp;

    public void Init(IPurchaseLotData lotData, Action onClickButton)
    {
        defaultState.SetActive(false);
        primaryState.SetActive(true);
        SetPrice(lotData);
        ButtonEventListener.SetFunctionToButton(_buttonListener, onClickButton);
    }

    public void Init(IQuestDataMiniEvent questData, Action onCollectReward, Action goToQuest)
    {
        DisableAllStates();
        basePrice.SetActive(true);
        basePriceIcon.Owner.SetActive(false);
        // The action is chosen now and not at the click, so a quest that gets completed later
        // needs another Init before the button collects.
        if (!questData.IsCollected)
            ButtonEventListener.SetFunctionToButton(_buttonListener, questData.IsCompleted ? onCollectReward : goToQuest);
    }

    /// <summary>
    /// A previous price of 0 means no sale. With an internal price of 100 in the price's own
    /// resource, a previous price of 0 shows "100" in the base block, and one of 150 shows both
    /// numbers with icons. Other handlers take their texts from the bank.
    /// </summary>
    public void SetPrice(IPurchaseLotData lotData)
    {
        DisableAllStates();
        var isInternal = lotData.Handler == PaymentHandler.Internal;
        // Strictly greater, so a balance that equals the price still gets the normal color.
        var color = isInternal && lotData.Price > UserResourceModule.instance.GetResourceCount(lotData.CurrentResourceForBuy)
            ? notEnoughColor
            : primaryColor;
        if (lotData.PrevPrice == 0)
        {
            basePrice.SetActive(true);
            // A free lot shows a word in place of an amount, so it gets no icon even when its
            // handler is internal.
            basePriceIcon.Owner.SetActive(isInternal && lotData.Price != 0);
            basePriceText.Color = color;
            Localization.Localize(basePriceText, lotData.Price == 0 ? "#me_lot_free"
                : isInternal ? GetAmount(lotData, prev: false)
                : BankModule.instance.GetPriceString(lotData));
            SetIcon(basePriceIcon, lotData);
        }
        else if (isInternal)
        {
            salePriceWithIcons.SetActive(true);
            salePriceWithIconsText.Color = color;
            Localization.Localize(salePriceWithIconsText, GetAmount(lotData, prev: false));
            Localization.Localize(salePriceWithIconsSaleText, GetAmount(lotData, prev: true));
            SetIcon(salePriceWithIconsIcon, lotData);
            SetIcon(salePriceWithIconsSaleIcon, lotData);
        }
        else
        {
            salePriceWithoutIcons.SetActive(true);
            salePriceWithoutIconsText.Color = primaryColor;
            Localization.Localize(salePriceWithoutIconsText, BankModule.instance.GetPriceString(lotData));
            Localization.Localize(salePriceWithoutIconsSaleText, BankModule.instance.GetPriceString(lotData, prev: true));
        }
    }

    public void SetButton(IQuestDataMiniEvent questData)
    {
        Owner.SetActive(true);
        primaryState.SetActive(questData.IsCompleted);
        defaultState.SetActive(!questData.IsCompleted);
        basePriceText.Color = questData.IsCompleted ? primaryColor : defaultColor;
        Localization.Localize(basePriceText, questData.IsCompleted ? "#idle_complete_collect" : "#quest_go_to");
    }

    /// <summary>
    /// Leaves the default and primary looks alone. The caller must turn one block on afterwards, or
    /// no price is seen.
    /// </summary>
    public void DisableAllStates()
    {
        basePrice.SetActive(false);
        salePriceWithIcons.SetActive(false);
        salePriceWithoutIcons.SetActive(false);
    }

    /// <summary>
    /// The mark is optional in the blueprint, hence the check before it is switched.
    /// </summary>
    public void SetFreePimp(bool isActive) => _freePimp.Live()?.SetActive(isActive);

    /// <summary>In the resource that pays now: the price, or the event's currency.</summary>
    private static string GetAmount(IPurchaseLotData lot, bool prev) => lot.CurrentResourceForBuy == lot.PriceResource
        ? (prev ? lot.PrevPrice : lot.Price).ToString(CultureInfo.InvariantCulture)
        : (prev ? lot.PrevEssenceValue : lot.EssenceValue).ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// Goes by the resource that pays now, as GetAmount does, so the picture and the number belong
    /// together.
    /// </summary>
    private static void SetIcon(CanvasImage icon, IPurchaseLotData lot) =>
        icon.Sprite = AtlasesCollectionLoader.GetSpriteByName(UserResourcesUtil.GetResourceSprite(lot.CurrentResourceForBuy));
}
