using System.Globalization;
using System.Text.Json.Nodes;

namespace Tactorix.Content.Tables.Derivations;

/// <summary>
/// Makes the campaign from "_armies.yaml": ten fights a sector, whose armies grow from the first to the last. The same cells stand in
/// "JourneyLevels" (the map), "Levels" (the fights) and, one a sector, in "IdleChest".
/// </summary>
internal sealed class Campaign : IDerivation
{
    private const string Source = "_armies.yaml";
    private const int SectorsPerIsland = 3;
    private const int Fights = 10;

    /// <summary>The rows of the cloth from the middle outwards.</summary>
    private static readonly int[] _rows = [1, 2, 0, 3];

    public IEnumerable<string> Tables => ["JourneyLevels", "Levels", "IdleChest"];

    public IEnumerable<Record> Derive(string table, IReadOnlyList<Record> written, TableSources sources)
    {
        var input = sources.Input("armies");
        var sectors = sources.List(input.Find("sectors")).ToList();
        var friends = sources.RecordsOf("Monsters").ToDictionary(friend => friend["id"]);
        for (var sector = 0; sector < sectors.Count; sector++)
        {
            var place = sectors[sector].Place;
            var at = (Island: (sector / SectorsPerIsland) + 1, Sector: (sector % SectorsPerIsland) + 1);
            if (table == "IdleChest")
            {
                yield return Chest(sector, at.Island, at.Sector, input, place);
                continue;
            }
            for (var fight = 0; fight < Fights; fight++)
            {
                yield return table == "JourneyLevels"
                    ? MapCell(sector, at.Island, at.Sector, fight, place)
                    : Level(sector, fight, ((sector * Fights) + fight) / ((sectors.Count * Fights) - 1.0), sectors[sector], input, friends, sources);
            }
        }
        foreach (var record in written)
            yield return record;
    }

    private static Record MapCell(int sector, int island, int sectorOfIsland, int fight, Reporting.Place place)
    {
        var isBoss = fight == Fights - 1;
        return Record(place, ("island", $"{island}"), ("sector", $"{sectorOfIsland}"), ("level", $"{fight + 1}"),
            ("reward_id", isBoss ? $"journey_boss_{island}" : $"journey_{island}"), ("is_boss", isBoss ? "true" : "false"), ("level_id", $"journey_{sector + 1}_{fight + 1}"));
    }

    private static Record Level(int sector, int fight, double progress, Record plan, Record input, Dictionary<string, Record> friends, TableSources sources)
    {
        var isBoss = fight == Fights - 1;
        var armies = plan.Texts("armies");
        var army = sources.Map(input.Find("armies")).Texts(armies[isBoss ? 0 : fight % armies.Length]);
        var rounds = sector < SectorsPerIsland ? 1 : sector < 3 * SectorsPerIsland ? 2 : 3;
        var promote = 1 + (int)Math.Round(44 * progress);

        var script = new JsonArray();
        for (var round = 1; round <= rounds; round++)
        {
            // Earlier rounds bring part of the army; a boss brings one more than the others.
            var full = 2 + (int)Math.Min(6, 9 * progress) + (isBoss ? 1 : 0);
            var size = Math.Min(army.Length, Math.Max(2, full - (rounds - round)));
            var grade = Math.Clamp(1 + (int)(4 * (progress - (0.1 * (rounds - round)))), 1, 4);
            script.Add(Round(plan["boss"], army.Take(size).Select(id => friends[id]).ToList(), grade, promote, round == 1));
        }
        return Record(plan.Place, ("sector_type", "journey"), ("sector", $"{sector + 1}"), ("level", $"{fight + 1}"), ("setting", plan["setting"]),
            ("pve_recommended_promote", $"{promote}"), ("rounds_data", script.ToJsonString()));
    }

    private static JsonObject Round(string boss, List<Record> army, int grade, int promote, bool isFirst)
    {
        // Enough to answer with an army of the same worth: three friends merge into one of the next grade.
        var worth = army.Sum(friend => Price(friend["rarity"])) * Math.Pow(3, grade - 1);
        var (front, back) = (0, 0);
        return new JsonObject
        {
            ["PoolPreset"] = "everybody",
            ["PreparePhaseDuration"] = 60,
            ["FightPhaseDuration"] = 45,
            ["Coins"] = (int)Math.Ceiling(isFirst ? worth + 4 : worth / 2),
            ["Slots"] = isFirst ? army.Count : 1,
            ["DropMultiplier"] = 1.5,
            ["EnemyWarlord"] = boss,
            ["EnemyArmy"] = new JsonArray([.. army.Select(friend => (JsonNode)new JsonObject
            {
                ["MonsterId"] = int.Parse(friend["id"], CultureInfo.InvariantCulture),
                ["StarGrade"] = grade,
                ["PromoteGrade"] = promote,
                ["EquipPresetId"] = "none",
                ["Position"] = IsClose(friend) ? Place(3 - (front / 4), front++) : Place(back / 4, back++),
            })]),
        };
    }

    private static JsonObject Place(int column, int taken) => new() { ["x"] = column, ["y"] = _rows[taken % 4] };

    /// <summary>Whoever strikes from afar stands at the back.</summary>
    private static bool IsClose(Record friend) => friend["battle_class"] is "warrior" or "slayer" or "thief" or "guardian" or "soaring";

    private static int Price(string rarity) => rarity switch { "common" => 1, "uncommon" => 2, "rare" => 3, "epic" => 4, _ => 5 };

    private static Record Chest(int sector, int island, int sectorOfIsland, Record input, Reporting.Place place)
    {
        var growth = 1 + (sector * input.Number("chest_growth"));
        return Record(place, ("id", $"{sector + 1}"), ("island", $"{island}"), ("sector", $"{sectorOfIsland}"), ("level", "1"),
            ("monster_rarities", "common,uncommon,rare"), ("monster_slots_curve", "chest_count:1"), ("monster_rarity_curve", "chest_grade:1"),
            ("souls_per_minute", Number(input.Number("chest_souls") * growth)), ("equip_grades", "rarity:common,rarity:uncommon,rarity:rare"),
            ("equip_slots_curve", "chest_count:0.5"), ("equip_grade_curve", "chest_grade:1"), ("reward_type", "resource,rank"), ("reward_id", "gold,exp"),
            ("reward_qty_per_min", $"{Number(input.Number("chest_gold") * growth)},{Number(input.Number("chest_experience") * growth)}"),
            ("reward_after_time", "0,0"));
    }

    private static string Number(double number) => number.ToString("0.###", CultureInfo.InvariantCulture);

    private static Record Record(Reporting.Place place, params ReadOnlySpan<(string Name, string Text)> fields)
    {
        var record = new Record(place);
        foreach (var (name, text) in fields)
            record.Derive(name, text, Source);
        return record;
    }
}
