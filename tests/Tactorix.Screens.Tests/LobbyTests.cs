/*
 * Plays the way from the lobby into a match, or back to the main window when none comes. The tests
 * start matches through QuickMatch or BattleLauncher, let game time pass, and then compare which
 * windows are shown with what the battle controller reports. NoMatch and LateMatch replace the
 * source of the match: one fails at once, the other delivers only when told to. The first test is
 * one chain, in which each stage starts from the windows and the match that the stage before has
 * left.
 */
using System.Globalization;
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Screens;
using Tactorix.Battle.Screens.Campaign;
using Tactorix.Battle.Screens.Hud;
using Tactorix.Battle.Screens.Lobby;
using Tactorix.Battle.Screens.Shop;
using Tactorix.Battle.View;
using Tactorix.Battle.View.Units;
using Tactorix.Config.GameConstants;
using Tactorix.Match;
using Tactorix.Match.ClientRounds;
using Tactorix.Match.Local;
using Tactorix.Meta.Hub.Home;
using Tactorix.Net;
using Tactorix.Tools.Matches;
using Tactorix.Ui.Framework.Windows;
using Tactorix.Ui.Framework.Windows.Covers;
using Tactorix.Ui.Framework.Windows.Dialogs;

namespace Tactorix.Screens.Tests;

public sealed class LobbyTests : ScreenTest
{
    /// <summary>One after the other, because none may suffer from what came before.</summary>
    [Fact]
    public void The_lobby_leads_into_a_match_or_back_and_the_campaign_needs_none()
    {
        Game.Settle();
        QuickMatch.OnDevice(ModeType.Classic);
        Game.Until(() => BattlefieldWindow.IsInstantiatedAndShown() && !FadeManager.FadeContinues);
        Assert.False(LobbyWindow.IsInstantiatedAndShown());

        var battles = Locator.Require<IBattleController>();
        var match = battles.GetCurrentMatch()!;
        // The promise of NoMatch is rejected, so the match object compared below can only be the
        // one already running.
        new BattleLauncher().OnStartFight(new NoMatch(), ModeType.Classic); // leads back into the running match
        Game.UntilShown<BattleShopWindow>();
        // A decision is made for the local player so that a unit gets onto the field; its animator
        // is looked for below.
        new AiDecider(match.GetTurnController()).MakeDecision(match.GetShop(), match.GetParticipants().GetLocalParticipantController()!);
        Game.Rest();
        Assert.Same(match, battles.GetCurrentMatch());
        Assert.NotNull(SceneItem.FindNode<BattleUnitAnimator>());

        // Controller and visuals are disposed of separately. With no match left to return to, the
        // same launch now has to end in the main window with a message.
        battles.DisposeOnError();
        battles.GetBattleVisualController().DisposeOnError();
        new BattleLauncher().OnStartFight(new NoMatch(), ModeType.Classic);
        Game.Until(() => MainWindow.IsInstantiatedAndShown() && InfoWindow.IsInstantiatedAndShown());
        Assert.False(LobbyWindow.IsInstantiatedAndShown());
        Assert.False(battles.IsInMatch());

        // The message has to be gone first, because the next wait is for the same two windows and
        // would otherwise be satisfied by the old ones.
        Game.SeeThrough(until: () => !InfoWindow.IsInstantiatedAndShown());
        var late = new LateMatch();
        new BattleLauncher().OnStartFight(late, ModeType.Classic);
        Game.Until(() => MainWindow.IsInstantiatedAndShown() && InfoWindow.IsInstantiatedAndShown());
        // Find is null until the lobby has asked for its match. Calling it now completes a promise
        // that the lobby has stopped waiting for, and neither the controller nor the visuals may
        // take that match up.
        late.Find!();
        Game.Rest(5);
        Assert.False(battles.IsInMatch());
        Assert.Null(battles.GetBattleVisualController().GetBattlefieldVisual());

        WindowManager.ShowWindow(PlayPveWindow.NAME);
        Game.Until(PlayPveWindow.IsInstantiatedAndShown);
        PlayPveWindow.instance.Owner.GetInChildren<PlayPveElement>()!.OnStartLevel();
        Game.Until(BattlefieldWindow.IsInstantiatedAndShown);
        Assert.Equal(ModeType.PVE, battles.GetCurrentMatch()!.GetModeDataProvider().modeType);
    }

    [Fact]
    public void A_match_that_becomes_ready_just_after_the_lobby_has_given_up_is_left()
    {
        Game.Settle();
        var battles = Locator.GetService<IBattleController>();
        // Searches for the moment at which giving up and becoming ready almost coincide: patience
        // grows from 0.3 by 0.05 until a match begins for the first time. A controller that is not
        // there yet counts as no match.
        for (var patience = 0.3f; battles?.IsInMatch() != true; patience += 0.05f)
        {
            InfraConstants.OfProcess.Clear();
            // The value is stored as text, so the invariant culture keeps the decimal point
            // whatever the machine's language.
            InfraConstants.instance!.Values["send_logs_if_battle_didnt_start_after_seconds"] = patience.ToString(
                CultureInfo.InvariantCulture);
            QuickMatch.OnDevice(ModeType.Ranked);
            Game.Rest(3, ServedGame.Frame);
            battles = Locator.Require<IBattleController>();
            // Exactly one of the two outcomes must hold: a match with the battlefield, or the main
            // window without it. A mixture would be a match half left.
            Assert.NotEqual(battles.IsInMatch(), MainWindow.IsInstantiatedAndShown());
            Assert.Equal(battles.IsInMatch(), BattlefieldWindow.IsInstantiatedAndShown());
            // Clears away the message of a lobby that gave up, so that the next attempt does not
            // begin behind it.
            WindowManager.HideWindow(InfoWindow.NAME);
            Game.Rest();
        }
    }

    [Fact]
    public void No_match_begins_behind_an_error()
    {
        Game.Settle();
        QuickMatch.OnDevice(ModeType.Ranked);
        Game.AllowsErrors = true;
        // No time is allowed to pass between asking for the match and the error.
        MvlClient.instance.HandleError(MvlError.ServerError);
        Game.Rest(3);
        Assert.True(NetworkErrorWindow.IsInstantiatedAndShown());
        Assert.False(Locator.Require<IBattleController>().IsInMatch());
    }

    private sealed class NoMatch : IMatchType
    {
        public IPromise<IMatch> CreateMatch(
            IBattleController battleController, IBattleVisualController visualController, int modeId, bool ignoreLockIfNeeded) =>
            new Deferred<IMatch>().Reject();
    }

    /// <summary>A match that is found when the lobby has given up.</summary>
    private sealed class LateMatch : IMatchType
    {
        /// <summary>
        /// Null until CreateMatch has run; a further call of CreateMatch replaces it.
        /// </summary>
        public Action? Find { get; private set; }

        public IPromise<IMatch> CreateMatch(
            IBattleController battleController, IBattleVisualController visualController, int modeId, bool ignoreLockIfNeeded)
        {
            // The caller gets a pending promise. Find later creates a real local match from the
            // same arguments and hands it on through this promise.
            var found = new Deferred<IMatch>();
            Find = () => new LocalServerMatchType().CreateMatch(battleController, visualController, modeId, ignoreLockIfNeeded)
                .Done(match => found.Resolve(match));
            return found;
        }
    }
}
