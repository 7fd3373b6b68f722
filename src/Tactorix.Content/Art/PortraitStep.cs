using System.Xml;
using SkiaSharp;
using Tactorix.Content.Building;

namespace Tactorix.Content.Art;

/// <summary>
/// Cuts the figures' faces for round frames: sprites of the atlas "portraits", named like their files. Friends also get a picture
/// for their cards, in "busts".
/// </summary>
internal sealed class PortraitStep : IContentStep
{
    public string Version => "7";

    public IEnumerable<ContentJob> Plan(ContentFiles files) => AtlasStep.Characters.SelectMany(folder => files.Find($"art/{folder}*.svg"))
        .Select(path =>
            new ContentJob("portrait " + path, [path, ContentFiles.MadePrefix + DrawStep.DrawnPath(path)], run => Make(run, path)));

    private static void Make(JobRun run, string path)
    {
        var name = Path.GetFileNameWithoutExtension(path);
        try
        {
            var sheet = new SvgSheet(run.ReadText(path), "");
            var hidden = sheet.Groups
                .Where(group => (string?)group.Attribute("display") == "none")
                .Select(group => group.Attribute("id")!.Value).ToHashSet();
            var parts = DrawnSprite.Read(run.Read(ContentFiles.MadePrefix + DrawStep.DrawnPath(path)))
                .Where(part => !hidden.Contains(part.Name));
            run.Write("drawn/portraits/" + name, DrawnSprite.Write([Cut(name, sheet, parts)]));
            if (path.StartsWith("art/monsters/", StringComparison.Ordinal))
                run.Write("drawn/busts/" + name, DrawnSprite.Write([CutBust(name, sheet, parts)]));
        }
        catch (Exception e) when (e is XmlException or FormatException or FileNotFoundException)
        {
            // Drawing the figure and making its skeleton report the same mistake with its place.
        }
    }

    /// <summary>
    /// Lays the parts over each other as in the drawing. Frames are small, so a pixel for a unit is enough; all
    /// portraits are equally large.
    /// </summary>
    private static DrawnSprite Cut(string name, SvgSheet sheet, IEnumerable<DrawnSprite> parts)
    {
        var (face, radius) = sheet.FindFace();
        var side = (int)MathF.Round(radius * 2);
        using var bitmap = new SKBitmap(new SKImageInfo(side, side, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(SKColors.Transparent);
        using var circle = new SKRoundRect(new(0, 0, side, side), side / 2f);
        canvas.ClipRoundRect(circle, antialias: true);
        canvas.Scale(radius / face.Z);
        canvas.Translate(face.Z - face.X, face.Z - face.Y);
        foreach (var part in parts)
            part.DrawOn(canvas);
        canvas.Flush();
        return new(name, side, side, bitmap.Bytes) { PixelsPerUnit = 1, Margins = default };
    }

    /// <summary>From the hat down to the chest, which is cut off by the lower edge.</summary>
    private static DrawnSprite CutBust(string name, SvgSheet sheet, IEnumerable<DrawnSprite> parts)
    {
        const int width = 256, height = 296;
        var (face, _) = sheet.FindFace();
        using var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(SKColors.Transparent);
        canvas.Translate(width * 0.52f, height * 0.52f);
        canvas.Scale(width * 0.52f / face.Z);
        canvas.Translate(-face.X, -face.Y);
        foreach (var part in parts)
            part.DrawOn(canvas);
        canvas.Flush();
        return new(name, width, height, bitmap.Bytes) { PixelsPerUnit = 2, Margins = default };
    }
}
