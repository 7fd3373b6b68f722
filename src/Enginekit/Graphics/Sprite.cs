using System.Numerics;

namespace Enginekit;

/// <summary>A part of a texture that is drawn as one picture. Lengths are pixels of the texture, y upwards.</summary>
public sealed class Sprite : SceneObject
{
    private Vector4 _uv;
    private Rect _local;

    private Sprite()
    {
    }

    public Texture Texture { get; private set; } = null!;

    /// <summary>The visible part, from the texture's bottom left.</summary>
    public Rect Rect { get; private set; }

    /// <summary>Unstretched edges of a sliced sprite: left, bottom, right, top.</summary>
    public Vector4 Border { get; private set; }

    /// <summary>
    /// Transparent margins that are not stored: left, bottom, right, top. Negative where the picture extends beyond its frame.
    /// </summary>
    public Vector4 Padding { get; private set; }

    /// <summary>The point placed at the item's position, 0..1 of the whole sprite from the bottom left.</summary>
    public Vector2 Pivot { get; private set; } = new(0.5f, 0.5f);

    public float PixelsPerUnit { get; private set; } = 100;

    /// <summary>The whole sprite with its margins, in units.</summary>
    public Vector2 Size => new((Rect.Width + Padding.X + Padding.Z) / PixelsPerUnit, (Rect.Height + Padding.Y + Padding.W) / PixelsPerUnit);

    /// <summary>The visible part relative to the pivot, in units.</summary>
    public Rect LocalRect => _local;

    /// <summary>Texture coordinates: left, bottom, right, top.</summary>
    internal ref readonly Vector4 Uv => ref _uv;

    /// <param name="rect">In pixels from the texture's bottom left.</param>
    public static Sprite Create(
        Texture texture, Rect rect, Vector2 pivot, float pixelsPerUnit = 100, Vector4 border = default, Vector4 padding = default)
    {
        var sprite = new Sprite { Name = texture.Name };
        sprite.Set(texture, rect, pivot, pixelsPerUnit, border, padding);
        return sprite;
    }

    /// <summary>The whole texture as a sprite.</summary>
    public static Sprite Create(Texture texture) => Create(texture, new(0, 0, texture.Width, texture.Height), new(0.5f, 0.5f));

    /// <summary>A new object that shows the same.</summary>
    public Sprite Copy()
    {
        var copy = new Sprite { Name = Name };
        copy.Set(Texture, Rect, Pivot, PixelsPerUnit, Border, Padding);
        return copy;
    }

    /// <summary>A sprite that shows nothing until <see cref="Become"/> is called.</summary>
    internal static Sprite Empty(string name)
    {
        var sprite = Create(new Texture(1, 1));
        sprite.Name = name;
        return sprite;
    }

    internal void Become(Sprite? other, string path)
    {
        if (other == null)
            Log.Error($"There is no sprite '{path}'.", this);
        else
            Set(other.Texture, other.Rect, other.Pivot, other.PixelsPerUnit, other.Border, other.Padding);
    }

    private void Set(Texture texture, Rect rect, Vector2 pivot, float pixelsPerUnit, Vector4 border, Vector4 padding)
    {
        Texture = texture;
        Rect = rect;
        Pivot = pivot;
        PixelsPerUnit = pixelsPerUnit;
        Border = border;
        Padding = padding;
        _uv = new(
            rect.X / texture.Width, 1 - rect.Y / texture.Height,
            (rect.X + rect.Width) / texture.Width, 1 - (rect.Y + rect.Height) / texture.Height);
        var size = Size;
        _local = new(
            padding.X / pixelsPerUnit - pivot.X * size.X, padding.Y / pixelsPerUnit - pivot.Y * size.Y,
            rect.Width / pixelsPerUnit, rect.Height / pixelsPerUnit);
    }
}
