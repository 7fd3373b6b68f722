/*
 * Checks how fame decides the league, what a new league gives, and how the league table is read
 * and searched. PlayerTest builds that table: the leagues start at 0, 100, 200, 300 and 400 fame,
 * and league n allows n + 1 promotions and gives n * 10 gold when it is reached. Some tests feed
 * the league module with server data and watch its events or updates, while others ask the table
 * helper directly.
 */
using Tactorix.Battle.Data.Modes;
using Tactorix.Economy.Rewards;
using Tactorix.Player;
using Tactorix.Player.Leagues;
using Tactorix.Serialization.Tables;
using Tactorix.Tests.Battle;

namespace Tactorix.Tests.Player;

/// <summary>There are five leagues, with 100 fame from each to the next.</summary>
public sealed class LeagueTests : PlayerTest
{
    private static LeagueModule League => LeagueModule.instance;

    [Theory]
    [InlineData(1, 250, 3, "1>2 2>3")]
    [InlineData(4, 150, 2, "4>3 3>2")]
    [InlineData(5, 9999, 5, "")]
    [InlineData(3, 200, 3, "")]
    [InlineData(2, 99, 1, "2>1")]
    [InlineData(77, 400, 5, "")] // a league that has left the table
    [InlineData(0, 0, 1, "")]
    public void The_player_moves_league_by_league_to_where_his_fame_belongs(int league, int fame, int expected, string changes)
    {
        var seen = new List<string>();
        League.OnLeagueChanged += change => seen.Add($"{change.prevLeague}>{change.newLeague}");

        League.LoadLeagueSeasonStatsInfo(new() { cur_last_stats = new() { league = league, fame = fame } });

        Assert.Equal(expected, League.CurLeagueNum);
        Assert.Equal(fame, League.leaguePoints);
        Assert.Equal(changes, string.Join(' ', seen));
    }

    [Fact]
    public void The_best_league_is_remembered_when_the_player_falls()
    {
        League.LoadLeagueSeasonStatsInfo(new() { cur_last_stats = new() { league = 4, fame = 300 }, place = 7 });
        League.UpdateCurLeague(new() { league = 2, fame = 110, last_rewarded_league = 4 });
        Assert.Equal(2, League.CurLeagueNum);
        Assert.Equal(4, League.MaxReachedLeagueEver);
        // The second message has no place, and the one loaded before is kept.
        Assert.Equal(7, League.CurPlace);
    }

    [Fact]
    public void Each_new_league_is_rewarded_once()
    {
        Login();
        Locator.Register(Stub.Of<IMultichestCounter>());
        League.UpdateCurLeague(new() { league = 3, fame = 200, last_rewarded_league = 1 });
        Assert.True(Locator.Require<ILeagueModule>().NewLeagueIsFirstTime);
        // Leagues 2 and 3 lie above the last rewarded one, so they give 2 * 10 and 3 * 10 gold. On
        // top of the 500 at the start this makes the 550 in the update.
        Assert.Equal([20, 30], League.LeagueUpRewards().Select(reward => reward.Quantity));
        League.SetupPlayerLastRewardedLeague(3);
        League.TrySendLeagueUpRewardUpdateOnLoadingScreen();

        Assert.Equal(
            """LeagueUpReward {"rewards":[{"type":"resource","quantity":20,"id":"gold"},{"type":"resource","quantity":30,"id":"gold"}],"chests":[]} """
            + """info{"new_rewarded_league":3,"last_rewarded_league":1} sync{"resource":{"gold":550}}""",
            Assert.Single(Told()));
    }

    [Theory]
    [InlineData("wooden", "cards", true)]
    [InlineData("wood", "cards", false)]
    [InlineData("wooden", "card", false)]
    public void A_league_needs_its_chests(string season, string daily, bool good)
    {
        // Replaces the five leagues with a single row. The helper throws when the season chest or
        // the daily chest is not an id in the rewards table, which has only "wooden" and "cards".
        Store("Leagues", Rows.Of<LeagueConfigData>(new
        {
            id = 1, fame_needed = 0, promote_recommended = 1, promote_max = 1, amount_fame = 1,
            season_end_reward_type = "chest", season_end_reward_id = season, season_end_reward_value = 1, daily_chest = daily,
        }));
        Assert.Equal(good, Record.Exception(() => new LeagueDataHelper(read_xml: true)) == null);
    }

    [Fact]
    public void A_mode_is_opened_once()
    {
        Login();
        League.UnlockMode(ModeType.Ranked);
        League.UnlockMode(ModeType.Ranked);
        // Counting a match sends nothing by itself, so the unlock remains the only update.
        League.IncrementTotalMatches(ModeType.Tutorial);
        Assert.Equal(["""UnlockMatchModeTypes {"mode_type_ids":[2],"rewards":[],"chests":[]}"""], Told());
        Assert.True(League.GetModeMatchesInfo(ModeType.Ranked).is_unlocked);
        Assert.Equal(1, Locator.Require<IPlayerProgress>().GetMatchesPlayed(ModeType.Tutorial));
    }

    [Theory]
    [InlineData(150, 250, 2.5f, 3.5f, true)]
    [InlineData(110, 190, 2.1f, 2.9f, false)]
    [InlineData(390, 1000, 4.9f, 5.99f, true)]
    public void Fame_lies_on_one_scale_through_all_leagues(int before, int after, float from, float to, bool isUp)
    {
        Locator.Register<ILeagueModule>(Stub.Of<ILeagueModule>(("leaguePoints", before)));
        var change = new FameChangeData(after);
        Assert.Equal((from, to), change.LeagueProgressChange);
        Assert.Equal(after - before, change.FameDelta);
        Assert.Equal(isUp, change.IsLeagueUp());
    }

    [Fact]
    public void A_match_that_outlasts_its_season_counts_from_the_next_ones_start()
    {
        Login();
        League.LoadLeagueSeasonStatsInfo(new() { cur_last_stats = new() { league = 4, fame = 320 }, pvp_player = new() { season = 7 } });
        // In season 7 the change counts from the current 320. For season 8 it counts from league
        // 4's new_season_fame, (4 - 1) * 50 = 150, so 170 is a gain of 20.
        Assert.Equal(
            [(320, 30), (150, 20)],
            new FameChangeData[] { new(350, season: 7), new(170, season: 8) }.Select(change => (change.OldFame, change.FameDelta)));
    }

    [Fact]
    public void Leagues_outside_the_table_get_its_nearest_row()
    {
        // Numbers above the table give the last row, but those below the first give null.
        Assert.Equal([null, 1, 5, 5], ((int[])[0, 1, 6, 99]).Select(id => LeagueDataHelper.GetLeague(id)?.GetId()));
        Assert.Equal([null, 1, 2, 5], ((int[])[-1, 99, 100, 999]).Select(fame => LeagueDataHelper.GetLeagueByFame(fame)?.GetId()));

        var league = LeagueDataHelper.GetLeague(2)!;
        // The table's finish_match_mode is "2,rush". An entry fits by the id passed in, as 2 does
        // here, or by the name of the mode, as rush does below. Casual with id 1 fits neither.
        Assert.Equal("wooden", Chest(ModeType.Casual, 2));
        Assert.Equal("cards", Chest(ModeType.Rush, 5));
        Assert.Null(Chest(ModeType.Casual, 1));
        Assert.Equal(20, league.GetFameByPlace(2));
        // The table pays three places. Places after them up to 6 get 0, and 7 is out of range.
        Assert.Equal(0, league.GetFameByPlace(6));
        Assert.Equal(3, league.GetFreeRewardCountByPlace(2));
        Assert.Equal(0, league.GetFreeRewardCountByPlace(5));
        Assert.Throws<ArgumentOutOfRangeException>(() => league.GetFameByPlace(7));

        string? Chest(ModeType mode, int id) => league.GetMatchReward(mode, id)?.GetID();
    }

    [Fact]
    public void A_monster_finds_the_league_that_lets_it_on()
    {
        Assert.Equal(2, LeagueDataHelper.GetFirstLockedLeague(Monster(Mage, promote: 2)).GetId()); // league 1 allows 2
        // No league allows more than 6 promotions, so the search ends at the last one.
        Assert.Equal(5, LeagueDataHelper.GetFirstLockedLeague(Monster(Mage, promote: 6)).GetId());
        Assert.True(LeagueDataHelper.MonsterIsMaxLeague(Monster(Mage, promote: 6)));
    }
}
