using Tactorix.Battle.Simulation.Board;
using Tactorix.Match;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Battle.Screens.Rounds;

// TODO: a beginning: what the battle window needs of it.

/// <summary>What a round of a campaign fight has brought.</summary>
public sealed class PVESessionWindow : WindowScriptCore<PVESessionWindow>
{
    public override WindowType UIType => WindowType.CNVS;

    public static void ShowSessionInfo(IParticipantController participant, int round, BattleResultEnum result)
    {
    }

    /// <summary>Lets coins and slots fly to their counters; resolves when they have arrived.</summary>
    public static IPromise HideInfoAndDoTrails(
        Transform coinsTrailParent, Transform coinsTrailDestination, Transform slotsTrailParent, Transform slotsTrailDestination) => new Deferred().Resolve();
}
