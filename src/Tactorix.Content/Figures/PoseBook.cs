/*
 * Reads the pose files of a job into animations by name, and the numbers of the parts that swing.
 * AnimationsOf starts from the animations of the kind named by "like", if there is one, and lays
 * the file's own over them. ReadAnimation, ReadKey and ReadPose go down through the YAML and throw
 * on bad input; AnimationsOf catches this for each animation and reports it at its place. Keys
 * leave here sorted by time, which Movement and PoseCurve rely on.
 */
using System.Globalization;
using Tactorix.Content.Building;
using Tactorix.Content.Reporting;
using Tactorix.Content.Tables;
using YamlDotNet.RepresentationModel;

namespace Tactorix.Content.Figures;

/// <summary>
/// Reads "skeletons/KIND.yaml": the animations of all figures of a kind. "like" names a kind whose animations are used where
/// this one has none of its own.
/// </summary>
internal sealed class PoseBook(JobRun run)
{
    public const string Folder = "skeletons/";

    private const string Like = "like";
    /// <summary>
    /// All other names in a key are taken for bones, so a new field must be added here too, or its
    /// value would be read as a pose.
    /// </summary>
    private static readonly string[] Fields = ["at", "ease", "event", "lids", "show", "hide"];

    /// <summary>By name; empty, with an error, when there is no such kind.</summary>
    public SortedDictionary<string, PoseAnimation> AnimationsOf(string kind, Place asked)
    {
        var path = $"{Folder}{kind}.yaml";
        if (!run.Inputs.Contains(path))
        {
            run.Report.Error(asked, $"there are no poses for the kind \"{kind}\": {path} is missing");
            return [];
        }
        if (YamlFile.Read(path, run.ReadText(path), run.Report) is not YamlMappingNode file)
            return [];
        // Calls itself for the other kind, which may have a "like" of its own. Errors about a
        // missing kind then point to the "like" that asked for it.
        var all = Child(file, Like) is YamlScalarNode other ? AnimationsOf(other.Value!, YamlFile.PlaceOf(path, other)) : [];
        foreach (var (key, value) in file.Children.Where(c => ((YamlScalarNode)c.Key).Value != Like))
        {
            var name = ((YamlScalarNode)key).Value!;
            var place = YamlFile.PlaceOf(path, key);
            try
            {
                // A plain name instead of a mapping reuses an animation that is already known,
                // from further up in this file or from the "like" kind. The copy gets the new name
                // but keeps the place of the one it was taken from.
                all[name] = value is YamlScalarNode same
                    ? all.GetValueOrDefault(same.Value!) is { } known
                        ? known with { Name = name }
                        : throw new FormatException($"there is no animation \"{same.Value}\" above")
                    : ReadAnimation(name, place, (YamlMappingNode)value);
            }
            catch (Exception e) when (e is FormatException or InvalidCastException or ArgumentException)
            {
                // Only this animation is dropped and the rest are still read. If the "like" kind
                // has one of the same name, that one stays. Wrong node types, an unknown "ease"
                // and a bone named twice in a key end here as well.
                run.Report.Error(place, $"{name}: {e.Message}");
            }
        }
        return all;
    }

    /// <summary>"skeletons/_soft.yaml": three numbers for each part that swings.</summary>
    public Dictionary<string, Softness> ReadSoftness()
    {
        const string path = Folder + "_soft.yaml";
        var soft = new Dictionary<string, Softness>();
        // The file may be missing without an error: then nothing swings.
        if (!run.Inputs.Contains(path) || YamlFile.Read(path, run.ReadText(path), run.Report) is not YamlMappingNode file)
            return soft;
        foreach (var (part, value) in file.Children)
        {
            // A part with more or fewer than three numbers is reported and stays stiff.
            if (((YamlScalarNode)value).Value!.Split(' ').Select(Number).ToArray() is [var swings, var damping, var share])
                soft[((YamlScalarNode)part).Value!] = new(swings, damping, share);
            else
                run.Report.Error(YamlFile.PlaceOf(path, value), "a part swings by three numbers: swings a second, damping, share");
        }
        return soft;
    }

    /// <summary>
    /// Keys may stand in any order in the file. The sort is stable, so those with the same time
    /// keep theirs.
    /// </summary>
    private static PoseAnimation ReadAnimation(string name, Place place, YamlMappingNode from) =>
        new(name, place, [.. ((YamlSequenceNode?)Child(from, "keys") ?? []).Select(k => ReadKey((YamlMappingNode)k)).OrderBy(k => k.At)])
        {
            // Only the length is required. Without the other fields there is one round, no loop, a
            // return to rest at the end and no blinks.
            Round = Number(Text(from, "length") ?? throw new FormatException("\"length\" is missing")),
            Rounds = (int)Number(Text(from, "rounds") ?? "1"),
            Loops = Text(from, "loop") == "true",
            Holds = Text(from, "holds") == "true",
            Blinks = [.. List(from, "blinks").Select(Number)],
        };

    /// <summary>
    /// What is left after the known fields becomes the poses, by bone name.
    /// </summary>
    private static PoseKey ReadKey(YamlMappingNode from) => new(
        Number(Text(from, "at") ?? throw new FormatException("a key lacks \"at\"")),
        Text(from, "ease") is { } ease ? Enum.Parse<Arrival>(ease, ignoreCase: true) : Arrival.Flow,
        from.Children
            .Where(c => !Fields.Contains(((YamlScalarNode)c.Key).Value))
            .ToDictionary(c => ((YamlScalarNode)c.Key).Value!, c => ReadPose(((YamlScalarNode)c.Value).Value!)))
    {
        Event = Text(from, "event"),
        Shows = List(from, "show"),
        Hides = List(from, "hide"),
        EyesOpen = Text(from, "lids") switch
        {
            "open" => true,
            "closed" => false,
            null => null,
            _ => throw new FormatException("lids are open or closed"),
        },
    };

    /// <summary>Up to five numbers: turn, move x and y, scale x and y. "aim 30" points the part there.</summary>
    private static BonePose ReadPose(string text)
    {
        var parts = text.Split(' ', StringSplitOptions.RemoveEmptyEntries).ToList();
        // "aim" may stand anywhere among the numbers. "aim 30" gives a turn of 30 marked as an
        // aim, and "10 0 -4" turns by 10 and lifts by 4; numbers left out mean no offset and a
        // scale of 1.
        var aims = parts.Remove("aim");
        var n = parts.Select(Number).ToArray();
        return n.Length is 0 or > 5
            ? throw new FormatException($"\"{text}\" should be one to five numbers")
            : new(n[0], At(1, 0), At(2, 0), At(3, 1), At(4, 1), aims);

        float At(int i, float or) => i < n.Length ? n[i] : or;
    }

    /// <summary>
    /// A new node finds the child because scalar nodes are compared by content, not by reference.
    /// </summary>
    private static YamlNode? Child(YamlMappingNode of, string name) =>
        of.Children.TryGetValue(new YamlScalarNode(name), out var child) ? child : null;

    /// <summary>
    /// Null both when the field is missing and when it isn't a plain value, so a "length" given as
    /// a list is reported as missing.
    /// </summary>
    private static string? Text(YamlMappingNode of, string name) => (Child(of, name) as YamlScalarNode)?.Value;

    private static string[] List(YamlMappingNode of, string name) =>
        (Text(of, name) ?? "").Split(' ', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>
    /// Always with a decimal point, whatever the culture of the machine.
    /// </summary>
    private static float Number(string text) => float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var n)
        ? n
        : throw new FormatException($"\"{text}\" should be a number");
}
