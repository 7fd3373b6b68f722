using System.Collections;

namespace Tactorix.Foundation.Util;

public static partial class MyUtil
{
    /// <summary>A new list with the same elements; null for null.</summary>
    public static List<T>? CopyList<T>(List<T>? list) => list == null ? null : [.. list];

    /// <summary>Sorts the list, removes duplicates and returns the same list.</summary>
    public static List<T> RemoveEquals<T>(List<T> list)
    {
        list.Sort();
        for (var i = list.Count - 2; i >= 0; i--)
        {
            if (EqualityComparer<T>.Default.Equals(list[i], list[i + 1]))
                list.RemoveAt(i);
        }
        return list;
    }

    /// <summary>Swaps two elements in place and returns the same list.</summary>
    public static List<T> Swap<T>(List<T> list, int indexA, int indexB)
    {
        (list[indexA], list[indexB]) = (list[indexB], list[indexA]);
        return list;
    }

    public static List<T> ToList<T>(ArrayList arrayList) => [.. arrayList.Cast<T>()];

    /// <summary>Always empty: the game does not search for assets.</summary>
    public static List<T> GetAssetsAtPath<T>(string path) => [];

    /// <summary>Appends every value of the second map to the list that the first one keeps under the same key.</summary>
    public static void MergeDict<TKey, TValue>(Dictionary<TKey, List<TValue>> source, Dictionary<TKey, List<TValue>> mergeDict)
        where TKey : notnull
    {
        foreach (var (key, values) in mergeDict)
        {
            if (values.Count == 0)
                continue;
            if (!source.TryGetValue(key, out var merged))
                source[key] = merged = [];
            merged.AddRange(values);
        }
    }

    public static void Shuffle<T>(List<T> list)
    {
        for (var last = list.Count - 1; last > 0; last--)
            Swap(list, EngineRandom.Int(0, last + 1), last);
    }

    public static IEnumerable<T> SingleItemAsEnumerable<T>(T item)
    {
        yield return item;
    }

    public static Dictionary<TKey, TValue> CreateDictFromKeysAndValues<TKey, TValue>(TKey[] keys, TValue[] values)
        where TKey : notnull
    {
        if (keys.Length != values.Length)
            throw new IOException(
                $"CreateDictFromKeysAndValues. keys.Length != values.Length. keys: {keys.Length}, values: {values.Length}");
        return keys.Zip(values).ToDictionary(pair => pair.First, pair => pair.Second);
    }

    /// <summary>The value of the first key that is equal when case is ignored.</summary>
    public static bool TryGetValueIgnoreCase<T>(IReadOnlyDictionary<string, T> dict, string key, out T? result)
    {
        foreach (var (name, value) in dict)
        {
            if (!string.Equals(name, key, StringComparison.InvariantCultureIgnoreCase))
                continue;
            result = value;
            return true;
        }
        result = default;
        return false;
    }

    public static List<Pair> GetPairsListFromDictionary(Dictionary<int, int> int_dict) =>
        [.. int_dict.Select(entry => new Pair(entry.Key, entry.Value))];

    public static Pair[] GetPairsArrayFromDictionary(Dictionary<int, int> int_dict) => [.. GetPairsListFromDictionary(int_dict)];

    /// <summary>Of several pairs with one key the first is kept; the others are logged.</summary>
    public static Dictionary<int, int> GetDictionaryFromPairsList(List<Pair> pairs_list)
    {
        var numbers = new Dictionary<int, int>();
        foreach (var pair in pairs_list)
        {
            if (!numbers.TryAdd(pair.a, pair.b))
                Log.Warning($"int_dict already contains key {pair.a}");
        }
        return numbers;
    }
}
