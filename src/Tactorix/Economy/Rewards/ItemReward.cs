/*
 * Grants consumables, either the one named by the id or one drawn from those that a rule string
 * allows. The drawn id is kept in a field that GetID fills on first need, so rarity, sprite and
 * the final grant all speak of the same item until RandomizeReward or ApplyID replaces it.
 */
using Tactorix.Meta.Equipment;
using Tactorix.Net;
using Tactorix.Player.Items;

namespace Tactorix.Economy.Rewards;

/// <summary>Consumables: certain ones, or any that "rarity:epic;type:essence" allows.</summary>
public sealed class ItemReward(string rewardId, IRewardQuantity quantity) : RewardBase(rewardId, quantity)
{
    private string? _itemId = RewardRules.AreParameters(rewardId) ? null : rewardId;

    public override RewardType RewardType => RewardType.item;

    public override ItemRarity ItemRarity => ConsumableDataHelper.Consumables.GetValueOrDefault(GetID())?.rarity ?? ItemRarity.No;

    public override string GetID() => _itemId ??= GetConsumableIdByParams(null);

    public override string GetIcon() => GetSprite();

    public override string GetSprite() => ConsumableDataHelper.GetConsumable(GetID())?.spriteName ?? "";

    public override Color GetRewardParticlesColor() => ColorOf(ItemRarity);

    public override bool IsRandomReward() => RewardRules.AreParameters(idStr);

    public override void ApplyReward(ProfileUpdateData updateData) =>
        ItemModule.instance.AddConsumable(GetID(), Quantity, updateData, GetMetaInfo());

    /// <summary>
    /// A reward with a certain id keeps it; only a rule string is drawn again.
    /// </summary>
    protected override void RandomizeReward()
    {
        if (IsRandomReward())
            _itemId = GetConsumableIdByParams(null);
    }

    protected override void ApplyID(string id) => _itemId = GetConsumableIdByParams(id);

    private string GetConsumableIdByParams(string? preferredId)
    {
        var rules = RewardRules.Read(idStr);
        var rarity = EquipDataHelper.GetItemRaritybyString(rules.GetValueOrDefault("rarity", ""));
        var type = rules.TryGetValue("type", out var typeName) ? ConsumableData.GetConsumableTypeByString(typeName) : ConsumableType.NoType;
        // A rarity read as No or a type read as NoType switches its filter off; otherwise an item
        // must pass both.
        var candidates = ConsumableDataHelper.GetAvailableItems()
            .FindAll(item => (rarity == ItemRarity.No || item.rarity == rarity) && (type == ConsumableType.NoType || item.type == type));
        // The preferred id wins only if the rules allow it; any other falls through to a draw.
        var chosen = candidates.Find(item => item.ID == preferredId) ?? Draw(candidates, item => item.ID);
        return chosen?.ID ?? throw new InvalidOperationException($"No item fits the reward {idStr}");
    }
}
