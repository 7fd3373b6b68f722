using System.Numerics;
using System.Runtime.InteropServices;
using Enginekit.Platform;

namespace Enginekit;

/// <summary>Makes other quads of a graphic's own.</summary>
internal interface IQuadEffect
{
    /// <param name="into">Emptied first.</param>
    void Apply(QuadMesh from, QuadMesh into);
}

/// <summary>Quads of several pages in the order they are drawn, kept until something changes. Colours are premultiplied.</summary>
internal sealed class QuadMesh
{
    private readonly List<Vertex> _corners = [];
    private readonly List<Part> _parts = [];

    public int Count => _corners.Count / 4;

    public int PartCount => _parts.Count;

    /// <summary>Four corners for each quad: bottom left, top left, top right, bottom right.</summary>
    public Span<Vertex> Corners => CollectionsMarshal.AsSpan(_corners);

    public void Clear()
    {
        _corners.Clear();
        _parts.Clear();
    }

    /// <summary>The quads that are drawn from one page.</summary>
    public Span<Vertex> QuadsOf(int i, out Texture? page, out PageSlot slot)
    {
        (page, slot, var first) = _parts[i];
        return Corners[first..(i + 1 < _parts.Count ? _parts[i + 1].First : _corners.Count)];
    }

    /// <summary>What follows is drawn from this page; from none it is plain.</summary>
    public void Use(Texture? page, PageSlot slot = PageSlot.Picture)
    {
        if (_parts.Count == 0 || !ReferenceEquals(_parts[^1].Page, page) || _parts[^1].Slot != slot)
            _parts.Add(new(page, slot, _corners.Count));
    }

    /// <param name="uv">Left, bottom, right, top.</param>
    public void Add(Rect rect, in Vector4 uv, Color32 bottom, Color32 top)
    {
        _corners.Add(new(new(rect.X, rect.Y, 0), new(uv.X, uv.Y), bottom));
        _corners.Add(new(new(rect.X, rect.Y + rect.Height, 0), new(uv.X, uv.W), top));
        _corners.Add(new(new(rect.X + rect.Width, rect.Y + rect.Height, 0), new(uv.Z, uv.W), top));
        _corners.Add(new(new(rect.X + rect.Width, rect.Y, 0), new(uv.Z, uv.Y), bottom));
    }

    public void Add(Vertex a, Vertex b, Vertex c, Vertex d)
    {
        _corners.Add(a);
        _corners.Add(b);
        _corners.Add(c);
        _corners.Add(d);
    }

    public void Draw(Painter painter, in Matrix4x4 toWorld, Material? material, Color32 tint)
    {
        for (var i = 0; i < _parts.Count; i++)
        {
            var quads = QuadsOf(i, out var page, out var slot);
            if (quads.Length == 0 || page is { IsDestroyed: true })
                continue;
            painter.Use(material, null, page, slot);
            painter.Quads(quads, toWorld, tint);
        }
    }

    private readonly record struct Part(Texture? Page, PageSlot Slot, int First);
}
