/*
 * Gives the interpolation for each type that a SmoothTrack can move; t is the eased share of the
 * way and may leave 0..1, which carries the linear ones past either end.
 */
using System.Numerics;

namespace Enginekit;

/// <summary>How a kind of value changes from one to another.</summary>
internal sealed record Mixing<T>(Func<T, T, float, T> Between);

internal static class Mixings
{
    public static readonly Mixing<float> Floats = new((a, b, t) => a + (b - a) * t);
    /// <summary>
    /// Mixed in double, so the difference of two large numbers can't overflow; 0 to 5 at 0.5 gives
    /// 2.5, rounded to the even 2.
    /// </summary>
    public static readonly Mixing<int> Ints = new((a, b, t) => (int)Math.Round(a + (b - (double)a) * t));
    public static readonly Mixing<Vector2> Vectors2 = new((a, b, t) => a + (b - a) * t);
    public static readonly Mixing<Vector3> Vectors3 = new((a, b, t) => a + (b - a) * t);
    public static readonly Mixing<Vector4> Vectors4 = new((a, b, t) => a + (b - a) * t);
    public static readonly Mixing<Color> Colors = new(Color.Lerp);
    public static readonly Mixing<Quaternion> Turns = new(Quaternion.Slerp);
}
