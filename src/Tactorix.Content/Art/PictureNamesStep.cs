using Tactorix.Content.Building;
using Tactorix.Content.Packages;

namespace Tactorix.Content.Art;

/// <summary>
/// Lists the pictures that tables can name. Only the names, so that a changed picture doesn't make the tables compile again.
/// </summary>
internal sealed class PictureNamesStep : IContentStep
{
    public const string Sprites = "names/sprites.txt", Packages = "names/packages.txt";

    private const string Atlases = ContentFiles.MadePrefix + "resources/Atlases/";

    public string Version => "1";

    public IEnumerable<ContentJob> Plan(ContentFiles files)
    {
        // The other atlases are parts of figures and arenas.
        var shared = files.Find(Atlases + "*.atlas").Where(atlas => !atlas[Atlases.Length..].Contains('/'));
        yield return new(
            "names of sprites", shared, run => Write(run, Sprites, run.Inputs.SelectMany(atlas => AtlasStep.NamesIn(run.ReadText(atlas)))));
        var packages = files.Find(ContentFiles.MadePrefix + PackageFile.Folder + "*");
        yield return new("names of packages", packages, run => Write(run, Packages, run.Inputs.Select(path => Path.GetFileName(path))));
    }

    private static void Write(JobRun run, string path, IEnumerable<string> names) =>
        run.WriteText(path, string.Join('\n', names.Order(StringComparer.Ordinal)));
}
