/*
 * Changes between guest, social network and e-mail logins are played through the windows, against
 * a server whose data outlasts the client's. The helpers open the windows and fill in the forms,
 * and AssertPlays then compares the login type and the profile in LoginHelper and MvlClient. A
 * change of login takes effect with a start of the game, so such clicks run inside UntilStarted.
 * Deleting the client's folder after Kill plays a new machine, and ChoosesGuest = false lets a
 * start go on with the last login.
 */
using Tactorix.Meta.Hub;
using Tactorix.Meta.Hub.Home;
using Tactorix.Meta.Settings;
using Tactorix.Net;
using Tactorix.Net.Logins;
using Tactorix.Server.Storage;
using Tactorix.Startup;
using Tactorix.Startup.Emails;
using Tactorix.Tools.Tours;
using Tactorix.Ui.Framework.Windows.Dialogs;
using static Tactorix.Tools.Tours.StartShortcuts;

namespace Tactorix.Screens.Tests.Startup;

/// <summary>Logins other than the guest's, through the screens and against the server.</summary>
public sealed class AccountChangeTests : ScreenTest
{
    /// <summary>
    /// Reads the message of the window on top, so the two-button window must be shown before this
    /// is used.
    /// </summary>
    private static string Question => ServedGame.TopWindow!.Transform.Child("Frame/Message")!.Owner.Get<CanvasText>()!.Text;

    [Fact]
    public void A_guest_who_logs_in_from_the_settings_takes_his_progress_along()
    {
        Game.ReachLeague(3);
        var guest = MvlClient.instance.ProfileId;
        ConnectNetwork();
        SettingsWindow.ShowLoginWindow();
        Game.UntilShown<LoginWindow>();
        Game.UntilStarted(() => Game.Click("Frame/Buttons/Facebook"));

        AssertPlays(guest, LoginType.Facebook);
        Game.Rest();
        Game.CheckAgreement();
        SettingsWindow.ShowWindow(); // both toolkits take presses again
        Game.UntilShown<SettingsWindow>();
        Game.Click("Frame/Close");
        Game.UntilShown<MainWindow>();

        // Launching through the network leads to the same profile, which shows that the progress
        // now belongs to the social account too.
        Game.UntilStarted(Game.LaunchInSocialNetwork);
        Assert.Equal(guest, MvlClient.instance.ProfileId);
    }

    [Fact]
    public void The_guest_of_a_device_is_given_the_better_profile_of_its_social_account()
    {
        // Touches the property so that the game is there before the static client is asked for its
        // profile.
        _ = Game;
        var first = MvlClient.instance.ProfileId;
        // Declining the merge gives the social account a profile of its own, which league 3 then
        // makes the better of the two.
        LoginHelper.IsAccountMergeDecline = true;
        Game.UntilStarted(Game.LaunchInSocialNetwork);
        var social = MvlClient.instance.ProfileId;
        Game.ReachLeague(3);
        Assert.NotEqual(first, social);

        LoginHelper.IsAccountMergeDecline = false;
        Game.LaunchInSocialNetwork();
        Game.UntilShown<TwoButtonWindow>();
        Game.UntilStarted(() => Game.Click("Frame/Left"));
        Game.CheckAgreement();
        // The guest login now leads to the social profile, even after a start without the network.
        Game.Start();
        AssertPlays(social, LoginType.Local);
    }

    [Fact]
    public void On_the_loading_screen_a_refused_login_may_be_tried_again()
    {
        Game.LaunchWithoutLogin();
        // A network that isn't initialized makes the login fail with a message instead of starting
        // the game.
        ConnectNetwork(isReached: false);
        OpenLogins();
        Game.Click("Frame/Buttons/Facebook");
        Game.UntilShown<InfoWindow>();
        // The first step back closes the message and the second the login window, so the next
        // attempt begins on the loading screen.
        Game.Back();
        Game.Rest();
        Game.Back();
        Game.Rest();

        ConnectNetwork();
        OpenLogins();
        Game.UntilStarted(() => Game.Click("Frame/Buttons/Facebook"));
        Assert.Equal(LoginType.Facebook, LoginHelper.currentType);
        Game.CheckAgreement();
    }

    [Fact]
    public void An_account_with_an_address_takes_the_player_to_another_machine()
    {
        Game.ReachLeague(3);
        var guest = MvlClient.instance.ProfileId;
        Register("aunt@example.org");
        Assert.Equal(guest, MvlClient.instance.ProfileId);

        Game.Kill();
        // Without its folder the client knows no login, while the server still has the profile and
        // the account. The next start therefore makes a new guest.
        Directory.Delete(Game.ClientFolder, recursive: true);
        Game.Start();
        Assert.NotEqual(guest, MvlClient.instance.ProfileId);
        SignIn();
        Game.UntilShown<TwoButtonWindow>();
        Game.UntilStarted(() => Game.Click("Frame/Left"));
        Assert.Equal(guest, MvlClient.instance.ProfileId);
        Game.CheckAgreement();

        Game.ChoosesGuest = false; // the last login goes on
        Game.Start();
        AssertPlays(guest, LoginType.Email);
    }

    [Fact]
    public void Tab_leads_from_field_to_field_and_Return_presses_the_button()
    {
        OpenAccount();
        Write("Login");
        // No account has this address yet, so the login has to fail. The error covers the form
        // until its ground is clicked.
        Game.Until(() => LoginUserWindow.instance.curState == SupportStates.ERROR);
        Game.Rest();
        Game.Click("Progress/Ground");
        Game.Rest();
        Game.Click("Login/More/Create");
        Write("Register");
        Game.Until(() => LoginUserWindow.instance.curState == SupportStates.OK);

        void Write(string panel)
        {
            Game.Click(panel + "/Email");
            Game.Type("aunt@example.org");
            Game.Hand.Press(Key.Return); // does nothing yet
            Game.Hand.Press(Key.Tab);
            Game.Type("sconesandjam");
            Game.Hand.Press(Key.Return);
            Game.Rest(0.1f);
            // The progress text shows that Return has sent the form; the short rest looks at it
            // before the answer matters.
            Assert.NotEqual("", LoginUserWindow.instance.Transform.Child("Frame/Progress/Text")!.Get<LabelWidget>()!.Text);
        }
    }

    [Fact]
    public void On_a_new_machine_the_loading_screen_leads_to_the_account()
    {
        Game.ReachLeague(3);
        var first = MvlClient.instance.ProfileId;
        Register("aunt@example.org");

        Game.Kill();
        Directory.Delete(Game.ClientFolder, recursive: true);
        Game.LaunchWithoutLogin();
        OpenLogins();
        OpenFirstSignIn();
        // The waiting state is set by hand, so that the back key can be tried without racing a
        // real answer.
        LoginUserWindow.instance.UpdateProgressState(true, "", SupportStates.WAITING);
        Game.Back();
        Game.Rest();
        Assert.True(LoginUserWindow.instance.isShown); // else the answer could come to somebody who plays as a guest meanwhile
        LoginUserWindow.instance.UpdateProgressState(false, "", SupportStates.OK);
        // This address isn't registered until the end of the test, so the sign-in is refused and
        // the window must let the player leave.
        Fill("Login", "uncle@example.org");
        Game.Until(() => LoginUserWindow.instance.curState == SupportStates.ERROR);
        Game.Click("Progress/Ground");
        Game.Back();
        Game.UntilShown<LoginWindow>();
        OpenFirstSignIn();
        Game.UntilStarted(() => Fill("Login", "aunt@example.org"));
        AssertPlays(first, LoginType.Email);
        Game.CheckAgreement();
        Register("uncle@example.org"); // the button has got a neighbour since the window was shown first

        Game.ChoosesGuest = false;
        Game.Start(); // and is not asked again
        AssertPlays(first, LoginType.Email);

        void OpenFirstSignIn()
        {
            Game.Rest();
            Game.Click("Frame/Buttons/Email");
            Game.UntilShown<LoginUserWindow>();
            Game.Rest();
        }
    }

    /// <summary>Nobody can replace a forgotten password.</summary>
    [Fact]
    public void The_way_back_to_an_account_outlives_others()
    {
        Game.ReachLeague(3);
        Game.ChoosesGuest = false;
        // The tuple is evaluated from left to right: the guest's profile is read before the
        // account is made.
        var (guest, login) = (MvlClient.instance.ProfileId, MakeEmptyAccount());
        // The empty account gets a game of its own at the next start, which is brought to league 5
        // while the guest stays at 3.
        LoginHelper.UseAccount(login);
        Game.Start();
        Game.ReachLeague(5);
        var account = MvlClient.instance.ProfileId;
        OpenAccount();
        Game.Click("Login/More/Other");
        Game.UntilShown<LoginWindow>();
        Game.UntilStarted(() => Game.Click("Frame/Buttons/Guest"));
        AssertPlays(guest, LoginType.Local);

        Register("uncle@example.org"); // for the guest
        Game.Start();
        AssertPlays(guest, LoginType.Local);
        OpenAccount();
        Fill("Login", "uncle@example.org");
        Game.UntilShown<TwoButtonWindow>();
        // League 5 is not the guest's who is playing, but that of the first account, to which
        // there is still a way back without a password. Signing in to the second would cost it, so
        // the right button declines.
        Assert.Matches("league 3.*league 5", Question);
        Game.Click("Frame/Right");
        ReturnToAccount();
        AssertPlays(account, LoginType.Email);
    }

    [Fact]
    public void Signing_in_hides_no_profile_for_which_there_is_no_button()
    {
        Game.ReachLeague(3);
        var first = MvlClient.instance.ProfileId;
        Register("aunt@example.org");
        Game.Start();
        Assert.Equal(first, MvlClient.instance.ProfileId);

        Game.Kill();
        Directory.Delete(Game.ClientFolder, recursive: true);
        Game.Start();
        Game.ReachLeague(5);
        Game.ChoosesGuest = false;
        var guest = MvlClient.instance.ProfileId;
        SignIn();
        Game.UntilShown<TwoButtonWindow>();
        // Here league 3 belongs to the account and league 5 to the guest in play. Declining keeps
        // the guest, and the second sign-in accepts.
        Assert.Matches("league 3.*league 5", Question);
        Game.Click("Frame/Right");
        Game.Rest();
        AssertPlays(guest, LoginType.Local);

        SignIn();
        Game.UntilShown<TwoButtonWindow>();
        Game.UntilStarted(() => Game.Click("Frame/Left"));
        AssertPlays(first, LoginType.Email);
        Register("uncle@example.org"); // a second account for the same profile
        Game.Start();
        AssertPlays(first, LoginType.Email);

        OpenAccount();
        Game.Click("Login/More/Other");
        Game.UntilShown<LoginWindow>();
        Game.UntilStarted(() => Game.Click("Frame/Buttons/Guest"));
        AssertPlays(guest, LoginType.Local);
        Game.Start();
        AssertPlays(guest, LoginType.Local);
        ReturnToAccount();
        AssertPlays(first, LoginType.Email);
    }

    [Fact]
    public void An_account_is_used_only_at_the_server_that_gave_it()
    {
        Game.ReachLeague(3);
        Game.ChoosesGuest = false;
        var (home, atHome) = (Path.Combine(Game.Folder, "home"), MvlClient.instance.ProfileId);
        // Nothing lies at "home" yet, so the first swap leaves the server without data and the
        // next start makes a new guest there.
        SwapServer(home);
        Game.Start();
        var guest = MvlClient.instance.ProfileId;
        Register("aunt@example.org");
        Game.Start();
        AssertPlays(guest, LoginType.Email);
        var account = LoginHelper.GetCurrentLoginId();

        SwapServer(home);
        Game.Restart(); // in the running program
        AssertPlays(atHome, LoginType.Local);
        Game.Start();
        AssertPlays(atHome, LoginType.Local);
        // The login id of the other server must not be left in the headers that go out with
        // requests.
        Assert.NotEqual(account, MvlHeaders.instance[MvlHeaders.LoginId]);
        // The third swap brings back the server that gave the account, and its login is used again
        // without signing in.
        SwapServer(home);
        Game.Start();
        AssertPlays(guest, LoginType.Email);
    }

    [Fact]
    public void An_account_from_after_a_restored_backup_leaves_the_guest_his_game()
    {
        Game.ReachLeague(3);
        var guest = MvlClient.instance.ProfileId;
        Game.ChoosesGuest = false;
        Register("aunt@example.org");
        // The server is stopped before its database is changed from outside.
        Game.StopServer();
        // Removes all e-mail accounts and every login but the first row, as if the backup dated
        // from before the registration.
        using (var db = new Db(Path.Combine(Game.ServerFolder, "server.db")))
            db.Script("DELETE FROM email_account; DELETE FROM login WHERE rowid > 1");
        Game.Start();
        // The client still holds the login that the server has lost, and yet it must reach the
        // guest's profile.
        AssertPlays(guest, LoginType.Email);
        Register("aunt@example.org");
        Game.Start();
        AssertPlays(guest, LoginType.Email);
    }

    [Fact]
    public void Who_signs_in_to_an_account_without_a_game_is_told_so()
    {
        Game.ReachLeague(3);
        MakeEmptyAccount();
        SignIn();
        Game.UntilShown<TwoButtonWindow>();
        // The account is described first and the guest in play second.
        Assert.Matches("no game yet.*league 3", Question);
        Game.Back();
        Game.Rest();
        Assert.Equal(LoginType.Local, LoginHelper.currentType);
    }

    [Fact]
    public void The_back_key_declines_the_link_and_the_start_goes_on()
    {
        Game.LaunchWithTwoAccounts();
        // The back key is itself what lets the start go on, so it is pressed inside the wait.
        Game.UntilStarted(Game.Back);
        Assert.True(LoginHelper.IsAccountMergeDecline);
    }

    /// <summary>Connects a social network without a logged-in user.</summary>
    private static void ConnectNetwork(bool isReached = true) =>
        (DeviceServices.SocialLogin = new SocialAccount("aunt") { IsInitialized = isReached }).LogOut();

    /// <summary>Puts the server's data aside, and those that lay there into their place: the next start finds another server.</summary>
    private void SwapServer(string aside)
    {
        Game.StopServer();
        // The current data go to a temporary name first, because the place aside may still be
        // taken by the other server's. Calling this twice with the same path restores the first
        // state.
        Directory.Move(Game.ServerFolder, aside + ".new");
        if (Directory.Exists(aside))
            Directory.Move(aside, Game.ServerFolder);
        Directory.Move(aside + ".new", aside);
    }

    /// <summary>As on the loading screen of another machine. Returns its login id.</summary>
    private string MakeEmptyAccount()
    {
        var login = "";
        LoginEmailHandler.Instance.RegisterUser("aunt@example.org", "sconesandjam", isFromGame: false, id => login = id);
        // The login id comes by callback, so the method waits until it is no longer empty.
        Game.Until(() => login.Length > 0);
        return login;
    }

    /// <summary>From the guest, without a password.</summary>
    private void ReturnToAccount()
    {
        OpenAccount();
        // For a guest with an account to return to, this button asks a question; from within an
        // account it opens the login window instead.
        Game.Click("Login/More/Other");
        Game.UntilShown<TwoButtonWindow>();
        Game.UntilStarted(() => Game.Click("Frame/Left"));
    }

    private void Register(string address)
    {
        OpenAccount();
        Game.Click("Login/More/Create");
        Game.Rest();
        Fill("Register", address);
        // Waits for success, whereas SignIn returns at once, since its callers expect a question
        // next.
        Game.Until(() => LoginUserWindow.instance.curState == SupportStates.OK);
    }

    private void SignIn()
    {
        OpenAccount();
        Fill("Login", "aunt@example.org");
    }

    private void OpenAccount()
    {
        Game.Rest();
        SettingsWindow.ShowWindow();
        Game.UntilShown<SettingsWindow>();
        Game.Click("Frame/Menu/Account");
        Game.UntilShown<LoginUserWindow>();
        Game.Rest();
    }

    /// <summary>
    /// Works for both panels, "Login" and "Register", whose fields have the same names. The
    /// password is the one that MakeEmptyAccount uses, so such an account can be signed in to as
    /// well.
    /// </summary>
    private void Fill(string panel, string address)
    {
        Game.Click(panel + "/Email");
        Game.Type(address);
        Game.Click(panel + "/Password");
        Game.Type("sconesandjam");
        Game.Rest();
        Game.Click(panel + "/Go");
    }

    /// <summary>
    /// Both are compared, because one profile can be reached through several logins.
    /// </summary>
    private static void AssertPlays(string profile, LoginType login)
    {
        Assert.Equal(login, LoginHelper.currentType);
        Assert.Equal(profile, MvlClient.instance.ProfileId);
    }

    /// <summary>
    /// Works only while the loading screen is shown, as after LaunchWithoutLogin.
    /// </summary>
    private void OpenLogins()
    {
        Game.Click(OnLoadingScreen("Login"));
        Game.UntilShown<LoginWindow>();
    }
}
