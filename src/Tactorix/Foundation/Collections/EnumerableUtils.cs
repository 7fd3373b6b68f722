namespace Tactorix.Foundation.Collections;

public static class EnumerableUtils
{
    public static void ForEach<T>(this IEnumerable<T> elements, Action<T> action)
    {
        foreach (var element in elements)
            action(element);
    }

    /// <summary>From the last element to the first, so that the action may remove the one it is given.</summary>
    public static void ForEachBackwards<T>(this IReadOnlyList<T> elements, Action<T> action)
    {
        for (var i = elements.Count - 1; i >= 0; i--)
            action(elements[i]);
    }

    /// <summary>Whether both hold the same elements equally often, in any order.</summary>
    /// <param name="comparer">A dictionary for counting. Reuse one to avoid allocations.</param>
    public static bool ScrambledEquals<T>(this IEnumerable<T> list1, IEnumerable<T> list2, Dictionary<T, int> comparer)
        where T : notnull
    {
        comparer.Clear();
        foreach (var element in list1)
            comparer[element] = comparer.GetValueOrDefault(element) + 1;
        foreach (var element in list2)
        {
            if (!comparer.TryGetValue(element, out var count))
                return false;
            comparer[element] = count - 1;
        }
        foreach (var (_, count) in comparer)
        {
            if (count != 0)
                return false;
        }
        return true;
    }
}
