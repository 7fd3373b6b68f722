using SkiaSharp;
using Recorded = ShimSkiaSharp;

namespace Tactorix.Content.Art;

/// <summary>
/// A filter like those of "art/style.svg", which puts an outline below a shape, and lights and shades on it. Each of these layers has
/// a single colour, so that only its <see cref="Mask"/> must be computed.
/// </summary>
internal sealed class ShapeFilter
{
    private const int OpacityOfOpacity = 18; // the only number in the colour matrix that makes a shape black

    private readonly List<Layer> _layers = [];

    private ShapeFilter(Recorded.SKRect region) => Region = region;

    /// <summary>Everything outside of it is cut off.</summary>
    public Recorded.SKRect Region { get; }

    /// <summary>What is filtered.</summary>
    public Recorded.SKPicture Shape { get; private set; } = null!;

    /// <summary>How far from a point the shape still matters to it, in the drawing's units.</summary>
    public float Reach => _layers.Max(layer => layer.Reach);

    /// <summary>Returns null for a filter of another kind.</summary>
    public static ShapeFilter? Read(Recorded.SKImageFilter filter)
    {
        if (filter is not Recorded.MergeImageFilter { Clip: { } region, Filters: { } parts })
            return null;
        var read = new ShapeFilter(region);
        foreach (var part in parts)
        {
            var shade = part as Recorded.BlendModeImageFilter;
            var onShape = shade is { Mode: Recorded.SKBlendMode.Multiply, Background: Recorded.PictureImageFilter };
            if (read.ReadLayer(onShape ? shade!.Foreground : part) is not { } layer)
                return null;
            read._layers.Add(layer with { IsOnShape = onShape });
        }
        return read.Shape == null ? null : read;
    }

    /// <summary>Paints the filtered shape.</summary>
    /// <param name="shape">The shape alone. It is changed.</param>
    /// <param name="part">Where something will be seen.</param>
    /// <param name="matrix">Leads from the drawing's units to pixels.</param>
    public void Paint(SKCanvas canvas, SKBitmap shape, SKRectI part, SKMatrix matrix)
    {
        using var opacity = Mask.Of(shape, part);
        foreach (var layer in _layers)
        {
            using var mask = layer.Make(opacity, matrix).ToBitmap();
            using var paint = new SKPaint();
            paint.Color = new(layer.Colour.Red, layer.Colour.Green, layer.Colour.Blue);
            if (!layer.IsOnShape)
            {
                canvas.DrawBitmap(mask, part.Left, part.Top, SKSamplingOptions.Default, paint);
                continue;
            }
            paint.BlendMode = SKBlendMode.Multiply;
            using (var onShape = new SKCanvas(shape))
                onShape.DrawBitmap(mask, part.Left, part.Top, SKSamplingOptions.Default, paint);
            using var pixels = shape.PeekPixels();
            using var image = SKImage.FromPixels(pixels); // a bitmap would be copied first
            canvas.DrawImage(image, 0, 0, SKSamplingOptions.Default);
        }
    }

    private Layer? ReadLayer(Recorded.SKImageFilter? filter)
    {
        switch (filter)
        {
            case Recorded.PictureImageFilter { Picture.Commands: [Recorded.DrawPathCanvasCommand { Path.Commands: [Recorded.AddRectPathCommand], Paint.Color: { } colour }] }: // feFlood
                return new(colour, 0, (opacity, _) => opacity.Filled(colour.Alpha / 255f));
            case Recorded.ColorFilterImageFilter { ColorFilter: Recorded.ColorMatrixColorFilter { Matrix: { } matrix }, Input: Recorded.PictureImageFilter shape }
                when matrix.AsSpan().IndexOfAnyExcept(0) == OpacityOfOpacity: // SourceAlpha
                Shape = shape.Picture!;
                return new(default, 0, (opacity, _) => opacity);
            case Recorded.ColorFilterImageFilter { ColorFilter: Recorded.TableColorFilter { TableA: { } curve } } part
                when ReadLayer(part.Input) is { } input:
                return input.Then(0, (mask, _) => mask.Apply(curve));
            case Recorded.OffsetImageFilter part when ReadLayer(part.Input) is { } input:
                return input.Then(
                    MathF.Max(MathF.Abs(part.Dx), MathF.Abs(part.Dy)), (mask, matrix) => mask.Shift(matrix.MapVector(part.Dx, part.Dy)));
            case Recorded.BlurImageFilter part when ReadLayer(part.Input) is { } input:
                return input.Then(3 * part.SigmaX, (mask, matrix) => mask.Blur(matrix.MapRadius(part.SigmaX)));
            case Recorded.BlendModeImageFilter { Mode: Recorded.SKBlendMode.SrcIn } part
                when ReadLayer(part.Foreground) is { } layer && ReadLayer(part.Background) is { } other:
                return layer.With(other, (mine, theirs) => mine.In(theirs));
            case Recorded.BlendModeImageFilter { Mode: Recorded.SKBlendMode.SrcOut } part
                when ReadLayer(part.Foreground) is { } layer && ReadLayer(part.Background) is { } other:
                return layer.With(other, (mine, theirs) => mine.Out(theirs));
            case Recorded.MergeImageFilter { Filters: { } parts }:
                var layers = parts.Select(ReadLayer).ToList();
                return layers.TrueForAll(layer => layer != null && layer.Colour.Equals(layers[0]!.Colour))
                    ? layers.Aggregate((all, next) => all!.With(next!, (mine, theirs) => mine.With(theirs)))
                    : null;
            default:
                return null;
        }
    }

    /// <param name="Make">Makes its mask from the shape's opacity and the matrix from the drawing's units to pixels.</param>
    private sealed record Layer(Recorded.SKColor Colour, float Reach, Func<Mask, SKMatrix, Mask> Make)
    {
        /// <summary>Whether it colours the shape. Otherwise it is painted by itself.</summary>
        public bool IsOnShape { get; init; }

        public Layer Then(float reach, Func<Mask, SKMatrix, Mask> change) =>
            new(Colour, Reach + reach, (opacity, matrix) => change(Make(opacity, matrix), matrix));

        public Layer With(Layer other, Func<Mask, Mask, Mask> join) =>
            new(Colour, MathF.Max(Reach, other.Reach), (opacity, matrix) => join(Make(opacity, matrix), other.Make(opacity, matrix)));
    }
}
