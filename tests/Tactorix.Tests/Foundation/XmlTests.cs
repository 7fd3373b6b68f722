/*
 * Writes objects to XML text with MyUtil and reads them back, as a list with renamed elements and
 * as a single object.
 */
namespace Tactorix.Tests.Foundation;

public class XmlTests
{
    public class Coin
    {
        public string Name = "";
        public int Worth;
    }

    [Fact]
    public void Records_come_back_under_any_name()
    {
        // The names contain the very words that the tag replacement looks for, so they show that
        // it leaves values alone.
        List<Coin> coins = [new() { Name = "<Coin>", Worth = 5 }, new() { Name = "Coins" }];
        var text = MyUtil.ObjectToString(coins, replaceDocumentTag: true, "row");
        Assert.Contains("<DocumentElement", text);
        Assert.Contains("<row>", text);
        var read = MyUtil.StringToObject<List<Coin>>(text, replaceDocumentTag: true, elementsTagToReplace: "row")!;
        // Coin has no equality of its own, so its fields are compared as tuples.
        Assert.Equal(coins.Select(coin => (coin.Name, coin.Worth)), read.Select(coin => (coin.Name, coin.Worth)));
        Assert.Equal(7, MyUtil.StringToObject<Coin>(MyUtil.ObjectToString(new Coin { Worth = 7 }))!.Worth);
    }
}
