using System.Collections;
using System.Diagnostics.CodeAnalysis;
using Tactorix.Analytics;

namespace Tactorix.Events.MiniEvents;

/// <summary>Values in the order of a chain.</summary>
public interface IReadOnlyChain<out TValue> : IEnumerable<TValue>
{
    /// <summary>
    /// Those that the chain doesn't lead to, in the order in which they were added. A single value is one: it leads nowhere.
    /// </summary>
    IReadOnlyList<TValue> GetValuesOutChain();
}

/// <summary>One value, and the id of the one that follows it.</summary>
public sealed record EntityChain<TKey, TValue>(TValue Value, TKey Id, TKey NextId);

/// <summary>Values that name their followers, and may be added in any order.</summary>
public sealed class Chain<TKey, TValue> : IReadOnlyChain<TValue>
    where TKey : notnull
{
    private readonly OrderedDictionary<TKey, EntityChain<TKey, TValue>> _dictionaryChain = [];
    private EntityChain<TKey, TValue>? _head;

    /// <exception cref="ArgumentException">There is one with this id. Nothing changes.</exception>
    public void Add(TValue value, TKey id, TKey nextId)
    {
        var entry = new EntityChain<TKey, TValue>(value, id, nextId);
        _dictionaryChain.Add(id, entry);
        if (_head == null || Same(nextId, _head.Id))
            _head = FindHeadUp(entry);
        CheckHeader();
    }

    public bool Contains(TKey id) => _dictionaryChain.ContainsKey(id);

    public void Clear()
    {
        _dictionaryChain.Clear();
        _head = null;
    }

    public IEnumerator<TValue> GetEnumerator() => Walk().Select(entry => entry.Value).GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public IReadOnlyList<TValue> GetValuesOutChain()
    {
        var reached = Walk().Select(entry => entry.Id).ToHashSet();
        return [.. _dictionaryChain.Values.Where(entry => !reached.Contains(entry.Id)).Select(entry => entry.Value)];
    }

    private static bool Same(TKey a, TKey b) => EqualityComparer<TKey>.Default.Equals(a, b);

    private IEnumerable<EntityChain<TKey, TValue>> Walk()
    {
        if (_head == null || !_dictionaryChain.ContainsKey(_head.NextId))
            yield break;
        var visited = new HashSet<TKey>();
        for (EntityChain<TKey, TValue>? entry = _head; entry != null; entry = _dictionaryChain.GetValueOrDefault(entry.NextId))
        {
            if (!visited.Add(entry.Id))
            {
                ExceptionDirectiveSolver.GenerateExceptionWithoutWindow(new InvalidOperationException("Looped chain!"), this);
                yield break;
            }
            yield return entry;
        }
    }

    /// <summary>The first of those that lead to the entry.</summary>
    private EntityChain<TKey, TValue> FindHeadUp(EntityChain<TKey, TValue> entry)
    {
        var visited = new HashSet<TKey> { entry.Id };
        while (TryFindBefore(entry, out var before) && visited.Add(before.Id))
            entry = before;
        return entry;
    }

    private bool TryFindBefore(EntityChain<TKey, TValue> entry, [NotNullWhen(true)] out EntityChain<TKey, TValue>? before) =>
        (before = _dictionaryChain.Values.FirstOrDefault(other => Same(other.NextId, entry.Id))) != null;

    /// <summary>A head that leads nowhere gives way to one that leads on.</summary>
    private void CheckHeader()
    {
        if (!_dictionaryChain.ContainsKey(_head!.NextId))
            _head = _dictionaryChain.Values.FirstOrDefault(entry => _dictionaryChain.ContainsKey(entry.NextId)) ?? _head;
    }
}
