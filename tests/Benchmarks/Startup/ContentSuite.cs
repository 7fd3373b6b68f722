/*
 * Measures two waits of a newcomer in one temporary folder: compiling all content with an empty
 * cache, and starting a fresh clone until its first frame. Compile calls the builder within this
 * process, while CloneAndPlay starts git and the game as processes of their own. A failure in
 * either throws instead of reporting a figure.
 */
using System.Diagnostics;
using Tactorix.Content;
using Tactorix.Content.Building;
using Tactorix.Content.Reporting;

namespace Benchmarks.Startup;

/// <summary>How long somebody waits who has just cloned the game. Nothing is taken from the shared cache.</summary>
public sealed class ContentSuite : Suite
{
    public override void Run()
    {
        var folder = Directory.CreateTempSubdirectory("tactorix").FullName;
        Compile(folder);
        CloneAndPlay(folder);
        Directory.Delete(folder, recursive: true);
    }

    private void Compile(string folder)
    {
        // The cache lies in the new temporary folder, so it is empty and each step has to be
        // worked out.
        var (report, cache) = (new Report(), new SharedCache(Path.Combine(folder, "cache")));
        // CpuUsage counts all threads of this process, so the processor time can exceed the
        // elapsed time; the goals of 30 s and 240 s would fit eight busy cores.
        var (start, worked) = (Stopwatch.GetTimestamp(), Environment.CpuUsage.TotalTime);
        if (!new Builder("content", Path.Combine(folder, "built"), report, TimeProvider.System, cache)
            .Run(ContentCompiler.Steps, write: true))
            throw new InvalidOperationException($"The content has mistakes: {report.Errors.First()}");
        Report("the content from nothing", Stopwatch.GetElapsedTime(start).TotalSeconds, "s", 30);
        Report("its processor time", (Environment.CpuUsage.TotalTime - worked).TotalSeconds, "s", 240);
    }

    /// <summary>Clones the last commit. Packages and libraries are at hand.</summary>
    private void CloneAndPlay(string folder)
    {
        var clone = Path.Combine(folder, "clone");
        // The source is the current directory, which therefore has to be the repository. Changes
        // that are not committed do not come along.
        Run("git", ["clone", "--quiet", ".", clone], folder);
        // The clock starts after cloning, so the copying is not part of the figure.
        var start = Stopwatch.GetTimestamp();
        Run(Path.Combine(clone, "play"), ["--frames", "1"], folder);
        Report("from a clone to the first picture", Stopwatch.GetElapsedTime(start).TotalSeconds, "s", 60);
    }

    private static void Run(string program, string[] words, string home)
    {
        // Programs that keep their data under XDG_DATA_HOME find this folder instead of the user's
        // own.
        using var run = Process.Start(
            new ProcessStartInfo(program, words) { Environment = { ["XDG_DATA_HOME"] = home }, RedirectStandardOutput = true })!;
        // Reading comes before waiting: a child that fills the pipe would otherwise block, and
        // both would wait forever.
        var said = run.StandardOutput.ReadToEnd();
        run.WaitForExit();
        if (run.ExitCode != 0)
            throw new InvalidOperationException($"{program} has ended with {run.ExitCode}:\n{said}");
    }
}
