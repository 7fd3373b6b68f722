/*
 * Measures how long a headless fight between two fixed armies of eight takes, what it allocates
 * and what memory stays behind after many of them. It then reports how many of 10,000 fights a
 * seat trial finds to differ.
 */
using Tactorix.Battle.Simulation.Headless;
using Tactorix.Tools.Fights;
using Tactorix.Tools.Matches;

namespace Benchmarks.Battle;

public sealed class BattleSuite : Suite
{
    public override void Run()
    {
        MeasureFights();
        using var lab = new MatchLab("build/content", 1);
        Report("of 10,000 fights, differ from the other seat", new SeatTrial().FindDifferences(10_000).Count, "fights", 0);
    }

    private void MeasureFights()
    {
        using var lab = new FightLab("build/content");
        var armies = FightLab.CreateArmies(Army(0, 17, 1, 27, 5, 24, 45, 18, 29), Army(4, 36, 13, 34, 2, 35, 14, 3, 20));
        var seed = 0;

        // Each run takes the next seed, so the figure covers many different fights and not one
        // repeated; the allocation measurement goes on from there.
        Takes("a fight of 8 against 8", () => lab.Fight(armies, seed++, withSynergies: true), 1000, 500);

        Allocates("allocated by it", () => lab.Fight(armies, seed++, withSynergies: true), 500_000);

        // Passing true collects garbage first, here and after the loop, so the difference leaves
        // out what the fights merely dropped.
        var before = GC.GetTotalMemory(true);
        for (var i = 0; i < 20_000; i++)
            lab.Fight(armies, i, withSynergies: true);
        Report("memory kept by 20,000 fights", (GC.GetTotalMemory(true) - before) / 1024.0, "KB", 1024);
    }

    /// <summary>Four in front, four behind them.</summary>
    private static List<FightMonsterData> Army(int firstColumn, params int[] ids) => [.. ids.Select((id, i) => new FightMonsterData
    {
        id = id,
        pos = new(firstColumn == 0 ? 3 - (i / 4) : 4 + (i / 4), i % 4),
    })];
}
