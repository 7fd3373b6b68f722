namespace Enginekit;

internal enum TextureUse
{
    /// <summary>Drawn at many sizes, so it has smaller versions.</summary>
    Picture,

    /// <summary>Drawn at its own size.</summary>
    Capture,

    /// <summary>Changes often and is drawn at its own size. Only the first two channels count.</summary>
    Glyphs,
}
