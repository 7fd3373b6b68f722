using System.Numerics;

namespace Tactorix.Content.Figures;

/// <summary>How a part swings after what it hangs on, so that hats, tails and ears needn't be posed.</summary>
/// <param name="Swings">A second.</param>
/// <param name="Damping">0 swings for ever, 1 never swings past its place.</param>
/// <param name="Share">How much of the movement it feels.</param>
internal readonly record struct Softness(float Swings, float Damping, float Share)
{
    private const float Most = 32; // degrees

    /// <summary>The turn at each frame, clockwise, when the joint goes along these places and what it hangs on turns like this.</summary>
    /// <param name="lever">From the joint to the part's weight, at rest.</param>
    public float[] Follow(Vector2[] joint, float[] turn, Vector2 lever, bool loops, float frameTime)
    {
        var (rounds, steps) = (loops ? 4 : 1, 4); // a loop is over when it repeats itself
        var dt = frameTime / steps;
        var (frames, speed, angle) = (joint.Length, 0f, 0f);
        var swing = MathF.Tau * Swings;
        var length = MathF.Max(lever.Length(), 20);
        var result = new float[frames];
        for (var i = 0; i < rounds * (frames - 1); i++)
        {
            var frame = i % (frames - 1);
            result[frame] = Limit(angle);
            var push = Bend(joint, frame, loops, frameTime);
            var spin =
                (turn[frame + 1] - 2 * turn[frame] + (frame > 0 ? turn[frame - 1] : loops ? turn[^2] : turn[0])) / (frameTime * frameTime);
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(turn[frame] + angle));
            var arm = new Vector2(lever.X * cos - lever.Y * sin, lever.X * sin + lever.Y * cos) / MathF.Max(lever.Length(), 1);
            var pull = -(arm.X * push.Y - arm.Y * push.X) / length * 180 / MathF.PI - spin;
            for (var k = 0; k < steps; k++)
            {
                speed += (pull * Share - swing * swing * angle - 2 * Damping * swing * speed) * dt;
                angle += speed * dt;
            }
        }
        result[^1] = loops ? result[0] : Limit(angle);
        if (!loops)
            Settle(result);
        return result;
    }

    private static float Limit(float angle) => Most * MathF.Tanh(angle / Most);

    /// <summary>A movement that doesn't continue ends at rest.</summary>
    private static void Settle(float[] turns)
    {
        var last = Math.Min(8, turns.Length);
        for (var i = 0; i < last; i++)
            turns[^(i + 1)] *= (float)i / last;
    }

    private static Vector2 Bend(Vector2[] path, int i, bool loops, float frameTime)
    {
        var before = i > 0 ? path[i - 1] : loops ? path[^2] : path[0];
        return (before - 2 * path[i] + path[i + 1]) / (frameTime * frameTime);
    }
}
