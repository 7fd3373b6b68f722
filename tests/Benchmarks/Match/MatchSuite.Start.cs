using System.Diagnostics;
using System.Globalization;
using System.Text.RegularExpressions;
using Benchmarks.Engine;

namespace Benchmarks.Match;

public sealed partial class MatchSuite
{
    private const int Days = 10;

    /// <summary>
    /// The real program with its server and window: the very first match that this installation shows, and the best of the next two starts.
    /// </summary>
    private void StartMatches()
    {
        var home = Directory.CreateTempSubdirectory("tactorix").FullName;
        Lives.Copy(Lives.Of(Days).GetAwaiter().GetResult(), home); // a newcomer begins in a lesson
        var runs = Enumerable.Range(0, 3).Select(_ => WatchStart(home)).ToList();
        Directory.Delete(home, recursive: true);
        Report("from the click to the very first battle", runs[0][0], "s", 2);
        Report("to the first battle after a start", runs.Skip(1).Min(run => run[0]), "s", 2);
        Report("to the next battle", runs.Min(run => run[1]), "s", 2);
    }

    private static List<double> WatchStart(string home)
    {
        var start = new ProcessStartInfo("dotnet", ["exec", EngineSuite.BuiltProgram("Tactorix.Tools"), "watch", "start", "--data", home])
        {
            RedirectStandardOutput = true,
        };
        using var run = Process.Start(start)!;
        var said = run.StandardOutput.ReadToEnd();
        run.WaitForExit();
        return [.. BattleAfter().Matches(said).Select(match => double.Parse(match.Groups[1].Value, CultureInfo.InvariantCulture))];
    }

    [GeneratedRegex(@"Battle \d after ([\d.]+) s")]
    private static partial Regex BattleAfter();
}
