/*
 * Plays the hub as a player would: the tests prepare a profile, tap buttons, buildings and cards,
 * let game time pass, and check windows, figures and locks. AtHub waits until the main window is
 * there and at rest, and has to come before Part, InterfaceAlpha or Pan, which read the live
 * MainWindow. HavePlayed edits the profile before it waits, so the hub opens with that progress.
 * Several tests restart the game to see what has been kept.
 */
using System.Numerics;
using Tactorix.Assets.Loaders;
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Screens.Hud;
using Tactorix.Battle.Screens.Settings;
using Tactorix.Config.Currencies;
using Tactorix.Config.GameConstants;
using Tactorix.Config.Unlocks;
using Tactorix.Match;
using Tactorix.Meta.Forge;
using Tactorix.Meta.Hub;
using Tactorix.Meta.Hub.Castle;
using Tactorix.Meta.Hub.DailyBonus.Windows;
using Tactorix.Meta.Hub.Home;
using Tactorix.Meta.Hub.Modes;
using Tactorix.Meta.Hub.PopUps;
using Tactorix.Meta.Tutorial;
using Tactorix.Net.Maintenance;
using Tactorix.Net.Matches;
using Tactorix.Player.Army;
using Tactorix.Player.Wallet;
using Tactorix.Tools.Tours;
using Tactorix.Ui.Effects.Skeletons;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Windows;
using Tactorix.Ui.Framework.Windows.Dialogs;
using static Tactorix.Config.Unlocks.FeatureUnlockData;

namespace Tactorix.Screens.Tests;

public sealed class HubTests : ScreenTest
{
    private const string Play = "Interface/BottomRight/Play", Mode = "Interface/BottomRight/Mode";

    /// <summary>
    /// Looks the node up afresh at each call, so it stays right after a restart has brought a new
    /// main window. A wrong path gives null and fails only where the result is used.
    /// </summary>
    private static Transform Part(string path) => MainWindow.instance.Transform.Child(path)!;

    /// <summary>
    /// 1 when the hub is free to use, 0 while an announcement or the choice of modes covers it.
    /// </summary>
    private static float InterfaceAlpha => Part("Interface").Get<Panel>()!.Alpha;

    [Fact]
    public void A_player_chooses_a_mode_plays_a_match_and_returns_to_the_hub()
    {
        HavePlayed(5, isRecorded: true);
        OpenModes();
        Game.Click(Card(ModeType.Rush));
        Assert.False(Card(ModeType.Rush).IsChosen); // it is locked
        Game.Click(Card(ModeType.Ranked));
        Game.Back();
        Game.Rest();
        Assert.Equal(1, InterfaceAlpha);

        // The choice has to outlive a restart: the match started below must be a Ranked one.
        Game.Restart();
        AtHub();
        Game.Click(Play);
        Game.UntilShown<BattlefieldWindow>();
        var match = Locator.Require<IBattleController>().GetCurrentMatch()!;
        Assert.Equal(GameModeUtils.GetMode(ModeType.Ranked)!.Id, match.GetModeDataProvider().GetId());
        Assert.False(MainWindow.instance.Owner.ActiveInHierarchy);

        Game.Rest(3);
        Game.Click(BattlefieldWindow.instance.backButton);
        Game.Click(Game.UntilShown<BattleSettingsWindow>().Transform.Child("Panel/Surrender")!.Owner);
        Game.Rest();
        // Two different windows can ask for confirmation here, and their buttons have different
        // names.
        Game.Click(ServedGame.TopWindow is ConcedeWindow ? "Frame/Leave" : "Frame/Left");
        // Goes through however many result screens there are, with a limit of 60 so that a stuck
        // one fails the test instead of hanging it.
        for (var presses = 0; presses < 60 && ServedGame.TopWindow is not MainWindow; presses++)
        {
            Game.Rest();
            // Asked again because the hub may have come up during the rest, and the press would
            // then hit the hub.
            if (ServedGame.TopWindow is not MainWindow)
                Game.Click(new Vector2(Screen.Width / 2f, Screen.Height * 0.08f)); // the results go on at a press anywhere
        }
        AtHub();
        Assert.False(Part(Play).Get<MainWindowPlayButton>()!.IsLocked);
        // A drag to the right moves the camera to the left, so the castle still answers after the
        // match.
        Assert.True(Pan(0.2f) < -2.5f);
        // The match has unloaded all figures.
        Assert.All(MainWindow.instance.Castle3D.castleMonsters.Where(figure => figure.Owner.ActiveSelf), AssertSeen);
    }

    [Fact]
    public void Every_friend_has_a_place_arrives_in_it_and_then_nothing_is_allocated()
    {
        // Ten seconds at 60 frames a second.
        const int Frames = 600;
        AtHub();
        var figures = MainWindow.instance.Castle3D.castleMonsters;
        var army = UserArmyModule.instance;
        // Only the expected ids are sorted, so the figures have to stand in ascending order of id,
        // one for each available monster.
        Assert.Equal(
            MonsterDataHelper.AvailableMonsters.Select(monster => monster.monsterId).Order(),
            figures.Select(CastleMonstersProvider.MonsterIdOf));
        Assert.Equal(army.GetAvailableToPromoteMonsters().Count, figures.Count(figure => figure.Owner.ActiveSelf));

        Game.MeetAllFriends();
        Game.Rest(2);
        // Two seconds after all friends were met only some of them are there, so they arrive
        // spread over time and not in a single frame.
        Assert.InRange(figures.Count(figure => figure.Owner.ActiveSelf), 10, 20);
        // Closing the hub now interrupts the arrivals; those still missing have to come once it is
        // open again.
        WindowManager.HideWindow(MainWindow.NAME); // in the middle of it
        Game.Rest();
        WindowSwitcher.GoToMainWindow();
        AtHub();
        Game.Rest(5);
        Assert.All(figures, AssertSeen);
        const float HalfScreen = 5;
        var limits = Part("World").Get<CastleBuildingsController3D>()!.cameraLimits; // a drag brings everybody into view
        // The camera's centre moves between the limits and sees 5 units to either side, so a
        // figure can stand from limits.X − 5 to limits.Y + 5.
        Assert.All(figures, figure => Assert.InRange(figure.Transform.Position.X, limits.X - HalfScreen, limits.Y + HalfScreen));

        var allocating = 0;
        for (var i = 0; i < Frames; i++)
        {
            // Counts the frames that allocate, not the bytes, and only on this thread. Engine.Step
            // is called directly, so nothing but the frame lies between the two readings. Up to
            // 600 / 50 = 12 such frames are accepted.
            var before = GC.GetAllocatedBytesForCurrentThread();
            Engine.Step(1 / 60f);
            allocating += GC.GetAllocatedBytesForCurrentThread() > before ? 1 : 0;
        }
        Assert.InRange(allocating, 0, Frames / 50); // a timer may tick, or a list grow
    }

    [Fact]
    public void Friends_come_to_the_hub_also_when_the_end_of_a_match_throws_their_figures_away_as_they_arrive()
    {
        AtHub();
        var friends = new List<CastleMonster>();
        MainWindow.instance.Owner.GetAllInChildren(friends, inactive: false);
        Assert.NotEmpty(friends);
        AnimationAssetManager.Instance.UnloadAllElements();
        Game.Step();
        // Shows that the figures are being loaded again, so that the second unload hits them just
        // as they arrive.
        Assert.Contains(friends, friend => friend.Get<SkeletonAnimation>()!.IsLoaded);

        AnimationAssetManager.Instance.UnloadAllElements();

        Game.Rest(3, ServedGame.Frame);
        // Checks the friends collected at the start, so the same figures have to recover;
        // replacements wouldn't do.
        Assert.All(friends, friend => AssertSeen(friend.Get<SkeletonAnimation>()!));
    }

    [Fact]
    public void The_castle_glides_to_its_limits_with_its_titles_and_only_taps_open_a_building()
    {
        AtHub();
        var castle = Part("World").Get<CastleBuildingsController3D>()!;
        // A drag of 0.4 screen widths to the right ends exactly at the lower limit, one of 0.45 to
        // the left at the upper.
        Assert.Equal(castle.cameraLimits.X, Pan(0.4f));
        Assert.Equal(castle.cameraLimits.Y, Pan(-0.45f));
        // The building stands in the world and its title in the interface, so the title has to be
        // moved along with the camera. Less than a pixel may lie between them.
        Assert.True(Vector2.Distance(
            ServedGame.PlaceOf(Part("World/Buildings/Forge/Name").Owner),
            ServedGame.PlaceOf(Part("Interface/Titles/ForgeTitle").Owner)) < 1);
        // The drags started in the middle of the castle, and none of them may have counted as a
        // tap on a building.
        Assert.IsType<MainWindow>(ServedGame.TopWindow);

        Game.Click(Part("World/Buildings/CakeStand").Get<CastleButton3D>()!); // locked, and without a window that says why
        Game.Rest();
        Assert.IsType<MainWindow>(ServedGame.TopWindow);

        Game.Back();
        Game.UntilShown<TwoButtonWindow>();
        // With the dialog open the castle must not move, so the drag has to return the very same
        // position.
        var x = castle.castleCamera.Transform.LocalPosition.X;
        Assert.Equal(x, Pan(0.1f));
    }

    [Fact]
    public void Every_button_sinks_with_what_lies_on_it()
    {
        AtHub();
        var buttons = new List<ImageButton>();
        MainWindow.instance.Owner.GetAllInChildren(buttons, inactive: false);
        // Without this the loop below would also pass with no buttons at all.
        Assert.True(buttons.Count >= 5);
        foreach (var button in buttons)
        {
            // The first child called Label or Icon stands for what lies on the button. A button
            // with neither makes First throw.
            var face = Enumerable.Range(0, button.Transform.ChildCount)
                .Select(i => button.Transform[i])
                .First(child => child.Name is "Label" or "Icon");
            var up = face.Position.Y;
            button.OnPress(true);
            Game.Step();
            Assert.True(face.Position.Y < up, $"{button.Owner.Name} stays up.");
            // The release is checked without a frame in between, so the face has to be back at
            // once.
            button.OnPress(false);
            Assert.Equal(up, face.Position.Y, 0.001f);
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)] // nothing is staged then, and the buttons must come back all the same
    public void The_bar_fills_once_and_gives_the_buttons_back(bool hasSeenRankedBar)
    {
        HavePlayed(7, isRecorded: false);
        if (hasSeenRankedBar)
            Preferences.SetInt(GameModeUtils.PREFSKEY_LAST_SEEN_RANKED_POINTS_COUNT, 0);
        Assert.True(Part(Mode + "/Badge").Owner.ActiveSelf);
        Game.Click(Mode);
        Game.Rest(0.6f);
        // The lock holds for all buttons of the game, so a bar that failed to give it back would
        // leave the player stuck. That is why both cases check it before and after.
        Assert.False(ButtonListener.AllButtonsInteractive);
        Assert.True(Card(ModeType.Ranked).NeedShowUnlock);

        Game.Rest(2.5f);
        Assert.True(ButtonListener.AllButtonsInteractive);
        Assert.Equal(4, GameModeUtils.LastSeenRankedUnlockStep);
        Assert.False(Card(ModeType.Ranked).Transform.Child("Moving/Hover/Heading/Lock")!.Owner.ActiveSelf);
        // Once the bar has been seen, the badge has to go, and the second visit below must not
        // show the bar again.
        Game.Back();
        Game.Rest();
        Assert.False(Part(Mode + "/Badge").Owner.ActiveSelf);

        OpenModes();
        Assert.False(GameModeWindow.instance.Transform.Child("Frame/Bar")!.Owner.ActiveSelf);
        Game.CheckAgreement();
    }

    [Fact]
    public void Unlocks_are_announced_one_after_another_and_once()
    {
        HavePlayed(5, isRecorded: false);
        // Popups are let through only now, after HavePlayed has waited for the hub, so none can
        // come in between.
        Game.ShowsPopups = true;
        Game.ReachLeague(12);
        var titles = new List<string>();
        // Each press of Go leads to the next announcement, if there is one. The limit of 5 ends
        // the loop should the same one keep coming back.
        do
        {
            var window = Game.UntilShown<UnlockBuildingsWindow>();
            Game.Rest();
            Assert.Equal(0, InterfaceAlpha);
            titles.Add(window.Transform.Child("Frame/Title/Label")!.Get<LabelWidget>()!.Text);
            Game.Click("Frame/Go");
            Game.Rest(1.5f);
        }
        while (ServedGame.TopWindow is UnlockBuildingsWindow && titles.Count < 5);

        Assert.Equal(["Ranked matches", "Rush"], titles);
        Assert.IsType<GameModeWindow>(ServedGame.TopWindow);
        // The last Go led to the modes, so the hub's interface has to stay hidden although the
        // queue is done and the gate is open.
        Assert.Equal(0, InterfaceAlpha);
        Assert.True(Locator.Require<IShowPopupsProvider>().CanShowPopups);
        Game.Rest(2);
        Game.Back();
        // Gives the building announcements three chances to appear and presses back only when one
        // is on top, as an extra press would close something else.
        for (var left = 3; left > 0; left--)
        {
            Game.Rest(1.5f);
            if (ServedGame.TopWindow is UnlockBuildingsWindow)
                Game.Back(); // the buildings
        }
        Game.UntilShown<ShortDailyBonusWindow>();
        Game.Rest();
        Game.Click("Day1/Body/Claim");
        Game.DismissRewards();
        AtHub();
        Assert.Equal(1, InterfaceAlpha);
        Assert.False(WindowQueueHelper.ConditionForUnlockingBuilding(FeatureType.forge));
        Game.CheckAgreement();

        // What has been announced must be remembered, so nothing may open by itself after a
        // restart.
        Game.Restart();
        AtHub();
        Assert.IsType<MainWindow>(ServedGame.TopWindow);
    }

    [Fact]
    public void A_closed_building_names_the_longest_way_that_is_left()
    {
        AtHub();
        // Registered after the hub is up, so that it takes the place of the game's own module.
        // With 5 steps and the player at 3, the missing games are 5 − 3 = 2.
        Locator.Register(Stub.Of<INewbieFlowModule>(("GetNewbieFlowStepsCount", 5), ("GetCurrentNewbieFlowStep", 3)));
        Assert.Equal("Opens with: 2 more games", FeatureDataHelper.GetCastle(FeatureType.quests)!.GetLockText());
        // Those two games alone wouldn't open it.
        Assert.Equal("Opens with: 5 journey wins", FeatureDataHelper.GetCastle(FeatureType.forge)!.GetLockText());
    }

    [Fact]
    public void The_forge_tells_what_it_takes_and_later_opens_from_its_announcement()
    {
        AtHub();
        Game.Click(Part("World/Buildings/Forge").Owner);
        var window = Game.UntilShown<UnlockBuildingsWindow>();
        // While the forge is closed the same window only gives the reason and offers no way in.
        Assert.False(window.Transform.Child("Frame/Go")!.Owner.ActiveSelf);
        Assert.Equal(
            FeatureDataHelper.GetCastle(FeatureType.forge)!.GetLockText(),
            window.Transform.Child("Frame/Reason/Text")!.Get<LabelWidget>()!.Text);

        Game.HearOfOpenFeatures();
        Game.ShowsPopups = true;
        Game.WinCampaign(5);
        Game.UntilShown<UnlockBuildingsWindow>();
        Game.Rest();
        var gold = UserResourceModule.instance.GetResourceCount(ResourceType.gold);
        var gate = Locator.Require<IShowPopupsController>();
        // Closes the gate while the announcement leads to the forge. The forge has to open all the
        // same, and once this locker is removed the gate has to be open again, with no other lock
        // left behind.
        gate.AddShowPopupsLocker(); // it must not be taken for the flag
        Game.Click("Frame/Go");
        Game.UntilShown<ForgeWindow>();
        Game.Rest(2);
        gate.RemoveShowPopupsLocker();
        Assert.True(gate.CanShowPopups);
        Assert.True(UserResourceModule.instance.GetResourceCount(ResourceType.gold) > gold);

        Game.Back();
        // The daily bonus waits in the queue until the player is back from the forge.
        Game.UntilShown<ShortDailyBonusWindow>();
        Game.Rest();
        Game.Click("Day1/Body/Claim");
        Game.DismissRewards();
        AtHub();
        Assert.IsType<MainWindow>(ServedGame.TopWindow);
        Assert.Equal(1, InterfaceAlpha);
        Game.Click(Part("World/Buildings/Forge").Owner);
        Game.UntilShown<ForgeWindow>();
        Game.CheckAgreement();
    }

    [Fact]
    public void Play_is_locked_until_the_server_has_said_whether_a_match_runs()
    {
        AtHub();
        var play = Part(Play).Get<MainWindowPlayButton>()!;
        // Reflection reaches the setter whatever its access, and puts the game back to the moment
        // before the server's answer.
        typeof(FightHandler).GetProperty(nameof(FightHandler.IsMatchInformationReceived))!.SetValue(FightHandler.Instance, false);
        Game.Step();
        Game.Click(Play);
        Game.UntilShown<InfoWindow>();
        Game.Back();
        // Stops 5 seconds short of the retry, with the play button still locked. The 6 seconds
        // below carry the time past it, and the repeated question unlocks the button. The coarse
        // frame of 0.25 seconds saves steps.
        Game.Rest(Constants.retry_active_match_time_sec - 5, frame: 0.25f);
        Assert.True(play.IsLocked);
        Game.Rest(6);
        Assert.False(play.IsLocked);
    }

    [Fact]
    public void The_queue_keeps_its_order_outlives_a_failing_step_and_stops_at_a_closed_gate()
    {
        AtHub();
        Game.HearOfOpenFeatures(); // an announcement would hold the queue
        Game.MeetPostman();
        Game.ShowsPopups = true;
        Game.Restart();
        AtHub();
        Game.Allow("[WindowQueueHelper]");
        var told = new List<string>();
        var gate = Locator.Require<IShowPopupsController>();
        // Keeps the step's done callback, so the test decides when this window closes and the
        // queue goes on.
        Action? close = null;
        WindowQueueHelper.AddNextWindow("Unlisted", Note("unlisted"), deleteAfterShow: true, () => true);
        WindowQueueHelper.AddNextWindow("RateUsWindow", done => close = done, deleteAfterShow: true, () => true);
        WindowQueueHelper.AddNextWindow("DailyBonusWindow", _ => throw new InvalidOperationException(), deleteAfterShow: true, () => true);
        WindowQueueHelper.AddNextWindow("FameInfoWindow", Note("fame"), deleteAfterShow: true, () => true);
        WindowQueueHelper.AddNextWindow("FameInfoWindow", Note("not due"), deleteAfterShow: true, () => false);

        Run();
        Run(); // ignored
        gate.AddShowPopupsLocker();
        close!();
        close();
        // Fame runs before RateUsWindow although it was added later, so the order comes from the
        // queue's own list. The throwing step doesn't stop the rest, and closing twice ends the
        // run only once. The gate is shut by the time of the close, so "unlisted", which comes
        // after the listed names, stays in the queue.
        Assert.Equal(["start", "fame", "end True"], told);

        told.Clear();
        gate.RemoveShowPopupsLocker();
        Run();
        Run();
        // The first run shows what was left over. The second finds nothing due and reports only
        // its end, with False and without a start.
        Assert.Equal(["start", "unlisted", "end True", "end False"], told);

        void Run() => WindowQueueHelper.OpenAllWindows(() => told.Add("start"), shown => told.Add($"end {shown}"));

        // Makes a step that notes its name and finishes at once.
        Action<Action> Note(string name) => done =>
        {
            told.Add(name);
            done();
        };
    }

    /// <summary>
    /// The rows in turn: 10 minutes ahead locks with a lead of 15 but not with 5; one that began 10
    /// minutes ago locks while its end is still 5 minutes off, and no longer when it ended 5
    /// minutes ago. Without an end the start alone decides.
    /// </summary>
    [Theory]
    [InlineData(10, null, 15, true)]
    [InlineData(10, null, 5, false)]
    [InlineData(-10, 5, 5, true)]
    [InlineData(-10, -5, 5, false)]
    public void A_maintenance_locks_play_from_shortly_before_to_its_end(int startsIn, int? endsIn, int minutesBefore, bool locks)
    {
        var now = new DateTime(2030, 1, 1);
        var maintenance = new MaintenanceData(
            now.AddMinutes(startsIn), endsIn is { } minutes ? now.AddMinutes(minutes) : null, HasMaintenanceStartTime: true);
        Assert.Equal(locks, MainWindowPlayButton.LocksPlay(maintenance, now, minutesBefore));
    }

    private static GameModeElement Card(ModeType mode) => GameModeWindow.instance.GetElementByType(mode)!;

    /// <summary>
    /// Asks the asset manager as well as the figure, because unloading happens in the manager and a
    /// figure is only really there when both agree.
    /// </summary>
    private static void AssertSeen(SkeletonAnimation figure) => Assert.True(
        figure.Owner.ActiveSelf && figure.IsLoaded && figure.Valid
        && AnimationAssetManager.Instance.ElementLoaded(figure.Get<SkeletonUnloaderScript>()!.animationName),
        $"Monster {figure.Owner.Name} is not seen");

    private void AtHub()
    {
        Game.UntilShown<MainWindow>();
        Game.Rest();
    }

    /// <summary>
    /// The profile is edited before the hub is awaited. isRecorded says whether the profile already
    /// holds the Ranked mode as unlocked; with false the unlock is still to be shown to the player.
    /// </summary>
    private void HavePlayed(int games, bool isRecorded)
    {
        Game.EditProfile(profile =>
        {
            profile.Bit("TutorialBit", "")["newbie_step"] = games;
            profile.Pvp.player.match_counter[(int)ModeType.Ranked] = new() { is_unlocked = isRecorded };
        });
        AtHub();
    }

    /// <summary>
    /// The three seconds let the opening finish, during which the buttons can be locked and a tap
    /// on a card would be lost.
    /// </summary>
    private void OpenModes()
    {
        Game.Click(Mode);
        Game.UntilShown<GameModeWindow>();
        Game.Rest(3);
    }

    /// <summary>Drags to the right by so many widths of the screen, and returns where the camera comes to rest.</summary>
    private float Pan(float way)
    {
        // Starts in the middle, so up to half a width is possible either way. On a screen 1280
        // wide, 0.4 drags 512 pixels to the right; a negative way goes left.
        var middle = new Vector2(Screen.Width, Screen.Height) / 2;
        Game.Hand.Drag(middle, middle + new Vector2(Screen.Width * way, 0));
        Game.Rest(2, ServedGame.Frame);
        return Part("World/CastleCamera").LocalPosition.X;
    }
}
