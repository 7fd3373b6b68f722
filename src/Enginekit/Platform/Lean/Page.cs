using System.Numerics;

namespace Enginekit.Platform.Lean;

/// <summary>A texture, whether or not the card has it now.</summary>
internal sealed class Page(int width, int height, PictureFile? file)
{
    /// <summary>Pixels of a picture for each of the window from which the shader reads its next smaller level, and a little leeway.</summary>
    private const float NextLevelAt = 2.297f, Leeway = 1.02f;

    private static ulong _versions;

    public Vector2 Size { get; } = new(width, height);

    /// <summary>Null for pixels that were handed over: those stay on the card.</summary>
    public PictureFile? File => file;

    /// <summary>Null until the pixels have been seen once.</summary>
    public CoverMap? Cover { get; set; }

    /// <summary>One white pixel: reading it changes nothing.</summary>
    public bool IsPlain { get; init; }

    /// <summary>The card's name for it; 0 while it isn't there.</summary>
    public uint Name { get; set; }

    public long Bytes { get; set; }

    /// <summary>The levels that the card has, and those that have been drawn since it came.</summary>
    public PageLevels Held { get; set; }

    public PageLevels Wanted { get; set; }

    /// <summary>In the frame that is being drawn.</summary>
    public bool IsSeen { get; set; }

    /// <summary>From this time on it may have to leave the card.</summary>
    public double SpareFrom { get; set; }

    /// <summary>Names its pixels as they are now, among those of all pages.</summary>
    public ulong Version { get; private set; } = ++_versions;

    /// <param name="density">Pixels of a picture for each of the window; not a number if that is not known.</param>
    public static bool ReadsFullOnly(float density) => density < NextLevelAt / Leeway;

    public static bool ReadsSmallerOnly(float density) => density > NextLevelAt * Leeway;

    public void NoteChange() => (Version, Cover) = (++_versions, null);
}

[Flags]
internal enum PageLevels : byte
{
    None = 0,
    Full = 1,
    Smaller = 2,
    All = Full | Smaller,
}
