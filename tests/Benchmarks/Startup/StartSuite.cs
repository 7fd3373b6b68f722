/*
 * Measures the way to the hub in separate processes and the leftovers of restarts within this one.
 * WatchHub starts the built program on a prepared player's data and reads the seconds from its
 * output. Restart keeps a single ServedGame, restarts it again and again, and compares lists,
 * events and memory before and after.
 */
using System.Diagnostics;
using System.Globalization;
using System.Text.RegularExpressions;
using Benchmarks.Engine;
using Tactorix.Tools.Harness;

namespace Benchmarks.Startup;

/// <summary>How long the player waits for the hub, and what restarts leave behind.</summary>
public sealed partial class StartSuite : Suite
{
    private const int Restarts = 20, Days = 10;

    public override void Run()
    {
        var home = Directory.CreateTempSubdirectory("tactorix").FullName;
        Lives.Copy(Lives.Of(Days).GetAwaiter().GetResult(), home); // a newcomer begins in a lesson
        // The four runs share one home, so the later ones find what the first has left there.
        var runs = Enumerable.Range(0, 4).Select(_ => WatchHub(home)).ToList();
        Directory.Delete(home, recursive: true);
        // The first run only warms up. The best of the other three counts, as it is the least
        // disturbed by other work.
        Report("to the hub, beyond the fixed waits", runs.Skip(1).Min(), "s", 1.5);
        Restart();
    }

    /// <summary>The real program with its server and window.</summary>
    private static double WatchHub(string home)
    {
        using var run = Process.Start(
            new ProcessStartInfo("dotnet", ["exec", EngineSuite.BuiltProgram("Tactorix.Tools"), "watch", "hub", "--data", home])
            {
                RedirectStandardOutput = true,
            })!;
        var said = run.StandardOutput.ReadToEnd();
        run.WaitForExit();
        // No match means that the hub was not reached, and the output goes into the exception.
        return Beyond().Match(said) is { Success: true } told
            ? double.Parse(told.Groups[1].Value, CultureInfo.InvariantCulture)
            : throw new InvalidOperationException($"The game has not reached its hub:\n{said}");
    }

    /// <summary>
    /// The figure may be negative. It is read with the invariant culture, so the point stays a
    /// decimal point everywhere.
    /// </summary>
    [GeneratedRegex(@"(-?[\d.]+) s beyond")]
    private static partial Regex Beyond();

    private void Restart()
    {
        using var game = new ServedGame();
        game.Start();
        Repeat(3); // until caches and pools have their size
        // Both readings of memory follow a full collection, so garbage that merely waits to be
        // collected does not count as growth.
        var (before, memory) = (Leftovers.Count(), GC.GetTotalMemory(forceFullCollection: true));
        Repeat(Restarts);
        var growth = GC.GetTotalMemory(forceFullCollection: true) - memory;
        var grown = Leftovers.Grown(before, Restarts / 2);
        grown.ForEach(Console.WriteLine);
        Report($"lists and events that {Restarts} restarts let grow", grown.Count, "", 0);
        // Bytes become kB per restart: a growth of 1,000,000 bytes over 20 restarts is 50 kB, just
        // within the goal.
        Report("memory that a restart leaves", growth / 1000.0 / Restarts, "kB", 50);

        void Repeat(int times)
        {
            for (var i = 0; i < times; i++)
            {
                game.Restart();
                game.Rest();
            }
        }
    }
}
