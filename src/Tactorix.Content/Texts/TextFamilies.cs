using System.Text.RegularExpressions;
using Tactorix.Content.Building;
using Tactorix.Content.Checks;
using Tactorix.Content.Reporting;
using Tactorix.Content.Tables;
using YamlDotNet.RepresentationModel;

namespace Tactorix.Content.Texts;

/// <summary>
/// The keys that the game puts together from a row or a word, as "texts/_families.yaml" lists them: "monster_name_{id}: Monsters",
/// "monster_{id}_skill_name: Monsters skill_ids" for the rows that have that cell, "rarity_{}: [common, ...]" for words.
/// "{type:lower}" writes a cell in small letters.
/// </summary>
public sealed partial class TextFamilies
{
    public const string Path = "texts/_families.yaml";

    private readonly List<(string Pattern, YamlNode Source, Place Place)> _families = [];

    /// <summary>The part of each family's keys that is always the same, "#" included.</summary>
    public IEnumerable<string> Beginnings => _families.Select(family => "#" + family.Pattern[..family.Pattern.IndexOf('{')]);

    public static TextFamilies Read(JobRun run)
    {
        var families = new TextFamilies();
        if (run.Inputs.Contains(Path) && YamlFile.Read(Path, run.ReadText(Path), run.Report) is YamlMappingNode map)
            families._families.AddRange(
                map.Select(pair => (((YamlScalarNode)pair.Key).Value!, pair.Value, YamlFile.PlaceOf(Path, pair.Key))));
        return families;
    }

    /// <summary>Every key that the rows and words need, with the place that needs it.</summary>
    public IEnumerable<(string Key, Place Place)> Expand(ContentSet content) =>
        _families.SelectMany(family => family.Source is YamlSequenceNode words
            ? words.Select(word => (Fill(family.Pattern, _ => word.ToString()), family.Place))
            : family.Source.ToString().Split(", ").SelectMany(table => Expand(family.Pattern, table.Split(' '), content)));

    private static IEnumerable<(string Key, Place Place)> Expand(string pattern, string[] source, ContentSet content) =>
        from row in content.Table(source[0]).Rows
        where source.Length == 1 || row[source[1]].Length > 0
        select (Fill(pattern, column => row[column]), row.Place);

    private static string Fill(string pattern, Func<string, string> value) => "#" + Gap().Replace(pattern, gap =>
        gap.Groups[2].Success ? value(gap.Groups[1].Value).ToLowerInvariant() : value(gap.Groups[1].Value));

    [GeneratedRegex(@"\{(\w*)(:lower)?\}")]
    private static partial Regex Gap();
}
