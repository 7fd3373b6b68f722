using System.Numerics;
using Enginekit.Platform.OpenGl;

namespace Enginekit.Platform.Lean;

/// <summary>A texture, whether or not the card has it now.</summary>
internal sealed class Page(int width, int height, PictureFile? file)
{
    /// <summary>
    /// Pixels of a picture for each of the window from which its next smaller level is read, and a little leeway. Earlier, ink
    /// lines would look washed out.
    /// </summary>
    private const float NextLevelAt = 2.4f, Leeway = 1.02f;

    private static ulong _lastId;

    public Vector2 Size { get; } = new(width, height);

    /// <summary>Null for pages created from pixels: those stay on the graphics card.</summary>
    public PictureFile? File => file;

    /// <summary>Null until the pixels have been seen once.</summary>
    public CoverMap? Cover { get; set; }

    /// <summary>One white pixel: reading it changes nothing.</summary>
    public bool IsPlain { get; init; }

    /// <summary>The texture's id on the graphics card; 0 while it isn't there.</summary>
    public uint Name { get; set; }

    public long Bytes { get; set; }

    /// <summary>The levels that are on the graphics card.</summary>
    public PageLevels Held { get; set; }

    /// <summary>The levels that have been drawn since the page was loaded.</summary>
    public PageLevels Wanted { get; set; }

    /// <summary>In the frame that is being drawn.</summary>
    public bool IsSeen { get; set; }

    /// <summary>The time from which the page may be removed from the graphics card.</summary>
    public double SpareFrom { get; set; }

    /// <summary>Never given again, unlike <see cref="Name"/>.</summary>
    public ulong Id { get; } = ++_lastId;

    /// <param name="density">Pixels of a picture for each of the window; not a number if that is not known.</param>
    public static bool ReadsFullOnly(float density) => density < NextLevelAt / Leeway;

    public static bool ReadsSmallerOnly(float density) => density > NextLevelAt * Leeway;

    /// <summary>Which of the levels on the card is read.</summary>
    public byte LevelAt(float density) => float.IsNaN(density)
        ? CardCall.AnyLevel
        : (byte)Math.Clamp(MathF.ILogB(density / NextLevelAt) + (Held == PageLevels.Smaller ? 0 : 1), 0, CardCall.AnyLevel - 1);
}

[Flags]
internal enum PageLevels : byte
{
    None = 0,
    Full = 1,
    Smaller = 2,
    All = Full | Smaller,
}
