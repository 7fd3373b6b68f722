using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Synergies;
using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Battle.Simulation.Headless;

/// <summary>Lets stored fights run again and again: each time must be like the first.</summary>
public sealed class TestBattleLauncher : ISynergyControllerFabric
{
    private const string Folder = "TestBattle/";
    private const int BattleTime = 60;

    public ISynergyController CreateSynergyController(IFieldController fieldController) => new NoSynergyController(fieldController);

    /// <summary>Runs every stored fight so many times. True when all repeated themselves.</summary>
    public bool TestAll(int randomSeed, int testCount)
    {
        var battles = new List<TestBattleData>();
        Resources.LoadAll(Folder, battles);
        return battles.ConvertAll(battle => TestCase(randomSeed, testCount, battle)).TrueForAll(isGood => isGood);
    }

    /// <summary>Logs whether all runs went alike and, when not, what the first difference was.</summary>
    public bool TestCase(int randomSeed, int testCount, TestBattleData asset)
    {
        var first = TestBattle(randomSeed, asset);
        for (var i = 1; i < testCount; i++)
        {
            if (FindDifference(first, TestBattle(randomSeed, asset)) is not { } difference)
                continue;
            Log.Error($"Test {asset.Name} failed!\n{difference}");
            return false;
        }
        Log.Info($"Test {asset.Name} success!");
        return true;
    }

    private List<string> TestBattle(int randomSeed, TestBattleData battleData)
    {
        var fieldData = new FieldDataProviderForLauncher(randomSeed, null);
        var field = new FieldController(fieldData, this, new DefaultTimeline(), FightVisualType.NoVisual);
        var lines = new List<string>();
        _ = new FightLog(field, lines.Add);
        var hash = new FightHash(field);
        var fight = new FightDataProviderForLauncher(battleData.leftMonsters, battleData.rightMonsters, false, 1, new BattleTimer(new()));
        BattleResultCalculator.Fight(field, fight, BattleTime).Done(result =>
        {
            foreach (var unit in result.RemainingMobs)
                lines.Add($"{unit.GetData()!.MonsterUid} is left with {unit.GetCurrentValue(StatType.Health)}");
            lines.Add($"{result.WinningSide} {hash}");
        });
        return lines;
    }

    private static string? FindDifference(List<string> first, List<string> other)
    {
        for (var i = 0; i < Math.Max(first.Count, other.Count); i++)
        {
            var was = first.ElementAtOrDefault(i);
            var now = other.ElementAtOrDefault(i);
            if (was != now)
                return $"first {was}\nnow   {now}";
        }
        return null;
    }
}
