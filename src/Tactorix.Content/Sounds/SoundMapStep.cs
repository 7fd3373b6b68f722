/*
 * Turns "sounds/map.yaml" into "resources/AudioMapper.xml", which ties the sounds of each group to
 * clips. Plan hands the map, the clips and the trail presets to Write, which goes through the
 * groups: Entries reads the pairs, Check compares them with the wanted names, Entry makes the XML.
 * Wanted names come from the methods of AudioLibrary or, for trails, from the presets. Errors go
 * to the report without ending the loop, so the XML is written all the same.
 */
using System.Globalization;
using System.Reflection;
using System.Xml.Linq;
using Tactorix.Assets.Sounds;
using Tactorix.Assets.Sounds.Library;
using Tactorix.Content.Building;
using Tactorix.Content.Reporting;
using Tactorix.Content.Tables;
using Tactorix.Ui.Effects.Trails;
using YamlDotNet.RepresentationModel;

namespace Tactorix.Content.Sounds;

/// <summary>
/// Assigns clips to the sounds of the game, from "sounds/map.yaml". It must contain exactly the sounds that code and trail presets name.
/// </summary>
internal sealed class SoundMapStep : IContentStep
{
    public const string Map = "sounds/map.yaml";

    private const string Clips = ContentFiles.MadePrefix + "resources/NewSounds/", Tracks = "BattleMusic";
    private const string Trails = "TrailSounds", TrailPresets = "resources/TrailPresets/";

    /// <summary>
    /// Groups that have every clip whose name begins so, without being listed: the rest of the name is the sound's id. These clips come
    /// as packages, which lie on the device before a match begins.
    /// </summary>
    private static readonly Dictionary<string, string> ById = new() { ["FightSounds"] = "fight_", ["WarlordSounds"] = "host_" };

    /// <summary>
    /// A sound counts only if its method takes no parameters. A group whose methods all take some
    /// gets an empty array, and Check then accepts whatever the map lists.
    /// </summary>
    private static readonly Dictionary<string, string[]> Named = typeof(AudioLibrary).GetNestedTypes()
        .ToDictionary(group => group.Name, group => group.GetMethods(BindingFlags.Public | BindingFlags.Static | BindingFlags.DeclaredOnly)
            .Where(method =>
                method.ReturnType == typeof(SoundPromise) && method.GetParameters().Length == 0).Select(method => method.Name).ToArray());

    /// <summary>How the names of clips begin that come as packages.</summary>
    public static IReadOnlyCollection<string> Packed => ById.Values;

    /// <summary>It follows the names in code.</summary>
    public string Version { get; } = typeof(AudioLibrary).Module.ModuleVersionId.ToString();

    /// <summary>
    /// Without a map there is no job. Write sees clips and presets only through these inputs, so a
    /// clip left out here would count as missing there.
    /// </summary>
    public IEnumerable<ContentJob> Plan(ContentFiles files) =>
        files.HashOf(Map) == null ? [] : [new("sound map", [Map, .. files.Find(Clips + "*"), .. files.Find(TrailPresets + "*")], Write)];

    private static void Write(JobRun run)
    {
        if (YamlFile.Read(Map, run.ReadText(Map), run.Report) is not YamlMappingNode groups)
            return;
        var clips = run.Inputs
            .Where(path => path.StartsWith(Clips, StringComparison.Ordinal))
            .Select(path => Path.GetFileNameWithoutExtension(path)).ToHashSet();
        var asset = new XElement("asset", new XAttribute("type", nameof(SOAudioMapper)));
        foreach (var (name, sounds) in groups.Children.Select(group => (Name: group.Key, group.Value)))
        {
            var group = name.ToString();
            if (group != Tracks && !Named.ContainsKey(group))
            {
                run.Report.Error(YamlFile.PlaceOf(Map, name), $"there is no group \"{group}\"{Words.DidYouMean(group, Named.Keys)}");
                continue;
            }
            var entries = Entries(sounds).ToList();
            // Comes before the packed clips are added, so that only what the map itself lists is
            // checked.
            Check(
                run.Report, YamlFile.PlaceOf(Map, name),
                group == Trails ? SoundsOfTrails(run) : Named.GetValueOrDefault(group) ?? [], entries);
            var isPacked = ById.TryGetValue(group, out var beginning);
            // The clip "fight_hit" becomes the entry "hit" of FightSounds. Sorting keeps the XML
            // the same from run to run, as a hash set promises no order.
            if (isPacked)
                entries.AddRange(clips.Where(clip => clip.StartsWith(beginning!, StringComparison.Ordinal))
                    .Order(StringComparer.Ordinal)
                    .Select(clip => (clip[beginning!.Length..], new YamlScalarNode(clip))));
            // "FightSounds" becomes "_fightSounds". XElement skips null content, so other groups
            // get no loadFromServer attribute.
            asset.Add(new XElement(
                $"_{char.ToLowerInvariant(group[0])}{group[1..]}",
                isPacked ? new XAttribute("loadFromServer", true) : null,
                new XElement("_sounds", entries.Select(entry => Entry(entry.Name, entry.Clip, clips, run.Report)))));
        }
        run.WriteText("resources/AudioMapper.xml", asset.ToString());
    }

    /// <summary>
    /// Presets without the attribute give null, which OfType drops; a sound that several presets
    /// share is wanted once.
    /// </summary>
    private static string[] SoundsOfTrails(JobRun run) => run.Inputs.Where(path => path.StartsWith(TrailPresets, StringComparison.Ordinal))
        .Select(path =>
            XElement.Parse(run.ReadText(path)).Attribute(nameof(TrailPreset.soundName))?.Value).OfType<string>().Distinct().ToArray();

    /// <summary>
    /// A mapping gives sounds with their clips, a list gives clips with empty names, a lone scalar
    /// gives nothing. A clip that is no scalar makes the cast throw, but only once the result is
    /// enumerated.
    /// </summary>
    private static IEnumerable<(string Name, YamlScalarNode Clip)> Entries(YamlNode group) => group switch
    {
        YamlMappingNode map => map.Children.Select(entry => (entry.Key.ToString(), (YamlScalarNode)entry.Value)),
        YamlSequenceNode list => list.Select(track => ("", (YamlScalarNode)track)),
        _ => [],
    };

    private static void Check(Report report, Place place, string[] wanted, List<(string Name, YamlScalarNode Clip)> entries)
    {
        if (wanted.Length == 0)
            return; // by id: anything goes
        foreach (var missing in wanted.Except(entries.Select(entry => entry.Name)))
            report.Error(place, $"\"{missing}\" has no clip");
        foreach (var (name, clip) in entries.Where(entry => !wanted.Contains(entry.Name)))
            report.Error(YamlFile.PlaceOf(Map, clip), $"nothing plays \"{name}\"{Words.DidYouMean(name, wanted)}");
    }

    /// <summary>
    /// The text is a clip and perhaps a volume after one space: "hit 0.5" gives _soundName "hit"
    /// and _soundVolume "0.5", while "hit 1.5" is reported. The element is made even then.
    /// </summary>
    private static XElement Entry(string name, YamlScalarNode text, HashSet<string> clips, Report report)
    {
        var parts = text.Value!.Split(' ');
        if (!clips.Contains(parts[0]))
            report.Error(YamlFile.PlaceOf(Map, text), $"there is no clip \"{parts[0]}\"{Words.DidYouMean(parts[0], clips)}");
        if (parts.Length > 2
            || parts.Length == 2 && !(float.TryParse(parts[1], CultureInfo.InvariantCulture, out var volume) && volume is > 0 and <= 1))
            report.Error(YamlFile.PlaceOf(Map, text), $"\"{text.Value}\" should be a clip and, if need be, its volume between 0 and 1");
        return new(
            "e", new XAttribute("_entityName", name), new XAttribute("_soundName", parts[0]),
            parts.Length > 1 ? new XAttribute("_soundVolume", parts[1]) : null);
    }
}
