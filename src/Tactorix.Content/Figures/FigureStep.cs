/*
 * Builds a skeleton file from a drawn figure and the poses of its kind. Plan makes one job for
 * each SVG under the figure folders. Make then reads the drawing into a Figure, writes its
 * outline, lets PoseBook read the animations and works each out as a Movement for SkeletonFile to
 * write. Check and JointCheck only add to the report on the way. A drawing that can't be read, or
 * a kind without animations, ends the job without a skeleton.
 */
using System.Xml;
using Tactorix.Content.Art;
using Tactorix.Content.Building;
using Tactorix.Content.Reporting;

namespace Tactorix.Content.Figures;

/// <summary>Makes skeletons of the drawn figures: bones from their parts, animations from the poses of their kind.</summary>
internal sealed class FigureStep : IContentStep
{
    /// <summary>The animations that the game expects of every friend and host.</summary>
    private static readonly string[] Wanted =
    [
        "idle", "walking", "transition", "transition_back", "stand", "hit", "rangehit", "damage", "death", "win",
        "smile", "sad", "angry", "amaze", "gloomy",
    ];

    private static readonly string[] WantedOfChests = ["idle", "idle_empty", "idle_jump", "idle_open", "open", "open2"];

    /// <summary>
    /// An animation on the left must have the event on the right in at least one of its keys.
    /// </summary>
    private static readonly (string Animation, string Event)[] Moments = [("hit", "hit"), ("rangehit", "fire")];

    /// <summary>Parts that poses may name though not every figure has them, besides those that swing.</summary>
    private static readonly string[] UsualParts =
    [
        "root", "body", "head", "eyes", "arm_near", "arm_far", "weapon", "wing_near", "wing_far", "leg_near", "leg_far",
        "leg_front_near", "leg_front_far", "leg_back_near", "leg_back_far",
    ];

    public string Version => "4";

    public IEnumerable<ContentJob> Plan(ContentFiles files)
    {
        // Every figure depends on all pose files, not just that of its kind: PoseBook reads only
        // what is among the job's inputs, and "like" may lead on to any other kind.
        var poses = files.Find(PoseBook.Folder + "*.yaml").ToList();
        return files.Find("art/*.svg")
            .Where(path => AtlasStep.Figures.Any(folder => path.StartsWith("art/" + folder, StringComparison.Ordinal)))
            .Select(path => new ContentJob(
                "figure " + path, [path, ContentFiles.MadePrefix + DrawStep.DrawnPath(path), .. poses], run => Make(run, path)));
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
        var isChest = figure.Kind == "chest"; // chests may be alike in black, and their lids are meant to come off
        // Written before the poses are read, so that a figure without animations is still compared
        // with the others. Chests leave no outline and so stay out of that comparison.
        if (!isChest)
            run.Write(OutlineStep.OutlinePath(path), Outline.Of(figure).Write());
        var book = new PoseBook(run);
        var animations = book.AnimationsOf(figure.Kind, figure.Place);
        if (animations.Count == 0)
            return;
        var soft = book.ReadSoftness();
        // Names from three sources are allowed, so a pose may move a wing that this figure lacks,
        // while a misspelt name is still found.
        Check(
            run.Report, figure, animations, isChest ? WantedOfChests : Wanted,
            [.. UsualParts, .. soft.Keys, .. figure.Parts.Select(p => p.Name)]);
        var movements = animations.Values.Select(a => new Movement(figure, a, soft)).ToList();
        if (!isChest)
            JointCheck.Run(figure, movements, run.Report);
        var name = Path.GetFileNameWithoutExtension(path);
        // "art/a/fox.svg" gives the folder "fox" and the atlas "Atlases/a/fox": only the atlas
        // keeps the subfolder.
        run.Write(
            $"resources/Animations/{name}/SkeletonData.skeleton",
            SkeletonFile.Write(figure, $"Atlases/{path["art/".Length..^".svg".Length]}", movements));
    }

    private static void Check(
        Report report, Figure figure, SortedDictionary<string, PoseAnimation> animations, string[] wanted, HashSet<string> parts)
    {
        // Missing animations are reported at the kind's own file, even if it takes others over by
        // "like".
        var file = new Place($"{PoseBook.Folder}{figure.Kind}.yaml");
        foreach (var missing in wanted.Where(name => !animations.ContainsKey(name)))
            report.Error(file, $"the animation \"{missing}\" is missing");
        foreach (var (name, moment) in Moments)
        {
            // An animation without any keys is reported here too, since All is true of an empty
            // list.
            if (animations.TryGetValue(name, out var animation) && animation.Keys.All(k => k.Event != moment))
                report.Error(animation.Place, $"\"{name}\" never tells \"{moment}\": the fight waits for it");
        }
        foreach (var animation in animations.Values)
        {
            // Distinct names an unknown part once for each animation, however many keys use it.
            foreach (var unknown in animation.Keys
                .SelectMany(k => k.Bones.Keys.Concat(k.Shows).Concat(k.Hides)).Distinct()
                .Where(name => !parts.Contains(name)))
                report.Error(animation.Place, $"{animation.Name}: no figure has a part \"{unknown}\"{Words.DidYouMean(unknown, parts)}");
        }
    }
}
