using System.Xml;
using Tactorix.Content.Art;
using Tactorix.Content.Building;
using Tactorix.Content.Reporting;

namespace Tactorix.Content.Figures;

/// <summary>Makes skeletons of the drawn figures: bones from their parts, animations from the poses of their kind.</summary>
internal sealed class FigureStep : IContentStep
{
    /// <summary>What the game asks every figure for.</summary>
    private static readonly string[] Wanted =
    [
        "idle", "walking", "transition", "transition_back", "stand", "hit", "rangehit", "damage", "death", "win",
        "smile", "sad", "angry", "amaze", "gloomy",
    ];

    private static readonly (string Animation, string Event)[] Moments = [("hit", "hit"), ("rangehit", "fire")];

    public string Version => "1";

    public IEnumerable<ContentJob> Plan(ContentFiles files)
    {
        var poses = files.Find(PoseBook.Folder + "*.yaml").ToList();
        return files.Find("art/*.svg")
            .Where(path => AtlasStep.Figures.Any(folder => path.StartsWith("art/" + folder, StringComparison.Ordinal)))
            .Select(path => new ContentJob("figure " + path, [path, ContentFiles.MadePrefix + DrawStep.DrawnPath(path), .. poses], run => Make(run, path)));
    }

    private static void Make(JobRun run, string path)
    {
        Figure figure;
        try
        {
            figure = new(path, run.ReadText(path), DrawnSprite.Read(run.Read(ContentFiles.MadePrefix + DrawStep.DrawnPath(path))));
        }
        catch (Exception e) when (e is FormatException or XmlException or FileNotFoundException)
        {
            run.Report.Error(new Place(path), e.Message); // a picture that couldn't be drawn has left nothing
            return;
        }
        var book = new PoseBook(run);
        var animations = book.AnimationsOf(figure.Kind, figure.Place);
        if (animations.Count == 0)
            return;
        Check(run.Report, figure, animations);
        var soft = book.ReadSoftness();
        var movements = animations.Values.Select(a => new Movement(figure, a, soft)).ToList();
        JointCheck.Run(figure, movements, run.Report);
        var name = Path.GetFileNameWithoutExtension(path);
        run.Write($"resources/Animations/{name}/SkeletonData.skeleton", SkeletonFile.Write(figure, $"Atlases/{path["art/".Length..^".svg".Length]}", movements));
    }

    private static void Check(Report report, Figure figure, SortedDictionary<string, PoseAnimation> animations)
    {
        var file = new Place($"{PoseBook.Folder}{figure.Kind}.yaml");
        foreach (var missing in Wanted.Where(name => !animations.ContainsKey(name)))
            report.Error(file, $"the animation \"{missing}\" is missing");
        foreach (var (name, moment) in Moments)
        {
            if (animations.TryGetValue(name, out var animation) && animation.Keys.All(k => k.Event != moment))
                report.Error(animation.Place, $"\"{name}\" never tells \"{moment}\": the fight waits for it");
        }
    }
}
