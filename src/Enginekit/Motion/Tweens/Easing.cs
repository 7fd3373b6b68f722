namespace Enginekit;

/// <summary>The easing curves: share of the time, 0..1, to share of the way, which may leave 0..1.</summary>
public static class Easing
{
    private const float Overshoot = 1.70158f; // passes the goal by a tenth of the way

    public static float At(Ease ease, float t)
    {
        if (t <= 0)
            return ease == Ease.INTERNAL_Zero ? 1 : 0;
        if (t >= 1)
            return 1;
        return ease switch
        {
            Ease.Linear or Ease.INTERNAL_Custom => t,
            Ease.Unset => Out(Ease.InQuad, t),
            Ease.INTERNAL_Zero => 1,
            // From InSine to InOutFlash each kind has three forms: in, out, and both.
            Ease.Flash => Flash(t),
            > Ease.Flash => (ease - Ease.Flash) switch { 1 => Flash(t) * t, 2 => Out(Ease.InFlash, t), _ => Both(Ease.InFlash, t) },
            _ => (((int)ease - 2) % 3) switch { 0 => In(ease, t), 1 => Out(ease - 1, t), _ => Both(ease - 2, t) },
        };
    }

    private static float Out(Ease of, float t) => 1 - In(of, 1 - t);

    private static float Both(Ease of, float t) => t < 0.5f ? In(of, t * 2) / 2 : 1 - In(of, 2 - t * 2) / 2;

    private static float In(Ease ease, float t) => ease switch
    {
        Ease.InSine => 1 - MathF.Cos(t * MathF.PI / 2),
        Ease.InQuad => t * t,
        Ease.InCubic => t * t * t,
        Ease.InQuart => t * t * t * t,
        Ease.InQuint => t * t * t * t * t,
        Ease.InExpo => t <= 0 ? 0 : MathF.Pow(2, 10 * (t - 1)),
        Ease.InCirc => 1 - MathF.Sqrt(1 - t * t),
        Ease.InElastic => t is <= 0 or >= 1 ? t : -MathF.Pow(2, 10 * (t - 1)) * MathF.Sin((t - 1.075f) * 2 * MathF.PI / 0.3f),
        Ease.InBack => t * t * ((Overshoot + 1) * t - Overshoot),
        Ease.InBounce => 1 - Bounce(1 - t),
        _ => Flash(t) * t,
    };

    /// <summary>Falls onto the goal and jumps up from it three times, each time lower.</summary>
    private static float Bounce(float t) => t switch
    {
        < 1 / 2.75f => 7.5625f * t * t,
        < 2 / 2.75f => 7.5625f * (t - 1.5f / 2.75f) * (t - 1.5f / 2.75f) + 0.75f,
        < 2.5f / 2.75f => 7.5625f * (t - 2.25f / 2.75f) * (t - 2.25f / 2.75f) + 0.9375f,
        _ => 7.5625f * (t - 2.625f / 2.75f) * (t - 2.625f / 2.75f) + 0.984375f,
    };

    private static float Flash(float t) => 1 - MathF.Abs(t * 3 % 2 - 1);
}
