using Tactorix.Content.Building;

namespace Tactorix.Content.Blueprints;

/// <summary>Copies blueprints, settings files, scenes and layer names to where the engine reads them.</summary>
public sealed class BlueprintsStep : IContentStep
{
    /// <summary>The templates of arenas reach the game in packages; here they lie for the check.</summary>
    public const string Arenas = "arenas";

    public string Version => "1";

    public IEnumerable<ContentJob> Plan(ContentFiles files) => files.Find("resources/*.xml")
        .Concat(files.Find("scenes/*.xml"))
        .Concat(files.Find(Arenas + "/*.xml"))
        .Concat(files.Find("layers.xml"))
        .Select(path => new ContentJob(path, [path], run => run.Write(path, run.Read(path))));
}
