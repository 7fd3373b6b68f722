namespace Tactorix.Player.Leagues;

/// <summary>The player's standing in the season, as the game server sends it.</summary>
public sealed class LeagueSeasonStatsInfo
{
    public OnlinePlayerLeagueData pvp_player { get; set; } = new();
    public LeagueSeasonStats? prev_last_stats { get; set; }

    /// <summary>The present ones.</summary>
    public LeagueSeasonStats cur_last_stats { get; set; } = new();

    /// <summary>The highest league of this season, and of all.</summary>
    public int max_league { get; set; }
    public int max_league_ever { get; set; }
    public int cur_season { get; set; }

    /// <summary>Among all players, and among those of the league; from 1.</summary>
    public int place { get; set; }
    public int league_place { get; set; }
    public bool use_elo_system { get; set; }
    public bool elo_system_enabled { get; set; }
    public SeasonInfo? season_info { get; set; }

    /// <summary>Whether the player has played a ranked match in this season.</summary>
    public bool cur_season_participation { get; set; }
}

public sealed class LeagueSeasonStats
{
    public int league { get; set; }
    public int fame { get; set; }
    public int season { get; set; }
}

public sealed class SeasonInfo
{
    public int number { get; set; }
    public DateTime start_on { get; set; }
    public DateTime end_on { get; set; }
}
