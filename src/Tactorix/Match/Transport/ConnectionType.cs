/*
 * Tells where a match runs and, through ConnectionClosedInfo, why its connection was closed.
 */
namespace Tactorix.Match.Transport;

/// <summary>Where a match runs.</summary>
public enum ConnectionType
{
    Server = 0,
    Local = 1,
}

public enum ConnectionCloseReason
{
    MatchEnded = 0,
    ServerError = 1,
    MatchCrashed = 2,
    Unknown = 3,
}

public sealed record ConnectionClosedInfo(ConnectionCloseReason reason);
