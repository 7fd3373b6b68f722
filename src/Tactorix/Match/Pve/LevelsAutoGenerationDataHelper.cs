using Tactorix.Config.Tables;
using Tactorix.Serialization.Tables;

namespace Tactorix.Match.Pve;

/// <summary>The table "LevelsAutoGeneration".</summary>
/// <remarks>Not used yet. For tools that write campaign levels.</remarks>
public sealed class LevelsAutoGenerationDataHelper(bool readXml)
    : LazyTable<LevelsAutoGenerationDataHelper, Dictionary<int, List<RoundDataForGeneration>>>("LevelsAutoGeneration", readXml)
{
    /// <summary>The rounds of each level in the table's order; none without a reader.</summary>
    public static IReadOnlyDictionary<int, List<RoundDataForGeneration>> LevelsAutoGenerationDict => Rows;

    protected override Dictionary<int, List<RoundDataForGeneration>> Read()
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
