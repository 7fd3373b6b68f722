/*
 * Plays a ranked online match up to its shop, then takes the server away, once with StopServer and
 * once with KillServer. A stop leads to the reconnect window and needs a restart of the game,
 * while a kill leads to an error window that the player can leave. AllowsErrors is set just before
 * the server goes, so it doesn't cover the way into the match.
 */
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Screens.Settings;
using Tactorix.Battle.Screens.Shop;
using Tactorix.Config.Texts;
using Tactorix.Match;
using Tactorix.Meta.Hub.Home;
using Tactorix.Screens.Tests.Results;
using Tactorix.Tools.Matches;
using Tactorix.Ui.Framework.Windows.Dialogs;

namespace Tactorix.Screens.Tests;

public sealed class StoppedServerTests : ScreenTest
{
    /// <summary>The match is gone, so the game must not try to return to it.</summary>
    [Fact]
    public void A_match_whose_server_stops_leads_to_a_new_start()
    {
        Game.Settle();
        QuickMatch.Online(ModeType.Ranked);
        Game.UntilShown<BattleShopWindow>();

        Game.AllowsErrors = true;
        Game.StopServer();
        var window = Game.UntilShown<ReconnectWindow>();
        // The window must still be open after a while, not just appear for a moment.
        Game.Rest(20);

        Assert.True(ReconnectWindow.IsInstantiatedAndShown());
        Assert.False(window.Transform.Child("Frame/Buttons/Again")!.Item.ActiveSelf);
        Game.Restart();
        Game.UntilShown<MainWindow>();
        Assert.Null(Locator.Require<IBattleController>().GetCurrentMatch());
    }

    [Fact]
    public void A_match_whose_server_is_killed_is_over()
    {
        Game.Settle();
        QuickMatch.Online(ModeType.Ranked);
        Game.UntilShown<BattleShopWindow>();

        Game.AllowsErrors = true;
        Game.KillServer();
        Game.UntilShown<InfoWindow>();

        Assert.Equal(Localization.Localize("#info_window_reconnect_error_title"), InfoWindow.instance.TextAt("Frame/Title/Label"));
        Assert.False(ReconnectWindow.IsInstantiatedAndShown());
        Game.Back();
        Game.UntilShown<MainWindow>();
        // The game isn't restarted here, so a second match shows that nothing of the lost one
        // blocks the way.
        Game.Settle();
        QuickMatch.Online(ModeType.Ranked);
        Game.UntilShown<BattleShopWindow>();
    }
}
