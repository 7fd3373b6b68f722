/*
 * Covers the campaign's rules as plain calls: the order of cells, what a win sets off, difficulty,
 * rewards, friends on the map and the limits on offers. Collaborators are stubs that return fixed
 * values or record that they were called, while constants and rewards draw on the compiled tables,
 * read before each test. Parse, Row and Rewards turn short texts and cells into the objects that
 * the rules work on.
 */
using Tactorix.Economy.Rewards;
using Tactorix.Journey;
using Tactorix.Journey.Fights;
using Tactorix.Journey.GemFund;
using Tactorix.Journey.Levels;
using Tactorix.Journey.Mates;
using Tactorix.Journey.Progress;
using Tactorix.Journey.Services;
using Tactorix.Journey.Trophies;
using Tactorix.Net;
using Tactorix.Startup;
using static Tactorix.Journey.JourneyModuleUtils;

namespace Tactorix.Tests.Campaign;

/// <summary>The campaign's rules that need no screen.</summary>
public sealed class JourneyRulesTests : GameTest
{
    // Island 1 has sectors of 5, 4 and 6 cells; island 2 has one of 5.
    private readonly SectorMapCellsCollection _cells = new(
        [.. new[] { (1, 1, 5), (1, 2, 4), (1, 3, 6), (2, 1, 5) }.SelectMany(sector =>
            Enumerable.Range(1, sector.Item3).Select(id => Row(new(sector.Item1, sector.Item2, id))))]);

    public JourneyRulesTests() => TableReaders.ReadCompiled(BuiltContent.Tables);

    /// <summary>
    /// Ten steps from 1_1_1 use four to reach the end of the first sector, one to enter the second,
    /// three to finish it, and two more to arrive at 1_3_2. The last row leaves the map: the cell
    /// after the final one is the start of an island that has no cells.
    /// </summary>
    [Theory]
    [InlineData("1_1_4", 1, "1_1_5")]
    [InlineData("1_1_5", 1, "1_2_1")]
    [InlineData("1_3_6", 1, "2_1_1")]
    [InlineData("1_1_1", 10, "1_3_2")]
    [InlineData("2_1_5", 1, "3_1_1")]
    public void Cells_follow_each_other_across_sectors_and_islands(string from, int steps, string to)
    {
        Assert.Equal(Parse(to), _cells.GetNextCell(Parse(from), steps));
        // Going back in single steps must undo the walk, even when it starts from the cell outside
        // the map.
        Assert.Equal(Parse(from), Enumerable.Range(0, steps).Aggregate(Parse(to), (cell, _) => _cells.GetPreviousCell(cell)));
        Assert.True(Parse(from) < Parse(to));
        Assert.Equal(to == "3_1_1", _cells.IsOutOfCells(Parse(to)));
    }

    /// <summary>
    /// The expected text is the order of the calls, not just their presence. In these rows only the
    /// very first cell brings a new trophy, and a sector counts as ended from its last cell
    /// onwards, so a player left on cell 7 of a sector with 4 still moves on to the next sector.
    /// </summary>
    [Theory]
    [InlineData("1_1_1", "1_1_2", "won, new trophy, progress, moved")]
    [InlineData("1_1_2", "1_1_3", "won, progress, moved")]
    [InlineData("1_2_4", "1_3_1", "won, sector ended, progress, moved")]
    [InlineData("1_2_7", "1_3_1", "won, sector ended, progress, moved")] // the sector has been shortened
    [InlineData("1_3_6", "2_1_1", "won, sector ended, progress, moved")]
    public void A_win_raises_the_trophy_before_it_moves_the_player(string from, string to, string expected)
    {
        var story = new List<string>();
        object? reached = null;
        // The two null arguments are collaborators that a win does without on these paths; a
        // change that makes Win call them would break this test.
        var controller = new StartFightController(
            Stub.Of<ISetStartFightData>(("ChangeCurrentCell", Tell("moved", args => reached = args[0]))),
            Stub.Of<IGetStartFightData>(("CurrentCell", Parse(from))), _cells,
            Stub.Of<ITrophyController>(("SetNewTrophy", Tell("new trophy")), ("UpdateProgress", Tell("progress"))), null!,
            Stub.Of<IJourneyProgressStatisticController>(("RegisterWin", Tell("won")), ("RegisterEndSector", Tell("sector ended"))), null!);

        controller.Win([]);

        Assert.Equal(expected, string.Join(", ", story));
        Assert.Equal(Parse(to), reached);

        // Builds a stub's answer that adds its step to the story when called, so the list fills in
        // calling order. The optional note sees the arguments, which is how the target cell is
        // caught.
        Func<object?[], object?> Tell(string step, Action<object?[]>? note = null) => args =>
        {
            story.Add(step);
            note?.Invoke(args);
            return null;
        };
    }

    /// <summary>
    /// The limits of the bands come from the compiled tables, so a change of content can move these
    /// rows. Without a recommendation, a promotion of 1 is already very easy, but zero against zero
    /// counts as normal.
    /// </summary>
    [Theory]
    [InlineData(2, 5, "very_hard")]
    [InlineData(3, 5, "hard")]
    [InlineData(5, 5, "normal")]
    [InlineData(7, 5, "easy")]
    [InlineData(8, 5, "very_easy")]
    [InlineData(1, 0, "very_easy")]
    [InlineData(0, 0, "normal")]
    public void The_difficulty_compares_the_promotion_with_the_recommended_one(float own, int recommended, string band) =>
        Assert.Equal(band, StartFightViewData.Difficulty(own, recommended, Locator.Require<IJourneyConstants>()));

    /// <summary>
    /// A given recommendation wins and is returned as it is. Otherwise the might of the army is
    /// added up, 120 + 130 + 260 = 510, and brought to a multiple of the step, here 500. A step of
    /// zero leaves the sum unrounded instead of dividing by it.
    /// </summary>
    [Theory]
    [InlineData(7, 100, 7)]
    [InlineData(0, 100, 500)]
    [InlineData(0, 0, 510)]
    public void A_level_without_a_recommendation_takes_the_might_of_its_army(int promote, int step, int expected) =>
        Assert.Equal(expected, StartFightPresenter.CalculateMight(
            new[] { 120f, 130, 260 }.Select(might => Stub.Of<IMonsterInfo>(("Might", might))), promote, step));

    [Fact]
    public void Rewards_are_summed_up_in_copies_and_resources_come_last()
    {
        var rewards = Rewards("resource gold 5", "resource gems 2", "arena quay 1", "resource gold 3");

        var merged = CombineRewards(rewards, combineByType: false);
        // The weights apply to resources: gems have one and gold has none, so gold ends up last,
        // behind the arena that is no resource at all.
        merged.Sort(new JourneyComparer(new Dictionary<AbstractResource, int> { [AbstractResource.Gems] = 10 })); // gold has no weight

        Assert.Equal(
            ["quay 1", "gems 2", "gold 8"], merged.Cast<AbstractRewardInfo>().Select(info => $"{info.Reward.idStr} {info.RewardCount}"));
        // The gold amounts 5 and 3 became 8 in the merged list, yet the rewards passed in must
        // keep their own counts, since the caller may still grant or show them.
        Assert.Equal([5, 2, 1, 3], rewards.Select(reward => reward.RewardCount));
        Assert.False(RewardUtils.RewardsContainRank(rewards));
    }

    /// <summary>
    /// All six are epic equipment and differ just in the slot. Combining by type must not fold them
    /// together, or the offer would hide what it gives.
    /// </summary>
    [Fact]
    public void An_offer_shows_of_random_rewards_what_they_will_give()
    {
        var rewards = Rewards([.. Enumerable.Range(1, 6).Select(slot => $"equip rarity:epic;slot:{slot} 1")]);

        var shown = CombineRewards(rewards, combineByType: true);

        Assert.Equal(Ids(rewards), Ids(shown));

        static IEnumerable<string> Ids(IEnumerable<IRewardInfo> infos) =>
            infos.Cast<AbstractRewardInfo>().Select(info => info.Reward.GetID());
    }

    /// <summary>
    /// Equal resources are added up, 100 + 50 gold. Ten copies of the monster count both under
    /// their rarity and in the total, the equipment total is present even at zero, and the arena
    /// has no entry.
    /// </summary>
    [Fact]
    public void A_claim_is_reported_by_kind() => Assert.Equal(
        new Dictionary<string, int> { ["gold"] = 150, ["exp"] = 4, ["souls_common"] = 10, ["souls_total"] = 10, ["equip_total"] = 0 },
        JourneyStatisticController.CreateRewardsInfo(
            Rewards("resource gold 100", "rank exp 4", "monster 1 10", "resource gold 50", "arena quay 1")));

    /// <summary>
    /// Cells 4 and 9 are bosses and close the sections 0 to 4 and 5 to 9. A player at 2 does not
    /// see b in the same section, and one at 6 does not see a and c. A player on the boss cell 4
    /// sees both groups. The friend on the boss is in no group, and a, who is in both lists,
    /// appears once.
    /// </summary>
    [Theory]
    [InlineData(2, "6:a,c")] // the player's own section is empty
    [InlineData(6, "2:b")]
    [InlineData(4, "2:b 6:a,c")]
    public void Friends_on_the_map_are_grouped_by_cell_outside_the_players_section(int playerId, string expected)
    {
        var mates = new SectorMatesCollection([new("a", 6, 1), new("b", 2, 1), new("on the boss", 4, 1)], [new("a", 6, 1), new("c", 6, 1)]);
        var groups = SectorMatesController.Group(mates, [.. Enumerable.Range(0, 10).Select(i => i is 4 or 9)], playerId);
        Assert.Equal(
            expected,
            string.Join(' ', groups.Select(group => $"{group[0].CellId}:{string.Join(',', group.Select(mate => mate.ProfileId))}")));
    }

    [Fact]
    public void Offers_keep_to_their_limits_and_an_unreadable_date_counts_as_never()
    {
        var key = ProfileHandler.AccountUniquePrefsKey("last_gem_fund_push_date");
        // Text that is no date must not block the offer or throw; the first push then overwrites
        // it with the server's time.
        Preferences.SetString(key, "soon");
        var switcher = new JourneyWindowSwitcher();
        switcher.Init(null!, null!, null!, null!, null!, null!, null!, null!, Stub.Of<IGemFundWindowController>());
        // Two pushes are allowed per session and one in a row. Opening a sector lifts the second
        // limit but not the first, which is why the loop runs twice and the check after it fails
        // despite the newly opened sector.
        var pushes = new JourneyPushWindowsHandler(
            switcher, Stub.Of<IJourneyDateTimeModule>(("ServerNow", new DateTime(2026, 3, 2))),
            Stub.Of<IJourneyPushWindowsConstants>(("MaxJourneyWindowPushPerSession", 2), ("JourneyWindowPushInARow", 1)));
        pushes.SetGemFundController(Stub.Of<IGemFundController>(("CanPushGemFund", true)));
        var actions = new GemFundWindowActions(null, null, null, null);

        for (var push = 0; push < 2; push++)
        {
            Assert.True(pushes.CanPushGemFundOnCompleteLevel());
            pushes.PushGemFundOnLevelComplete(actions, null);
            Assert.False(pushes.CanPushGemFundOnCompleteLevel());
            pushes.RegisterJourneySectorOpen();
        }

        Assert.False(pushes.CanPushGemFundOnCompleteLevel());
        // Callers have to ask first: a push beyond the limit throws and is not silently skipped.
        Assert.Contains(
            "per session", Assert.Throws<InvalidOperationException>(() => pushes.PushGemFundOnLevelComplete(actions, null)).Message);
        Assert.StartsWith("2026-03-02T", Preferences.GetString(key, ""));
    }

    /// <summary>
    /// A text without exactly three parts gives the default cell, so a typing error in a test row
    /// shows up as a wrong cell and not as an exception.
    /// </summary>
    private static Cell Parse(string text) =>
        text.Split('_').Select(int.Parse).ToArray() is [var island, var sector, var id] ? new(island, sector, id) : default;

    private static ISectorCellData Row(Cell cell) =>
        Stub.Of<ISectorCellData>(("Island", cell.Island), ("Sector", cell.Sector), ("Id", cell.Id));

    /// <summary>
    /// The words are kind, id and count, parted by single spaces; an id may therefore hold
    /// semicolons but no space.
    /// </summary>
    private static List<IRewardInfo> Rewards(params string[] rewards) =>
        [.. rewards
            .Select(reward => reward.Split(' '))
            .Select(words => new AbstractRewardInfo(RewardFactory.CreateReward(words[0], words[1], words[2])))];
}
