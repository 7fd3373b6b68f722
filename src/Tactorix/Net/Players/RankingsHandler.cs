using Tactorix.Config.GameConstants;

namespace Tactorix.Net.Players;

/// <summary>The rankings, each kept until its table says that it is old.</summary>
public sealed class RankingsHandler : MvlHandler<RankingsHandler>
{
    private static readonly IReadOnlyDictionary<RankingType, string> Paths = new Dictionary<RankingType, string>
    {
        [RankingType.PvpWorld] = "ratings/get_by_pvp",
        [RankingType.PvpCountry] = "ratings/get_pvp_by_country",
    };

    private readonly Dictionary<RankingType, Ranking> _rankings = [];

    /// <summary>Whether the last answer was a failure.</summary>
    public bool IsRankingError { get; private set; }

    protected override IReadOnlyDictionary<string, CallRules> Calls { get; } =
        Paths.Values.ToDictionary(path => path, _ => CallRules.Retry | CallRules.IgnoreErrors);

    /// <summary>The ranking as it was answered last, or null. An old one is asked for again.</summary>
    /// <param name="onComplete">Runs when a new answer has come, also after a failure.</param>
    public RankingTable? GetRankings(RankingType type, Action? onComplete = null, bool forceLoad = false)
    {
        if (forceLoad || IsOld(type))
            Load(type, onComplete);
        return Of(type).Table;
    }

    public bool IsWaitingForResponse(RankingType type) => Of(type).Waiting.Count > 0;

    private bool IsOld(RankingType type)
    {
        var interval = InfraConstants.GetRankingRequestInterval(type);
        return Of(type).Answered is not { } answered || interval < 0 || (DateTimeModule.ServerNow - answered).TotalSeconds > interval;
    }

    private void Load(RankingType type, Action? onComplete)
    {
        var ranking = Of(type);
        ranking.Waiting.Add(onComplete ?? (() => { }));
        if (ranking.Waiting.Count > 1)
            return; // the same answer serves all
        if (!Paths.TryGetValue(type, out var path))
        {
            Answer(null); // there are no friends and no guilds to rank
            return;
        }
        Post<RankingsResponse>(path, (error, answer) =>
        {
            IsRankingError = !error.noError;
            answer?.result?.top.Sort((a, b) => a.position.CompareTo(b.position));
            Answer(answer?.result);
        });

        void Answer(RankingTable? table)
        {
            (ranking.Table, ranking.Answered) = (table, DateTimeModule.ServerNow);
            List<Action> waiting = [.. ranking.Waiting];
            ranking.Waiting.Clear();
            waiting.RunAll();
        }
    }

    private Ranking Of(RankingType type)
    {
        if (!_rankings.TryGetValue(type, out var ranking))
            _rankings[type] = ranking = new();
        return ranking;
    }

    private sealed class Ranking
    {
        public RankingTable? Table { get; set; }

        /// <summary>By the server's clock; failures count too.</summary>
        public DateTime? Answered { get; set; }
        public List<Action> Waiting { get; } = [];
    }
}
