/*
 * Checks the server in the conditions of a public host. Most tests use the server that ServerTest
 * runs in this process and its clock `Now`, which can be moved forward; those about starting,
 * stopping or failing begin another one with a data folder below `Folder`, so that the two don't
 * share files. `Post` plays the proxy by adding the forwarding headers.
 */
using System.Diagnostics;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using System.Text;
using Enginekit;
using Tactorix.Server.Http;
using Tactorix.Server.Tests.Crashes;

namespace Tactorix.Server.Tests;

/// <summary>The server as somebody runs it for others: behind a proxy, with a certificate, as a service, for months.</summary>
public sealed class HostingTests : ServerTest
{
    /// <summary>
    /// Reaches the server through Options, so it has to be set before Restart.
    /// </summary>
    private Version? _minVersion;

    protected override ServerOptions Options => base.Options with { MinVersion = _minVersion };

    [Fact]
    public async Task Behind_a_proxy_players_get_its_addresses_and_limits_of_their_own()
    {
        // The addresses must be built from the forwarded scheme and host, since the server's own
        // address is of no use to a player beyond the proxy.
        var packages = JsonNode.Parse(await Post("/chess/get_assets_with_als", "{}", "203.0.113.1"))!["result"]!["assets"]!.AsObject();
        Assert.All(packages.SelectMany(group => group.Value!.AsArray()), package =>
            Assert.StartsWith("https://play.example:8443/packages/", package!["url"]!.ToString()));

        // Twenty tickets pass and the 21st is refused. Another player is still served, although
        // both come over the same machine: the count goes by the forwarded address.
        for (var letter = 0; letter < 20; letter++)
            Assert.DoesNotContain("error", await Write("203.0.113.1"));
        Assert.Contains("10429", await Write("203.0.113.1"));
        Assert.DoesNotContain("error", await Write("203.0.113.2"));

        Task<string> Write(string player) => Post("/gs_api/tactorix/support/new_ticket", """{"subject":"Tea"}""", player);
    }

    /// <summary>
    /// Versions are compared number by number: 1.10 is later than 1.9.9, though as text it would
    /// come first. Missing parts count as zero, so 1.2 satisfies 1.2.0. A client that names no
    /// version is let in.
    /// </summary>
    [Theory]
    [InlineData("2", "1.9", true)]
    [InlineData("2", "2.0.0", false)]
    [InlineData("1.2.0", "1.2", false)]
    [InlineData("1.10", "1.9.9", true)]
    [InlineData("1.10", "", false)] // a tool
    public async Task Old_clients_are_refused(string least, string version, bool isRefused)
    {
        _minVersion = ClientVersion.Read(least);
        await Restart();
        using var client = await LogIn();
        // Set only after the login, so it is the profile/load below that gets refused.
        client.Version = version;
        Assert.Equal(isRefused ? 106 : 0, await client.Error("profile/load"));
    }

    [Fact]
    public async Task What_is_wrong_with_a_certificate_is_said_in_words()
    {
        var file = Path.Combine(Folder, "own.pfx");
        // Each case gets one step further: no path, no file, a file that can't be read, one of the
        // wrong kind, and at last a good one that lacks its password.
        Assert.Contains("--certificate", await Start(""));
        Assert.Contains("no certificate", await Start(file));
        Assert.Contains("can't be read by", await Start(Folder)); // as a file that belongs to somebody else
        File.WriteAllText(file, "-----BEGIN CERTIFICATE-----");
        Assert.Contains("must be a .pfx", await Start(file));

        // Signed by itself, so no client trusts it; the last check of this test depends on that.
        using var key = ECDsa.Create();
        using var certificate = new CertificateRequest("CN=127.0.0.1", key, HashAlgorithmName.SHA256)
            .CreateSelfSigned(Now.GetUtcNow(), Now.GetUtcNow().AddYears(5));
        File.WriteAllBytes(file, certificate.Export(X509ContentType.Pkcs12, "picnic"));
        Assert.Contains("TACTORIX_CERTIFICATE_PASSWORD", await Start(file));

        await using var server = await GameServer.StartAsync(Secured(file) with { CertificatePassword = "picnic" });
        using var request = new WebRequest("GET", server.Address + "sping");
        request.Send();
        request.Finish();
        Assert.True(request.HasBadCertificate, request.Error); // the game's window says so

        // Port 0 lets the system choose a free one.
        ServerOptions Secured(string path) =>
            Options with { DataFolder = Path.Combine(Folder, "other"), Urls = "https://127.0.0.1:0", Certificate = path };
        async Task<string> Start(string path) =>
            (await Assert.ThrowsAsync<InvalidDataException>(() => GameServer.StartAsync(Secured(path)))).Message;
    }

    [Fact]
    public async Task An_address_that_the_machine_lacks_is_named_once()
    {
        // This address is reserved for documentation, so no machine should have it as its own.
        const string elsewhere = "http://192.0.2.1:5080";
        using var server = Process.Start(new ProcessStartInfo(
            "dotnet",
            [
                "exec", typeof(GameServer).Assembly.Location, "--data",
                Path.Combine(Folder, "other"), "--content", BuiltContent.Folder, "--urls", elsewhere,
            ])
        {
            RedirectStandardOutput = true, RedirectStandardError = true,
        })!;
        // Reading to the end also waits for the server to give up. Both outputs are joined,
        // because the fault may fill just one line over the two together.
        var said = await server.StandardError.ReadToEndAsync() + await server.StandardOutput.ReadToEndAsync();
        Assert.Contains(elsewhere, Assert.Single(said.Split('\n', StringSplitOptions.RemoveEmptyEntries)));
    }

    [Fact]
    public void A_user_without_a_home_can_run_a_server()
    {
        const string home = "XDG_DATA_HOME";
        var before = Environment.GetEnvironmentVariable(home);
        // Nothing exists at this path, and the default data folder must still lie below it.
        var nowhere = Path.Combine(Folder, "operator.json", "home");
        Environment.SetEnvironmentVariable(home, nowhere);
        try
        {
            Assert.StartsWith(nowhere, new ServerOptions().DataFolder);
        }
        finally
        {
            // The variable belongs to the whole process, so other tests would see it if it stayed.
            Environment.SetEnvironmentVariable(home, before);
        }
    }

    [Fact]
    public async Task Reports_of_players_are_deleted_after_a_month()
    {
        using var client = await LogIn();
        // One report a day for 40 days, each day with a file of its own. The reports of days 0 to
        // 9 are gone at the end and those of days 10 to 39 remain, so the first file is that of
        // day 10. The names sort by date, as the year comes first.
        for (var day = 0; day < 40; day++, Now.Value = Now.Value.AddDays(1))
            await client.Send("/telemetry/visit", "{}"u8.ToArray());
        var files = Directory.GetFiles(Path.Combine(Folder, "sinks"), "events-*").Select(Path.GetFileName).Order().ToList();
        Assert.Equal(30, files.Count);
        Assert.Equal("events-2026-03-20.ndjson", files[0]);
    }

    [Fact]
    public async Task A_report_holds_no_secret_and_an_empty_one_stays_empty()
    {
        using var client = await LogIn();
        await client.Send("/telemetry/visit", """{"idfa":"","advertising_id":"0a1b"}"""u8.ToArray());
        // Both calls of Single matter: one visit makes exactly one file with exactly one line.
        var line = JsonNode.Parse(File.ReadAllLines(Directory.GetFiles(Path.Combine(Folder, "sinks"), "events-*").Single()).Single())!;
        // An empty identifier stays empty, so it can still be told from one that was given; the
        // other must not be written as it came.
        Assert.Equal("", line["idfa"]!.ToString());
        Assert.NotEqual("0a1b", line["advertising_id"]!.ToString());
    }

    [Fact]
    public async Task A_server_notes_its_start_and_stop_and_hides_its_files_from_others()
    {
        var folder = Directory.CreateDirectory(Path.Combine(Folder, "own")).FullName;
        // Made by the test with ordinary rights, so the check below also covers a file that was
        // there before the server.
        File.WriteAllText(Path.Combine(folder, "operator.json"), "{}");
        using (var server = await ServerProcess.Start(folder, BuiltContent.Folder))
        {
            using var client = new TestClient(server.Address, "AND1");
            await client.LogIn();
            await client.Send("/telemetry/visit", "{}"u8.ToArray());
            // Dispose alone would kill the server, and the log would lack its last line.
            server.Stop();
        }
        var log = File.ReadAllLines(Path.Combine(folder, "server.log"));
        Assert.Contains("listens at", log[0]);
        Assert.Contains("has stopped", log[^1]);
        // Windows has no such file modes, and asking for them there throws.
        if (!OperatingSystem.IsWindows())
            Assert.All(Directory.GetFileSystemEntries(folder), entry =>
                Assert.True((File.GetUnixFileMode(entry) & UnixFileMode.OtherRead) == 0, entry));
    }

    /// <summary>The running server's drafts come and go meanwhile.</summary>
    [Fact]
    public async Task A_second_start_is_not_disturbed_by_files_that_vanish()
    {
        // Shared by two threads, hence the Volatile calls; with a plain read the loop might never
        // notice the change.
        var isOver = false;
        var running = Task.Run(() =>
        {
            while (!Volatile.Read(ref isOver))
            {
                File.WriteAllText(Path.Combine(Folder, "server.address.new"), "");
                File.Delete(Path.Combine(Folder, "server.address.new"));
            }
        });

        // The file must vanish just between being listed and being touched, which takes many
        // rounds to hit. Any exception from Begin fails the test.
        for (var start = 0; start < 2000; start++)
            PrivateFiles.Begin(Folder);

        Volatile.Write(ref isOver, true);
        // Brings out an error of the loop too, without which the files might not have come and
        // gone at all.
        await running;
    }

    /// <summary>As a proxy passes a request on.</summary>
    private async Task<string> Post(string path, string body, string player)
    {
        using var http = new HttpClient();
        using var request = new HttpRequestMessage(HttpMethod.Post, new Uri(Server.Address, path))
        {
            Content = new StringContent(body, Encoding.UTF8),
        };
        // The request itself goes to the server's real address; only this header names the public
        // one.
        request.Headers.Host = "play.example:8443";
        request.Headers.Add("X-Forwarded-Proto", "https");
        request.Headers.Add("X-Forwarded-For", player);
        using var response = await http.SendAsync(request);
        // Refusals come with status 200 as well and stand in the body, which is why callers search
        // the text for an error.
        Assert.Equal(200, (int)response.StatusCode);
        return await response.Content.ReadAsStringAsync();
    }
}
