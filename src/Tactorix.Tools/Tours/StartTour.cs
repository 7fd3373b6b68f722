/*
 * Launches the game several times and halts each start at a different point: at the login, at the
 * loading bar, at the consent, and at the choice between two accounts. StartTour looks at the
 * stops, while StartShortcuts brings about the unusual starts and returns before they are
 * finished. Both work on static state of the game, such as the loading screen, the preferences and
 * the constants, so each wait has to come before the access that depends on it.
 */
using System.Text.Json.Nodes;
using Tactorix.Config.GameConstants;
using Tactorix.Config.Texts;
using Tactorix.Meta.Hub;
using Tactorix.Meta.Settings;
using Tactorix.Startup;
using Tactorix.Startup.Emails;
using Tactorix.Startup.Screens;

namespace Tactorix.Tools.Tours;

/// <summary>The loading screen, and all that the player may be asked on it.</summary>
internal sealed class StartTour : Tour
{
    protected override void Walk()
    {
        Login();
        Bar();
        EventAndConsent();
        TwoAccounts();
    }

    private void Login()
    {
        Game.LaunchWithoutLogin();
        Game.Rest();
        Game.Click(StartShortcuts.OnLoadingScreen("Sound"));
        Game.Rest();
        Look("login", nameof(LoadingScreen));
        // Undoes the first click on the sound button, which was there only for the picture.
        Game.Click(StartShortcuts.OnLoadingScreen("Sound"));
        Game.Click(StartShortcuts.OnLoadingScreen("Login"));
        Game.UntilShown<LoginWindow>();
        Look("first start"); // with the built-in texts alone, as the next
        Game.Click("Frame/Buttons/Email");
        Game.UntilShown<LoginUserWindow>();
        Game.Rest();
        Look("first sign-in");
    }

    private void Bar()
    {
        Game.Launch();
        Game.Until(() => LoadingScreen.IsShown && LoadingScreen.instance.View.curBarState >= 60);
        Look(window: nameof(LoadingScreen));
        // The keys are copied to a list first, so that the localization isn't being enumerated
        // while tips are set.
        foreach (var hint in Keys("#loading_hint_").ToList())
        {
            Localization.Localize(StartShortcuts.OnLoadingScreen("Tip").Get<LabelWidget>()!, hint);
            Read("a tip");
        }
    }

    private void EventAndConsent()
    {
        Game.LaunchWithEventPicture("lobby");
        Game.Until(LoadingScreen.canInitPayment);
        // Puts this platform among those that ask for consent, before the start gets as far as
        // asking; the wait for the agreement window below depends on it.
        InfraConstants.platforms_for_gdpr.Add(Device.Platform);
        Game.Until(() => LoadingScreen.instance.View.curBarState >= 80);
        Look("event", nameof(LoadingScreen));
        Game.UntilShown<UserLicenceAgreementWindow>();
        Look();
        Game.UntilStarted(() => Game.Click("Frame/Confirm"));
    }

    private void TwoAccounts()
    {
        Game.LaunchWithTwoAccounts();
        Look("two accounts");
    }
}

/// <summary>Starts that take another way than the usual one. Each returns in the middle of it.</summary>
internal static class StartShortcuts
{
    /// <summary>
    /// Searches inactive items too, so a button can be found before it is shown. Needs an existing
    /// loading screen, and throws when no item has the name.
    /// </summary>
    public static SceneItem OnLoadingScreen(string name)
    {
        var items = new List<Transform>();
        LoadingScreen.instance.Owner.GetAllInChildren(items, inactive: true);
        return items.First(item => item.Name == name).Owner;
    }

    /// <summary>Returns when the login button is shown.</summary>
    public static void LaunchWithoutLogin(this ServedGame game)
    {
        // The guest login is switched off for this launch alone and switched on again at once, so
        // later launches choose the guest as usual.
        game.ChoosesGuest = false;
        game.Launch();
        game.ChoosesGuest = true;
        Preferences.Delete("CHOSEN_GUEST_LOGIN");
        // IsShown is asked first, because the lookup goes through the loading screen's instance.
        game.Until(() => LoadingScreen.IsShown && OnLoadingScreen("Login").ActiveSelf);
    }

    /// <summary>Returns when the constants are read.</summary>
    public static void LaunchWithEventPicture(this ServedGame game, string background)
    {
        game.Launch();
        // The value can be replaced only once the constants are read, and it must be in place
        // before the start goes on to use it.
        game.Until(() => Constants.Inited);
        ((IDictionary<string, string>)Constants.ConstValues)["event_loading_picture_name"] = background;
    }

    public static void LaunchInSocialNetwork(this ServedGame game)
    {
        game.ChoosesGuest = false;
        game.Launch();
        game.ChoosesGuest = true;
        DeviceServices.SocialLogin = new SocialAccount("aunt");
    }

    /// <summary>
    /// Gives the running game's guest progress, and a new social account some, too. Returns when the player is asked which to keep.
    /// </summary>
    public static void LaunchWithTwoAccounts(this ServedGame game)
    {
        // Three steps make the conflict. The guest gets progress; then a start with the social
        // account runs to its end with merging declined, so that this account gets progress as
        // well; then a second such start, with merging allowed, halts at the question. An existing
        // TutorialBit is kept, and only a missing one is added.
        game.ReachLeague(3);
        game.EditProfile(profile => profile.Bits["TutorialBit"] ??= new JsonObject());
        LoginHelper.IsAccountMergeDecline = true;
        game.UntilStarted(game.LaunchInSocialNetwork);
        game.EditProfile(profile => profile.Bits["TutorialBit"] ??= new JsonObject());
        LoginHelper.IsAccountMergeDecline = false;
        game.LaunchInSocialNetwork();
        game.UntilShown<TwoButtonWindow>();
    }
}
