/*
 * Stores the guild's chat messages, at most one per id when they come in through Add, Update or
 * AddOrUpdateItem. A message whose id is already held is updated in place, so it keeps its
 * position and references to it see the new content. Since the order is that of arrival, the last
 * entry need not have the latest postedAt.
 */
using System.Collections;

namespace Tactorix.Meta.Guilds;

/// <summary>The guild's chat messages by id, in the order of their arrival.</summary>
public sealed class GuildMessageDataCollection : IReadOnlyList<GuildMessageData>
{
    private readonly Lock _lock = new();
    private readonly List<GuildMessageData> _innerArray = [];

    public int Count => _innerArray.Count;

    /// <summary>Something has come since the last <see cref="Clear"/>.</summary>
    public bool Inited { get; private set; }

    public GuildMessageData this[int index]
    {
        get
        {
            lock (_lock)
                return _innerArray[index];
        }
    }

    /// <summary>The list itself.</summary>
    public List<GuildMessageData> GetCollection() => _innerArray;

    /// <summary>
    /// Despite the name this goes by GuildMessageData.Equals: id, text, time and type must match,
    /// not the reference. Contains asks for the id alone.
    /// </summary>
    public bool ContainsRef(GuildMessageData item) => _innerArray.Contains(item);

    public bool Contains(GuildMessageData item)
    {
        lock (_lock)
            return _innerArray.Exists(held => held.id == item.id);
    }

    public void Add(GuildMessageData item) => AddOrUpdateItem(item);

    public void Update(IEnumerable<GuildMessageData> items)
    {
        // AddOrUpdateItem takes the same lock again, which Lock allows within one thread. Holding
        // it here keeps other locked calls from seeing half a batch.
        lock (_lock)
        {
            foreach (var item in items)
                AddOrUpdateItem(item);
        }
    }

    /// <summary>Whether it was there already.</summary>
    public bool AddOrUpdateItem(GuildMessageData item)
    {
        lock (_lock)
        {
            // Set for an update too, but an empty batch never gets here and leaves it as it was.
            Inited = true;
            var held = _innerArray.Find(message => message.id == item.id);
            if (held == null)
                _innerArray.Add(item);
            else
                held.Update(item);
            return held != null;
        }
    }

    public bool Remove(GuildMessageData item)
    {
        lock (_lock)
        {
            // Goes by id, so another object with the same id removes the held one.
            var index = _innerArray.FindLastIndex(held => held.id == item.id);
            if (index >= 0)
                _innerArray.RemoveAt(index);
            return index >= 0;
        }
    }

    public void Clear()
    {
        lock (_lock)
        {
            Inited = false;
            _innerArray.Clear();
        }
    }

    /// <summary>The latest message of another player that came from the server, or else the first message. Null without any.</summary>
    public GuildMessageData? GetLastNotMyMessage()
    {
        lock (_lock)
        {
            var last = _innerArray.FirstOrDefault();
            foreach (var message in _innerArray)
            {
                // The comparison includes equality, so of two matching messages with the same time
                // the one that arrived later wins. The list is not empty inside the loop, so last
                // is not null.
                if (message.postedAt >= last!.postedAt && message is { local: false, IsMe: false })
                    last = message;
            }
            return last;
        }
    }

    /// <summary>What the server has not confirmed.</summary>
    public List<GuildMessageData> GetLocalMessages()
    {
        // FindAll returns a new list, which the caller may change, but the messages in it are the
        // held ones.
        lock (_lock)
            return _innerArray.FindAll(message => message.local);
    }

    public IEnumerator<GuildMessageData> GetEnumerator()
    {
        // Count is read again at each step, so messages added during the walk are reached too. The
        // lock is taken per element and not held while the caller's loop body runs.
        for (var i = 0; i < Count; i++)
            yield return this[i];
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
