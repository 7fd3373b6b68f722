using System.Globalization;
using System.Text.Json.Nodes;

namespace Tactorix.Content.Tables.Derivations;

/// <summary>
/// Makes the campaign from "_armies.yaml": ten fights a sector, whose armies grow from the first to the last; "_fights.yaml" says how
/// strong they are. The same cells are in "JourneyLevels" (the map), "Levels" (the fights) and, three a sector, in "IdleChest".
/// </summary>
internal sealed class Campaign : IDerivation
{
    private const string Source = "_armies.yaml";
    private const int SectorsPerIsland = 3;
    private const int Fights = 10;
    private const double WithoutPromotion = 0.06; // of the way: the first sector is won with the friends as they come
    private const double WithoutEquipment = 0.5; // of the way: later fights reckon more and more with what friends wear
    private const int PuzzleCell = 5; // of each island's second sector
    private const int LessonPuzzles = 2; // the levels that a newcomer plays before the campaign

    /// <summary>The cells of a sector from which the idle chest pays more.</summary>
    private static readonly int[] _chestLevels = [1, 4, 7];

    /// <summary>The rows of the cloth from the middle outwards.</summary>
    private static readonly int[] _rows = [1, 2, 0, 3];

    public IEnumerable<string> Tables => ["JourneyLevels", "Levels", "IdleChest"];

    public IEnumerable<Record> Derive(string table, IReadOnlyList<Record> written, TableSources sources)
    {
        var input = sources.Input("armies");
        var sectors = sources.List(input.Find("sectors")).ToList();
        var friends = sources.RecordsOf("Monsters")
            .Where(friend => !friend.Has("stars"))
            .DistinctBy(friend => friend["id"])
            .ToDictionary(friend => friend["id"]);
        var armies = ReadArmies(input, sectors, friends, sources);
        for (var sector = 0; sector < sectors.Count; sector++)
        {
            var place = sectors[sector].Place;
            var at = (Island: (sector / SectorsPerIsland) + 1, Sector: (sector % SectorsPerIsland) + 1);
            if (table == "IdleChest")
            {
                for (var step = 0; step < _chestLevels.Length; step++)
                    yield return Chest(sector, step, at.Island, at.Sector, input, place);
                continue;
            }
            for (var fight = 0; fight < Fights; fight++)
            {
                yield return table == "JourneyLevels"
                    ? MapCell(sector, at.Island, at.Sector, fight, isLastSector: sector == sectors.Count - 1, place)
                    : Level(
                        sector, fight, ((sector * Fights) + fight) / ((sectors.Count * Fights) - 1.0),
                        sectors[sector], armies, friends, sources);
            }
        }
        foreach (var record in written)
            yield return record;
    }

    private static Record MapCell(int sector, int island, int sectorOfIsland, int fight, bool isLastSector, Reporting.Place place)
    {
        var isBoss = fight == Fights - 1;
        var level = sectorOfIsland == 2 && fight + 1 == PuzzleCell
            ? $"creative_seating_{island + LessonPuzzles}"
            : $"journey_{sector + 1}_{fight + 1}";
        var reward = !isBoss ? $"journey_{island}" : isLastSector ? "journey_end" : $"journey_boss_{island}";
        return Record(place, ("island", $"{island}"), ("sector", $"{sectorOfIsland}"), ("level", $"{fight + 1}"),
            ("reward_id", reward), ("is_boss", isBoss ? "true" : "false"), ("level_id", level),
            // 0 is no dialog, but unlike an empty cell it lets the map note that the win has been shown.
            ("dialog_id", isBoss ? $"{island}{sectorOfIsland}2" : "0"));
    }

    private static Record Level(
        int sector, int fight, double progress, Record plan, Dictionary<string, string[]> armies,
        Dictionary<string, Record> friends, TableSources sources)
    {
        var isBoss = fight == Fights - 1;
        var names = plan.Texts("armies").Where(armies.ContainsKey).ToArray();
        var army = names.Length > 0 ? armies[names[isBoss ? 0 : fight % names.Length]] : [];
        var most = Math.Min(army.Length, 3 + (int)(6 * progress) + (isBoss ? 1 : 0));
        if (!isBoss && army is [var leader, .. var others])
            army = [leader, .. Rotate(others, fight / names.Length * (most - 1))];
        var rounds = sector < SectorsPerIsland ? 1 : sector < 3 * SectorsPerIsland ? 2 : 3;
        var promote = 1 + (int)Math.Round((44 * Part(progress, WithoutPromotion)) + (5 * Part(progress, WithoutEquipment)));
        var uid = $"journey_{sector + 1}_{fight + 1}";
        var found = sources.Map(sources.Input("fights").Find(uid));
        if (!found.Has("coins"))
            sources.Report.Warning(plan.Place, $"{uid} has no strength in _fights.yaml: ./tactorix campaign finds it");
        var (grades, coins) = (found.Texts("grades"), found.Texts("coins"));

        var script = new JsonArray();
        for (var round = 1; round <= rounds; round++)
        {
            // Earlier rounds bring part of the army.
            var size = most - (rounds - round);
            var enemies = army.Take(size).Select((id, i) => Enemy(
                friends[id], i < grades.Length ? grades[i] : "1", promote,
                isBoss && i == 0 ? $"leader_{(sector / SectorsPerIsland) + 1}" : "none"));
            script.Add(new JsonObject
            {
                ["PoolPreset"] = "everybody",
                ["PreparePhaseDuration"] = 60,
                ["FightPhaseDuration"] = 45,
                ["Coins"] = round <= coins.Length ? Number(coins[round - 1]) : size,
                ["Slots"] = round == 1 ? size : 1,
                ["DropMultiplier"] = 4,
                ["EnemyWarlord"] = plan["boss"],
                ["EnemyArmy"] = InPlaces([.. enemies]),
            });
        }
        return Record(plan.Place, ("sector_type", "journey"), ("sector", $"{sector + 1}"),
            ("level", $"{fight + 1}"), ("setting", plan["setting"]),
            ("pve_recommended_promote", $"{promote}"), ("rounds_data", script.ToJsonString()));
    }

    /// <summary>The armies by name, without friends that don't exist.</summary>
    private static Dictionary<string, string[]> ReadArmies(
        Record input, List<Record> sectors, Dictionary<string, Record> friends, TableSources sources)
    {
        var armies = sources.Map(input.Find("armies"));
        foreach (var (name, field) in armies.Fields)
        {
            foreach (var stranger in armies.Texts(name).Where(id => !friends.ContainsKey(id)))
                sources.Report.Error(field.Place, $"no \"{stranger}\" in Monsters");
        }
        foreach (var sector in sectors)
        {
            foreach (var name in sector.Texts("armies").Where(name => !armies.Has(name)))
                sources.Report.Error(
                    sector.Place, $"there is no army \"{name}\"{Words.DidYouMean(name, armies.Fields.Select(army => army.Key))}");
        }
        return armies.Fields.ToDictionary(army => army.Key, army => armies.Texts(army.Key).Where(friends.ContainsKey).ToArray());
    }

    /// <summary>An army's next fight brings those who have stayed at home.</summary>
    private static IEnumerable<string> Rotate(string[] army, int by) => army.Select((_, i) => army[(i + by) % army.Length]);

    private static (bool IsClose, JsonObject Unit) Enemy(Record friend, string grade, int promote, string outfit) =>
        (IsClose(friend), new JsonObject
        {
            ["MonsterId"] = Number(friend["id"]),
            ["StarGrade"] = Number(grade),
            ["PromoteGrade"] = promote,
            ["EquipPresetId"] = outfit,
        });

    private static JsonArray InPlaces(List<(bool IsClose, JsonObject Unit)> army)
    {
        var (front, back) = (0, 0);
        foreach (var (isClose, unit) in army)
            unit["Position"] = isClose ? Place(3 - (front / 4), front++) : Place(back / 4, back++);
        return [.. army.Select(enemy => enemy.Unit)];
    }

    private static JsonObject Place(int column, int taken) => new() { ["x"] = column, ["y"] = _rows[taken % 4] };

    /// <summary>Ranged units go to the back.</summary>
    private static bool IsClose(Record friend) => friend["battle_class"] is "warrior" or "slayer" or "thief" or "guardian" or "soaring";

    /// <summary>What it pays grows in equal steps, from one sector to the next as within them.</summary>
    private static Record Chest(int sector, int step, int island, int sectorOfIsland, Record input, Reporting.Place place)
    {
        var growth = 1 + ((sector + ((double)step / _chestLevels.Length)) * input.NeedNumber("chest_growth"));
        return Record(place, ("id", $"{(sector * _chestLevels.Length) + step + 1}"),
            ("island", $"{island}"), ("sector", $"{sectorOfIsland}"), ("level", $"{_chestLevels[step]}"),
            ("monster_rarities", "common,uncommon,rare"), ("monster_slots_curve", "chest_count:1"),
            ("monster_rarity_curve", "chest_grade:1"), ("souls_per_minute", Number(input.NeedNumber("chest_souls") * growth)),
            ("equip_grades", "actual_grade:3,actual_grade:4,actual_grade:4"), ("equip_slots_curve", "chest_count:0.5"),
            ("equip_grade_curve", "chest_grade:1"), ("reward_type", "resource,rank"), ("reward_id", "gold,exp"),
            ("reward_qty_per_min",
                $"{Number(input.NeedNumber("chest_gold") * growth)},{Number(input.NeedNumber("chest_experience") * growth)}"),
            ("reward_after_time", "0,0"));
    }

    /// <summary>How much of what follows a point of the way lies behind the player.</summary>
    private static double Part(double progress, double start) => Math.Max(0, progress - start) / (1 - start);

    private static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);

    private static string Number(double number) => number.ToString("0.###", CultureInfo.InvariantCulture);

    private static Record Record(Reporting.Place place, params ReadOnlySpan<(string Name, string Text)> fields)
    {
        var record = new Record(place);
        foreach (var (name, text) in fields)
            record.Derive(name, text, Source);
        return record;
    }
}
