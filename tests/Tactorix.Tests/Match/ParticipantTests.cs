/*
 * Checks how reports from the match side turn into participants, and what the game then shows,
 * announces and pays for them. A test builds a record, hands it over with Side.Tell and reads the
 * result from Participants or Player. Units are written as place@monster:grade, so "5@2:1" is
 * monster 2 of grade 1 on cell 5. Several tests send one report after another, because the
 * announcements and the held-back changes depend on the difference between them.
 */
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Match;
using Tactorix.Match.Participants;
using Tactorix.Match.Transport.Records;
using Tactorix.Serialization.Tables;
using Tactorix.Tests.Battle;

namespace Tactorix.Tests.Match;

/// <summary>Players as the match side reports them.</summary>
public sealed class ParticipantTests : MatchTest
{
    /// <summary>
    /// The second report has the same player id, so it must change the existing participant instead
    /// of adding another. As only the opponent is reported, there is no local controller.
    /// </summary>
    [Fact]
    public void A_report_makes_one_player_and_keeps_him_up_to_date()
    {
        Side.Tell(Record(Foe, "5@2:1", "0@1:1"));
        Side.Tell(Record(Foe, "6@2:1", "1@1:1", coins: 3));
        var foe = Assert.Single(Participants.GetParticipantControllers()).GetParticipant();

        Assert.Equal("6@2:1", Board(foe));
        Assert.Equal("1@1:1", Hand(foe));
        Assert.Equal(3, foe.GetCoins());
        Assert.Equal(PlayerStatus.Online, foe.GetCurrentPlayerStatus);
        Assert.Null(Participants.GetLocalParticipantController());
    }

    /// <summary>
    /// Comparing by health may give 0 for different players, but equality and hashing must not
    /// follow it, or a set would lose one of them.
    /// </summary>
    [Fact]
    public void Players_of_equal_health_are_two_players()
    {
        Side.Tell(Record(Me));
        Side.Tell(Record(Foe));
        var players = Participants.GetParticipantControllers().Select(controller => controller.GetParticipant()).ToList();

        Assert.Equal(0, players[0].CompareTo(players[1]));
        Assert.NotEqual(players[0], players[1]);
        Assert.Equal(2, players.ToHashSet().Count);
    }

    /// <summary>
    /// The sign of the reported number picks the type and its absolute value is the count: -2
    /// becomes LOSE with 2.
    /// </summary>
    [Theory]
    [InlineData(3, BattleResultEnum.WIN, 3)]
    [InlineData(-2, BattleResultEnum.LOSE, 2)]
    [InlineData(0, BattleResultEnum.DRAW, 0)]
    public void A_streak_has_a_sign(int streak, BattleResultEnum type, int count)
    {
        var record = Record(Me);
        record.profile.streak = streak;
        Side.Tell(record);

        var series = Player.GetParticipant().GetStreakSeries();

        Assert.Equal(type, series.streakType);
        Assert.Equal(count, series.GetStreakCount);
    }

    /// <summary>
    /// The first unit of grade 3 gives "1:3". The grade 2 unit after it is no news, as the player
    /// already has a better one. Health 0 gives "lost", and -3 does not repeat it.
    /// </summary>
    [Fact]
    public void A_participants_merge_and_defeat_are_each_announced_once()
    {
        Side.Tell(Record(Foe));
        var news = new List<string>();
        var foe = Participants.GetParticipantControllers()[0].GetParticipant();
        foe.OnMonsterMerged += (_, id, grade) => news.Add($"{id}:{grade}");
        foe.OnLose += _ => news.Add("lost");

        Side.Tell(Record(Foe, "5@1:3"));
        Side.Tell(Record(Foe, "5@1:2 6@1:3")); // has a better one
        Side.Tell(Record(Foe, "6@1:3", hp: 0));
        Side.Tell(Record(Foe, hp: -3));

        Assert.Equal(["1:3", "lost"], news);
    }

    /// <summary>
    /// The viewer's RecommendedPromote is 1 or 9, yet the result is the same: what counts is the
    /// owner's foil_promote of 3, which only the first unit's promote reaches.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(9)]
    public void Foils_are_the_same_for_viewers_of_every_league(int recommendedPromote)
    {
        // The mode table must be stored before ModeDataHelper reads it, and the helper registered
        // before Mode.Init looks up id 1.
        Store("ModesConfiguration", Rows.Of<ModeConfigData>(new { id = 1, mode_type = "Classic", include_foils = true }));
        Locator.Register<IModeDataHelper>(new ModeDataHelper(read_xml: true));
        Mode.Init(1);
        Locator.Register<IMonsterOwner>(new Battle.Player { RankedModeIsUnlocked = true, RecommendedPromote = recommendedPromote });
        var record = Record(Foe, "5@1:1 6@2:1");
        record.profile.foil_promote = 3;
        record.collection.Values.First().promote = 3;

        Side.Tell(record);

        var army = Participants.GetParticipantControllers()[0].GetParticipant().GetArmy().Values;
        Assert.Equal([1], army.Where(monster => monster.IsFoiled).Select(monster => monster.monsterId));
        // What they summon is foiled as they are.
        Assert.All(army, monster => Assert.Equal(monster.IsFoiled, MonsterDataUtils.CreateInFight(1, 1, monster.MonsterData).IsFoiled));
    }

    /// <summary>
    /// The unit that comes first in the record keeps the cell, and the other is left out with a
    /// logged message.
    /// </summary>
    [Fact]
    public void Two_units_on_one_cell_are_reported()
    {
        Side.Tell(Record(Foe, "11@1:1 11@2:1"));

        ExpectLogged("There is two monsters on position (2,3)");
        Assert.Equal("11@1:1", Board(Participants.GetParticipantControllers()[0].GetParticipant()));
    }

    /// <summary>
    /// The base is 4, and a draw pays no more, whatever the streak. Interest is a tenth, rounded
    /// down: 80 coins would give 8 but yield the limit of 3, and an empty purse yields nothing.
    /// </summary>
    [Theory]
    [InlineData(BattleResultEnum.WIN, 0, 25, 4 + 2 + 2)] // a tenth of 27 coins
    [InlineData(BattleResultEnum.WIN, 0, 80, 4 + 2 + 3)] // interest has its limit
    [InlineData(BattleResultEnum.LOSE, -3, 0, 4 + 2)] // the fourth defeat in a row
    [InlineData(BattleResultEnum.WIN, -3, 0, 4 + 2)] // its end
    [InlineData(BattleResultEnum.DRAW, 3, 0, 4)]
    public void A_battle_pays_coins_by_result_and_streak(BattleResultEnum result, int streakBefore, int coins, int paid)
    {
        var record = Record(Me, coins: coins);
        record.profile.streak = streakBefore;
        Side.Tell(record);

        Player.AddCoinsAfterBattle(result, 1);

        Assert.Equal(coins + paid, Player.GetParticipant().GetCoins());
        // The sum is asked for after the payment and must still be what was paid: 8 for a start
        // with 25 coins, though the player then has 33.
        Assert.Equal(paid, Player.GetSessionBattleCoinsInfo(result, 1).total);
    }

    /// <summary>
    /// The visual data lags behind the participant: a change that arrives after some time in the
    /// preparation is kept back until the next phase starts.
    /// </summary>
    [Fact]
    public void Changes_of_some_opponents_are_shown_after_the_preparation()
    {
        Place<Initializer>();
        // The lambda captures this variable, so assigning it changes what Turns reports. Listeners
        // hear of it only through Start, which is why the phase is set first.
        var phase = PhaseType.Prepare;
        var turns = new Turns(() => phase);
        Locator.Register<IBattleController>(Stub.Of<IBattleController>(
            ("GetCurrentMatch", Stub.Of<IMatch>(("GetTurnController", turns)))));
        var record = Record(Foe, coins: 4);
        record.profile.brisvane_mode = true;
        Side.Tell(record);
        var foe = (ServerParticipant)Participants.GetParticipantControllers()[0].GetParticipant();
        var shown = foe.GetVisualData();

        Side.Tell(WithDelay(coins: 9));
        Assert.Equal(4 + 5, shown.GetCoins()); // nothing was held back yet
        Frames(40, dt: 1);
        Side.Tell(WithDelay(coins: 1));
        Assert.Equal(9, shown.GetCoins());
        phase = PhaseType.BattleStartGap;
        turns.Start();
        Assert.Equal(1, shown.GetCoins());

        Side.Tell(Record(Foe, hp: 0));
        // The last report has no health left and does not set brisvane_mode; from then on the
        // participant serves as its own visual data.
        Assert.Same(foe, foe.GetVisualData());

        SocketsPlayerData WithDelay(int coins)
        {
            // Record makes a fresh profile each time, so the flag has to be set again on each
            // report.
            var changed = Record(Foe, coins: coins);
            changed.profile.brisvane_mode = true;
            return changed;
        }
    }

    private sealed class Turns(Func<PhaseType> phase) : ITurnController
    {
        public event Action<ITurnPhase>? OnPhaseStarted;
        public event Action? OnUpdated;

        public IModeDataProvider ModeDataProvider => null!;

        public void Start() => OnPhaseStarted?.Invoke(GetCurrentPhase());

        /// <summary>
        /// The phase is read at the time of the call, so a stub handed out earlier keeps its old
        /// PhaseType.
        /// </summary>
        public ITurnPhase GetCurrentPhase() => Stub.Of<ITurnPhase>(("PhaseType", phase()));

        public IRound? GetCurrentRound() => null;

        public IPromise OnMatchComplete() => new Deferred();

        public void MoveToNextPhase() => OnUpdated?.Invoke();

        public void EndMatch(bool isSurrender, bool isError, bool releaseQuests)
        {
        }

        public IBattleInfo GetBattleInfo() => null!;

        public IParticipantController? GetCurrentOpponent() => null;
    }
}
