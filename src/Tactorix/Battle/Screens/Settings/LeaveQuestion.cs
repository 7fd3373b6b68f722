using Tactorix.Battle.Data.Modes;
using Tactorix.Match;
using Tactorix.Meta.Hub;

namespace Tactorix.Battle.Screens.Settings;

/// <summary>Asks whether the player really wants to leave the match, which is lost then.</summary>
internal static class LeaveQuestion
{
    public static void Ask(IBattleController battles)
    {
        var isPve = battles.GetCurrentMatch()?.GetModeDataProvider().modeType == ModeType.PVE;
        Locator.GetService<IWarnings>()?.ShowWarningWindow(
            isPve ? WarningState.LeavePveMatch : WarningState.LeaveMatch,
            () => battles.LeaveMatch(isSurrender: true, releaseQuests: true));
    }
}
