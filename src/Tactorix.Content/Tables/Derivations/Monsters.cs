using System.Globalization;

namespace Tactorix.Content.Tables.Derivations;

/// <summary>Makes the grades of every friend from its rarity, class and race, and the numbers of "_frames.yaml".</summary>
internal sealed class Monsters : IDerivation
{
    private const string Source = "_frames.yaml";

    private static readonly string[] _growing = ["hp", "attack", "magic_attack"];

    public IEnumerable<string> Tables => ["Monsters"];

    public IEnumerable<Record> Derive(string table, IReadOnlyList<Record> written, TableSources sources)
    {
        var frames = sources.Input("frames");
        var modes = string.Join(',', sources.RecordsOf("ModesConfiguration").Select(mode => mode["id"]));
        var single = written.Where(record => record.Has("stars")).ToLookup(record => (record["id"], record["stars"]));
        foreach (var friend in written.Where(record => !record.Has("stars")))
        {
            Complete(friend, frames, modes, sources);
            for (var grade = 1; grade <= frames.NeedNumber("grades"); grade++)
            {
                var row = AtGrade(friend, grade, frames);
                foreach (var (name, field) in single[(friend["id"], row["stars"])].SelectMany(record => record.Fields))
                    row.Set(name, field);
                yield return row;
            }
        }
    }

    /// <summary>Fills in what the friend shares with its class and race, and the numbers of its first grade.</summary>
    private static void Complete(Record friend, Record frames, string modes, TableSources sources)
    {
        var classes = sources.Map(frames.Find("classes"));
        // A mistyped class is reported as such; with any other one in its place nothing else looks wrong.
        var kind = sources.Map(classes.Find(friend["battle_class"]) ?? classes.Fields.First().Value);
        var rarity = sources.Map(frames.Find("rarities")).Number(friend["rarity"]);
        foreach (var (name, field) in kind.Fields.Where(field => field.Key is not ("staying_power" or "blows" or "magic_attack")))
            friend.Derive(name, field.Text, Source);
        foreach (var (name, field) in sources.Map(sources.Map(frames.Find("races")).Find(friend["race"])).Fields)
            friend.Derive(name, field.Text, Source);

        // Staying power times damage is the same for every class: units that last longer do less damage.
        var (staying, blows, turn) = (kind.Number("staying_power"), kind.Number("blows"), friend.Number("attack_speed"));
        friend.Derive("hp", Text(5 * Math.Round(frames.NeedNumber("health") * staying * rarity / 5)), Source);
        friend.Derive("attack", Text(frames.NeedNumber("damage_per_second") * rarity * blows / Math.Sqrt(staying) * turn), Source);
        friend.Derive("magic_attack", Text(kind.Number("magic_attack") * rarity), Source);
        friend.Derive("skill_icon", friend.Has("skill_ids") ? friend["skill_ids"].Split('[')[0] : $"race_{friend["race"]}", Source);
        friend.Derive("use_in_modes", modes, Source);
    }

    private static Record AtGrade(Record friend, int grade, Record frames)
    {
        var row = friend.Copy();
        row.Derive("stars", Text(grade), Source);
        var scale = 1 + (Math.Min(grade - 1, 2) * 0.08) + (Math.Max(grade - 3, 0) * 0.04); // those who grow on must still fit their cell
        row.Derive("image_scale", scale.ToString("0.##", CultureInfo.InvariantCulture), Source);
        if (grade == 1)
            return row;
        foreach (var stat in _growing)
        {
            row.Remove(stat);
            row.Derive(stat, Text(friend.Number(stat) * Math.Pow(frames.NeedNumber("growth"), grade - 1)), Source);
        }
        return row;
    }

    private static string Text(double number) =>
        Math.Round(number, MidpointRounding.AwayFromZero).ToString("0", CultureInfo.InvariantCulture);
}
