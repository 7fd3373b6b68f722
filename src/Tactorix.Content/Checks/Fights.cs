/*
 * Checks the rounds that each row of Levels holds as JSON in its rounds_data cell. Run parses them
 * with Read, looks up each round's pool preset and warlord, and hands the enemies to CheckArmy,
 * which tests their keys and places. Mistakes are reported at the script's cell. When a table it
 * asks for is unreadable, ContentSet.Check drops all its findings.
 */
using System.Text.Json;
using Tactorix.Config.Pve;
using Tactorix.Content.Reporting;
using Tactorix.Content.Tables;
using Tactorix.Foundation.Util;

namespace Tactorix.Content.Checks;

/// <summary>Finds campaign fights with enemies, hosts or presets that don't exist, and enemies that share a cell.</summary>
internal sealed class Fights : IContentCheck
{
    private const int Side = 4; // cells of one side in each direction

    public void Run(ContentSet content, Report report)
    {
        foreach (var fight in content.Table("Levels").Rows)
        {
            var script = fight.Cell("rounds_data");
            foreach (var round in Read(script, report))
            {
                Require("PoolPresets", round.PoolPreset, script, content, report);
                if (!content.Table("Bosses").Contains(round.EnemyWarlord) && !content.Table("Warlords").Contains(round.EnemyWarlord))
                    report.Error(script, $"no \"{round.EnemyWarlord}\" in Bosses");
                CheckArmy(round.EnemyArmy ?? [], script, content, report);
            }
        }
    }

    /// <summary>
    /// Text that can't be parsed gives one error and an empty list, so Run skips that level's
    /// rounds and goes on with the next level.
    /// </summary>
    private static List<PveRoundData> Read(Cell script, Report report)
    {
        try
        {
            return MyUtil.JsonStringToObject<List<PveRoundData>>(script.Text) ?? [];
        }
        catch (JsonException e)
        {
            report.Error(script, $"this is no list of rounds: {e.Message}");
            return [];
        }
    }

    private static void CheckArmy(IReadOnlyList<EnemyMonsterData> army, Cell script, ContentSet content, Report report)
    {
        // New for each round, so only enemies of the same round can clash.
        var taken = new HashSet<(int, int)>();
        foreach (var enemy in army)
        {
            // Id and grade form one key: id 12 with grade 3 is looked up as "12_3".
            Require("Monsters", $"{enemy.MonsterId}_{enemy.StarGrade}", script, content, report);
            Require("EquipPresets", enemy.EquipPresetId, script, content, report);
            // An enemy without a position gets -1, -1 and so fails the range test below. Places
            // out of range aren't added to the set, so two such enemies don't count as sharing a
            // cell.
            var (x, y) = enemy.Position is { } place ? (place.x, place.y) : (-1, -1);
            if (x is < 0 or >= Side || y is < 0 or >= Side)
                report.Error(script, $"monster {enemy.MonsterId} stands at {x}, {y}: places go from 0 to {Side - 1}");
            else if (!taken.Add((x, y)))
                report.Error(script, $"two monsters stand at {x}, {y}");
        }
        // Run turns a missing army into an empty list, so that is reported here, too.
        if (army.Count == 0)
            report.Error(script, "a round has no enemies");
    }

    private static void Require(string table, string key, Cell script, ContentSet content, Report report)
    {
        if (!content.Table(table).Contains(key))
            report.Error(script, $"no \"{key}\" in {table}");
    }
}
