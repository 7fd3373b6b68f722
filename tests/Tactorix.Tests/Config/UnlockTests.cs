/*
 * Checks the conditions that open parts of the game, from a single UnlockData through lists and
 * expressions to named expressions and recorded features. The constructor registers a fake player
 * and fixed tutorials in the Locator, and conditions consult them when they are asked, so a test
 * can change _player and ask the same condition again. Named expressions and features come from
 * tables, which have to be stored and then loaded by building their helper before the check.
 */
using Tactorix.Config.Unlocks;
using Tactorix.Events.BattlePass;
using Tactorix.Meta.Tutorial;
using Tactorix.Player;
using Tactorix.Serialization.Tables;

namespace Tactorix.Tests.Config;

public class UnlockTests : TableTest
{
    private readonly FakePlayer _player = new();

    public UnlockTests()
    {
        Locator.Register<IPlayerProgress>(_player);
        Locator.Register<ITutorialProgressProvider>(new Tutorials());
    }

    /// <summary>
    /// The player is in league 3: min_league includes the limit, max_league does not, so 4 is met
    /// and 3 is not.
    /// </summary>
    [Theory]
    [InlineData("min_league", "3", true)]
    [InlineData("min_league", "4", false)]
    [InlineData("max_league", "4", true)]
    [InlineData("max_league", "3", false)]
    [InlineData("min_gems", "1e3", false)]
    [InlineData("min_mode_games_played", "10_2", true)] // ten matches in mode 2
    [InlineData("min_mode_games_played", "10_0", false)]
    [InlineData("min_casual_and_tutor_games_played", "8", true)]
    [InlineData("tutorial_completed", "intro", true)]
    [InlineData("tutorial_not_started", "intro", false)]
    [InlineData("full_tutorial_completed", "False", true)]
    [InlineData("has_premium_battlepass", "false", true)]
    [InlineData("has_battlepass_id", "1", false)]
    [InlineData("start_date", "01.01.2020 00:00:00", true)]
    [InlineData("start_date", "01.01.2030 00:00:00", false)]
    [InlineData("coming_soon", "0", false)]
    [InlineData("min_sector", "0", false)] // no campaign yet
    [InlineData("max_sector", "99", false)]
    [InlineData("None", "", true)]
    public void A_condition_follows_the_player(string type, string value, bool met)
    {
        // A fixed server time keeps 2020 in the past and 2030 in the future, whatever the
        // machine's clock says.
        DateTimeModule.SyncServerTime(new DateTime(2026, 5, 1));

        // Conditions with a truth value compare it with the player's state: "False" is met because
        // the tutorials are not all completed, and "false" because there is no battle pass.
        Assert.Equal(met, new UnlockData(type, value).IsUnlocked());
    }

    [Fact]
    public void The_battle_pass_is_asked_at_the_moment_of_use()
    {
        // Both conditions are built before a battle pass controller exists and are not met. After
        // the registration the same objects are met, so they must not keep an earlier answer.
        var (step, premium) = (new UnlockData("min_battlepass_step", "5"), new UnlockData("has_premium_battlepass", "true"));
        Assert.False(step.IsUnlocked());
        Assert.False(premium.IsUnlocked());

        var progress = Stub.Of<IBattlePassUserData>(("battlePassLevel", 5));
        var pass = Stub.Of<IBattlePass>(("IsPremium", true), ("GetData", Stub.Of<IBattlePassData>(("ID", 7))));
        Locator.Register(Stub.Of<IBattlePassController>(("GetCurrentBattlePass", pass), ("GetUserData", progress)));
        Assert.True(step.IsUnlocked());
        Assert.True(premium.IsUnlocked());
        Assert.True(new UnlockData("has_battlepass_id", "7").IsUnlocked());
    }

    /// <summary>
    /// The constructor itself throws: a decimal comma is no number, and type names are matched with
    /// their case.
    /// </summary>
    [Theory]
    [InlineData("min_gems", "1,5", "cant parse unlock_value = 1,5 to float")]
    [InlineData("Min_gems", "1", "cant parse unlock_type = Min_gems to UnlockType")]
    [InlineData("min_monster_grade", "2", "min_monster_grade is not supported")] // else it would fail in the middle of the game
    public void Bad_conditions_are_refused_when_read(string type, string value, string message) =>
        Assert.Contains(message, Assert.Throws<FormatException>(() => new UnlockData(type, value)).Message);

    [Fact]
    public void Lists_of_conditions_hold_when_all_hold()
    {
        var unlocks = UnlockDataUtils.ParseUnlockList("min_league:3, tutorial_completed:intro");

        Assert.True(UnlockDataUtils.Unlocked(unlocks));
        Assert.Equal(3, UnlockDataUtils.GetUnlockValue(unlocks, UnlockType.min_league));
        // One unmet condition locks the whole list, though the tutorial is still completed, and
        // the description is that of the unmet one.
        _player.CurLeagueNum = 2;
        Assert.True(UnlockDataUtils.IsLocked(unlocks));
        Assert.Equal("#unlock_min_league_descr", UnlockDataUtils.FirstLockDescr(unlocks));
        // A trailing comma leaves an empty condition, and below two types face a single value.
        // Both are refused, not skipped.
        Assert.Throws<FormatException>(() => UnlockDataUtils.ParseUnlockList("min_league:3,"));
        Assert.Throws<FormatException>(() => UnlockDataUtils.ParseUnlockList("min_league,min_gems", "3"));
    }

    /// <summary>
    /// Types stand before the semicolon and values after it, paired in order. League 3 is met and
    /// 500 gems are not, so &amp; fails where | holds. In the long row only the eleventh value, 9,
    /// fails; if that condition got any other value, the row would be met.
    /// </summary>
    [Theory]
    [InlineData("min_league&min_gems;3,500", false)]
    [InlineData("min_league|min_gems;3,500", true)]
    [InlineData("(min_league | min_gems) & tutorial_completed;3,500,intro", true)]
    [InlineData("min_league&min_league&min_league&min_league&min_league&min_league&min_league&min_league&min_league&min_league&min_league;1,1,1,1,1,1,1,1,1,1,9", false)]
    [InlineData("", true)]
    public void Expressions_join_conditions(string text, bool met) => Assert.Equal(met, new BinaryUnlock(text, ';').IsUnlocked());

    [Fact]
    public void Named_expressions_can_stand_for_conditions()
    {
        // "ready" names "rich" in the place of a type and repeats the name as its value. "rich" is
        // not met, but league 3 is, and one side is enough.
        Name(("rich", "min_gems", "500"), ("ready", "rich|min_league", "rich,3"));

        Assert.True(new UnlockData("ready", "ready").IsUnlocked());
        Assert.False(new UnlockData("unique_unlock", "rich").IsUnlocked());
        // An unknown name counts as locked and does not throw.
        Assert.False(UniqueUnlocks.Unlocked("unknown"));
        Assert.Equal(UnlockType.min_gems, new UnlockData("rich", "rich").UniqueType);
    }

    /// <summary>The text on closed buildings: "Opens with: ...".</summary>
    [Theory]
    [InlineData("min_gems", "10.4", "10")]
    [InlineData("tutorial_completed", "intro", "#unlock_tutorial_completed_descr_short")]
    [InlineData("min_island", "3", "#unlock_min_island_descr_short")]
    public void Each_unlock_condition_has_a_text(string type, string value, string text) =>
        Assert.Equal(text, new UnlockData(type, value).GetLocalizedValue());

    [Fact]
    public void Named_expressions_that_refer_to_each_other_in_a_circle_are_refused()
    {
        // Loading the circle passes; it is refused only when one of the names is evaluated, and
        // the message gives the path that was followed.
        Name(("a", "b", "b"), ("b", "min_league&a", "1,a"));

        Assert.Contains("refers to itself: a > b > a", Assert.Throws<InvalidDataException>(() => UniqueUnlocks.Unlocked("a")).Message);
    }

    [Fact]
    public void A_feature_is_recorded_as_opened_once_and_stays_open()
    {
        // One position across the lists is one feature. The dungeon has two conditions, and
        // coming_soon is not met, so it stays closed although league 1 is reached.
        Store("Features", new CastleConfigData
        {
            type = ["shop", "forge", "dungeon"],
            unlock_type = ["min_league", "min_league", "min_league,coming_soon"],
            unlock_value = ["3", "3", "1,0"],
            reward_for_unlock = ["", "", ""],
        });
        _ = new FeatureDataHelper(read_xml: true);
        _player.CurLeagueNum = 2;
        Assert.False(FeaturesUnlockUtils.FeatureIsUnlocked(FeatureUnlockData.FeatureType.shop));

        _player.CurLeagueNum = 3;
        Assert.True(FeaturesUnlockUtils.FeatureIsUnlocked(FeatureUnlockData.FeatureType.shop));
        Assert.True(FeaturesUnlockUtils.FeatureIsUnlocked(FeatureUnlockData.FeatureType.forge)); // recorded by its own window
        Assert.False(FeaturesUnlockUtils.FeatureIsUnlocked(FeatureUnlockData.FeatureType.dungeon));
        // League 1 is below the limit of 3, so only the recorded opening can keep the shop open.
        _player.CurLeagueNum = 1;
        Assert.True(FeaturesUnlockUtils.FeatureIsUnlocked(FeatureUnlockData.FeatureType.shop));

        Assert.Equal(["shop"], _player.Opened);
        // A feature that the table lacks counts as open, and its absence is reported.
        Assert.True(FeaturesUnlockUtils.FeatureIsUnlocked(FeatureUnlockData.FeatureType.quests));
        ExpectLogged("Have no FeatureType quests in configs");
    }

    /// <summary>
    /// Turns the rows into the columns of the table, stores them and loads them. The last step is
    /// needed, since UniqueUnlocks.Unlocked is static and gets no table passed to it.
    /// </summary>
    private static void Name(params (string Id, string Types, string Values)[] unlocks)
    {
        Store("UniqueUnlocks", new UniqueUnlocksConfigData
        {
            id = [.. unlocks.Select(u => u.Id)],
            unlock_type = [.. unlocks.Select(u => u.Types)],
            unlock_value = [.. unlocks.Select(u => u.Values)],
        });
        _ = new UniqueUnlocks(read_xml: true);
    }

    /// <summary>
    /// Knows one tutorial, "intro", both started and completed; the whole set is never completed.
    /// </summary>
    private sealed class Tutorials : ITutorialProgressProvider
    {
        public bool IsTutorialStarted(string tutorialId) => tutorialId == "intro";
        public bool IsTutorialCompleted(string tutorialId) => tutorialId == "intro";
        public bool AllTutorialsCompleted() => false;
    }
}
