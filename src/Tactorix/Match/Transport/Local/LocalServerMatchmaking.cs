using Tactorix.Match.Transport.Records;

namespace Tactorix.Match.Transport.Local;

/// <summary>Two players who meet. A shadow only lends its army, which fights another battle, too.</summary>
public readonly record struct BattleData(string player1, string player2, bool isPlayer1Shadow, bool isPlayer2Shadow);

/// <summary>Pairs the remaining players in each round. An odd one fights a copy of another player's army.</summary>
public sealed class LocalServerMatchmaking
{
    private int _rotationNumber;

    /// <summary>None when only one is alive.</summary>
    public List<BattleData> GetBattleMatches(IReadOnlyDictionary<string, SocketsPlayerData> players)
    {
        var battles = new List<BattleData>();
        var alive = players.Where(player => player.Value.profile.hp > 0).Select(player => player.Key).ToList();
        var waiting = new List<string>(alive);
        while (waiting.Count > 0 && alive.Count > 1)
        {
            var first = Take(waiting, 0);
            var isShadow = waiting.Count == 0;
            if (isShadow)
                waiting.Add(Take(alive.FindAll(id => id != first), _rotationNumber));
            battles.Add(new(first, Take(waiting, _rotationNumber), false, isShadow));
        }
        _rotationNumber++;
        return battles;
    }

    private static string Take(List<string> players, int number)
    {
        var index = number % players.Count;
        var taken = players[index];
        players.RemoveAt(index);
        return taken;
    }
}
