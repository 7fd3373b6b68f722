/*
 * Gives the value of one number at any time from its keys, of which there must be at least one,
 * sorted by time. At finds the two keys around the time, and the arrival of the later one decides
 * the way between them. For Flow, SlopeAt supplies the slopes of a smooth curve.
 */
namespace Tactorix.Content.Figures;

/// <summary>One number of a bone over time, through its keys.</summary>
internal sealed class PoseCurve(IReadOnlyList<(float At, float Value, Arrival Arrival)> keys, bool loops)
{
    public float At(float time)
    {
        var next = 0;
        // Goes past keys at exactly this time, so a jump has happened at its key, and of two keys
        // at one time the later counts. The span below is therefore never zero.
        while (next < keys.Count && keys[next].At <= time)
            next++;
        if (next == 0 || next == keys.Count)
            return keys[Math.Max(0, next - 1)].Value;
        var (from, to) = (keys[next - 1], keys[next]);
        var span = to.At - from.At;
        var t = (time - from.At) / span;
        if (to.Arrival == Arrival.Flow)
            return Hermite(t, from.Value, to.Value, SlopeAt(next - 1) * span, SlopeAt(next) * span);
        // Back reaches about 1.1 of the way at t = 0.58 before it settles at 1. Jump falls to the
        // last case and keeps the old value.
        return from.Value + (to.Value - from.Value) * to.Arrival switch
        {
            Arrival.In => t * t,
            Arrival.Out => 1 - (1 - t) * (1 - t),
            Arrival.Back => 1 + 2.7f * MathF.Pow(t - 1, 3) + 1.7f * MathF.Pow(t - 1, 2),
            Arrival.Steady => t,
            _ => 0,
        };
    }

    private static float Hermite(float t, float a, float b, float slopeA, float slopeB) =>
        (1 + 2 * t) * (1 - t) * (1 - t) * a + t * (1 - t) * (1 - t) * slopeA + t * t * (3 - 2 * t) * b + t * t * (t - 1) * slopeB;

    /// <summary>None where the movement turns back, so that nothing overshoots by itself.</summary>
    private float SlopeAt(int i)
    {
        var (first, last) = (i == 0, i == keys.Count - 1);
        if ((first || last) && !loops)
            return 0;
        // In a loop the first and last keys are the same moment, so the neighbour beyond either
        // end is one key further in.
        var (before, here, after) = (keys[first ? ^2 : i - 1], keys[i], keys[last ? 1 : i + 1]);
        var (back, ahead) = (first ? keys[^1].At - before.At : here.At - before.At, last ? after.At - keys[0].At : after.At - here.At);
        var (rise, next) = ((here.Value - before.Value) / back, (after.Value - here.Value) / ahead);
        if (rise * next <= 0)
            return 0;
        // Keeps the curve between its keys: with rises of 1 and 10 over equal times, the mean of
        // 5.5 is cut to 3.
        var most = 3 * MathF.Min(MathF.Abs(rise), MathF.Abs(next));
        return Math.Clamp((after.Value - before.Value) / (back + ahead), -most, most);
    }
}
