using Tactorix.Config.Tables;
using Tactorix.Serialization.Tables;

namespace Tactorix.Match.Pve;

/// <summary>The table "LevelsAutoGeneration", for tools that write campaign levels. The game itself never reads it.</summary>
public sealed class LevelsAutoGenerationDataHelper : XMLHandler
{
    private static LevelsAutoGenerationDataHelper? _instance;

    private Dictionary<int, List<RoundDataForGeneration>>? _levelsAutoGenerationsDict;

    public LevelsAutoGenerationDataHelper(bool readXml)
    {
        _initPaths("LevelsAutoGeneration");
        _instance = this;
        if (readXml)
            ReadObjectsListFromConfig();
    }

    /// <summary>The rounds of each level in the table's order; none without a reader.</summary>
    public static IReadOnlyDictionary<int, List<RoundDataForGeneration>> LevelsAutoGenerationDict =>
        _instance == null ? new Dictionary<int, List<RoundDataForGeneration>>() : _instance._levelsAutoGenerationsDict ??= _instance.ReadRounds();

    public override void ReadObjectsListFromConfig()
    {
        base.ReadObjectsListFromConfig();
        _levelsAutoGenerationsDict = ReadRounds();
    }

    private Dictionary<int, List<RoundDataForGeneration>> ReadRounds()
    {
        var levels = new Dictionary<int, List<RoundDataForGeneration>>();
        if (ReadXmlObjectFromZipFile<LevelsAutoGenerationConfigData>() is { } table)
            ReadRows(table.id, "RoundDataForGeneration", i =>
            {
                var round = new RoundDataForGeneration(table, i);
                if (!levels.TryGetValue(round.Level, out var rounds))
                    levels[round.Level] = rounds = [];
                rounds.Add(round);
            });
        return levels;
    }
}
