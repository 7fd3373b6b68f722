using System.Numerics;

namespace Enginekit;

/// <summary>A bone in its present pose.</summary>
public sealed class SkeletonBone
{
    internal SkeletonBone(SkeletonBoneData data, SkeletonBone? parent)
    {
        Data = data;
        Parent = parent;
        Rest();
    }

    public SkeletonBoneData Data { get; }
    public SkeletonBone? Parent { get; }
    public string Name => Data.Name;

    /// <summary>Relative to the parent; code may change these before the skeleton updates its world transforms.</summary>
    public float LocalX { get; set; }

    public float LocalY { get; set; }

    /// <summary>Degrees, counter-clockwise.</summary>
    public float Rotation { get; set; }

    public float ScaleX { get; set; }
    public float ScaleY { get; set; }

    /// <summary>In the skeleton's space, after its last world update.</summary>
    public float X { get; private set; }

    public float Y { get; private set; }

    /// <summary>Where the bone's own axes point, in the skeleton's space: (A, C) and (B, D).</summary>
    internal float A { get; private set; }
    internal float B { get; private set; }
    internal float C { get; private set; }
    internal float D { get; private set; }

    /// <summary>A point on the bone in the skeleton's space.</summary>
    internal Vector2 ToSkeleton(Vector2 p) => new(X + A * p.X + B * p.Y, Y + C * p.X + D * p.Y);

    internal void Rest() => (LocalX, LocalY, Rotation, ScaleX, ScaleY) = (Data.X, Data.Y, Data.Rotation, Data.ScaleX, Data.ScaleY);

    internal void UpdateWorld()
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(Rotation));
        float a = cos * ScaleX, b = -sin * ScaleY, c = sin * ScaleX, d = cos * ScaleY;
        if (Parent is not { } p)
        {
            A = a;
            B = b;
            C = c;
            D = d;
            X = LocalX;
            Y = LocalY;
            return;
        }
        (A, B) = (p.A * a + p.B * c, p.A * b + p.B * d);
        (C, D) = (p.C * a + p.D * c, p.C * b + p.D * d);
        (X, Y) = (p.X + p.A * LocalX + p.B * LocalY, p.Y + p.C * LocalX + p.D * LocalY);
    }
}
