using Enginekit.Platform;
using SkiaSharp;

namespace Enginekit;

/// <summary>A picture that can be drawn. It reaches the GPU when it is first used.</summary>
public sealed class Texture : SceneObject
{
    private readonly TextureUse _use;
    private Memory<byte> _pixels; // premultiplied, top row first; smaller versions may follow
    private PixelMemory? _owner; // of the pixels, if they lie outside the managed heap
    private bool _hasLevels;
    private IGpu? _gpu; // where it has been sent to
    private int _id;
    private bool _changed;

    /// <summary>An empty, transparent picture.</summary>
    public Texture(int width, int height) : this(width, height, new byte[width * height * 4], readable: true)
    {
    }

    internal Texture(int width, int height, Memory<byte> pixels, bool readable, TextureUse use = TextureUse.Picture)
    {
        (Width, Height, Readable, _pixels, _use) = (width, height, readable, pixels, use);
    }

    public int Width { get; }
    public int Height { get; }

    /// <summary>Whether the pixels stay in memory. Atlas pages are not readable.</summary>
    public bool Readable { get; }

    /// <summary>Pixels for one unit of the drawings it was made from; 0 for a picture that was not drawn for the screen.</summary>
    internal float DrawnScale { get; set; }

    /// <summary>The GPU's number of the texture.</summary>
    internal int Id
    {
        get
        {
            if (_changed || !ReferenceEquals(_gpu, Engine.Host.Gpu))
                Upload();
            return _id;
        }
    }

    /// <summary>Sends it to the GPU now, so that the frame that first shows it has less to do.</summary>
    public void SendAhead() => _ = Id;

    /// <summary>All pixels, row 0 at the bottom.</summary>
    public Color32[] GetPixels()
    {
        var from = Pixels();
        var to = new Color32[Width * Height];
        for (var i = 0; i < to.Length; i++)
        {
            var at = ((Height - 1 - i / Width) * Width + i % Width) * 4;
            int a = from[at + 3];
            to[i] = a == 0 ? default : new((byte)Math.Min(255, from[at] * 255 / a), (byte)Math.Min(255, from[at + 1] * 255 / a), (byte)Math.Min(255, from[at + 2] * 255 / a), (byte)a);
        }
        return to;
    }

    /// <summary>Sets all pixels, row 0 at the bottom; seen after <see cref="Apply"/>.</summary>
    public void SetPixels(ReadOnlySpan<Color32> pixels)
    {
        if (pixels.Length != Width * Height)
            throw new ArgumentException($"{this} has {Width * Height} pixels, not {pixels.Length}.");
        var to = Pixels();
        for (var i = 0; i < pixels.Length; i++)
        {
            var at = ((Height - 1 - i / Width) * Width + i % Width) * 4;
            var c = pixels[i].Premultiplied();
            (to[at], to[at + 1], to[at + 2], to[at + 3]) = (c.R, c.G, c.B, c.A);
        }
    }

    public void Apply() => (_changed, _hasLevels) = (true, false);

    /// <summary>A transparent picture that only ever changes on the GPU.</summary>
    internal static Texture NewPage(int width, int height)
    {
        var pixels = new PixelMemory(width * height * 4);
        return new(width, height, pixels.Memory, readable: false, TextureUse.Glyphs) { _owner = pixels };
    }

    /// <summary>Reads a PNG, JPEG or WebP picture; null if it is none.</summary>
    internal static unsafe Texture? Decode(ReadOnlySpan<byte> file, bool readable, TextureUse use = TextureUse.Picture)
    {
        fixed (byte* start = file)
        {
            using var data = SKData.Create((nint)start, file.Length);
            using var codec = SKCodec.Create(data);
            if (codec is null)
                return null;
            var info = new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
            var pixels = new PixelMemory(use == TextureUse.Picture ? PictureLevels.Size(info.Width, info.Height, out _) : info.BytesSize);
            fixed (byte* to = pixels.GetSpan())
            {
                if (codec.GetPixels(info, (nint)to) is not (SKCodecResult.Success or SKCodecResult.IncompleteInput))
                    return null;
            }
            var texture = new Texture(info.Width, info.Height, pixels.Memory, readable, use) { _owner = pixels };
            texture.MakeLevels(); // here, since this may be a thread that has time
            return texture;
        }
    }

    /// <summary>Changes a part at once: <paramref name="pixels"/> are premultiplied, the top row first, and so is <paramref name="y"/>.</summary>
    internal void Change(int x, int y, int width, int height, ReadOnlySpan<byte> pixels) =>
        Engine.Host.Gpu.ChangeTexture(Id, x, y, width, height, pixels);

    protected override void Release()
    {
        if (_gpu is not null && ReferenceEquals(_gpu, Engine.Host.Gpu))
            _gpu.DropTexture(_id);
        _gpu = null;
        Forget();
    }

    private Span<byte> Pixels() =>
        Readable && !_pixels.IsEmpty ? _pixels.Span : throw new InvalidOperationException($"The pixels of {this} can't be read.");

    private void Upload()
    {
        MustLive();
        var gpu = Engine.Host.Gpu;
        var levels = MakeLevels();
        if (ReferenceEquals(_gpu, gpu))
            gpu.DropTexture(_id);
        (_gpu, _id) = (gpu, gpu.AddTexture(Width, Height, _pixels.Span, levels));
        _changed = false;
        if (!Readable)
            Forget();
    }

    private void Forget()
    {
        _pixels = default;
        ((IDisposable?)_owner)?.Dispose();
        _owner = null;
    }

    /// <summary>Gives the number of versions that follow each other in the pixels.</summary>
    private int MakeLevels()
    {
        if (_use != TextureUse.Picture || _pixels.IsEmpty)
            return 1;
        var size = PictureLevels.Size(Width, Height, out var count);
        if (_pixels.Length < size)
        {
            var longer = new byte[size];
            _pixels.CopyTo(longer);
            _pixels = longer;
        }
        if (!_hasLevels)
            PictureLevels.Fill(_pixels.Span, Width, Height);
        _hasLevels = true;
        return count;
    }
}
