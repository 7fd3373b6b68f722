using Tactorix.Config.GameConstants;
using Tactorix.Meta.Guilds.Requests;
using Tactorix.Serialization;
using Tactorix.Ui.Framework.Windows.Dialogs;

namespace Tactorix.Net.Players;

/// <summary>The rankings. Each is cached for the time that the constants give it.</summary>
public sealed class RankingsHandler : MvlHandler<RankingsHandler>
{
    private static readonly IReadOnlyDictionary<RankingType, string> Paths = new Dictionary<RankingType, string>
    {
        [RankingType.PvpWorld] = "ratings/get_by_pvp",
        [RankingType.PvpCountry] = "ratings/get_pvp_by_country",
        [RankingType.PvpFriends] = "ratings/get_pvp_by_friends",
        [RankingType.GuildAssortment] = "guilds/assortment",
        [RankingType.GuildRanking] = "ratings/get_guild_ratings",
        [RankingType.GuildSearch] = "guilds/search",
    };

    private readonly Dictionary<RankingType, Ranking> _rankings = [];

    /// <summary>Whether the last request failed.</summary>
    public bool IsRankingError { get; private set; }

    /// <summary>Whether the request for the world ranking has completed, even with a failure.</summary>
    public bool RankingsLoaded => Of(RankingType.PvpWorld) is { Answered: not null, Waiting.Count: 0 };

    protected override IReadOnlyDictionary<string, CallRules> Calls { get; } =
        Paths.ToDictionary(
            call => call.Value,
            call => CallRules.Retry | CallRules.Awaited | (IsOfPlayers(call.Key) ? CallRules.IgnoreErrors : CallRules.None));

    /// <summary>The last loaded ranking, or null. An outdated one is requested again.</summary>
    /// <param name="onComplete">Runs when a new response has arrived, also after a failure.</param>
    /// <param name="parametr">For a search: a part of the guild's name.</param>
    public RankingTable? GetRankings(RankingType type, Action? onComplete = null, bool forceLoad = false, string parametr = "")
    {
        if (forceLoad || IsOld(type) || parametr != Of(type).Wanted)
            Load(type, parametr, onComplete);
        return Of(type).Table;
    }

    /// <summary>The last loaded ranking, however old; null before the first response and after a failure.</summary>
    public RankingTable? GetCachedRankings(RankingType type) => Of(type).Table;

    public bool IsWaitingForResponse(RankingType type) => Of(type).Waiting.Count > 0;

    public override void ErrorHandleAction(string url)
    {
        if (Is(url, Paths[RankingType.PvpWorld]))
            InfoWindow.ShowWindow(InfoWindow.Situation.get_by_pvp_request_fail);
    }

    private static bool IsOfPlayers(RankingType type) => type is RankingType.PvpWorld or RankingType.PvpCountry or RankingType.PvpFriends;

    private bool IsOld(RankingType type)
    {
        var interval = InfraConstants.GetRankingRequestInterval(type);
        return Of(type).Answered is not { } answered || interval < 0 || (DateTimeModule.ServerNow - answered).TotalSeconds > interval;
    }

    private void Load(RankingType type, string parametr, Action? onComplete)
    {
        var ranking = Of(type);
        ranking.Wanted = parametr;
        ranking.Waiting.Add(onComplete ?? (() => { }));
        if (ranking.Waiting.Count > 1)
            return; // one request serves all callers
        if (IsOfPlayers(type))
            Post<RankingsResponse<OnlinePlayerRankingData>>(Paths[type], (error, answer) => Take(type, error, answer?.ToTable()));
        else if (type == RankingType.GuildSearch)
            Search(parametr);
        else
            AskForGuilds(type, new EmptyRequest(), table => Take(type, table.Error, table.Rows));
    }

    private void Search(string namePart) => AskForGuilds(RankingType.GuildSearch, new SearchGuildsRequest(namePart), table =>
    {
        if (Of(RankingType.GuildSearch).Wanted is var wanted && wanted != namePart)
            Search(wanted); // the player has typed on
        else
            Take(RankingType.GuildSearch, table.Error, table.Rows);
    });

    /// <summary>The game server has no guilds. If a guild server is registered, the request goes there.</summary>
    private void AskForGuilds<TRequest>(RankingType type, TRequest request, Action<(MvlError Error, RankingTable? Rows)> then)
    {
        if (Locator.GetService<IGuildServer>() is { } guilds)
            guilds.Ask<TRequest, RankingsResponse<GuildRankingData>>(Paths[type], request, Answer);
        else
            Post<TRequest, RankingsResponse<GuildRankingData>>(Paths[type], request, Answer);

        void Answer(MvlError error, RankingsResponse<GuildRankingData>? answer) => then((error, answer?.ToTable()));
    }

    private void Take(RankingType type, MvlError error, RankingTable? table)
    {
        var ranking = Of(type);
        ranking.Table = table;
        ranking.Answered = DateTimeModule.ServerNow;
        IsRankingError = !error.noError;
        List<Action> waiting = [.. ranking.Waiting];
        ranking.Waiting.Clear();
        waiting.RunAll();
    }

    private Ranking Of(RankingType type)
    {
        if (!_rankings.TryGetValue(type, out var ranking))
            _rankings[type] = ranking = new();
        return ranking;
    }

    private sealed class Ranking
    {
        /// <summary>The last search text.</summary>
        public string Wanted { get; set; } = "";

        public RankingTable? Table { get; set; }

        /// <summary>By the server's clock; failures count too.</summary>
        public DateTime? Answered { get; set; }
        public List<Action> Waiting { get; } = [];
    }
}
