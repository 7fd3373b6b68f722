namespace Tactorix.Foundation.Collections;

/// <summary>Keeps released objects for reuse. It has no size limit and never shrinks.</summary>
/// <param name="actionOnGet">Runs with each object handed out.</param>
/// <param name="actionOnRelease">Runs with each object that comes back.</param>
/// <param name="createIfEmpty">If false, an empty pool returns null.</param>
public class ObjectPool<T>(Action<T>? actionOnGet, Action<T>? actionOnRelease, bool createIfEmpty = true)
    where T : class, new()
{
    private readonly Stack<T> _idle = new();
    private readonly HashSet<T> _released = new(ReferenceEqualityComparer.Instance);

    /// <summary>How many objects this pool has created.</summary>
    public int countAll { get; private set; }

    public int countActive => countAll - countInactive;

    public int countInactive => _idle.Count;

    public T? Get()
    {
        if (_idle.TryPop(out var element))
        {
            _released.Remove(element);
        }
        else
        {
            if (!createIfEmpty)
                return null;
            element = new T();
            countAll++;
        }
        actionOnGet?.Invoke(element);
        return element;
    }

    /// <summary>Takes an object back. A second release of the same object is logged and ignored.</summary>
    public void Release(T element)
    {
        if (!_released.Add(element))
        {
            Log.Error("Internal error. Trying to destroy object that is already released to pool.");
            return;
        }
        actionOnRelease?.Invoke(element);
        _idle.Push(element);
    }
}
