using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Enginekit.Platform.OpenGl;

namespace Enginekit.Platform.Lean;

/// <summary>
/// Collects the visible pieces of a frame from front to back, and turns them into draw calls from back to front. Merges
/// calls where that saves time.
/// </summary>
internal sealed class CallList
{
    /// <summary>A further call costs about as much as drawing this many pixels with unneeded shader features.</summary>
    private const float CallPixels = 4000;

    private readonly List<GpuVertex> _made = [];
    private readonly List<Piece> _pieces = [];
    private readonly List<int> _indices = [];
    private readonly List<CardCall> _calls = [];
    private float _area, _waste; // of the last call
    private Action? _between;
    private int _front; // how many pieces are drawn after that

    /// <summary>Pixels in the boxes around all that has been drawn since this was last set.</summary>
    public double Filled { get; set; }

    public void AddWhole(in Shape shape, Needs needs, byte level, float area) => _pieces.Add(new(shape, needs, level, area, 0, 0));

    /// <summary>Adds the part of a shape that is inside a rectangle of the window. The shape must face the camera.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public void AddPart(in Shape shape, in Footprint print, Needs needs, byte level, Vector2 min, Vector2 max)
    {
        Span<Vector2> corners = stackalloc Vector2[16], other = stackalloc Vector2[16];
        (corners[0], corners[1], corners[2], corners[3]) = (print.A, print.B, print.C, print.D);
        var count = Cut(corners[..(shape.IsQuad ? 4 : 3)], other, 0, min.X, 1);
        count = Cut(other[..count], corners, 0, max.X, -1);
        count = Cut(corners[..count], other, 1, min.Y, 1);
        count = Cut(other[..count], corners, 1, max.Y, -1);
        if (count < 3)
            return;
        _pieces.Add(new(shape, needs, level, (max.X - min.X) * (max.Y - min.Y), _made.Count, count));
        foreach (var corner in corners[..count])
            _made.Add(print.CornerAt(corner));
    }

    /// <summary>Runs something when all pieces are drawn that will be added from now on, and none of those before them.</summary>
    public void RunBetween(Action action)
    {
        _between = action;
        _front = _pieces.Count;
    }

    /// <summary>Draws the pieces and clears the list. Their pages must be on the graphics card.</summary>
    /// <param name="card">Null for a frame that isn't shown.</param>
    /// <param name="vertices">Those of the shapes; new ones are added.</param>
    public void Draw(GlCard? card, List<GpuVertex> vertices)
    {
        var made = vertices.Count;
        vertices.AddRange(CollectionsMarshal.AsSpan(_made));
        var pieces = CollectionsMarshal.AsSpan(_pieces);
        if (_between != null && card != null)
        {
            Draw(card, vertices, pieces[_front..], made);
            _between();
            pieces = pieces[.._front];
        }
        Draw(card, vertices, pieces, made);
        _between = null;
        _made.Clear();
        _pieces.Clear();
    }

    /// <summary>Clips a polygon at a vertical or horizontal line.</summary>
    private static int Cut(ReadOnlySpan<Vector2> corners, Span<Vector2> kept, int axis, float line, int side)
    {
        var count = 0;
        for (var i = 0; i < corners.Length; i++)
        {
            Vector2 from = corners[i], to = corners[(i + 1) % corners.Length];
            float before = (from[axis] - line) * side, after = (to[axis] - line) * side;
            if (before >= 0)
                kept[count++] = from;
            if (before * after >= 0)
                continue;
            kept[count] = from + (to - from) * (before / (before - after));
            kept[count++][axis] = line;
        }
        return count;
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private void Draw(GlCard? card, List<GpuVertex> vertices, ReadOnlySpan<Piece> pieces, int made)
    {
        for (var i = pieces.Length - 1; i >= 0; i--)
        {
            ref var call = ref CallFor(pieces[i], vertices[pieces[i].Shape.A].Brush);
            AddIndices(pieces[i], made);
            call.Count = _indices.Count - call.FirstIndex;
            Filled += pieces[i].Area;
        }
        if (_calls.Count > 0)
            card?.Draw(CollectionsMarshal.AsSpan(vertices), CollectionsMarshal.AsSpan(_indices), CollectionsMarshal.AsSpan(_calls));
        _indices.Clear();
        _calls.Clear();
    }

    private static bool Agree(uint one, uint other) => one == 0 || other == 0 || one == other;

    private ref CardCall CallFor(in Piece piece, GpuBrush brush)
    {
        var own = new CardCall(_indices.Count, 0, piece.Shape.Picture?.Name ?? 0,
            piece.Shape.Glyphs?.Name ?? 0, piece.Shape.Pattern?.Name ?? 0, piece.Needs,
            (piece.Needs & Needs.Effects) == 0 ? default : brush.Effect, piece.Level);
        if (_calls.Count == 0 || !Join(ref CollectionsMarshal.AsSpan(_calls)[^1], own, piece.Area))
        {
            _calls.Add(own);
            _area = piece.Area;
            _waste = 0;
        }
        return ref CollectionsMarshal.AsSpan(_calls)[^1];
    }

    private bool Join(ref CardCall call, in CardCall next, float area)
    {
        var both = call.Needs | next.Needs;
        var level = next.Picture == 0 || call.Level == next.Level ? call.Level : call.Picture == 0 ? next.Level : CardCall.AnyLevel;
        var waste = _waste + (both == call.Needs && level == call.Level
            ? 0
            : _area) + (both == next.Needs && level == next.Level ? 0 : area);
        if (waste > CallPixels || !Agree(call.Picture, next.Picture) || !Agree(call.Glyphs, next.Glyphs)
            || !Agree(call.Pattern, next.Pattern) || !Agree(call.Effect, next.Effect))
            return false;
        call = call with
        {
            Picture = call.Picture | next.Picture,
            Glyphs = call.Glyphs | next.Glyphs,
            Pattern = call.Pattern | next.Pattern,
            Needs = both,
            Effect = Math.Max(call.Effect, next.Effect),
            Level = level,
        };
        _area = _area + area;
        _waste = waste;
        return true;
    }

    private void AddIndices(in Piece piece, int made)
    {
        var (shape, first) = (piece.Shape, made + piece.FirstCorner);
        for (var i = 2; i < piece.Corners; i++)
            AddTriangle(first, first + i - 1, first + i);
        if (piece.Corners > 0)
            return;
        AddTriangle(shape.A, shape.B, shape.C);
        if (shape.IsQuad)
            AddTriangle(shape.A, shape.C, shape.D);
    }

    private void AddTriangle(int a, int b, int c)
    {
        _indices.Add(a);
        _indices.Add(b);
        _indices.Add(c);
    }

    /// <param name="Corners">How many were made for it; none for a whole shape.</param>
    private readonly record struct Piece(Shape Shape, Needs Needs, byte Level, float Area, int FirstCorner, int Corners);
}
