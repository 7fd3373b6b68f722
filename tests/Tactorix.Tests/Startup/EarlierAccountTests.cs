/*
 * Checks that a saved email login is shown neither to a server that merely claims to know it nor
 * to another host. The first test runs against the fake server of ServerTest, whose Answers and
 * Asked hold its replies and the requests it got; the second only switches the registered server
 * state.
 */
using System.Text.Json.Nodes;
using Tactorix.Startup;
using Tactorix.Startup.Accounts;
using Tactorix.Tests.Net;

namespace Tactorix.Tests.Startup;

public sealed class EarlierAccountTests : ServerTest
{
    private const string Account = "EML1234";

    /// <summary>Whoever has a login can play its profile at the server that gave it.</summary>
    [Fact]
    public void A_server_that_only_claims_to_know_an_account_does_not_get_its_login()
    {
        // A saved email followed by a guest login leaves an earlier account to ask about.
        Preferences.SetString("was_login_email", Account);
        LoginHelper.TryLogin(LoginType.Local, _ => { });
        // The server knows nothing: it repeats each id it was asked for as a finished profile,
        // with the id minus its # signs as the hash. Such an echo must not count as proof.
        Answers["/gs_api/profile/get_profile_preview"] = request =>
        {
            var logins = JsonNode.Parse(request.Body)!["login_ids"]!.AsArray().Select(login => login!.ToString());
            var previews = logins.Select(login => $$"""
                "{{login}}":{"profile_id":"{{login}}","login_hash":"{{login.Trim('#')}}","NameBit":{},"TutorialBit":{} }
                """);
            return new($$"""{"result":{ {{string.Join(',', previews)}} } }""");
        };
        var stays = false;
        AccountChoice.TryEarlierAccount(() => stays = true);
        Until(() => stays);

        Assert.Equal(LoginType.Local, LoginHelper.currentType);
        Assert.Equal("", LoginHelper.EarlierAccount); // and it is not asked again
        // Looks through headers as well as bodies, since a login could leave the device in either.
        Assert.DoesNotContain(Server.Asked, request => $"{request.Body} {string.Join(' ', request.Headers.Values)}".Contains(Account));
    }

    [Fact]
    public void An_account_stays_with_its_host_because_ids_of_servers_are_no_secret()
    {
        Use("https://play.example.org");
        LoginHelper.UseAccount(Account);
        // Another port is still the same host, but another name is not, nor is plain http in place
        // of https.
        Use("https://play.example.org:5443");
        Assert.Equal(Account, LoginHelper.GetEmailLogin);
        foreach (var other in (string[])["https://play.example.com", "http://play.example.org", "http://127.0.0.1:5080"])
        {
            Use(other);
            Assert.Equal("", LoginHelper.GetEmailLogin);
        }

        static void Use(string address) => Locator.Register<IServerState>(ServerStateController.Of(new(address)));
    }
}
