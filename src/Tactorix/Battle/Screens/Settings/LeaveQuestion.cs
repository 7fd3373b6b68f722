using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Screens.Hud;
using Tactorix.Match;
using Tactorix.Meta.Hub;

namespace Tactorix.Battle.Screens.Settings;

/// <summary>Asks whether the player really wants to leave the match, which is lost then.</summary>
internal static class LeaveQuestion
{
    private const float PatienceForResult = 3;

    /// <param name="onLeave">Runs when the player agrees, before the match is left.</param>
    public static void Ask(IBattleController battles, Action? onLeave = null)
    {
        var isPve = battles.GetCurrentMatch()?.GetModeDataProvider().modeType == ModeType.PVE;
        Locator.GetService<IWarnings>()?.ShowWarningWindow(isPve ? WarningState.LeavePveMatch : WarningState.LeaveMatch, () =>
        {
            onLeave?.Invoke();
            battles.LeaveMatch(isSurrender: true, releaseQuests: true);
        });
    }

    /// <summary>
    /// For a player who closes the game's window. Returns false to let it close: there is nothing to ask, or the question is shown already.
    /// </summary>
    public static bool AskBeforeClosing()
    {
        if (!BattlefieldWindow.IsInstantiatedAndShown() || Locator.GetService<IWarnings>() is not { IsShown: false }
            || Locator.GetService<IMatchWindows>() is { IsBusyWithError: true }
            || Locator.GetService<IBattleController>() is not { } battles || battles.GetCurrentMatch() is not { } match
            || !match.GetModeDataProvider().CanConcede || !BaseDeferred.IsPending(match.GetTurnController().OnMatchComplete()))
            return false;
        Ask(battles, () =>
        {
            match.GetTurnController().OnMatchComplete().Done(Engine.Quit); // the result brings what the match has earned
            Initializer.WaitForSeconds(PatienceForResult, Engine.Quit);
        });
        return true;
    }
}
