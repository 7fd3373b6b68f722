using Tactorix.Player;

namespace Tactorix.Server.Profiles;

/// <summary>A player's leagues and seasons. The names are those of the JSON response.</summary>
internal sealed class PvpRecord
{
    public OnlinePlayerLeagueData player { get; set; } = new() { league = 1, last_rewarded_league = 1, new_rewarded_league = 1 };
    public SeasonStats prev_last_stats { get; set; } = new(1, 0, 0);
    public int max_league { get; set; } = 1;
    public int max_league_ever { get; set; } = 1;

    /// <summary>Whether a ranked match was played in this season.</summary>
    public bool cur_season_participation { get; set; }
}

internal sealed record SeasonStats(int league, int fame, int season);
