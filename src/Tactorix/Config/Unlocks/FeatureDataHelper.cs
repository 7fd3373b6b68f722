using Tactorix.Config.Chests;
using Tactorix.Config.Tables;
using Tactorix.Economy.Rewards;
using Tactorix.Serialization.Tables;

namespace Tactorix.Config.Unlocks;

/// <summary>The table "Features".</summary>
public sealed class FeatureDataHelper : XMLHandler
{
    /// <summary>Each chest is drawn once per process, so that the rewards shown are the rewards granted.</summary>
    private static readonly Dictionary<FeatureUnlockData.FeatureType, List<IReward>> _cachedRewards = [];

    private List<FeatureUnlockData>? _features;

    public FeatureDataHelper(bool read_xml)
    {
        _initPaths("Features");
        instance = this;
        if (read_xml)
            ReadObjectsListFromConfig();
    }

    public static FeatureDataHelper? instance { get; private set; }

    /// <summary>In the table's order; reads the table when it hasn't been read yet.</summary>
    public static IReadOnlyList<FeatureUnlockData> Features => instance == null ? [] : instance._features ??= instance.ReadFromXML();

    public static FeatureUnlockData? GetCastle(FeatureUnlockData.FeatureType type) =>
        Features.FirstOrDefault(feature => feature.type == type);

    /// <summary>What the player gets when the feature opens: the same rewards at every call.</summary>
    public static List<IReward> GetRewardsForUnlock(FeatureUnlockData.FeatureType type)
    {
        if (_cachedRewards.TryGetValue(type, out var known))
            return known;
        if (GetCastle(type) is not { } feature)
            MyUtil.ThrowExceptionOnDevOrLogError("Have no feature with id " + type);
        else if (feature.RewardId.Length > 0)
        {
            if (RewardChests.Open(feature.RewardId) is { } reward)
                return _cachedRewards[type] = [reward];
            MyUtil.ThrowExceptionOnDevOrLogError("Have no rewards with id " + feature.RewardId);
        }
        return [];
    }

    public override void ReadObjectsListFromConfig()
    {
        base.ReadObjectsListFromConfig();
        _features = ReadFromXML();
    }

    private List<FeatureUnlockData> ReadFromXML()
    {
        var features = new List<FeatureUnlockData>();
        if (ReadXmlObjectFromZipFile<CastleConfigData>() is { } table)
            ReadRows(table.type, "Castle", i => features.Add(new FeatureUnlockData(table, i)));
        return features;
    }
}
