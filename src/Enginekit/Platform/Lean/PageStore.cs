using Enginekit.Platform.OpenGl;

namespace Enginekit.Platform.Lean;

/// <summary>
/// Keeps the pages that are being drawn on the graphics card, in the sizes that are needed, and a few that were drawn recently.
/// All others stay in their files.
/// </summary>
internal sealed class PageStore(GlCard card)
{
    /// <summary>Bytes that unused pages may always occupy.</summary>
    public const long SpareRoom = 8 << 20;

    /// <summary>
    /// Up to this many bytes in all, pages stay while they are covered, so that closing a window shows at once what was behind it.
    /// </summary>
    private const long Room = 48 << 20;

    /// <summary>Pixels that may be decoded ahead at a time. A start reads atlases for many windows, and shows few of them.</summary>
    private const int MostWarming = 9 << 19;

    /// <summary>Seconds until a page counts as spare after it was drawn, and until pixels that were decoded ahead are dropped.</summary>
    private const double AfterUse = 1, AfterWarming = 2;

    /// <summary>
    /// Pages up to this many pixels, such as those of figures, decode fast enough to load their full size only when it is needed.
    /// </summary>
    private const int Quick = 1 << 20;

    /// <summary>
    /// A page with more pixels is mostly one large picture, shown at one size: its smaller levels wait until they are read.
    /// </summary>
    private const int Large = 1 << 17;

    private readonly Dictionary<int, Page> _pages = [];
    private readonly List<Page> _due = [], _warming = [], _held = [];
    private int _last;
    private bool _dropsSpare, _hasDropped;

    public Page? this[int id] => _pages.GetValueOrDefault(id);

    /// <summary>All that the card has.</summary>
    public IEnumerable<Page> OnCard => _pages.Values.Where(page => page.Name != 0);

    public int Add(PictureFile file) => Add(new Page(file.Width, file.Height, file));

    public int Add(int width, int height, ReadOnlySpan<byte> pixels, int levels, bool needsTwoChannels) => Add(new Page(width, height, null)
    {
        Name = card.AddTexture(width, height, pixels, levels, needsTwoChannels ? Gl.Rg8 : Gl.Rgba, Gl.Rgba),
        Bytes = needsTwoChannels ? pixels.Length / 2 : pixels.Length,
        Held = PageLevels.All,
        Cover = new(pixels, width, height),
        IsPlain = pixels is [255, 255, 255, 255],
    });

    public void Drop(int id)
    {
        if (!_pages.Remove(id, out var page))
            return;
        page.File?.Abandon();
        _warming.Remove(page);
        Unload(page);
    }

    public void DropAll()
    {
        foreach (var id in _pages.Keys.ToList())
            Drop(id);
    }

    /// <summary>
    /// Has another thread decode a page that may soon be drawn. The card gets it only then: most of what is announced is not drawn at once.
    /// </summary>
    public void Warm(int id)
    {
        if (this[id] is not { File: { } file, Name: 0 } page || _warming.Contains(page)
            || _warming.Sum(PixelsOf) + PixelsOf(page) > MostWarming)
            return;
        file.DecodeAhead();
        page.SpareFrom = double.PositiveInfinity; // until it is decoded
        _warming.Add(page);
    }

    /// <summary>Notes that the frame reads these levels; <see cref="Fetch"/> brings them.</summary>
    public void Want(Page page, PageLevels levels)
    {
        page.IsSeen = true;
        page.Wanted |= levels;
        if ((levels & ~page.Held) != 0 && !_due.Contains(page))
            _due.Add(page);
    }

    /// <summary>Decodes all missing pages in parallel.</summary>
    public void Fetch()
    {
        for (var i = 1; i < _due.Count; i++)
            _due[i].File!.DecodeAhead();
        foreach (var page in _due)
            Load(page);
        _due.Clear();
    }

    /// <summary>Releases all spare pages at the end of the frame, such as those of the loading screen.</summary>
    public void DropSpare() => _dropsSpare = true;

    /// <summary>Releases spare pages that exceed the limit, and pixels that were decoded in vain. Called once per frame.</summary>
    public void Tidy(double now)
    {
        foreach (var page in _held)
        {
            if (page.IsSeen)
            {
                page.IsSeen = false;
                page.SpareFrom = now + AfterUse;
            }
        }
        for (var i = _warming.Count - 1; i >= 0; i--)
        {
            var page = _warming[i];
            if (page.File!.IsReady)
                page.SpareFrom = Math.Min(page.SpareFrom, now + AfterWarming);
            if (page.SpareFrom > now)
                continue;
            page.File.Abandon();
            _warming.RemoveAt(i);
        }
        if (_hasDropped)
            NativeHeap.Trim(); // not at once: the driver needs the pages until the frame is drawn
        var held = _held.Count;
        while (FindSpare(now, out var spare, out var all) is { } oldest && (_dropsSpare || spare > SpareRoom && all > Room))
            Unload(oldest);
        _dropsSpare = false;
        _hasDropped = _held.Count < held;
    }

    private static int PixelsOf(Page page) => page.File!.Width * page.File.Height;

    private int Add(Page page)
    {
        _pages[++_last] = page;
        return _last;
    }

    /// <summary>The spare page that was seen first, and of those covered together the smallest, which is decoded fastest.</summary>
    private Page? FindSpare(double now, out long spare, out long all)
    {
        Page? oldest = null;
        spare = all = 0;
        foreach (var page in _held)
        {
            all += page.Bytes;
            if (page.SpareFrom > now)
                continue;
            spare += page.Bytes;
            if (oldest == null || (page.SpareFrom, page.Bytes).CompareTo((oldest.SpareFrom, oldest.Bytes)) < 0)
                oldest = page;
        }
        return oldest;
    }

    private void Load(Page page)
    {
        var file = page.File!;
        var (width, height, wanted) = (file.Width, file.Height, page.Wanted);
        Unload(page);
        _warming.Remove(page);
        using var decoded = file.Take();
        var levels = decoded.Levels;
        var pixels = decoded.Pixels.GetSpan();
        page.Cover = decoded.Cover;
        page.Wanted = wanted;
        page.Held = PageLevels.All;
        if (width * height <= Quick && levels > 1 && wanted == PageLevels.Smaller)
        {
            pixels = pixels[(width * height * 4)..];
            width = Math.Max(1, width / 2);
            height = Math.Max(1, height / 2);
            levels = levels - 1;
            page.Held = PageLevels.Smaller;
        }
        else if (width * height > Large && (wanted & PageLevels.Smaller) == 0)
        {
            pixels = pixels[..(width * height * 4)];
            levels = 1;
            page.Held = PageLevels.Full;
        }
        page.Name = card.AddTexture(width, height, pixels, levels, Gl.Rgba, Gl.Bgra);
        page.Bytes = pixels.Length;
        _held.Add(page);
    }

    private void Unload(Page page)
    {
        if (page.Name != 0)
            card.DropTexture(page.Name);
        page.Name = 0;
        page.Bytes = 0;
        page.Held = PageLevels.None;
        page.Wanted = PageLevels.None;
        _held.Remove(page);
    }
}
