/*
 * Turns batches of triangles into OpenGL calls through raylib's Rlgl. Draw sets the state, fills
 * the next of the vertex buffers, and for each batch picks the program of its level and binds its
 * textures. Values set by SetRows lie in a texture of floats that stays in slot 3 for all batches.
 * The programs of higher levels are compiled when a batch first asks for them. All of it, Dispose
 * too, needs the window's OpenGL context on the calling thread.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Enginekit.Platform.Raylib;

/// <summary>Draws with one shader, one blend state and vertex buffers that take turns, so that none is written while it is being read.</summary>
internal sealed unsafe class RaylibGpu : IGpu, IDisposable
{
    private const int Buffers = 16; // each camera fills one or more in every frame
    /// <summary>
    /// OpenGL's numbers for the types of vertex attributes; this byte is the unsigned one.
    /// </summary>
    private const int GlFloat = 0x1406, GlByte = 0x1401;

    private readonly uint _rows;
    /// <summary>
    /// Indexed by level, with null for those not needed yet.
    /// </summary>
    private readonly Program?[] _programs = new Program?[(int)ShaderLevel.Effects + 1];
    private readonly VertexBuffer[] _buffers = new VertexBuffer[Buffers];
    private int _next, _width, _height;

    public RaylibGpu()
    {
        Rlgl.SetBlendMode(BlendMode.Additive); // it remembers the mode of an earlier window and would not set the same again
        // Made at once, so that a driver that cannot compile it is noticed here and not in the
        // middle of a drawing.
        _programs[0] = new(ShaderLevel.Pictures);
        // Only makes room; the contents come with SetRows.
        _rows = Rlgl.LoadTexture(null, GpuVertex.RowLength, GpuVertex.Rows, PixelFormat.UncompressedR32G32B32A32, 1);
        Smooth(_rows, false);
        for (var i = 0; i < Buffers; i++)
            _buffers[i] = new();
    }

    public int AddTexture(int width, int height, ReadOnlySpan<byte> pixels, int levels)
    {
        uint id;
        // The levels follow each other in pixels, the largest first, with 4 bytes for each pixel:
        // 4 x 2 with all 3 levels is 8 + 2 + 1 = 11 pixels or 44 bytes.
        fixed (byte* at = pixels)
            id = Rlgl.LoadTexture(at, width, height, PixelFormat.UncompressedR8G8B8A8, levels);
        Smooth(id, levels > 1);
        return (int)id;
    }

    public void ChangeTexture(int texture, int x, int y, int width, int height, ReadOnlySpan<byte> pixels)
    {
        // Writes to the largest level only; smaller ones keep what they had.
        fixed (byte* at = pixels)
            Rlgl.UpdateTexture((uint)texture, x, y, width, height, PixelFormat.UncompressedR8G8B8A8, at);
    }

    public void DropTexture(int texture) => Rlgl.UnloadTexture((uint)texture);

    public void Clear(Color color)
    {
        // Premultiplied like all colours that the blend mode in SetState expects; the screen
        // itself is always opaque.
        var c = color.Premultiplied();
        Rlgl.ClearColor(c.R, c.G, c.B, 255);
        Rlgl.ClearScreenBuffers();
    }

    public void SetRows(int first, ReadOnlySpan<Vector4> rows)
    {
        // The length must be a multiple of RowLength: each such stretch replaces one line of the
        // texture, starting at line first.
        fixed (Vector4* at = rows)
            Rlgl.UpdateTexture(_rows, 0, first, GpuVertex.RowLength, rows.Length / GpuVertex.RowLength, PixelFormat.UncompressedR32G32B32A32, at);
    }

    public void Draw(ReadOnlySpan<GpuVertex> vertices, ReadOnlySpan<ushort> indices, ReadOnlySpan<GpuBatch> batches)
    {
        SetState();
        // Takes the buffers in turn, so one is written again only after 15 other drawings.
        var buffer = _buffers[_next++ % Buffers];
        buffer.Fill(vertices, indices);
        Program? used = null;
        foreach (var batch in batches)
        {
            // Neighbouring batches of the same level share the program without switching. The
            // first one always enables its own, as the shader is disabled at the end of each
            // drawing.
            var program = _programs[(int)batch.Level] ??= new(batch.Level);
            if (program != used)
                program.Use();
            used = program;
            Bind(0, batch.Picture);
            Bind(1, batch.Glyphs);
            Bind(2, batch.Pattern);
            // The null pointer makes FirstIndex a place in the index buffer that Fill left bound.
            Rlgl.DrawVertexArrayElements(batch.FirstIndex, batch.Count, null);
        }
        Rlgl.DisableVertexArray();
        Rlgl.DisableShader();
        // Texture calls act on the active slot, so later ones find the usual one.
        Rlgl.ActiveTextureSlot(0);
    }

    public void Capture(int width, int height, Span<byte> pixels)
    {
        var read = Rlgl.ReadScreenPixels(width, height);
        // Needs room for width * height * 4 bytes in pixels.
        new ReadOnlySpan<byte>(read, width * height * 4).CopyTo(pixels);
        // Raylib allocated the block with C's malloc family, so it goes back by C's free and not
        // through the garbage collector.
        NativeMemory.Free(read);
    }

    public void BeginFrame(int width, int height)
    {
        // The size is 0 x 0 at first, so the first frame sets the viewport.
        if ((width, height) == (_width, _height))
            return;
        (_width, _height) = (width, height);
        Rlgl.Viewport(0, 0, width, height);
    }

    public void Dispose()
    {
        // Textures from AddTexture are not tracked here; whoever added them returns them with
        // DropTexture.
        foreach (var buffer in _buffers)
            buffer.Dispose();
        Rlgl.UnloadTexture(_rows);
        foreach (var program in _programs)
            program?.Dispose();
    }

    private void SetState()
    {
        Rlgl.DisableBackfaceCulling(); // mirrored figures turn their backs
        Rlgl.DisableDepthTest();
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        Bind(3, (int)_rows);
    }

    private static void Bind(int slot, int texture)
    {
        Rlgl.ActiveTextureSlot(slot);
        Rlgl.EnableTexture((uint)texture);
    }

    private static void Smooth(uint texture, bool levels)
    {
        // The filter with levels also blends between two neighbouring levels; enlarging has no use
        // for them. Clamping keeps the colours of the opposite edge from seeping in.
        const int magFilter = 0x2800, minFilter = 0x2801, wrapS = 0x2802, wrapT = 0x2803;
        const int linear = 0x2601, linearLevels = 0x2703, clamped = 0x812F;
        Rlgl.TextureParameters(texture, minFilter, levels ? linearLevels : linear);
        Rlgl.TextureParameters(texture, magFilter, linear);
        Rlgl.TextureParameters(texture, wrapS, clamped);
        Rlgl.TextureParameters(texture, wrapT, clamped);
    }

    /// <summary>The shader with the branches of one level; made when something first needs it.</summary>
    private sealed class Program : IDisposable
    {
        /// <summary>
        /// The place of a name is its texture slot, and must match the numbers that Draw and
        /// SetState give to Bind.
        /// </summary>
        private static readonly string[] Samplers = ["picture", "glyphs", "pattern", "rows"];

        private readonly uint _id;

        public Program(ShaderLevel level)
        {
            using var vertex = new Utf8Buffer(Source("vertex.glsl"));
            // The source must contain this very line, or Replace changes nothing and every level
            // gets the same shader.
            using var fragment = new Utf8Buffer(Source("fragment.glsl").Replace("#define LEVEL 2", $"#define LEVEL {(int)level}"));
            _id = Rlgl.LoadShaderCode(vertex.AsPointer(), fragment.AsPointer());
            // Raylib falls back to its default shader when the code does not compile or link, so
            // that id counts as a failure too.
            if (_id == 0 || _id == Rlgl.GetShaderIdDefault())
                throw new PlatformNotSupportedException("The graphics driver lacks OpenGL 3.3.");
            // Uniforms are set in the enabled program, so this comes first.
            Rlgl.EnableShader(_id);
            for (var slot = 0; slot < Samplers.Length; slot++)
            {
                using var name = new Utf8Buffer(Samplers[slot]);
                var number = slot;
                // The place is negative if the shader of this level does not use the sampler,
                // since compilers drop unused ones.
                if (Rlgl.GetLocationUniform(_id, name.AsPointer()) is >= 0 and var place)
                    Rlgl.SetUniform(place, &number, (int)ShaderUniformDataType.Int, 1);
            }
        }

        public void Use() => Rlgl.EnableShader(_id);

        public void Dispose() => Rlgl.UnloadShaderProgram(_id);

        private static string Source(string name)
        {
            using var stream = typeof(RaylibGpu).Assembly.GetManifestResourceStream(name)!;
            return new StreamReader(stream).ReadToEnd();
        }
    }

    /// <summary>Corners and triangles of one drawing; grows with them.</summary>
    private sealed class VertexBuffer : IDisposable
    {
        private readonly uint _array = Rlgl.LoadVertexArray();
        private uint _vertices, _indices;
        private int _vertexRoom, _indexRoom;

        /// <summary>Leaves the buffer bound.</summary>
        public void Fill(ReadOnlySpan<GpuVertex> vertices, ReadOnlySpan<ushort> indices)
        {
            Rlgl.EnableVertexArray(_array);
            // Half as much again as needed, so that slow growth does not make a new buffer each
            // time: 5000 vertices make room for 7500.
            if (vertices.Length > _vertexRoom)
                MakeVertices(Math.Max(4096, vertices.Length * 3 / 2));
            if (indices.Length > _indexRoom)
                MakeIndices(Math.Max(8192, indices.Length * 3 / 2));
            fixed (GpuVertex* at = vertices)
                Rlgl.UpdateVertexBuffer(_vertices, at, vertices.Length * sizeof(GpuVertex), 0);
            fixed (ushort* at = indices)
                Rlgl.UpdateVertexBufferElements(_indices, at, indices.Length * sizeof(ushort), 0);
        }

        public void Dispose()
        {
            Rlgl.UnloadVertexArray(_array);
            // A buffer that was never filled still has the ids 0, which OpenGL ignores.
            Rlgl.UnloadVertexBuffer(_vertices);
            Rlgl.UnloadVertexBuffer(_indices);
        }

        private void MakeVertices(int room)
        {
            if (_vertices != 0)
                Rlgl.UnloadVertexBuffer(_vertices);
            _vertexRoom = room;
            _vertices = Rlgl.LoadVertexBuffer(null, room * sizeof(GpuVertex), true);
            // The attributes belong to the buffer bound at this moment, so each new buffer needs
            // them again, with the vertex array already enabled by Fill. The offsets must match
            // the fields of GpuVertex: 16 bytes, 8, 4 and 4. The third arrives in the shader as 0
            // to 1, the fourth as whole values from 0 to 255.
            Attribute(0, 4, GlFloat, false, 0);
            Attribute(1, 2, GlFloat, false, 16);
            Attribute(2, 4, GlByte, true, 24);
            Attribute(3, 4, GlByte, false, 28);
        }

        private void MakeIndices(int room)
        {
            if (_indices != 0)
                Rlgl.UnloadVertexBuffer(_indices);
            _indexRoom = room;
            // The enabled vertex array remembers this index buffer, so Draw has to bind only the
            // array.
            _indices = Rlgl.LoadVertexBufferElement(null, room * sizeof(ushort), true);
        }

        private static void Attribute(uint index, int size, int type, bool normalised, int offset)
        {
            Rlgl.SetVertexAttribute(index, size, type, normalised, sizeof(GpuVertex), offset);
            Rlgl.EnableVertexAttribute(index);
        }
    }
}
