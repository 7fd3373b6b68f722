/*
 * Checks how a Chain orders entries that name their successors: Make turns text such as "1>2 2>0"
 * into a chain, and the tests compare the values walked with those left outside.
 */
using Tactorix.Events.MiniEvents;

namespace Tactorix.Tests.Events;

public sealed class ChainTests : GameTest
{
    /// <summary>
    /// With "9&gt;0 1&gt;2 2&gt;0" nothing leads to or from 9, so it is left out of the walk.
    /// </summary>
    [Theory]
    [InlineData("1>2 2>3 3>0", "123", "")]
    [InlineData("3>0 1>2 2>3", "123", "")]
    [InlineData("2>3 3>0 1>2", "123", "")]
    [InlineData("1>0", "", "1")]
    [InlineData("9>0 1>2 2>0", "12", "9")]
    [InlineData("1>2 2>0 4>5 5>0", "12", "45")]
    [InlineData("", "", "")]
    public void Entries_are_walked_from_their_head_in_whatever_order_they_were_added(string entries, string walked, string left)
    {
        var chain = Make(entries);
        Assert.Equal(walked, string.Concat(chain));
        Assert.Equal(left, string.Concat(chain.GetValuesOutChain()));
    }

    [Theory]
    [InlineData("1>2 2>1", "12")]
    [InlineData("1>1", "1")]
    [InlineData("2>3 3>2 1>2", "123")]
    public void A_loop_is_walked_once_and_logged(string entries, string walked)
    {
        // Sorting drops the order of the walk, so the test does not fix where a loop is entered.
        Assert.Equal(walked, string.Concat(Make(entries).Order()));
        ExpectLogged("Looped chain!");
    }

    [Fact]
    public void A_refused_entry_changes_nothing()
    {
        var chain = Make("1>2 2>0");
        // The second argument, 2, is already taken in the chain.
        Assert.Throws<ArgumentException>(() => chain.Add(7, 2, 1));
        Assert.Equal("12", string.Concat(chain));
        chain.Clear();
        Assert.Empty(chain);
        Assert.False(chain.Contains(1));
    }

    private static Chain<int, int> Make(string entries)
    {
        var chain = new Chain<int, int>();
        // An empty text must give no pieces, because indexing an empty piece would throw.
        foreach (var entry in entries.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            chain.Add(entry[0] - '0', entry[0] - '0', entry[2] - '0');
        return chain;
    }
}
