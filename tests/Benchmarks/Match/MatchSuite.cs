using System.Diagnostics;
using Enginekit;
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Match.Headless;
using Tactorix.Match.Modes;
using Tactorix.Match.Transport.Local;

namespace Benchmarks.Match;

public sealed class MatchSuite : Suite
{
    private const int Matches = 20;

    public override void Run()
    {
        using var lab = new MatchLab("build/content", seed: 1);
        Play();
        var before = GC.GetTotalMemory(true);
        var slowest = TimeSpan.Zero;
        for (var i = 0; i < Matches; i++)
        {
            var start = Stopwatch.GetTimestamp();
            Play();
            slowest = TimeSpan.FromTicks(Math.Max(slowest.Ticks, Stopwatch.GetElapsedTime(start).Ticks));
        }
        Report($"the slowest of {Matches} matches of eight", slowest.TotalSeconds, "s", 2);
        Report("memory kept by them", (GC.GetTotalMemory(true) - before) / 1024.0, "KB", 1024);
    }

    private static void Play()
    {
        var mode = new ConfigModeDataProvider();
        mode.Init(ModeType.Classic, ignoreLockIfNeeded: true);
        new ComputerMatch(mode, new DefaultRandomProvider(), new LocalServerAi(mode)).Play();
    }
}
