using System.Numerics;

namespace Tactorix.Foundation.Collections;

/// <summary>Picks the element with the extreme value, the first one of equals. Throws for an empty sequence.</summary>
public static class CollectionExtensions
{
    // Not extension methods: the framework has two of the same name, which return null for an empty sequence.
    public static T MinBy<T, TKey>(IEnumerable<T> source, Func<T, TKey> selector) =>
        ExtremumBy(source, selector, result => result < 0, Comparer<TKey>.Default.Compare);

    public static T MaxBy<T, TKey>(IEnumerable<T> source, Func<T, TKey> selector) =>
        ExtremumBy(source, selector, result => result > 0, Comparer<TKey>.Default.Compare);

    public static T NearestTo<T>(this IEnumerable<T> source, Func<T, float> selector, float target) =>
        MinBy(source, element => Math.Abs(selector(element) - target));

    public static T NearestTo<T>(this IEnumerable<T> source, Func<T, Vector3> selector, Vector3 target) =>
        MinBy(source, element => Vector3.DistanceSquared(selector(element), target));

    private static T ExtremumBy<T, TKey>(IEnumerable<T> source, Func<T, TKey> selector, Func<int, bool> extremum, Comparison<TKey> compare)
    {
        using var elements = source.GetEnumerator();
        if (!elements.MoveNext())
            throw new InvalidOperationException("Sequence was empty");
        var best = elements.Current;
        var bestKey = selector(best);
        while (elements.MoveNext())
        {
            var key = selector(elements.Current);
            if (!extremum(compare(key, bestKey)))
                continue;
            best = elements.Current;
            bestKey = key;
        }
        return best;
    }
}
