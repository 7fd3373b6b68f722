using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Enginekit.Platform;

namespace Enginekit;

/// <summary>
/// Batches what panels, canvases and renderers draw into as few draw calls as their textures allow. Select texture and effect with
/// <see cref="Use"/>, then add rectangles, quads or triangles.
/// </summary>
internal sealed class Painter
{
    private const int FirstVertices = 4096, MostVertices = 65536; // the range of 16-bit indices
    private static readonly Color32 White = Color.White;

    private readonly List<GpuBatch> _batches = [];
    private readonly ParameterRows _rows = new();
    private GpuVertex[] _vertices = new GpuVertex[FirstVertices];
    private ushort[] _indices = new ushort[FirstVertices * 3 / 2];
    private int _vertexCount, _indexCount, _batchStart;
    private int _picture, _glyphs, _pattern;
    private Matrix4x4 _view;
    private GpuBrush _brush;
    private ClipArea _clip;
    private readonly Stack<(ClipArea Area, bool On)> _clips = new();
    private byte _clipRow; // 0: nothing is clipped
    private Transform? _clippedParent;
    private Texture? _plain;
    private Material? _fog;
    private bool _isFogged;

    /// <summary>The camera that is drawing.</summary>
    public Camera Camera { get; private set; } = null!;

    /// <summary>While set, everything is drawn with this material's effect. Textures still come from the items' own materials.</summary>
    public Material? Overlay { get; set; }

    /// <summary>The part of the window that effects run over, in pixels from the bottom left: left, bottom, right, top.</summary>
    public Vector4 Frame { get; set; }

    /// <summary>Sets page and effect for what is drawn next.</summary>
    /// <param name="page">Wins over the material's picture; without either the shapes are plain.</param>
    public void Use(Material? material, PropertyBlock? over = null, Texture? page = null, PageSlot slot = PageSlot.Picture)
    {
        if (page == null)
            page = TextureOf(material, over, ShaderProperty.MainTexture).Live() ?? Plain;
        if (slot == PageSlot.Picture)
            Bind(ref _picture, page.Id);
        else
            Bind(ref _glyphs, page.Id);
        var how = Overlay.Live() ?? material.Live();
        var effect = how == null ? Effect.None : how.Shader.EffectOf(how);
        if (effect == Effect.None && _isFogged)
        {
            how = _fog;
            over = null;
            effect = Effect.Fill;
        }
        if (effect == Effect.None)
        {
            _brush = new(0, 0, _clipRow, slot);
            return;
        }
        if (TextureOf(how, over, ShaderProperty.PatternTexture).Live() is { } pattern)
            Bind(ref _pattern, pattern.Id);
        var row = EffectRowOf(how!, over);
        _brush = new((byte)effect, row, _clipRow, slot);
    }

    /// <summary>A picture on a flat rectangle.</summary>
    /// <param name="uv">Left, bottom, right, top.</param>
    public void Rectangle(in Matrix4x4 toWorld, Rect rect, in Vector4 uv, Color32 color)
    {
        // The rows of the matrix are the item's axes and place, here already in clip space.
        var x = Vector4.Transform(Row(toWorld, 0), _view);
        var y = Vector4.Transform(Row(toWorld, 1), _view);
        var corner = Vector4.Transform(Row(toWorld, 3), _view) + x * rect.X + y * rect.Y;
        x *= rect.Width;
        y *= rect.Height;
        if (Outside(corner, x, y))
            return;
        var first = Quad();
        ref var v = ref _vertices[first];
        Put(ref v, corner, new(uv.X, uv.Y), color);
        Put(ref Unsafe.Add(ref v, 1), corner + y, new(uv.X, uv.W), color);
        Put(ref Unsafe.Add(ref v, 2), corner + x + y, new(uv.Z, uv.W), color);
        Put(ref Unsafe.Add(ref v, 3), corner + x, new(uv.Z, uv.Y), color);
    }

    /// <summary>Quads of four corners each, going round.</summary>
    /// <param name="tint">Premultiplied; multiplied into every corner.</param>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public void Quads(ReadOnlySpan<Vertex> corners, in Matrix4x4 toWorld, Color32 tint)
    {
        var toClip = toWorld * _view;
        for (var i = 0; i + 3 < corners.Length; i += 4)
        {
            var first = Quad();
            for (var k = 0; k < 4; k++)
                Put(ref _vertices[first + k], corners[i + k], toClip, tint);
        }
    }

    public void Quads(ReadOnlySpan<Vertex> corners, in Matrix4x4 toWorld) => Quads(corners, toWorld, Color.White);

    /// <summary>Triangles by the numbers of their corners.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public void Triangles(ReadOnlySpan<Vertex> corners, ReadOnlySpan<ushort> triangles, in Matrix4x4 toWorld, Color32 tint)
    {
        var toClip = toWorld * _view;
        MakeRoom(corners.Length);
        var first = _vertexCount;
        for (var i = 0; i < corners.Length; i++)
            Put(ref _vertices[first + i], corners[i], toClip, tint);
        _vertexCount += corners.Length;
        while (_indexCount + triangles.Length > _indices.Length)
            Array.Resize(ref _indices, _indices.Length * 2);
        foreach (var corner in triangles)
            _indices[_indexCount++] = (ushort)(first + corner);
    }

    public void Triangles(ReadOnlySpan<Vertex> corners, ReadOnlySpan<ushort> triangles, in Matrix4x4 toWorld) =>
        Triangles(corners, triangles, toWorld, Color.White);

    /// <summary>
    /// From the next <see cref="Use"/> on, clips drawing to a rectangle in an item's plane, in addition to the current clips.
    /// </summary>
    /// <param name="softness">Width of the fading edges in units: left and right, bottom and top.</param>
    public void PushClip(in Matrix4x4 toWorld, Rect rect, Vector2 softness = default)
    {
        _clips.Push((_clip, _clipRow != 0));
        var pixels = PixelsOf(toWorld, rect);
        var scale = new Vector2(
            rect.Width > 0 ? (pixels.Z - pixels.X) / rect.Width : 1, rect.Height > 0 ? (pixels.W - pixels.Y) / rect.Height : 1);
        var area = new ClipArea(
            pixels, new Vector4(softness.X * scale.X, softness.Y * scale.Y, softness.X * scale.X, softness.Y * scale.Y));
        SetClip(_clipRow == 0 ? area : _clip.Within(area), true);
    }

    public void PopClip()
    {
        var (area, on) = _clips.Pop();
        SetClip(area, on);
    }

    /// <summary>The smallest upright rectangle of the window around a rectangle of an item's plane: left, bottom, right, top.</summary>
    public Vector4 PixelsOf(in Matrix4x4 toWorld, Rect rect)
    {
        var toClip = toWorld * _view;
        Vector2 min = new(float.MaxValue), max = new(float.MinValue), half = new(Camera.PixelWidth / 2f, Camera.PixelHeight / 2f);
        foreach (var corner in (ReadOnlySpan<Vector2>)[rect.Min, rect.Max, new(rect.X, rect.Max.Y), new(rect.Max.X, rect.Y)])
        {
            var p = Vector4.Transform(new Vector3(corner, 0), toClip);
            var at = (new Vector2(p.X, p.Y) / MathF.Max(p.W, 1e-6f) + Vector2.One) * half;
            (min, max) = (Vector2.Min(min, at), Vector2.Max(max, at));
        }
        return new(min.X, min.Y, max.X, max.Y);
    }

    internal void Begin(Camera camera)
    {
        Camera = camera;
        _view = camera.ViewProjection;
        Unclip();
    }

    /// <summary>Prepares for the next unit: the clips above its item hold for it, whatever the last one left behind.</summary>
    internal void Enter(SceneNode node)
    {
        Overlay = null;
        _isFogged = Fog.Current != null;
        if (_isFogged)
            MixFog(Fog.Current!.Value, node.Item.Transform.Position);
        if (Drawing.Clippers == 0)
        {
            if (_clipRow != 0)
                Unclip();
            return;
        }
        var parent = node.Item.Transform.Parent;
        if (ReferenceEquals(parent, _clippedParent) && _clips.Count == 0)
            return;
        Unclip();
        _clippedParent = parent;
        ClipBy(parent);
        _clips.Clear();
    }

    /// <summary>Sends everything to the GPU.</summary>
    internal void Submit()
    {
        EndBatch();
        if (_batches.Count > 0)
        {
            var gpu = Engine.Host.Gpu;
            _rows.Send(gpu);
            gpu.Draw(_vertices.AsSpan(0, _vertexCount), _indices.AsSpan(0, _indexCount), CollectionsMarshal.AsSpan(_batches));
        }
        _batches.Clear();
        _vertexCount = _indexCount = _batchStart = 0;
    }

    internal void Reset()
    {
        _batches.Clear();
        _vertexCount = _indexCount = _batchStart = _picture = _glyphs = _pattern = 0;
        _rows.Clear();
        Unclip();
        _plain = null;
    }

    private Texture Plain => _plain.Live() ?? (_plain = new(1, 1, (byte[])[255, 255, 255, 255], readable: true) { Name = "Plain" });

    private void MixFog(Fog fog, Vector3 at)
    {
        const float shades = 32; // each takes a row
        if (_fog == null)
            _fog = new(Shader.Find("Widgets/TransparentColoured")!) { Name = "Fog" };
        _fog.Set("_FillColor", fog.Color);
        _fog.Set("_FillColorAmount", MathF.Round(fog.At(Vector3.Transform(at, Camera.WorldToCamera).Z) * shades) / shades);
    }

    private void ClipBy(Transform? parent)
    {
        if (parent == null)
            return;
        ClipBy(parent.Parent); // the outermost first
        foreach (var node in parent.Item.Nodes)
        {
            if (node is IClips clips && node.Running)
                clips.Clip(this);
        }
    }

    private void Unclip()
    {
        _clip = default;
        _clipRow = 0;
        _clippedParent = null;
        _clips.Clear();
    }

    /// <summary>Room for four corners and their two triangles; gives the number of the first.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private int Quad()
    {
        MakeRoom(4);
        if (_indexCount + 6 > _indices.Length)
            Array.Resize(ref _indices, _indices.Length * 2);
        var first = _vertexCount;
        _vertexCount += 4;
        ref var index = ref _indices[_indexCount];
        index = Unsafe.Add(ref index, 3) = (ushort)first;
        Unsafe.Add(ref index, 1) = (ushort)(first + 1);
        Unsafe.Add(ref index, 2) = Unsafe.Add(ref index, 4) = (ushort)(first + 2);
        Unsafe.Add(ref index, 5) = (ushort)(first + 3);
        _indexCount += 6;
        return first;
    }

    private void MakeRoom(int vertices)
    {
        if (_vertexCount + vertices > MostVertices)
            Submit();
        if (_vertexCount + vertices > _vertices.Length)
            Array.Resize(ref _vertices, Math.Min(MostVertices, Math.Max(_vertexCount + vertices, _vertices.Length * 2)));
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private void Put(ref GpuVertex v, Vector4 position, Vector2 uv, Color32 color) =>
        (v.Position, v.Uv, v.Color, v.Brush) = (position, uv, color, _brush);

    private void Put(ref GpuVertex to, in Vertex from, in Matrix4x4 toClip, Color32 tint)
    {
        var c = from.Color;
        if (tint != White)
            c = new((byte)(c.R * tint.R / 255), (byte)(c.G * tint.G / 255), (byte)(c.B * tint.B / 255), (byte)(c.A * tint.A / 255));
        Put(ref to, Vector4.Transform(from.Position, toClip), from.Uv, c);
    }

    private static Texture? TextureOf(Material? material, PropertyBlock? over, int id)
    {
        var laidOver = over?.GetTexture(id);
        return laidOver != null || material == null ? laidOver : material.GetTexture(id);
    }

    private static Vector4 Row(in Matrix4x4 m, int i) => Unsafe.Add(ref Unsafe.As<Matrix4x4, Vector4>(ref Unsafe.AsRef(in m)), i);

    /// <summary>Whether a parallelogram is completely outside one side of the view.</summary>
    private static bool Outside(Vector4 corner, Vector4 x, Vector4 y)
    {
        var middle = corner + (x + y) / 2;
        var reach = (Vector4.Abs(x) + Vector4.Abs(y)) / 2;
        var edge = middle.W + reach.W;
        return MathF.Abs(middle.X) - reach.X > edge || MathF.Abs(middle.Y) - reach.Y > edge;
    }

    private void Bind(ref int slot, int texture)
    {
        if (slot == texture)
            return;
        if (slot != 0)
            EndBatch();
        slot = texture;
    }

    private void EndBatch()
    {
        if (_indexCount > _batchStart)
            _batches.Add(new(_batchStart, _indexCount - _batchStart, _picture, _glyphs, _pattern));
        _batchStart = _indexCount;
    }

    private byte EffectRowOf(Material material, PropertyBlock? over)
    {
        var row = material.Values.Row;
        over?.LayOver(ref row);
        if (material.Shader.NeedsFrame)
            row[0] = Frame;
        else if (material.Shader.NeedsTime)
            row[0] = new(Time.Now);
        if (!_rows.TryFind(row, out var number))
        {
            StartRowsAnew();
            SetClip(_clip, _clipRow != 0);
            _rows.TryFind(row, out number);
        }
        return number;
    }

    private void SetClip(in ClipArea area, bool on)
    {
        _clip = area;
        _clipRow = 0;
        if (on && !_rows.TryFind(area, out _clipRow))
        {
            StartRowsAnew();
            _rows.TryFind(area, out _clipRow);
        }
    }

    /// <summary>Called when no parameter row is free: submits everything that uses them, and starts again with the first row.</summary>
    private void StartRowsAnew()
    {
        Submit();
        _rows.Clear();
    }
}
