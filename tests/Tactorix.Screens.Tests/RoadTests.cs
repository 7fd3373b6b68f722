/*
 * Plays a newcomer's first steps in the running game: the tutorial's lessons, the intro film and
 * the dialogs of the campaign map. The lesson tests take entries out of the profile's tutorials so
 * that those lessons are due again, act through clicks or triggers, and compare Newcomer.Place,
 * which reads as lesson and step, or as an empty string while no lesson is on. The film tests
 * share PlayFilm, which hands out the promise of the running film, and Skip, which ends the film
 * and waits for that promise.
 */
using Enginekit.Platform.Headless;
using Tactorix.Assets.Sounds;
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Screens;
using Tactorix.Battle.Screens.Shop;
using Tactorix.Economy.Shop.Screens;
using Tactorix.Journey.Story;
using Tactorix.Match;
using Tactorix.Match.Local;
using Tactorix.Match.Modes;
using Tactorix.Match.Participants;
using Tactorix.Meta.Hub.Home;
using Tactorix.Meta.Hub.PopUps;
using Tactorix.Meta.Tutorial;
using Tactorix.Meta.Tutorial.Film;
using Tactorix.Net;
using Tactorix.Tools.Newcomers;
using Tactorix.Ui.Framework.Windows.Dialogs;

namespace Tactorix.Screens.Tests;

public sealed class RoadTests : ScreenTest
{
    /// <summary>
    /// Road.Walk gets a host of its own, so the Game of the base class is not started here and
    /// Dispose finds no errors to judge. The test rests on the returned time alone.
    /// </summary>
    [Theory]
    [InlineData(nameof(Habit.None))]
    [InlineData(nameof(Habit.Resizing))]
    public void A_newcomer_finds_through_the_first_half_hour_by_the_hand_alone(string habit) =>
        Assert.InRange(Road.Walk(new HeadlessHost(), Enum.Parse<Habit>(habit), null), TimeSpan.Zero, TimeSpan.FromMinutes(1));

    [Fact]
    public void A_newcomer_who_looks_elsewhere_keeps_the_lessons_to_come()
    {
        Game.EditProfile(profile =>
        {
            foreach (var lesson in (string[])["to_friends", "first_promotion", "first_journey"])
                profile.Bits["TutorialBit"]!["tutorials"]!.AsObject().Remove(lesson);
        });
        Game.UntilShown<MainWindow>();
        Game.Rest(2);
        Game.Click("World/Buildings/Jetty");
        Game.Rest(2);
        Assert.Equal("to_friends-1", Newcomer.Place); // the click has only ended what was said
        Game.Click("World/Buildings/Jetty"); // still closed
        // Going elsewhere ends the lesson: it still stood at its first step before this click, and
        // once the window has come the place is empty.
        Game.UntilShown<UnlockBuildingsWindow>();
        Assert.Equal("", Newcomer.Place);
    }

    [Fact]
    public void Who_visits_the_shop_before_the_way_leads_there_is_shown_the_free_invitation_at_once()
    {
        Game.EditProfile(profile =>
        {
            var bit = profile.Bits["TutorialBit"]!;
            bit["newbie_step"] = 1;
            bit["newbie_complete"] = false;
            // ToList copies the entries first, because removing from a JsonObject while it is
            // being enumerated throws.
            foreach (var (lesson, _) in bit["tutorials"]!.AsObject().ToList())
                if (lesson is not ("first_match" or "first_hub"))
                    bit["tutorials"]!.AsObject().Remove(lesson);
        });
        Game.UntilShown<MainWindow>();
        Game.Click("Interface/BottomLeft/Tiles/Shop");
        Game.UntilShown<BankWindow>();
        Game.Rest();
        Assert.Equal("first_summon-1", Newcomer.Place);
    }

    /// <summary>
    /// Both cases play the same local match. The mode handed to GetBuySlotConditions makes the
    /// difference: Classic brings up "slot-1", PVE leaves the place empty.
    /// </summary>
    [Theory]
    [InlineData(ModeType.Classic, "slot-1")]
    [InlineData(ModeType.PVE, "")]
    public void A_full_cloth_teaches_to_buy_a_seat_only_where_one_is_sold(ModeType type, string lesson)
    {
        Game.EditProfile(profile => profile.Bits["TutorialBit"]!["tutorials"]!.AsObject().Remove("slot"));
        Game.UntilShown<MainWindow>();
        new BattleLauncher().OnStartFight(new LocalServerMatchType(), 1, showLobby: false, matchStartedAction: null);
        Game.UntilShown<BattleShopWindow>();
        var match = Locator.Require<IBattleController>().GetCurrentMatch()!;
        var mode = new ConfigModeDataProvider();
        mode.Init(type, ignoreLockIfNeeded: true);
        ((ServerParticipant)match.GetParticipants().GetLocalParticipantController()!.GetParticipant()).UpdateCoins(
            20, withGlobalUpdateEvent: false);
        // The trigger goes straight to the tutorial, so no field has to be filled with units
        // first.
        Locator.Require<ITutorialController>().ReceiveTrigger(
            TutorialTriggers.TryPlaceUnitOnFullField,
            TutorialUtils.GetBuySlotConditions(match.GetParticipants(), mode, match.GetTurnController()));
        Assert.Equal(lesson, Newcomer.Place);
        Locator.Require<ITutorialController>().ReceiveTrigger(TutorialTriggers.BattleCompleted);
        Assert.Equal("", Newcomer.Place);
    }

    [Fact]
    public void A_film_that_is_skipped_at_once_gives_screen_and_music_back()
    {
        Game.UntilShown<MainWindow>();
        SoundManager.SetSoundVolume(SoundManager.SoundType.Music, 0.5f, saveToPrefs: false);
        var film = PlayFilm();
        Game.Step();
        Assert.Equal(0, SoundManager.GetSoundVolume(SoundManager.SoundType.Music));
        Skip(film);
        Assert.Equal(0.5f, SoundManager.GetSoundVolume(SoundManager.SoundType.Music), 0.01f);
        Game.Click("Interface/BottomRight/Mode"); // nothing lies over the hub

        FrameLoop.TellFocus(false); // the player looks at something else when it begins
        film = PlayFilm();
        Game.Rest(1);
        FrameLoop.TellFocus(true);
        Skip(film);
        // The first round got back the 0.5 that was set without saving. This round, which lost and
        // regained the focus during the film, expects the default volume.
        Assert.Equal(SoundManager.DEFAULT_VOLUME, SoundManager.GetSoundVolume(SoundManager.SoundType.Music), 0.01f);
    }

    [Fact]
    public void An_error_ends_a_film_and_nothing_follows_it()
    {
        Game.UntilShown<MainWindow>();
        Game.Allow(nameof(MvlError.MobileNetworkError));
        var film = PlayFilm();
        Game.Rest(1);
        MvlClient.instance.HandleError(MvlError.MobileNetworkError);
        Game.Rest(20);
        // The promise must stay open, because whatever is chained to the film would run as soon as
        // it was settled.
        Assert.True(BaseDeferred.IsPending(film));
        Game.UntilStarted(() => Game.Click(NetworkErrorWindow.Instance.Transform.Child("Frame/Restart")!.Owner));
        Game.Rest();
        Game.Click("Interface/BottomRight/Mode");
    }

    /// <summary>
    /// The dialog has to come by itself when the map opens; no click asks for it.
    /// </summary>
    [Theory]
    [InlineData(10)]
    [InlineData(140)]
    public void Each_sector_begins_with_its_dialog(int wins)
    {
        Game.WinCampaign(wins);
        Game.OpenMap();
        Game.UntilShown<JourneyDialogWindowView>();
    }

    private static IPromise PlayFilm()
    {
        var player = Locator.Require<IVideoclipPlayerController>();
        return player.PlayVideoclip(new VideoSubtitleController(player.GetSubtitlePresenter(), null));
    }

    /// <summary>
    /// The button is looked up from the root of the scene, not in the top window. The rest after
    /// the promise lets the screen settle before the caller checks it.
    /// </summary>
    private void Skip(IPromise film)
    {
        Game.Click(SceneItem.Find("Interface/ErrorRoot/IntroVideo/Front/Skip")!);
        Game.Await(film);
        Game.Rest();
    }
}
