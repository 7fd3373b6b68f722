using System.Globalization;
using Tactorix.Config.Currencies;

namespace Tactorix.Config.GameConstants;

/// <summary>Starting amounts, limits and gem rates of the resources, read once per process.</summary>
public sealed partial class Constants
{
    public static IReadOnlyDictionary<ResourceType, int> StartResourceDict => MadeForGood(ReadStartResourceDict);

    /// <summary>Only resources that have a limit.</summary>
    public static IReadOnlyDictionary<ResourceType, int> MaxResourceDict =>
        MadeForGood(() => ReadResources<int>("max_resource_{0}", "ReadMaxResourceDict", ReadInt));

    /// <summary>How much of a resource one gem buys; only resources that gems can buy.</summary>
    public static IReadOnlyDictionary<ResourceType, float> ResourceChangeForGemsDict =>
        MadeForGood(() => ReadResources<float>("{0}_for_one_gem", "ReadChangeForGemsResources", ReadFloat));

    public static int GetResourceStartCount(ResourceType res) => StartResourceDict[res];

    public static bool ResourceHasMax(ResourceType res) => MaxResourceDict.ContainsKey(res);

    /// <summary>The most a player can hold; <see cref="int.MaxValue"/>, with an error in the log, when there is no limit.</summary>
    public static int GetResourceMaxCount(ResourceType res)
    {
        if (MaxResourceDict.TryGetValue(res, out var most))
            return most;
        Log.Error(res + " Has no max!");
        return int.MaxValue;
    }

    public static bool CanChangeForGems(ResourceType res) => ResourceChangeForGemsDict.ContainsKey(res);

    /// <summary>Check <see cref="CanChangeForGems"/> first: for other resources this logs an error and returns a huge number.</summary>
    public static float GetResCountForOneGem(ResourceType res)
    {
        if (ResourceChangeForGemsDict.TryGetValue(res, out var rate))
            return rate;
        Log.Error(res + " Cant change for gems!");
        return int.MaxValue;
    }

    /// <summary>Seconds until one unit is restored, for resources that refill over time. Not cached.</summary>
    public static Dictionary<ResourceType, int> ReadResourceRestoreTimeDict() =>
        ReadResources<int>("resource_restore_time_{0}", "ReadResourceRestoreTimeDict", ReadInt);

    private static Dictionary<ResourceType, int> ReadStartResourceDict()
    {
        var given = ReadResources<int>("start_resource_{0}", "ReadStartResourceDict", ReadInt, all: true);
        foreach (var resource in UserResourcesUtil.GetAllResourceTypes())
            given.TryAdd(resource, 0);
        return given;
    }

    private delegate bool Reader<T>(string text, out T value);

    /// <summary>Numbers above 0, or all; a text that is no number is reported and left out.</summary>
    private static Dictionary<ResourceType, T> ReadResources<T>(string keyForm, string reader, Reader<T> read, bool all = false)
        where T : struct, IComparable<T>
    {
        var found = new Dictionary<ResourceType, T>();
        foreach (var resource in UserResourcesUtil.GetAllResourceTypes())
        {
            var key = string.Format(CultureInfo.InvariantCulture, keyForm, UserResourcesUtil.GetStringByResourceType(resource));
            if (!ConstValues.TryGetValue(key, out var text))
                continue;
            if (!read(text, out var value))
                Log.Error($"{reader}. key: {key}, val {text}is not int!");
            else if (all || value.CompareTo(default) > 0)
                found.Add(resource, value);
        }
        return found;
    }

    private static bool ReadInt(string text, out int value) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out value);

    private static bool ReadFloat(string text, out float value) =>
        float.TryParse(text, NumberStyles.Float | NumberStyles.AllowThousands, CultureInfo.InvariantCulture, out value);
}
