using System.Buffers.Binary;
using SkiaSharp;

namespace Enginekit.Platform;

/// <summary>A picture that stays in its file, and is decoded whenever its pixels are wanted.</summary>
public sealed class PictureFile
{
    private readonly Func<Stream> _open;
    private Task<DecodedPicture>? _ahead;

    /// <param name="open">Is called again for each decoding, on any thread.</param>
    internal PictureFile(int width, int height, string name, Func<Stream> open)
    {
        Width = width;
        Height = height;
        Name = name;
        _open = open;
    }

    public string Name { get; }

    public int Width { get; }

    public int Height { get; }

    internal bool IsReady => _ahead is { IsCompleted: true };

    /// <summary>Reads the size of a PNG, JPEG or WebP picture; null if it is none.</summary>
    /// <param name="open">Is called again for each decoding, on any thread.</param>
    internal static PictureFile? Open(string name, Func<Stream> open)
    {
        using var stream = open();
        Span<byte> start = stackalloc byte[24];
        if (stream.ReadAtLeast(start, start.Length, throwOnEndOfStream: false) == start.Length
            && start[1..].StartsWith("PNG\r\n\u001A\n"u8))
            return new(BinaryPrimitives.ReadInt32BigEndian(start[16..]), BinaryPrimitives.ReadInt32BigEndian(start[20..]), name, open);
        using var other = open();
        using var codec = SKCodec.Create(other);
        return codec == null ? null : new(codec.Info.Width, codec.Info.Height, name, open);
    }

    internal void DecodeAhead() => _ahead ??= Task.Run(Decode);

    /// <summary>Waits for the pixels if they are being decoded. The caller must dispose of them.</summary>
    internal DecodedPicture Take()
    {
        var ahead = _ahead;
        _ahead = null;
        return ahead == null ? Decode() : ahead.GetAwaiter().GetResult();
    }

    /// <summary>Discards the pixels that were decoded in advance.</summary>
    internal void Abandon()
    {
        _ahead?.ContinueWith(static decoded => decoded.Result.Dispose(), TaskScheduler.Default);
        _ahead = null;
    }

    /// <summary>Premultiplied, the top row first. A file that can't be read any more is logged and leaves them as they are.</summary>
    internal unsafe void Read(Span<byte> pixels, bool blueFirst)
    {
        try
        {
            using var stream = _open();
            using var codec = SKCodec.Create(stream);
            var info = new SKImageInfo(Width, Height, blueFirst ? SKColorType.Bgra8888 : SKColorType.Rgba8888, SKAlphaType.Premul);
            fixed (byte* to = pixels[..info.BytesSize])
            {
                if (codec?.GetPixels(info, (nint)to) is not (SKCodecResult.Success or SKCodecResult.IncompleteInput))
                    Log.Error($"The picture {Name} is damaged.");
            }
        }
        catch (ObjectDisposedException)
        {
            // Its package has been unloaded while it was decoded ahead.
        }
        catch (Exception e) when (e is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            Log.Error($"The picture {Name} can't be read: {e.Message}");
        }
    }

    private DecodedPicture Decode()
    {
        var memory = new PixelMemory(PictureLevels.Size(Width, Height, out var levels));
        Read(memory.GetSpan(), blueFirst: true);
        PictureLevels.Fill(memory.GetSpan(), Width, Height);
        return new(memory, levels, new(memory.GetSpan(), Width, Height));
    }
}

/// <summary>A picture with all its levels, blue first.</summary>
internal sealed record DecodedPicture(PixelMemory Pixels, int Levels, CoverMap Cover) : IDisposable
{
    public void Dispose() => ((IDisposable)Pixels).Dispose();
}
