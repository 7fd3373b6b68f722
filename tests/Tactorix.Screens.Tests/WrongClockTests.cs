using System.Text.Json.Nodes;
using Tactorix.Config.Currencies;
using Tactorix.Player.Wallet;
using Tactorix.Tools.Tours;

namespace Tactorix.Screens.Tests;

/// <summary>The date of a machine, which is also that of the game's own server, is wrong for a while.</summary>
public sealed class WrongClockTests : ScreenTest
{
    private static readonly string[] Timed = ["BattlePassBit", "QuestBit", "IdleRewardsBit", "ActivitiesBit", "MiniEventBit", "BundleBit"];

    /// <param name="wrong">The dates, in days from the right one, each for one visit.</param>
    [Theory]
    [InlineData(Change.BetweenStarts, -60)]
    [InlineData(Change.WithServerKilled, -60)]
    [InlineData(Change.WhilePlaying, -60)]
    [InlineData(Change.AfterStart, -60)]
    [InlineData(Change.AfterStart, -9500)]
    [InlineData(Change.BetweenStarts, -60, -9500)]
    [InlineData(Change.BetweenStarts, -2)]
    public void A_clock_that_was_behind_changes_nothing(Change change, params int[] wrong)
    {
        var before = PlayAndRemember();
        var (right, tomorrow) = (Game.Now, GiftShortcuts.RunningTrack!.NextRewardTime);
        foreach (var days in wrong)
        {
            SetDate(right.AddDays(days).AddHours(5), change);
            Assert.Equal(7, MenuShortcuts.Pass.Level);
            Assert.False(GiftShortcuts.RunningTrack!.CanCollect);
        }
        SetDate(right.AddHours(1), change == Change.AfterStart ? Change.WhilePlaying : change);
        for (var start = 0; start < 2; start++)
        {
            Assert.Equal(7, MenuShortcuts.Pass.Level);
            Assert.False(GiftShortcuts.RunningTrack!.CanCollect);
            Game.CheckAgreement();
            Game.Start();
            Game.Settle();
            Assert.Equal(before, Remember());
            Assert.Equal(tomorrow, GiftShortcuts.RunningTrack!.NextRewardTime);
        }
    }

    /// <summary>The season's end has paid for the steps.</summary>
    [Theory]
    [InlineData(Change.BetweenStarts, 60)]
    [InlineData(Change.WhilePlaying, 60)]
    [InlineData(Change.BetweenStarts, -60, 60)]
    [InlineData(Change.BetweenStarts, 60, -60)]
    [InlineData(Change.BetweenStarts, -9500, -60)]
    public void A_golden_row_that_was_paid_for_goes_on_after_a_clock_that_was_ahead(Change change, params int[] wrong)
    {
        var before = PlayAndRemember();
        var (right, tomorrow) = (Game.Now, GiftShortcuts.RunningTrack!.NextRewardTime);
        foreach (var days in wrong)
            SetDate(right.AddDays(days).AddHours(5), change);
        var gold = UserResourceModule.instance[ResourceType.gold];
        SetDate(right.AddHours(1), change);
        Game.Start();
        Game.Settle();
        Assert.Equal((1, 7, true), (MenuShortcuts.Pass.GetData().ID, MenuShortcuts.Pass.Level, MenuShortcuts.Pass.IsPremium));
        if (wrong.Max() > 0)
        {
            Assert.Empty(MenuShortcuts.Pass.GetUnclaimedLots());
            Assert.Equal(Renewed(before), Renewed(Remember()));
            Assert.Equal((false, tomorrow), (GiftShortcuts.RunningTrack!.CanCollect, GiftShortcuts.RunningTrack!.NextRewardTime));
        }
        Assert.InRange(UserResourceModule.instance[ResourceType.gold], gold, gold + 2);
        Game.CheckAgreement();
    }

    [Fact]
    public void A_golden_row_that_was_bought_while_the_clock_was_ahead_counts_for_the_next_season()
    {
        PlayAndRemember();
        var right = Game.Now;
        SetDate(right.AddDays(60), Change.BetweenStarts);
        Game.GiveGoldenRow();
        Game.Settle();
        SetDate(right.AddHours(1), Change.BetweenStarts);
        Assert.Equal((1, true), (MenuShortcuts.Pass.GetData().ID, MenuShortcuts.Pass.IsPremium));
        foreach (var isPremium in (bool[])[true, false])
        {
            Game.Skip(TimeSpan.FromDays(29));
            Game.Start();
            Game.Settle();
            Assert.Equal((1, isPremium), (MenuShortcuts.Pass.Level, MenuShortcuts.Pass.IsPremium));
            Game.CheckAgreement();
        }
    }

    /// <summary>Without the season, past offers, and the errand that counts visits.</summary>
    private static IEnumerable<string> Renewed(string state) =>
        state.Split('\n').Where(line => !line.StartsWith("BattlePassBit", StringComparison.Ordinal)
            && !line.Contains(".generated_bundles.", StringComparison.Ordinal) && !line.Contains(".421.", StringComparison.Ordinal));

    private string PlayAndRemember()
    {
        Game.WinCampaign(8);
        Game.OpenGifts();
        Game.Skip(TimeSpan.FromDays(10));
        Game.Start();
        Game.GiveStamps(650);
        Game.GiveGoldenRow();
        Game.MeetPostman();
        Game.Start();
        Game.Settle();
        return Remember();
    }

    private string Remember()
    {
        var bits = Game.StoredProfile().Bits;
        return string.Join('\n', Timed.SelectMany(name => Values(bits[name], name)).Order());

        static IEnumerable<string> Values(JsonNode? node, string path) => node switch
        {
            JsonObject map => map.SelectMany(entry => Values(entry.Value, $"{path}.{entry.Key}")),
            _ => [$"{path}: {node?.ToJsonString()}"],
        };
    }

    private void SetDate(DateTime date, Change change)
    {
        if (change == Change.WithServerKilled)
            Game.KillServer();
        if (change != Change.WhilePlaying)
            Game.Kill();
        Game.Now = date;
        if (change != Change.WhilePlaying)
            Game.Start();
        for (var i = 0; i < 2; i++)
        {
            Game.Grant("resource", "gold", 1); // the response brings the time
            Game.Settle();
            Game.Rest(3);
        }
    }

    public enum Change
    {
        BetweenStarts,
        WithServerKilled,
        WhilePlaying,
        AfterStart, // then put right while the game runs
    }
}
