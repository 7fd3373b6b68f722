namespace Tactorix.Match;

/// <summary>What the windows show when the link to a match is lost. The screens register it; nothing is shown without it.</summary>
public interface IMatchWindows
{
    /// <summary>Another error is shown or being handled already.</summary>
    bool IsBusyWithError { get; }

    /// <summary>Whether the game's start is rejoining a match, or has just done so.</summary>
    bool IsRejoining { get; }

    /// <summary>The player sees the hub or the lobby, not the battle.</summary>
    bool IsOutsideBattle { get; }

    /// <summary>The player waits in the lobby for the match to begin.</summary>
    bool IsInLobby { get; }

    /// <summary>Goes to the hub and reports there that the match is lost. Resolves after that.</summary>
    IPromise LeaveBattleWithError();

    /// <summary>Goes to the hub and reports there that the match has ended meanwhile. Resolves after that.</summary>
    IPromise LeaveEndedMatch();

    /// <summary>Shows the campaign's map again, and reports there that the fight could not begin.</summary>
    void ReturnToMap();

    /// <summary>Offers to restart the game and, if possible, to try again.</summary>
    void ShowReconnect(Action? onTryAgain);

    /// <summary>Covers the battle until the connection is back.</summary>
    void ShowLoading();

    void HideLoading();

    /// <summary>Lets all buttons work again.</summary>
    void ReleaseButtons();
}
