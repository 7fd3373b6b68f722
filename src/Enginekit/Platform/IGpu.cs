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
    /// <param name="needsTwoChannels">Only red and green are read, so the others take no memory.</param>
    int AddTexture(int width, int height, ReadOnlySpan<byte> pixels, int levels, bool needsTwoChannels);

    /// <summary>Adds a texture whose pixels are decoded when it is visible, and may be released when it isn't.</summary>
    int AddTexture(PictureFile file);

    /// <summary>Announces that a texture may soon be visible.</summary>
    void Warm(int texture)
    {
    }

    /// <summary>Fills a part of a texture that is no <see cref="TextureUse.Picture"/>, and from which nothing has been drawn yet.</summary>
    void ChangeTexture(int texture, int x, int y, int width, int height, ReadOnlySpan<byte> pixels);

    void DropTexture(int texture);

    void Clear(Color color);

    /// <summary>Stores rows of parameters, <see cref="GpuVertex.RowLength"/> values each, which the vertices name by number.</summary>
    void SetRows(int first, ReadOnlySpan<Vector4> rows);

    /// <summary>Drawing may be deferred to the end of the frame, when hidden parts can be skipped.</summary>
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
