/*
 * Checks that Common.OrderedDictionary keeps positions and keys in step through removal,
 * replacement, adding and reversal.
 */
namespace Tactorix.Tests.Foundation;

public class OrderedDictionaryTests
{
    [Fact]
    public void Positions_follow_every_change()
    {
        var map = new Common.OrderedDictionary<string, int> { { "a", 1 }, { "b", 2 }, { "c", 3 } };
        map.Remove("b");
        // An int index is a position and a string index is a key: once "b" is gone, "c" moves from
        // position 2 to 1.
        Assert.Equal(3, map[1]);
        Assert.Equal(3, map["c"]);
        map["a"] = 5;
        map["d"] = 4;
        Assert.Equal([new("a", 5), new("c", 3), new("d", 4)], map);
        map.Reverse();
        Assert.Equal([4, 3, 5], map.Select(pair => pair.Value));
        Assert.Equal(["a", "c", "d"], map.Keys.Order());
        Assert.Throws<KeyNotFoundException>(() => map["b"]);
        Assert.Throws<ArgumentOutOfRangeException>(() => map[3]);
        Assert.Throws<ArgumentException>(() => map.Add("a", 0));
        Assert.Equal(3, map.Count);
    }
}
