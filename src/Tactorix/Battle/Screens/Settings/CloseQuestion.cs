using Tactorix.Match;
using Tactorix.Meta.Hub;

namespace Tactorix.Battle.Screens.Settings;

/// <summary>
/// Asks a player who closes the game's window during a match, and says what becomes of it: the server goes on with it, but a match on
/// this device ends.
/// </summary>
internal static class CloseQuestion
{
    /// <summary>Returns false to let the window close: there is nothing to say, or it was said, and the player closes it once more.</summary>
    public static bool Ask()
    {
        if (TwoButtonWindow.IsAsking(Engine.Quit))
            return TwoButtonWindow.instance.IgnoresPress(); // nobody has read it within a double click
        if (Locator.GetService<IMatchWindows>() is not { IsBusyWithError: false } windows
            || windows is { IsOutsideBattle: true, IsInLobby: false }
            || Locator.GetService<IBattleController>()?.GetCurrentMatch() is not { } match
            || !BaseDeferred.IsPending(match.GetTurnController().OnMatchComplete()))
            return false;
        Show(matchGoesOn: match is ServerMatch { IsOnline: true });
        return true;
    }

    internal static void Show(bool matchGoesOn) => TwoButtonWindow.ShowWarningWindow(
        TwoButtonSettingsWindowFabric.Question(
            "#exit_match_title", matchGoesOn ? "#exit_match_goes_on" : "#exit_match_ends", "#exit_app_on_ok", "#exit_app_on_cancel"),
        Engine.Quit, null, null);
}
