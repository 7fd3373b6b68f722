using System.Numerics;

namespace Tactorix.Foundation.Util;

public static partial class MyUtil
{
    /// <summary>Whether a world position lies inside the box in the x-y plane. Rotation is ignored, and the edges are outside.</summary>
    public static bool Collided(BoxCollider collider, Vector3 position)
    {
        var middle = collider.Transform.Position + collider.Transform.LossyScale * collider.Center;
        var reach = Vector3.Abs(collider.Transform.LossyScale * collider.Size) / 2;
        return MathF.Abs(position.X - middle.X) < reach.X && MathF.Abs(position.Y - middle.Y) < reach.Y;
    }

    /// <summary>The y of the line through two points at x; 0 for a vertical line.</summary>
    public static float GetYpointOnLine(Vector2 p1, Vector2 p2, float x) =>
        p1.X == p2.X ? 0 : p1.Y + (x - p1.X) * (p2.Y - p1.Y) / (p2.X - p1.X);

    public static Vector3 CopyVector(Vector3 _v) => _v;

    public static double Clamp(double value, double min, double max) => value < min ? min : value > max ? max : value;

    /// <summary>The time that one unit takes at this speed.</summary>
    public static float GetSpeedPresent(float speed) => 1 / speed;

    /// <summary>The time of the last key, 0 without keys.</summary>
    public static float GetDuration(Curve curve) => curve.Keys.Count == 0 ? 0 : curve.Keys[^1].Time;

    /// <summary>The largest value of a key, 0 without keys.</summary>
    public static float Max(Curve curve) => curve.Keys.Count == 0 ? 0 : curve.Keys.Max(key => key.Value);

    /// <summary>Converts a point from one object's local space to another's.</summary>
    public static Vector3 TransformCoordinates(Vector3 coords, Transform transform_from, Transform transform_to) =>
        transform_to.ToLocal(transform_from.ToWorld(coords));
}

public static class Vector3Extension
{
    /// <summary>The squared length in the x-y plane.</summary>
    public static float sqrMagnitudeWithoutZ(this Vector3 target) => target.X * target.X + target.Y * target.Y;
}
