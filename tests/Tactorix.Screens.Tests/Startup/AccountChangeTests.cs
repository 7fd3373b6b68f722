using Tactorix.Meta.Hub;
using Tactorix.Meta.Hub.Home;
using Tactorix.Meta.Settings;
using Tactorix.Net;
using Tactorix.Startup;
using Tactorix.Startup.Emails;
using Tactorix.Tools.Tours;
using Tactorix.Ui.Framework.Windows.Dialogs;
using static Tactorix.Tools.Tours.StartShortcuts;

namespace Tactorix.Screens.Tests.Startup;

/// <summary>Logins other than the guest's, through the screens and against the server.</summary>
public sealed class AccountChangeTests : ScreenTest
{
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

        Game.UntilStarted(Game.LaunchInSocialNetwork);
        Assert.Equal(guest, MvlClient.instance.ProfileId);
    }

    [Fact]
    public void The_guest_of_a_device_is_given_the_better_profile_of_its_social_account()
    {
        _ = Game;
        var first = MvlClient.instance.ProfileId;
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
        Game.Start();
        AssertPlays(social, LoginType.Local);
    }

    [Fact]
    public void On_the_loading_screen_a_refused_login_may_be_tried_again()
    {
        Game.LaunchWithoutLogin();
        ConnectNetwork(isReached: false);
        OpenLogins();
        Game.Click("Frame/Buttons/Facebook");
        Game.UntilShown<InfoWindow>();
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
        OpenAccount();
        Game.Click("Login/More/Create");
        Game.Rest();
        Fill("Register");
        Game.Until(() => LoginUserWindow.instance.curState == SupportStates.OK);
        Assert.Equal(guest, MvlClient.instance.ProfileId);

        Game.Kill();
        Directory.Delete(Game.ClientFolder, recursive: true);
        Game.Start();
        Assert.NotEqual(guest, MvlClient.instance.ProfileId);
        OpenAccount();
        Game.UntilStarted(() => Fill("Login"));
        Assert.Equal(guest, MvlClient.instance.ProfileId);
        Game.CheckAgreement();

        Game.ChoosesGuest = false; // the last login goes on
        Game.Start();
        AssertPlays(guest, LoginType.Email);
    }

    [Fact]
    public void The_back_key_declines_the_link_and_the_start_goes_on()
    {
        Game.LaunchWithTwoAccounts();
        Game.UntilStarted(Game.Back);
        Assert.True(LoginHelper.IsAccountMergeDecline);
    }

    /// <summary>Connects a social network without a logged-in user.</summary>
    private static void ConnectNetwork(bool isReached = true) =>
        (DeviceServices.SocialLogin = new SocialAccount("aunt") { IsInitialized = isReached }).LogOut();

    private void OpenAccount()
    {
        Game.Rest();
        SettingsWindow.ShowWindow();
        Game.UntilShown<SettingsWindow>();
        Game.Click("Frame/Menu/Account");
        Game.UntilShown<LoginUserWindow>();
        Game.Rest();
    }

    private void Fill(string panel)
    {
        Game.Click(panel + "/Email");
        Game.Type("aunt@example.org");
        Game.Click(panel + "/Password");
        Game.Type("sconesandjam");
        Game.Rest();
        Game.Click(panel + "/Go");
    }

    private static void AssertPlays(string profile, LoginType login)
    {
        Assert.Equal(login, LoginHelper.currentType);
        Assert.Equal(profile, MvlClient.instance.ProfileId);
    }

    private void OpenLogins()
    {
        Game.Click(OnLoadingScreen("Login"));
        Game.UntilShown<LoginWindow>();
    }
}
