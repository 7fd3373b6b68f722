/*
 * Multiplies the families by the pieces, sets and grades of one input, and puts the written rows
 * after the result. Derive picks what to build by table: Piece for "Equip", Set for "EquipSets"
 * and Worth for "CraftValues". Pieces and worth share one scale, the quality, which runs through
 * all grades of a family before it enters the next. The order of the families in the input
 * therefore decides how strong and how costly their equipment is.
 */
using System.Globalization;
using System.Numerics;

namespace Tactorix.Content.Tables.Derivations;

/// <summary>Makes every piece of equipment in its grades, the sets and the grades' worth from "_families.yaml".</summary>
internal sealed class Equipment : IDerivation
{
    private const string Source = "_families.yaml";

    public IEnumerable<string> Tables => ["Equip", "EquipSets", "CraftValues"];

    public IEnumerable<Record> Derive(string table, IReadOnlyList<Record> written, TableSources sources)
    {
        var input = sources.Input("families");
        var families = sources.Map(input.Find("families")).Fields
            .Select((family, i) => (Name: family.Key, Rarity: family.Value.Text, Rank: i)).ToList();
        var grades = (int)input.NeedNumber("grades");
        // The last arm serves "CraftValues", the one name in Tables that the others leave over.
        var derived = table switch
        {
            "Equip" => families.SelectMany(family => sources.List(input.Find("pieces")).SelectMany(piece =>
                Enumerable.Range(1, grades)
                    .Select(grade => Piece(family.Name, family.Rarity, grade, Quality(family.Rank, grade), piece, input.Place)))),
            "EquipSets" => families.SelectMany(family =>
                sources.List(input.Find("sets")).Select(set => Set(family.Name, family.Rarity, set, input.Place))),
            _ => families.SelectMany(family =>
                Enumerable.Range(1, grades).Select(grade => Worth(
                    family.Rarity, grade, Quality(family.Rank, grade), (int)input.NeedNumber("last_current"), input.Place))),
        };
        return derived.Concat(written);

        // With five grades, the first family has qualities 1 to 5 and the second starts at 6.
        // Changing the number of grades thus moves all families but the first.
        int Quality(int rank, int grade) => (rank * grades) + grade;
    }

    /// <param name="quality">1 for the first grade of the first family, and one more for each after it.</param>
    private static Record Piece(string family, string rarity, int grade, int quality, Record piece, Reporting.Place place)
    {
        // The grade is not part of the id: all grades of a piece share it and differ in
        // "inner_id".
        var id = $"{family}_{piece["name"]}";
        // Gains grow in proportion to quality, and the unit is taken from the text and put back by
        // position: "1.5%" at quality 3 becomes "4.5%".
        var gains = piece.Numbers("gains").Select(gain => gain * quality);
        var units = piece.Texts("gains").Select(gain => gain.EndsWith('%') ? "%" : "");
        return Record(place, ("id", id), ("inner_id", $"{grade}"), ("rarity", rarity), ("slot_id", piece["slot"]),
            ("stats", string.Join(',', piece.Texts("stats"))),
            ("values", string.Join(',', gains.Zip(units, (gain, unit) => gain.ToString("0.##", CultureInfo.InvariantCulture) + unit))),
            ("sprite_name", id), ("attack_type", piece.Has("attack_type") ? piece["attack_type"] : "no"));
    }

    /// <summary>
    /// The items must be spelled as Piece builds its ids, family first, or the set names equipment
    /// that doesn't exist. The one gain is repeated for each stat, so two stats and a gain of 5
    /// give "5,5".
    /// </summary>
    private static Record Set(string family, string rarity, Record set, Reporting.Place place) => Record(place,
        ("set_id", $"{family}_{set["name"]}"), ("set_rarity", rarity),
        ("set_items", string.Join(',', set.Texts("pieces").Select(piece => $"{family}_{piece}"))),
        ("set_bonuses", string.Join(',', set.Texts("stats"))),
        ("set_values", string.Join(',', set.Texts("stats").Select(_ => set["gain"]))));

    /// <summary>Three pieces of a grade make one of the next, and better friends are needed to wear it.</summary>
    private static Record Worth(string rarity, int grade, int quality, int lastCurrent, Reporting.Place place)
    {
        // The level is cut down to a whole number: quality 4 gives 1.4 * 3 = 4.2, so 4, and a
        // craft value of 27. That value triples with each quality and outgrows a long from quality
        // 41, hence the BigInteger. The level is listed six times, but the last entry is -1 once
        // quality exceeds "last_current".
        var level = $"{(int)(1.4 * (quality - 1))}";
        return Record(place,
            ("rarity", rarity), ("inner_id", $"{grade}"),
            ("craft_value", BigInteger.Pow(3, quality - 1).ToString(CultureInfo.InvariantCulture)),
            ("required_level", string.Join(',', [.. Enumerable.Repeat(level, 5), quality > lastCurrent ? "-1" : level])));
    }

    private static Record Record(Reporting.Place place, params ReadOnlySpan<(string Name, string Text)> fields)
    {
        var record = new Record(place);
        foreach (var (name, text) in fields)
            record.Derive(name, text, Source);
        return record;
    }
}
