/*
 * Carries the league record that LeagueModule takes over from the server and updates in place;
 * MessagePack uses the property names as keys, so renaming one changes the serialized form.
 */
using MessagePack;
using Tactorix.Match.Transport.Records;

namespace Tactorix.Player;

/// <summary>A player's league as the server knows it.</summary>
[MessagePackObject(keyAsPropertyName: true)]
public sealed class OnlinePlayerLeagueData
{
    public int fame { get; set; }
    public int league { get; set; }
    public int season { get; set; }
    /// <summary>
    /// Leagues above this one still owe their rewards: at 4, with 6 reached, 5 and 6 are due.
    /// </summary>
    public int last_rewarded_league { get; set; }
    public int new_rewarded_league { get; set; }

    /// <summary>Game mode to what was played there.</summary>
    [MessagePackFormatter(typeof(TextKeyedMatchCountsFormatter))]
    public Dictionary<int, ModeMatchesInfo> match_counter { get; set; } = [];
}

[MessagePackObject(keyAsPropertyName: true)]
public sealed class ModeMatchesInfo
{
    public int total_matches { get; set; }
    public int wins_matches { get; set; }
    public bool is_unlocked { get; set; }
}
