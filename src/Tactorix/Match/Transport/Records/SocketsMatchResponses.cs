/*
 * Answers requests to join a lobby or a match, to report a battle's result and to check latency,
 * each with the request repeated inside. The sender and request ids come from
 * SocketsServerResponse. None of these kinds overrides its change properties, so reading Coins or
 * Hand here ends in the base's Missing.
 */
using MessagePack;

namespace Tactorix.Match.Transport.Records;

// The responses to all other requests.

[MessagePackObject(keyAsPropertyName: true)]
public sealed class SocketsJoinLobbyResponseData : SocketsServerResponse
{
    public SocketsJoinLobbyRequestData? request { get; set; }
}

[MessagePackObject(keyAsPropertyName: true)]
public sealed class SocketsJoinMatchResponseData : SocketsServerResponse
{
    public SocketsJoinMatchRequestData? request { get; set; }
    public SocketsJoinMatchResponseInnerData? response { get; set; }
}

[MessagePackObject(keyAsPropertyName: true)]
public sealed class SocketsJoinMatchResponseInnerData
{
    public SocketsMatchData? match { get; set; }
    public SocketsMatchStep? match_step { get; set; }
}

[MessagePackObject(keyAsPropertyName: true)]
public sealed class SocketsBattleResultResponseData : SocketsServerResponse
{
    public SocketsBattleResultRequestData? request { get; set; }
}

[MessagePackObject(keyAsPropertyName: true)]
public sealed class SocketsLatencyCheckResponseData : SocketsServerResponse
{
    /// <summary>
    /// Brings back sendDate by the client's own clock, so a round trip can be measured without both
    /// clocks agreeing.
    /// </summary>
    public SocketsLatencyCheckRequestData? request { get; set; }
}

/// <summary>Where a running match is.</summary>
[MessagePackObject(keyAsPropertyName: true)]
public sealed class SocketsMatchStep
{
    /// <summary>Seconds left of the phase.</summary>
    public int duration { get; set; }
    /// <summary>
    /// The numbers don't follow the order of play: 7 comes between 4 and 5. An absent value reads
    /// as 0, which is no phase.
    /// </summary>
    public RoundPhases id { get; set; }

    /// <summary>Not used by the client.</summary>
    public int state { get; set; }
}
