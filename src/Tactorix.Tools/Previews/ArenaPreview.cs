/*
 * Lays drawn arenas out in a grid and peoples them with standing figures. Show picks the arenas
 * and the friends with one star, then for each arena Draw stacks its layers and Fill sets figures
 * on the cells through Put. Positions on the board are given in the drawing's own pixels; Put
 * alone turns them into the scene's coordinates.
 */
using System.Numerics;
using Tactorix.Content;
using Tactorix.Content.Reporting;
using Tactorix.Ui.Effects.Skeletons;

namespace Tactorix.Tools.Previews;

/// <summary>Drawn arenas with friends on the board, to check whether all stand out from the background.</summary>
internal sealed class ArenaPreview : IPreviewKind
{
    private const string Name = "arenas";
    private const int Columns = 8;

    /// <summary>The hindmost first; a drawing may lack some.</summary>
    private static readonly string[] Layers =
    [
        "sky", "clouds", "hills", "mid", "props", "podium_left", "podium_right", "board",
        "bench", "near_bottom_left", "near_bottom_right", "near_top_left", "near_top_right",
    ];

    /// <summary>Where the friends of each row stand, and the width of its cells; the bench is the last.</summary>
    private static readonly (float Y, float Cell)[] Rows = [(180, 88.7f), (259, 94), (349, 100), (452, 106.7f), (528, 92)];

    private static readonly Vector2 Middle = new(640, 360); // of the drawing

    public (string, string) Help => ("arenas/lawn", "a drawn arena with friends on it; all arenas");

    public bool Show(string name, Stage stage)
    {
        // The path is relative to the working folder, and a missing folder throws here. Sorting
        // keeps the grid the same on any file system.
        var drawn = new DirectoryInfo(Path.Combine("content", "art", Name)).EnumerateDirectories()
            .Select(folder => folder.Name)
            .Order(StringComparer.Ordinal).ToList();
        if (name != Name && !drawn.Exists(arena => name == $"{Name}/{arena}"))
            return false;
        var arenas = name == Name ? drawn : [name[(Name.Length + 1)..]];
        // As many columns as make the grid about square: five arenas give three columns and two
        // rows.
        var wide = (int)MathF.Ceiling(MathF.Sqrt(arenas.Count));
        var friends = ContentCompiler.Load("content", new Report())
            .Table("Monsters").Rows
            .Where(row => row["stars"] == "1")
            .Select(row => row["image"]).ToList();
        stage.Frames = 1;
        for (var i = 0; i < arenas.Count; i++)
        {
            var place = new SceneItem(arenas[i], stage.Root);
            // With three columns the fourth arena, i = 3, starts the second row at (0, -1000).
            place.Transform.LocalPosition = new(i % wide * 1480, -(i / wide) * 1000, 0);
            Draw(Resources.Load<SpriteAtlas>($"Atlases/{Name}/{arenas[i]}")!, place);
            Fill(friends, place);
        }
        return true;
    }

    private static void Draw(SpriteAtlas atlas, SceneItem place)
    {
        for (var i = 0; i < Layers.Length; i++)
        {
            if (atlas.GetSprite(Layers[i]) is not { } sprite)
                continue;
            var layer = new SceneItem(Layers[i], place).Add<SpriteRenderer>();
            layer.Sprite = sprite;
            // The near layers get 90, the others run from -13 for the sky to -5 for the bench,
            // which leaves the numbers between for the figures' depths of 1 to 5.
            layer.SortingOrder = Layers[i].StartsWith("near", StringComparison.Ordinal) ? 90 : i - Layers.Length;
        }
    }

    private static void Fill(List<string> friends, SceneItem place)
    {
        for (var i = 0; i < Rows.Length * Columns; i++)
        {
            var (row, column) = (Rows[i / Columns], i % Columns);
            // Leaves a chequered pattern: the hindmost row fills columns 1, 3, 5 and 7, the next
            // one 0, 2, 4 and 6.
            if ((i / Columns + column) % 2 == 0)
                continue; // room to see the cells
            // The right half faces left as enemies, except on the bench, which belongs to one
            // player.
            var isEnemy = column >= Columns / 2 && i / Columns < Rows.Length - 1;
            // Steps of seven spread the picks over the list, which must not be empty. In the
            // hindmost row column 1 stands at x = 640 - 2.5 * 88.7 = 418.25, as the row is centred
            // on 640.
            Put(
                friends[i * 7 % friends.Count], new(640 + (column - (Columns - 1) / 2f) * row.Cell, row.Y),
                row.Cell * 0.0033f, isEnemy, i / Columns + 1, place);
        }
        Put("brockwyn", new(176, 230), 0.42f, isEnemy: false, 1, place);
        Put("grumbolt", new(1104, 230), 0.42f, isEnemy: true, 1, place);
    }

    private static void Put(string who, Vector2 feet, float scale, bool isEnemy, int depth, SceneItem place)
    {
        var figure = SkeletonAnimation.NewSkeletonAnimationSceneItem(Resources.Load<SkeletonDataAsset>($"Animations/{who}/SkeletonData"));
        figure.Transform.SetParent(place.Transform, keepWorld: false);
        // The drawing counts from its upper left corner downwards, the scene from the middle
        // upwards: feet at (176, 230) come to (-464, 130).
        figure.Transform.LocalPosition = new(feet.X - Middle.X, Middle.Y - feet.Y, 0);
        // A negative width mirrors the figure, so that enemies look the other way.
        figure.Transform.LocalScale = new(isEnemy ? -scale : scale, scale, 1);
        figure.relativeDepth = depth;
        figure.AnimationName = "stand";
    }
}
