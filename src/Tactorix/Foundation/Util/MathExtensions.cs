using System.Globalization;

namespace Tactorix.Foundation.Util;

/// <summary>Tests whether a value lies in a range. Whole numbers take the bounds in either order.</summary>
public static class MathExtensions
{
    /// <summary>The upper bound is not part of the range.</summary>
    public static bool Between(this int target, int min, int max) => Math.Min(min, max) <= target && target < Math.Max(min, max);

    /// <summary>The upper bound is not part of the range; turned bounds hold nothing.</summary>
    public static bool Between(this float target, float min, float max) => min <= target && target < max;

    /// <inheritdoc cref="Between(float, float, float)"/>
    public static bool Between(this TimeSpan target, TimeSpan min, TimeSpan max) => min <= target && target < max;

    /// <inheritdoc cref="Between(float, float, float)"/>
    public static bool Between(this DateTime target, DateTime min, DateTime max) => min <= target && target < max;

    /// <summary>No bound is part of the range. The bounds may come in either order.</summary>
    public static bool BetweenStrictly(this int target, int min, int max) => Math.Min(min, max) < target && target < Math.Max(min, max);

    /// <inheritdoc cref="BetweenStrictly(int, int, int)"/>
    public static bool BetweenStrictly(this float target, float min, float max) =>
        Math.Min(min, max) < target && target < Math.Max(min, max);

    /// <summary>Both bounds are part of the range. They may come in either order.</summary>
    public static bool BetweenIncluding(this int target, int min, int max) => Math.Min(min, max) <= target && target <= Math.Max(min, max);

    /// <inheritdoc cref="BetweenIncluding(int, int, int)"/>
    public static bool BetweenIncluding(this float target, float min, float max) =>
        Math.Min(min, max) <= target && target <= Math.Max(min, max);

    /// <summary>Whether two ranges overlap or touch.</summary>
    public static bool LineSegmentsIntersect(float a1, float b1, float a2, float b2)
    {
        if (a1 > b1 || a2 > b2)
            throw new ArgumentException(
                string.Create(CultureInfo.InvariantCulture, $"LineSegmentsIntersects. Invalid line segment[a1, b1]: [{a1},{b1}]"));
        return a1 <= b2 && a2 <= b1;
    }
}
