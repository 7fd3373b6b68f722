namespace Tactorix.Startup;

/// <summary>Brings the game from the version check to its hub.</summary>
public interface IGameStart
{
    /// <summary>Ends a start that is under way: an error has stopped it.</summary>
    void TryStopLoading();

    /// <summary>Drops everything of the running game and starts at the version check.</summary>
    /// <param name="reload">Whether a logged-in player continues without choosing a login.</param>
    void RestartGame(bool reload);
}
