/*
 * Checks that successive calls of GetBattleMatches on the same living players give the expected
 * pairs, with a star for a shadow.
 */
using Tactorix.Match.Transport.Local;
using Tactorix.Match.Transport.Records;

namespace Tactorix.Tests.Match.Local;

public sealed class MatchmakingTests
{
    [Theory]
    [InlineData("abcd", "a-b c-d", "a-c b-d", "a-d b-c")]
    [InlineData("abc", "a-b c-a*", "a-c b-c*", "a-b c-a*")] // one is left over and meets a shadow
    [InlineData("a", "", "", "")]
    public void Players_meet_others_in_each_round(string players, params string[] rounds)
    {
        // One instance serves all rounds, since the pairs change from call to call.
        var matchmaking = new LocalServerMatchmaking();
        var records = players.ToDictionary(id => id.ToString(), _ => new SocketsPlayerData { profile = new() { hp = 1 } });
        // Without health, this player must not appear in a pair.
        records.Add("dead", new());

        Assert.Equal(rounds, rounds.Select(_ => string.Join(' ', matchmaking.GetBattleMatches(records)
            .Select(battle => $"{battle.player1}-{battle.player2}{(battle.isPlayer2Shadow ? "*" : "")}"))));
    }
}
