using System.Numerics;

namespace Enginekit.Platform.Headless;

/// <summary>Draws nothing and counts what it was given.</summary>
public sealed class HeadlessGpu : IGpu
{
    private int _lastTexture;

    /// <summary>Draw calls, corners and clears since <see cref="Reset"/>.</summary>
    public int DrawCalls { get; private set; }
    public int Vertices { get; private set; }
    public int Clears { get; private set; }

    /// <summary>Textures that have been made and not dropped.</summary>
    public int Textures { get; private set; }

    /// <summary>Called for each batch list, for tests that look at what is drawn.</summary>
    public BatchWatcher? Watch { get; set; }

    public delegate void BatchWatcher(ReadOnlySpan<GpuVertex> vertices, ReadOnlySpan<ushort> indices, ReadOnlySpan<GpuBatch> batches);

    public void Reset() => DrawCalls = Vertices = Clears = 0;

    public int AddTexture(int width, int height, ReadOnlySpan<byte> pixels, int levels, bool needsTwoChannels)
    {
        Textures++;
        return ++_lastTexture;
    }

    public int AddTexture(PictureFile file) => AddTexture(file.Width, file.Height, [], levels: 1, needsTwoChannels: false);

    public void ChangeTexture(int texture, int x, int y, int width, int height, ReadOnlySpan<byte> pixels)
    {
    }

    public void DropTexture(int texture) => Textures--;

    public void Clear(Color color) => Clears++;

    public void SetRows(int first, ReadOnlySpan<Vector4> rows)
    {
    }

    public void Draw(ReadOnlySpan<GpuVertex> vertices, ReadOnlySpan<ushort> indices, ReadOnlySpan<GpuBatch> batches)
    {
        DrawCalls += batches.Length;
        Vertices += vertices.Length;
        Watch?.Invoke(vertices, indices, batches);
    }

    public void Capture(int width, int height, Span<byte> pixels) => pixels.Clear();
}
