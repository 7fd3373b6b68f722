using System.Numerics;

namespace Tactorix.Ui.Effects.Blur;

/// <summary>A box blur on the CPU, along rows or along columns. The result is opaque.</summary>
public static class BlurUtils
{
    /// <summary>Blurs a whole texture in one pass and returns the result as a new texture.</summary>
    public static Texture BlurImage(Texture image, int blurSize, bool horizontal)
    {
        var blurred = new Texture(image.Width, image.Height);
        BlurImageIteration(blurred, image, blurSize, horizontal, 0, image.Height);
        blurred.Apply();
        return blurred;
    }

    /// <summary>Blurs a band of rows; call <see cref="Texture.Apply"/> afterwards.</summary>
    /// <param name="image">The target. If it is also the origin, blurred pixels are read again, which smears further.</param>
    public static void BlurImageIteration(Texture image, Texture origin, int blurSize, bool horizontal, int from, int to)
    {
        var written = image.GetPixels();
        var read = image == origin ? written : origin.GetPixels();
        var (width, height) = (image.Width, image.Height);
        for (var y = from; y < Math.Min(to, height); y++)
        {
            for (var x = 0; x < width; x++)
                BlurPixel(read, written, horizontal ? new(y * width, 1, width) : new(x, width, height), horizontal ? x : y, blurSize);
        }
        image.SetPixels(written);
    }

    /// <summary>Returns a smaller texture in which each pixel is the average of a square of the given side.</summary>
    public static Texture Shrink(Texture image, int side)
    {
        var (from, small) = (image.GetPixels(), new Texture(Math.Max(1, image.Width / side), Math.Max(1, image.Height / side)));
        var sums = new Average[small.Width * small.Height];
        for (var y = 0; y < image.Height; y++)
        {
            var row = y * small.Height / image.Height * small.Width;
            for (var x = 0; x < image.Width; x++)
                sums[row + x * small.Width / image.Width].AddPixel(from[y * image.Width + x]);
        }
        small.SetPixels(Array.ConvertAll(sums, sum => sum.CalcPixel()));
        return small;
    }

    private static void BlurPixel(Color32[] read, Color32[] written, Line line, int centre, int blurSize)
    {
        var (average, end) = (new Average(), Math.Min(centre + blurSize, line.Length));
        for (var i = centre; i < end; i++)
            average.AddPixel(read[line[i]]);
        for (var i = centre; i > Math.Max(centre - blurSize, 0); i--)
            average.AddPixel(read[line[i]]);
        var color = average.CalcPixel();
        for (var i = centre; i < end; i++)
            written[line[i]] = color;
    }

    /// <summary>The indices of one row or column in the pixel array.</summary>
    private readonly record struct Line(int First, int Step, int Length)
    {
        public int this[int i] => First + i * Step;
    }

    private struct Average
    {
        private Vector4 _sum; // red, green, blue, number of pixels

        public void AddPixel(Color32 pixel) => _sum += new Vector4(pixel.R, pixel.G, pixel.B, 1);

        public readonly Color32 CalcPixel()
        {
            var mean = Vector4.Round(_sum / _sum.W);
            return new((byte)mean.X, (byte)mean.Y, (byte)mean.Z);
        }
    }
}
