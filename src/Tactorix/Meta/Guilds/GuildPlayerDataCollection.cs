using System.Collections;

namespace Tactorix.Meta.Guilds;

/// <summary>
/// The entries of the player's guild, by id. An update changes existing objects in place, so references to them stay current.
/// </summary>
public sealed class GuildPlayerDataCollection : IReadOnlyList<GuildPlayerData>
{
    private readonly Lock _lock = new();
    private List<GuildPlayerData> _innerArray = [];

    public int Count => _innerArray.Count;

    public GuildPlayerData this[int index]
    {
        get
        {
            lock (_lock)
                return _innerArray[index];
        }
    }

    /// <summary>The list itself.</summary>
    public List<GuildPlayerData> GetCollection() => _innerArray;

    public bool ContainsRef(GuildPlayerData item) => _innerArray.Contains(item);

    public bool Contains(GuildPlayerData item)
    {
        lock (_lock)
            return IndexOf(item) >= 0;
    }

    /// <summary>Takes over the server's whole list, in its order.</summary>
    /// <exception cref="InvalidOperationException">An id occurs twice. The collection is unchanged then.</exception>
    public void Update(IEnumerable<GuildPlayerData> items)
    {
        lock (_lock)
        {
            var held = ById(_innerArray);
            _innerArray = [.. ById(items).Values.Select(item =>
            {
                if (!held.TryGetValue(item.Id, out var known) || known.type != item.type)
                    return item;
                known.Update(item);
                return known;
            })];
        }
    }

    /// <summary>Adds the entry at the end, or brings the one of its id up to date.</summary>
    public void Add(GuildPlayerData item)
    {
        lock (_lock)
        {
            var index = IndexOf(item);
            if (index < 0)
            {
                _innerArray.Add(item);
                return;
            }
            if (_innerArray[index].type == item.type)
            {
                _innerArray[index].Update(item);
                return;
            }
            Log.Error($"Add {item}, has item with wrong type: {_innerArray[index]}");
            _innerArray[index] = item;
        }
    }

    /// <summary>Brings the entry of the same id and type up to date, if there is one.</summary>
    public void UpdateItem(GuildPlayerData item)
    {
        lock (_lock)
        {
            if (IndexOf(item) is >= 0 and var index && _innerArray[index] is var held
                && held.type == item.type && !ReferenceEquals(held, item))
                held.Update(item);
        }
    }

    public bool Remove(GuildPlayerData item)
    {
        lock (_lock)
        {
            var index = IndexOf(item);
            if (index >= 0)
                _innerArray.RemoveAt(index);
            return index >= 0;
        }
    }

    public void Clear()
    {
        lock (_lock)
            _innerArray.Clear();
    }

    /// <summary>Walks by index: what changes meanwhile may be left out or come twice.</summary>
    public IEnumerator<GuildPlayerData> GetEnumerator()
    {
        for (var i = 0; i < Count; i++)
            yield return this[i];
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    private static OrderedDictionary<string, GuildPlayerData> ById(IEnumerable<GuildPlayerData> items)
    {
        var byId = new OrderedDictionary<string, GuildPlayerData>();
        foreach (var item in items)
        {
            if (!byId.TryAdd(item.Id, item))
                throw new InvalidOperationException("alredy contains item with id " + item.Id);
        }
        return byId;
    }

    private int IndexOf(GuildPlayerData item) => _innerArray.FindLastIndex(held => held.Id == item.Id);
}
