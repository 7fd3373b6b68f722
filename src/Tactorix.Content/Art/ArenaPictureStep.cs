using SkiaSharp;
using Tactorix.Content.Building;

namespace Tactorix.Content.Art;

/// <summary>Makes a small picture of each arena, to choose it by: a sprite of the atlas "arena_previews", named with "_small" and "_big".</summary>
internal sealed class ArenaPictureStep : IContentStep
{
    private const int Width = 512, Height = 288;

    /// <summary>What every screen shows of the drawing, from its upper left corner.</summary>
    private static readonly SKRect SafeFrame = SKRect.Create(80, 120, 1280, 720);

    public string Version => "1";

    public IEnumerable<ContentJob> Plan(ContentFiles files) => files.Find(ContentFiles.MadePrefix + "drawn/arenas/*")
        .Select(drawn => new ContentJob("picture of " + drawn, [drawn], run => Make(run, drawn)));

    private static void Make(JobRun run, string drawn)
    {
        var arena = Path.GetFileName(drawn);
        using var bitmap = new SKBitmap(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(SKColors.Transparent);
        canvas.Scale(Width / SafeFrame.Width);
        canvas.Translate(-SafeFrame.Left, -SafeFrame.Top);
        DrawnSprite.Read(run.Read(drawn)).ForEach(layer => layer.DrawOn(canvas));
        canvas.Flush();
        run.Write("drawn/arena_previews/" + arena, DrawnSprite.Write([new($"{arena}_small {arena}_big", Width, Height, bitmap.Bytes) { PixelsPerUnit = 1, Margins = default }]));
    }
}
