/*
 * Covers the mixed helpers of MyUtil: hashes and ids, reversible text disguise, error suppression,
 * opening of pages, list and map functions, and the result of a battle as one side sees it. Cases
 * that provoke an error take it off the log with ExpectLogged, since the base class fails a case
 * with errors left over.
 */
using Tactorix.Battle.Simulation.Board;

namespace Tactorix.Tests.Foundation;

public class UtilTests : GameTest
{
    [Fact]
    public void Hashes_and_generated_ids_have_their_formats()
    {
        Assert.Equal("5d41402abc4b2a76b9719d911017c592", MyUtil.GetMD5("hello"));
        Assert.Matches("^[0-9a-f]{8}(-[0-9a-f]{4}){3}-[0-9a-f]{12}$", MyUtil.GetAccountGuidString());
        Assert.Matches("^[A-Za-z0-9]{40}$", MyUtil.GetRandomStr(40));
        Assert.Equal("", MyUtil.GetRandomStr(0));
        // The arguments are evaluated from left to right, so the second call must give the number
        // right after the first.
        Assert.Equal(int.Parse(MyUtil.GetNewGuidString()) + 1, int.Parse(MyUtil.GetNewGuidString()));
    }

    [Fact]
    public void Disguised_texts_can_be_read_again()
    {
        const string text = "Zone 9: aaaaaaaaaaaa";
        var sign = MyUtil.GetSignString(text);
        Assert.NotEqual(text, sign);
        // Each character is decoded by itself, without its position or its neighbours.
        Assert.Equal(text, string.Concat(sign.Select(MyUtil.DecodeChar)));
    }

    [Fact]
    public void Suppressed_errors_are_reported()
    {
        // Null is accepted and logs nothing; only the thrown error below may reach the log.
        MyUtil.SuppressExceptions(null);
        MyUtil.SuppressExceptions(() => throw new ArgumentException("lost letter"));
        ExpectLogged("lost letter");
    }

    [Fact]
    public void Only_web_pages_are_opened()
    {
        MyUtil.OpenUrlFunction("https://example.com/terms");
        MyUtil.OpenUrlFunction("file:///etc/passwd");
        Assert.Equal(["https://example.com/terms"], Host.OpenedUrls);
        ExpectLogged("file:///etc/passwd");
    }

    [Fact]
    public void Lists_and_maps_follow_their_rules()
    {
        List<int> list = [3, 1, 3, 2, 1];
        Assert.Same(list, MyUtil.RemoveEquals(list));
        // The result is sorted as well as free of duplicates: keeping the first of each would give
        // 3, 1, 2.
        Assert.Equal([1, 2, 3], list);
        MyUtil.Shuffle(list);
        // A shuffle may give any order, so only the contents are compared.
        Assert.Equal([1, 2, 3], list.Order());

        var error = Assert.Throws<IOException>(() => MyUtil.CreateDictFromKeysAndValues([1, 2], ["a", "b", "c"]));
        Assert.EndsWith("keys: 2, values: 3", error.Message);
        // This map itself compares keys by case, so the helper has to find the differently written
        // header on its own.
        var headers = new Dictionary<string, int> { ["X-ServerTime"] = 1 };
        Assert.True(MyUtil.TryGetValueIgnoreCase(headers, "x-servertime", out var found));
        Assert.Equal(1, found);
        // With a duplicate key the first value stays and the second is logged, not thrown.
        Assert.Equal(5, MyUtil.GetDictionaryFromPairsList([new(1, 5), new(1, 6)])[1]);
        ExpectLogged("int_dict already contains key 1");
    }

    [Theory]
    [InlineData(ArmySide.Left, ArmySide.Right, BattleResultEnum.LOSE)]
    [InlineData(ArmySide.Right, ArmySide.Right, BattleResultEnum.WIN)]
    [InlineData(ArmySide.NoSide, ArmySide.Left, BattleResultEnum.DRAW)]
    [InlineData(ArmySide.Left, ArmySide.NoSide, BattleResultEnum.DRAW)]
    public void A_side_wins_or_loses(ArmySide winner, ArmySide player, BattleResultEnum result) =>
        Assert.Equal(result, MyUtil.ConvertWinningSideToBattleResult(winner, player));
}
