/*
 * Reads the campaign's fights and finds them by uid or by sector type. Each row gives one
 * LevelData, whose rounds come from a JSON text in a single cell. A new read replaces the whole
 * dictionary, so levels fetched earlier stay as they were.
 */
using Tactorix.Config.Tables;
using Tactorix.Foundation.Json;
using Tactorix.Serialization.Tables;

namespace Tactorix.Config.Pve;

public interface ILevelsDataHelper
{
    /// <summary>In the table's order.</summary>
    IReadOnlyCollection<LevelData> Levels { get; }

    /// <summary>Throws for an unknown uid.</summary>
    LevelData GetLevelData(string id);
}

public interface ILevelDataHelperService
{
    /// <summary>Throws for an unknown uid.</summary>
    LevelData GetLevelData(string levelId);

    List<LevelData> AllLevelsWithType(string type);
}

/// <summary>The table "Levels": the campaign's fights.</summary>
public sealed class JourneyLevelsDataHelper : XMLHandler, ILevelsDataHelper, ILevelDataHelperService
{
    private Dictionary<string, LevelData> levelsDict = [];

    public JourneyLevelsDataHelper(bool readXmlImmediately)
    {
        _initPaths("Levels");
        if (readXmlImmediately)
            ReadObjectsListFromConfig();
        Locator.Register<ILevelsDataHelper>(this);
    }

    public IReadOnlyCollection<LevelData> Levels => levelsDict.Values;

    /// <summary>
    /// The uid must match exactly, including letter case, as in "journey_2_7".
    /// </summary>
    public LevelData GetLevelData(string id) => levelsDict[id];

    /// <summary>
    /// Gives a new list at each call, empty when no level has this type.
    /// </summary>
    public List<LevelData> AllLevelsWithType(string type) => [.. Levels.Where(level => level.SectorType == type)];

    public override void ReadObjectsListFromConfig()
    {
        base.ReadObjectsListFromConfig();
        var levels = new Dictionary<string, LevelData>();
        // The ids passed along use the raw cell texts, while the dictionary key uses the parsed
        // numbers: a level cell "07" gives "journey_2_07" here but "journey_2_7" as Uid. Two rows
        // with the same Uid make Add throw.
        if (ReadXmlObjectFromZipFile<LevelsConfigData>() is { } table)
            ReadRows([.. table.sector_type.Select((type, i) => $"{type}_{table.sector[i]}_{table.level[i]}")], "Levels", i =>
            {
                var level = Read(table, i);
                levels.Add(level.Uid, level);
            });
        levelsDict = levels;
    }

    private static LevelData Read(LevelsConfigData table, int i)
    {
        var level = new LevelData(
            table.sector_type[i], Cells.Int(table.sector[i]), Cells.Int(table.level[i]), table.setting[i],
            Cells.Int(table.pve_recommended_promote[i]), JsonMembers.ReadList(table.rounds_data[i], PveRoundData.Read));
        // A unit without a preset is only logged and the level is kept, since
        // GetEquipPresetDataViaId has a fallback for ids it doesn't know.
        foreach (var unit in level.Rounds.SelectMany(round => round.EnemyArmy ?? []))
            if (string.IsNullOrEmpty(unit.EquipPresetId))
                Log.Error($"Level:{level.Uid} Monster:{unit.MonsterId} EquipPreset is Empty!");
        return level;
    }
}
