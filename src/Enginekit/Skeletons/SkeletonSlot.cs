using System.Numerics;

namespace Enginekit;

/// <summary>A slot and the picture that it shows now.</summary>
public sealed class SkeletonSlot
{
    internal SkeletonSlot(int index, SkeletonSlotData data, SkeletonBone bone)
    {
        Index = index;
        Data = data;
        Bone = bone;
    }

    public SkeletonSlotData Data { get; }
    public SkeletonBone Bone { get; }
    public Color Color { get; set; }

    /// <summary>Null shows nothing.</summary>
    public SkeletonRegion? Region { get; internal set; }

    internal int Index { get; }

    /// <summary>The picture's corners in the skeleton's space: bottom left, top left, top right, bottom right.</summary>
    internal void Corners(Span<Vector2> into)
    {
        var region = Region!;
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(region.Rotation));
        for (var i = 0; i < 4; i++)
        {
            var x = i < 2 ? -region.Width / 2 : region.Width / 2;
            var y = i is 0 or 3 ? -region.Height / 2 : region.Height / 2;
            var (bx, by) = (region.X + x * cos - y * sin, region.Y + x * sin + y * cos);
            into[i] = new(Bone.X + Bone.A * bx + Bone.B * by, Bone.Y + Bone.C * bx + Bone.D * by);
        }
    }
}
