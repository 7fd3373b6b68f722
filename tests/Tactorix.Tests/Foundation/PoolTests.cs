/*
 * Covers the reuse of objects: enumerators of ZeroList, items of ObjectPool, and lists from the
 * static and the rented ListPool. The tests take an object, give it back and take again, then
 * compare references to see whether it was reused. Double releases and changes during a walk are
 * the cases that must not corrupt shared state.
 */
using Rented = Tactorix.Foundation.Collections.Rented;

namespace Tactorix.Tests.Foundation;

public class PoolTests : GameTest
{
    [Fact]
    public void Enumerators_are_reused()
    {
        var list = new ZeroList<int> { 1, 2 };
        var first = list.GetEnumerator();
        first.Dispose();
        first.Dispose(); // must not hand it to two walks
        var pairs = new List<int>();
        foreach (var outer in list)
        {
            foreach (var inner in list)
                pairs.Add(outer * 10 + inner);
        }
        Assert.Equal([11, 12, 21, 22], pairs);
        // The outer walk takes first and ends last, so first is the next enumerator handed out.
        Assert.Same(first, list.GetEnumerator());
    }

    [Fact]
    public void A_change_breaks_a_running_walk()
    {
        var list = new ZeroList<int> { 1, 2 };
        // 99 is not in the list, yet the call still ends the walk: an attempt to remove counts as
        // a change.
        Assert.Throws<InvalidOperationException>(() => list.ForEach<int>(_ => list.Remove(99)));
        Assert.Throws<InvalidOperationException>(() => list.ForEach<int>(_ => ((ICollection<int>)list).Add(3)));
    }

    [Fact]
    public void A_pool_notices_every_second_release()
    {
        var released = 0;
        var pool = new ObjectPool<List<int>>(null, _ => released++);
        var (a, b) = (pool.Get()!, pool.Get()!);
        pool.Release(a);
        pool.Release(b);
        pool.Release(a); // not the last one released
        ExpectLogged("Internal error. Trying to destroy object that is already released to pool.");
        // The repeated release neither runs the callback nor stores the object twice, so the two
        // Gets below return different lists.
        Assert.Equal(2, released);
        Assert.Equal(2, pool.countInactive);
        Assert.Equal(0, pool.countActive);
        Assert.NotSame(pool.Get(), pool.Get());
        pool.Release(a);
        Assert.Equal(1, pool.countActive);
    }

    [Fact]
    public void A_pool_that_may_not_create_gives_nothing()
    {
        var pool = new ObjectPool<List<int>>(_ => Assert.Fail("nothing to get"), null, createIfEmpty: false);
        Assert.Null(pool.Get());
        Assert.Equal(0, pool.countAll);
    }

    [Fact]
    public void Lists_come_back_empty()
    {
        var list = ListPool<int>.Get();
        list.Add(1);
        ListPool<int>.Release(list);
        Assert.Same(list, ListPool<int>.Get());
        Assert.Empty(list);

        var pool = new Rented.ListPool<int>();
        Rented.PoolableList<int> rented;
        // Leaving the using block disposes the list, which returns it to its pool.
        using (rented = pool.Rent())
            rented.Add(1);
        Assert.Same(rented, pool.Rent());
        Assert.Empty(rented);
    }
}
