using System.Numerics;

namespace Tactorix.Ui.Effects.Particles.Actions;

/// <summary>Scales an item, and with it the sizes, speeds, forces and trails of all that is on it and below it.</summary>
public sealed class SceneItemScaleAction(Transform item) : ParticleSystemScaleAction
{
    private readonly Vector3 _localScale = item.LocalScale;

    public override void Apply(float value) => item.LocalScale = _localScale * value;
}

public sealed class RebaseOnScaleAction(Transform item) : ParticleSystemScaleAction
{
    private readonly Vector3 _localPosition = item.LocalPosition;

    public override void Apply(float value) => item.LocalPosition = _localPosition * value;
}

public sealed class MainModuleScaleAction(MainModule main) : ParticleSystemScaleAction
{
    private readonly MinMaxCurve _gravityModifier = main.Gravity, _startSpeed = main.StartSpeed;

    public override void Apply(float value) => (main.Gravity, main.StartSpeed) = (_gravityModifier.Times(value), _startSpeed.Times(value));
}

public sealed class InheritVelocityModuleScaleAction(InheritVelocityModule module) : ParticleSystemScaleAction
{
    private readonly MinMaxCurve _curve = module.Curve;

    public override void Apply(float value) => module.Curve = _curve.Times(value);
}

public sealed class LimitVelocityOverLifetimeModuleScaleAction(LimitVelocityOverLifetimeModule module) : ParticleSystemScaleAction
{
    private readonly float _dampen = module.Dampen;
    private readonly MinMaxCurve _drag = module.Drag, _limit = module.Limit;

    public override void Apply(float value) => (module.Dampen, module.Drag, module.Limit) = (MathF.Min(_dampen * value, 1), _drag.Times(value), _limit.Times(value));
}

public sealed class VelocityOverLifetimeModuleScaleAction(VelocityOverLifetimeModule module) : ParticleSystemScaleAction
{
    private readonly MinMaxCurve _radial = module.Radial, _x = module.X, _y = module.Y, _orbital = module.Orbital, _speedModifier = module.SpeedModifier;

    public override void Apply(float value) => (module.Radial, module.X, module.Y, module.Orbital, module.SpeedModifier) =
        (_radial.Times(value), _x.Times(value), _y.Times(value), _orbital.Times(value), _speedModifier.Times(value));
}

public sealed class ForceOverLifetimeModuleScaleAction(ForceOverLifetimeModule module) : ParticleSystemScaleAction
{
    private readonly MinMaxCurve _x = module.X, _y = module.Y;

    public override void Apply(float value) => (module.X, module.Y) = (_x.Times(value), _y.Times(value));
}

public sealed class ShapeModuleScaleAction(ShapeModule shape) : ParticleSystemScaleAction
{
    private readonly Vector3 _scale = shape.Scale;
    private readonly float _radius = shape.Radius;

    public override void Apply(float value) => (shape.Scale, shape.Radius) = (_scale * value, _radius * value);
}

public sealed class TrailRendererScaleAction(TrailRenderer trail) : FactorAction
{
    private readonly float _startWidth = trail.startWidth, _endWidth = trail.endWidth;
    private readonly Curve? _widthCurve = trail.widthCurve;

    public override void Apply(float value) => (trail.startWidth, trail.endWidth, trail.widthCurve) = (_startWidth * value, _endWidth * value, _widthCurve?.ScaleCurve(value));
}

internal static class ScaleHelper
{
    public static MinMaxCurve Times(this MinMaxCurve source, float scale) =>
        source with { ConstantMin = source.ConstantMin * scale, ConstantMax = source.ConstantMax * scale, CurveMultiplier = source.CurveMultiplier * scale };

    public static Curve ScaleCurve(this Curve source, float scale) => new([.. source.Keys.Select(key => new CurveKey(key.Time, key.Value * scale, key.In * scale, key.Out * scale))]);
}
