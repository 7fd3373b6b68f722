using System.Numerics;

namespace Enginekit.Platform;

/// <summary>
/// What draws. Pixels are four bytes, premultiplied, the top row first. Colours are premultiplied everywhere, and stored alpha 0
/// adds light, so there is one blend state for all.
/// </summary>
public interface IGpu
{
    /// <summary>Gives the texture's number, never 0.</summary>
    /// <param name="levels">How many versions follow each other in the pixels, each half as large as the one before.</param>
    int AddTexture(int width, int height, ReadOnlySpan<byte> pixels, int levels);

    /// <summary>A texture whose pixels are decoded when they are seen, and may be let go when they are not.</summary>
    int AddTexture(PictureFile file);

    /// <summary>Says that a texture may soon be seen.</summary>
    void Warm(int texture)
    {
    }

    /// <summary>Changes a part of a texture that is no <see cref="TextureUse.Picture"/>.</summary>
    void ChangeTexture(int texture, int x, int y, int width, int height, ReadOnlySpan<byte> pixels);

    void DropTexture(int texture);

    void Clear(Color color);

    /// <summary>Stores rows of parameters, <see cref="GpuVertex.RowLength"/> values each, which the vertices name by number.</summary>
    void SetRows(int first, ReadOnlySpan<Vector4> rows);

    /// <summary>What is drawn may wait for the end of the frame, when it is known what hides it.</summary>
    void Draw(ReadOnlySpan<GpuVertex> vertices, ReadOnlySpan<ushort> indices, ReadOnlySpan<GpuBatch> batches);

    /// <param name="now">Seconds since the start.</param>
    void EndFrame(double now)
    {
    }

    /// <summary>Copies the window's content into <paramref name="pixels"/>, the top row first.</summary>
    void Capture(int width, int height, Span<byte> pixels);
}

/// <summary>Triangles that are drawn with the same three pages.</summary>
public readonly record struct GpuBatch(int FirstIndex, int Count, int Picture, int Glyphs, int Pattern);
