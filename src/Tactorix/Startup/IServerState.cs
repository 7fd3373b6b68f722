namespace Tactorix.Startup;

/// <summary>The server environment that the game talks to, as tables and texts need it.</summary>
public interface IServerState
{
    /// <summary>The environment's name: part of the names under which files and settings are kept.</summary>
    string GetServerStateName();

    /// <summary>Whether it is the environment of all players, and none for tests.</summary>
    bool IsRelease { get; }

    /// <summary>The environment's name towards the text service, "published" for the release server.</summary>
    string GetLocalizationState();

    /// <summary>The text service's address: scheme, host and a trailing "/".</summary>
    string GetLocalizationHost();

    /// <summary>The version of this program, as servers know it.</summary>
    string ClientVersion { get; }
}
