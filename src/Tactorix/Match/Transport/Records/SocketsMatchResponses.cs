using MessagePack;

namespace Tactorix.Match.Transport.Records;

// The answers to everything else.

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
    public SocketsLatencyCheckRequestData? request { get; set; }
}

/// <summary>Where a running match is.</summary>
[MessagePackObject(keyAsPropertyName: true)]
public sealed class SocketsMatchStep
{
    /// <summary>Seconds left of the phase.</summary>
    public int duration { get; set; }
    public RoundPhases id { get; set; }

    /// <summary>Nobody reads it.</summary>
    public int state { get; set; }
}
