using System.Numerics;

namespace Enginekit;

/// <summary>A box that rays, pointers and drop tests can find. It may be turned, and flat.</summary>
public sealed class BoxCollider : SceneNode
{
    private static readonly List<BoxCollider> Enableds = [];

    /// <summary>In the item's own space.</summary>
    [field: Data] public Vector3 Center { get; set; }

    [field: Data] public Vector3 Size { get; set; } = Vector3.One;

    /// <summary>The upright box around it in the world.</summary>
    public Bounds WorldBounds
    {
        get
        {
            var toWorld = Transform.LocalToWorld;
            var half = Size / 2;
            var reach = Vector3.Abs(new Vector3(toWorld.M11, toWorld.M12, toWorld.M13) * half.X)
                + Vector3.Abs(new Vector3(toWorld.M21, toWorld.M22, toWorld.M23) * half.Y)
                + Vector3.Abs(new Vector3(toWorld.M31, toWorld.M32, toWorld.M33) * half.Z);
            return new(Vector3.Transform(Center, toWorld), reach * 2);
        }
    }

    /// <summary>All that are enabled on active items.</summary>
    internal static List<BoxCollider> All => Enableds;

    /// <summary>How far along the ray it enters the box.</summary>
    internal bool IsHit(in Ray ray, out float distance)
    {
        var toLocal = Item.Transform.WorldToLocal;
        var from = Vector3.Transform(ray.Origin, toLocal) - Center;
        var along = Vector3.TransformNormal(ray.Direction, toLocal);
        var half = Vector3.Abs(Size) / 2;
        float enter = 0, leave = float.MaxValue;
        distance = 0;
        for (var axis = 0; axis < 3; axis++)
        {
            if (MathF.Abs(along[axis]) < 1e-9f)
            {
                if (MathF.Abs(from[axis]) > half[axis] + 1e-4f)
                    return false;
                continue;
            }
            float a = (-half[axis] - from[axis]) / along[axis], b = (half[axis] - from[axis]) / along[axis];
            enter = MathF.Max(enter, MathF.Min(a, b));
            leave = MathF.Min(leave, MathF.Max(a, b));
        }
        distance = enter;
        return enter <= leave;
    }

    internal static void Reset() => Enableds.Clear();

    protected override void OnEnabled() => Enableds.Add(this);

    protected override void OnDisabled() => Enableds.Remove(this);
}
