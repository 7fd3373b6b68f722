/*
 * Times real starts in new processes, so nothing compiled or loaded here can help them. One figure
 * comes from the program's own log, whose place is taken from its output; the other is the wait
 * for the first line printed by the play script. Both keep the best of several runs, and paths are
 * relative to the working folder.
 */
using System.Diagnostics;
using System.Globalization;
using System.Text.RegularExpressions;

namespace Benchmarks.Engine;

public sealed partial class EngineSuite
{
    /// <summary>Starts the real program, whose log has the time of its first frame.</summary>
    private void StartProgram()
    {
        var program = BuiltProgram("Tactorix.Desktop");
        var best = double.MaxValue;
        for (var i = 0; i < 5; i++)
        {
            using var run = Process.Start(
                new ProcessStartInfo("dotnet", ["exec", program, "--frames", "1"]) { RedirectStandardOutput = true })!;
            // The output is read to its end before the wait: a child that fills the pipe while
            // nobody reads would never exit.
            var log = LogPlace().Match(run.StandardOutput.ReadToEnd()).Groups[1].Value;
            run.WaitForExit();
            var seconds = FirstFrame().Match(File.ReadAllText(log)).Groups[1].Value;
            best = Math.Min(best, double.Parse(seconds, CultureInfo.InvariantCulture));
        }
        Report("from the program's start to its first frame", best, "s", 1.5);
        Report("from ./play to its window, with nothing to build", Enumerable.Range(0, 4).Min(_ => StartScript()), "s", 1.5);
    }

    /// <summary>The game's first line follows the opening of its window.</summary>
    private static double StartScript()
    {
        var clock = Stopwatch.StartNew();
        using var run = Process.Start(new ProcessStartInfo("bash", ["play", "--frames", "1"]) { RedirectStandardOutput = true })!;
        // A run that ends without printing a line counts as infinitely slow, so it cannot win the
        // minimum.
        var seconds = run.StandardOutput.ReadLine() == null ? double.PositiveInfinity : clock.Elapsed.TotalSeconds;
        run.WaitForExit();
        return seconds;
    }

    /// <summary>
    /// Takes the first match among the Debug builds, and throws if the program has not been built.
    /// </summary>
    internal static string BuiltProgram(string name) =>
        Directory.GetFiles($"src/{name}/bin/Debug", $"{name}.dll", SearchOption.AllDirectories)[0];

    [GeneratedRegex("The log is written to (.+)")]
    private static partial Regex LogPlace();

    [GeneratedRegex(@"First frame after ([\d.]+) s")]
    private static partial Regex FirstFrame();
}
