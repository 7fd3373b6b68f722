using Tactorix.Match.Transport.Records;

namespace Tactorix.Match.Transport.Local;

/// <summary>Decides the battles for which no player has reported a result.</summary>
public interface IBattleJudge
{
    BattleVerdict Judge(SocketsBattleData battle, IReadOnlyDictionary<string, SocketsPlayerData> players);
}

/// <param name="Winner">Empty for a draw.</param>
/// <param name="Units">The winner's surviving units.</param>
public readonly record struct BattleVerdict(string Winner, List<string> Units);

/// <summary>Tosses a coin for the victory, and another for each of the winner's units.</summary>
public sealed class CoinToss : IBattleJudge
{
    private static bool IsHeads => EngineRandom.Float(0, 1) > 0.5f;

    public BattleVerdict Judge(SocketsBattleData battle, IReadOnlyDictionary<string, SocketsPlayerData> players)
    {
        var winner = battle.opponents[IsHeads ? 0 : 1];
        return new(winner, [.. players[winner].desk.units_position.Keys.Where(_ => IsHeads)]);
    }
}
