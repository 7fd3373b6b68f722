using Enginekit.Platform.Headless;
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Data.Skills;
using Tactorix.Battle.Data.Synergies;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Headless;
using Tactorix.Battle.Simulation.Synergies;
using Tactorix.Config.GameConstants;
using Tactorix.Config.Monsters;
using Tactorix.Config.Presets;
using Tactorix.Config.Tables;
using Tactorix.Meta.Equipment;

namespace Tactorix.Tools.Fights;

/// <summary>How a fight of the lab ended. Only a logged one has a hash.</summary>
public sealed record LabResult(IBattleResult Result, float Seconds, FightHash? Hash)
{
    /// <summary>100 for the winner, 0 for the loser, 50 for both after a draw.</summary>
    public int PointsOf(ArmySide side) => Result.WinningSide == side ? 100 : Result.WinningSide == ArmySide.NoSide ? 50 : 0;
}

/// <summary>
/// Lets the game's monsters fight without the game around them, for tools. It starts an engine of its own, so there may
/// be only one.
/// </summary>
public sealed class FightLab : IDisposable
{
    private const int BattleTime = 45;

    private readonly string _dataFolder = Directory.CreateTempSubdirectory("tactorix").FullName;

    /// <summary>Reads the tables of the compiled content.</summary>
    public FightLab(string contentFolder)
    {
        Engine.Start(new HeadlessHost(), new EngineSettings { ContentFolder = contentFolder, DataFolder = _dataFolder });
        Quietly(() => ReadTables(contentFolder));
    }

    /// <summary>Two armies for any number of fights. The right one is on columns 4 to 7.</summary>
    public static IFightDataProvider CreateArmies(IReadOnlyList<FightMonsterData> left, IReadOnlyList<FightMonsterData> right) =>
        new FightDataProviderForLauncher(left, right, false, 1, new BattleTimer(new()));

    public LabResult Fight(
        IReadOnlyList<FightMonsterData> left, IReadOnlyList<FightMonsterData> right,
        int seed, Action<string>? log = null, bool withSynergies = false) =>
        Fight(CreateArmies(left, right), seed, log, withSynergies);

    /// <summary>Runs a fight to its end. The log gets a line for each thing that happens.</summary>
    public LabResult Fight(IFightDataProvider armies, int seed, Action<string>? log = null, bool withSynergies = false) =>
        Fight(armies, seed, new Synergies(withSynergies), log);

    /// <summary>Runs a fight with the given synergies.</summary>
    public LabResult Fight(IFightDataProvider armies, int seed, ISynergyControllerFabric synergies, Action<string>? log = null)
    {
        var field = new FieldController(
            new FieldDataProviderForLauncher(seed, null), synergies,
            new DefaultTimeline(new ConfigTimescaleProvider()), FightVisualType.NoVisual);
        var hash = log == null ? null : new FightHash(field);
        if (log != null)
            _ = new FightLog(field, log);
        IBattleResult? result = null;
        BattleResultCalculator.Fight(field, armies, BattleTime).Done(end => result = end);
        return new(result!, field.GetBattleTimeline().battleTime, hash);
    }

    public void Dispose()
    {
        Engine.Shutdown();
        Directory.Delete(_dataFolder, true);
    }

    /// <summary>Suppresses the readers' log output.</summary>
    internal static void Quietly(Action read)
    {
        var log = Log.Handler;
        Log.Handler = new MistakesOnly(log);
        read();
        Log.Handler = log;
    }

    private static void ReadTables(string contentFolder)
    {
        foreach (var table in Directory.GetFiles(Path.Combine(contentFolder, "tables"), "*.bin"))
            File.Copy(table, ConfigsStorageManager.GetConfigFullPath(Path.GetFileNameWithoutExtension(table)));
        ConfigsStorageManager.UpdateXmlFilesInStorageList();
        Locator.Register<IConstants>(new Constants(true));
        Locator.Register<IPresetDataHelper>(new PresetDataHelper(true));
        Locator.Register<IMonsterPatternsDataHelper>(new MonsterPatternsDataHelper(true));
        _ = new BehaviourPatternsDataHelper(true);
        _ = new SkillDataHelper(true);
        Locator.Register<IEquipTable>(new EquipDataHelper(true));
        _ = new ItemSetDataHelper(true);
        _ = new CraftValuesDataHelper(true);
        _ = new MagicEquipDataHelper(true);
        _ = new MonsterDataHelper(true);
        _ = new SynergyDataHelper(true);
        _ = new WarlordSynergyDataHelper(true);
    }

    private sealed class MistakesOnly(ILogHandler inner) : ILogHandler
    {
        public void LogFormat(LogType type, SceneObject? context, string format, params object?[] args)
        {
            if (type != LogType.Log)
                inner.LogFormat(type, context, format, args);
        }

        public void LogException(Exception e, SceneObject? context) => inner.LogException(e, context);
    }

    private sealed class Synergies(bool areOn) : ISynergyControllerFabric
    {
        public ISynergyController CreateSynergyController(IFieldController fieldController) => areOn
            ? new BoardOnlySynergyController(fieldController, null, useWarlordSynergy: false)
            : new NoSynergyController(fieldController);
    }
}
