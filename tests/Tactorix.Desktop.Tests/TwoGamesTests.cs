/*
 * Checks what happens when two games run on one machine: each takes a client folder of its own,
 * while both share one server process. The server tests start real processes on a temporary data
 * folder and ask for a pong over HTTP to see whether the server lives. They depend on real time,
 * so they wait or poll.
 */
namespace Tactorix.Desktop.Tests;

public sealed class TwoGamesTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("tactorix").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void Two_running_games_use_different_folders()
    {
        var wanted = Path.Combine(_folder, "client");
        var first = OwnFolder.Take(wanted);
        using var second = OwnFolder.Take(wanted);
        first.Dispose();
        using var next = OwnFolder.Take(wanted);
        // The second gets the suffix while the first holds the plain folder. Once the first is
        // disposed, the plain name is free again, although "-2" is still held.
        Assert.Equal([wanted, wanted + "-2", wanted], [first.Path, second.Path, next.Path]);
    }

    [Fact]
    public async Task The_server_stays_until_the_last_game_has_gone()
    {
        string[] options = ["--data", _folder, "--content", BuiltContent.Folder];
        var (first, second) = (new ServerProcess(options), new ServerProcess(options));
        var ping = new Uri(await first.Find(), "sping");
        await second.Find();
        using var http = new HttpClient();
        first.Dispose();
        // Gives a server that wrongly ends with its first game the time to do so before the ping.
        await Task.Delay(500);
        Assert.Equal("pong", await http.GetStringAsync(ping));

        second.Dispose();
        // The end shows in two files: the address file begins with "ended" and the database's
        // write-ahead log is gone. Polling gives up after 300 waits of 100 ms, about 30 seconds.
        for (var tries = 0; !File.ReadAllText(Path.Combine(_folder, "server.address")).StartsWith("ended")
            || File.Exists(Path.Combine(_folder, "server.db-wal")); tries++)
        {
            Assert.True(tries < 300, "The server stays for nobody");
            await Task.Delay(100);
        }
    }

    [Fact]
    public async Task Two_games_share_one_server_which_outlives_the_first()
    {
        string[] options = ["--data", _folder, "--content", BuiltContent.Folder];
        using var first = new ServerProcess(options);
        using var second = new ServerProcess(options);
        Assert.Equal(await first.Find(), await second.Find());
        using var forOthers = new ServerProcess([.. options, "--urls", "http://127.0.0.1:0"]);
        await Assert.ThrowsAsync<IOException>(forOthers.Find); // the first one is no such server

        first.Kill();
        second.Kill(); // it only printed the address, and may not have ended yet
        using var http = new HttpClient();
        Assert.Equal("pong", await http.GetStringAsync(new Uri(await second.Find(), "sping")));
        second.Kill();
    }
}
