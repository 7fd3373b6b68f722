/*
 * Shows skeleton figures in their animations. By the number of words in the name, Show gives a
 * table of all fighting figures at one telling moment per move, a strip for each animation of one
 * figure, or one animation in detail. All three set their figures through Place, which returns the
 * track entry, so that the caller can choose the moment.
 */
using System.Numerics;
using Tactorix.Ui.Effects.Skeletons;

namespace Tactorix.Tools.Previews;

/// <summary>Figures in their animations: all of them at their strongest moment, or one as strips of film.</summary>
internal sealed class FigurePreview : IPreviewKind
{
    private const string Sheet = "figures", Folder = "Animations/", File = "/SkeletonData";
    private const float Width = 250, Height = 300; // a warlord with a staff
    private static readonly string[] Moves = ["idle", "walking", "hit", "rangehit", "damage", "death", "win"];
    private const int Moments = 12;
    private const float LongestStrip = 1.5f; // seconds: loops of many breaths show one

    public (string, string) Help => ("figures/radlin/hit", "an animation; all of a figure; or all figures");

    public bool Show(string name, Stage stage)
    {
        if (name.Split('/') is not [Sheet, .. var which])
            return false;
        stage.Frames = 1;
        if (which.Length == 0)
        {
            ShowAll(stage);
            return true;
        }
        if (Resources.Load<SkeletonDataAsset>(Folder + which[0] + File) is not { } asset)
            return false;
        var animations = asset.GetSkeletonData(quiet: false)!.Animations;
        // A figure alone gets strips; with an animation named, 18 moments in three rows of six. An
        // unknown animation returns false.
        if (which.Length == 1)
            ShowStrips(asset, animations, stage);
        else if (animations.FirstOrDefault(a => a.Name == which[1]) is { } animation)
            Film(asset, animation, 0, 6, 18, stage);
        else
            return false;
        return true;
    }

    /// <summary>What a figure does in a fight, at the moments that matter, in as many blocks as make the picture wide.</summary>
    private static void ShowAll(Stage stage)
    {
        var assets = new List<SkeletonDataAsset>();
        Resources.LoadAll(Folder, assets);
        assets.RemoveAll(asset => asset.GetSkeletonData(quiet: false)!.FindAnimation("hit") == null); // chests
        // Rows in a block, chosen so that the whole comes near 16 to 9: 40 figures with seven
        // moves each give the root of 131.25, rounded up to 12, and so four blocks side by side.
        var high = (int)MathF.Ceiling(MathF.Sqrt(assets.Count * Moves.Length * Width / Height / 16 * 9));
        for (var i = 0; i < assets.Count; i++)
        {
            // The whole division comes first: with 12 rows figure 13 goes to column 7, row 1, in
            // the second block.
            var (column, row) = (i / high * Moves.Length, i % high);
            for (var move = 0; move < Moves.Length; move++)
            {
                if (row == 0)
                    stage.Label(Moves[move], new((column + move) * Width, Height * 1.2f, 0));
                if (assets[i].GetSkeletonData(quiet: false)!.FindAnimation(Moves[move]) is not { } animation)
                    continue;
                var entry = Place(assets[i], animation, column + move, row, stage);
                // The first event marks the moment if it comes before the end. Otherwise a quarter
                // of the animation is shown, but for a death 95 percent, when the figure is down:
                // 1.9 s of 2 s.
                entry.Time = animation.FirstEventTime < animation.Duration
                    ? animation.FirstEventTime
                    : animation.Duration * (animation.Name == "death" ? 0.95f : 0.25f);
            }
        }
    }

    /// <summary>The first of each row moves.</summary>
    private static void ShowStrips(SkeletonDataAsset asset, IReadOnlyList<SkeletonAnimationData> animations, Stage stage)
    {
        for (var row = 0; row < animations.Count; row++)
        {
            stage.Label(animations[row].Name, new(-2 * Width, -row * Height + Height / 3, 0));
            // Column -1 holds the running copy, left of the strip that starts at column 0; the
            // label stands further left.
            Place(asset, animations[row], -1, row, stage);
            Film(asset, animations[row], row, Moments, Moments, stage);
        }
    }

    private static void Film(SkeletonDataAsset asset, SkeletonAnimationData animation, int row, int columns, int moments, Stage stage)
    {
        // Needs at least two moments, as the time is divided by one less than their number.
        for (var i = 0; i < moments; i++)
        {
            var entry = Place(asset, animation, i % columns, row + i / columns, stage, out var figure);
            // The last moment lies exactly at the end, where a loop would begin again and show the
            // first pose.
            entry.Loop = false;
            // Both ends are included: 12 moments of 1.1 s lie 0.1 s apart. An animation of 4 s is
            // cut to its first 1.5 s, one of 2.8 s is shown whole.
            entry.Time = (animation.Duration > 2 * LongestStrip ? LongestStrip : animation.Duration) * i / (moments - 1);
            // Freezes the pose, so that only the copy beside the strip moves.
            figure.TimeScale = 0;
        }
    }

    private static TrackEntry Place(SkeletonDataAsset asset, SkeletonAnimationData animation, int column, int row, Stage stage) =>
        Place(asset, animation, column, row, stage, out _);

    private static TrackEntry Place(
        SkeletonDataAsset asset, SkeletonAnimationData animation, int column, int row, Stage stage, out SkeletonAnimation figure)
    {
        figure = SkeletonAnimation.NewSkeletonAnimationSceneItem(asset);
        figure.Transform.SetParent(stage.Root.Transform, keepWorld: false);
        figure.Transform.LocalPosition = new Vector3(column * Width, -row * Height, 0);
        // Lower rows get the greater depth, as tall figures can reach into the row above.
        figure.relativeDepth = row;
        figure.Loop = true;
        figure.AnimationName = animation.Name;
        // Track 0 has an entry only because the animation was named just before.
        return figure.AnimationState!.GetCurrent(0)!;
    }
}
