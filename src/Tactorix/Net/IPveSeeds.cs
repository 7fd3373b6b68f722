namespace Tactorix.Net;

/// <summary>Asks the game server for the seeds of campaign fights.</summary>
public interface IPveSeeds
{
    /// <summary>The answer is "0" when the server gives none.</summary>
    void GetPveSeed(Action<string> onResponse);
}
