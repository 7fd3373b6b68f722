using Tactorix.Config.Pve;
using Tactorix.Journey;
using Tactorix.Match;
using Tactorix.Match.Pve;

namespace Tactorix.Ui.Framework.Windows;

public static partial class WindowSwitcher
{
    private static bool _canStartPVE = true;

    /// <summary>Whether a fight for a place on the map has begun, or is about to.</summary>
    public static bool IsInJourneyFight => !_canStartPVE;

    /// <returns>Resolves when the map is shown.</returns>
    public static IPromise GoToJourney(bool fromMainWindow)
    {
        var shown = new Deferred();
        if (Locator.GetService<IJourneyModule>() is not { } journey)
            return shown.Reject();
        journey.ShowJourney(fromMainWindow, () => shown.Resolve());
        return shown;
    }

    /// <summary>Fights for a place on the map. Only one such fight can run.</summary>
    /// <param name="onVictory">Is given what was won.</param>
    public static void GoToJourneyAndFight(ISectorCellData sectorCellData, Action<IReadOnlyList<IRewardInfo>>? onVictory, Action? onLose)
    {
        if (!_canStartPVE)
        {
            Log.Error("Cannot start pve");
            return;
        }
        var level = Locator.Require<ILevelDataHelperService>().GetLevelData(sectorCellData.LevelIdStr);
        var fight = new PveMatchLauncher().StartPveMatch(new(level, sectorCellData.RewardId));
        _canStartPVE = false;
        fight.Always(ResetData);
        fight.Done(match =>
        {
            if (match.Result == ResultType.Victory)
                onVictory?.Invoke(Locator.GetService<IJourneyModule>()?.ConvertToJourneyRewards(match.RewardController) ?? []);
            else if (match.Result == ResultType.Defeat)
                onLose?.Invoke();
        });
    }

    /// <summary>For a restart of the game.</summary>
    public static void ResetData() => _canStartPVE = true;
}
