/*
 * Puts a player into an online match, ends or restarts the game, and checks what the next start
 * makes of the match. EnterMatch begins a Rush match and UntilBattle waits until the battlefield
 * is up with a real phase; the tests call UntilBattle again after a start to see that the player
 * is back. Other cases cover a cancelled search, a connection lost just after the return and a
 * match that can't be reached.
 */
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Screens.Hud;
using Tactorix.Battle.Screens.Labels;
using Tactorix.Battle.Screens.Rounds;
using Tactorix.Battle.Screens.Shop;
using Tactorix.Match;
using Tactorix.Meta.Hub.Home;
using Tactorix.Startup;
using Tactorix.Tools.Matches;
using Tactorix.Ui.Framework.Windows.Dialogs;

namespace Tactorix.Screens.Tests.Startup;

/// <summary>The game starts while its player is in a match on the server.</summary>
public sealed class RejoinTests : ScreenTest
{
    private static IBattleController Battles => Locator.Require<IBattleController>();

    /// <summary>
    /// Asked anew at each use, so after a restart it gives the match object of the new game. A test
    /// that wants to compare has to keep the old one in a local.
    /// </summary>
    private static IMatch? Match => Battles.GetCurrentMatch();

    private static int Coins => Match!.GetParticipants().GetLocalParticipantController()!.GetParticipant().GetCoins();

    [Fact]
    public void A_game_that_ends_during_a_match_comes_back_to_it()
    {
        EnterMatch();
        var (id, coins) = (Match!.GetId(), Coins);

        Game.Start();
        UntilBattle();
        Assert.Equal(id, Match!.GetId());
        // The match goes on while the game is away, so the coins may have grown but must not have
        // shrunk.
        Assert.True(Coins >= coins && Coins > 0);
        Game.Rest(1);
        Assert.True(BattleShopWindow.IsInstantiatedAndShown());

        var lost = Match;
        Game.Restart(); // as after an error
        UntilBattle();
        // The same match on the server, but a new object in the client.
        Assert.NotSame(lost, Match);
        Assert.Equal(id, Match!.GetId());
        Assert.Equal(ModeType.Rush, Match.GetModeDataProvider().modeType);
    }

    [Fact]
    public void A_battle_that_was_not_seen_is_not_celebrated()
    {
        EnterMatch();
        Game.Click(Game.UntilShown<BattleShopWindow>().ShopMonsters[0]);
        Match!.GetParticipants().GetLocalParticipantController()!.FillEmptyPlacesOnField(true);
        Game.Until(() => Match!.GetTurnController().GetCurrentPhase().PhaseType == PhaseType.Battle, patience: 60);

        Game.Start();
        UntilBattle();
        var round = Match!.GetTurnController().GetCurrentRound()!.GetRoundNumber();
        var hasSummary = false;
        // The condition runs again and again during the wait, so the assertion inside it holds for
        // the whole rest of the round. The flag remembers a summary that may be closed again
        // before the round changes.
        Game.Until(() =>
        {
            Assert.Null(SceneItem.FindNode<LabelElement>()); // damage to the opponent, who isn't there
            hasSummary |= SessionWindow.IsInstantiatedAndShown();
            return Match!.GetTurnController().GetCurrentRound()!.GetRoundNumber() > round;
        });
        Assert.True(hasSummary);
        Game.Until(() => SceneItem.FindNode<LabelElement>() != null, patience: 300); // the next ones are seen
    }

    [Fact]
    public void A_restart_ends_the_search_for_a_match()
    {
        Game.Settle();
        QuickMatch.Online(ModeType.Ranked);

        Game.Restart();
        Game.Rest(3);

        // When the server has already made the match, the start leads back into it.
        Game.Until(() => MainWindow.IsInstantiatedAndShown() || BattleShopWindow.IsInstantiatedAndShown());
    }

    [Fact]
    public void A_line_that_closes_just_after_the_return_is_noticed()
    {
        EnterMatch();
        Game.Restart();
        Assert.True(Battles.IsInMatch());
        // The lock is still set at this point, so the line is cut before the return to the match
        // has been completed.
        Assert.True(StartGameResolver.matchErrorLock);

        Game.AllowsErrors = true;
        Game.KillServer();
        Game.UntilShown<InfoWindow>();
        Assert.False(Battles.IsInMatch());
    }

    [Fact]
    public void A_match_that_cannot_be_reached_leaves_the_player_in_the_hub_and_tells_him()
    {
        EnterMatch();
        using var line = new FaultyLine();
        // No fault is set on this line; the test counts on the detour alone to put the match out
        // of reach.
        Game.Detour = line.LeadTo;
        Game.AllowsErrors = true;
        Game.Start();

        Game.UntilShown<InfoWindow>();
        Assert.False(Battles.IsInMatch());
        Game.Back();
        Game.UntilShown<MainWindow>();
        Game.Until(() => !StartGameResolver.matchErrorLock);
    }

    private void EnterMatch()
    {
        // Read for the effect of the getter: QuickMatch doesn't go through Game, so the game has
        // to be asked for first.
        _ = Game;
        QuickMatch.Online(ModeType.Rush);
        UntilBattle();
    }

    private void UntilBattle() =>
        Game.Until(() =>
            BattlefieldWindow.IsInstantiatedAndShown()
            && Match?.GetTurnController().GetCurrentPhase() is { PhaseType: not PhaseType.Empty });
}
