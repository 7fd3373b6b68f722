using Tactorix.Battle.Data.Modes;

namespace Tactorix.Net;

/// <summary>Counts the matches that this device has run itself.</summary>
public interface IMatchHandler
{
    /// <summary>Counts one that has ended, and lets the game server know unless it was a campaign fight.</summary>
    void IncrementMatch(ModeType modeType);
}
