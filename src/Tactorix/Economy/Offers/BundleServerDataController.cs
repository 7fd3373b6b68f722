/*
 * Keeps the player's offer state in one BundleBit: running groups by type, start and purchase
 * histories by type, and show counts. The rules ask it what may start, show or be bought, and
 * report back what happened. Group starts and removals go into the caller's ProfileUpdateData,
 * seen groups and regenerated rewards go out as profile actions, and show and purchase counters
 * change in the bit alone. The delivery classes at the end shape a new group for the server,
 * without its counters.
 */
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Shop;
using Tactorix.Net;
using Tactorix.Player.SaveBits;

namespace Tactorix.Economy.Offers;

/// <inheritdoc cref="IBundleServerDataController"/>
public sealed class BundleServerDataController : IBundleServerDataController
{
    private readonly BundleBit _bit;

    /// <summary>
    /// Loads the bit at once, because the other members read it without checking that it is loaded.
    /// </summary>
    public BundleServerDataController(BundleBit bit)
    {
        _bit = bit;
        bit.Load();
    }

    public IReadOnlyDictionary<string, BundleGroupSaveData> ActualBundleGroups => _bit.ActualBundleGroups;

    public IReadOnlyDictionary<string, GenerateBundleGroupInfo> BundleGroupsGenerateInfo => _bit.BundleGroupsGenerateInfo;

    public IReadOnlyDictionary<string, BoughtBundleGroupInfo> BundleGroupsBuyInfo => _bit.BundleGroupsBuyInfo;

    private static IProfileHandler Profile => Locator.Require<IProfileHandler>();

    /// <summary>
    /// The two lists are independent: a group can end while its type keeps its history, and a type
    /// listed in counterGroups starts again from zero counts.
    /// </summary>
    public void RemoveNotActual(
        IReadOnlyList<BundleGroupSaveData> groups, IReadOnlyList<string> counterGroups, Action callback, ProfileUpdateData updateData)
    {
        // Collected before the bit drops the groups, since the offers are found through
        // ActualBundleGroups. ToDictionary throws if two groups share a unique id.
        var bundles = _bit.ActualBundleGroups.Values.Where(groups.Contains).SelectMany(group => group.bundles).ToDictionary();
        foreach (var type in counterGroups)
        {
            _bit.BundleGroupsGenerateInfo.Remove(type);
            _bit.BundleGroupsBuyInfo.Remove(type);
        }
        Profile.AddData(updateData, "remove_groups", groups.Select(group => group.id).ToList());
        Profile.AddData(updateData, "remove_counter_groups", counterGroups);
        _bit.RemoveNotActual(groups, bundles);
        updateData.AddCompleteCallback(callback);
    }

    /// <summary>
    /// The filter runs lazily, after earlier ids have been stored, so the list 7, 7 sends one
    /// action, and ids already seen send none.
    /// </summary>
    public void SetBundleGroupShown(IReadOnlyList<int> groupIds)
    {
        foreach (var id in groupIds.Where(BundleGroupNotShown))
        {
            _bit.BundleGroupsIDShown.Add(id);
            var action = Profile.InitAction(UpdateActionType.SetBundleGroupSeen);
            Profile.AddInfo(action, "bundle_group_ids", new List<int> { id });
            Profile.FinishAction(action);
        }
    }

    public bool BundleGroupNotShown(int groupId) => !_bit.BundleGroupsIDShown.Contains(groupId);

    /// <summary>
    /// The key of the dictionary is the group type, under which HasBundle and the purchase counters
    /// later look the group up.
    /// </summary>
    public void AddNewActual(IReadOnlyDictionary<string, IBundleGroupData> groups, Action callback, ProfileUpdateData updateData)
    {
        var started = groups.ToDictionary(group => group.Key, group => group.Value.SaveData);
        foreach (var (type, group) in started)
        {
            if (!_bit.BundleGroupsGenerateInfo.TryGetValue(type, out var history))
                _bit.BundleGroupsGenerateInfo[type] = history = new();
            // The history outlives the group, so a type that runs a second time continues its
            // count.
            history.gen_times++;
            history.last_gen_time = group.started_at;
        }
        _bit.AddNewActual(started);
        Profile.AddData(
            updateData, "new_groups", started.ToDictionary(group => group.Key, group => new BundleGroupDeliveryData(group.Value)));
        updateData.AddCompleteCallback(callback);
    }

    public int GetShowCountLeftInSession() => _bit.MaxShowBundlesInSession;

    /// <summary>
    /// The result includes the showing now being counted: a stored 2 becomes 3 and returns 3. An
    /// unknown id returns 1 and stores nothing.
    /// </summary>
    public int GetShownTimesOfCurrentBundleAndIncrease(string uniqueId) => Find(uniqueId) is { } bundle ? ++bundle.shown_times : 1;

    public void ReduceShowCountInSession() => _bit.MaxShowBundlesInSession--;

    public int GetGenerateGroupTimes(string groupType) => _bit.BundleGroupsGenerateInfo.GetValueOrDefault(groupType)?.gen_times ?? 0;

    /// <summary>
    /// A type without history yields the earliest date, so it reads as started long ago.
    /// </summary>
    public DateTime GetLastGenerateGroupTime(string groupType) =>
        _bit.BundleGroupsGenerateInfo.GetValueOrDefault(groupType)?.last_gen_time ?? DateTime.MinValue;

    /// <summary>
    /// Counted by the offer's table id, not its unique id, so placements of the same offer share
    /// the limit. With a maximum of 1, a missing entry passes as 0 and one counted showing blocks
    /// the next.
    /// </summary>
    public bool CanShowBundleOnForcePush(int id) => _bit.BundlesShownTime.GetValueOrDefault(id) < BundleUtils.ShowForceWindowMaxCount;

    public void IncreaseBundleShowCount(int id) => _bit.BundlesShownTime[id] = _bit.BundlesShownTime.GetValueOrDefault(id) + 1;

    /// <summary>
    /// An id that is not running is ignored without an action. The list is copied, so later
    /// additions to the caller's list don't reach the offer.
    /// </summary>
    public void RegenerateRewards(string uniqueId, IReadOnlyList<RewardSaveData> newRewards)
    {
        if (Find(uniqueId) is not { } bundle)
            return;
        var rewards = newRewards.ToList();
        var action = Profile.InitAction(UpdateActionType.RegenerateBundleRewards);
        Profile.AddData(action, "bundle_uid", uniqueId);
        Profile.AddData(action, "new_rewards", rewards);
        Profile.FinishAction(action);
        bundle.rewards = rewards;
    }

    /// <summary>
    /// The type's history grows even when the offer is no longer running, which lets
    /// BundleUtils.RestoreBundleGroupInfo count a late delivery.
    /// </summary>
    public void IncreaseBundleBuyTimes(string uniqueId, string groupType, decimal price, PaymentHandler handler)
    {
        if (!_bit.BundleGroupsBuyInfo.TryGetValue(groupType, out var history))
            _bit.BundleGroupsBuyInfo[groupType] = history = new();
        history.buy_times++;
        // Other payment handlers leave the maximum alone; paying 5 and then 2 through External
        // keeps it at 5.
        if (handler == PaymentHandler.External)
            history.max_purchase = Math.Max(history.max_purchase, price);
        // A late purchase may name a group that has ended or been replaced by another of its type,
        // and indexing without this check would throw.
        if (HasBundle(groupType, uniqueId))
            _bit.ActualBundleGroups[groupType].bundles[uniqueId].buy_times++;
    }

    public bool HasBundle(string groupType, string uniqueId) =>
        _bit.ActualBundleGroups.TryGetValue(groupType, out var group) && group.bundles.ContainsKey(uniqueId);

    public int GetBundleGroupPurchasedTimes(string groupType) => _bit.BundleGroupsBuyInfo.GetValueOrDefault(groupType)?.buy_times ?? 0;

    /// <summary>
    /// Valid for running offers; for others the error is raised first, and 0 is returned if that
    /// call comes back.
    /// </summary>
    public int GetBundlePurchasedTimes(string groupType, string uniqueId)
    {
        if (HasBundle(groupType, uniqueId))
            return _bit.ActualBundleGroups[groupType].bundles[uniqueId].buy_times;
        MyUtil.ThrowExceptionOnDevOrLogError(
            $"Number of purchases is considered only for current bundles. groupType: {groupType}, uid: {uniqueId}");
        return 0;
    }

    public decimal GetBundleGroupMaxPurchased(string groupType) => _bit.BundleGroupsBuyInfo.GetValueOrDefault(groupType)?.max_purchase ?? 0;

    /// <summary>
    /// Searches across the groups because callers here know the unique id but not the type; null
    /// when no running group holds it.
    /// </summary>
    private BundleSaveData? Find(string uniqueId) =>
        _bit.ActualBundleGroups.Values.Select(group => group.bundles.GetValueOrDefault(uniqueId)).FirstOrDefault(bundle => bundle != null);
}

/// <summary>A new group as the server gets it.</summary>
public sealed class BundleGroupDeliveryData(BundleGroupSaveData group) : ICloneable
{
    public int id { get; set; } = group.id;
    public Dictionary<string, BundleDeliveryData> bundles { get; set; } = group.bundles.ToDictionary(
        bundle => bundle.Key, bundle => new BundleDeliveryData(bundle.Value));
    public DateTime started_at { get; set; } = group.started_at;
    public BundleGroupEndTriggersInfo? end_trigger_info { get; set; } = group.end_trigger_info;

    /// <summary>Shares the offers with the original, but not their list.</summary>
    public object Clone()
    {
        var clone = (BundleGroupDeliveryData)MemberwiseClone();
        clone.bundles = new(bundles);
        // Cloned separately because MemberwiseClone would leave both copies pointing at the same
        // trigger info.
        clone.end_trigger_info = (BundleGroupEndTriggersInfo?)end_trigger_info?.Clone();
        return clone;
    }
}

/// <summary>An offer of a new group: its counters begin at 0, and its key is its unique id.</summary>
public sealed class BundleDeliveryData(BundleSaveData bundle)
{
    public int id { get; set; } = bundle.id;
    /// <summary>
    /// The same list object as in the saved offer. RegenerateRewards assigns a new list instead of
    /// editing this one, so an earlier delivery keeps its rewards.
    /// </summary>
    public List<RewardSaveData> rewards { get; set; } = bundle.rewards;
}
