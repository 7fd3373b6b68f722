/*
 * Replaces List's own enumerators with pooled Iterator objects and guards them by counting changes
 * in Version. A foreach loop and both enumerable interfaces go through GetIterator, which takes an
 * idle iterator or makes one and starts it at the current Version; Dispose puts it back. MoveNext
 * and Reset compare that number with the list's and throw if they differ. The mutators here hide
 * List's: each calls the base method first and then raises Version. The pool has no lock, so even
 * read-only walks of one list must not overlap on several threads.
 */
using System.Collections;

namespace Tactorix.Foundation.Collections;

/// <summary>
/// A list whose enumerators are used again, so that walking it allocates nothing after the first walk. Changing it
/// during a walk makes the next step of the walk fail.
/// </summary>
public class ZeroList<T> : List<T>, IList<T>, IReadOnlyList<T>
{
    /// <summary>
    /// Holds idle iterators only. Two nested loops over one list need two, so the inner loop finds
    /// the stack empty the first time; afterwards both iterators lie here.
    /// </summary>
    private readonly Stack<Iterator> _iteratorPool = new();

    public ZeroList()
    {
    }

    public ZeroList(int capacity)
        : base(capacity)
    {
    }

    public ZeroList(IEnumerable<T> collection)
        : base(collection)
    {
    }

    /// <summary>Incremented by each call that may change the list.</summary>
    public int Version { get; private set; }

    public new T this[int index]
    {
        get => base[index];
        set
        {
            base[index] = value;
            Version++;
        }
    }

    /// <summary>
    /// The class declares IList&lt;T&gt; again, so calls through that interface land here too and
    /// not in List's method.
    /// </summary>
    public new void Add(T item)
    {
        base.Add(item);
        Version++;
    }

    public new void Clear()
    {
        base.Clear();
        Version++;
    }

    public new void Insert(int index, T item)
    {
        base.Insert(index, item);
        Version++;
    }

    public new void InsertRange(int index, IEnumerable<T> collection)
    {
        base.InsertRange(index, collection);
        Version++;
    }

    /// <summary>
    /// Version rises even when the item isn't found and the result is false, so a running walk
    /// fails at its next step either way.
    /// </summary>
    public new bool Remove(T item)
    {
        var removed = base.Remove(item);
        Version++;
        return removed;
    }

    public new int RemoveAll(Predicate<T> match)
    {
        var removed = base.RemoveAll(match);
        Version++;
        return removed;
    }

    public new void RemoveAt(int index)
    {
        base.RemoveAt(index);
        Version++;
    }

    public new void RemoveRange(int index, int count)
    {
        base.RemoveRange(index, count);
        Version++;
    }

    public new void Reverse()
    {
        base.Reverse();
        Version++;
    }

    public new void Reverse(int index, int count)
    {
        base.Reverse(index, count);
        Version++;
    }

    public new void Sort()
    {
        base.Sort();
        Version++;
    }

    public new void Sort(IComparer<T>? comparer)
    {
        base.Sort(comparer);
        Version++;
    }

    public new void Sort(int index, int count, IComparer<T>? comparer)
    {
        base.Sort(index, count, comparer);
        Version++;
    }

    public new void Sort(Comparison<T> comparison)
    {
        base.Sort(comparison);
        Version++;
    }

    public new Iterator GetEnumerator() => GetIterator();

    IEnumerator<T> IEnumerable<T>.GetEnumerator() => GetIterator();

    IEnumerator IEnumerable.GetEnumerator() => GetIterator();

    /// <summary>Starts a walk; dispose the iterator at its end, as foreach does.</summary>
    public Iterator GetIterator()
    {
        if (!_iteratorPool.TryPop(out var iterator))
            iterator = new Iterator(this);
        iterator.Start();
        return iterator;
    }

    private void ReturnToPool(Iterator iterator) => _iteratorPool.Push(iterator);

    public sealed class Iterator : IEnumerator<T>
    {
        private readonly ZeroList<T> _list;
        private int _index;
        private int _version;
        private bool _walking;

        internal Iterator(ZeroList<T> list) => _list = list;

        public T Current { get; private set; } = default!;

        /// <summary>
        /// With three items, _index is 0 before the first step, 1 to 3 on an item and 4 after the
        /// end. At 0 and 4 this throws, while the typed Current gives the default value.
        /// </summary>
        object? IEnumerator.Current => _index == 0 || _index == _list.Count + 1
            ? throw new InvalidOperationException("InvalidOperation_EnumOpCantHappen")
            : Current;

        internal void Start()
        {
            // Must come before Reset, which would throw for a reused iterator that still holds an
            // older version.
            _version = _list.Version;
            _walking = true;
            Reset();
        }

        public bool MoveNext()
        {
            RequireSameVersion();
            if (_index < _list.Count)
            {
                Current = _list[_index++];
                return true;
            }
            _index = _list.Count + 1;
            Current = default!;
            return false;
        }

        public void Reset()
        {
            RequireSameVersion();
            _index = 0;
            Current = default!;
        }

        public void Dispose()
        {
            if (!_walking)
                return; // a second return would hand it to two walks at once
            _walking = false;
            // An idle iterator must not keep the last item alive, for example after a break.
            Current = default!;
            _list.ReturnToPool(this);
        }

        private void RequireSameVersion()
        {
            if (_version != _list.Version)
                throw new InvalidOperationException("InvalidOperation_EnumFailedVersion");
        }
    }
}
