/*
 * Writes "packages.json" from the made packages, whose paths hold their hash and name. ReadGroups
 * turns "packages.yaml" into a list of patterns with their groups, and GroupOf looks up each
 * package's name in it. Wrong and doubled names are reported, but the list is still written; the
 * errors refuse the build through the report.
 */
using System.IO.Enumeration;
using System.Text.Json;
using System.Text.RegularExpressions;
using Tactorix.Content.Building;
using Tactorix.Content.Reporting;
using Tactorix.Content.Tables;
using YamlDotNet.RepresentationModel;

namespace Tactorix.Content.Packages;

/// <summary>Lists all packages for the server, in groups that say when the game loads them: see "packages.yaml".</summary>
internal sealed partial class PackageListStep : IContentStep
{
    /// <summary>
    /// Packages that match no pattern go to the group "first". It has no conditions, so naming it
    /// in the file is reported as an unknown group.
    /// </summary>
    private const string Groups = "packages.yaml", First = "first";

    /// <summary>The conditions that a group hands to the game: never required, and for the last one never loaded by itself.</summary>
    private static readonly Dictionary<string, object> Conditions = new()
    {
        ["later"] = new
        {
            background_load_unlock_type = "", background_load_unlock_value = "",
            block_game_unlock_type = "coming_soon", block_game_unlock_value = "0",
        },
        ["on_use"] = new
        {
            background_load_unlock_type = "coming_soon", background_load_unlock_value = "0",
            block_game_unlock_type = "coming_soon", block_game_unlock_value = "0",
        },
    };

    public string Version => "1";

    public IEnumerable<ContentJob> Plan(ContentFiles files) =>
        [new("packages", [.. files.Find(Groups), .. files.Find(ContentFiles.MadePrefix + PackageFile.Folder + "*")], Write)];

    private static void Write(JobRun run)
    {
        var patterns = ReadGroups(run);
        // The folder right above a package is named after its hash. Sorting by name here also
        // orders the packages inside each group, since grouping keeps the order.
        var packages = run.Inputs.Where(path => path != Groups)
            .Select(path => (name: Path.GetFileName(path), hash: Path.GetFileName(Path.GetDirectoryName(path))!, size: run.SizeOf(path)))
            .OrderBy(package => package.name, StringComparer.Ordinal).ToList();
        foreach (var wrong in packages.Where(package => !PlainName().IsMatch(package.name)))
            run.Report.Error(new Place(Groups), $"\"{wrong.name}\" is no name for a package: only small letters, digits, \"_\" and \"-\"");
        foreach (var twice in packages.GroupBy(package => package.name).Where(same => same.Count() > 1))
            run.Report.Error(new Place(Groups), $"two things make the package \"{twice.Key}\"");
        run.Write("packages.json", JsonSerializer.SerializeToUtf8Bytes(new
        {
            groups = packages.GroupBy(package => GroupOf(package.name)).OrderBy(group => group.Key, StringComparer.Ordinal)
                .ToDictionary(group => group.Key, group => group.Select(p => new { p.name, p.hash, p.size })),
            als_config = Conditions,
        }));

        // The first matching pattern wins, in the order of the file: with "arena*" under "later"
        // and "arena_ice" under "on_use" below it, arena_ice is in "later". Without a match, Find
        // gives an empty pair whose group is null.
        string GroupOf(string name) => patterns.Find(p => FileSystemName.MatchesSimpleExpression(p.Pattern, name)).Group ?? First;
    }

    private static List<(string Pattern, string Group)> ReadGroups(JobRun run)
    {
        // Without the file, or when it holds no mapping, there are no patterns and every package
        // lands in "first".
        if (!run.Inputs.Contains(Groups) || YamlFile.Read(Groups, run.ReadText(Groups), run.Report) is not YamlMappingNode groups)
            return [];
        foreach (var unknown in groups.Children.Keys.Where(group => !Conditions.ContainsKey(group.ToString())))
            run.Report.Error(
                YamlFile.PlaceOf(Groups, unknown),
                $"there is no group \"{unknown}\"{Words.DidYouMean(unknown.ToString(), Conditions.Keys)}");
        return [.. groups.Children.SelectMany(group =>
            ((YamlSequenceNode)group.Value).Select(pattern => (pattern.ToString(), group.Key.ToString())))];
    }

    [GeneratedRegex("^[a-z0-9_-]+$")]
    private static partial Regex PlainName();
}
