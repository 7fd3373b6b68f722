namespace Tactorix.Net;

/// <summary>The game server that the player is logged in to.</summary>
public interface IServerSession
{
    string SessionId { get; }

    /// <summary>Its host, for matches too.</summary>
    string Host { get; }

    bool IsSecure { get; }

    /// <summary>Names the tables that the client plays by.</summary>
    string ConfigsContext { get; }

    /// <summary>Resolves when the server responds.</summary>
    IPromise CheckInternetConnection();

    /// <summary>Resolves with the id of the match that the player is in, empty for none. Rejects when the server doesn't say.</summary>
    IPromise<string> FindRunningMatch();
}
