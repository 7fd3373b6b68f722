using SkiaSharp;
using Tactorix.Content.Building;

namespace Tactorix.Content.Art;

/// <summary>
/// Makes two pictures of each arena, to choose it by: sprites of the atlas "arena_previews", named with "_small" and "_big".
/// </summary>
internal sealed class ArenaPictureStep : IContentStep
{
    private const int Width = 512, Height = 288;

    /// <summary>What every screen shows of the drawing, from its upper left corner.</summary>
    private static readonly SKRect SafeFrame = SKRect.Create(80, 120, 1280, 720);

    public string Version => "2";

    public IEnumerable<ContentJob> Plan(ContentFiles files) => files.Find(ContentFiles.MadePrefix + "drawn/arenas/*")
        .Select(drawn => new ContentJob("picture of " + drawn, [drawn], run => Make(run, drawn)));

    private static void Make(JobRun run, string drawn)
    {
        var (arena, layers) = (Path.GetFileName(drawn), DrawnSprite.Read(run.Read(drawn)));
        run.Write("drawn/arena_previews/" + arena, DrawnSprite.Write([Draw(arena + "_small", layers, 1), Draw(arena + "_big", layers, 2)]));
    }

    private static DrawnSprite Draw(string name, List<DrawnSprite> layers, int pixels)
    {
        using var bitmap = new SKBitmap(new SKImageInfo(Width * pixels, Height * pixels, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(SKColors.Transparent);
        canvas.Scale(bitmap.Width / SafeFrame.Width);
        canvas.Translate(-SafeFrame.Left, -SafeFrame.Top);
        layers.ForEach(layer => layer.DrawOn(canvas));
        canvas.Flush();
        return new(name, bitmap.Width, bitmap.Height, bitmap.Bytes) { PixelsPerUnit = pixels, Margins = default };
    }
}
