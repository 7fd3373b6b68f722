/*
 * Checks which login a player has at which server. Use registers a server state and LoginHelper
 * then answers for that host, so each test is a series of moves between addresses with questions
 * in between. Guests get an id of their own for each host, an account belongs to the host where it
 * was used, and the device's own id goes to no server but one on this machine.
 */
using System.Net;
using System.Net.NetworkInformation;
using System.Net.Sockets;
using Tactorix.Net;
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
        Assert.Equal(id, LoginHelper.TryGetLastSavedInPrefsLoginId());

        // A reset forgets the choice but not the id, so that choosing again leads back to the same
        // profile.
        LoginHelper.ResetLogin();
        Assert.Equal("not_inited", LoginHelper.GetCurrentLoginId());
        LoginHelper.AutoChoseLogin(() => { });
        Assert.Equal(id, LoginHelper.GetCurrentLoginId());
    }

    [Fact]
    public void A_guest_has_one_login_for_each_host_and_nobody_elsewhere_gets_the_devices_id()
    {
        var thisMachine = IPGlobalProperties.GetIPGlobalProperties().GetUnicastAddresses().Select(own => own.Address)
            .Where(own => own.AddressFamily == AddressFamily.InterNetwork).Select(own => $"http://{own}:5080");
        // Each string lists addresses that must count as one host, which Assert.Single checks.
        // Port, scheme, letter case and a final dot make no difference for a guest, and foreign
        // numeric addresses share one login. ToList is needed because LogInAt changes the state,
        // and the result is read several times below.
        var logins = ((string[])
        [
            $"http://127.0.0.1:41234 https://localhost:5443 http://[::1]:80 {string.Join(' ', thisMachine)} "
                + $"http://{Dns.GetHostName().ToUpperInvariant()}:5080 http://{Environment.MachineName}.local:5081",
            "http://play.example.org https://PLAY.Example.org:5443 https://play.example.org.",
            "http://play.example.com https://play.example.com",
            "http://192.0.2.5:5080 https://192.0.2.77 http://[2001:db8::1]:5080",
        ]).Select(host => Assert.Single(host.Split(' ').Select(LogInAt).Distinct())).ToList();

        Assert.Equal(4, logins.Distinct().Count());
        Assert.Equal(("AND" + MyUtil.GetMD5(Device.UniqueId), Device.UniqueId), logins[0]); // the game at home since the first version
        Assert.DoesNotContain(logins.Skip(1), login => login.Device.Contains(Device.UniqueId));

        static (string Login, string Device) LogInAt(string address)
        {
            Use(address);
            LoginHelper.AutoChoseLogin(() => { });
            Assert.Equal(LoginHelper.GetCurrentLoginId(), LoginHelper.TryGetLastSavedInPrefsLoginId());
            // The headers are filled by Init, so the client has to be made after the login. They
            // are read because they are what a server would see.
            MvlClient.InitNew().Init(empty: false);
            return (MvlHeaders.instance[MvlHeaders.LoginId], MvlHeaders.instance[MvlHeaders.DeviceId]);
        }
    }

    /// <summary>Earlier versions took it for another machine's. The server may have got a certificate since.</summary>
    [Theory]
    [InlineData("http")]
    [InlineData("https")]
    public void Who_has_begun_a_game_under_this_machines_name_keeps_it(string scheme)
    {
        // The saved key has http, the name in lower case and no port. It must be found from the
        // https address too, and having it keeps this name from being treated as home, where the
        // device's own id is used.
        Preferences.SetString($"PLAYER_LOGIN_ID@http://{Environment.MachineName.ToLowerInvariant()}", "AND1234");
        Use($"{scheme}://{Environment.MachineName}:5080");
        Assert.NotEqual(Device.UniqueId, LoginHelper.GetDeviceId());
    }

    [Fact]
    public void A_guest_may_sign_in_at_each_host_where_he_has_not_played_yet()
    {
        const string Home = "http://127.0.0.1:5080", Friends = "https://play.example.org", New = "https://play.example.com";
        foreach (var server in (string[])[Home, Friends])
        {
            Use(server);
            Assert.False(LoginHelper.HasAnyChosenLogin());
            LoginHelper.TryLogin(LoginType.Local, _ => { });
        }
        // Choices made at two hosts do not count at a third, so the player is free to use an
        // account there.
        Use(New);
        Assert.False(LoginHelper.HasAnyChosenLogin());
        LoginHelper.UseAccount("EML1234");
        // Goes back to each host to see that the account used at the last one has not replaced the
        // guests at the others.
        foreach (var (server, type) in ((string, LoginType)[])[(Home, LoginType.Local), (Friends, LoginType.Local), (New, LoginType.Email)])
        {
            Use(server);
            Assert.True(LoginHelper.HasAnyChosenLogin());
            LoginHelper.AutoChoseLogin(() => Assert.Equal(type, LoginHelper.currentType));
        }
    }

    /// <summary>Servers in maintenance are told who has come.</summary>
    [Fact]
    public void The_last_login_is_known_to_its_own_server_alone()
    {
        Use("https://play.example.org");
        LoginHelper.UseAccount("EML1234");
        Use("https://play.example.com");
        // At a host without a login of its own the answer is the guest's id for that host, not the
        // account from the server before.
        Assert.Equal(LoginHelper.GetLocalId(), LoginHelper.TryGetLastSavedInPrefsLoginId());
        Use("https://play.example.org");
        Assert.Equal("EML1234", LoginHelper.TryGetLastSavedInPrefsLoginId());
    }

    [Fact]
    public void A_guest_whom_an_earlier_version_has_rescued_keeps_his_login_at_home()
    {
        // This key names no host, so its id may be used at home only; elsewhere the guest gets a
        // different one.
        Preferences.SetString("RESCUED_GUEST_LOGIN_ID", "AND1234");
        Use("http://127.0.0.1:5080");
        Assert.Equal("AND1234", LoginHelper.GetLocalId());
        Use("https://play.example.org");
        Assert.NotEqual("AND1234", LoginHelper.GetLocalId());
    }

    [Fact]
    public void An_account_stays_with_its_host_because_ids_of_servers_are_no_secret()
    {
        Use("https://play.example.org");
        LoginHelper.UseAccount("EML1234");
        Use("https://play.example.org:5443");
        Assert.Equal("EML1234", LoginHelper.GetEmailLogin);
        // The account is stricter than the guest's login: http and https of one host share a
        // guest, but an account used at https is not given to http.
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
        // Null stands for no answer yet. The result may come in a later frame, so the test waits
        // for it before it looks at the login.
        bool? done = null;
        LoginHelper.TryLogin(LoginType.GameCenter, result => done = result);
        Until(() => done != null);
        Assert.False(done);
        Assert.Equal(LoginType.Local, LoginHelper.currentType);
        Assert.True(LoginHelper.HasAnyChosenLogin());
        // Email cannot be tried this way and throws at once; the tests use UseAccount for it.
        Assert.Throws<ArgumentOutOfRangeException>(() => LoginHelper.TryLogin(LoginType.Email, _ => { }));
    }

    [Fact]
    public void Ids_of_the_installation_are_made_once()
    {
        // A damaged id is replaced by a new one, which must then be saved, or the second reading
        // below would give yet another.
        Preferences.SetString("ANDROID_DEVICE_ID_KEY", "ab"); // too short to be one
        var (device, guest) = (LoginHelper.GetIdFromPrefs(), LoginHelper.GetWebGLDeviceIdPrefStore());
        Assert.True(Guid.TryParse(device, out _));
        Assert.Matches("^WEBGLGUEST[0-9a-f]{32}$", guest);
        Assert.Equal(device, LoginHelper.GetIdFromPrefs());
        Assert.Equal(guest, LoginHelper.GetWebGLDeviceIdPrefStore());
    }

    private static void Use(string address) => Locator.Register<IServerState>(ServerStateController.Of(new(address)));
}
