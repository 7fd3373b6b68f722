/*
 * Fills the cell from a reward, or from a bare rarity and grade. When the item can be looked up,
 * control passes to the ordinary Init; otherwise ShowUnknown empties Data and shows a slot
 * picture, the rarity's colour and the grade's stars. SetKnown swaps the two sets of scene
 * objects, and the ordinary Init calls it as well, so one cell can go from unknown to known and
 * back.
 */
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Rewards.Pictures;
using Tactorix.Ui.Framework.Colors;

namespace Tactorix.Meta.Equipment.Views;

// Rewards, and pieces of which only the grade is known.
public sealed partial class InventoryItem : IRewardPicture
{
    // From the blueprint.
    private SceneItem undefinedContainer = null!;
    private List<Widget> undefinedElements = [];
    private LabelWidget undefinedLabel = null!;
    private SpriteWidget undefinedSprite = null!;
    private SceneItem lightCommon = null!;
    private Widget lightCraft = null!;

    public void Initialize(IReward reward, string blueprint)
    {
        if (reward.RewardType != RewardType.equip)
            throw new ArgumentException("Reward type not equip");
        InitReward(reward, reward.IsRandomReward());
    }

    /// <summary>A reward whose item the table lacks gets the random view, too.</summary>
    public void InitReward(IReward reward, bool isRandomView)
    {
        if (!isRandomView && EquipDataHelper.GetItem(reward.GetID(), strict: false) is { } item)
        {
            Init(item);
            return;
        }
        ShowUnknown(reward.ItemRarity, reward.ItemInnerId, reward.ItemSlot);
    }

    public void InitRandomState(ItemRarity rarity, int innerId)
    {
        _onPress = null;
        ShowUnknown(rarity, innerId, IForgeModule.AllSlots);
    }

    public void SetUndefinedSpriteColor(ItemRarity rarity)
    {
        var color = RarityColorsController.GetColor(rarity);
        // Each widget keeps its own alpha and takes only the hue of the rarity.
        foreach (var widget in undefinedElements.Append(lightCraft).Append(undefinedLabel))
            widget.Color = color.WithAlpha(widget.Color.A);
    }

    private void ShowUnknown(ItemRarity rarity, int innerId, int slot)
    {
        Data = null;
        SetKnown(false);
        // The label stands for an unknown slot, so it goes when the reward names one.
        undefinedLabel.Owner.SetActive(slot == IForgeModule.AllSlots);
        undefinedSprite.SpriteName = EquipStaticData.SlotSprites[(int)EquipUtils.ParseIntToSlotType(slot)];
        SetUndefinedSpriteColor(rarity);
        ShowGrade(rarity, innerId);
        wearingItem.SetActive(false);
        // With false, SetLockState returns before it reads Data, which is null here.
        SetLockState(false);
        ShowCount(0);
    }

    private void SetKnown(bool isKnown)
    {
        itemSprite.Owner.SetActive(isKnown);
        lightCommon.SetActive(isKnown);
        undefinedContainer.SetActive(!isKnown);
        lightCraft.Owner.SetActive(!isKnown);
    }
}
