using System.Collections;
using Tactorix.Battle.Screens.Hud;
using Tactorix.Match;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Battle.Screens.Lobby;

// TODO: a beginning: it shows nobody yet.

/// <summary>Shows who is coming to a match while it loads.</summary>
public sealed class LobbyWindow : WindowScriptCore<LobbyWindow>
{
    /// <returns>The promise that whoever shows the battle resolves when it stands.</returns>
    public static Deferred ShowMatchLoading(IBattleController battleController, int modeId, IMatchType matchType)
    {
        var shown = new Deferred();
        Initializer.instance.RunRoutine(Load(battleController, shown));
        return shown;
    }

    private static IEnumerator Load(IBattleController battles, Deferred shown)
    {
        yield return Wait.Until(() => battles.GetCurrentMatch()?.GetParticipants().GetLocalParticipantController() != null && !BaseDeferred.IsPending(shown));
        var match = battles.GetCurrentMatch()!;
        match.GetParticipants().GetLocalParticipantController()!.SetReadyToStartMatch();
        yield return Wait.Until(() => match.GetParticipants().GetParticipantControllers().All(other => other.GetParticipant().GetCurrentPlayerStatus == PlayerStatus.Online));
        BattlefieldWindow.ShowBattle(battles, showfade: true, reinit: false);
    }
}
