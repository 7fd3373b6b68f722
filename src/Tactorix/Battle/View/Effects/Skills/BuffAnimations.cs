using Tactorix.Battle.Simulation.Skills;
using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Battle.View.Effects.Skills;

/// <summary>An aura around who uses the skill, for as long as the skill works.</summary>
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

/// <summary>An aura around each target, for as long as the skill works.</summary>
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

    /// <summary>The aura goes with the unit or with the skill, whichever ends first.</summary>
    internal static void Show(string effectName, IFieldUnit unit, IFieldElement source, IPromise promise)
    {
        if (EffectAnimationUtils.PlaceBuffEffect(effectName, unit, source) is not { } aura)
            return;
        unit.GetAnimator()!.GetDeathPromise().Done(aura.DisposeActiveEffect);
        promise.Always(aura.DisposeActiveEffect);
    }
}

/// <summary>An aura around each target that has a shield, for as long as the shield holds.</summary>
public sealed class ShieldAnimation : SkillAnimationCore
{
    public ShieldAnimation(string effectName)
        : base(effectName) => Preload(effectName);

    public override void Animate(IPromise promise, IFieldElement source, ISkillParameters parameters, float time)
    {
        var targets = parameters.GetTargetUnits(source.GetController());
        if (targets.Count == 0)
            return;
        source.GetController().GetTimeProvider.ExecuteOnNextFrame(_ => // the skill puts the shields on first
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
