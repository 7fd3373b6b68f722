/*
 * Drives the hub by clicking widgets at their scene paths and checks which window comes up and
 * whether the hub is intact afterwards. AssertWholeHub is the common measure: it runs before
 * notices are planted and after ways back, so a window left on top or a half-faded interface fails
 * at the step that caused it. LoseFame plants a match result for the hub to tell, CloseNotice
 * waits for that notice and closes it, and Refocus takes the focus away and returns it. The order
 * matters, because popups are switched on before a restart and a notice appears only when the hub
 * regains its focus.
 */
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Screens.Hud;
using Tactorix.Economy.Shop.Screens;
using Tactorix.Events.BattlePass;
using Tactorix.Journey.IdleRewards;
using Tactorix.Journey.Map;
using Tactorix.Match;
using Tactorix.Meta.Hub;
using Tactorix.Meta.Hub.Home;
using Tactorix.Meta.Hub.PopUps;
using Tactorix.Meta.Quests;
using Tactorix.Net.Matches;
using Tactorix.Player.Leagues;
using Tactorix.Tools.Tours;
using Tactorix.Ui.Framework.Windows.Dialogs;
using static Tactorix.Config.Unlocks.FeatureUnlockData;

namespace Tactorix.Screens.Tests;

/// <summary>The ways from the hub to the other features, and what it shows of them.</summary>
public sealed class HubWayTests : ScreenTest
{
    private const string Tiles = "Interface/BottomLeft/Tiles/", Right = "Interface/TopRight/RightColumn/";

    [Fact]
    public void Every_button_leads_to_its_window_and_the_back_key_to_a_whole_hub()
    {
        (string Path, string Window)[] ways =
        [
            (Tiles + "Shop", BankWindow.NAME), ("World/Buildings/Stall", BankWindow.NAME), (Tiles + "Heroes", "MetaWindow"),
            (Tiles + "IdleRewards", IdleRewardsWindow.NAME), ("Interface/TopLeft/LeftColumn/DailyBonus", "ShortDailyBonusWindow"),
            ("Interface/TopLeft/Player", "CustomizationWindow"), (Right + "Ranking", "LeagueWindow"), (Right + "Quests", "QuestWindow"),
            ("Interface/TopRight/Counters/Settings", "SettingsWindow"), ("World/Buildings/Jetty", SectorView.NAME),
        ];
        Game.OpenGifts();
        GiftShortcuts.Postman.DailyBonusClaimController.ApplyReward(GiftShortcuts.RunningTrack!); // or the back key would claim it
        foreach (var (path, window) in ways)
        {
            Game.Click(path);
            // The null-conditional makes the comparison false while no window is live, so the wait
            // goes on through the change of windows.
            Game.Until(() => ServedGame.TopWindow.Live()?.Name == window, patience: 10, what: path);
            Game.Rest(2);
            if (window == SectorView.NAME)
                Game.SeeThrough();
            Game.Back();
            AssertWholeHub();
        }
        Game.CheckAgreement();
    }

    [Fact]
    public void The_jetty_opens_from_its_announcement_and_its_basket_fills()
    {
        Game.MeetPostman();
        LeagueModule.instance.UnlockMode(ModeType.Ranked); // or its announcement would come first
        // Popups are allowed before the restart, so the hub that comes up after it is the one that
        // makes the announcement.
        Game.ShowsPopups = true;
        Game.Restart();
        Game.UntilShown<UnlockBuildingsWindow>();
        Game.Rest();
        Game.Click("Frame/Go");
        Game.UntilShown<SectorView>();
        Game.SeeThrough();
        // With the map open, the announcement has to be used up: popups are allowed, yet nothing
        // is in progress and the journey no longer qualifies, so the return to the hub cannot
        // bring it again.
        Assert.True(Locator.Require<IShowPopupsProvider>().CanShowPopups);
        Assert.False(WindowQueueHelper.inProgress);
        Assert.False(WindowQueueHelper.ConditionForUnlockingBuilding(FeatureType.journey));
        Game.Back();
        AssertWholeHub();
        Game.CheckAgreement();

        Game.ShowsPopups = false;
        Game.WinCampaign(3);
        Game.OpenMap();
        Game.SeeThrough();
        Game.Back();
        AssertWholeHub();
        var basket = Part("Interface/Titles/JettyTitle/Chest").Get<SpriteWidget>()!;
        Assert.True(basket.Owner.ActiveInHierarchy);
        Assert.Equal("basket_empty", basket.SpriteName);
        // The basket is the same widget throughout. The day passes while the hub stays open, and
        // the sprite is read again only after a new focus.
        Game.Skip(TimeSpan.FromDays(1));
        Refocus();
        Assert.Equal("basket_heaped", basket.SpriteName);
    }

    [Fact]
    public void Badges_follow_what_waits()
    {
        Game.ReachLeague(12);
        Game.UnlockForge();
        AssertWholeHub();
        string[] badges = [Right + "Ranking/Badge", "Interface/Titles/ForgeTitle/Badge"];
        // Both badges must be dark first, or finding them lit below would prove nothing.
        Assert.DoesNotContain(badges, IsShown);
        Game.WinDailyChest();
        Game.GrantEquipment("paper_hat_1*3");
        Game.SendGifts(("resource", "gold", 5));
        Game.Settle();
        Game.Restart();
        AssertWholeHub();
        Assert.All(
            [.. badges, Tiles + "Shop/Badge", "Interface/Titles/StallTitle/Badge"], (string badge) => Assert.True(IsShown(badge), badge));
        // Exactly one of the two marks may show: both on fails as well as both off.
        Assert.NotEqual(IsShown(Tiles + "Heroes/Badge"), IsShown(Tiles + "Heroes/New"));
        // The steps above do not settle this badge, so it is compared with the quest module's own
        // answer.
        Assert.Equal(Locator.Require<IQuestModule>().QuestPimpIsActive(), IsShown(Right + "Quests/Badge"));
    }

    [Fact]
    public void Lost_fame_and_a_maintenance_are_told_once()
    {
        LoseFame();
        // Refocus would not do here, because it ends by demanding a whole hub, while the notice is
        // now expected on top.
        Game.Click("Interface/TopRight/Counters/Settings");
        Game.Rest();
        Game.Back();
        CloseNotice();
        Game.AnnounceMaintenance(TimeSpan.FromMinutes(10), TimeSpan.FromHours(1));
        CloseNotice();
        // One more focus after both notices are closed: a notice told twice would lie on top and
        // fail AssertWholeHub.
        Refocus();
    }

    [Theory]
    [InlineData(Tiles + "Shop", nameof(BankWindow))]
    [InlineData("Interface/BottomRight/Play", nameof(BattlefieldWindow))]
    public void A_notice_waits_for_the_player_who_is_about_to_leave_the_hub(string way, string window)
    {
        LoseFame();
        Game.Click(way);
        Locator.Require<IBattlePassController>().ForceUpdate(); // as when a season ends while the screen darkens
        Game.Until(() => ServedGame.TopWindow.Live()?.Name == window, patience: 30, what: window);
        Game.Rest(2);
        // The player has left the hub, so the notice must still be queued. Had it been dropped on
        // the way, nothing would remain to show on return.
        Assert.True(WindowQueueHelper.HasWindow(WindowQueueHelper.FameInfoWindow), "Nobody has seen the notice");

        if (Locator.Require<IBattleController>().IsInMatch())
            Locator.Require<IBattleController>().LeaveMatch(isSurrender: true, releaseQuests: true);
        // Several screens may lie between here and the hub, so the back key is pressed until the
        // notice is on top. After 60 presses the loop gives up and leaves the failure to
        // CloseNotice.
        for (var presses = 0; presses < 60 && ServedGame.TopWindow is not InfoWindow; presses++)
        {
            Game.Back();
            Game.Rest();
        }
        CloseNotice();
    }

    private static Transform Part(string path) => MainWindow.instance.Transform.Child(path)!;

    private static bool IsShown(string path) => Part(path).Owner.ActiveInHierarchy;

    /// <summary>The hub tells of it at its next focus, and of nothing else.</summary>
    private void LoseFame()
    {
        Game.Rest();
        Game.HearOfOpenFeatures();
        Game.MeetPostman();
        Game.ShowsPopups = true;
        Game.Restart();
        AssertWholeHub();
        // Planted only once the hub has its focus, which leaves the telling to the next one.
        FightHandler.Instance.lastMatchInfo = new(-20);
    }

    private void CloseNotice()
    {
        Game.UntilShown<InfoWindow>();
        Game.Rest();
        Game.Back();
        AssertWholeHub();
    }

    private void Refocus()
    {
        Game.Click("Interface/TopRight/Counters/Settings");
        Game.Rest();
        Game.Back();
        AssertWholeHub();
    }

    /// <summary>
    /// Asks for more than a visible hub: after two seconds it must be the top window, hold the
    /// focus and be fully opaque, so an alpha of 0.5 in the middle of a fade fails.
    /// </summary>
    private void AssertWholeHub()
    {
        Game.UntilShown<MainWindow>();
        Game.Rest(2);
        Assert.IsType<MainWindow>(ServedGame.TopWindow);
        Assert.True(MainWindow.instance.isFocused);
        Assert.Equal(1, Part("Interface").Get<Panel>()!.Alpha);
    }
}
