using System.Numerics;

namespace Enginekit;

/// <summary>A part of a texture that is drawn as one picture. Lengths are pixels of the texture, y upwards.</summary>
public sealed class Sprite : SceneObject
{
    private Vector4 _uv;

    private Sprite(Texture texture, Rect rect)
    {
        Texture = texture;
        Rect = rect;
        _uv = new(rect.X / texture.Width, 1 - rect.Y / texture.Height, (rect.X + rect.Width) / texture.Width, 1 - (rect.Y + rect.Height) / texture.Height);
    }

    public Texture Texture { get; }

    /// <summary>The visible part, from the texture's bottom left.</summary>
    public Rect Rect { get; }

    /// <summary>Unstretched edges of a sliced sprite: left, bottom, right, top.</summary>
    public Vector4 Border { get; init; }

    /// <summary>Transparent margins that are not stored: left, bottom, right, top.</summary>
    public Vector4 Padding { get; init; }

    /// <summary>The point that lies on the item's place, 0..1 of the whole sprite from the bottom left.</summary>
    public Vector2 Pivot { get; init; } = new(0.5f, 0.5f);

    public float PixelsPerUnit { get; init; } = 100;

    /// <summary>The whole sprite with its margins, in units.</summary>
    public Vector2 Size => new((Rect.Width + Padding.X + Padding.Z) / PixelsPerUnit, (Rect.Height + Padding.Y + Padding.W) / PixelsPerUnit);

    /// <summary>Where the visible part lies around the pivot, in units.</summary>
    public Rect LocalRect
    {
        get
        {
            var size = Size;
            return new(Padding.X / PixelsPerUnit - Pivot.X * size.X, Padding.Y / PixelsPerUnit - Pivot.Y * size.Y, Rect.Width / PixelsPerUnit, Rect.Height / PixelsPerUnit);
        }
    }

    /// <summary>Texture coordinates: left, bottom, right, top.</summary>
    internal ref readonly Vector4 Uv => ref _uv;

    /// <param name="rect">In pixels from the texture's bottom left.</param>
    public static Sprite Create(Texture texture, Rect rect, Vector2 pivot, float pixelsPerUnit = 100, Vector4 border = default, Vector4 padding = default) =>
        new(texture, rect) { Name = texture.Name, Pivot = pivot, PixelsPerUnit = pixelsPerUnit, Border = border, Padding = padding };

    /// <summary>The whole texture as a sprite.</summary>
    public static Sprite Create(Texture texture) => Create(texture, new(0, 0, texture.Width, texture.Height), new(0.5f, 0.5f));

    /// <summary>A new object that shows the same.</summary>
    public Sprite Copy() => new(Texture, Rect) { Name = Name, Border = Border, Padding = Padding, Pivot = Pivot, PixelsPerUnit = PixelsPerUnit };
}
