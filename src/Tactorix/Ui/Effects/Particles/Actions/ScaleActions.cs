/*
 * Multiplies sizes, speeds, forces or widths of an effect by a factor. Each action captures the
 * authored values when it is constructed and Apply always starts from them, so the order and
 * number of calls do not matter and Apply(1) restores the effect. An action created while another
 * factor is in force would take the scaled values as authored. The helpers at the end scale curves
 * without changing their source.
 */
using System.Numerics;

namespace Tactorix.Ui.Effects.Particles.Actions;

/// <summary>Scales an item and thereby the sizes, speeds, forces and trails of all effects on it and below.</summary>
public sealed class SceneItemScaleAction(Transform item) : ParticleSystemScaleAction
{
    /// <summary>
    /// With an authored scale of 2, applying 0.5 and then 3 gives 1 and then 6, not 3.
    /// </summary>
    private readonly Vector3 _localScale = item.LocalScale;

    public override void Apply(float value) => item.LocalScale = _localScale * value;
}

/// <remarks>Not used yet. For effects whose speeds and forces change, but not their size; likewise the classes below.</remarks>
public sealed class RebaseOnScaleAction(Transform item) : ParticleSystemScaleAction
{
    private readonly Vector3 _localPosition = item.LocalPosition;

    /// <summary>
    /// Moves the item along the line from its parent's origin: a local position of (10, 0, 0)
    /// becomes (20, 0, 0) at factor 2. The item's own size stays the same.
    /// </summary>
    public override void Apply(float value) => item.LocalPosition = _localPosition * value;
}

public sealed class MainModuleScaleAction(ParticleSystem system) : ParticleSystemScaleAction(system)
{
    private readonly MinMaxCurve _gravityModifier = system.main.Gravity, _startSpeed = system.main.StartSpeed;

    public override void Apply(float value)
    {
        Particles.main.Gravity = _gravityModifier.Times(value);
        Particles.main.StartSpeed = _startSpeed.Times(value);
    }
}

/// <summary>
/// EffectAnimator.Init adds this action itself for systems whose module is enabled, next to
/// SceneItemScaleAction, so changes here affect effects with the default set of actions.
/// </summary>
public sealed class InheritVelocityModuleScaleAction(ParticleSystem system) : ParticleSystemScaleAction(system)
{
    private readonly MinMaxCurve _curve = system.inheritVelocity.Curve;

    public override void Apply(float value) => Particles.inheritVelocity.Curve = _curve.Times(value);
}

public sealed class LimitVelocityOverLifetimeModuleScaleAction(ParticleSystem system) : ParticleSystemScaleAction(system)
{
    private readonly float _dampen = system.limitVelocityOverLifetime.Dampen;
    private readonly MinMaxCurve _drag = system.limitVelocityOverLifetime.Drag, _limit = system.limitVelocityOverLifetime.Limit;

    public override void Apply(float value)
    {
        // Capped at 1, so 0.4 at factor 3 gives 1 and not 1.2. Drag and limit have no cap.
        Particles.limitVelocityOverLifetime.Dampen = MathF.Min(_dampen * value, 1);
        Particles.limitVelocityOverLifetime.Drag = _drag.Times(value);
        Particles.limitVelocityOverLifetime.Limit = _limit.Times(value);
    }
}

public sealed class VelocityOverLifetimeModuleScaleAction(ParticleSystem system) : ParticleSystemScaleAction(system)
{
    private readonly MinMaxCurve _radial = system.velocityOverLifetime.Radial, _x = system.velocityOverLifetime.X,
        _y = system.velocityOverLifetime.Y, _orbital = system.velocityOverLifetime.Orbital,
        _speedModifier = system.velocityOverLifetime.SpeedModifier;

    public override void Apply(float value)
    {
        Particles.velocityOverLifetime.Radial = _radial.Times(value);
        Particles.velocityOverLifetime.X = _x.Times(value);
        Particles.velocityOverLifetime.Y = _y.Times(value);
        Particles.velocityOverLifetime.Orbital = _orbital.Times(value);
        Particles.velocityOverLifetime.SpeedModifier = _speedModifier.Times(value);
    }
}

public sealed class ForceOverLifetimeModuleScaleAction(ParticleSystem system) : ParticleSystemScaleAction(system)
{
    private readonly MinMaxCurve _x = system.forceOverLifetime.X, _y = system.forceOverLifetime.Y;

    public override void Apply(float value) =>
        (Particles.forceOverLifetime.X, Particles.forceOverLifetime.Y) = (_x.Times(value), _y.Times(value));
}

/// <summary>
/// Scales the region that particles are emitted from, not the particles.
/// </summary>
public sealed class ShapeModuleScaleAction(ParticleSystem system) : ParticleSystemScaleAction(system)
{
    private readonly Vector3 _scale = system.shape.Scale;
    private readonly float _radius = system.shape.Radius;

    public override void Apply(float value)
    {
        Particles.shape.Scale = _scale * value;
        Particles.shape.Radius = _radius * value;
    }
}

/// <summary>
/// Derives from the trail base and not from ParticleSystemScaleAction, so it has its own PushAction
/// overload and must define Reset itself.
/// </summary>
public sealed class TrailRendererScaleAction(TrailRenderer trail) : TrailRendererAction<float>(trail)
{
    private readonly float _startWidth = trail.startWidth, _endWidth = trail.endWidth;
    private readonly Curve? _widthCurve = trail.widthCurve;

    public override void Apply(float value)
    {
        Trail.startWidth = _startWidth * value;
        Trail.endWidth = _endWidth * value;
        // A trail without a width curve keeps null.
        Trail.widthCurve = _widthCurve?.ScaleCurve(value);
    }

    public override void Reset() => Apply(1);
}

internal static class ScaleHelper
{
    /// <summary>
    /// Scales the constants and the curve multiplier together, so the factor reaches constant and
    /// curve values alike: constants 2 and 4 become 3 and 6 at 1.5. The curves' keys stay as they
    /// are.
    /// </summary>
    public static MinMaxCurve Times(this MinMaxCurve source, float scale) =>
        source with
        {
            ConstantMin = source.ConstantMin * scale,
            ConstantMax = source.ConstantMax * scale,
            CurveMultiplier = source.CurveMultiplier * scale,
        };

    /// <summary>
    /// Key times stay, while values and slopes take the factor. If the slopes were left out, the
    /// curve would change its shape between the keys. A value of 1 with slope 2 becomes 0.5 with
    /// slope 1 at factor 0.5.
    /// </summary>
    public static Curve ScaleCurve(this Curve source, float scale) =>
        new([.. source.Keys.Select(key => new CurveKey(key.Time, key.Value * scale, key.In * scale, key.Out * scale))]);
}
