/*
 * Replays stored fights with one seed and compares the log lines of each run with those of the
 * first. TestAll loads the assets and hands each to TestCase, which collects its runs through
 * Record. Record encloses TestBattle between the start and end of a BattleLogger sample; that
 * logger is static, so runs must follow one another and not overlap.
 */
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Synergies;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Match.Modes;

namespace Tactorix.Battle.Simulation.Headless;

/// <summary>Runs stored fights repeatedly to check that they are deterministic.</summary>
public sealed class TestBattleLauncher : ISynergyControllerFabric
{
    private const string Folder = "TestBattle/";
    private const int BattleTime = 60;

    /// <summary>
    /// TestBattle passes this launcher to the field as its fabric, which is how a fight ends up
    /// without synergies.
    /// </summary>
    public ISynergyController CreateSynergyController(IFieldController fieldController) => new NoSynergyController(fieldController);

    /// <summary>Runs every stored fight <paramref name="testCount"/> times. True when all runs of each were identical.</summary>
    public bool TestAll(int modeId, int randomSeed, int testCount)
    {
        var battles = new List<TestBattleData>();
        Resources.LoadAll(Folder, battles);
        // ConvertAll finishes all cases before the results are judged, so one failure does not
        // keep later fights from being logged. With no stored fights the result is true.
        return battles.ConvertAll(battle => TestCase(modeId, randomSeed, testCount, battle)).TrueForAll(isGood => isGood);
    }

    /// <summary>Logs whether all runs were identical, and the differences of each run to the first.</summary>
    public bool TestCase(int modeId, int randomSeed, int testCount, TestBattleData asset)
    {
        var first = Record(modeId, randomSeed, asset);
        // With testCount 3 this records two more runs; with 1 or less there are none, and the case
        // passes. ToList matters: without it, each use of the query would run the fights again.
        var unlike = Enumerable.Range(1, Math.Max(0, testCount - 1))
            .Select(_ => Record(modeId, randomSeed, asset))
            .Where(run => !run.SequenceEqual(first)).ToList();
        unlike.ForEach(run => BattleLogger.CompareLogs(first, run));
        if (unlike.Count > 0)
            Log.Error($"Test {asset.Name} failed!");
        else
            Log.Info($"Test {asset.Name} success!");
        return unlike.Count == 0;
    }

    /// <summary>Runs one fight without synergies and writes its events to <see cref="BattleLogger"/>.</summary>
    public IPromise<IBattleResult> TestBattle(int modeId, int randomSeed, TestBattleData battleData)
    {
        var mode = new ConfigModeDataProvider();
        mode.Init(modeId);
        var field = new FieldController(
            new FieldDataProviderForLauncher(randomSeed, null, mode), this, new DefaultTimeline(), FightVisualType.NoVisual);
        _ = new FightLog(field, BattleLogger.Log);
        var hash = new FightHash(field);
        var fight = new FightDataProviderForLauncher(battleData.leftMonsters, battleData.rightMonsters, false, 1, new BattleTimer(new()));
        return BattleResultCalculator.Fight(field, fight, BattleTime).Done(result =>
        {
            foreach (var unit in result.RemainingMobs)
                BattleLogger.Log($"{unit.GetData()!.MonsterUid} is left with {unit.GetCurrentValue(StatType.Health)}");
            // The hash is part of the last line, so runs with different hashes count as unlike
            // even if all other lines agree.
            BattleLogger.Log($"{result.WinningSide} {hash}");
        });
    }

    /// <summary>
    /// The promise is not awaited: the sample ends as soon as TestBattle returns.
    /// </summary>
    private List<string> Record(int modeId, int randomSeed, TestBattleData battleData)
    {
        BattleLogger.BeginSample(realBattle: false);
        TestBattle(modeId, randomSeed, battleData);
        return BattleLogger.EndSample()!;
    }
}
