/*
 * Counts a match on the device and, for a mode other than PVE, also hands the new tutorial total
 * to the profile as an update action.
 */
using Tactorix.Battle.Data.Modes;
using Tactorix.Player.Leagues;

namespace Tactorix.Net.Matches;

/// <inheritdoc/>
public sealed class MatchHandler : IMatchHandler
{
    public void IncrementMatch(ModeType modeType)
    {
        if (modeType == ModeType.PVE)
        {
            LeagueModule.instance.IncrementTotalMatches(ModeType.PVE);
            return;
        }
        LeagueModule.instance.IncrementTotalMatches(ModeType.Tutorial); // all other matches on this device count as practice
        var profile = ProfileHandler.Instance;
        var action = profile.InitAction(UpdateActionType.IncrementTutorialMatch);
        // Read after the increment above, because the action carries a total.
        profile.AddData(action, "total_matches", LeagueModule.instance.GetModeMatchesInfo(ModeType.Tutorial).total_matches);
        profile.FinishAction(action);
    }
}
