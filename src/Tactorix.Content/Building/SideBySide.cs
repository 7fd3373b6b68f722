namespace Tactorix.Content.Building;

/// <summary>Spreads a part of a job over several threads.</summary>
internal static class SideBySide
{
    /// <summary>
    /// Like Select, in the same order. The caller does what no free thread takes. PLINQ would wait for threads, and while all
    /// are busy with other jobs the pool adds them one at a time.
    /// </summary>
    public static TResult[] SelectSideBySide<T, TResult>(this IReadOnlyList<T> items, Func<T, TResult> select)
    {
        var results = new TResult[items.Count];
        Parallel.For(0, items.Count, i => results[i] = select(items[i]));
        return results;
    }
}
