using Tactorix.Battle.Data.Modes;
using Tactorix.Player.Leagues;
using Tactorix.Serialization;

namespace Tactorix.Net.Matches;

/// <summary>Loads the player's season, and a match that is still running.</summary>
public sealed class FightHandler : MvlHandler<FightHandler>
{
    private const string SeasonPath = "ratings/get_season_stats";
    private const string ActiveMatchPath = "match/get_active_match";
    private const string ChangeFamePath = "pvp/change_fame";

    /// <summary>Whether the last request for a running match succeeded. Otherwise no new match may start.</summary>
    public bool IsMatchInformationReceived { get; private set; } = true;

    /// <summary>The result of a match that continued without the player; null when there was none.</summary>
    public LeavedMatchInfo? lastMatchInfo { get; set; }

    protected override IReadOnlyDictionary<string, CallRules> Calls { get; } = new Dictionary<string, CallRules>
    {
        [SeasonPath] = CallRules.Retry | CallRules.Awaited,
        [ActiveMatchPath] = CallRules.Retry | CallRules.IgnoreErrors | CallRules.Awaited,
    };

    /// <summary>Loads the season into the league module.</summary>
    /// <param name="onLoaded">Does not run when it can't be had: the error is shown then.</param>
    public void LoadSeasonStats(Action onLoaded) => Post<SeasonStatsResponse>(SeasonPath, (error, answer) =>
    {
        if (answer?.result is { } season)
        {
            LeagueModule.instance.LoadLeagueSeasonStatsInfo(season);
            onLoaded();
            return;
        }
        Link?.HandleError(error.noError ? MvlError.ServerError : error);
    });

    /// <summary>Checks whether the player has left a match that is still running.</summary>
    /// <param name="onResponse">Gets its id and mode; the id is empty when there is none or the request failed.</param>
    public void GetCurrentMatch(Action<string, ModeType>? onResponse = null) =>
        Post<CurrentMatchResponse>(ActiveMatchPath, (error, answer) =>
        {
            IsMatchInformationReceived = error.noError;
            if (!error.noError)
                Log.Error($"The request for a running match has failed: {error}");
            var match = answer?.result ?? new();
            if (!error.noError || match.leaved_match_id is { Length: > 0 })
                lastMatchInfo = match.leaved_match_info;
            onResponse?.Invoke(
                match.active_match_id ?? "",
                MyUtil.TryParseEnum<ModeType>(match.active_match_mode_id, out var mode) ? mode : ModeType.Casual);
        });

    /// <summary>For testers: changes the fame on the server.</summary>
    public void QAChangeFame(int fame_delta) => Post<ChangeFameRequest, ChangeFameResponse>(ChangeFamePath, new(fame_delta), (error, _) =>
    {
        if (error.errorType == ErrorType.FameBelowZero)
            Log.Error($"Fame below zero! {error.message}");
    });

    public sealed record LeavedMatchInfo(int delta_fame);

    private sealed record ChangeFameRequest(int delta);

    private sealed class ChangeFameResponse : MvlResponseError;

    private sealed class SeasonStatsResponse : MvlResponseError
    {
        public LeagueSeasonStatsInfo? result { get; set; }
    }

    private sealed class CurrentMatchResponse : MvlResponseError
    {
        public CurrentMatch? result { get; set; }
    }

    private sealed class CurrentMatch
    {
        public string? active_match_id { get; set; }

        /// <summary>A mode's name.</summary>
        public string? active_match_mode_id { get; set; }
        public string? leaved_match_id { get; set; }
        public LeavedMatchInfo? leaved_match_info { get; set; }
    }
}
