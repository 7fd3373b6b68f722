using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Enginekit.Platform.Lean;

/// <summary>A triangle or a parallelogram of the frame: the numbers of its corners, going round, and the pages that it reads.</summary>
/// <param name="D">The same as <paramref name="C"/> for a triangle.</param>
internal readonly record struct Shape(int A, int B, int C, int D, Page? Picture, Page? Glyphs, Page? Pattern)
{
    public bool IsQuad => D != C;

    /// <summary>Of its pages.</summary>
    public ulong Checksum => TileChanges.Mix(Picture?.Id ?? 0, [Glyphs?.Id ?? 0, Pattern?.Id ?? 0]);

    /// <summary>Whether two triangles make a quad over all of which places and colours change evenly.</summary>
    public static bool AreEven(in GpuVertex a, in GpuVertex b, in GpuVertex c, in GpuVertex d) =>
        (a.Position + c.Position - b.Position - d.Position).LengthSquared() < 1e-11f * a.Position.W * a.Position.W
        && (a.Uv + c.Uv - b.Uv - d.Uv).LengthSquared() < 1e-11f && ColorOf(a) + ColorOf(c) == ColorOf(b) + ColorOf(d);

    public static Vector4 ColorOf(in GpuVertex v) => new(v.Color.R, v.Color.G, v.Color.B, v.Color.A);
}

/// <summary>
/// A shape's area in the window, in pixels from the bottom left. Points in it are fractions of the two sides at the first corner.
/// </summary>
internal readonly ref struct Footprint
{
    private readonly ref readonly GpuVertex _a, _b, _c, _d;
    private readonly Vector2 _half;

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public Footprint(in Shape shape, ReadOnlySpan<GpuVertex> vertices, Vector2 window)
    {
        _a = ref vertices[shape.A];
        _b = ref vertices[shape.B];
        _c = ref vertices[shape.C];
        _d = ref vertices[shape.D];
        _half = window / 2;
        (A, B, C, D) = (Pixel(_a), Pixel(_b), Pixel(_c), Pixel(_d));
        Vector2 first = B - A, second = D - A;
        var area = first.X * second.Y - first.Y * second.X;
        PerX = new Vector2(second.Y, -first.Y) / area;
        PerY = new Vector2(-second.X, first.X) / area;
    }

    public Vector2 A { get; }
    public Vector2 B { get; }
    public Vector2 C { get; }
    public Vector2 D { get; }

    /// <summary>How the shares change from one pixel to the next.</summary>
    public Vector2 PerX { get; }

    public Vector2 PerY { get; }

    public Vector2 Min => Vector2.Min(Vector2.Min(A, B), Vector2.Min(C, D));

    public Vector2 Max => Vector2.Max(Vector2.Max(A, B), Vector2.Max(C, D));

    public GpuBrush Brush => _a.Brush;

    /// <summary>False if it reaches behind the camera: then its pixels here mean nothing.</summary>
    public bool IsInFront => InFront(_a) && InFront(_b) && InFront(_c) && InFront(_d);

    public bool IsUnseen => !float.IsFinite(PerX.X + PerX.Y + PerY.X + PerY.Y)
        || _a.Color == default && _b.Color == default && _c.Color == default && _d.Color == default;

    public bool IsOpaque => (_a.Color.A & _b.Color.A & _c.Color.A & _d.Color.A) == 255;

    public ulong Checksum => Add(Add(Add(Add(0, _a), _b), _c), _d);

    /// <summary>Its picture is not seen in perspective, so any part of it can be drawn by itself.</summary>
    public bool IsFacing => MathF.Abs(_b.Position.W - _a.Position.W) + MathF.Abs(_d.Position.W - _a.Position.W) < _a.Position.W * 1e-5f;

    public Vector2 SharesAt(Vector2 pixel) => PerX * (pixel.X - A.X) + PerY * (pixel.Y - A.Y);

    public Vector2 UvAt(Vector2 shares) => _a.Uv + UvOver(shares);

    /// <summary>
    /// The largest difference of texture coordinates within a distance around a point. The distance is a share of the shape.
    /// </summary>
    public Vector2 UvAround(Vector2 shares) => Vector2.Abs(_b.Uv - _a.Uv) * shares.X + Vector2.Abs(_d.Uv - _a.Uv) * shares.Y;

    /// <summary>Pixels of a page for each one of the window; not a number where that differs from place to place.</summary>
    public float Density(Vector2 pageSize) =>
        IsFacing ? MathF.Sqrt(MathF.Max((UvOver(PerX) * pageSize).LengthSquared(), (UvOver(PerY) * pageSize).LengthSquared())) : float.NaN;

    /// <summary>A new corner inside a shape that faces the camera.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public GpuVertex CornerAt(Vector2 pixel)
    {
        var shares = SharesAt(pixel);
        var c = Shape.ColorOf(_a);
        c += (Shape.ColorOf(_b) - c) * shares.X + (Shape.ColorOf(_d) - c) * shares.Y;
        c = Vector4.Clamp(c + new Vector4(0.5f), Vector4.Zero, new(255));
        return new()
        {
            Position = new(pixel / _half - Vector2.One, 0, 1),
            Uv = UvAt(shares),
            Color = new((byte)c.X, (byte)c.Y, (byte)c.Z, (byte)c.W),
            Brush = Brush,
        };
    }

    private static bool InFront(in GpuVertex v) => v.Position.W > 0 && MathF.Abs(v.Position.Z) <= v.Position.W;

    private static ulong Add(ulong sum, in GpuVertex v) =>
        TileChanges.Mix(sum, MemoryMarshal.Cast<GpuVertex, ulong>(new ReadOnlySpan<GpuVertex>(in v)));

    private Vector2 UvOver(Vector2 shares) => (_b.Uv - _a.Uv) * shares.X + (_d.Uv - _a.Uv) * shares.Y;

    private Vector2 Pixel(in GpuVertex v) => (new Vector2(v.Position.X, v.Position.Y) / v.Position.W + Vector2.One) * _half;
}
