/*
 * Loads SVG text with Svg.Skia and paints its recorded commands one by one. A layer whose filter
 * ShapeFilter can read goes to PaintFiltered, a nested picture is walked in the same way, and the
 * rest is left to Svg.Skia. PaintFiltered paints the shape once into its own bitmap, through Paint
 * again, and lets the filter work from that.
 */
using SkiaSharp;
using Svg.Skia;
using Recorded = ShimSkiaSharp;

namespace Tactorix.Content.Art;

/// <summary>
/// An SVG drawing that can be painted at any size. It runs most filters itself: Skia would draw the filtered shape again for each
/// of their layers, which takes ten times as long.
/// </summary>
internal sealed class Drawing : IDisposable
{
    private readonly SKSvg _svg = new();

    public Drawing(string text) => _svg.FromSvg(text);

    public SKSize Size => _svg.Picture!.CullRect.Size;

    /// <summary>Paints it as large as the canvas is scaled.</summary>
    public void Paint(SKCanvas canvas) => Paint(_svg.Model!, canvas);

    public void Dispose() => _svg.Dispose();

    private void Paint(Recorded.SKPicture picture, SKCanvas canvas)
    {
        var commands = picture.Commands!;
        for (var i = 0; i < commands.Count; i++)
        {
            switch (commands[i])
            {
                case Recorded.SaveLayerCanvasCommand { Paint: { ImageFilter: { } root } paint } when ShapeFilter.Read(root) is { } filter:
                    PaintFiltered(filter, paint, canvas);
                    // Skips to the layer's own restore, which the loop then steps over: no layer
                    // was saved on the canvas for it, so running it would undo an outer state.
                    i = EndOfLayer(commands, i);
                    break;
                case Recorded.DrawPictureCanvasCommand { Picture: { } inner }:
                    canvas.Save();
                    Paint(inner, canvas);
                    canvas.Restore();
                    break;
                default:
                    _svg.SkiaModel.Draw(commands[i], canvas, false);
                    break;
            }
        }
    }

    private void PaintFiltered(ShapeFilter filter, Recorded.SKPaint layerPaint, SKCanvas canvas)
    {
        var matrix = canvas.TotalMatrix;
        var region = _svg.SkiaModel.ToSKRect(filter.Region);
        var reach = (int)MathF.Ceiling(matrix.MapRadius(filter.Reach));
        // A shape just outside of the clip can still reach into it, so the area is wider by the
        // filter's reach, in canvas pixels: 3 units at double scale are 6.
        var area = SKRectI.Inflate(canvas.DeviceClipBounds, reach, reach);
        area.Intersect(SKRectI.Ceiling(matrix.MapRect(region), outwards: true));
        if (area.IsEmpty)
            return;

        using var shape = new SKBitmap(new SKImageInfo(area.Width, area.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using (var own = new SKCanvas(shape))
        {
            own.Clear(SKColors.Transparent);
            own.Translate(-area.Left, -area.Top);
            own.Concat(matrix);
            own.ClipRect(region);
            Paint(filter.Shape, own);
        }
        var part = SvgSheet.FindSeen(shape.GetPixelSpan(), shape.Info.Size);
        if (part.IsEmpty)
            return;
        // The filter can spread beyond the seen pixels by its reach: 20 to 60 becomes 14 to 66
        // with a reach of 6, as far as the bitmap goes.
        part.Inflate(reach, reach);
        part.Intersect(shape.Info.Rect);

        // The recorded paint belongs to the model, which can be painted again, so only a copy
        // loses its filter.
        var plain = layerPaint.Clone();
        plain.ImageFilter = null;
        using var paint = _svg.SkiaModel.ToSKPaint(plain);
        var before = canvas.Save();
        // The shape is already scaled, so its pixels must meet the canvas one to one; the filter
        // gets the old matrix separately for its lengths.
        canvas.SetMatrix(SKMatrix.CreateTranslation(area.Left, area.Top));
        // A layer costs time and is needed only for opacity or a special blend mode.
        // RestoreToCount closes it too, if there is one.
        if (paint!.Color.Alpha < byte.MaxValue || paint.BlendMode != SKBlendMode.SrcOver)
            canvas.SaveLayer(part, paint);
        filter.Paint(canvas, shape, part, matrix);
        canvas.RestoreToCount(before);
    }

    private static int EndOfLayer(IList<Recorded.CanvasCommand> commands, int start)
    {
        // Depth counts the open saves, beginning with the layer at "start". For layer, save,
        // restore, restore it goes 1, 2, 1, 0 and the last index is returned. Saves and restores
        // must be balanced.
        var (end, depth) = (start, 1);
        while (depth > 0)
        {
            end++;
            depth += commands[end] switch
            {
                Recorded.SaveCanvasCommand or Recorded.SaveLayerCanvasCommand => 1,
                Recorded.RestoreCanvasCommand => -1,
                _ => 0,
            };
        }
        return end;
    }
}
