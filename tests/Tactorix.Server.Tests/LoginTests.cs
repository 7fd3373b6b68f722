/*
 * Checks how logins, players and secrets belong together, against a server that the base class
 * starts and restarts on one folder. A login id leads to a lasting player, while each login gives
 * out a new secret that replaces the player's former one. Most tests log in, change something
 * about the login or the secret, and compare player ids or error codes. The last one starts a
 * second server of its own with a certificate.
 */
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;

namespace Tactorix.Server.Tests;

/// <summary>No player can act for another one.</summary>
public sealed class LoginTests : ServerTest
{
    [Fact]
    public async Task A_device_finds_its_player_again_also_after_a_restart()
    {
        var client = await LogIn("AND1");
        var (id, redeem) = (client.Id, (await client.Load())["redeem_code"]!.ToString());
        await client.Update("""  "action":"ChangeName","data":{"name":"Bob"} """);

        await Restart();

        var again = await LogIn("AND1");
        Assert.Equal(id, again.Id);
        Assert.Equal(redeem, (await again.Load())["redeem_code"]!.ToString());
        Assert.Equal("Bob", (await again.Bits())["NameBit"]!["playerName"]!.ToString());
        // One update was sent before the restart, so the stored revision is 1.
        Assert.Equal(1, again.Revision);
        Assert.NotEqual(id, (await LogIn("AND2")).Id);
    }

    [Theory]
    [InlineData("profile/load")]
    [InlineData("profile/update")]
    [InlineData("ratings/get_season_stats")]
    [InlineData("rewards/get_rewards")]
    [InlineData("match/get_active_match")]
    [InlineData("payments/list_payments")]
    public async Task Only_the_last_login_speaks_for_a_player(string call)
    {
        var (mine, other) = (await LogIn("AND1"), await LogIn("AND2"));
        // With the right secret the call may fail for other reasons, such as missing arguments,
        // but not with 1421. That ties the later refusals to the secret.
        Assert.NotEqual(1421, await mine.Error(call));

        var secret = mine.Secret;
        mine.Secret = "";
        Assert.Equal(1421, await mine.Error(call));
        mine.Secret = other.Secret;
        Assert.Equal(1421, await mine.Error(call));
        // The right secret is put back first, so that the last refusal can come from nothing but
        // the new login.
        mine.Secret = secret;
        await LogIn("AND1");
        Assert.Equal(1421, await mine.Error(call));
    }

    [Fact]
    public async Task Logins_can_share_a_player_and_part_again()
    {
        var (first, second) = (await LogIn("AND1"), await LogIn("AND2"));

        var link = await second.Result("profile/set_parent_profile_id", """{"login_id":"AND1"}""");
        Assert.Equal(first.Id, link["parent_id"]!.ToString());
        Assert.Equal(second.Id, link["child_id"]!.ToString());
        // From here on AND2 leads to the first player, so this login also replaces the secret that
        // the first client holds.
        Assert.Equal(first.Id, (await LogIn("AND2")).Id);

        // A new login is needed, because the one through AND2 has made the first client's secret
        // invalid.
        var shared = await LogIn("AND1");
        await shared.Result("profile/unset_parent_profile_id", """{"login_ids":["AND2"]}""");
        Assert.Equal(second.Id, (await LogIn("AND2")).Id);
        Assert.Equal(80011, await shared.Error("profile/set_parent_profile_id", """{"login_id":"nobody"}"""));
    }

    [Fact]
    public async Task Secrets_are_nowhere_in_the_files()
    {
        var client = await LogIn("ANDsecret");
        // Makes the server write an errors file from a report that holds the login id.
        await client.Result("stats/report_logs", """{"error_id":"x","profile_id":"ANDsecret"}""");
        await Server.DisposeAsync();

        var files = Directory.GetFiles(Folder, "*", SearchOption.AllDirectories).ToDictionary(file => file, File.ReadAllText);
        // Without this, the next check would also pass if nothing had been logged.
        Assert.Contains(files.Keys, file => file.Contains("errors-"));
        Assert.DoesNotContain(files, file => file.Value.Contains("ANDsecret") || file.Value.Contains(client.Secret));
        await Restart();
    }

    [Fact]
    public async Task A_server_for_others_speaks_in_secret()
    {
        using var key = RSA.Create(2048);
        var request = new CertificateRequest("CN=127.0.0.1", key, HashAlgorithmName.SHA256, RSASignaturePadding.Pkcs1);
        // Valid from 1970 to 2070, so the test doesn't depend on the current date.
        using var certificate = request.CreateSelfSigned(DateTimeOffset.UnixEpoch, DateTimeOffset.UnixEpoch.AddYears(100));
        var file = Path.Combine(Folder, "server.pfx");
        File.WriteAllBytes(file, certificate.Export(X509ContentType.Pfx, "jam"));

        // A data folder of its own keeps this server apart from the one that the base class runs.
        await using var server = await GameServer.StartAsync(Options with
        {
            DataFolder = Path.Combine(Folder, "other"), Urls = "https://127.0.0.1:0", Certificate = file, CertificatePassword = "jam",
        });
        // A self-signed certificate fails the usual check, so this one compares thumbprints and
        // accepts just the certificate made above.
        using var http = new HttpClient(new HttpClientHandler
        {
            ServerCertificateCustomValidationCallback = (_, shown, _, _) => shown?.Thumbprint == certificate.Thumbprint,
        });
        Assert.Equal("pong", await http.GetStringAsync(new Uri(server.Address, "sping")));
    }
}
