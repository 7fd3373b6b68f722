/*
 * Packs the sprite files below "drawn/" into atlases: numbered PNG pages and one text file that
 * tells where each name lies. Plan groups the files by the key from AtlasOf and makes a slow job
 * for each group. Pack reads the sprites of its group, reports names that occur twice, lets
 * AtlasPage place them and writes the pages and the text. NamesIn reads that text back, so its
 * format must change in both places together.
 */
using System.Globalization;
using System.Text;
using Tactorix.Content.Building;
using Tactorix.Content.Reporting;

namespace Tactorix.Content.Art;

/// <summary>
/// Packs drawn sprites into the pages of "resources/Atlases/". A folder of pictures makes one atlas; each figure has its own.
/// </summary>
internal sealed class AtlasStep : IContentStep
{
    public const string Chests = "chests/";

    /// <summary>The folders of figures that have a portrait.</summary>
    public static readonly string[] Characters = ["monsters/", "warlords/", "bosses/"];

    public static readonly string[] Figures = [.. Characters, Chests];

    public string Version => "9";

    public IEnumerable<ContentJob> Plan(ContentFiles files) => files.Find(ContentFiles.MadePrefix + "drawn/*")
        .GroupBy(AtlasOf)
        .Select(atlas => new ContentJob("atlas " + atlas.Key, atlas, run => Pack(run, atlas.Key)) { IsSlow = true });

    /// <summary>The sprites of a compiled atlas.</summary>
    public static IEnumerable<string> NamesIn(string atlas) =>
        atlas.Split('\n').Select(line => line.Split('\t')[0]).Where(name => name.Length > 0);

    /// <summary>
    /// A figure keeps its whole path as key, so "drawn/monsters/x" makes the atlas "monsters/x",
    /// while "drawn/portraits/x" joins "portraits". Outside of the figures' folders a path needs a
    /// slash, since the key is what lies before the last one.
    /// </summary>
    private static string AtlasOf(string drawn)
    {
        var path = drawn[(ContentFiles.MadePrefix + "drawn/").Length..];
        return Figures.Any(folder => path.StartsWith(folder, StringComparison.Ordinal)) ? path : path[..path.LastIndexOf('/')];
    }

    private static void Pack(JobRun run, string atlas)
    {
        var sprites = run.Inputs.SelectMany(path => DrawnSprite.Read(run.Read(path))).ToList();
        // Names are compared while still escaped: "a b" counts as two names, "a%20b" as one.
        foreach (var twice in sprites.SelectMany(s => s.Name.Split(' ')).GroupBy(name => name).Where(g => g.Count() > 1))
            run.Report.Error(new Place("art/" + atlas), $"two sprites are named \"{twice.Key}\"");
        var text = new StringBuilder();
        var pages = AtlasPage.Pack(sprites, seenTogether: Figures.Any(folder => atlas.StartsWith(folder, StringComparison.Ordinal)));
        var pictures = pages.SelectSideBySide(page => page.Encode(small: atlas.Contains('/')));
        // Index 0 becomes page 1 in the file name and in the text; pictures must have the order of
        // the pages.
        for (var i = 0; i < pages.Count; i++)
        {
            run.Write($"resources/Atlases/{atlas}.{i + 1}.png", pictures[i]);
            // The leading tab leaves the first field empty, by which NamesIn tells this line from
            // a sprite's.
            text.Append(CultureInfo.InvariantCulture, $"\tpage {pages[i].Width} {pages[i].Height}\n");
            foreach (var (s, x, y) in pages[i].Sprites.OrderBy(placed => placed.Sprite.Name, StringComparer.Ordinal))
            {
                var (m, e) = (s.Margins, s.Slices);
                foreach (var name in s.Name.Split(' ').Select(Uri.UnescapeDataString)) // a space in a name is written %20
                    text.Append(
                        CultureInfo.InvariantCulture,
                        $"{name}\t{i + 1} {x} {y} {s.Width} {s.Height} {m.Left} {m.Top} {m.Right} {m.Bottom} {e.Left} {e.Top} {e.Right} {e.Bottom} {s.Pivot.X} {s.Pivot.Y} {s.PixelsPerUnit}\n");
            }
        }
        run.WriteText($"resources/Atlases/{atlas}.atlas", text.ToString());
    }
}
