/*
 * Grants copies of one magic item and takes its rarity, slot, star and sprite from the data found
 * for its id.
 */
using Tactorix.Meta.Equipment;
using Tactorix.Net;
using Tactorix.Player.Items;

namespace Tactorix.Economy.Rewards;

/// <summary>A magic item, by its full id. The player keeps one of a kind; every further one is dissolved.</summary>
public sealed class MagicEquipReward(string rewardId, IRewardQuantity quantity) : RewardBase(rewardId, quantity)
{
    /// <summary>
    /// Looked up on construction, so an unknown id fails there and not at the grant, and the
    /// members below need no null check.
    /// </summary>
    private readonly MagicEquipData _item = MagicItemId.Find(rewardId)
        ?? throw new ArgumentException($"Magic Equip with {rewardId} id not found!");

    public override RewardType RewardType => RewardType.magic_equip;

    public override ItemRarity ItemRarity => _item.Rarity;

    public override int ItemSlot => _item.SlotId;

    public override int ItemInnerId => _item.star;

    public override string GetSprite() => _item.SpriteName;

    public override Color GetRewardColor() => ColorOf(ItemRarity);

    public override void ApplyReward(ProfileUpdateData updateData)
    {
        // Copies are added one at a time: a quantity of 3 makes three calls with an amount of 1.
        for (var i = 0; i < Quantity; i++)
            MagicItemModule.instance.AddNewMagicItem(idStr, 1, updateData, showWindow: true);
    }
}
