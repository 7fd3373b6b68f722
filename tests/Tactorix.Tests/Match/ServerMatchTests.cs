/*
 * Plays matches through a ServerMatch whose other end is the scripted Side, and checks what the
 * player sees, what is requested and which events and quests follow. The test class is its own
 * match type: StartMatch calls back into CreateMatch, which builds the match on Side and enters
 * it. Join fills the lobby and StartFight walks the round from preparation into the fight, so they
 * run in that order. After that, Frames lets time pass, while Side.End, Side.Tell and Side.Close
 * speak for the match side.
 */
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.View;
using Tactorix.Match;
using Tactorix.Match.Headless;
using Tactorix.Match.Transport;
using Tactorix.Match.Transport.Records;
using Tactorix.Meta.Quests;
using Tactorix.Net;

namespace Tactorix.Tests.Match;

/// <summary>A match from its lobby to its end.</summary>
public sealed class ServerMatchTests : MatchTest, IMatchType
{
    private readonly BattleController _battles;

    public ServerMatchTests()
    {
        Participants.Dispose(); // the match makes its own
        Place<Initializer>();
        _battles = new(controller => new UnseenBattle(controller));
    }

    /// <summary>
    /// Looked up anew at each use, so it needs a successful Join first; before that there is no
    /// current match and the suppressed null would throw.
    /// </summary>
    private IMatch Match => _battles.GetCurrentMatch()!;

    private IParticipantController LocalPlayer => Match.GetParticipants().GetLocalParticipantController()!;

    /// <summary>
    /// The result is requested twice: ending in False as soon as the fight is computed, before a
    /// frame has passed, and ending in True once it has been shown. Coins stay at 10 until the
    /// second one.
    /// </summary>
    [Fact]
    public void The_fight_that_is_shown_ends_as_it_was_computed()
    {
        Join();
        StartFight();

        var expected = Assert.Single(Side.Requests, request => request.StartsWith("BattleResult"));
        Assert.EndsWith("False", expected);
        Assert.Equal(10, LocalPlayer.GetParticipant().GetCoins());

        Frames(60 * 50);

        var shown = Assert.Single(Side.Requests, request => request.EndsWith("True"));
        // Swapping the flag must give the same text, so the battle and the winner may not change
        // between computing and showing.
        Assert.Equal(expected.Replace("False", "True"), shown);
        // The request names the winner, so finding Me in it means a win: 10 + 4 + 3 = 17 coins,
        // against 10 + 4 + 1 = 15 after a loss.
        Assert.Equal(10 + 4 + (shown.Contains(Me) ? 3 : 1), LocalPlayer.GetParticipant().GetCoins());
    }

    /// <summary>
    /// Two seconds are too short for this fight, yet the last request must still name the computed
    /// winner. The expected text is taken before the frames run, because they add the second
    /// request.
    /// </summary>
    [Fact]
    public void A_fight_that_could_not_be_shown_to_its_end_ends_as_computed()
    {
        Join();
        StartFight(duration: 2);
        var expected = Side.Requests[^1];

        Frames(60 * 3);

        Assert.Equal(expected.Replace("False", "True"), Side.Requests[^1]);
        // Either winner is accepted, since the test is about agreement between the two requests
        // and not about who is stronger.
        Assert.Matches($"BattleResult b1 ({Me}|{Foe}) False", expected);
    }

    /// <summary>
    /// The phase timer is finished after 115 frames while the field is still in battle; ten frames
    /// later the field has stopped too. This pins the order: the view outlasts the timer, but not
    /// by much.
    /// </summary>
    [Fact]
    public void A_fight_that_runs_out_of_time_is_shown_to_its_last_second()
    {
        Join();
        StartFight(duration: 2);

        Frames(115);
        Assert.True(Match.GetTurnController().GetCurrentPhase().GetTimer()!.IsFinished());
        Assert.True(_battles.GetFieldController()!.InBattle());
        Frames(10);
        Assert.False(_battles.GetFieldController()!.InBattle());
    }

    [Fact]
    public void A_fight_that_the_server_ends_while_it_is_shown_counts_like_any_other()
    {
        var deeds = new List<QuestType>();
        // Records the first argument of each RegisterDelayed call in order of arrival. It is
        // registered before Join so that nothing the match reports is missed.
        Locator.Register(Stub.Of<IBattleQuests>(("RegisterDelayed", with =>
        {
            deeds.Add((QuestType)with[0]!);
            return null;
        })));
        Side.connectionType = ConnectionType.Server; // a match on the device waits for its player
        // One foe against the two units of the player makes this a win, which WinFight and
        // KillEnemy below rely on.
        Join(foes: "8@1:1");
        StartFight();
        Frames(30);

        // Comes after 30 frames, while the fight is still being shown, so the quests below must be
        // counted by the ending itself. The list is compared in order.
        Side.End(RoundPhases.Fight);

        Assert.Equal(
            [
                QuestType.GetCoinsForStreak, QuestType.GetCoinsForInterest, QuestType.WinFight,
                QuestType.DamageToEnemyWarlord, QuestType.StreakReached, QuestType.KillEnemy,
            ],
            deeds);
    }

    [Fact]
    public void After_a_reconnect_the_result_counts_at_once()
    {
        var deeds = new List<QuestType>();
        Locator.Register(Stub.Of<IBattleQuests>(("RegisterDelayed", with =>
        {
            deeds.Add((QuestType)with[0]!);
            return null;
        })));
        Join(foes: "8@1:3 13@2:3");
        StartFight(isReconnect: true);
        Frames(2);

        // With isReconnect the fight is not replayed: the single result request already ends in
        // True after two frames, and no earlier one ends in False.
        Assert.Equal($"BattleResult b1 {Foe} True", Assert.Single(Side.Requests, request => request.StartsWith("BattleResult")));
        Assert.DoesNotContain(QuestType.KillEnemy, deeds); // they are all alive, though the board is empty

        Side.End(RoundPhases.Fight);
        Side.Start(RoundPhases.Fight, isReconnect: true); // the line was lost once more before the others had finished
        Frames(2);
        // Assert.Single demands exactly one match, so a second reconnect into the same fight must
        // not count the quests again.
        Assert.Single(deeds, QuestType.StreakReached);
        Assert.Single(deeds, QuestType.GetCoinsForInterest);
    }

    [Fact]
    public void Phases_follow_the_match_side()
    {
        Join();
        var turns = Match.GetTurnController();
        var phases = new List<PhaseType>();
        // Subscribed after Join, so the list holds the phases that StartFight and the later
        // reports bring about.
        turns.OnPhaseStarted += phase => phases.Add(phase.PhaseType);

        StartFight();
        Side.Start(RoundPhases.Fight); // reported twice
        // Round() builds a fresh record; index 1 is b1, the battle in which Me fights.
        var battle = Round().battles[1];
        battle.state = SocketsBattleState.Finished;
        battle.winner = Foe;
        Side.Tell(battle); // which begins the gap already
        Assert.Equal(BattleResultEnum.LOSE, turns.GetBattleInfo().GetBattleResult());
        Side.End(RoundPhases.Fight);
        Side.Start(RoundPhases.FightToPrepareGap);
        Side.End(RoundPhases.FightToPrepareGap);

        // Each phase appears once: the repeated start of the fight adds none, and neither does the
        // gap reported after the finished battle has already opened it.
        Assert.Equal([PhaseType.Prepare, PhaseType.BattleStartGap, PhaseType.Battle, PhaseType.BattleEndGap], phases);
        Assert.Equal(PhaseType.Empty, turns.GetCurrentPhase().PhaseType);
    }

    [Theory]
    [InlineData(1, ResultType.Victory)]
    [InlineData(2, ResultType.Defeat)]
    public void A_match_that_has_ended_is_left(int place, ResultType expected)
    {
        Join();
        ResultType? result = null;
        Match.OnMatchFinished += end => result = end.Result;

        Side.End(place);
        Frames(2);

        Assert.Equal(expected, result);
        Assert.False(_battles.IsInMatch());
        // No listener may be left on Side, or a match that is over would go on reacting to it.
        Assert.Equal(0, Side.Listeners);
    }

    [Fact]
    public void A_result_counts_no_more_once_an_error_has_stopped_the_game()
    {
        // Stands in before the match exists, so the error window counts as shown when the end
        // arrives; raising OnMatchFinished would then fail the test.
        Locator.Register(Stub.Of<INetworkErrorWindow>(("IsShown", true)));
        Join();
        Match.OnMatchFinished += _ => Assert.Fail("The game has stopped.");

        Side.End(place: 1);
    }

    [Fact]
    public void A_surrender_still_hears_its_result()
    {
        Join();
        ResultType? result = null;
        Match.OnMatchFinished += end => result = end.Result;

        // Leaving sends the request but keeps the match listening, so the place reported
        // afterwards still becomes a Defeat. The listeners are gone once that result has been
        // heard.
        _battles.LeaveMatch(isSurrender: true, releaseQuests: true);
        Assert.Equal("LeaveMatch True False", Side.Requests[^1]);
        Side.End(place: 5);

        Assert.Equal(ResultType.Defeat, result);
        Assert.Equal(0, Side.Listeners);
    }

    [Fact]
    public void A_match_on_this_device_that_breaks_is_lost()
    {
        Join();
        ResultType? result = null;
        // A broken connection is reported through OnMatchFailed, not OnMatchFinished, with a
        // result of its own.
        Match.OnMatchFailed += end => result = end.Result;

        Side.Close(ConnectionCloseReason.Unknown);

        Assert.Equal(ResultType.Failed, result);
        Assert.False(_battles.IsInMatch());
        Assert.Equal(0, Side.Listeners);
    }

    [Fact]
    public void A_lobby_that_refuses_leaves_nobody_waiting()
    {
        var failed = false;
        // Calls StartMatch directly, because Join would go on to fill the lobby that is refused
        // here.
        _battles.StartMatch(this, 1, false).Fail(() => failed = true);

        Side.Answer.Reject();

        Assert.True(failed);
        Assert.Equal(0, Side.Listeners);
    }

    /// <summary>
    /// Called by StartMatch. The mode comes from the fixture, so modeId and the lock flag have no
    /// effect here.
    /// </summary>
    IPromise<IMatch> IMatchType.CreateMatch(
        IBattleController battles, IBattleVisualController visual, int modeId, bool ignoreLockIfNeeded) =>
        new ServerMatch(Side, Me, Mode, new LocalTimeProvider(Mode), new SeedRandomProvider(), battles).Enter();

    /// <summary>
    /// The player is in b1 against Foe, while b0 sets a clone of Foe against someone else. Tests
    /// that expect "b1" or index 1 depend on this order.
    /// </summary>
    private static SocketsRoundData Round() => new()
    {
        round_id = 1,
        battles =
        [
            new() { id = "b0", opponents = [Foe, "x"], clone_id = Foe, seed = "q" },
            new() { id = "b1", opponents = [Foe, Me], seed = "seed" },
        ],
    };

    /// <summary>
    /// StartMatch must come first, since the match it enters is what hears the lobby data told
    /// here. Foes can be varied to decide who wins.
    /// </summary>
    private void Join(string foes = "8@1:1 13@2:1")
    {
        _battles.StartMatch(this, ModeType.Classic, false);
        Side.Tell(new SocketsMatchData
        {
            match_id = "m", match_mode_id = 1,
            players = new()
            {
                [Me] = Record(Me, "8@1:1 13@2:1", slots: 3, hp: 30),
                [Foe] = Record(Foe, foes, slots: 3),
            },
        });
    }

    private void StartFight(bool isReconnect = false, int duration = 45)
    {
        Side.Tell(Round());
        Side.Start(RoundPhases.Prepare);
        Side.End(RoundPhases.Prepare);
        Side.Start(RoundPhases.PrepareToFightGap, 2);
        // The opponent must be known in the gap already, before the fight begins.
        Assert.Equal(Foe, Match.GetTurnController().GetCurrentPhase().GetOpponentController()!.GetParticipant().GetUid());
        Side.Start(RoundPhases.Fight, duration, isReconnect);
    }
}
