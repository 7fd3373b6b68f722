using Tactorix.Startup;

namespace Tactorix.Tests.Startup;

public sealed class LoginTests : GameTest
{
    [Fact]
    public void A_guest_keeps_his_login_and_can_choose_anew()
    {
        Assert.False(LoginHelper.HasAnyChosenLogin());
        LoginHelper.TryLogin(LoginType.Local, done => Assert.True(done));
        var id = LoginHelper.GetCurrentLoginId();
        Assert.Matches("^AND[0-9a-f]{32}$", id);
        Assert.True(LoginHelper.HasAnyChosenLogin());
        Assert.Equal(id, LoginHelper.TryGetLocalIdFromPrefs());
        Assert.Equal(id, LoginHelper.TryGetLastSavedInPrefsLoginId());

        LoginHelper.ResetLogin();
        Assert.Equal("not_inited", LoginHelper.GetCurrentLoginId());
        Assert.Equal("", LoginHelper.TryGetLocalIdFromPrefs());
        LoginHelper.AutoChoseLogin(() => { });
        Assert.Equal(id, LoginHelper.GetCurrentLoginId());
    }

    [Fact]
    public void An_account_stays_with_its_host_because_ids_of_servers_are_no_secret()
    {
        Use("https://play.example.org");
        LoginHelper.UseAccount("EML1234");
        Use("https://play.example.org:5443");
        Assert.Equal("EML1234", LoginHelper.GetEmailLogin);
        foreach (var other in (string[])["https://play.example.com", "http://play.example.org", "http://127.0.0.1:5080"])
        {
            Use(other);
            Assert.Equal("", LoginHelper.GetEmailLogin);
        }
    }

    [Fact]
    public void A_login_that_fails_leaves_the_guest_as_he_was()
    {
        LoginHelper.TryLogin(LoginType.Local, _ => { });
        bool? done = null;
        LoginHelper.TryLogin(LoginType.GameCenter, result => done = result);
        Until(() => done != null);
        Assert.False(done);
        Assert.Equal(LoginType.Local, LoginHelper.currentType);
        Assert.True(LoginHelper.HasAnyChosenLogin());
        Assert.Throws<ArgumentOutOfRangeException>(() => LoginHelper.TryLogin(LoginType.Email, _ => { }));
    }

    [Fact]
    public void Ids_of_the_installation_are_made_once()
    {
        Preferences.SetString("ANDROID_DEVICE_ID_KEY", "ab"); // too short to be one
        var (device, guest) = (LoginHelper.GetIdFromPrefs(), LoginHelper.GetWebGLDeviceIdPrefStore());
        Assert.True(Guid.TryParse(device, out _));
        Assert.Matches("^WEBGLGUEST[0-9a-f]{32}$", guest);
        Assert.Equal(device, LoginHelper.GetIdFromPrefs());
        Assert.Equal(guest, LoginHelper.GetWebGLDeviceIdPrefStore());
    }

    private static void Use(string address) => Locator.Register<IServerState>(ServerStateController.Of(new(address)));
}
