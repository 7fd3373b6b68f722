namespace Tactorix.Net;

/// <summary>Asks the game server for the seeds of campaign fights.</summary>
public interface IPveSeeds
{
    /// <summary>The callback gets "0" when the server returns no seed.</summary>
    void GetPveSeed(Action<string> onResponse);
}
