using System.Numerics;

namespace Enginekit;

/// <summary>
/// Identifies a letter's picture on a page. Lengths are in pixels. The outline is drawn twice, the second time lower by <see cref="Drop"/>.
/// </summary>
internal readonly record struct GlyphKey(int Face, ushort Id, float Size, float Rim, int Drop, byte Phase);

/// <summary>A letter's position on a page.</summary>
internal sealed class GlyphSlot
{
    /// <summary>Null for blanks.</summary>
    public Texture? Page { get; init; }

    /// <summary>Left, bottom, right, top on the page.</summary>
    public Vector4 Uv { get; init; }

    /// <summary>Around the letter's start on its base line, y upwards; whole pixels.</summary>
    public Rect Rect { get; init; }
}

/// <summary>The pictures of all letters in use: their fill in the first channel, their outline in the second.</summary>
internal static class GlyphPages
{
    private const int Width = 2048, Height = 512, MostPages = 12;

    private static readonly Dictionary<GlyphKey, GlyphSlot> Slots = [];
    private static readonly List<Texture> Pages = [];
    private static readonly GlyphSlot Blank = new();
    private static int _page, _x, _y, _rowHeight;
    private static bool _full;

    /// <summary>Rises when the pages were emptied: all slots given before are void.</summary>
    public static int Generation { get; private set; }

    public static int Count => Slots.Count;

    public static GlyphSlot Get(in GlyphKey key, FontFace face)
    {
        if (Slots.TryGetValue(key, out var slot))
            return slot;
        var picture = GlyphPicture.Draw(key, face);
        if (picture.Width == 0)
            return Slots[key] = Blank;
        if (!Reserve(picture.Width, picture.Height))
            return Blank; // seen again in the next frame, on new pages
        var page = Pages[_page];
        page.Change(_x, _y, picture.Width, picture.Height, picture.Pixels);
        slot = new()
        {
            Page = page,
            Uv = new Vector4(_x, _y + picture.Height, _x + picture.Width, _y) / new Vector4(Width, Height, Width, Height),
            Rect = new(picture.Left, picture.Bottom, picture.Width, picture.Height),
        };
        _x += picture.Width;
        return Slots[key] = slot;
    }

    /// <summary>Begins new pages when all are full; called between two frames, so that no letter goes while it is drawn.</summary>
    public static void Tidy()
    {
        if (_full)
            Reset();
    }

    /// <summary>The same pages are filled again: only while no text is in view.</summary>
    public static void Empty()
    {
        Slots.Clear();
        _page = 0;
        _x = 0;
        _y = 0;
        _rowHeight = 0;
        _full = false;
        Generation++;
    }

    public static void Reset()
    {
        Empty();
        Pages.ForEach(SceneObject.DestroyNow);
        Pages.Clear();
    }

    private static bool Reserve(int width, int height)
    {
        if (_x + width > Width)
        {
            _x = 0;
            _y = _y + _rowHeight;
            _rowHeight = 0;
        }
        if (_y + height > Height)
        {
            _page = _page + 1;
            _x = 0;
            _y = 0;
            _rowHeight = 0;
        }
        if (_page >= MostPages)
        {
            _page = MostPages - 1;
            _full = true;
            _y = Height; // whatever comes now has no room either
            return false;
        }
        if (_page == Pages.Count)
        {
            Pages.Add(Texture.NewPage(Width, Height));
            Pages[_page].Name = $"Glyphs {_page + 1}";
        }
        _rowHeight = Math.Max(_rowHeight, height);
        return true;
    }
}
