using System.Numerics;

namespace Enginekit;

/// <summary>Draws a value to its goal, quickly at first.</summary>
internal static class Spring
{
    /// <summary>False once the goal is reached.</summary>
    public static bool Step(Vector3 from, Vector3 to, float strength, float seconds, out Vector3 now)
    {
        now = Vector3.Lerp(to, from, MathF.Exp(-strength * seconds));
        // Far down a long list a small step is lost in rounding.
        return Vector3.DistanceSquared(now, to) > 0.01f && (now != from || seconds <= 0);
    }
}
