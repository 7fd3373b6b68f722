/*
 * Checks comparers that never call two keys equal, which lets a SortedList hold the same key
 * twice, and comparers that turn the usual order round. Sorted builds one list with a double key 2
 * for both directions.
 */
using Tactorix.Foundation.Comparers;

namespace Tactorix.Tests.Foundation;

public class ComparerTests
{
    [Fact]
    public void Sorted_lists_keep_entries_with_equal_keys()
    {
        Assert.Equal("1a 2b 2c 3d", Sorted(false));
        // With equal keys the later entry comes first in descending order.
        Assert.Equal("3d 2c 2b 1a", Sorted(true));
        Assert.Equal(-1, new EqualsLongComparer(false).Compare(1L << 40, (1L << 40) + 1));
        Assert.Equal(1, new EqualsLongComparer(true).Compare(1L << 40, 1L << 40));
    }

    [Fact]
    public void Reverse_comparers_sort_in_descending_order()
    {
        Assert.Equal([3, 2, 1], new[] { 2, 1, 3 }.Order(new RevertIntComparer()));
        // NaN counts as smaller than every number, so it comes last here.
        Assert.Equal([2, 1, float.NaN], new[] { 1, float.NaN, 2 }.Order(new RevertFloatComparer()));
    }

    private static string Sorted(bool isRevert)
    {
        var list = new SortedList<int, string>(new EqualsIntComparer(isRevert)) { { 2, "b" }, { 1, "a" }, { 2, "c" }, { 3, "d" } };
        return string.Join(' ', list.Select(entry => $"{entry.Key}{entry.Value}"));
    }
}
