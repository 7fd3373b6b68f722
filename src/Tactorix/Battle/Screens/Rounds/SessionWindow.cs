using Tactorix.Battle.Simulation.Board;
using Tactorix.Match;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Battle.Screens.Rounds;

// TODO: a beginning: what the battle window needs of it.

/// <summary>What a round has brought.</summary>
public sealed class SessionWindow : WindowScriptCore<SessionWindow>
{
    public override WindowType UIType => WindowType.CNVS;

    public static void ShowSessionInfo(IParticipantController participant, int round, BattleResultEnum result)
    {
    }

    /// <summary>Lets the coins fly to the counter; resolves when they have arrived.</summary>
    public static IPromise HideInfoAndDoTrails(Transform coinsTrailParent, Transform coinsTrailDestination) => new Deferred().Resolve();
}
