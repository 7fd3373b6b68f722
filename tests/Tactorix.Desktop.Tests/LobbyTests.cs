/*
 * Takes the way from the hub into a match twice in one game: first with a real match, then with
 * one that can't be created. Between the two the test disposes the battle by hand, so that the
 * launcher starts from nothing. The failed attempt has to end on the window for the next match,
 * with a message, and leave no lobby behind.
 */
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Screens;
using Tactorix.Battle.Screens.Hud;
using Tactorix.Battle.Screens.Lobby;
using Tactorix.Battle.View;
using Tactorix.Foundation.Async;
using Tactorix.Foundation.Services;
using Tactorix.Match;
using Tactorix.Meta.Hub;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Desktop.Tests;

public sealed class LobbyTests : ServedGameTest
{
    /// <summary>The same button brings both, and the second must not suffer from the first.</summary>
    [Fact]
    public void The_lobby_leads_back_when_there_is_no_match_and_else_into_it()
    {
        StartGame();
        BattleViewServices.Register();
        BattleScreenServices.Register();
        NextMatchWindow.Begin(ModeType.Classic);
        // Waits for the end of the fade as well, since the battlefield is already shown while it
        // runs.
        Until(() => BattlefieldWindow.IsInstantiatedAndShown() && !FadeManager.FadeContinues);
        Assert.False(LobbyWindow.IsInstantiatedAndShown());

        var battles = Locator.GetService<IBattleController>()!;
        battles.DisposeOnError();
        battles.GetBattleVisualController().DisposeOnError();
        new BattleLauncher().OnStartFight(new NoMatch(), ModeType.Classic);
        Until(() => NextMatchWindow.IsInstantiatedAndShown() && InfoWindow.IsInstantiatedAndShown());
        Assert.False(LobbyWindow.IsInstantiatedAndShown());
        Assert.False(battles.IsInMatch());
    }

    private sealed class NoMatch : IMatchType
    {
        /// <summary>
        /// The promise is rejected before it is returned, so the launcher meets the failure without
        /// any wait.
        /// </summary>
        public IPromise<IMatch> CreateMatch(IBattleController battleController, IBattleVisualController visualController, int modeId, bool ignoreLockIfNeeded) =>
            new Deferred<IMatch>().Reject();
    }
}
