using System.Text;
using Tactorix.Content.Art;
using Tactorix.Content.Building;
using Tactorix.Content.Sounds;

namespace Tactorix.Content.Packages;

/// <summary>
/// Packs what the game takes from its server: each figure, arena, effect, sound of a fight and line of a host on its own, by its name.
/// </summary>
internal sealed class PackageStep : IContentStep
{
    private const string Made = ContentFiles.MadePrefix + "resources/",
        Atlases = Made + "Atlases/", Skeletons = Made + "Animations/", Usual = "lawn";

    public string Version => "5";

    public IEnumerable<ContentJob> Plan(ContentFiles files) =>
    [
        .. files.Find(Skeletons + "*.skeleton").SelectMany(skeleton => Figure(files, skeleton)),
        .. files.Find(Made + "Blueprints/Effects/battle/*.xml").Select(file => Single(NameOf(file), file)),
        .. SoundMapStep.Packed
            .SelectMany(beginning => files.Find($"{Made}NewSounds/{beginning}*.qoa"))
            .Select(clip => Single(NameOf(clip), clip)),
        .. files.Find("arenas/*.xml").Select(file => Single(NameOf(file), file)),
        .. files.Find(Atlases + "arenas/*.atlas").Select(atlas => Decor(files, atlas)),
        .. files.Find(Atlases + "arenas/*.atlas")
            .Select(NameOf)
            .Where(arena => files.HashOf($"arenas/{arena}.xml") == null)
            .Select(Template),
        .. files.Find("puzzles/*.html").Select(Puzzle),
        .. files.Find("fonts/*.?tf").Select(font => Single(NameOf(font), font)),
        .. files.Find(ContentFiles.MadePrefix + "backgrounds/*.png").Select(picture => Single(NameOf(picture), picture)),
    ];

    private static string NameOf(string path) => Path.GetFileNameWithoutExtension(path);

    /// <summary>One object of the package's own name.</summary>
    private static ContentJob Single(string package, string file) =>
        new("package " + package, [file], run => PackageFile.Write(run, package, [(package + Path.GetExtension(file), run.Read(file))]));

    /// <summary>The page of a puzzle, which the game loads as a text.</summary>
    private static ContentJob Puzzle(string page)
    {
        var package = NameOf(page) + "_puzzle";
        return new("package " + package, [page], run => PackageFile.Write(run, package, [(package + ".txt", run.Read(page))]));
    }

    /// <summary>
    /// The skeleton and, where it looks for them, its pictures. Screens with a large figure load a finer one, which has a name of its own.
    /// </summary>
    private static IEnumerable<ContentJob> Figure(ContentFiles files, string skeleton)
    {
        var name = skeleton[Skeletons.Length..skeleton.LastIndexOf('/')];
        string[] packages = DrawStep.LargeFigures.Any(folder => files.HashOf($"{folder}{name}.svg") != null)
            ? [name, name + DrawStep.Big]
            : [name];
        foreach (var package in packages)
        {
            var pictures = AtlasStep.Figures.SelectMany(folder => files.Find($"{Atlases}{folder}{package}.*")).ToList();
            yield return new("package " + package, [skeleton, .. pictures], run => PackageFile.Write(run, package,
            [
                (Path.GetFileName(skeleton), Encoding.UTF8.GetBytes(run.ReadText(skeleton).Replace($"/{name}\"", $"/{package}\""))),
                .. pictures.Select(path => (path[Made.Length..], run.Read(path))),
            ]));
        }
    }

    /// <summary>Arenas without a template of their own are laid out like the lawn.</summary>
    private static ContentJob Template(string arena) => new("package " + arena, [$"arenas/{Usual}.xml"], run =>
        PackageFile.Write(
            run, arena, [(arena + ".xml", Encoding.UTF8.GetBytes(run.ReadText($"arenas/{Usual}.xml").Replace(Usual, arena)))]));

    /// <summary>The sprites of an arena. The template refers to them by the atlas's path, which is a tag in the file.</summary>
    private static ContentJob Decor(ContentFiles files, string atlas)
    {
        var arena = NameOf(atlas);
        var package = arena + "atlas";
        var pages = files.Find($"{Atlases}arenas/{arena}.*.png").ToList();
        return new("package " + package, [atlas, .. pages], run => PackageFile.Write(run, package,
        [
            (package + ".atlas", Encoding.UTF8.GetBytes($"\ttag arenas/{arena}\n{run.ReadText(atlas)}")),
            .. pages.Select(page => (package + Path.GetFileName(page)[arena.Length..], run.Read(page))),
        ]));
    }
}
