/*
 * Runs the tour of screens as a separate process for each window size and reports its faults,
 * without taking pictures.
 */
using System.Diagnostics;
using Tactorix.Tools.Tours;

namespace Benchmarks.Ui;

// The tours in windows that are wider or higher than most.
public sealed partial class ScreensSuite
{
    private void ReadInOtherShapes()
    {
        foreach (var size in (string[])["1680x720", "1280x1024"])
        {
            using var tours = Process.Start(new ProcessStartInfo(
                "dotnet", ["exec", typeof(Tour).Assembly.Location, "preview", "screens", "--pictures", "no", "--size", size])
            {
                RedirectStandardOutput = true,
            })!;
            // Reads to the end before waiting, so that a full pipe cannot stop the child.
            var faults = tours.StandardOutput.ReadToEnd()
                .Split('\n')
                .Where(line => line.Contains("FAULT", StringComparison.Ordinal)).ToList();
            tours.WaitForExit();
            faults.ForEach(Console.WriteLine);
            // An exit code above 0 misses the goal even if no line names a fault: no faults and
            // code 2 give 2.
            Report($"faults of screens at {size}", Math.Max(faults.Count, tours.ExitCode), "", 0);
        }
    }
}
