using Tactorix.Battle.Simulation.Units;
using Tactorix.Match;
using Tactorix.Match.Headless;
using Tactorix.Match.Transport.Local;
using Tactorix.Match.Transport.Records;

namespace Tactorix.Server.Matches;

/// <summary>
/// How the battles of a round end. A person who fights alone against the computer tells it; where two don't say the same, and where
/// nobody says anything, the battle is fought here. Every client computes the same from the same armies and seed.
/// </summary>
internal sealed class BattleReports(IModeDataProvider mode, Func<string, Seat> seats) : IBattleJudge
{
    private const int MostSummoned = 16;

    private readonly FoughtBattles _fought = new(mode);
    private readonly Dictionary<(string Battle, string Player), Report> _reports = [];

    public void Clear() => _reports.Clear();

    /// <param name="isFinal">Whether the player has seen the battle to its end.</param>
    public void Note(SocketsBattleData battle, SocketsPlayerData? winner, string player, List<string> units, bool isFinal)
    {
        var summoned = 0;
        var known = units.Distinct().Where(uid => winner?.desk.units_position.ContainsKey(uid) == true)
            .Concat(units.Where(uid => uid == FightUtils.SummonMonsterUid && summoned++ < MostSummoned)).ToList();
        _reports[(battle.id, player)] = new(winner?.profile_id ?? "", known, isFinal || (_reports.GetValueOrDefault((battle.id, player))?.IsFinal ?? false));
    }

    public bool IsFinal(SocketsBattleData battle, string player) => _reports.GetValueOrDefault((battle.id, player)) is { IsFinal: true };

    public BattleVerdict Judge(SocketsBattleData battle, IReadOnlyDictionary<string, SocketsPlayerData> players)
    {
        var people = battle.opponents.FindAll(id => seats(id).IsPerson && battle.IsOwnBattleOf(id));
        var told = people.Select(id => _reports.GetValueOrDefault((battle.id, id))).OfType<Report>().ToList();
        if (told.Count > 0 && told.Count == people.Count && told.TrueForAll(report => report.IsSame(told[0])))
            return new(told[0].Winner, told[0].Units);
        if (told.Count > 1)
            Log.Warning($"{string.Join(" and ", people)} don't agree on their battle");
        return _fought.Judge(battle, players);
    }

    private sealed record Report(string Winner, List<string> Units, bool IsFinal)
    {
        public bool IsSame(Report other) => Winner == other.Winner && Units.Order().SequenceEqual(other.Units.Order());
    }
}
