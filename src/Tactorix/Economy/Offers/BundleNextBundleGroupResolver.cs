using System.Text.Json;
using Tactorix.Config.GameConstants;
using Tactorix.Player.SaveBits;

namespace Tactorix.Economy.Offers;

/// <summary>A group that has ended. For its successor, <see cref="group"/> is the new one, and the rest still describes the old.</summary>
public sealed record TriggeredGroupData(IBundleGroupStaticData group, IBundleEndTrigger trigger, BundleGroupSaveData bundleGroupSaveData);

public interface IBundleNextBundleGroupResolver
{
    /// <summary>For each ended group the first of its successors that is unlocked, if there is one.</summary>
    List<TriggeredGroupData> GetNextBundleGroups(IEnumerable<TriggeredGroupData> endedGroups);

    /// <summary>Whether the tables have a successor for the group, locked or not.</summary>
    bool HasNextGroupsInChain(int bundleGroupId);
}

/// <summary>Which groups follow which: the constant "bundle_next_bundle_group_map", which is read at the first question.</summary>
public sealed class BundleNextBundleGroupResolver(IBundleGroupsDataHelper configDataProvider) : IBundleNextBundleGroupResolver
{
    private readonly IReadOnlyDictionary<int, IBundleGroupStaticData> _configBundleGroups = configDataProvider.BundleGroups;

    /// <summary>The successors of each group, the first choice first.</summary>
    public IReadOnlyDictionary<int, List<int>> BundleGroupIdAndChild =>
        field ??= Read(Locator.Require<IConstants>().BundleNextBundleGroupMap);

    public List<TriggeredGroupData> GetNextBundleGroups(IEnumerable<TriggeredGroupData> endedGroups)
    {
        var next = new List<TriggeredGroupData>();
        foreach (var ended in endedGroups)
        {
            if (Successors(ended.group.Id).FirstOrDefault(group => group.IsUnlocked) is { } successor)
                next.Add(ended with { group = successor });
        }
        return next;
    }

    public bool HasNextGroupsInChain(int bundleGroupId) => Successors(bundleGroupId).Any();

    private static Dictionary<int, List<int>> Read(string json)
    {
        var entries = new List<BundleGroupMapSerializeData>();
        try
        {
            entries = MyUtil.JsonStringToObject<List<BundleGroupMapSerializeData>>(json) ?? entries;
        }
        catch (JsonException error)
        {
            Log.Error($"Offers follow no others: {error.Message}"); // and go on without it
        }
        var priorities = entries
            .GroupBy(entry => entry.BundleGroupId)
            .ToDictionary(entry => entry.Key, entry => entry.First().BundleGroupPriority);
        return entries.GroupBy(entry => entry.BundleGroupId).ToDictionary(
            entry => entry.Key,
            entry => entry.SelectMany(each => each.Childs).OrderBy(child => priorities.GetValueOrDefault(child, int.MaxValue)).ToList());
    }

    private IEnumerable<IBundleGroupStaticData> Successors(int id) =>
        (BundleGroupIdAndChild.GetValueOrDefault(id) ?? []).Select(child =>
            _configBundleGroups.GetValueOrDefault(child)).OfType<IBundleGroupStaticData>();

    public sealed class BundleGroupMapSerializeData
    {
        public int BundleGroupId;

        /// <summary>As a successor; the lowest is tried first.</summary>
        public int BundleGroupPriority;

        public List<int> Childs = [];
    }
}
