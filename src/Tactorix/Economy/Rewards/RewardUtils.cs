using Tactorix.Player.Army;

namespace Tactorix.Economy.Rewards;

public static partial class RewardUtils
{
    /// <summary>The type of exactly this name; any other text is <see cref="RewardType.no"/>.</summary>
    public static RewardType ParseRewardType(string reward_str) =>
        Enum.TryParse<RewardType>(reward_str, out var type) && type.ToString() == reward_str ? type : RewardType.no;

    /// <summary>Reads three cells that list as many types, ids and quantities.</summary>
    public static List<IReward> ParseRewards(string types, string ids, string qtys)
    {
        var (type, id, quantity) = (MyUtil.StringToStringList(types), MyUtil.StringToStringList(ids), MyUtil.StringToStringList(qtys));
        if (type.Count != id.Count || type.Count != quantity.Count)
            throw new FormatException($"Failed to parse rewards: \n {types} \n {ids} \n {qtys}");
        return [.. type.Select((_, i) => RewardFactory.CreateReward(ParseRewardType(type[i]), id[i], RewardFactory.CreateQuantity(quantity[i])))];
    }

    /// <summary>What is in the chests of a reward, all together; nothing when it is no chest.</summary>
    public static List<IReward> GetChestRewardsList(IReward reward) => reward is ChestReward chest ? [.. chest.chestRewards.SelectMany(rewards => rewards)] : [];

    /// <summary>Merges equal rewards, in the order in which each kind came first. The given ones stay as they are.</summary>
    public static List<IReward> CombineSameTypeRewards(IEnumerable<IReward> rewards)
    {
        var combined = new OrderedDictionary<(RewardType, string), IReward>();
        foreach (var reward in rewards)
            if (combined.TryGetValue((reward.RewardType, reward.GetID()), out var same))
                same.MergeReward(reward);
            else
                combined.Add((reward.RewardType, reward.GetID()), reward.Clone());
        return [.. combined.Values];
    }

    /// <summary>Whether a monster is among them that the player has not been shown yet.</summary>
    public static bool HasNewMonsters(IEnumerable<IReward> rewardsForShow) => rewardsForShow.Any(reward =>
        reward.RewardType == RewardType.monster && UserArmyModule.instance.NeedToShowUnlockMonsters.Contains(reward.MonsterId));
}
