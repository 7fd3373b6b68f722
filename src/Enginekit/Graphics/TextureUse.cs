namespace Enginekit;

internal enum TextureUse
{
    /// <summary>Drawn at many sizes, so it has smaller versions.</summary>
    Picture,

    /// <summary>Changes often and is drawn near its own size.</summary>
    Glyphs,
}
