/*
 * Recolours the quads of a graphic by their height, with one gradient stretched over the whole
 * mesh. Attach registers the effect with the graphic on the same item and marks it dirty; Apply
 * then reads one mesh and writes the coloured quads into another. AddStrips cuts upright quads at
 * the gradient's keys, using cut heights that are cached until the gradient is replaced.
 */
using System.Numerics;
using Enginekit.Platform;

namespace Enginekit;

/// <summary>Multiplies a gradient into the graphic on the same item, from its lower edge (time 0) to its upper one.</summary>
public sealed class MeshGradient : UiBehaviour, IQuadEffect
{
    [Data] private Gradient _gradient = new([new(0, Color.White), new(1, Color.White)]);
    private float[]? _bends; // where the colour or its alpha changes its way

    public Gradient Gradient
    {
        get => _gradient;
        set
        {
            _gradient = value;
            // AddStrips builds the cut heights again from the new keys when it next needs them.
            _bends = null;
            if (Running && Item.Get<Graphic>() is { } graphic)
                graphic.SetDirty();
        }
    }

    /// <summary>For graphics that come later than the gradient.</summary>
    internal void Attach()
    {
        if (Item.Get<Graphic>() is not { } graphic)
            return;
        graphic.Gradient = this;
        graphic.SetDirty();
    }

    void IQuadEffect.Apply(QuadMesh from, QuadMesh into) => Apply(from, into);

    internal void Apply(QuadMesh from, QuadMesh into)
    {
        into.Clear();
        // Measured over all corners, not for each quad, so that time 0 and 1 lie at the edges of
        // the whole graphic.
        float low = float.MaxValue, high = float.MinValue;
        foreach (ref readonly var corner in from.Corners)
            (low, high) = (MathF.Min(low, corner.Position.Y), MathF.Max(high, corner.Position.Y));
        for (var i = 0; i < from.PartCount; i++)
        {
            var quads = from.QuadsOf(i, out var page, out var slot);
            into.Use(page, slot);
            for (var q = 0; q < quads.Length; q += 4)
            {
                // Outlines are copied with their own colours. For the rest, the smallest height of
                // 0.001 keeps a flat mesh from dividing by zero.
                if (slot == PageSlot.GlyphOutlines)
                    into.Add(quads[q], quads[q + 1], quads[q + 2], quads[q + 3]);
                else
                    AddStrips(into, quads.Slice(q, 4), low, MathF.Max(high - low, 1e-3f));
            }
        }
    }

    protected override void OnEnabled() => Attach();

    protected override void OnDisabled()
    {
        if (Item.Get<Graphic>() is not { } graphic)
            return;
        graphic.Gradient = null;
        graphic.SetDirty();
    }

    /// <summary>An upright quad is cut at the height of each key, since colours are mixed evenly between corners.</summary>
    private void AddStrips(QuadMesh into, Span<Vertex> quad, float low, float height)
    {
        // Corners run from lower left over upper left and upper right to lower right.
        var (bottom, top) = (quad[0].Position.Y, quad[1].Position.Y);
        var (left, right) = (quad[0], quad[3]);
        // Slanted or flipped quads are not cut; they only get the gradient's colours at their four
        // corners.
        if (top > bottom && quad[3].Position.Y == bottom && quad[2].Position.Y == top)
        {
            _bends ??= [.. _gradient.ColorKeys.Select(k => k.Time).Concat(_gradient.AlphaKeys.Select(k => k.Time)).Distinct().Order()];
            foreach (var bend in _bends)
            {
                // In a mesh from 0 to 100, a key at 0.5 cuts a quad from 20 to 60 at height 50,
                // where part is 0.75. The strips are then 20 to 50 and 50 to 60.
                var at = low + bend * height;
                if (at <= left.Position.Y || at >= top)
                    continue;
                var part = (at - bottom) / (top - bottom);
                var (nextLeft, nextRight) = (Mix(quad[0], quad[1], part), Mix(quad[3], quad[2], part));
                into.Add(Colored(left), Colored(nextLeft), Colored(nextRight), Colored(right));
                (left, right) = (nextLeft, nextRight);
            }
        }
        // The last strip up to the upper edge, or the whole quad if nothing was cut.
        into.Add(Colored(left), Colored(quad[1]), Colored(quad[2]), Colored(right));

        Vertex Colored(Vertex v) => v with { Color = Multiply(v.Color, _gradient.At((v.Position.Y - low) / height)) };
    }

    /// <summary>
    /// Mixes corners that are not yet multiplied, so that Colored applies the gradient just once to
    /// each strip's corner.
    /// </summary>
    private static Vertex Mix(in Vertex a, in Vertex b, float part) =>
        new(Vector3.Lerp(a.Position, b.Position, part), Vector2.Lerp(a.Uv, b.Uv, part), Color.Lerp(a.Color, b.Color, part));

    /// <summary>The corner's colour is premultiplied already.</summary>
    private static Color32 Multiply(Color32 corner, Color by) => (Color)corner * new Color(by.R * by.A, by.G * by.A, by.B * by.A, by.A);
}
