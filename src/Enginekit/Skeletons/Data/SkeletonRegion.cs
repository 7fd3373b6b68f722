using System.Numerics;

namespace Enginekit;

/// <summary>A picture in its place on a bone.</summary>
public sealed class SkeletonRegion
{
    internal SkeletonRegion(string name, string sprite)
    {
        Name = name;
        Sprite = sprite;
    }

    public string Name { get; }

    /// <summary>Its name in the atlas.</summary>
    public string Sprite { get; }

    /// <summary>The centre, from the bone.</summary>
    public float X { get; internal init; }

    public float Y { get; internal init; }

    /// <summary>Degrees, counter-clockwise.</summary>
    public float Rotation { get; internal init; }

    /// <summary>Size of the picture including its margins; 0 for the picture's own size.</summary>
    public float Width { get; internal init; }

    public float Height { get; internal init; }
    public Color Color { get; internal init; } = Color.White;

    /// <summary>Null until an atlas gives the picture: then nothing is drawn.</summary>
    internal RegionPicture? Picture { get; private set; }

    internal void Show(Sprite? sprite, Material? material)
    {
        if (sprite == null || material == null)
        {
            Picture = null;
            return;
        }
        // Margins are not stored in the atlas, so the visible part lies off the centre.
        var scale = new Vector2(Width > 0 ? Width / sprite.Size.X : 1, Height > 0 ? Height / sprite.Size.Y : 1);
        var centre = (new Vector2(0.5f) - sprite.Pivot) * sprite.Size;
        var (min, max) = ((sprite.LocalRect.Min - centre) * scale, (sprite.LocalRect.Max - centre) * scale);
        var uv = sprite.Uv;
        Picture = new(material,
            [Turn(min.X, min.Y), Turn(min.X, max.Y), Turn(max.X, max.Y), Turn(max.X, min.Y)],
            [new(uv.X, uv.Y), new(uv.X, uv.W), new(uv.Z, uv.W), new(uv.Z, uv.Y)]);
    }

    private Vector2 Turn(float x, float y)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(Rotation));
        return new(X + x * cos - y * sin, Y + x * sin + y * cos);
    }
}

/// <summary>The quad of a region: its corners in the bone's space, in circular order, and their texture coordinates.</summary>
internal sealed record RegionPicture(Material Material, Vector2[] Corners, Vector2[] Uvs);
