namespace Tactorix.Startup;

/// <summary>The server environment that the game talks to.</summary>
public interface IServerState
{
    ServerStateData ServerState { get; }

    /// <summary>The environment's name: part of the names under which files and settings are kept.</summary>
    string GetServerStateName();

    ServerStateType ServerStateType { get; }

    bool IsDevServerState => ServerStateType == ServerStateType.Dev;

    /// <summary>Whether it is the environment of all players, and none for tests.</summary>
    bool IsRelease { get; }

    /// <summary>The environment's name in statistics.</summary>
    string ServerEnvName { get; }

    /// <summary>The environment's name towards the text service, "published" for the release server.</summary>
    string GetLocalizationState();

    /// <summary>The text service's address: scheme, host and a trailing "/".</summary>
    string GetLocalizationHost();

    /// <summary>The version of this program, as servers know it.</summary>
    string ClientVersion { get; }

    /// <summary>Switches from the release server to the test server for the next version. Returns false when there is none.</summary>
    bool DecrServerState();
}

/// <summary>Where a game server is.</summary>
/// <param name="url">Host and port.</param>
public sealed record ServerStateData(string url, bool isSecure)
{
    /// <summary>Scheme and host, without a "/" at the end.</summary>
    public string Address => (isSecure ? "https://" : "http://") + url;

    public override string ToString() => $"{url} | {(isSecure ? "Secure" : "Insecure")}";
}
