using System.Diagnostics;
using System.Globalization;

namespace Benchmarks;

/// <summary>
/// Figures with goals. A class "EngineSuite" anywhere in this project is run by "./bench engine"; nothing else needs to
/// know it. Figures are costs: reaching the goal means staying at or below it.
/// </summary>
public abstract class Suite
{
    public string Name => GetType().Name.Replace(nameof(Suite), "").ToLowerInvariant();

    /// <summary>Whether a figure has missed its goal.</summary>
    public bool FellShort { get; private set; }

    public abstract void Run();

    /// <summary>Prints a figure that the suite has measured itself.</summary>
    protected void Report(string what, double value, string unit, double goal)
    {
        var ok = value <= goal;
        FellShort |= !ok;
        Console.WriteLine(string.Create(
            CultureInfo.InvariantCulture, $"{what,-48} {value,12:0.###} {unit,-8} goal {goal,10:0.###}  {(ok ? "ok" : "short")}"));
    }

    /// <summary>Bytes that one run allocates in steady state, that is after its first hundreds.</summary>
    protected void Allocates(string what, Action run, double goalBytes = 0)
    {
        const int Runs = 1000;
        Repeat(run, Runs);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Repeat(run, Runs);
        Report(what, (double)(GC.GetAllocatedBytesForCurrentThread() - before) / Runs, "bytes", goalBytes);
    }

    /// <summary>Microseconds of one run: the best of several series, since other work on the machine only ever adds.</summary>
    protected void Takes(string what, Action run, double goalMicroseconds, int runs = 100)
    {
        Repeat(run, runs);
        var best = double.MaxValue;
        for (var series = 0; series < 10; series++)
        {
            var start = Stopwatch.GetTimestamp();
            Repeat(run, runs);
            best = Math.Min(best, Stopwatch.GetElapsedTime(start).TotalMicroseconds / runs);
        }
        Report(what, best, "us", goalMicroseconds);
    }

    private static void Repeat(Action run, int times)
    {
        for (var i = 0; i < times; i++)
            run();
    }
}
