using System.Globalization;
using Tactorix.Meta.Heroes;
using Tactorix.Serialization.Tables;

namespace Tactorix.Economy.Rewards;

// TODO: a beginning: equipment, quest points, battle pass, rank, gem fund, trophies and subscriptions come with their features.

/// <summary>Makes rewards from what tables, servers and saves say of them.</summary>
public sealed class RewardFactory : IRewardSource
{
    public static IReward CreateReward(RewardSaveData saveData) => CreateReward(saveData.type, saveData.id, new FixedQuantity(saveData.quantity));

    public static IReward CreateReward(string rewardType, string rewardId, int rewardQty) =>
        CreateReward(RewardUtils.ParseRewardType(rewardType), rewardId, new FixedQuantity(rewardQty));

    /// <summary>Throws for a type that can't be given.</summary>
    public static IReward CreateReward(RewardType type, string rewardId, IRewardQuantity quantity) => type switch
    {
        RewardType.monster => new MonsterReward(rewardId, quantity),
        RewardType.resource => new ResourceReward(rewardId, quantity),
        RewardType.chest => new ChestReward(rewardId, quantity),
        RewardType.item => new ItemReward(rewardId, quantity),
        RewardType.arena => new CustomizationReward(CustomizationType.Arena, rewardId, quantity),
        RewardType.avatar => new CustomizationReward(CustomizationType.Warlord, rewardId, quantity),
        RewardType.magic_equip => new MagicEquipReward(rewardId, quantity),
        _ => throw new NotSupportedException($"Reward type {type} is not implemented! rewardId: {rewardId} quantity: {quantity.GetQuantity()}"),
    };

    /// <summary>Reads "5", "2-6" and "preset:1.5".</summary>
    public static IRewardQuantity CreateQuantity(string signature)
    {
        if (int.TryParse(signature, NumberStyles.Integer, CultureInfo.InvariantCulture, out var quantity))
            return new FixedQuantity(quantity);
        if (signature.Contains(':'))
            return new PresetQuantity(signature);
        return signature.Split('-') is [var min, var max]
            ? new RangeQuantity(int.Parse(min, CultureInfo.InvariantCulture), int.Parse(max, CultureInfo.InvariantCulture))
            : throw new FormatException($"Quantity {signature} not supported!");
    }

    IReward IRewardSource.CreateReward(RewardType type, string rewardId, int rewardQty) => CreateReward(type, rewardId, new FixedQuantity(rewardQty));

    List<IReward> IRewardSource.ParseRewards(string types, string ids, string qtys) => RewardUtils.ParseRewards(types, ids, qtys);

    List<IReward> IRewardSource.OpenChest(IReward reward) => RewardUtils.GetChestRewardsList(reward);

    IRewardContainer IRewardSource.CreateRewardContainer(RewardConfigData table, string type, int index) =>
        type == "multichest" ? new MultichestData(table, type, index) : new RewardContainer(table, type, index);
}
