/*
 * Runs whole scripted lives as separate processes and judges the campaign's pace, then times
 * evenings and the growth of the game within this process. Live starts one life and reads the
 * campaign wins from its output, one number for each day. Run turns these lists into the days on
 * which islands end. The folders that the lives leave behind are then opened by Compare, which
 * sets the short life against the first long one. They share one temporary home, so it is deleted
 * only at the very end.
 */
using System.Diagnostics;
using System.Globalization;
using System.Text.Json;
using System.Text.RegularExpressions;
using Tactorix.Tools;
using Tactorix.Tools.Harness;
using Tactorix.Tools.Players;

namespace Benchmarks.Game;

/// <summary>
/// Players who never pay live 400 days, though games and servers are killed and lines are cut. The campaign lasts as long as it should, an
/// evening opens all features, and the game stays as quick as it was. Each life is a program of its own: <c>./tactorix player</c>.
/// </summary>
public sealed partial class LifeSuite : Suite
{
    private const int Days = 400, Young = 10, Starts = 40, WinsOnAnIsland = 30, Evenings = 5;
    private const double LongestEvening = 2, MostSlower = 10, MostLarger = 25;

    /// <summary>On which days the campaign's islands should end on average.</summary>
    private static readonly int[] Planned = [8, 24, 42, 67, 97];

    public override void Run()
    {
        var home = Directory.CreateTempSubdirectory("tactorix").FullName;
        // The three long lives begin today, 400 days ago and ten years ahead, so they meet
        // different calendars as well as seeds. The short life must stay last: SkipLast and
        // lives[^1] below count on it.
        var today = DateOnly.FromDateTime(TimeProvider.System.GetUtcNow().UtcDateTime);
        (DateOnly Installed, int Days)[] lives = [(today, Days), (today.AddDays(-Days), Days), (today.AddYears(10), Days), (today, Young)];
        // WhenAll returns results in the order of its tasks, so a life's index, its folder name
        // and its place in the results agree.
        var wins = Task.WhenAll(
            lives.Select((life, i) => Live(life.Installed, life.Days, seed: i + 1, Path.Combine(home, $"{i}")))).GetAwaiter().GetResult();
        Report("lives that have gone wrong", wins.Count(life => life.Count == 0), "", 0);
        for (var island = 0; island < Planned.Length; island++)
        {
            // FindIndex counts from 0 and gives -1 when the wins are never reached, so adding 1
            // yields a day, or 0 for an unfinished island. Island 2 ends on the first day with at
            // least 60 wins; a failed life's empty list gives 0 as well.
            var ends = wins.SkipLast(1).Select(life => life.FindIndex(count => count >= (island + 1) * WinsOnAnIsland) + 1).ToList();
            // Too early counts like too late. Ends on days 22, 25 and 28 average 25 against a plan
            // of 24, which is about 4% off; one unfinished island makes the deviation infinite.
            var off = ends.Contains(0) ? double.PositiveInfinity : Math.Abs(ends.Average() / Planned[island] - 1);
            Report($"island {island + 1} ends on days {string.Join(", ", ends)}; planned is {Planned[island]}", 100 * off, "%", 20);
        }
        var evenings = new List<TimeSpan>();
        Report(
            "evenings that have gone wrong",
            Enumerable.Range(1, Evenings).Count(seed => QuietCommand.Run("", _ => evenings.Add(Evening.OpenAll(seed))) != 0), "", 0);
        // Five durations in order, of which index 2 is the median. The list is filled while the
        // count above runs, so this report has to follow it.
        Report(
            "half of them have opened everything after",
            evenings.Order().ElementAtOrDefault(Evenings / 2).TotalHours, "hours", LongestEvening);
        // A failed life may have left no usable folder. Both games are opened on the day after
        // their life's last one: today plus 10 and today plus 400.
        if (wins.All(life => life.Count > 0))
            Compare(
                Path.Combine(home, $"{lives.Length - 1}"), lives[^1].Installed.AddDays(Young),
                Path.Combine(home, "0"), lives[0].Installed.AddDays(Days));
        Directory.Delete(home, recursive: true);
    }

    [GeneratedRegex(@"^Day \d+,.* (\d+) campaign wins")]
    private static partial Regex Visit();

    /// <summary>Returns the campaign wins after each day; an empty list after a failure.</summary>
    private static async Task<List<int>> Live(DateOnly from, int days, int seed, string folder)
    {
        // Kept apart from the data folder, so that the command printed after a failure can be run
        // again without the temporary folder, which is gone by then.
        string[] options =
        [
            "player", "--days", $"{days}", "--from",
            from.ToString("O", CultureInfo.InvariantCulture), "--seed", $"{seed}", "--mishaps", "yes",
        ];
        using var run = Process.Start(Lives.LongRun([.. options, "--data", folder]))!;
        var wins = new List<int>();
        // Reads until the output ends and only then waits for the exit; a full pipe would
        // otherwise block the child for good.
        while (await run.StandardOutput.ReadLineAsync() is { } line)
            if (Visit().Match(line) is { Success: true } visit)
                wins.Add(int.Parse(visit.Groups[1].Value, CultureInfo.InvariantCulture));
        await run.WaitForExitAsync();
        if (run.ExitCode == 0)
            return wins;
        Console.WriteLine($"Day {wins.Count + 1} has gone wrong: ./tactorix {string.Join(' ', options)}");
        return [];
    }

    /// <summary>Starts both players' games in turn, so that the machine treats them alike.</summary>
    private void Compare(string youngFolder, DateOnly youngDay, string oldFolder, DateOnly oldDay)
    {
        using var young = Wake(youngFolder, youngDay);
        using var old = Wake(oldFolder, oldDay);
        var (youngStart, oldStart) = (double.MaxValue, double.MaxValue);
        // The least of 40 starts is the one least disturbed by other work on the machine.
        for (var i = 0; i < Starts; i++)
        {
            youngStart = Math.Min(youngStart, Start(young));
            oldStart = Math.Min(oldStart, Start(old));
        }
        var (youngSize, oldSize) = (Weigh(young), Weigh(old));
        Console.WriteLine(string.Create(
            CultureInfo.InvariantCulture,
            $"The start takes {youngStart:0.00} s on day {Young}, {oldStart:0.00} s on day {Days}; {youngSize} and {oldSize}"));
        // A ratio less one: 1.1 s against 1.0 s is 10% slower. A game that has become quicker
        // gives a negative number.
        Report("the start is slower by", 100 * (oldStart / youngStart - 1), "%", MostSlower);
        Report("the game needs more memory by", 100 * (oldSize.Megabytes / youngSize.Megabytes - 1), "%", MostLarger);
    }

    private static ServedGame Wake(string folder, DateOnly day) => new(folder) { Now = day.ToDateTime(new(20, 0), DateTimeKind.Utc) };

    private static double Start(ServedGame game)
    {
        var start = Stopwatch.GetTimestamp();
        game.Start();
        // Taken before the kill, so that only the start counts; the kill lets the next call start
        // the game again.
        var seconds = Stopwatch.GetElapsedTime(start).TotalSeconds;
        game.Kill();
        return seconds;
    }

    private static Size Weigh(ServedGame game)
    {
        game.Start();
        game.Settle();
        // The memory is this process's managed heap after a full collection, with the game still
        // running. The save is the length of its bits as JSON text; it is printed, but no limit
        // applies to it.
        var size = new Size(
            GC.GetTotalMemory(forceFullCollection: true) / 1e6, JsonSerializer.Serialize(game.StoredProfile().Bits).Length / 1e3);
        game.Kill();
        return size;
    }

    private readonly record struct Size(double Megabytes, double Kilobytes)
    {
        public override string ToString() =>
            string.Create(CultureInfo.InvariantCulture, $"{Megabytes:0} MB of memory with a save of {Kilobytes:0} kB");
    }
}
