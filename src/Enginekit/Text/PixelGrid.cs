using System.Numerics;

namespace Enginekit;

/// <summary>Maps an item's plane to the screen's pixels.</summary>
internal readonly struct PixelGrid
{
    public PixelGrid(Camera camera, in Matrix4x4 toWorld)
    {
        var half = new Vector2(camera.PixelWidth, camera.PixelHeight) / 2;
        var toClip = toWorld * camera.ViewProjection;
        var depth = MathF.Max(toClip.M44, 1e-6f);
        var x = new Vector2(toClip.M11, toClip.M12) * half / depth;
        var y = new Vector2(toClip.M21, toClip.M22) * half / depth;
        Origin = (new Vector2(toClip.M41, toClip.M42) / depth + Vector2.One) * half;
        Scale = MathF.Round(y.Length() * 1024) / 1024; // rounded, so that moving alone doesn't change it
        Upright = MathF.Abs(x.Y) < 1e-4f && MathF.Abs(y.X) < 1e-4f && y.Y > 0 && MathF.Abs(x.X - y.Y) < 1e-3f;
        Unscaled = camera.Orthographic ? half.Y / camera.OrthoSize : Scale;
    }

    /// <summary>Position of the plane's origin, in pixels from the bottom left.</summary>
    public Vector2 Origin { get; }

    /// <summary>Pixels for one unit.</summary>
    public float Scale { get; }

    /// <summary>Pixels for one unit of an item that is not scaled.</summary>
    public float Unscaled { get; }

    /// <summary>Neither turned nor distorted.</summary>
    public bool Upright { get; }

    /// <summary>Moves the matrix by less than a pixel, so that its origin is on a pixel's corner.</summary>
    public Matrix4x4 Snapped(in Matrix4x4 toWorld)
    {
        var shift = (new Vector2(MathF.Round(Origin.X), MathF.Round(Origin.Y)) - Origin) / Scale;
        return Matrix4x4.CreateTranslation(shift.X, shift.Y, 0) * toWorld;
    }
}
