using Tactorix.Battle.Simulation.Skills;
using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Battle.View.Effects.Skills;

/// <summary>An aura around the skill's user while the skill is active.</summary>
public sealed class BuffAnimationSelf : SkillAnimationCore
{
    public BuffAnimationSelf(string effectName)
        : base(effectName) => Preload(effectName);

    public override bool CanBeDebuffAnimation => true;

    public override void Animate(IPromise promise, IFieldElement source, ISkillParameters parameters, float time)
    {
        if (source is IFieldUnit unit)
            BuffAnimationTarget.Show(GetAnimationName(), unit, source, promise);
    }
}

/// <summary>An aura around each target while the skill is active.</summary>
public sealed class BuffAnimationTarget : SkillAnimationCore
{
    public BuffAnimationTarget(string effectName)
        : base(effectName) => Preload(effectName);

    public override bool CanBeDebuffAnimation => true;

    public override void Animate(IPromise promise, IFieldElement source, ISkillParameters parameters, float time)
    {
        foreach (var unit in parameters.GetTargetUnits(source.GetController()))
            Show(GetAnimationName(), unit, source, promise);
    }

    /// <summary>Removes the aura when the unit dies or the skill ends.</summary>
    internal static void Show(string effectName, IFieldUnit unit, IFieldElement source, IPromise promise)
    {
        if (EffectAnimationUtils.PlaceBuffEffect(effectName, unit, source) is not { } aura)
            return;
        unit.GetAnimator()!.GetDeathPromise().Done(aura.DisposeActiveEffect);
        promise.Always(aura.DisposeActiveEffect);
    }
}

/// <summary>An aura around each target with a shield, until the shield is gone.</summary>
public sealed class ShieldAnimation : SkillAnimationCore
{
    public ShieldAnimation(string effectName)
        : base(effectName) => Preload(effectName);

    public override void Animate(IPromise promise, IFieldElement source, ISkillParameters parameters, float time)
    {
        var targets = parameters.GetTargetUnits(source.GetController());
        if (targets.Count == 0)
            return;
        source.GetController().GetTimeProvider.ExecuteOnNextFrame(_ => // the skill applies the shields first
        {
            foreach (var unit in targets)
                unit.GetShield()?.AttachAnimator(new ShieldAnimator(GetAnimationName(), unit, source));
        });
    }

    private sealed class ShieldAnimator(string effectName, IFieldUnit unit, IFieldElement source) : IShieldAnimator
    {
        private EffectHandler? _effectHandler;

        public void Attach() => _effectHandler = EffectAnimationUtils.PlaceBuffEffect(effectName, unit, source);

        public void Dispose() => _effectHandler?.DisposeActiveEffect();
    }
}
