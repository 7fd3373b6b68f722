/*
 * Follows the start of the game through the points where it waits or branches: login, consent, the
 * choice between two accounts, the event picture, and the steps of the tutorial. Most tests launch
 * the game, hold it at a certain point with Until or UntilShown, and pass the action that releases
 * it to UntilStarted, which waits for the start to complete. The loading screen is read through
 * OnLoadingScreen, while later screens are recognised by their windows.
 */
using System.Numerics;
using Tactorix.Assets.Sounds;
using Tactorix.Battle.Screens.Hud;
using Tactorix.Config.GameConstants;
using Tactorix.Match;
using Tactorix.Match.Local;
using Tactorix.Meta.Hub.Home;
using Tactorix.Meta.Settings;
using Tactorix.Meta.Tutorial;
using Tactorix.Net;
using Tactorix.Player.Identity;
using Tactorix.Startup;
using Tactorix.Startup.Screens;
using Tactorix.Tools.Tours;
using static Tactorix.Tools.Tours.StartShortcuts;

namespace Tactorix.Screens.Tests.Startup;

public sealed class StartTests : ScreenTest
{
    [Fact]
    public void A_player_is_asked_for_his_login_once_and_may_silence_the_game_meanwhile()
    {
        _ = Game;
        Assert.False(OnLoadingScreen("Sound").ActiveSelf); // not at the very first start
        // Kept to show at the end that all these starts and logins lead to the same player.
        var code = ProfileHandler.Redeem;
        Game.LaunchWithoutLogin();
        Game.Rest(200, frame: 0.5f); // no time limit runs
        Assert.False(LoadingScreen.ProfileLoaded);
        Assert.Equal(code, OnLoadingScreen("Code").Get<LabelWidget>()!.Text);

        Game.Click(OnLoadingScreen("Sound"));
        Assert.All(SoundManager.SoundsInPrefs, type => Assert.Equal(0, SoundManager.GetSoundVolume(type)));
        Game.Click(OnLoadingScreen("Sound"));
        Assert.All(SoundManager.SoundsInPrefs, type => Assert.True(SoundManager.GetSoundVolume(type) > 0));

        // The window is closed and opened once more, as closing it must not use up the chance to
        // log in.
        Game.Click(OnLoadingScreen("Login"));
        Game.UntilShown<LoginWindow>();
        Game.Click("Frame/Close");
        Game.Rest();
        Game.Click(OnLoadingScreen("Login"));
        Game.UntilShown<LoginWindow>();
        Game.UntilStarted(() => Game.Click("Frame/Buttons/Guest"));
        // From here on nobody answers for the player, so the plain start has to get through
        // without a question.
        Game.ChoosesGuest = false;
        Game.Start();
        Game.UntilStarted(LoadingScreen.Relogin);
        Assert.Equal(code, ProfileHandler.Redeem);
        Assert.NotEmpty(NameModule.instance.AvatarId);
    }

    /// <summary>
    /// Compares the room between the lowest button and the edge of the frame, first with "Email"
    /// lowest and then, once a social network is available, with "Facebook". Equal room means that
    /// the frame has grown with its buttons.
    /// </summary>
    [Fact]
    public void The_window_of_logins_is_as_high_as_its_buttons_need()
    {
        _ = Game;
        Game.LaunchWithoutLogin();
        var roomBelowOne = RoomBelow("Email");
        var network = new SocialAccount("someone");
        // An account that is still logged in would not need the button.
        network.LogOut();
        DeviceServices.SocialLogin = network;
        Assert.Equal(roomBelowOne, RoomBelow("Facebook"), tolerance: 0.01f);

        float RoomBelow(string lowest)
        {
            LoginWindow.ShowWindow(null);
            Game.Rest();
            var frame = ServedGame.TopWindow!.Transform.Child("Frame")!;
            return Bottom(frame.Child("Buttons/" + lowest)!) - Bottom(frame);
        }

        static float Bottom(Transform item)
        {
            var corners = new Vector3[4];
            ((RectTransform)item).WorldCorners(corners);
            // The smallest Y is the lower edge, whatever the order of the corners.
            return corners.Min(corner => corner.Y);
        }
    }

    [Fact]
    public void The_bar_only_moves_forward_and_is_seen_to_move()
    {
        Game.Launch();
        var fills = new List<float>();
        // Records the bar after each step from here on, also during the second wait below.
        Game.Stepped += () => fills.Add(OnLoadingScreen("Fill").Get<SpriteWidget>()!.FillAmount);
        Game.Until(LoadingScreen.canInitPayment);
        Assert.True(fills[^1] > 0.55f, string.Join(' ', fills));
        // The bar is told to go to 20 when it has already passed 0.55, and must not follow.
        Game.UntilStarted(() => LoadingScreen.UpdateLoadingState(20));
        // Sorting changes nothing only if no value is below the one before it: 0.6 followed by 0.2
        // would come out the other way round.
        Assert.Equal(fills.Order(), fills);
        Assert.Equal(1, fills[^1]);
    }

    [Fact]
    public void The_start_waits_for_consent_once_for_each_version()
    {
        RestartWhereConsentIsNeeded();
        Game.UntilShown<UserLicenceAgreementWindow>();
        Game.Click("Frame/Terms"); // it has no address
        // Going back must not count as consent, so the loading screen has to be there still after
        // a long wait.
        Game.Back();
        Game.Rest(200, frame: 0.5f);
        Assert.True(LoadingScreen.IsShown);

        Game.UntilStarted(() => Game.Click("Frame/Confirm"));
        Game.CheckAgreement();
        // The same need arises again, but nothing is clicked: this start only completes if the
        // consent was remembered.
        Game.UntilStarted(RestartWhereConsentIsNeeded);
    }

    [Theory]
    [InlineData("lobby", true)]
    [InlineData("nowhere", false)]
    public void The_start_goes_on_with_or_without_the_events_picture(string picture, bool isShown)
    {
        Game.Allow("nowhere");
        Game.UntilStarted(() => Game.LaunchWithEventPicture(picture));
        Assert.Equal(isShown, LoadingScreen.instance.Transform.Child("Event/Picture")!.Owner.ActiveSelf);
    }

    [Theory]
    [InlineData("Frame/Left", true)]
    [InlineData("Frame/Right", false)]
    public void Of_two_accounts_the_player_may_go_on_with_the_better(string answer, bool takesGuests)
    {
        // The game has to be asked for before the guest's id is read from the static client.
        _ = Game;
        var guest = MvlClient.instance.ProfileId;
        Game.LaunchWithTwoAccounts();
        Game.UntilStarted(() => Game.Click(answer));
        // Compares two truths: the left answer must keep the guest's id, and the right one must
        // lead to another.
        Assert.Equal(takesGuests, MvlClient.instance.ProfileId == guest);

        Game.Settle();
        Game.UntilStarted(Game.LaunchInSocialNetwork); // and is not asked again
        Assert.Equal(takesGuests, MvlClient.instance.ProfileId == guest);
        Assert.DoesNotContain(LoginHelper.GetLocalId(), File.ReadAllText(Path.Combine(Game.ClientFolder, "log.txt")));
    }

    [Fact]
    public void The_tutorials_steps_run_one_after_the_other()
    {
        // The film ends when the test resolves this, which holds the first step open for as long
        // as needed.
        var film = new Deferred();
        Game.Launch();
        Game.Until(() => LoadingScreen.ProfileLoaded);
        var resolver = new StartGameResolver(Stub.Of<IVideoclipPlayerController>(("PlayVideoclip", film)));
        // Put in place after the profile has loaded and before the start is complete, so that the
        // rest of the start finds this resolver with its stubbed player.
        Locator.Register<IStartGameResolver>(resolver);
        Locator.Require<IFightMatchTypeProvider>().ChangeMatchType(new LocalServerMatchType());
        resolver.AddStartStep(ResolverSteps.ShowIntroVideo);
        Game.UntilStarted(() => resolver.AddStartStep(ResolverSteps.StartBattle));
        Game.Rest();
        var battles = Locator.Require<IBattleController>();
        Assert.False(LoadingScreen.IsShown);
        // The start is over and the battle step is queued, yet there is no match, because the film
        // is still running.
        Assert.False(battles.IsInMatch());

        film.Resolve();
        Game.UntilShown<BattlefieldWindow>();
        Assert.True(battles.IsInMatch());
    }

    [Theory]
    [InlineData("seating")]
    [InlineData("nowhere")]
    public void The_start_may_lead_into_a_puzzle_and_to_the_hub_when_that_is_missing(string puzzle)
    {
        Game.Allow("nowhere");
        Game.Launch();
        Game.Until(() => LoadingScreen.IsShown && LoadingScreen.instance.View.curBarState >= 80); // when the tutorial makes its plans
        var resolver = Locator.Require<IStartGameResolver>();
        resolver.SetCreativeLevel(puzzle, "1", "season_1");
        Game.UntilStarted(() => resolver.AddStartStep(ResolverSteps.StartCreative));

        // An existing puzzle is played through to show that it works; a missing one must leave a
        // hub whose windows open and close as usual.
        if (puzzle == "seating")
        {
            Game.SolvePuzzle(1);
            Game.FightPuzzle();
            return;
        }
        Game.UntilShown<MainWindow>();
        Game.Rest(2);
        SettingsWindow.ShowWindow();
        Game.UntilShown<SettingsWindow>();
        Game.Click("Frame/Close"); // no cover is left
        Game.UntilShown<MainWindow>();
    }

    private void RestartWhereConsentIsNeeded()
    {
        Game.Launch();
        // The platform joins the list during each launch, at this point of the start, so a caller
        // that wants the question again has to go through this method again.
        Game.Until(LoadingScreen.canInitPayment);
        InfraConstants.platforms_for_gdpr.Add(Device.Platform);
    }
}
