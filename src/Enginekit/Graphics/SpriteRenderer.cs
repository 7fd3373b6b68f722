/*
 * Draws its sprite as one textured rectangle, placed by the item's transform and tinted with a
 * colour that is premultiplied when set, not at each draw.
 */
namespace Enginekit;

/// <summary>Draws one sprite.</summary>
public sealed class SpriteRenderer : Renderer
{
    [Data] private Color _color = Color.White;
    /// <summary>
    /// Follows _color only through the Color setter; drawing reads this one alone, so both must
    /// change together.
    /// </summary>
    [Data] private Color32 _premultiplied = Color.White;

    [field: Data] public Sprite? Sprite { get; set; }

    public Color Color
    {
        get => _color;
        set
        {
            _color = value;
            _premultiplied = value.Premultiplied();
        }
    }

    internal override void Draw(Painter painter)
    {
        if (Sprite.Live() is not { } sprite || sprite.Texture == null)
            return; // its atlas has been unloaded
        var place = Item.Transform.LocalToWorld;
        // Such an effect runs over a whole picture, which here is just this sprite's visible part.
        if (SharedMaterial is { Shader.NeedsFrame: true })
            painter.Frame = painter.PixelsOf(place, sprite.LocalRect);
        // Reading Material instead would give this renderer its own copies.
        painter.Use(SharedMaterial, Override, sprite.Texture);
        painter.Rectangle(place, sprite.LocalRect, sprite.Uv, _premultiplied);
    }
}
