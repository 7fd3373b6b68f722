/*
 * Has a separate program open the windows twice on the same player's data and judges them by the
 * text it prints. Walk runs the program, Read turns its lines into named groups, and ReportWorst
 * compares the slowest or greediest window with a goal. Figures with goals come from the second
 * session; the first gives only its faults and a remark on its slowest opening.
 */
using System.Diagnostics;
using System.Globalization;
using System.Text.RegularExpressions;
using Benchmarks.Engine;
using Tactorix.Tools.Light;

namespace Benchmarks.Ui;

public sealed partial class ScreensSuite
{
    private const int Days = 120;
    private const double FirstMilliseconds = 100;

    /// <summary>
    /// Every window, for a player of 120 days who has opened them in an earlier session, in a program that is set as the game is.
    /// </summary>
    private void MeasureWindows()
    {
        var home = Directory.CreateTempSubdirectory("tactorix").FullName;
        Lives.Copy(Lives.Of(Days).GetAwaiter().GetResult(), home);
        // The order counts: this session leaves its data in home, and the next one starts from
        // there.
        var firstSession = Walk(home);
        var said = Walk(home);
        Directory.Delete(home, recursive: true);
        // Each fault from either session is a figure of 1 against a goal of 0, so a single one
        // makes the suite fall short.
        foreach (var fault in (firstSession + said).Split('\n').Where(line => line.StartsWith("FAULT", StringComparison.Ordinal)))
            Report(fault, 1, "faults", 0);
        var windows = Read(said);
        // Also guards what follows, as sorted[0] and the worst window need at least one entry.
        if (windows.Count == 0)
            throw new InvalidOperationException($"No window has opened:\n{said}");
        ReportWorst("opens the first time", "first", "ms", FirstMilliseconds);
        ReportWorst("opens when it is loaded", "later", "ms", FrameMilliseconds);
        ReportWorst("allocates in a frame at rest", "rest", "bytes", 0);
        var worst = windows.MaxBy(window => Number(window, "again"))!;
        Console.WriteLine($"  with pictures that have left the card meanwhile, one takes {worst["again"]} ms: {worst["name"]}");
        // The first session may have printed no windows; MaxBy then gives null and the remark is
        // left out.
        if (Read(firstSession).MaxBy(window => Number(window, "first")) is { } coldest)
            Console.WriteLine($"  in the first session after an update, whose code is not compiled ahead, one takes {coldest["first"]} ms to open: {coldest["name"]}");

        // The figure is the name of a group in WindowLine, so the two have to be changed together.
        void ReportWorst(string what, string figure, string unit, double goal)
        {
            var sorted = windows.OrderByDescending(window => Number(window, figure)).ToList();
            Report($"of {windows.Count} windows, {sorted[0]["name"]} {what}", Number(sorted[0], figure), unit, goal);
            // Sorted from the highest down, so it can stop at the first window within the goal.
            // With a goal of 16 and figures 20, 18 and 12, the 20 is reported above and only the
            // 18 is listed here.
            var others = sorted.Skip(1)
                .TakeWhile(window => Number(window, figure) > goal)
                .Select(window => $"{window["name"]} {window[figure]}").ToList();
            if (others.Count > 0)
                Console.WriteLine($"  also over the goal: {string.Join(", ", others)}");
        }

        static string Walk(string home)
        {
            using var run = Process.Start(new ProcessStartInfo(
                "dotnet", ["exec", EngineSuite.BuiltProgram("Tactorix.Tools"), "light", LightCommand.Windows, "--data", home])
            {
                RedirectStandardOutput = true,
            })!;
            // The output is read to its end first; waiting first could block both programs on a
            // full pipe.
            var said = run.StandardOutput.ReadToEnd();
            run.WaitForExit();
            return said;
        }

        static List<GroupCollection> Read(string said) => [.. WindowLine().Matches(said).Select(line => line.Groups)];

        static double Number(GroupCollection window, string figure) => double.Parse(window[figure].Value, CultureInfo.InvariantCulture);
    }

    /// <summary>
    /// Has to fit the lines of the light command word for word, since a line that differs is
    /// silently left out. "Shop: 85.2 ms at first, 12 ms later, 14 ms with its pictures; at rest 0
    /// bytes" gives name Shop, first 85.2, later 12, again 14 and rest 0.
    /// </summary>
    [GeneratedRegex(
        @"^(?<name>.+?): (?<first>[\d.]+) ms at first, (?<later>[\d.]+) ms later, (?<again>[\d.]+) ms with its pictures; at rest (?<rest>\d+) bytes",
        RegexOptions.Multiline)]
    private static partial Regex WindowLine();
}
