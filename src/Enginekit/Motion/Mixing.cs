using System.Numerics;

namespace Enginekit;

/// <summary>What motion must know of a kind of value: the one between two, and the sum.</summary>
internal sealed record Mixing<T>(Func<T, T, float, T> Between, Func<T, T, T> Sum);

internal static class Mixings
{
    public static readonly Mixing<float> Floats = new((a, b, t) => a + (b - a) * t, (a, b) => a + b);
    public static readonly Mixing<int> Ints = new((a, b, t) => (int)Math.Round(a + (b - (double)a) * t), (a, b) => a + b);
    public static readonly Mixing<Vector2> Vectors2 = new((a, b, t) => a + (b - a) * t, (a, b) => a + b);
    public static readonly Mixing<Vector3> Vectors3 = new((a, b, t) => a + (b - a) * t, (a, b) => a + b);
    public static readonly Mixing<Vector4> Vectors4 = new((a, b, t) => a + (b - a) * t, (a, b) => a + b);
    public static readonly Mixing<Color> Colors = new(Color.Lerp, (a, b) => a + b);
    public static readonly Mixing<Quaternion> Turns = new(Quaternion.Slerp, (a, b) => a * b);
}
