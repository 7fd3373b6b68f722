/*
 * Times whole matches without a picture, the frames of a shown fight, and the start of the real
 * program. PlayAll takes the slowest of several matches, once with computer players alone and once
 * with the client at a seat. ShowFight fills both halves of a board through FullHalf and drives it
 * frame by frame through Pass, which also keeps the units alive. Each of these two methods opens a
 * lab of its own, which must last as long as its matches do.
 */
using System.Diagnostics;
using Tactorix.Assets.Packages;
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Headless;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Foundation.Async;
using Tactorix.Match.ClientRounds;
using Tactorix.Match.Headless;
using Tactorix.Match.Local;
using Tactorix.Match.Modes;
using Tactorix.Match.Transport.Local;
using Tactorix.Tools.Fights;
using Tactorix.Tools.Matches;

namespace Benchmarks.Match;

public sealed partial class MatchSuite : Suite
{
    private const int Columns = 4, Rows = 4; // of each half

    public override void Run()
    {
        PlayAll();
        ShowFight();
        StartMatches();
    }

    private void PlayAll()
    {
        using var lab = new MatchLab("build/content", seed: 1);
        Log.Handler = new QuietLog();
        Report("a match of eight computer players", Slowest(PlayAlone), "s", 2);
        Report("a match with the whole client at one seat", Slowest(PlayWithClient), "s", 2);
    }

    /// <summary>
    /// Plays ten times and keeps the worst, so the first run, which also pays for compiling, counts
    /// too.
    /// </summary>
    private static double Slowest(Action play) => Enumerable.Range(0, 10).Max(_ =>
    {
        var start = Stopwatch.GetTimestamp();
        play();
        return Stopwatch.GetElapsedTime(start).TotalSeconds;
    });

    private static void PlayAlone()
    {
        // Mode, random numbers and players are made anew for each match, so no state of these
        // objects carries over to the next one, and their making is part of the time.
        var mode = new ConfigModeDataProvider();
        mode.Init(ModeType.Classic, ignoreLockIfNeeded: false);
        new ComputerMatch(mode, new DefaultRandomProvider(), new LocalServerAi(mode)).Play();
    }

    private static void PlayWithClient()
    {
        var match = new HeadlessMatch(new LocalServerMatchType(), ModeType.Classic);
        match.Play(new AiDecider(match.Match.GetTurnController()).MakeDecision);
    }

    /// <summary>
    /// A full board fights before a card that draws nothing. The figures are those of the whole frame, simulation and all.
    /// </summary>
    private void ShowFight()
    {
        // In frames of 1/60 s: 2 s of approach, which are not measured, then 10 s that are, in
        // each of five battles.
        const int Approach = 120, Frames = 600, Measured = 5;
        using var lab = new MatchLab("build/content", seed: 1);
        Log.Handler = new QuietLog();
        ShownFight.RegisterServices("build/content");
        var fight = new ShownFight(
            ShownFight.Player("brockwyn", FullHalf(0)), ShownFight.Player("thimblewick", FullHalf(Columns)), seed: 1);
        var shown = fight.Show("lawn");
        // The lawn is shown only as frames pass, so the engine is stepped until the promise
        // settles; the fight begins after that.
        while (BaseDeferred.IsPending(shown))
            Pass(1, fight);
        fight.Fight();
        // Each turn plays out the battle already begun and starts the next, so the thirteenth
        // battle is the first to be measured.
        for (var battle = 0; battle < 12; battle++) // a match has as many; the first ones make what later ones use again
        {
            Pass(Approach + Frames, fight);
            fight.Fight();
        }
        var (bytes, total, slowest) = (new double[Measured], 0.0, 0.0);
        for (var battle = 0; battle < Measured; battle++)
        {
            Pass(Approach, fight);
            // Counts this thread's allocations only. It is read after the approach, so that the
            // difference belongs to the 600 measured frames and, divided by them, gives bytes for
            // each frame.
            var before = GC.GetAllocatedBytesForCurrentThread();
            for (var i = 0; i < Frames; i++)
            {
                var start = Stopwatch.GetTimestamp();
                Pass(1, fight);
                var frame = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
                total += frame;
                slowest = Math.Max(slowest, frame);
            }
            bytes[battle] = (GC.GetAllocatedBytesForCurrentThread() - before) / (double)Frames;
            fight.Fight();
        }
        // The total covers 5 times 600 frames, hence both divisions.
        Report($"a frame of a battle, {fight.Field.GetAllUnits().Length} units fighting", total / Frames / Measured, "ms", 6);
        Report("its slowest frame", slowest, "ms", 16);
        // The median: now and then a battle still meets something rare for the first time.
        Report("a frame of a battle: memory", bytes.Order().ElementAt(Measured / 2), "bytes", 1024);
    }

    /// <summary>Heals units with little health, so that all keep fighting.</summary>
    private static void Pass(int frames, ShownFight fight)
    {
        for (var i = 0; i < frames; i++)
        {
            Enginekit.Engine.Step(1 / 60f);
            // Packages are awaited within the frame, so time spent on them is part of the figures.
            LocalPackages.Await();
            foreach (var unit in fight.Field.GetAllUnits())
            {
                // With a value of 1000, a unit at 690 is healed and one at 700 is left alone.
                if (unit.GetStat(StatType.Health) is var health && health.GetCurrentValue() < health.GetValue() * 0.7f)
                    health.ChangeCurrentValue(health.GetValue());
            }
        }
    }

    /// <summary>One of each friend, as strong as they come, so that the fight lasts.</summary>
    private static List<FightMonsterData> FullHalf(int firstColumn)
    {
        var friends = MonsterDataHelper.MonstersList.Where(monster => monster is { starGrade: 4, canCollect: true }).ToList();
        // Fills column by column: with firstColumn 4, i = 6 stands at column 5, row 2. Adding
        // firstColumn to the index shifts the second half by four friends, and the remainder
        // starts over when there are fewer friends than places. At least one friend must match, or
        // the remainder divides by zero.
        return [.. Enumerable.Range(0, Columns * Rows).Select(i => new FightMonsterData
        {
            id = friends[(i + firstColumn) % friends.Count].monsterId, grade = 4, pos = new(firstColumn + i / Rows, i % Rows),
        })];
    }
}
