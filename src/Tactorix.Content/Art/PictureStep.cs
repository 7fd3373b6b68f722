/*
 * Renders SVG files straight to PNG, without sprites or atlases. Plan sets the scale by the kind
 * of source: 1 pixel for a unit in resources, 2 in backgrounds, 4 for badges. Draw and DrawBadges
 * pick what becomes a picture and report mistakes with the source's path, and both leave the
 * painting to Png.
 */
using System.Xml;
using SkiaSharp;
using Tactorix.Content.Building;
using Tactorix.Content.Reporting;

namespace Tactorix.Content.Art;

/// <summary>
/// Draws whole files into pictures of the same path: patterns and the like that lie among the resources, a pixel for each unit, and
/// backgrounds, which are seen large. Of a background whose "data-kind" is "pictures" each group becomes one, as do the leagues' badges.
/// </summary>
internal sealed class PictureStep : IContentStep
{
    private const string Leagues = "art/ui/leagues.svg";

    public string Version => "4";

    public IEnumerable<ContentJob> Plan(ContentFiles files) =>
    [
        .. files.Find("resources/*.svg").Select(path => new ContentJob(path, [path], run => Draw(run, path, pixels: 1))),
        .. files.Find("backgrounds/*.svg")
            .Select(path => new ContentJob(path, [path], run => Draw(run, path, pixels: 2)) { IsSlow = true }),
        .. files.Find(Leagues).Select(path => new ContentJob("large badges", [path, DrawStep.Style], DrawBadges) { IsSlow = true }),
    ];

    private static void Draw(JobRun run, string path, int pixels)
    {
        try
        {
            var drawing = run.ReadText(path);
            // The sheet serves for the kind and the groups; a whole file is painted from its own
            // text.
            var sheet = new SvgSheet(drawing, "");
            SvgSheet.CheckLinks(SvgSheet.Parse(drawing, ""));
            // A group "sun" in "backgrounds/sky.svg" becomes "backgrounds/sun.png". The file's
            // name is lost, so ids must differ among such files of one folder.
            if (sheet.Kind != "pictures")
                run.Write(path[..^".svg".Length] + ".png", Png(drawing, pixels));
            else
                sheet.Groups.ToList().ForEach(picture =>
                    run.Write($"{Path.GetDirectoryName(path)}/{picture.Attribute("id")!.Value}.png", Png(sheet.AsFile(picture), pixels)));
        }
        catch (Exception e) when (e is XmlException or FormatException)
        {
            run.Report.Error(new Place(path, (e as XmlException)?.LineNumber ?? 0), e.Message);
        }
    }

    private static void DrawBadges(JobRun run)
    {
        try
        {
            var sheet = new SvgSheet(run.ReadText(Leagues), run.ReadText(DrawStep.Style));
            // These land in the folder where Draw puts backgrounds, so no background may be called
            // like a badge with "_big".
            foreach (var badge in sheet.Groups)
                run.Write(
                    $"backgrounds/{badge.Attribute("id")!.Value}_big.png", Png(sheet.AsFile(badge, room: 12, backdrop: "rays"), pixels: 4));
        }
        catch (Exception e) when (e is XmlException or FormatException)
        {
            run.Report.Error(new Place(Leagues), e.Message);
        }
    }

    internal static byte[] Png(string drawing, float pixels)
    {
        using var painted = new Drawing(drawing);
        // The size is cut to whole units before it is scaled: a width of 100.7 at 2 pixels gives
        // 200, not 201.
        using var bitmap = new SKBitmap(new SKImageInfo(
            (int)((int)painted.Size.Width * pixels), (int)((int)painted.Size.Height * pixels), SKColorType.Rgba8888, SKAlphaType.Premul));
        using (var canvas = new SKCanvas(bitmap))
        {
            // Scaling the canvas instead of a finished picture lets Drawing paint shapes and
            // filters at their final size, so they stay sharp.
            canvas.Scale(pixels);
            painted.Paint(canvas);
        }
        using var png = bitmap.Encode(SKEncodedImageFormat.Png, 100);
        return png.ToArray();
    }
}
