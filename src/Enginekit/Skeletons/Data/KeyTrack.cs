/*
 * Samples keyed values at a given time: At finds the two keys around it, Shape bends the share of
 * the way between them, and each number is blended by that share.
 */
namespace Enginekit;

/// <summary>Keys of one, two or four numbers each, in order of time.</summary>
internal sealed class KeyTrack(int width, float[] times, float[] values, KeyCurve[] curves)
{
    public float End => times.Length == 0 ? 0 : times[^1];

    /// <summary>Writes the numbers of that moment.</summary>
    public void At(float time, Span<float> into)
    {
        var next = 0;
        // Of keys with equal times the last wins, so the division below never meets a zero gap.
        while (next < times.Length && times[next] <= time)
            next++;
        if (next == 0 || next == times.Length)
        {
            // Outside the keys the nearest one holds.
            values.AsSpan(Math.Max(0, next - 1) * width, width).CopyTo(into);
            return;
        }
        var share = Shape(curves[next - 1], (time - times[next - 1]) / (times[next] - times[next - 1]));
        for (var i = 0; i < width; i++)
        {
            var from = values[(next - 1) * width + i];
            into[i] = from + (values[next * width + i] - from) * share;
        }
    }

    /// <summary>
    /// For t = 0.25, Smooth gives about 0.156, In 0.0625 and Out 0.4375.
    /// </summary>
    private static float Shape(KeyCurve curve, float t) => curve switch
    {
        KeyCurve.Step => 0,
        KeyCurve.Smooth => t * t * (3 - 2 * t),
        KeyCurve.In => t * t,
        KeyCurve.Out => t * (2 - t),
        _ => t,
    };
}
