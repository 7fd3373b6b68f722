using MessagePack;
using Tactorix.Player;

namespace Tactorix.Match.Transport.Records;

/// <summary>Base of a match server's messages, and the message itself when it has no other data.</summary>
[MessagePackObject(keyAsPropertyName: true)]
public class SocketsServerMessage
{
    /// <summary>Rises by one with each counted message; -1 is not counted.</summary>
    public int match_revision { get; set; } = -1;
}

[MessagePackObject(keyAsPropertyName: true)]
public sealed class SocketsServerAddPlayerData : SocketsServerMessage
{
    public SocketsPlayerData? player { get; set; }
}

[MessagePackObject(keyAsPropertyName: true)]
public sealed class SocketsServerRoundStartedData : SocketsServerMessage
{
    public SocketsRoundData? round { get; set; }
}

[MessagePackObject(keyAsPropertyName: true)]
public sealed class SocketsServerPrepareStartedData : SocketsServerMessage
{
    /// <summary>By profile id.</summary>
    public Dictionary<string, SocketsPlayerShopData> shops { get; set; } = [];

    /// <summary>Seconds, as below.</summary>
    public int duration { get; set; }
}

[MessagePackObject(keyAsPropertyName: true)]
public sealed class SocketsServerFightStartedData : SocketsServerMessage
{
    public int duration { get; set; }
}

/// <summary>The round with its results.</summary>
[MessagePackObject(keyAsPropertyName: true)]
public sealed class SocketsServerFightFinishedData : SocketsServerMessage
{
    public SocketsRoundData? round { get; set; }
}

/// <summary>The time before or after a fight begins.</summary>
[MessagePackObject(keyAsPropertyName: true)]
public sealed class SocketsServerGapStartedData : SocketsServerMessage
{
    public int duration { get; set; }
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

/// <summary>How a round has ended for all.</summary>
[MessagePackObject(keyAsPropertyName: true)]
public sealed class SocketsServerPlayerRoundResultData : SocketsServerMessage
{
    /// <summary>By profile id.</summary>
    public Dictionary<string, SocketsPlayerData> players { get; set; } = [];
    public List<SocketsBattleData> battles { get; set; } = [];
}

[MessagePackObject(keyAsPropertyName: true)]
public sealed class SocketsServerMatchFoundedResultData : SocketsServerMessage
{
    public string match_id { get; set; } = "";
}

[MessagePackObject(keyAsPropertyName: true)]
public sealed class SocketsServerErrorData : SocketsServerMessage
{
    public MatchErrorCode code { get; set; }

    /// <summary>The refused request.</summary>
    public string uid { get; set; } = "";

    /// <summary>The player's state on the server.</summary>
    public SocketsPlayerData? recover { get; set; }

    /// <summary>For a refused battle result the units that could not have won it.</summary>
    public List<string> info { get; set; } = [];
}
