using Tactorix.Journey;
using Tactorix.Player.Army;

namespace Tactorix.Economy.Rewards;

/// <summary>Reads lists of rewards, opens their chests, merges and subtracts them.</summary>
public static partial class RewardUtils
{
    /// <summary>The type of exactly this name; any other text is <see cref="RewardType.no"/>.</summary>
    public static RewardType ParseRewardType(string reward_str) =>
        MyUtil.TryParseEnum<RewardType>(reward_str, out var type, ignoreCase: false) && Enum.GetName(typeof(RewardType), type) == reward_str
            ? type
            : RewardType.no;

    /// <summary>Reads three cells that list as many types, ids and quantities.</summary>
    public static List<IReward> ParseRewards(string types, string ids, string qtys)
    {
        var type = MyUtil.StringToStringList(types);
        var id = MyUtil.StringToStringList(ids);
        var quantity = MyUtil.StringToStringList(qtys);
        if (type.Count != id.Count || type.Count != quantity.Count)
            throw new ArgumentException($"Failed to parse rewards: \n {types} \n {ids} \n {qtys}");
        return [.. type.Select((_, i) => RewardFactory.CreateReward(type[i], id[i], quantity[i]))];
    }

    /// <summary>The contents of a chest reward, chest by chest; null when it is no chest.</summary>
    public static IReadOnlyList<IReadOnlyList<IReward>>? GetChestRewards(IReward? reward) => (reward as ChestReward)?.chestRewards;

    /// <summary>The contents of a chest reward in one list; null when it is no chest.</summary>
    public static List<IReward>? GetChestRewardsList(IReward? reward) => GetChestRewards(reward)?.SelectMany(chest => chest).ToList();

    /// <summary>Returns the contents of all chests, then the other rewards. Removes the chests from <paramref name="rewards"/>.</summary>
    public static List<IReward> OpenRewardsFromChest(List<IReward> rewards)
    {
        var contents = rewards.SelectMany(reward => GetChestRewardsList(reward) ?? []).ToList();
        rewards.RemoveAll(reward => reward.RewardType == RewardType.chest);
        return [.. contents, .. rewards];
    }

    /// <summary>
    /// Merges equal rewards, in the order in which each came first. The result holds copies: the given rewards may be the contents of
    /// a chest that is still to be applied, or belong to a table.
    /// </summary>
    public static List<IReward> CombineSameTypeRewards(IEnumerable<IReward> rewards)
    {
        var combined = new OrderedDictionary<(RewardType, string), IReward>();
        foreach (var reward in rewards)
        {
            if (combined.TryGetValue(Identity(reward), out var same))
                same.MergeReward(reward);
            else
                combined.Add(Identity(reward), reward.Clone());
        }
        return [.. combined.Values];
    }

    /// <summary>
    /// What is left of <paramref name="source"/> without <paramref name="rewards"/>. A source that is already combined is reduced in place.
    /// </summary>
    public static List<IReward> SubtractRewards(
        IReadOnlyList<IReward> source, bool sourceRewardsAlreadyCombined, IReadOnlyList<IReward> rewards, bool rewardsAlreadyCombined)
    {
        var left = sourceRewardsAlreadyCombined ? source : CombineSameTypeRewards(source);
        var taken = rewardsAlreadyCombined ? rewards : CombineSameTypeRewards(rewards);
        foreach (var reward in left)
            if (taken.FirstOrDefault(other => Identity(other) == Identity(reward)) is { } same)
                reward.SetQuantity(new FixedQuantity(reward.Quantity - same.Quantity));
        return [.. left.Where(reward => reward.Quantity > 0)];
    }

    /// <summary>Opens the promotion of the monsters among them that don't have it yet.</summary>
    public static void CheckEnableToPromoteMonsters(IEnumerable<IReward> rewardsForShow) => UserArmyModule.instance.EnableToPromote(
        [.. rewardsForShow.OfType<MonsterReward>().Select(reward => reward.MonsterId)]);

    /// <summary>Whether a monster is among them that the player has not been shown yet.</summary>
    public static bool HasNewMonsters(IEnumerable<IReward> rewardsForShow) => rewardsForShow.Any(IsNewMonster);

    /// <summary>For a window that has shown new monsters without presenting them: no later one greets them again.</summary>
    public static void SetMonstersPresented(IEnumerable<int> monsterIds) =>
        UserArmyModule.instance.NeedToShowUnlockMonsters.ExceptWith(monsterIds);

    public static bool RewardsContainRank(IEnumerable<IRewardInfo> rewards) =>
        rewards.Any(reward => reward.RewardAbstractType == AbstractRewardType.Rank);

    internal static bool IsNewMonster(IReward reward) =>
        reward.RewardType == RewardType.monster && UserArmyModule.instance.IsToBePresented(reward.MonsterId);

    private static (RewardType, string) Identity(IReward reward) => (reward.RewardType, reward.GetID());
}
