/*
 * Lets computer players play whole matches without a screen and checks the state of all players in
 * every round. Play builds a match from a fixed random seed and sums up its end as text, so two
 * runs can be compared. CheckPlayer holds the rules that must be true before each fight.
 */
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Match.Headless;
using Tactorix.Match.Modes;
using Tactorix.Match.Transport;
using Tactorix.Match.Transport.Local;
using Tactorix.Match.Transport.Records;
using Tactorix.Startup;

namespace Tactorix.Tests.Match.Local;

/// <summary>Whole matches with the game's own content. A computer player who tried what is forbidden would be logged.</summary>
public sealed class ComputerMatchTests : GameTest
{
    public ComputerMatchTests() => TableReaders.ReadCompiled(BuiltContent.Tables);

    [Fact]
    public void A_match_keeps_its_rules_to_the_end_and_goes_the_same_way_again()
    {
        var first = Play(CheckPlayer);

        // The second run checks nothing, which also shows that the checks don't influence the
        // match.
        Assert.Equal(first, Play(_ => { }));
        // Exactly one player takes first place; "=10" or "=11" wouldn't match.
        Assert.Equal(1, first.Split(' ').Count(place => place.EndsWith("=1")));
    }

    private static string Play(Action<SocketsPlayerData> check)
    {
        // Set anew before anything is created, since the second run would otherwise continue the
        // random numbers of the first.
        EngineRandom.Seed(5);
        var mode = new ConfigModeDataProvider();
        mode.Init(ModeType.Classic, ignoreLockIfNeeded: true);
        var match = new ComputerMatch(mode, new DefaultRandomProvider(), new LocalServerAi(mode));
        var players = match.Data.thisMatch.players;
        match.OnPhaseStarted += phase =>
        {
            // Checked on entering this phase, for all players at once.
            if (phase == RoundPhases.PrepareToFightGap)
                Assert.All(players.Values, check);
        };
        match.Play();
        return string.Join(' ', players.Values.Select(player =>
            $"{player.profile_id}:{player.profile.hp}:{player.profile.coins}={match.Data.GetPlace(player.profile_id)}"));
    }

    private static void CheckPlayer(SocketsPlayerData player)
    {
        var (desk, hand) = (player.desk.units_position, player.hand.units_position);
        Assert.True(player.profile.coins >= 0);
        Assert.InRange(desk.Count, 1, player.desk.slots);
        Assert.True(player.desk.slots <= 9);
        // Fewer distinct places than units would mean that two units share a cell.
        Assert.Equal(desk.Count, desk.Values.Distinct().Count());
        // Catches shared places and places beyond the slots in one comparison, as either makes the
        // count smaller.
        Assert.Equal(hand.Count, hand.Values.Distinct().Count(place => place < player.hand.slots));
        // Each unit owned lies on the desk or in the hand, and in only one of them, because a
        // double key would break the equality.
        Assert.Equal(player.collection.Keys.Order(), desk.Keys.Concat(hand.Keys).Order());
        // Three equal units below grade 4 must have been merged by now; at grade 4 any number may
        // remain.
        Assert.DoesNotContain(
            player.collection.Values.CountBy(unit => (unit.monster_id, unit.grade)), same => same.Value >= 3 && same.Key.grade < 4);
    }
}
