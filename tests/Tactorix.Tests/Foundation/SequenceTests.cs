/*
 * Checks the collection helpers: searches by key, comparison without order, combinations, access
 * by position, backward walks and a dictionary seen through a more general value type. The cases
 * concentrate on ties, empty input and positions out of range, where a rewrite could easily change
 * the result unnoticed.
 */
using System.Numerics;
using CollectionExtensions = Tactorix.Foundation.Collections.CollectionExtensions;

namespace Tactorix.Tests.Foundation;

public class SequenceTests
{
    /// <summary>
    /// The lowest and the highest key each occur twice, and all four keys lie 1 away from 2. Each
    /// search therefore has a tie that the first element must win.
    /// </summary>
    private static readonly (string Name, float Key)[] Elements = [("a", 3), ("b", 1), ("c", 1), ("d", 3)];

    [Fact]
    public void Searches_return_the_first_of_equal_elements()
    {
        // LINQ has a MinBy and a MaxBy too, so the calls name the class to make sure these are the
        // ones tested.
        Assert.Equal("b", CollectionExtensions.MinBy(Elements, element => element.Key).Name);
        Assert.Equal("a", CollectionExtensions.MaxBy(Elements, element => element.Key).Name);
        Assert.Equal("a", Elements.NearestTo(element => element.Key, 2).Name);
        Assert.Equal("b", Elements.NearestTo(element => new Vector3(element.Key, 0, 0), Vector3.Zero).Name);
        var error = Assert.Throws<InvalidOperationException>(() => CollectionExtensions.MinBy(Array.Empty<string>(), text => text));
        Assert.Equal("Sequence was empty", error.Message);
    }

    /// <summary>
    /// The dictionary passed in is working space for the counts. It arrives with a leftover entry
    /// for 'x', which must not affect the result, not even for two empty strings.
    /// </summary>
    [Theory]
    [InlineData("aba", "aab", true)]
    [InlineData("ab", "abb", false)]
    [InlineData("abb", "ab", false)]
    [InlineData("", "", true)]
    public void Order_does_not_count(string one, string other, bool equal) =>
        Assert.Equal(equal, one.ScrambledEquals(other, new Dictionary<char, int> { ['x'] = 9 }));

    /// <summary>
    /// Elements keep their source order and none is used twice: two out of four gives 6
    /// combinations, from "ab" to "cd".
    /// </summary>
    [Theory]
    [InlineData(1, "a b c d")]
    [InlineData(2, "ab ac ad bc bd cd")]
    [InlineData(3, "abc abd acd bcd")]
    [InlineData(4, "abcd")]
    public void Combinations_come_in_order(int count, string all) =>
        Assert.Equal(all, string.Join(' ', "abcd".GetDifferentCombinations(count).Select(chars => string.Concat(chars))));

    [Fact]
    public void Combinations_longer_than_the_source_throw_on_enumeration()
    {
        var combinations = "abcd".GetDifferentCombinations(5);
        // The sequence is lazy, so the count is checked when First starts the walk and not at the
        // call above.
        Assert.Throws<InvalidOperationException>(() => combinations.First());
    }

    [Fact]
    public void Positions_are_checked_in_lists_and_sequences()
    {
        // The first source can be read by index, while Where yields one that can only be walked.
        // Both must fail with the same exception type.
        foreach (var source in new[] { [1, 2, 3], Enumerable.Range(1, 3).Where(_ => true) })
        {
            Assert.Equal(1, source.GetAt(0));
            Assert.Equal(3, source.GetAt(2));
            Assert.Throws<IndexOutOfRangeException>(() => source.GetAt(3));
            Assert.Throws<IndexOutOfRangeException>(() => source.GetAt(-1));
        }
    }

    [Fact]
    public void Backwards_walks_allow_removing()
    {
        List<int> list = [1, 2, 3], seen = [];
        list.ForEachBackwards(element =>
        {
            seen.Add(element);
            // Removing the current element shifts only positions already visited, so the walk
            // still meets 2 and 1.
            list.Remove(element);
        });
        Assert.Equal([3, 2, 1], seen);
        Assert.Empty(list);
    }

    [Fact]
    public void Special_records_show_as_general_ones()
    {
        var special = new DictionaryCastValue<int, object, string> { [1] = "one" };
        IReadOnlyDictionary<int, object> general = special;
        Assert.Equal("one", general[1]);
        Assert.False(general.TryGetValue(2, out _));
        Assert.Equal([new(1, "one")], general);
    }
}
