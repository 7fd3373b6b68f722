/*
 * Lays out the game's figures in one of two sheets, chosen by name in Show. Both take the monsters
 * with one star, the warlords and the bosses from the compiled content. ShowPoster groups the
 * monsters by race and hangs each figure before a coloured disc with its name, while ShowSizes
 * sets all of them on cells at exact pixel sizes. Both end in Place, which creates the figure from
 * the row's image.
 */
using System.Numerics;
using Tactorix.Content;
using Tactorix.Content.Checks;
using Tactorix.Content.Reporting;
using Tactorix.Content.Tables;
using Tactorix.Ui.Effects.Skeletons;

namespace Tactorix.Tools.Previews;

/// <summary>All figures of the game in one picture: as a poster, and as small as on the board.</summary>
internal sealed class RosterPreview : IPreviewKind
{
    private const string Poster = "figures/roster", Sizes = "figures/sizes";
    private const string Figure = "Animations/{0}/SkeletonData";
    /// <summary>
    /// The poster is thus 14 places wide, and a race has room for seven figures before the next
    /// block begins.
    /// </summary>
    private const int RacesInARow = 2, PlacesOfARace = 7;
    private static readonly Vector2 Cell = new(245, 285);

    /// <summary>
    /// Disc colours by the race as the content spells it. The poster looks them up directly, so a
    /// race without an entry throws.
    /// </summary>
    private static readonly Dictionary<string, Color32> Races = new()
    {
        ["empire"] = new(0x3f, 0x73, 0xdc), ["drifter"] = new(0xd3, 0xa8, 0x68), ["tribe"] = new(0xf0, 0x74, 0x2e),
        ["plant"] = new(0x6d, 0xbb, 0x3a), ["beast"] = new(0xb5, 0x79, 0x3f), ["reptile"] = new(0x1f, 0xa8, 0x76),
        ["gnome"] = new(0xf0, 0xae, 0x2c), ["elemental"] = new(0x3f, 0xbd, 0xea), ["elf"] = new(0xf0, 0x7f, 0xb0),
        ["undead"] = new(0x86, 0x60, 0xd6), ["demon"] = new(0xd8, 0x34, 0x4a), ["summon"] = new(0xa2, 0x9f, 0xc6),
    };

    /// <summary>The two halves of the board, each with both its tones.</summary>
    private static readonly Color32[] Board = [new(0xf4, 0xdf, 0xb8), new(0xe2, 0xb9, 0x8d), new(0xd3, 0xdf, 0xe2), new(0xa9, 0xbf, 0xcf)];

    public (string, string) Help => ("figures --all", "everybody: the roster, as small as on the board, and in all poses");

    /// <summary>
    /// The last sheet is the word itself, which Show refuses here so that another kind can answer
    /// it.
    /// </summary>
    public IEnumerable<string> SheetsOf(string name) => name == "figures" ? [Poster, Sizes, name] : [];

    public bool Show(string name, Stage stage)
    {
        if (name is not (Poster or Sizes))
            return false;
        var content = ContentCompiler.Load("content", new Report());
        var friends = content.Table("Monsters").Rows.Where(row => row["stars"] == "1").ToList();
        var (hosts, bosses) = (content.Table("Warlords").Rows, content.Table("Bosses").Rows);
        // Replaces the 30 frames that the stage starts with, so a single one passes before the
        // picture.
        stage.Frames = 1;
        // The warlords form one line and the bosses lines of up to eight, so 20 bosses would take
        // lines of 8, 8 and 4.
        if (name == Poster)
            ShowPoster(friends, [hosts, .. bosses.Chunk(8)], content, stage);
        else
            ShowSizes([.. friends, .. hosts, .. bosses], stage);
        return true;
    }

    private static void ShowPoster(List<Row> friends, IReadOnlyList<Row>[] hosts, ContentSet content, Stage stage)
    {
        // Groups come in the order in which the races first appear in the table.
        var races = friends.GroupBy(friend => friend["race"]).ToList();
        for (var i = 0; i < races.Count; i++)
        {
            // Two races share a row: race 3 starts at column 7 of row 1.
            var (column, row) = (i % RacesInARow * PlacesOfARace, i / RacesInARow);
            foreach (var (friend, place) in races[i].Select((friend, place) => (friend, place)))
                Hang(
                    friend, new(column + place, row), Races[friend["race"]], 1,
                    content.Texts.English.Find($"#monster_name_{friend["id"]}")?.Text, stage);
        }
        // The distance from the first column to the last, 13 places, over which the lines below
        // are spread.
        const float whole = RacesInARow * PlacesOfARace - 1;
        // The number of race rows, rounded up, and a small gap: 11 or 12 races give 6.2.
        var lowest = (races.Count + RacesInARow - 1) / RacesInARow + 0.2f;
        foreach (var (row, line) in hosts.Select((row, line) => (row, line)))
        {
            // Half a step is left at both ends, so eight bosses stand from 0.81 to 12.19 whatever
            // the length of the other lines.
            for (var i = 0; i < row.Count; i++)
                Hang(
                    row[i], new((i + 0.5f) * whole / row.Count, lowest + line * 1.2f), new(0xff, 0xc9, 0x4d),
                    0.95f, content.Texts.English.Find($"#customization_warlord_{row[i]["id"]}")?.Text, stage);
        }
    }

    /// <summary>One picture of the poster: a figure before a disc, and its name.</summary>
    private static void Hang(Row who, Vector2 place, Color32 color, float size, string? name, Stage stage)
    {
        // Places count downwards but the scene's heights upwards, so place (8, 1) becomes (1960,
        // -285).
        var at = new Vector3(place.X * Cell.X, -place.Y * Cell.Y, 0);
        var disc = new SceneItem("Disc", stage.Root).Add<SpriteRenderer>();
        disc.Sprite = Resources.Load<SpriteAtlas>("Atlases/ui")!.GetSprite("disc");
        disc.Color = ((Color)color).WithAlpha(0.55f);
        disc.Transform.LocalPosition = at + new Vector3(0, 105 * size, 0);
        disc.Transform.LocalScale = new(3.1f * size);
        Place(who, at, 0.9f * size, stage);
        // Without an English text the image's name stands in, so that no picture is unlabelled.
        stage.Label(name ?? who["image"], at - new Vector3(0, 28, 0));
    }

    /// <summary>96 pixels on both halves of the board, and 48 in black.</summary>
    private static void ShowSizes(List<Row> everybody, Stage stage)
    {
        const float side = 104, small = 56;
        const int columns = 24;
        // One white pixel that is one unit wide: the scale of a cell is its size, and its colour
        // is not altered by the texture.
        var white = new Texture(1, 1);
        white.SetPixels([new(0xff, 0xff, 0xff)]);
        white.Apply();
        // Makes Settle count pixels from the top left corner instead of zooming, which would spoil
        // the sizes.
        stage.Scale = 1;
        for (var i = 0; i < everybody.Count; i++)
        {
            // A block is two cells, the small figure and a gap, 276 pixels high. Figure 30 has
            // column 6 and row 1, so its corner is (632, -284).
            var corner = new Vector3(8 + i % columns * side, -8 - i / columns * (side * 2 + small + 12), 0);
            for (var half = 0; half < 2; half++)
            {
                var cell = new SceneItem("Cell", stage.Root).Add<SpriteRenderer>();
                cell.Sprite = Sprite.Create(white, new(0, 0, 1, 1), new(0.5f), 1);
                // Neighbours alternate between the two tones of a half: an odd figure in the lower
                // half takes entry 3. As the columns are even in number, a column keeps its tone
                // in all rows.
                cell.Color = Board[half * 2 + i % 2];
                cell.Transform.LocalPosition = corner + new Vector3(side / 2, -side * (half + 0.5f), 0);
                cell.Transform.LocalScale = new(side);
                // The figure stands 10 pixels above the cell's lower edge. A monster drawn 256
                // high is scaled by 0.375, others by 0.3.
                Place(everybody[i], corner + new Vector3(side / 2, 10 - side * (half + 1), 0), 96 / Drawn(everybody[i]), stage);
            }
            Place(everybody[i], corner + new Vector3(side / 2, -side * 2 - small + 4, 0), 48 / Drawn(everybody[i]), stage).Color =
                Color.Black;
        }
    }

    /// <summary>The height of the drawing.</summary>
    private static float Drawn(Row who) => who.Table == "Monsters" ? 256 : 320;

    private static SkeletonAnimation Place(Row who, Vector3 at, float scale, Stage stage)
    {
        var figure = SkeletonAnimation.NewSkeletonAnimationSceneItem(Find(who));
        figure.Transform.SetParent(stage.Root.Transform, keepWorld: false);
        figure.Transform.LocalPosition = at;
        figure.Transform.LocalScale = new(scale);
        figure.relativeDepth = 1;
        figure.AnimationName = "stand";
        return figure;
    }

    /// <summary>
    /// The image column names the folder of the skeleton; the result is null if nothing loads.
    /// </summary>
    private static SkeletonDataAsset? Find(Row who) =>
        Resources.Load<SkeletonDataAsset>(string.Format(System.Globalization.CultureInfo.InvariantCulture, Figure, who["image"]));
}
