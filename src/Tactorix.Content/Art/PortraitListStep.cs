using Tactorix.Content.Building;

namespace Tactorix.Content.Art;

/// <summary>
/// Lists every drawn face and arena in the game's portrait collections. The pictures are cut already, so all of them lie in
/// the frames in the same way.
/// </summary>
internal sealed class PortraitListStep : IContentStep
{
    private const string Faces = ContentFiles.MadePrefix + "drawn/portraits/",
        Arenas = ContentFiles.MadePrefix + "drawn/arena_previews/", Warlords = "art/warlords/";

    public string Version => "2";

    public IEnumerable<ContentJob> Plan(ContentFiles files)
    {
        var faces = files.Find(Faces + "*").Select(Path.GetFileName).ToList();
        var warlords = files.Find(Warlords + "*.svg").Select(Path.GetFileNameWithoutExtension).Intersect(faces).ToList();
        var arenas = files.Find(Arenas + "*").Select(string? (arena) => Path.GetFileName(arena) + "_small").ToList();
        yield return List("FieldPortraitCollectionWDGT", arenas, " fillRegion=\"0.22 0 0.78 1\""); // a square, for cells
        yield return List("FieldPortraitCollection", arenas, " width=\"320\" height=\"180\"");
        yield return List("MonsterPortraitCollectionWDGT", faces, "");
        yield return List("MonsterPortraitCollection", faces, " width=\"94\" height=\"94\"");
        yield return List("JourneyWarlordPortraitCollection", warlords, " width=\"94\" height=\"94\"");
    }

    /// <param name="place">Sizes of a frame in a canvas. Widgets have their own.</param>
    private static ContentJob List(string name, List<string?> pictures, string place)
    {
        var type = name.EndsWith("WDGT", StringComparison.Ordinal) ? "PortraitCollectionWDGT" : "PortraitCollection";
        var entries = string.Concat(pictures.Select(picture => $"    <e spriteName=\"{picture}\"{place}/>\n"));
        return new(
            $"{name} of {string.Join(' ', pictures)}",
            [],
            run => run.WriteText($"resources/{name}.xml", $"<asset type=\"{type}\">\n  <portraits>\n{entries}  </portraits>\n</asset>\n"));
    }
}
