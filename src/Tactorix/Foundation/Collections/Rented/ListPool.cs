namespace Tactorix.Foundation.Collections.Rented;

/// <summary>Rents out lists that return to the pool when they are disposed.</summary>
public class ListPool<T>
{
    private readonly Stack<PoolableList<T>> _pool = new();

    public PoolableList<T> Rent() => _pool.TryPop(out var list) ? list : new PoolableList<T>(this);

    public void Return(PoolableList<T> item)
    {
        item.Clear();
        _pool.Push(item);
    }
}

/// <summary>A list of a <see cref="ListPool{T}"/>. Disposing it clears it and returns it to the pool.</summary>
public sealed class PoolableList<T> : ZeroList<T>, IDisposable
{
    internal PoolableList(ListPool<T> pool) => Pool = pool;

    public ListPool<T> Pool { get; }

    public void Dispose() => Pool.Return(this);
}
