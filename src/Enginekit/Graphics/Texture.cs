using System.Runtime.InteropServices;
using Enginekit.Platform;

namespace Enginekit;

/// <summary>A picture that can be drawn. It reaches the GPU when it is first used; one from a file stays there until it is seen.</summary>
public sealed class Texture : SceneObject
{
    private static readonly HashSet<Texture> Sent = new(ReferenceEqualityComparer.Instance);

    private readonly TextureUse _use;
    private Memory<byte> _pixels; // premultiplied, top row first; smaller versions may follow
    private PixelMemory? _owner; // of the pixels, if they lie outside the managed heap
    private PictureFile? _file; // the source of the pixels until they are changed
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
        Width = width;
        Height = height;
        Readable = readable;
        _pixels = pixels;
        _use = use;
    }

    internal Texture(PictureFile file, bool readable)
        : this(file.Width, file.Height, default, readable) => (_file, Name) = (file, file.Name);

    public int Width { get; }
    public int Height { get; }

    /// <summary>Whether the pixels can be read and changed. Atlas pages are not readable.</summary>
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

    /// <summary>Gets it ready on another thread, so that the frame that first shows it has less to do.</summary>
    public void SendAhead() => Engine.Host.Gpu.Warm(Id);

    /// <summary>All pixels, row 0 at the bottom.</summary>
    public Color32[] GetPixels()
    {
        var from = Pixels();
        var to = new Color32[Width * Height];
        for (var i = 0; i < to.Length; i++)
        {
            var at = ((Height - 1 - i / Width) * Width + i % Width) * 4;
            int a = from[at + 3];
            to[i] = a == 0
                ? default
                : new(
                    (byte)Math.Min(255, from[at] * 255 / a), (byte)Math.Min(255, from[at + 1] * 255 / a),
                    (byte)Math.Min(255, from[at + 2] * 255 / a), (byte)a);
        }
        return to;
    }

    /// <summary>
    /// The smallest part that holds all pixels which aren't transparent, from the top left; null if there are none. Keeps no pixels for it.
    /// </summary>
    public Rect? FindVisiblePart()
    {
        using var passing = _file == null ? null : new PixelMemory(Width * Height * 4);
        _file?.Read(passing!.GetSpan(), blueFirst: false);
        var pixels = MemoryMarshal.Cast<byte, uint>(passing == null ? Pixels() : passing.GetSpan());
        const uint leastSeen = 1 << 24; // alpha is the last byte
        var (left, right, top, bottom) = (Width, -1, Height, -1);
        for (var y = 0; y < Height; y++)
        {
            var row = pixels.Slice(y * Width, Width);
            if (row.IndexOfAnyInRange(leastSeen, uint.MaxValue) is >= 0 and var first)
                (left, right, top, bottom) =
                    (Math.Min(left, first), Math.Max(right, row.LastIndexOfAnyInRange(leastSeen, uint.MaxValue)), Math.Min(top, y), y);
        }
        return right < 0 ? null : new Rect(left, top, right - left + 1, bottom - top + 1);
    }

    /// <summary>Sets all pixels, row 0 at the bottom; seen after <see cref="Apply"/>.</summary>
    public void SetPixels(ReadOnlySpan<Color32> pixels)
    {
        if (pixels.Length != Width * Height)
            throw new ArgumentException($"{this} has {Width * Height} pixels, not {pixels.Length}.");
        var to = Pixels();
        _file = null;
        for (var i = 0; i < pixels.Length; i++)
        {
            var at = ((Height - 1 - i / Width) * Width + i % Width) * 4;
            var c = pixels[i].Premultiplied();
            (to[at], to[at + 1], to[at + 2], to[at + 3]) = (c.R, c.G, c.B, c.A);
        }
    }

    public void Apply()
    {
        _changed = true;
        _hasLevels = false;
    }

    /// <summary>A transparent picture that only ever changes on the GPU.</summary>
    internal static Texture NewPage(int width, int height)
    {
        var pixels = new PixelMemory(width * height * 4);
        return new(width, height, pixels.Memory, readable: false, TextureUse.Glyphs) { _owner = pixels };
    }

    /// <summary>Begins to decode it before there is a GPU.</summary>
    internal void DecodeAhead() => _file?.DecodeAhead();

    /// <summary>
    /// Changes a part at once: <paramref name="pixels"/> are premultiplied, the top row first, and so is <paramref name="y"/>.
    /// </summary>
    internal void Change(int x, int y, int width, int height, ReadOnlySpan<byte> pixels) =>
        Engine.Host.Gpu.ChangeTexture(Id, x, y, width, height, pixels);

    /// <summary>Takes all textures off the GPU, which may outlive the engine.</summary>
    internal static void Reset()
    {
        foreach (var texture in Sent)
        {
            texture._gpu!.DropTexture(texture._id);
            texture._gpu = null;
        }
        Sent.Clear();
    }

    protected override void Release()
    {
        if (Sent.Remove(this))
            _gpu!.DropTexture(_id);
        _file?.Abandon();
        _gpu = null;
        _file = null;
        Forget();
    }

    private Span<byte> Pixels()
    {
        if (Readable && _pixels.IsEmpty && _file != null)
            _file.Read((_pixels = new byte[Width * Height * 4]).Span, blueFirst: false);
        return Readable && !_pixels.IsEmpty ? _pixels.Span : throw new InvalidOperationException($"The pixels of {this} can't be read.");
    }

    private void Upload()
    {
        MustLive();
        var gpu = Engine.Host.Gpu;
        var levels = _file == null ? MakeLevels() : 0;
        if (ReferenceEquals(_gpu, gpu))
            gpu.DropTexture(_id);
        _id = _file != null ? gpu.AddTexture(_file) : gpu.AddTexture(Width, Height, _pixels.Span, levels, _use == TextureUse.Glyphs);
        _gpu = gpu;
        Sent.Add(this);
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
