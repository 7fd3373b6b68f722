using System.Xml;
using SkiaSharp;
using Svg.Skia;
using Tactorix.Content.Building;
using Tactorix.Content.Reporting;

namespace Tactorix.Content.Art;

/// <summary>
/// Draws whole files into pictures of the same path: patterns and the like that lie among the resources, a pixel for each unit, and
/// backgrounds, which are seen large.
/// </summary>
internal sealed class PictureStep : IContentStep
{
    public string Version => "2";

    public IEnumerable<ContentJob> Plan(ContentFiles files) =>
    [
        .. files.Find("resources/*.svg").Select(path => new ContentJob(path, [path], run => Draw(run, path, pixels: 1))),
        .. files.Find("backgrounds/*.svg").Select(path => new ContentJob(path, [path], run => Draw(run, path, pixels: 2)) { IsSlow = true }),
    ];

    private static void Draw(JobRun run, string path, int pixels)
    {
        using var svg = new SKSvg();
        try
        {
            svg.FromSvg(run.ReadText(path));
        }
        catch (XmlException e)
        {
            run.Report.Error(new Place(path, e.LineNumber), e.Message);
            return;
        }
        var size = svg.Picture!.CullRect;
        using var bitmap = new SKBitmap(new SKImageInfo((int)size.Width * pixels, (int)size.Height * pixels, SKColorType.Rgba8888, SKAlphaType.Premul));
        using (var canvas = new SKCanvas(bitmap))
        {
            canvas.Scale(pixels);
            canvas.DrawPicture(svg.Picture);
        }
        using var png = bitmap.Encode(SKEncodedImageFormat.Png, 100);
        run.Write(path[..^".svg".Length] + ".png", png.ToArray());
    }
}
