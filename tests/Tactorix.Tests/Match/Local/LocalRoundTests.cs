/*
 * Drives the local server frame by frame and checks phases, battle results, health, streaks and
 * final places. Most tests call ReachFight, which brings the match to the fight of round 1, then
 * report a winner with Server.BattleResult or Data.ApplyBattleResult and let some seconds pass.
 * Listen writes the server's events into _told, and Told returns and empties that log, so each
 * check sees just what came since the one before. Listen must be called before the events that a
 * test wants to see.
 */
using Tactorix.Match.Transport;
using Tactorix.Match.Transport.Records;

namespace Tactorix.Tests.Match.Local;

/// <summary>The rounds as they are reported to a client. Frames last a second; all fights are those that the client reports.</summary>
public sealed class LocalRoundTests : LocalMatchTest
{
    private readonly List<string> _told = [];

    /// <summary>
    /// It is looked up in the current round at each use, so after a new round has begun it means
    /// another battle. A battle in which only a copy of the player's army fights is not meant.
    /// </summary>
    private SocketsBattleData MyBattle => Data.currentRound.battles.Find(battle => battle.IsOwnBattleOf(Me))!;

    [Fact]
    public void A_round_goes_through_its_phases()
    {
        Listen();
        // Joining sends nothing by itself: the events and the resolved promise come with the next
        // frame.
        var joined = Server.JoinLobby("", false, 1);
        Assert.Empty(_told);

        Frames(1);
        Assert.True(BaseDeferred.IsResolved(joined));
        Assert.Equal($"match, joined {Me}, joined {Foe}, joined {Third}, shop {Me}, shop {Foe}, shop {Third}", Told());
        Seconds(1);
        Assert.Equal($"round 1, shop {Me}, shop {Foe}, shop {Third}, Prepare 30, player {Foe}, player {Third}", Told());
        Seconds(30);
        Assert.Equal("end of Prepare, PrepareToFightGap 2", Told());
        Seconds(2);
        Assert.Equal("end of PrepareToFightGap, Fight 45", Told());
        // The fight lasts 45 seconds and end_fight_phase_delay adds 3, so it is still running
        // after 47 and ends with the 48th.
        Seconds(47);
        Assert.Empty(Told()); // the client gets some seconds more
        Seconds(1);
        Assert.Equal(
            $"round 1, player {Me}, player {Foe}, player {Third}, end of Fight, FightToPrepareGap 2, shop {Me}, shop {Foe}, shop {Third}",
            Told());
        Seconds(2);
        // There are two battles, as the third participant meets a copied army. Only the beginning
        // is compared, because the events of round 2 follow in the same text.
        Assert.StartsWith("battle Finished, battle Finished, end of FightToPrepareGap, ", Told());
        Assert.Equal(2, Data.currentRound.round_id);
    }

    [Fact]
    public void A_fight_that_was_seen_to_its_end_ends_the_phase()
    {
        ReachFight();

        // A survivor's uid counts once even if it is reported twice, while each summonMonster
        // counts, and an unknown uid adds no damage: 3 + 1 + 1 = 5, and 40 - 5 = 35.
        Server.BattleResult(
            Me, ["u_me4_3_3_1", "u_me4_3_3_1", "summonMonster", "summonMonster", "nobody"], MyBattle.id, 1, apply_now: true);
        Seconds(1);

        Assert.Equal(RoundPhases.FightToPrepareGap, Data.currentPhase);
        Assert.Equal(1, Mine.profile.streak);
        Assert.Equal(35, Data.thisMatch.players[Foe].profile.hp); // 3 for the slayer, 1 for each summoned unit
    }

    [Fact]
    public void Two_who_fall_in_one_round_with_the_same_health_get_two_places()
    {
        Begin();
        Data.currentRound.battles = [new() { id = "one", opponents = [Me, Third] }, new() { id = "two", opponents = [Foe, Third] }];
        Mine.profile.hp = Data.thisMatch.players[Foe].profile.hp = 1;

        // Each loser goes from 1 health to 0, and still they do not share a place: the first gets
        // 2 and the second 3.
        Data.ApplyBattleResult("one", Third, ["summonMonster"]);
        Data.ApplyBattleResult("two", Third, ["summonMonster"]);

        Assert.Equal([1, 2, 3], new[] { Third, Me, Foe }.Select(Data.GetPlace));
    }

    [Fact]
    public void A_fight_that_was_not_seen_to_its_end_ends_as_computed()
    {
        ReachFight();

        // With apply_now false the reported winner is not applied yet. The battle stays open until
        // the 45 + 3 seconds of the phase are over, and only then do winner and streak change.
        Server.BattleResult(Foe, [], MyBattle.id, 1, apply_now: false);
        Assert.Equal(SocketsBattleState.InBattle, MyBattle.state);
        Seconds(48);
        Assert.Equal(Foe, MyBattle.winner);
        Assert.Equal(-1, Mine.profile.streak);

        Server.BattleResult(Me, [], MyBattle.id, 1, apply_now: true); // too late
        Assert.Equal(Foe, MyBattle.winner);
    }

    [Theory]
    [InlineData(Me)]
    [InlineData(Third)]
    public void A_battle_against_a_copied_army_does_not_change_its_owners_streak(string winner)
    {
        ReachFight();
        // The third participant fights a copy of the player's army, which clone_id marks. Its
        // result comes first, so a change to the owner's streak would show in the sum: 1 is left
        // only if the player's own victory alone counts.
        Data.currentRound.battles =
        [
            new() { id = "own", opponents = [Me, Foe] }, new() { id = "lent", opponents = [Third, Me], clone_id = Me },
        ];
        Data.ApplyBattleResult("lent", winner, []);

        Server.BattleResult(Me, [], "own", 1, apply_now: true);
        Seconds(1);

        Assert.Equal(1, Mine.profile.streak);
        Assert.Equal(winner == Third ? 1 : -1, Data.thisMatch.players[Third].profile.streak);
    }

    [Fact]
    public void A_draw_harms_nobody_and_ends_the_streaks()
    {
        ReachFight();
        Mine.profile.streak = 3;
        var coins = Mine.profile.coins;

        // An empty winner means a draw. The coins were read after the round had begun, so the
        // difference is only what its end pays.
        Server.BattleResult("", [], MyBattle.id, 1, apply_now: true);
        Seconds(1);

        Assert.Equal(SocketsBattleState.Finished, MyBattle.state);
        Assert.Equal(40, Mine.profile.hp);
        Assert.Equal(0, Mine.profile.streak);
        Assert.Equal(coins + 4 + 1, Mine.profile.coins); // the round's and the interest
    }

    [Theory]
    [InlineData(false, 3)]
    [InlineData(true, 2)] // another one falls in the same round, and deeper
    public void The_match_is_over_when_the_player_falls(bool withAnother, int place)
    {
        ReachFight(players: 3);
        Listen();
        var another = Data.thisMatch.players[Third];
        Mine.profile.hp = 1;
        another.profile.hp = 1;
        var other = Data.currentRound.battles.Find(battle => battle != MyBattle)!;
        // The third participant either draws and keeps 1 health, or loses to two summoned units
        // and falls to -1. The player then falls to 0, which is place 3 in the first case, but
        // place 2 in the second, above the one who fell deeper.
        Data.ApplyBattleResult(other.id, withAnother ? Me : "", ["summonMonster", "summonMonster"]);

        Server.BattleResult(Foe, ["summonMonster"], MyBattle.id, 1, apply_now: true);
        // 100 seconds would be enough for further phases. That phase and round stay as they are
        // shows that the match has stopped.
        Seconds(100);

        Assert.Contains($"place {place}", _told);
        Assert.Equal(RoundPhases.FightToPrepareGap, Data.currentPhase);
        Assert.Equal(1, Data.currentRound.round_id);
    }

    [Theory]
    [InlineData(40, 2)]
    [InlineData(1, 2)] // the last fight has just been lost
    public void Nobody_wins_by_surrender(int health, int place)
    {
        ReachFight();
        Listen();
        Mine.profile.hp = health;
        // One summoned unit takes 1 health, so the player leaves with 39 or with 0. No frame runs
        // before the surrender, and the log must hold a single result in both cases.
        Server.BattleResult(Foe, ["summonMonster"], MyBattle.id, 1, apply_now: true);

        Server.LeaveMatch(isSurrender: true, isError: false);

        Assert.Equal($"place {place}", Told());
    }

    [Fact]
    public void Time_stands_still_during_a_pause_and_follows_the_game()
    {
        Server.JoinLobby("", false, 1);
        Seconds(2);
        Server.PauseMatch();
        // The pause is longer than the 30 seconds of Prepare, which would have ended if time had
        // gone on.
        Seconds(60);
        Assert.Equal(RoundPhases.Prepare, Data.currentPhase);

        Server.UnPauseMatch();
        Time.Scale = 2;
        // At double speed 14 seconds count as 28, short of the 30 of Prepare, and the next one
        // completes them.
        Seconds(14);
        Assert.Equal(RoundPhases.Prepare, Data.currentPhase);
        Seconds(1);
        Assert.Equal(RoundPhases.PrepareToFightGap, Data.currentPhase);

        Server.LeaveMatch(false, false);
        Seconds(60);
        Assert.Equal(RoundPhases.PrepareToFightGap, Data.currentPhase);
        Assert.Null(SceneItem.Find("[LocalMatchTimer]"));
    }

    private static void Seconds(int count) => Frames(count, dt: 1);

    /// <summary>
    /// Goes to the fight of round 1, where the player has one slayer of grade 3. With two players
    /// the third gets no health before the round begins, so that the matchmaking leaves it out.
    /// Skipping ends Prepare, and two more seconds pass the gap before the fight.
    /// </summary>
    private void ReachFight(int players = 2)
    {
        Begin("5@3:3", coins: 10);
        if (players == 2)
            Data.thisMatch.players[Third].profile.hp = 0;
        Seconds(2);
        Server.SkipPhase();
        Seconds(2);
        Assert.Equal(RoundPhases.Fight, Data.currentPhase);
        Assert.Equal(16, MyBattle.seed.Length);
    }

    private string Told()
    {
        var text = string.Join(", ", _told);
        _told.Clear();
        return text;
    }

    private void Listen()
    {
        Server.OnMatchUpdated += _ => _told.Add("match");
        Server.OnParticipantUpdated += player => _told.Add($"joined {player.profile_id}");
        Server.OnShopUpdated += (player, _) => _told.Add($"shop {player}");
        Server.OnRoundUpdated += round => _told.Add($"round {round.round_id}");
        Server.OnPlayerUpdated += (player, _) => _told.Add($"player {player}");
        Server.OnPhaseStarted += phase => _told.Add($"{phase.currentPhase} {phase.duration}");
        Server.OnPhaseFinished += phase => _told.Add($"end of {phase}");
        Server.OnBattleUpdated += battle => _told.Add($"battle {battle.state}");
        Server.OnMatchFinished += result => _told.Add($"place {result.place}");
    }
}
