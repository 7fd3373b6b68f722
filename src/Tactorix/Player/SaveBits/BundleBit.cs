using System.Text.Json.Serialization;
using Tactorix.Config.GameConstants;
using Tactorix.Economy.Rewards;

namespace Tactorix.Player.SaveBits;

/// <summary>The offers made to the player.</summary>
public sealed class BundleBit : UserDataSaveBit
{
    /// <summary>The server forgets older ones, too.</summary>
    public const int MostGeneratedKept = 200;

    public override string name => "BundleBit";

    /// <summary>The groups that run now.</summary>
    [JsonPropertyName("actual_bundle_groups")]
    public Dictionary<string, BundleGroupSaveData> ActualBundleGroups { get; set; } = [];

    /// <summary>The last offers of groups that have ended, the oldest first.</summary>
    [JsonPropertyName("generated_bundles")]
    public OrderedDictionary<string, BundleSaveData> GeneratedBundles { get; set; } = [];

    [JsonPropertyName("seen_group_ids")]
    public List<int> BundleGroupsIDShown { get; set; } = [];

    [JsonPropertyName("generated_groups")]
    public Dictionary<string, GenerateBundleGroupInfo> BundleGroupsGenerateInfo { get; set; } = [];

    [JsonPropertyName("bought_groups")]
    public Dictionary<string, BoughtBundleGroupInfo> BundleGroupsBuyInfo { get; set; } = [];

    /// <summary>How often each offer was shown since the game's start.</summary>
    [JsonIgnore]
    public Dictionary<int, int> BundlesShownTime { get; } = [];

    [JsonIgnore]
    public int MaxShowBundlesInSession { get; set; }

    /// <summary>Throws when a group of that key runs already.</summary>
    public void AddNewActual(IReadOnlyDictionary<string, BundleGroupSaveData> actualBundleGroups)
    {
        foreach (var (key, group) in actualBundleGroups)
            ActualBundleGroups.Add(key, group);
    }

    /// <summary>Ends groups, and keeps those of their offers that are given.</summary>
    public void RemoveNotActual(
        IReadOnlyCollection<BundleGroupSaveData> notActualBundleGroups, IReadOnlyDictionary<string, BundleSaveData> notActualBundles)
    {
        foreach (var (key, group) in ActualBundleGroups.Where(actual =>
            notActualBundleGroups.Any(ended => ended.id == actual.Value.id)).ToList())
        {
            ActualBundleGroups.Remove(key);
            BundleGroupsIDShown.Remove(group.id);
        }
        foreach (var (key, bundle) in notActualBundles)
            GeneratedBundles.Add(key, bundle);
        while (GeneratedBundles.Count > MostGeneratedKept)
            GeneratedBundles.RemoveAt(0);
    }

    protected override void Complete(bool isNew)
    {
        BundlesShownTime.Clear();
        MaxShowBundlesInSession = Constants.MaxBundlesPerSession;
        foreach (var (key, bundle) in ActualBundleGroups.Values.SelectMany(group => group.bundles).Concat(GeneratedBundles))
            bundle.UniqueId = key;
    }
}

public sealed class BundleGroupSaveData
{
    public BundleGroupSaveData() { }

    public BundleGroupSaveData(
        int id, DateTime startedAt, Dictionary<string, BundleSaveData> bundles, int league, DateTime battlePassStart)
    {
        this.id = id;
        started_at = startedAt;
        this.bundles = bundles;
        end_trigger_info = new() { league = league, bp_started_at = battlePassStart };
    }

    public int id { get; set; }
    public Dictionary<string, BundleSaveData> bundles { get; set; } = [];
    public DateTime started_at { get; set; }
    public BundleGroupEndTriggersInfo? end_trigger_info { get; set; }
}

/// <summary>The player's state when a group started: some groups end when it changes.</summary>
public sealed class BundleGroupEndTriggersInfo : ICloneable
{
    public int league { get; set; }
    public DateTime bp_started_at { get; set; }

    public object Clone() => MemberwiseClone();
}

public sealed class BundleSaveData
{
    public BundleSaveData() { }

    public BundleSaveData(int id, string uniqueId, List<RewardSaveData> rewards) =>
        (this.id, UniqueId, this.rewards) = (id, uniqueId, rewards);

    /// <summary>The same offer with the same contents, neither shown nor bought yet.</summary>
    public BundleSaveData(BundleSaveData other)
        : this(other.id, other.UniqueId, other.rewards) { }

    public int id { get; set; }
    public List<RewardSaveData> rewards { get; set; } = [];
    public int shown_times { get; set; }
    public int buy_times { get; set; }

    /// <summary>The key under which the offer is kept.</summary>
    public string UniqueId { get; set; } = "";
}

public sealed class GenerateBundleGroupInfo : ICloneable
{
    public int gen_times { get; set; }
    public DateTime last_gen_time { get; set; }

    public object Clone() => MemberwiseClone();
}

public sealed class BoughtBundleGroupInfo : ICloneable
{
    public int buy_times { get; set; }
    public decimal max_purchase { get; set; }

    public object Clone() => MemberwiseClone();
}
