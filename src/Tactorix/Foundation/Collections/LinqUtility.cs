namespace Tactorix.Foundation.Collections;

public static class LinqUtility
{
    /// <summary>The element at a position; fails with an index error when there is none.</summary>
    public static T GetAt<T>(this IEnumerable<T> source, int index)
    {
        ArgumentNullException.ThrowIfNull(source);
        if (index >= 0)
        {
            foreach (var element in source.Skip(index))
                return element;
        }
        throw new IndexOutOfRangeException($"No element {index}");
    }
}
