using System.Xml;
using SkiaSharp;
using Svg.Skia;
using Tactorix.Content.Building;
using Tactorix.Content.Reporting;

namespace Tactorix.Content.Art;

/// <summary>Draws what lies as an SVG among the resources into a picture of the same path, a pixel for each unit. For patterns and the like.</summary>
internal sealed class PictureStep : IContentStep
{
    public string Version => "1";

    public IEnumerable<ContentJob> Plan(ContentFiles files) => files.Find("resources/*.svg")
        .Select(path => new ContentJob(path, [path], run => Draw(run, path)));

    private static void Draw(JobRun run, string path)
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
        using var bitmap = new SKBitmap(new SKImageInfo((int)size.Width, (int)size.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using (var canvas = new SKCanvas(bitmap))
            canvas.DrawPicture(svg.Picture);
        using var png = bitmap.Encode(SKEncodedImageFormat.Png, 100);
        run.Write(path[..^".svg".Length] + ".png", png.ToArray());
    }
}
