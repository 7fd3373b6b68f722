/*
 * Merges, sorts and filters rewards for the campaign's screens, and wraps a few shared helpers for
 * text, animation and delays. Merging adds up in clones, so the rewards passed in keep their own
 * quantities, while filtering returns new lists with the same objects. Much of it needs
 * AbstractRewardInfo behind the interface: the merging methods skip other rewards, whereas
 * GetMostRareRewards casts and throws on them. The class keeps no state; the weights for
 * SortRewards are fetched from the registered constants at each call.
 */
using Tactorix.Config.Currencies;
using Tactorix.Config.Texts;
using Tactorix.Economy.Rewards;
using Tactorix.Journey.Levels;
using Tactorix.Ui.Framework.Motion;

namespace Tactorix.Journey;

/// <summary>What the campaign's screens do with lists of rewards, and a few conveniences.</summary>
public static class JourneyModuleUtils
{
    public static bool IsResourceReward(AbstractRewardType rewardType) => rewardType == AbstractRewardType.Resource;

    public static bool IsEquipReward(AbstractRewardType rewardType) => rewardType == AbstractRewardType.Equip;

    public static bool IsMonsterReward(AbstractRewardType rewardType) => rewardType == AbstractRewardType.Monster;

    public static bool IsExpReward(AbstractRewardType rewardType) => rewardType == AbstractRewardType.Rank;

    public static bool IsItemReward(AbstractRewardType rewardType) => rewardType == AbstractRewardType.Item;

    /// <summary>Sums up equal rewards in copies, in the order of their first appearance.</summary>
    /// <param name="combineByType">Equal is what the tables write the same way, whatever chance has made of it.</param>
    public static List<IRewardInfo> CombineRewards(IEnumerable<IRewardInfo> rewards, bool combineByType)
    {
        var result = new List<AbstractRewardInfo>();
        // OfType also drops null entries, so the result can be shorter than the input even when
        // nothing was merged.
        foreach (var info in rewards.OfType<AbstractRewardInfo>())
        {
            _ = info.Reward.GetID(); // lets chance decide now: a copy would have it decide anew, and show what the player doesn't get
            // Takes the first known reward that matches. Quantities of 3 and 5 of equal rewards
            // end as one clone with 8, at the place of the first. Without combineByType, the ids
            // that were drawn have to be the same.
            if (result.Find(known =>
                combineByType ? AreOfOneKind(known.Reward, info.Reward) : known.Reward.GetID() == info.Reward.GetID()) is { } match)
                match.AddQuantity(info);
            else
                result.Add(info.Clone());
        }
        return [.. result];
    }

    /// <summary>Puts resources last, the most important of them first.</summary>
    public static void SortRewards(List<IRewardInfo> rewards) =>
        rewards.Sort(new JourneyComparer(JourneyServices.Required<IJourneyConstants>().ResourceImportanceMap));

    /// <summary>Orders by kind; monsters and equipment of one kind with the rarest first.</summary>
    public static int SortAllRewards(IRewardInfo x, IRewardInfo y)
    {
        var kind = x.RewardAbstractType;
        // Kinds follow the order of the enum's values, so reordering AbstractRewardType changes
        // what the player sees.
        if (kind != y.RewardAbstractType)
            return kind.CompareTo(y.RewardAbstractType);
        // A tie for the other kinds. List.Sort isn't stable, so tied rewards may change places.
        if (kind is not (AbstractRewardType.Monster or AbstractRewardType.Equip)
            || x is not AbstractRewardInfo first || y is not AbstractRewardInfo second)
            return 0;
        // The operands are swapped to sort downwards: for x with rarity value 4 and y with 2,
        // comparing 2 to 4 is negative, which puts x first.
        if (first.AbstractRarity != second.AbstractRarity)
            return second.AbstractRarity.CompareTo(first.AbstractRarity);
        // With equal rarity, the larger count goes first for monsters and the higher ItemInnerId
        // for equipment.
        return IsMonsterReward(kind)
            ? y.RewardCount.CompareTo(x.RewardCount)
            : second.Reward.ItemInnerId.CompareTo(first.Reward.ItemInnerId);
    }

    /// <summary>The rarest reward of each kind.</summary>
    public static List<IRewardInfo> GetMostRareRewards(IEnumerable<IRewardInfo> rewards) =>
        [.. rewards.Cast<AbstractRewardInfo>().OrderByDescending(info => info.Reward.Rarity).DistinctBy(info => info.RewardAbstractType)];

    public static List<IRewardInfo> ExcludeRewardTypes(IEnumerable<IRewardInfo> rewards, params AbstractRewardType[] types) =>
        [.. rewards.Where(reward => !types.Contains(reward.RewardAbstractType))];

    /// <summary>
    /// The caller owns the dictionary and calls this once per reward; the sums grow in it from call
    /// to call.
    /// </summary>
    public static void CombineResourceReward(IRewardInfo rewardInfo, Dictionary<AbstractResource, IRewardInfo> resourceRewardsInfos) =>
        CombineInto(resourceRewardsInfos, rewardInfo, info => info.AbstractResource);

    /// <summary>
    /// Different monsters of the same rarity fall into one sum. The kind isn't checked here, so the
    /// caller has to pass monsters only.
    /// </summary>
    public static void CombineMonsterReward(IRewardInfo rewardInfo, Dictionary<AbstractRarity, IRewardInfo> monsterRewardsInfos) =>
        CombineInto(monsterRewardsInfos, rewardInfo, info => info.AbstractRarity);

    /// <summary>
    /// Keeps each monster id apart, unlike the sum by rarity above.
    /// </summary>
    public static void CombineMonsterRewardBySignature(IRewardInfo rewardInfo, Dictionary<int, IRewardInfo> monsterRewardsInfos) =>
        CombineInto(monsterRewardsInfos, rewardInfo, info => info.Reward.MonsterId);

    /// <summary>Null, with an error in the log, for an unknown cell.</summary>
    public static ISectorCellData? FindLevel(ISectorMapCellsCollection cells, Cell cell)
    {
        var found = cells.Cells.FirstOrDefault(row => row.ToCell() == cell);
        if (found == null)
            Log.Error($"Unknown cell data: {cell}");
        return found;
    }

    public static void SetShortNumberString(CanvasText label, int quantity, bool isVeryShort) =>
        Localization.Localize(label, isVeryShort ? MyUtil.GetVeryShortNumberString(quantity) : MyUtil.GetShortNumberString(quantity));

    public static IPromise WaitForAnimationEnd(Animator animator, int stateHash) => AnimatorUtils.WaitForAnimationEnd(animator, stateHash);

    public static void WaitForProcedure(float delay, Action procedure) => Initializer.WaitForProcedure(delay, procedure);

    /// <summary>
    /// The text is looked up by the project's own resource type, so the campaign's type is
    /// converted first.
    /// </summary>
    public static string GetResourceString(AbstractResource resource) =>
        UserResourcesUtil.GetStringByResourceType(InterprojectUtils.ConvertToProjectResource(resource));

    /// <summary>
    /// Leaves GetID out, so two rewards with the same table entry match even if chance gave them
    /// different ids.
    /// </summary>
    private static bool AreOfOneKind(IReward a, IReward b) =>
        a.RewardAbstractType == b.RewardAbstractType && a.AbstractResource == b.AbstractResource
        && a.idStr == b.idStr && a.Rarity == b.Rarity;

    /// <summary>
    /// The first reward of a key is stored as a clone and later ones are added to it: 10 and then 5
    /// give 15 in the dictionary, while both rewards stay as they were. Storing the reward itself
    /// would change the caller's object at the next addition. Other implementations of IRewardInfo
    /// are passed over silently.
    /// </summary>
    private static void CombineInto<TKey>(Dictionary<TKey, IRewardInfo> sums, IRewardInfo reward, Func<AbstractRewardInfo, TKey> keyOf)
        where TKey : notnull
    {
        if (reward is not AbstractRewardInfo info)
            return;
        if (sums.TryGetValue(keyOf(info), out var sum))
            sum.AddQuantity(info);
        else
            sums[keyOf(info)] = info.Clone();
    }
}
