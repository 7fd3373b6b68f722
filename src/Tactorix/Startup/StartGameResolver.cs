using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Screens;
using Tactorix.Battle.Screens.Hud;
using Tactorix.Battle.View;
using Tactorix.Battle.View.Effects;
using Tactorix.Battle.View.Gestures;
using Tactorix.Match;
using Tactorix.Match.Transport.Online;
using Tactorix.Meta.Hub;
using Tactorix.Net.Matches;
using Tactorix.Player.Arenas;
using Tactorix.Player.Identity;
using Tactorix.Ui.Framework.Windows.Dialogs;

namespace Tactorix.Startup;

// TODO: a beginning: the tutorial will put steps of its own first.

/// <summary>Decides what the player sees when everything is loaded.</summary>
public sealed class StartGameResolver
{
    private readonly BattleController _normalBattleController = new(controller => new BattleVisualController(controller));

    /// <summary>Leads back into the match that the server still runs for the player.</summary>
    /// <param name="withoutMatch">Runs instead when there is none, or nobody says so.</param>
    public void StartGame(Action withoutMatch)
    {
        LoadingScreen.Show(); // until there is something to see
        MonsterActionListener.SetMonsterActionsEnabled(true);
        FightHandler.Instance.GetCurrentMatch((matchId, mode) =>
        {
            if (matchId.Length > 0)
            {
                Rejoin(matchId, mode);
                return;
            }
            LoadingScreen.Hide();
            withoutMatch();
        });
    }

    private void Rejoin(string matchId, ModeType mode)
    {
        Locator.Register<IBattleController>(_normalBattleController);
        var visual = _normalBattleController.GetBattleVisualController();
        var arena = ArenaDataHelper.GetDecorDataById(NameModule.instance.ArenaId) ?? ArenaDataHelper.GetDefaultArena();
        visual.StartArenaLoading(arena.Id, async: false)
            .Then(() => _normalBattleController.StartMatch(new OnlineMatchType(matchId), mode, ignoreLockIfNeeded: true)) // he is in it already
            .Then(() => visual.ShowMatch(new()))
            .Always(LoadingScreen.Hide)
            .Done(ShowBattle)
            .Fail(GoToMainWindowWithError);
    }

    private void ShowBattle()
    {
        var visual = _normalBattleController.GetBattleVisualController();
        if (_normalBattleController.GetCurrentMatch() is not { } match || visual.GetBattlefieldVisual() is not { } board)
        {
            visual.DisposeOnError(); // it has ended meanwhile, and has told the player so
            return;
        }
        FieldEffectsController.PreloadEffects();
        board.Init(_normalBattleController.GetFieldController()!, match.GetTurnController(), match.GetParticipants(), match.GetModeDataProvider(), match.GetShop());
        match.GetParticipants().GetLocalParticipantController()?.SetReadyToStartMatch(); // a match that has not begun waits for this
        BattleLauncher.PlayBattleMusic();
        BattlefieldWindow.ShowBattle(_normalBattleController, showfade: false, reinit: false);
    }

    private void GoToMainWindowWithError()
    {
        _normalBattleController.DisposeOnError();
        Locator.GetService<IMainScreens>()?.GoToMainWindow(showFade: true, showClouds: false)
            .Done(() => InfoWindow.ShowWindow(InfoWindow.Situation.reconnect_error));
    }
}
