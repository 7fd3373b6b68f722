using System.Diagnostics.CodeAnalysis;

namespace Tactorix.Foundation.Collections;

/// <summary>A dictionary of derived values that can also be read as a dictionary of their base type.</summary>
/// <remarks>Not used yet. For owners of a map that others may only read.</remarks>
public class DictionaryCastValue<TKey, TValueBase, TValue> : Dictionary<TKey, TValue>, IReadOnlyDictionary<TKey, TValueBase>
    where TKey : notnull
    where TValue : TValueBase
{
    IEnumerable<TKey> IReadOnlyDictionary<TKey, TValueBase>.Keys => Keys;

    IEnumerable<TValueBase> IReadOnlyDictionary<TKey, TValueBase>.Values => Values.Select(value => (TValueBase)value);

    TValueBase IReadOnlyDictionary<TKey, TValueBase>.this[TKey key] => this[key];

    bool IReadOnlyDictionary<TKey, TValueBase>.TryGetValue(TKey key, [MaybeNullWhen(false)] out TValueBase value)
    {
        var found = TryGetValue(key, out var special);
        value = special;
        return found;
    }

    IEnumerator<KeyValuePair<TKey, TValueBase>> IEnumerable<KeyValuePair<TKey, TValueBase>>.GetEnumerator()
    {
        foreach (var (key, value) in this)
            yield return new(key, value);
    }
}

public interface IReadOnlyHashSet<T> : IReadOnlyCollection<T>
{
    bool Contains(T key);
}

/// <summary>A set with a read-only interface.</summary>
public class HashSetExt<T> : HashSet<T>, IReadOnlyHashSet<T>;
