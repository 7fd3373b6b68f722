/*
 * Weighs the game's frames and memory against a bare window, the floor, in child processes. Weigh
 * starts the tool with the given words, parses its output into moments and passes on its faults.
 * Run needs the floor first, because memory is judged by what lies above it. The other helpers
 * each pick the moments that matter from a list, such as the slowest or the largest, and report
 * them against the limits.
 */
using System.Diagnostics;
using System.Globalization;
using System.Text.RegularExpressions;
using Tactorix.Tools.Light;
using Tactorix.Tools.Tours;

namespace Benchmarks.Light;

/// <summary>The real game in the real window against a bare one. <c>./tactorix light</c> has the details.</summary>
public sealed partial class LightSuite : Suite
{
    private const double MostFloors = 2.5, MostOnHub = 150, MostAnywhere = 250, MostGrowth = 5;

    public override void Run()
    {
        var floor = Weigh(LightCommand.Floor)[0];
        Console.WriteLine(string.Create(
            CultureInfo.InvariantCulture, $"The floor: {floor.Milliseconds} ms of processor time for a frame, {floor.Megabytes} MB"));

        // Hub and matches share one process. The hub is asked for first, and play[0] below relies
        // on its moment coming first.
        var play = Weigh(LightCommand.Hub, LightCommand.Matches);
        var match = play.FindAll(moment => moment.Name.StartsWith(LightWalk.InMatch, StringComparison.Ordinal));
        Report("a frame on the hub", play[0].Floors, "floors", MostFloors);
        Report("memory on the hub, above the floor", play[0].Megabytes - floor.Megabytes, "MB", MostOnHub);
        Report("a frame in a match, on average", match.Average(moment => moment.Floors), "floors", MostFloors);
        ReportSlowest(match);
        ReportLargest(match, floor);
        ReportGrowth("three matches in one run", play.FindAll(moment => moment.Name == LightWalk.AfterMatch));

        string[] round = [LightCommand.Screens, LightCommand.Match];
        var rounds = Weigh([.. round, .. round, .. round]);
        // Only the screens before the first match are taken, which leaves out the two later
        // rounds; those serve the growth report.
        ReportSlowest([.. rounds.TakeWhile(moment => !moment.Name.StartsWith(LightWalk.InMatch, StringComparison.Ordinal))]);
        // Each tour in a process of its own: the code and types of fifty games weigh more than any screen.
        ReportLargest([.. Tour.All.SelectMany(tour => Weigh(Tour.NameOf(tour)))], floor);
        ReportGrowth("all screens and a match, three times", rounds.FindAll(moment => moment.Name == LightWalk.AfterMatch));
    }

    private static double Number(Group text) => double.Parse(text.Value, CultureInfo.InvariantCulture);

    /// <summary>
    /// Reads a line such as "Hub: 1.80 floors (4.2 ms of work, 2.90 whole; 210 MB" into Hub, 1.80,
    /// 4.2, 2.90 and 210. Multiline lets ^ match at each line's start; other lines yield no match.
    /// </summary>
    [GeneratedRegex(
        @"^(?<name>.+?): +(?<floors>[\d.]+) floors \((?<ms>[\d.]+) ms.*?, (?<whole>[\d.]+) whole; (?<mb>\d+) MB", RegexOptions.Multiline)]
    private static partial Regex Line();

    private List<Moment> Weigh(params string[] words)
    {
        using var run = Process.Start(
            new ProcessStartInfo("dotnet", ["exec", Engine.EngineSuite.BuiltProgram("Tactorix.Tools"), "light", .. words])
            {
                RedirectStandardOutput = true,
            })!;
        // Output is read to its end before the wait, since a child with a full pipe would never
        // exit.
        var said = run.StandardOutput.ReadToEnd();
        run.WaitForExit();
        // A fault that repeats in the output is reported once, with 1 against an allowance of 0.
        foreach (var fault in said.Split('\n').Where(line => line.StartsWith("FAULT", StringComparison.Ordinal)).Distinct())
            Report(fault, 1, "faults", 0);
        var moments = Line().Matches(said).Select(line => line.Groups)
            .Select(of =>
                new Moment(of["name"].Value, Number(of["floors"]), Number(of["ms"]), Number(of["whole"]), Number(of["mb"]))).ToList();
        // Exit codes 0 and 1 both count as a finished weighing. Callers may index the first
        // moment, because an empty result throws here.
        return run.ExitCode is 0 or 1 && moments.Count > 0
            ? moments
            : throw new InvalidOperationException($"The weighing has ended with {run.ExitCode}:\n{said}");
    }

    private void ReportSlowest(List<Moment> moments)
    {
        // The list must not be empty: MaxBy would return null. The two maxima may come from
        // different moments, and only the first has a limit.
        var (slowest, fullest) = (moments.MaxBy(moment => moment.Floors)!, moments.MaxBy(moment => moment.WholeFloors)!);
        Report($"worst frame of {moments.Count}: {slowest.Name}", slowest.Floors, "floors", MostFloors);
        Console.WriteLine(string.Create(
            CultureInfo.InvariantCulture,
            $"  a frame in which everything moves would take up to {fullest.WholeFloors} floors: {fullest.Name}"));
    }

    private void ReportLargest(List<Moment> moments, Moment floor)
    {
        var largest = moments.MaxBy(moment => moment.Megabytes)!;
        Report($"most memory above the floor: {largest.Name}", largest.Megabytes - floor.Megabytes, "MB", MostAnywhere);
    }

    /// <summary>
    /// Compares the last end with the first, so 200 MB growing to 210 MB is 5%. With fewer than
    /// three ends there is no growth to tell, and the value is NaN.
    /// </summary>
    private void ReportGrowth(string what, List<Moment> ends) =>
        Report($"growth over {what}", ends.Count < 3 ? double.NaN : (ends[^1].Megabytes / ends[0].Megabytes - 1) * 100, "%", MostGrowth);

    private sealed record Moment(string Name, double Floors, double Milliseconds, double WholeFloors, double Megabytes);
}
