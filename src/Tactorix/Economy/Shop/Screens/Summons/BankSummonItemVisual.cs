/*
 * Fills a summon's card from its lot and background, and shows a counter for each resource that
 * the lot can be paid with. Purchases are left to the buttons controller, which gets both
 * callbacks. Init can run again with another lot, so it sets the counters' places and visibility
 * anew each time.
 */
using System.Numerics;
using Tactorix.Config.Currencies;
using Tactorix.Economy.Shop.Lots;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Counters;
using static Tactorix.Economy.Shop.BankVisualUtils;

namespace Tactorix.Economy.Shop.Screens.Summons;

/// <summary>The card of a summon.</summary>
public sealed class BankSummonItemVisual : SceneNode
{
    // From the blueprint.
    private LabelWidget Title_TF = null!;
    private LabelWidget desct_TF = null!;
    private SpriteWidget bgPicture = null!;
    private SummonPicture picture = null!;
    private SummonButtonsController buttonsController = null!;
    private AutoResourceContainer priceResource = null!;
    private AutoResourceContainer essenceResource = null!;
    private SceneItem infoHintButton = null!;

    private Vector3? _essencePosition;

    public void Init(
        Page page, BankLotVisualHelper.SummonBackground summonBackground,
        BankSummonLot summonLot, Action? buyingStart, Action<Transform>? rewardWindowClosed)
    {
        buttonsController.Init(page, summonLot, buyingStart, rewardWindowClosed);
        Title_TF.Text = SummonUtils.GetSummonTitle(summonLot);
        desct_TF.Text = SummonUtils.GetSummonDescr(summonLot).Trim();
        bgPicture.SpriteName = summonBackground.bgPictureName;
        picture.Show(summonBackground.pictureName);
        ButtonEventListener.AddFunctionToButton(infoHintButton, () => SummonRarityWindow.ShowSummonRarityWindow(summonLot));

        var hasPrice = summonLot.PriceResource != ResourceType.no;
        // Remembered at the first Init only. After a lot without a price the essence counter
        // stands in the other one's place, and reading its position again would lose its own.
        _essencePosition ??= essenceResource.Transform.LocalPosition;
        // Without a price the first counter is hidden, and the essence counter moves into the gap.
        essenceResource.Transform.LocalPosition = hasPrice ? _essencePosition.Value : priceResource.Transform.LocalPosition;
        Bind(priceResource, summonLot.PriceResource);
        Bind(essenceResource, summonLot.EssenseResource);
    }

    private static void Bind(AutoResourceContainer counter, ResourceType resource)
    {
        // A counter for ResourceType.no is hidden and keeps its former binding.
        counter.Owner.SetActive(resource != ResourceType.no);
        if (resource != ResourceType.no)
            counter.Init(resource);
    }
}
