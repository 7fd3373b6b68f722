/*
 * Plays online ranked matches over a CutLine, which NewGame places between game and server, and
 * checks what remains once the connection has failed and come back. The tests wait for the shop,
 * note the match or its id, cut the line, let time pass and mend it, pressing Again if the
 * reconnect window has come up. A resumed match is a new object with the old id, which is why they
 * compare references to see that the game has returned.
 */
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Screens.Hud;
using Tactorix.Battle.Screens.Settings;
using Tactorix.Battle.Screens.Shop;
using Tactorix.Match;
using Tactorix.Meta.Hub;
using Tactorix.Meta.Hub.Home;
using Tactorix.Meta.Results.Matches;
using Tactorix.Net;
using Tactorix.Startup;
using Tactorix.Tools.Matches;
using Tactorix.Ui.Framework.Windows.Dialogs;
using Tactorix.Ui.Tooltips.Canvases;

namespace Tactorix.Screens.Tests;

/// <summary>The line between the game and its server is cut for a while during a match.</summary>
public sealed class CutMatchTests : ScreenTest
{
    /// <summary>
    /// Built before NewGame can run, since the game takes its server address from LeadTo.
    /// </summary>
    private readonly CutLine _line = new();

    /// <summary>
    /// Null while there is no match, so callers that wait across a reconnect have to allow for it.
    /// </summary>
    private static IMatch? Match => Locator.Require<IBattleController>().GetCurrentMatch();

    private static PhaseType? Phase => Match?.GetTurnController().GetCurrentPhase()?.PhaseType;

    private static HintBlueprint? Announcement => SceneItem.FindNode<HintBlueprint>();

    public override void Dispose()
    {
        // The game closes first, while its line still exists.
        base.Dispose();
        _line.Dispose();
    }

    [Theory]
    [InlineData(2)]
    [InlineData(5)]
    [InlineData(15)]
    [InlineData(60)]
    public void The_match_goes_on_and_no_change_is_lost(int seconds)
    {
        Game.Settle();
        QuickMatch.Online(ModeType.Ranked);
        Game.UntilShown<BattleShopWindow>();
        var (lost, id) = (Match, Match!.GetId());
        Game.AllowsErrors = true;

        _line.Cut();
        // A profile change made while the line is down. It must wait and complete once the server
        // can be reached again.
        var profile = ProfileHandler.Instance;
        var change = profile.InitAction(UpdateActionType.SeenNews);
        profile.FinishAction(change);
        Game.Rest(seconds);
        _line.Mend();
        // Whether this window appears depends on how the cut went, so it is handled only if shown.
        if (ReconnectWindow.IsInstantiatedAndShown())
        {
            Game.Back(); // must not ask anything behind this window
            Game.Rest();
            Game.Click("Frame/Buttons/Again");
        }

        Game.Until(() => Match is { } match && match != lost && BattlefieldWindow.IsInstantiatedAndShown());
        Assert.Equal(id, Match!.GetId());
        Game.Until(() => change.IsCompleted);
        Assert.False(NetworkErrorWindow.IsInstantiatedAndShown());
        Assert.False(ReconnectWindow.IsInstantiatedAndShown());
        Game.Rest(5);
        // In the prepare phase the shop has to be open again; other phases demand nothing.
        Assert.True(Phase != PhaseType.Prepare || BattleShopWindow.IsInstantiatedAndShown());
    }

    [Theory]
    [InlineData(2)]
    [InlineData(60)]
    public void Who_gives_up_meanwhile_has_left_the_match_when_the_line_is_back(int seconds)
    {
        Game.Settle();
        QuickMatch.Online(ModeType.Ranked);
        Game.UntilShown<BattleShopWindow>();
        Game.AllowsErrors = true;

        _line.Cut();
        // The loading window shows that the game has noticed the loss, so the surrender is made
        // without a connection.
        Game.UntilShown<LoadingWindow>();
        Locator.Require<IBattleController>().LeaveMatch(isSurrender: true, releaseQuests: true);
        Game.Rest(seconds);
        _line.Mend();
        if (ReconnectWindow.IsInstantiatedAndShown())
            Game.Click("Frame/Buttons/Again");

        Game.UntilShown<MatchCompletedWindow>();
        Assert.False(LoadingWindow.IsInstantiatedAndShown());
        // A fresh start must lead to the hub and not back into the abandoned match.
        Game.Restart();
        Game.UntilShown<MainWindow>();
    }

    [Theory]
    [InlineData(PhaseType.Prepare)]
    [InlineData(PhaseType.Battle)]
    public void A_company_that_worked_before_the_cut_is_not_announced_again(PhaseType phase)
    {
        Game.Settle();
        QuickMatch.Online(ModeType.Ranked);
        Game.UntilShown<BattleShopWindow>();
        Invite(1, 2); // of the same race
        // The first announcement has to come and go before the cut; one seen later can then only
        // be a repeat.
        Game.Until(() => Announcement != null, patience: 10);
        Game.Until(() => Announcement == null, patience: 10);
        Game.Until(() => Phase == phase, patience: 60);
        var lost = Match;
        Game.AllowsErrors = true;

        _line.Cut();
        Game.Rest(2);
        _line.Mend();
        if (ReconnectWindow.IsInstantiatedAndShown())
            Game.Click("Frame/Buttons/Again");

        Game.Until(() => Match is { } match && match != lost && BattlefieldWindow.IsInstantiatedAndShown());
        Game.Until(() =>
        {
            // Asserted inside the condition, so it is checked at each poll and a brief
            // announcement on the way to the next prepare phase is caught too.
            Assert.Null(Announcement);
            return Phase == PhaseType.Prepare;
        }, patience: 100);
        Game.Rest(1);
        Assert.Null(Announcement);

        // Proves that announcements still work, so the silence before was not simply a dead
        // display.
        Invite(56); // a second warrior
        Game.Until(() => Announcement != null, patience: 10);
    }

    [Fact]
    public void Who_comes_back_with_older_tables_than_the_match_has_now_gets_them_by_a_new_start()
    {
        Game.Settle();
        QuickMatch.Online(ModeType.Ranked);
        Game.UntilShown<BattleShopWindow>();
        var id = Match!.GetId();
        // The game now names other tables than the match uses, which turns the reconnect into a
        // full start.
        XmlHelpersInitializer.instance.SetConfigContext("older");
        Game.AllowsErrors = true;

        // The cut happens inside the action so that the start it causes is the one waited for.
        Game.UntilStarted(() =>
        {
            _line.Cut();
            Game.Rest(2);
            _line.Mend();
        });

        Game.UntilShown<BattlefieldWindow>();
        Assert.Equal(id, Match!.GetId());
    }

    private protected override ServedGame NewGame() => new() { Detour = _line.LeadTo };

    private void Invite(params int[] friends)
    {
        // Each unit is added on the server before the next, and only then are the empty places
        // filled from them. The cast requires an online match.
        foreach (var id in friends)
            Game.Await(((ServerMatch)Match!).MatchSide.AddUnit(id, $"u_new_{id}_1_{id}"));
        Match!.GetParticipants().GetLocalParticipantController()!.FillEmptyPlacesOnField(true);
    }
}
