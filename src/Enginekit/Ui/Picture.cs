using System.Numerics;

namespace Enginekit;

/// <summary>A part of a page as the toolkits draw it. Lengths are units: left, bottom, right, top for edges.</summary>
internal readonly record struct Picture(Texture Page, Vector4 Uv, Vector2 Size, Vector4 Border, Vector4 Padding)
{
    /// <summary>With the margins that are not stored.</summary>
    public Vector2 FullSize => Size + new Vector2(Padding.X + Padding.Z, Padding.Y + Padding.W);

    /// <param name="unit">Units for one pixel of the sprite.</param>
    public static Picture Of(Sprite sprite, float unit) =>
        new(sprite.Texture, sprite.Uv, sprite.Rect.Size * unit, sprite.Border * unit, sprite.Padding * unit);

    /// <summary>A whole texture.</summary>
    public static Picture Of(Texture texture) => new(texture, new(0, 1, 1, 0), new(texture.Width, texture.Height), default, default);
}
