using System.Buffers;
using System.Numerics;
using System.Runtime.CompilerServices;
using SkiaSharp;

namespace Tactorix.Content.Art;

/// <summary>
/// How much of a colour there is at each pixel of a picture, from 0 to 1. Dispose of the first one only: with it go all that were made
/// from it. Their memory is used again, since new memory for each would keep the garbage collector busy half of the time.
/// </summary>
internal sealed class Mask : IDisposable
{
    private readonly int _width;
    private readonly int _height;
    private readonly float[] _values; // may be longer than needed
    private readonly List<float[]> _borrowed;

    private Mask(int width, int height, List<float[]> borrowed)
    {
        _width = width;
        _height = height;
        _values = ArrayPool<float>.Shared.Rent(width * height);
        _borrowed = borrowed;
        _borrowed.Add(_values);
    }

    private Span<float> Values => _values.AsSpan(0, _width * _height);

    /// <summary>The opacity of a part of a picture.</summary>
    public static Mask Of(SKBitmap picture, SKRectI part)
    {
        var mask = new Mask(part.Width, part.Height, []);
        var pixels = picture.GetPixelSpan();
        for (var y = 0; y < part.Height; y++)
        {
            var from = pixels.Slice(((part.Top + y) * picture.Width + part.Left) * 4, part.Width * 4);
            var to = mask.Row(y);
            for (var x = 0; x < to.Length; x++)
                to[x] = from[x * 4 + 3] / 255f;
        }
        return mask;
    }

    /// <summary>One of the same size with the same value everywhere.</summary>
    public Mask Filled(float value)
    {
        var mask = Another();
        mask.Values.Fill(value);
        return mask;
    }

    /// <summary>What lies inside of the other one.</summary>
    public Mask In(Mask other) => Mix(other, 0, 0, 1);

    /// <summary>What lies outside of the other one.</summary>
    public Mask Out(Mask other) => Mix(other, 1, 0, -1);

    /// <summary>Both together.</summary>
    public Mask With(Mask other) => Mix(other, 1, 1, -1);

    public Mask Shift(SKPoint by) => Spread(new(by.X, 0), new(by.Y, 0));

    /// <summary>Blurs with a normal distribution.</summary>
    /// <param name="deviation">In pixels.</param>
    public Mask Blur(float deviation) => Spread(new(0, deviation), new(0, deviation));

    public Mask Apply(byte[] curve)
    {
        var mask = Another();
        var from = Values;
        var to = mask.Values;
        for (var i = 0; i < to.Length; i++)
            to[i] = curve[(int)(from[i] * 255 + 0.5f)] / 255f;
        return mask;
    }

    /// <summary>As a picture of nothing but opacity, which takes the colour of the paint that it is drawn with.</summary>
    public SKBitmap ToBitmap()
    {
        var bitmap = new SKBitmap(new SKImageInfo(_width, _height, SKColorType.Alpha8, SKAlphaType.Premul));
        for (var y = 0; y < _height; y++)
        {
            var from = Row(y);
            var to = bitmap.GetPixelSpan().Slice(y * bitmap.RowBytes, _width);
            for (var x = 0; x < to.Length; x++)
                to[x] = (byte)(from[x] * 255 + 0.5f);
        }
        bitmap.SetImmutable(); // otherwise Skia copies it before it draws it
        return bitmap;
    }

    public void Dispose()
    {
        _borrowed.ForEach(values => ArrayPool<float>.Shared.Return(values));
        _borrowed.Clear();
    }

    private Mask Another() => new(_width, _height, _borrowed);

    private Span<float> Row(int y) => _values.AsSpan(y * _width, _width);

    /// <summary>Returns a·this + b·other + c·this·other.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private Mask Mix(Mask other, float a, float b, float c)
    {
        var mask = Another();
        var (mine, theirs, mixed, length) = (_values, other._values, mask._values, _width * _height);
        var i = 0;
        for (; i <= length - Vector<float>.Count; i += Vector<float>.Count)
        {
            var (x, y) = (new Vector<float>(mine, i), new Vector<float>(theirs, i));
            (x * a + y * b + x * y * c).CopyTo(mixed, i);
        }
        for (; i < length; i++)
            mixed[i] = mine[i] * a + theirs[i] * b + mine[i] * theirs[i] * c;
        return mask;
    }

    private Mask Spread(Kernel across, Kernel down)
    {
        var columns = this;
        if (!down.IsIdle)
        {
            columns = Another();
            for (var y = 0; y < _height; y++)
            {
                var (first, last) = (Math.Max(0, y + down.First), Math.Min(_height, y + down.First + down.Weights.Length));
                Sum(
                    _values, first * _width, _width,
                    first < last ? down.Weights.AsSpan(first - y - down.First, last - first) : [], columns.Row(y));
            }
        }
        if (across.IsIdle)
            return columns;
        var rows = Another();
        var room = Math.Abs(across.First) + across.Weights.Length;
        var padded = new float[_width + 2 * room];
        for (var y = 0; y < _height; y++)
        {
            columns.Row(y).CopyTo(padded.AsSpan(room));
            Sum(padded, room + across.First, 1, across.Weights, rows.Row(y));
        }
        return rows;
    }

    /// <summary>
    /// Adds up runs of values, each with its weight, of which the first begins at "start" and each further one a "step" later.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static void Sum(float[] from, int start, int step, ReadOnlySpan<float> weights, Span<float> to)
    {
        var wide = Vector<float>.Count;
        var x = 0;
        for (; x <= to.Length - 4 * wide; x += 4 * wide) // four sums side by side, since each must wait for its last addition
        {
            var (sum1, sum2, sum3, sum4) = (Vector<float>.Zero, Vector<float>.Zero, Vector<float>.Zero, Vector<float>.Zero);
            var at = start + x;
            foreach (var weight in weights)
            {
                sum1 += new Vector<float>(from, at) * weight;
                sum2 += new Vector<float>(from, at + wide) * weight;
                sum3 += new Vector<float>(from, at + 2 * wide) * weight;
                sum4 += new Vector<float>(from, at + 3 * wide) * weight;
                at += step;
            }
            sum1.CopyTo(to[x..]);
            sum2.CopyTo(to[(x + wide)..]);
            sum3.CopyTo(to[(x + 2 * wide)..]);
            sum4.CopyTo(to[(x + 3 * wide)..]);
        }
        for (; x < to.Length; x++)
        {
            var sum = 0f;
            for (var i = 0; i < weights.Length; i++)
                sum += from[start + x + i * step] * weights[i];
            to[x] = sum;
        }
    }

    /// <summary>The weights with which a pixel's neighbours make up its new value.</summary>
    private readonly struct Kernel
    {
        public Kernel(float shift, float deviation)
        {
            var reach = MathF.Ceiling(deviation * 3);
            First = (int)MathF.Floor(-shift - reach);
            Weights = new float[(int)MathF.Ceiling(-shift + reach) - First + 1];
            for (var i = 0; i < Weights.Length; i++)
            {
                var distance = First + i + shift;
                Weights[i] = deviation > 0
                    ? MathF.Exp(-distance * distance / (2 * deviation * deviation))
                    : MathF.Max(0, 1 - MathF.Abs(distance));
            }
            var sum = Weights.Sum();
            for (var i = 0; i < Weights.Length; i++)
                Weights[i] /= sum;
        }

        /// <summary>Where the first neighbour lies, seen from the pixel.</summary>
        public int First { get; }

        public float[] Weights { get; }

        public bool IsIdle => First == 0 && Weights.Length == 1;
    }
}
