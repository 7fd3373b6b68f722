namespace Tactorix.Net;

/// <summary>Loads the seeds of campaign fights from the game server.</summary>
public interface IPveSeeds
{
    /// <summary>The callback gets "0" when the server returns no seed.</summary>
    void GetPveSeed(Action<string> onResponse);
}
