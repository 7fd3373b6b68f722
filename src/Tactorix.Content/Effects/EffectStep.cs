using System.Xml.Linq;
using Tactorix.Content.Art;
using Tactorix.Content.Building;
using Tactorix.Content.Tables;
using YamlDotNet.RepresentationModel;

namespace Tactorix.Content.Effects;

/// <summary>Makes a blueprint of each recipe below "effects/": a tree of particle systems, one for each layer.</summary>
internal sealed class EffectStep : IContentStep
{
    public const string Folder = "effects/";
    private const string Sprites = ContentFiles.MadePrefix + "resources/Atlases/fx.atlas";

    public string Version => "2";

    public IEnumerable<ContentJob> Plan(ContentFiles files) => files.Find(Folder + "*.yaml")
        .Select(path => new ContentJob(path, [path, Sprites], run => Make(run, path)));

    private static void Make(JobRun run, string path)
    {
        if (YamlFile.Read(path, run.ReadText(path), run.Report) is not YamlMappingNode file)
            return;
        var sprites = AtlasStep.NamesIn(run.ReadText(Sprites)).ToHashSet();
        var layers = new List<EffectLayer>();
        foreach (var (name, values) in file.Children)
        {
            if (EffectLayer.Read(path, ((YamlScalarNode)name).Value!, values, run.Report) is not { } layer)
                continue;
            layers.Add(layer);
            foreach (var missing in layer.Sprites.Where(sprite => !sprites.Contains(sprite)))
                run.Report.Error(
                    YamlFile.PlaceOf(path, values), $"there is no sprite \"{missing}\" in art/fx{Words.DidYouMean(missing, sprites)}");
        }
        run.WriteText($"resources/Blueprints/Effects/{path[Folder.Length..^".yaml".Length]}.xml", Compose(layers).ToString());
    }

    /// <summary>
    /// The root draws nothing: it lasts as long as the whole effect, and playing, stopping or querying it applies to all layers.
    /// </summary>
    private static XElement Compose(List<EffectLayer> layers) => new(
        "item",
        new XElement(
            "node",
            new XAttribute("type", "ParticleSystem"),
            new XElement(
                "main", new XAttribute("Duration", layers.Select(l => l.Length).DefaultIfEmpty().Max()),
                new XAttribute("Loop", layers.Any(l => l.Loops)))),
        layers.Select(layer => layer.ToBlueprint()));
}
