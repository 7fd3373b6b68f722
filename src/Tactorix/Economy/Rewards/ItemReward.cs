using Tactorix.Meta.Equipment;
using Tactorix.Net;
using Tactorix.Player.Items;

namespace Tactorix.Economy.Rewards;

/// <summary>Consumables: certain ones, or any that "rarity:epic;type:essence" allows.</summary>
public sealed class ItemReward(string rewardId, IRewardQuantity quantity) : RewardBase(rewardId, quantity)
{
    private ConsumableData? _item;

    public override RewardType RewardType => RewardType.item;

    public override ItemRarity ItemRarity => Item.rarity;

    private ConsumableData Item
    {
        get
        {
            if (_item == null)
                RandomizeReward();
            return _item!;
        }
    }

    public override string GetID() => IsRandomReward() ? Item.ID : RewardId;

    public override string GetSprite() => Item.spriteName;

    public override bool IsRandomReward() => RewardId.Length == 0 || RewardId.Contains(':');

    public override void ApplyReward(ProfileUpdateData action) => ItemModule.instance.AddConsumable(GetID(), Quantity, action, GetMetaInfo());

    protected override void RandomizeReward()
    {
        if (!IsRandomReward())
        {
            _item = ConsumableDataHelper.GetConsumable(RewardId) ?? throw new InvalidDataException($"No item is called {RewardId}");
            return;
        }
        var rules = RewardRules.Read(RewardId);
        var (rarity, type) = (rules.GetValueOrDefault("rarity"), rules.GetValueOrDefault("type"));
        _item = ConsumableDataHelper.GetAvailableItems()
            .Where(item => rarity == null || item.rarity == ItemsUtil.GetItemRarityByString(rarity))
            .Where(item => type == null || item.type == ConsumableData.GetConsumableTypeByString(type))
            .ToList().GetRandom() ?? throw new InvalidDataException($"No item fits the reward {RewardId}");
    }
}
