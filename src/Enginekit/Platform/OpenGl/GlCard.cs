using System.Numerics;

namespace Enginekit.Platform.OpenGl;

/// <summary>
/// The graphics card: draws on a sheet that keeps its pixels from frame to frame. The sheet has its top row first, like a window, so that
/// showing it is a plain copy. Everything on the card is lost with the window's context.
/// </summary>
internal sealed unsafe class GlCard
{
    private const uint PictureSlot = 0, GlyphSlot = 1, PatternSlot = 2, RowSlot = 3, UploadSlot = 4;

    private readonly Gl _gl;
    private readonly GlPrograms _programs;
    private readonly uint _rows, _frame;
    private readonly uint[] _levels = new uint[CardCall.AnyLevel + 1]; // the samplers that read them
    private uint _sheet, _copy, _copyFrame;
    private int _width, _height;
    private bool _isDirect;

    public GlCard(Gl gl)
    {
        _gl = gl;
        _programs = new(gl);
        for (var level = 0; level < _levels.Length; level++)
            _levels[level] = NewSampler(level == 0 ? Gl.Linear : Gl.LinearMipmapNearest, Gl.Linear);
        for (var level = 1u; level < CardCall.AnyLevel; level++)
        {
            gl.SamplerParameteri(_levels[level], Gl.MinLod, level);
            gl.SamplerParameteri(_levels[level], Gl.MaxLod, level);
        }
        gl.BindSampler(GlyphSlot, _levels[0]);
        gl.BindSampler(PatternSlot, NewSampler(Gl.LinearMipmapLinear, Gl.Linear));
        gl.BindSampler(RowSlot, NewSampler(Gl.Nearest, Gl.Nearest));
        gl.BlendFunc(Gl.One, Gl.OneMinusSourceAlpha);
        _rows = NewTexture(levels: 1);
        gl.TexImage2D(Gl.Texture2D, 0, Gl.Rgba32F, GpuVertex.RowLength, GpuVertex.Rows, 0, Gl.Rgba, Gl.Float, null);
        Bind(RowSlot, _rows);
        MakeBuffers();
        uint frame;
        gl.GenFramebuffers(1, &frame);
        gl.BindFramebuffer(Gl.Framebuffer, _frame = frame);
    }

    /// <param name="levels">How many versions follow each other in the pixels, each half as large as the one before.</param>
    /// <param name="kept">The channels that the card keeps.</param>
    /// <param name="given">
    /// The order of the pixels' channels. Software drivers draw faster what has the window's own, with blue first.
    /// </param>
    public uint AddTexture(int width, int height, ReadOnlySpan<byte> pixels, int levels, uint kept, uint given)
    {
        var texture = NewTexture(levels);
        for (var level = 0; level < levels; level++)
        {
            fixed (byte* at = pixels)
                _gl.TexImage2D(Gl.Texture2D, level, kept, width, height, 0, given, Gl.UnsignedByte, at);
            pixels = pixels[(width * height * 4)..];
            (width, height) = (Math.Max(1, width / 2), Math.Max(1, height / 2));
        }
        return texture;
    }

    public void ChangeTexture(uint texture, int x, int y, int width, int height, ReadOnlySpan<byte> pixels)
    {
        Bind(UploadSlot, texture);
        fixed (byte* at = pixels)
            _gl.TexSubImage2D(Gl.Texture2D, 0, x, y, width, height, Gl.Rgba, Gl.UnsignedByte, at);
    }

    public void DropTexture(uint texture) => _gl.DeleteTextures(1, &texture);

    public void SetRows(int first, ReadOnlySpan<Vector4> rows)
    {
        Bind(UploadSlot, _rows);
        fixed (Vector4* at = rows)
            _gl.TexSubImage2D(Gl.Texture2D, 0, 0, first, GpuVertex.RowLength, rows.Length / GpuVertex.RowLength, Gl.Rgba, Gl.Float, at);
    }

    /// <summary>What the sheet held is lost.</summary>
    public void Resize(int width, int height)
    {
        (_width, _height) = (width, height);
        DropTexture(_sheet);
        DropCopy();
        _sheet = NewSheet();
        _gl.FramebufferTexture2D(Gl.Framebuffer, Gl.ColorAttachment, Gl.Texture2D, _sheet, 0);
        _gl.Viewport(0, 0, width, height);
        Clear(Color.Black);
    }

    /// <summary>Copies rectangles of the sheet to a second one of the same size, or back. They count from the top row.</summary>
    public void CopySheet(List<(int Left, int Top, int Right, int Bottom)> parts, bool back)
    {
        if (_copy == 0)
        {
            uint frame;
            _gl.GenFramebuffers(1, &frame);
            _gl.BindFramebuffer(Gl.Framebuffer, _copyFrame = frame);
            _gl.FramebufferTexture2D(Gl.Framebuffer, Gl.ColorAttachment, Gl.Texture2D, _copy = NewSheet(), 0);
        }
        _gl.BindFramebuffer(Gl.ReadFramebuffer, back ? _copyFrame : _frame);
        _gl.BindFramebuffer(Gl.DrawFramebuffer, back ? _frame : _copyFrame);
        foreach (var (left, top, right, bottom) in parts)
            _gl.BlitFramebuffer(left, top, right, bottom, left, top, right, bottom, Gl.ColorBufferBit, Gl.Nearest);
        DrawDirectly(_isDirect);
    }

    public void DropCopy()
    {
        if (_copy == 0)
            return;
        var frame = _copyFrame;
        _gl.DeleteFramebuffers(1, &frame);
        DropTexture(_copy);
        _copy = 0;
    }

    /// <summary>
    /// Draws directly into the window instead of the offscreen buffer, like a minimal program. Benchmarks compare the game with that.
    /// </summary>
    public void DrawDirectly(bool on) => _gl.BindFramebuffer(Gl.Framebuffer, (_isDirect = on) ? 0 : _frame);

    /// <summary>Copies the offscreen buffer into the window.</summary>
    /// <param name="swap">Swaps the window's buffers. Some systems require the window to be the bound framebuffer then.</param>
    public void Show(Action swap)
    {
        _gl.BindFramebuffer(Gl.DrawFramebuffer, 0);
        if (!_isDirect)
            _gl.BlitFramebuffer(0, 0, _width, _height, 0, _height, _width, 0, Gl.ColorBufferBit, Gl.Nearest);
        swap();
        DrawDirectly(_isDirect);
    }

    public void Clear(Color color)
    {
        var c = color.Premultiplied();
        _gl.ClearColor(c.R / 255f, c.G / 255f, c.B / 255f, 1);
        _gl.Clear(Gl.ColorBufferBit);
    }

    public void Draw(ReadOnlySpan<GpuVertex> vertices, ReadOnlySpan<int> indices, ReadOnlySpan<CardCall> calls)
    {
        // New buffers each time, so that the driver need not wait for calls that still read the old ones.
        fixed (GpuVertex* at = vertices)
            _gl.BufferData(Gl.ArrayBuffer, vertices.Length * sizeof(GpuVertex), at, Gl.StreamDraw);
        fixed (int* at = indices)
            _gl.BufferData(Gl.ElementArrayBuffer, indices.Length * sizeof(int), at, Gl.StreamDraw);
        foreach (ref readonly var call in calls)
        {
            _programs.Use(call.Needs, call.Effect);
            ((call.Needs & Needs.Blending) != 0 ? _gl.Enable : _gl.Disable)(Gl.Blend);
            _gl.BindSampler(PictureSlot, _levels[call.Level]);
            Bind(PictureSlot, call.Picture);
            Bind(GlyphSlot, call.Glyphs);
            Bind(PatternSlot, call.Pattern);
            _gl.DrawElements(Gl.Triangles, call.Count, Gl.UnsignedInt, call.FirstIndex * sizeof(int));
        }
    }

    /// <summary>The top row first, and opaque.</summary>
    public void Capture(int width, int height, Span<byte> pixels)
    {
        fixed (byte* at = pixels[..(width * height * 4)])
            _gl.ReadPixels(0, 0, width, height, Gl.Rgba, Gl.UnsignedByte, at);
        for (var alpha = 3; alpha < pixels.Length; alpha += 4)
            pixels[alpha] = 255;
    }

    private void Bind(uint slot, uint texture)
    {
        if (texture == 0)
            return;
        _gl.ActiveTexture(Gl.Texture0 + slot);
        _gl.BindTexture(Gl.Texture2D, texture);
    }

    private uint NewTexture(int levels)
    {
        uint texture;
        _gl.GenTextures(1, &texture);
        Bind(UploadSlot, texture);
        _gl.TexParameteri(Gl.Texture2D, Gl.MaxLevel, levels - 1);
        if (levels == 1)
            _gl.TexParameteri(Gl.Texture2D, Gl.MinFilter, (int)Gl.Linear); // or the driver makes room for more
        return texture;
    }

    private uint NewSheet()
    {
        var texture = NewTexture(levels: 1);
        _gl.TexImage2D(Gl.Texture2D, 0, Gl.Rgba, _width, _height, 0, Gl.Bgra, Gl.UnsignedByte, null);
        return texture;
    }

    private uint NewSampler(uint smaller, uint larger)
    {
        uint sampler;
        _gl.GenSamplers(1, &sampler);
        _gl.SamplerParameteri(sampler, Gl.MinFilter, smaller);
        _gl.SamplerParameteri(sampler, Gl.MagFilter, larger);
        _gl.SamplerParameteri(sampler, Gl.WrapS, Gl.ClampToEdge);
        _gl.SamplerParameteri(sampler, Gl.WrapT, Gl.ClampToEdge);
        return sampler;
    }

    private void MakeBuffers()
    {
        var names = stackalloc uint[2];
        _gl.GenVertexArrays(1, names);
        _gl.BindVertexArray(names[0]);
        _gl.GenBuffers(2, names);
        _gl.BindBuffer(Gl.ArrayBuffer, names[0]);
        _gl.BindBuffer(Gl.ElementArrayBuffer, names[1]);
        Attribute(0, 4, Gl.Float, normalised: false, 0);
        Attribute(1, 2, Gl.Float, normalised: false, 16);
        Attribute(2, 4, Gl.UnsignedByte, normalised: true, 24);
        Attribute(3, 4, Gl.UnsignedByte, normalised: false, 28);
    }

    private void Attribute(uint index, int size, uint type, bool normalised, int offset)
    {
        _gl.VertexAttribPointer(index, size, type, (byte)(normalised ? 1 : 0), sizeof(GpuVertex), offset);
        _gl.EnableVertexAttribArray(index);
    }
}
