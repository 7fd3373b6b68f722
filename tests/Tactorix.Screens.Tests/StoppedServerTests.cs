using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Screens.Settings;
using Tactorix.Battle.Screens.Shop;
using Tactorix.Match;
using Tactorix.Meta.Hub.Home;
using Tactorix.Tools.Matches;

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
        Game.Rest(20);

        Assert.True(ReconnectWindow.IsInstantiatedAndShown());
        Assert.False(window.Transform.Child("Frame/Buttons/Again")!.Item.ActiveSelf);
        Game.Restart();
        Game.UntilShown<MainWindow>();
        Assert.Null(Locator.Require<IBattleController>().GetCurrentMatch());
    }
}
