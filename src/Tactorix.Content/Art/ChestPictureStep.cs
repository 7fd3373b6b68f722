/*
 * Composes the drawn parts of a chest into a closed and an open still picture, both in one file
 * below "drawn/chest_pictures/", which AtlasStep packs into a shared atlas. The SVG source tells
 * which parts are hidden or hang on the lid; the pixels come from what DrawStep made of the same
 * source, so that must exist first. Join paints the chosen parts into one bitmap.
 */
using System.Xml;
using SkiaSharp;
using Tactorix.Content.Building;

namespace Tactorix.Content.Art;

/// <summary>Makes two still pictures of each chest for the atlas "chest_pictures": one named like its file, and one with "_open".</summary>
internal sealed class ChestPictureStep : IContentStep
{
    /// <summary>
    /// Join reckons the right and lower margins from this, so they fit drawings of 256 units a
    /// side.
    /// </summary>
    private const int Side = 256; // a pixel for a unit: still chests are small
    private const string Lid = "lid";
    private static readonly string[] SeenWhenOpen = ["lid_open", "loot", "prize"];

    public string Version => "1";

    public IEnumerable<ContentJob> Plan(ContentFiles files) => files.Find($"art/{AtlasStep.Chests}*.svg")
        .Select(path =>
            new ContentJob("chest pictures " + path, [path, ContentFiles.MadePrefix + DrawStep.DrawnPath(path)], run => Make(run, path)));

    private static void Make(JobRun run, string path)
    {
        var name = Path.GetFileNameWithoutExtension(path);
        try
        {
            var groups = new SvgSheet(run.ReadText(path), "").Groups.ToDictionary(group => group.Attribute("id")!.Value);
            var parts = DrawnSprite.Read(run.Read(ContentFiles.MadePrefix + DrawStep.DrawnPath(path)));
            var closed = parts.FindAll(part => (string?)groups[part.Name].Attribute("display") != "none");
            var onLid = closed.Where(part => part.Name == Lid || (string?)groups[part.Name].Attribute("data-parent") == Lid);
            // Parts of the closed chest stay unless they are on the lid; hidden ones come in only
            // if SeenWhenOpen names them. FindAll keeps the order of the parts, and with it what
            // covers what.
            var open = parts.FindAll(part => closed.Contains(part) ? !onLid.Contains(part) : SeenWhenOpen.Contains(part.Name));
            run.Write("drawn/chest_pictures/" + name, DrawnSprite.Write([Join(name, closed), Join(name + "_open", open)]));
        }
        catch (Exception e) when (e is XmlException or FormatException or FileNotFoundException)
        {
            // Drawing the chest and making its skeleton report the same mistake with its place.
        }
    }

    private static DrawnSprite Join(string name, List<DrawnSprite> parts)
    {
        // Rounding outwards keeps partly covered pixels at the edges: 10.3 to 20.2 becomes 10 to
        // 21, with margins of 10 and 235. At least one part is needed, as Aggregate has no start
        // value.
        var seen = SKRectI.Ceiling(parts.Select(part => part.Seen).Aggregate(SKRect.Union), outwards: true);
        using var bitmap = new SKBitmap(new SKImageInfo(seen.Width, seen.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(SKColors.Transparent);
        canvas.Translate(-seen.Left, -seen.Top);
        parts.ForEach(part => part.DrawOn(canvas));
        canvas.Flush();
        return new(name, seen.Width, seen.Height, bitmap.Bytes)
        {
            PixelsPerUnit = 1,
            Margins = new(seen.Left, seen.Top, Side - seen.Right, Side - seen.Bottom),
        };
    }
}
