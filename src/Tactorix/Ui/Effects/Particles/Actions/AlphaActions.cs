/*
 * Fades the colours of particles and trails by a factor, where 1 means the authored alpha. Each
 * action captures its colours when it is constructed, so it must be created while the effect still
 * has its authored values. Apply multiplies the captured values and not the current ones, so
 * repeated calls do not add up, and Reset is simply Apply(1).
 */
namespace Tactorix.Ui.Effects.Particles.Actions;

/// <summary>Fades particles that are emitted from now on.</summary>
public sealed class MainModuleAlphaAction(ParticleSystem system) : ParticleSystemAlphaAction(system)
{
    /// <summary>
    /// Read through the parameter, because a field initializer cannot use the inherited Particles
    /// property.
    /// </summary>
    private readonly MinMaxGradient _startColor = system.main.StartColor;

    public override void Apply(float value) => Particles.main.StartColor = _startColor.ApplyAlphaToMinMaxGradientByMode(value);
}

/// <summary>Fades living particles. All get the same alpha.</summary>
public sealed class ParticlesAlphaAction(ParticleSystem system) : ParticleSystemAlphaAction(system)
{
    private readonly float _sourceAlpha = system.main.StartColor.At(0, 1).A;

    /// <summary>
    /// A source alpha of 0.8 at factor 0.5 gives 102. Clamping comes before the cast, so larger
    /// products stay at 255 and do not wrap round.
    /// </summary>
    public override void Apply(float value) => Particles.SetOpacity((byte)Math.Clamp(_sourceAlpha * value * 255, 0, 255));
}

public sealed class TrailModuleAlphaAction(ParticleSystem system) : ParticleSystemAlphaAction(system)
{
    private readonly MinMaxGradient _colorOverLifetime = system.trails.ColorOverLifetime;

    public override void Apply(float value) =>
        Particles.trails.ColorOverLifetime = _colorOverLifetime.ApplyAlphaToMinMaxGradientByMode(value);
}

public sealed class TrailRendererAlphaAction(TrailRenderer trail) : TrailRendererAction<float>(trail)
{
    private readonly Color _startColor = trail.startColor, _endColor = trail.endColor;
    private readonly Gradient? _colorGradient = trail.colorGradient;

    public override void Apply(float value)
    {
        Trail.startColor = _startColor.Faded(value);
        Trail.endColor = _endColor.Faded(value);
        Trail.colorGradient = _colorGradient?.ApplyAlphaToGradient(value);
    }

    public override void Reset() => Apply(1);
}

internal static class AlphaHelper
{
    public static Color Faded(this Color source, float alpha) => source.WithAlpha(source.A * alpha);

    /// <summary>
    /// Fades both colours and both gradients, so the result does not depend on which of them the
    /// mode uses. Missing gradients stay null.
    /// </summary>
    public static MinMaxGradient ApplyAlphaToMinMaxGradientByMode(this MinMaxGradient source, float alpha) => source with
    {
        ColorMin = source.ColorMin.Faded(alpha),
        ColorMax = source.ColorMax.Faded(alpha),
        GradientMin = source.GradientMin?.ApplyAlphaToGradient(alpha),
        GradientMax = source.GradientMax?.ApplyAlphaToGradient(alpha),
    };

    /// <summary>
    /// Never changes the source: factor 1 returns the same instance, others build a new gradient.
    /// Without alpha keys, one is added to carry the factor.
    /// </summary>
    public static Gradient ApplyAlphaToGradient(this Gradient source, float alpha) => alpha == 1 ? source
        : new(source.ColorKeys, source.AlphaKeys.DefaultIfEmpty(new(0, 1)).Select(key => key with { Alpha = key.Alpha * alpha }))
        {
            Stepped = source.Stepped,
        };
}
