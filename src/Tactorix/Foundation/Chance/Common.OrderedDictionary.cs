/*
 * Pairs a list of values with a map from each key to its value's position in that list. Reads by
 * key go through the map, while reads by position go straight to the list. Every change must
 * update both, so that the map's numbers stay exactly 0 to Count - 1; removal and reversal
 * therefore renumber the map.
 */
using System.Collections;

namespace Tactorix.Foundation.Chance;

public static partial class Common
{
    /// <summary>A dictionary that keeps its values in insertion order, and can be read by key or by position.</summary>
    public sealed class OrderedDictionary<TKey, TValue> : IEnumerable<KeyValuePair<TKey, TValue>>
        where TKey : notnull
    {
        private readonly List<TValue> _collection = [];
        private readonly Dictionary<TKey, int> _indexes = [];

        public int Count => _collection.Count;

        /// <summary>A new list, not ordered by position.</summary>
        public List<TKey> Keys => [.. _indexes.Keys];

        /// <summary>
        /// A live view, not a copy: later changes to the dictionary show in it.
        /// </summary>
        public IReadOnlyList<TValue> Values => _collection;

        public TValue this[TKey key]
        {
            get => GetValue(key);
            set => SetValue(key, value);
        }

        public TValue this[int index] => GetValue(index);

        public void Add(TKey key, TValue value)
        {
            // The map comes first because it throws on a duplicate key, which leaves the list
            // untouched.
            _indexes.Add(key, _collection.Count);
            _collection.Add(value);
        }

        public TValue GetValue(TKey key) =>
            _indexes.TryGetValue(key, out var index) ? _collection[index] : throw new KeyNotFoundException("No such key in dictionary");

        public TValue GetValue(int index) =>
            index < Count ? _collection[index] : throw new ArgumentOutOfRangeException(nameof(index), "No such index in dictionary");

        /// <summary>Appends the value if the key is new.</summary>
        public void SetValue(TKey key, TValue value)
        {
            // A known key keeps its position; only the value is replaced.
            if (_indexes.TryGetValue(key, out var index))
                _collection[index] = value;
            else
                Add(key, value);
        }

        public bool ContainsKey(TKey card) => _indexes.ContainsKey(card);

        public void Remove(TKey card)
        {
            // An unknown key throws here, before anything has changed.
            var gap = _indexes[card];
            _indexes.Remove(card);
            _collection.RemoveAt(gap);
            // Closes the gap: with positions 0, 1, 2 and 1 removed, 0 stays and 2 becomes 1.
            Renumber(index => index > gap ? index - 1 : index);
        }

        public void Clear()
        {
            _indexes.Clear();
            _collection.Clear();
        }

        public void Reverse()
        {
            _collection.Reverse();
            // Mirrors each position: of three, 0 becomes 2 and 1 stays.
            Renumber(index => Count - 1 - index);
        }

        /// <summary>Enumerates a snapshot of the pairs, by position.</summary>
        public IEnumerator<KeyValuePair<TKey, TValue>> GetEnumerator()
        {
            var pairs = new KeyValuePair<TKey, TValue>[Count];
            foreach (var (key, index) in _indexes)
                pairs[index] = new(key, _collection[index]);
            return pairs.AsEnumerable().GetEnumerator();
        }

        IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

        private void Renumber(Func<int, int> move)
        {
            // Keys is a copy, so the map can be written during the loop.
            foreach (var key in Keys)
                _indexes[key] = move(_indexes[key]);
        }
    }
}
