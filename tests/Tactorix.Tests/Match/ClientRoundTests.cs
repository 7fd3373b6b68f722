/*
 * Tests the client's own pairing of players and its own shop, which work on records told to Side
 * without a match behind them.
 */
using Tactorix.Battle.Simulation.Board;
using Tactorix.Match;
using Tactorix.Match.ClientRounds;

namespace Tactorix.Tests.Match;

/// <summary>Rounds without a match side.</summary>
public sealed class ClientRoundTests : MatchTest
{
    [Fact]
    public void Living_players_get_a_different_opponent_each_round()
    {
        // Bob has no health left and must not be paired. That leaves five players, so one has to
        // fight a shadow, marked with an asterisk: in the first round Ann meets a copy of me42,
        // who also fights Eve.
        foreach (var id in new[] { Me, "ann", "bob", "cat", "dan" })
            Side.Tell(Record(id, hp: id == "bob" ? 0 : 40));
        Side.Tell(Record("eve"));
        var matchmaking = new LocalMatchmaking(Participants);

        Assert.Equal("me42-eve dan-cat ann-me42*", Text(matchmaking.GetBattleMatches()));
        // The second call must move on to other pairs, as the object remembers the rounds it has
        // given out.
        Assert.Equal("me42-dan eve-ann cat-ann*", Text(matchmaking.GetBattleMatches()));
    }

    [Fact]
    public void A_shop_of_its_own_keeps_its_offers_while_it_is_locked()
    {
        Side.Tell(Record(Me));
        var shop = new LocalBattleShopController(new DefaultRandomProvider(), Mode, Stub.Of<ITurnController>());
        var offers = shop.GetAvailableMonsters(Player);
        Assert.Equal(5, offers.Count);
        Assert.Equal(3, shop.GetRefreshCost()); // the first offers count as a refresh

        shop.SetShopLocked(Player, true);
        shop.Refresh(Player);
        // The same list, not just an equal one: a locked shop ignores the refresh.
        Assert.Same(offers, shop.GetAvailableMonsters(Player));

        shop.BuyMonster(offers[2]!, 2, Player, false);
        // A sale empties the place in the list already handed out, so the other offers keep their
        // index.
        Assert.Null(offers[2]);
        Assert.Single(Player.GetParticipant().GetHand());
    }

    private static string Text(List<BattleData> battles) => string.Join(' ', battles.Select(battle =>
        $"{battle.participant1.GetParticipant().GetUid()}-{battle.participant2.GetParticipant().GetUid()}{(battle.isParticipant2Shadow ? "*" : "")}"));
}
