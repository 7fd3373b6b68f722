/*
 * Starts real server processes on temporary folders and measures them from outside. RunAsync goes
 * through three parts in turn: 200 PlainClients that load and update their profiles, 50 matches
 * begun by Guests, and a run of kills that counts lost, doubled and refused items. Each of the
 * first two has its own server and folder, and the folder is deleted only after the server has
 * been disposed of.
 */
using System.Diagnostics;
using Tactorix.Server.Tests.Crashes;

namespace Benchmarks.Server;

/// <summary>
/// The game server with 200 players at once, each changing something every second; then 200 kills of the server or a game.
/// </summary>
public sealed class ServerSuite : Suite
{
    private const string Content = "build/content";
    private const int Players = 200;
    private const int Seconds = 10;
    private const int Matches = 50;
    private const int MatchSpeed = 20;

    public override void Run() => RunAsync().GetAwaiter().GetResult();

    private async Task RunAsync()
    {
        var folder = Directory.CreateTempSubdirectory("tactorix-server").FullName;
        var start = Stopwatch.GetTimestamp();
        using (var server = await ServerProcess.Start(folder, Content))
        {
            Report("start with a new store", Stopwatch.GetElapsedTime(start).TotalMilliseconds, "ms", 1000);
            var (loads, updates) = (new List<double>(), new List<double>());
            // The players share both lists. Each makes 10 updates and 4 loads, which gives 2,000
            // and 800 times.
            await Task.WhenAll(Enumerable.Range(0, Players).Select(i => Play(server.Address, i, loads, updates)));
            Report($"profile/load, median of {loads.Count}", Median(loads), "ms", 5);
            Report($"profile/update, median of {updates.Count}", Median(updates), "ms", 10);
        }
        Directory.Delete(folder, true);
        await MeasureMatches();
        var outcome = await KillRun.Run(Content, kills: 200, seed: 1);
        Report($"lost of {outcome.Confirmed} items after 200 kills", outcome.Lost, "items", 0);
        Report("counted twice", outcome.Doubled, "items", 0);
        Report("refused", outcome.Refusals, "calls", 0);
    }

    private async Task MeasureMatches()
    {
        var folder = Directory.CreateTempSubdirectory("tactorix-server").FullName;
        using (var server = await ServerProcess.Start(folder, Content, "--match-speed", $"{MatchSpeed}"))
        {
            var before = server.Work;
            var seconds = await Task.WhenAll(Enumerable.Range(0, Matches).Select(i => Guest.Play(server.Address, i)));
            // The work divided by the mean duration of a match gives the busy cores at the raised
            // speed; dividing by MatchSpeed brings that down to normal speed. With 100 s of work
            // and 50 matches of 10 s each: 50 * 100 / (500 * 20) = 0.5 cores.
            Report(
                $"cores that {Matches} matches keep busy",
                Matches * (server.Work - before).TotalSeconds / (seconds.Sum() * MatchSpeed), "cores", 1);
        }
        Directory.Delete(folder, true);
    }

    private static async Task Play(Uri server, int number, List<double> loads, List<double> updates)
    {
        using var client = new PlainClient(server, $"AND{number}");
        // Spreads the arrivals over one second: player 0 comes at once, player 100 after 500 ms,
        // the last after 995 ms.
        await Task.Delay(number * 1000 / Players); // they don't all come in the same moment
        await client.LogIn();
        for (var second = 0; second < Seconds; second++)
        {
            await Note(updates, client.EarnCoin());
            // True in seconds 0, 3, 6 and 9. The load inside LogIn does not pass through Note and
            // is not counted.
            if (second % 3 == 0)
                await Note(loads, client.Load());
            await Task.Delay(1000);
        }
    }

    private static async Task Note(List<double> times, Task request)
    {
        var start = Stopwatch.GetTimestamp();
        await request;
        // Players continue on different threads, and List does not bear adding from several at
        // once.
        lock (times)
            times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
    }

    /// <summary>
    /// For an even count this is the upper of the two middle values: of 800 times, the 401st. An
    /// empty list throws.
    /// </summary>
    private static double Median(List<double> times) => times.Order().ElementAt(times.Count / 2);
}
