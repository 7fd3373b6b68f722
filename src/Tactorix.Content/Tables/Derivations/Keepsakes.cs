/*
 * Checks each keepsake against the friends in "Monsters" and the list of rarities, then makes one
 * row for each rarity. A keepsake that fails a check is reported and left out, while the others
 * are still made. A rarity's position in the list is its rank, which raises the stats and picks
 * the skill value. The written rows come last.
 */
using System.Globalization;
using Tactorix.Meta.Equipment;

namespace Tactorix.Content.Tables.Derivations;

/// <summary>
/// Makes every keepsake in its rarities from "_keepsakes.yaml". A keepsake's skills replace its friend's, so each
/// row repeats the party piece.
/// </summary>
internal sealed class Keepsakes : IDerivation
{
    private const string Source = "_keepsakes.yaml";
    private const int FriendGrades = 4;

    public IEnumerable<string> Tables => ["MagicEquip"];

    public IEnumerable<Record> Derive(string table, IReadOnlyList<Record> written, TableSources sources)
    {
        var input = sources.Input("keepsakes");
        var rarities = input.Texts("rarities");
        // A lookup, unlike a dictionary, accepts several records with the same id; the first of
        // them supplies the skills.
        var friends = sources.RecordsOf("Monsters").ToLookup(friend => friend["id"]);
        foreach (var keepsake in sources.List(input.Find("keepsakes")))
        {
            if (!friends.Contains(keepsake["friend"]))
                sources.Report.Error(keepsake.Place, $"no \"{keepsake["friend"]}\" in Monsters");
            else if (keepsake.Texts("skill_values").Length != rarities.Length)
                sources.Report.Error(keepsake.Place, $"{keepsake["id"]} needs {rarities.Length} skill values, one for each rarity");
            else
                foreach (var (rank, rarity) in rarities.Index())
                    yield return AtRarity(keepsake, rank, rarity, friends[keepsake["friend"]].First());
        }
        foreach (var record in written)
            yield return record;
    }

    private static Record AtRarity(Record keepsake, int rank, string rarity, Record friend)
    {
        var row = new Record(keepsake.Place);
        Set("id", keepsake["id"]);
        Set("rarity", rarity);
        Set("slot_id", keepsake["slot"]);
        Set("monster_id", keepsake["friend"]);
        // What precedes the first underscore names the picture, so the id "owl_feather" leads to
        // "i_keepsake_owl".
        Set("sprite_name", "i_keepsake_" + keepsake["id"].Split('_')[0]);
        Set("skill_icon", friend["skill_ids"].Split('[')[0]);
        Set("stats", string.Join(',', keepsake.Texts("stats")));
        // The first rarity, rank 0, keeps the written values. Each further one adds the step
        // MaxStars times: if that were 5, "10%" with a step of 2 would be "20%" at rank 1.
        Set("values", string.Join(
            ',',
            keepsake.Texts("values").Zip(keepsake.Numbers("steps"), (value, step) => Raise(value, step * rank * MagicEquipData.MaxStars))));
        Set("values_step", string.Join(',', keepsake.Texts("steps")));
        for (var grade = 1; grade <= FriendGrades; grade++)
        {
            // The keepsake's skill goes behind the friend's own in both columns, because ids and
            // values belong together by position. The rank is a valid index here only since Derive
            // has compared the counts. The text is the same for all grades of the friend.
            Set($"skill_ids_star_{grade}", $"{friend["skill_ids"]};{keepsake["skill"]}");
            Set($"skill_values_star_{grade}", $"{friend["skill_values"]};({keepsake.Texts("skill_values")[rank]})");
        }
        return row;

        void Set(string column, string text) => row.Derive(column, text, Source);

        // The percent sign is looked up in the written text, as the number no longer has it.
        string Raise(string value, double by) =>
            (Record.ToNumber(value, keepsake.Place) + by).ToString("0.##", CultureInfo.InvariantCulture) + (value.EndsWith('%') ? "%" : "");
    }
}
