namespace Tactorix.Foundation.Collections;

public static class CollectionUtils
{
    /// <summary>All combinations of that many elements, in lexicographic order of their positions.</summary>
    public static IEnumerable<List<T>> GetDifferentCombinations<T>(this IEnumerable<T> c, int count)
    {
        var elements = c.ToList();
        if (elements.Count < count)
            throw new InvalidOperationException("count is greater than the collection elements.");
        var indexes = Enumerable.Range(0, count).ToArray();
        do
            yield return [.. indexes.Select(index => elements[index])];
        while (Advance(indexes, elements.Count));
    }

    public static void AddRange<T>(this HashSet<T> hashSet, IEnumerable<T> range) => hashSet.UnionWith(range);

    /// <summary>Moves the last index that still has room and puts the ones behind it next to it.</summary>
    private static bool Advance(int[] indexes, int elements)
    {
        var moving = indexes.Length - 1;
        while (moving >= 0 && indexes[moving] == elements - indexes.Length + moving)
            moving--;
        if (moving < 0)
            return false;
        indexes[moving]++;
        for (var i = moving + 1; i < indexes.Length; i++)
            indexes[i] = indexes[i - 1] + 1;
        return true;
    }
}
