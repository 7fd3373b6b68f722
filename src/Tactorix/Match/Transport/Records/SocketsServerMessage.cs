using MessagePack;
using Tactorix.Player;

namespace Tactorix.Match.Transport.Records;

/// <summary>Base of all that a match server says.</summary>
public abstract class SocketsServerMessage
{
    /// <summary>Rises by one with each counted message; -1 is not counted.</summary>
    public int match_revision { get; set; } = -1;
}

/// <summary>How the match has ended for one player.</summary>
[MessagePackObject(keyAsPropertyName: true)]
public sealed class SocketsServerPlayerMatchResultData : SocketsServerMessage
{
    public string profile_id { get; set; } = "";

    /// <summary>1 is the best.</summary>
    public int place { get; set; }

    /// <summary>The league record after the match.</summary>
    public OnlinePlayerLeagueData? pvp_player { get; set; }
    public bool is_surrender { get; set; }
}
