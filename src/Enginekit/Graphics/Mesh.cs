using System.Numerics;

namespace Enginekit;

/// <summary>Triangles in parts, one for each material.</summary>
public sealed class Mesh : SceneObject
{
    private readonly List<(int First, int Count)> _parts = [];
    private Vertex[] _vertices = [];
    private ushort[] _triangles = [];

    public ReadOnlySpan<Vertex> Vertices => _vertices.AsSpan(0, VertexCount);
    public int VertexCount { get; private set; }
    public int PartCount => _parts.Count;

    /// <summary>Empties the mesh and keeps its memory.</summary>
    public void Clear()
    {
        VertexCount = 0;
        _parts.Clear();
    }

    /// <summary>
    /// Resizes the buffer to <paramref name="count"/> vertices, at most 65,536, and returns it. Existing vertices are kept.
    /// </summary>
    public Span<Vertex> SetVertexCount(int count)
    {
        ArgumentOutOfRangeException.ThrowIfGreaterThan(count, 65536);
        if (_vertices.Length < count)
            Array.Resize(ref _vertices, Math.Max(count, Math.Min(65536, _vertices.Length * 2)));
        VertexCount = count;
        return _vertices.AsSpan(0, count);
    }

    /// <summary>Adds a part: three corner numbers for each triangle.</summary>
    public void AddPart(ReadOnlySpan<ushort> triangles)
    {
        var first = _parts.Count == 0 ? 0 : _parts[^1].First + _parts[^1].Count;
        if (_triangles.Length < first + triangles.Length)
            Array.Resize(ref _triangles, Math.Max(first + triangles.Length, _triangles.Length * 2));
        triangles.CopyTo(_triangles.AsSpan(first));
        _parts.Add((first, triangles.Length));
    }

    public ReadOnlySpan<ushort> Part(int i) => _triangles.AsSpan(_parts[i].First, _parts[i].Count);

    /// <summary>The box around all corners.</summary>
    public Bounds Bounds
    {
        get
        {
            if (VertexCount == 0)
                return default;
            Vector3 min = new(float.MaxValue), max = new(float.MinValue);
            foreach (ref readonly var v in Vertices)
                (min, max) = (Vector3.Min(min, v.Position), Vector3.Max(max, v.Position));
            return Bounds.FromMinMax(min, max);
        }
    }
}

/// <summary>Holds the mesh that a <see cref="MeshRenderer"/> on the same item draws.</summary>
public sealed class MeshFilter : SceneNode
{
    [field: Data] public Mesh? SharedMesh { get; set; }
}

/// <summary>Draws the mesh of the item's <see cref="MeshFilter"/>, each part with its own material.</summary>
public sealed class MeshRenderer : Renderer
{
    private MeshFilter? _filter;

    internal override void Draw(Painter painter)
    {
        if (_filter == null && (_filter = Item.Get<MeshFilter>()) == null || _filter.SharedMesh is not { } mesh || mesh == null)
            return;
        var place = Item.Transform.LocalToWorld;
        for (var i = 0; i < mesh.PartCount && i < SharedMaterials.Length; i++)
        {
            if (SharedMaterials[i] is { Shader.NeedsFrame: true })
                painter.Frame = painter.PixelsOf(place, new(mesh.Bounds.Min.X, mesh.Bounds.Min.Y, mesh.Bounds.Size.X, mesh.Bounds.Size.Y));
            painter.Use(SharedMaterials[i], Override);
            painter.Triangles(mesh.Vertices, mesh.Part(i), place);
        }
    }
}
