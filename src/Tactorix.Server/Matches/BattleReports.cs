using Tactorix.Match;
using Tactorix.Match.Headless;
using Tactorix.Match.Transport.Local;
using Tactorix.Match.Transport.Records;

namespace Tactorix.Server.Matches;

/// <summary>
/// How the battles of a round end. Each is fought here, and that counts. The clients compute the same from the same armies and seed;
/// their reports only say when a player has seen the end, and one that differs is logged.
/// </summary>
internal sealed class BattleReports(IModeDataProvider mode) : IBattleJudge
{
    private readonly FoughtBattles _fought = new(mode);
    private readonly Dictionary<string, BattleVerdict> _verdicts = [];
    private readonly HashSet<(string Battle, string Player)> _seen = [];
    private readonly HashSet<(string Battle, string Player)> _differing = [];

    /// <summary>Call it when the fights begin: players go on buying and selling while they watch.</summary>
    public void Fight(List<SocketsBattleData> battles, IReadOnlyDictionary<string, SocketsPlayerData> players)
    {
        _verdicts.Clear();
        _seen.Clear();
        _differing.Clear();
        foreach (var battle in battles)
            _verdicts[battle.id] = _fought.Judge(battle, players);
    }

    /// <param name="isFinal">Whether the player has seen the battle to its end.</param>
    public void Note(SocketsBattleData battle, SocketsPlayerData? winner, string player, List<string> units, bool isFinal)
    {
        if (isFinal)
            _seen.Add((battle.id, player));
        var verdict = _verdicts[battle.id];
        var isSame = verdict.Winner == (winner?.profile_id ?? "") && (winner == null || units.Order().SequenceEqual(verdict.Units.Order()));
        if (!isSame && _differing.Add((battle.id, player)))
            Log.Warning($"{player} reports another end of battle {battle.id}: '{winner?.profile_id}' with {units.Count} units, not '{verdict.Winner}' with {verdict.Units.Count}");
    }

    public bool IsFinal(SocketsBattleData battle, string player) => _seen.Contains((battle.id, player));

    public BattleVerdict Judge(SocketsBattleData battle, IReadOnlyDictionary<string, SocketsPlayerData> players) => _verdicts[battle.id];
}
