using System.Diagnostics;
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Match.ClientRounds;
using Tactorix.Match.Headless;
using Tactorix.Match.Local;
using Tactorix.Match.Modes;
using Tactorix.Match.Transport.Local;

namespace Benchmarks.Match;

public sealed class MatchSuite : Suite
{
    public override void Run()
    {
        using var lab = new MatchLab("build/content", seed: 1);
        Log.Handler = new QuietLog();
        Report("a match of eight computer players", Slowest(PlayAlone), "s", 2);
        Report("a match with the whole client at one seat", Slowest(PlayWithClient), "s", 2);
    }

    private static double Slowest(Action play) => Enumerable.Range(0, 10).Max(_ =>
    {
        var start = Stopwatch.GetTimestamp();
        play();
        return Stopwatch.GetElapsedTime(start).TotalSeconds;
    });

    private static void PlayAlone()
    {
        var mode = new ConfigModeDataProvider();
        mode.Init(ModeType.Classic, ignoreLockIfNeeded: false);
        new ComputerMatch(mode, new DefaultRandomProvider(), new LocalServerAi(mode)).Play();
    }

    private static void PlayWithClient()
    {
        var match = new HeadlessMatch(new LocalServerMatchType(), ModeType.Classic);
        match.Play(new AiDecider(match.Match.GetTurnController()).MakeDecision);
    }
}
