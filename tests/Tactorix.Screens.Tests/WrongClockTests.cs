/*
 * Gives the machine a wrong date, lets the player visit, puts the date right and checks that
 * progress bound to time has survived. PlayAndRemember builds that progress and returns a snapshot
 * of the stored profile, which Remember takes again for comparison. SetDate makes each change of
 * date, and Change decides whether the game or its server is closed for it. The right date is
 * noted before the first change, because all later dates are counted from it.
 */
using System.Text.Json.Nodes;
using Tactorix.Foundation.Clock;
using Tactorix.Meta.Quests;
using Tactorix.Meta.Quests.Refresh;
using Tactorix.Server.Tests;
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
    [InlineData(Change.BetweenStarts, -9500, -60)]
    [InlineData(Change.BetweenStarts, -2)]
    public void A_clock_that_was_behind_changes_nothing(Change change, params int[] wrong)
    {
        var before = PlayAndRemember();
        var (right, tomorrow) = (Game.Now, GiftShortcuts.RunningTrack!.NextRewardTime);
        foreach (var days in wrong)
        {
            // Each date counts from the right one, not from the previous visit: -60 and then -9500
            // gives two visits, 60 and 9500 days back, each less five hours.
            SetDate(right.AddDays(days).AddHours(5), change);
            Assert.Equal(7, MenuShortcuts.Pass.Level);
            Assert.False(GiftShortcuts.RunningTrack!.CanCollect);
        }
        // AfterStart begins like BetweenStarts, but its date is put right under the running game.
        // The other changes are undone in the way they were made.
        SetDate(right.AddHours(1), change == Change.AfterStart ? Change.WhilePlaying : change);
        // The first round checks the state straight after the correction, the second one the state
        // after a further start.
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

    /// <summary>The player returns as from an absence, and another player's visit ends the week of doubt while the game runs.</summary>
    [Theory]
    [InlineData(Change.BetweenStarts, 60, 7)]
    [InlineData(Change.WhilePlaying, 400, 8)] // the first start after that begins the week
    public void Days_go_by_as_usual_after_a_clock_that_was_ahead(Change change, int days, int endOfDoubt)
    {
        // Only notes the address, which the second player needs to log in further down.
        Uri server = null!;
        Game.Detour = address => server = address;
        PlayAndRemember();
        var right = Game.Now;
        SetDate(right.AddDays(days), change);
        // The start, the golden row and the postman all fall under the date that is ahead, so the
        // profile holds times from the future when the date is put right.
        Game.Start();
        Game.GiveGoldenRow();
        Game.MeetPostman();
        SetDate(right.AddHours(1), change);
        // Nine days reach past both ends of doubt, day 7 and day 8.
        for (var day = 1; day <= 9; day++)
        {
            Game.Skip(TimeSpan.FromDays(1));
            if (day == endOfDoubt)
            {
                Wait(new TestClient(server, "ANDfriend").LogIn());
                Game.Grant("resource", "gold", 1); // the response brings the time
                Game.Settle();
            }
            // Until the doubt ends, the server keeps to the later time. With 60 days and an end on
            // day 7, days 1 to 6 expect the machine's date plus 60 days, and days 7 to 9 the
            // machine's date itself.
            Assert.Equal(Game.Now.AddDays(day < endOfDoubt ? days : 0), DateTimeModule.ServerNow, TimeSpan.FromHours(2));
            Game.Start();
            Game.Settle();
            Assert.True(GiftShortcuts.RunningTrack!.CanCollect, $"There is no gift on day {day}");
            Game.MeetPostman();
            // Refresh times must lie within a day of the server's time, or the quests would stand
            // still until the wrong date came round.
            Assert.InRange(
                Locator.Require<IQuestRefreshHandler>().GetUpdateTime(QuestMetatype.Daily), DateTimeModule.ServerNow, DateTimeModule.ServerNow.AddDays(1));
            Assert.InRange(GiftShortcuts.Playtime!.GetNextRefresh(), DateTimeModule.ServerNow, DateTimeModule.ServerNow.AddDays(1));
            Assert.InRange(DateTimeModule.ServerNow - MenuShortcuts.Pass.StartTime, TimeSpan.Zero, TimeSpan.FromDays(day + 1));
            Assert.True(MenuShortcuts.Pass.IsPremium);
            Game.CheckAgreement();
        }
    }

    /// <summary>
    /// The final start and Settle come before the snapshot because the first test also starts and
    /// settles before it compares.
    /// </summary>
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

    /// <summary>
    /// Flattens the timed bits into sorted lines, so the order of keys doesn't matter:
    /// {"a":{"b":1}} in QuestBit becomes "QuestBit.a.b: 1". An array stays one value, so the order
    /// within it does count.
    /// </summary>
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

    /// <summary>
    /// The server and the game are closed before the date changes, and the game starts only after
    /// it, so that start already sees the new date. With WhilePlaying nothing is closed.
    /// </summary>
    private void SetDate(DateTime date, Change change)
    {
        if (change == Change.WithServerKilled)
            Game.KillServer();
        if (change != Change.WhilePlaying)
            Game.Kill();
        Game.SetDate(date);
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
