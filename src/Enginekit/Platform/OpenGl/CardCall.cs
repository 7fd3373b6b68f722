namespace Enginekit.Platform.OpenGl;

/// <summary>Triangles that the card draws in one go, with its own names of the textures; 0 for one that isn't read.</summary>
/// <param name="Effect">The one effect that its pixels work out for themselves, if any.</param>
/// <param name="Level">Which of the picture's levels is read: 0 is the largest.</param>
internal record struct CardCall(
    int FirstIndex, int Count, uint Picture, uint Glyphs, uint Pattern, Needs Needs, byte Effect = 0, byte Level = 0)
{
    /// <summary>Each pixel finds its own level, which makes software drivers a third slower.</summary>
    public const byte AnyLevel = 8;
}

/// <summary>
/// The shader features that a draw call needs. Unneeded ones don't change the result but cost time: software drivers run every branch
/// of a shader for every pixel.
/// </summary>
[Flags]
internal enum Needs : byte
{
    None = 0,
    Picture = 1,
    Glyphs = 2,

    /// <summary>Clips, and the effects that only mix colours.</summary>
    Shades = 4,
    Effects = 8,

    /// <summary>The background shines through.</summary>
    Blending = 16,
}
