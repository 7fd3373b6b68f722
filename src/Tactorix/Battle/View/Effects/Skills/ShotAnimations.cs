using Tactorix.Battle.Simulation.Skills;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Battle.View.Effects.Projectiles;

namespace Tactorix.Battle.View.Effects.Skills;

/// <summary>A projectile from the skill's user to each target, which arrives when the skill takes effect.</summary>
public sealed class ShotFlyAnimation(string signature) : SkillAnimationCore(signature)
{
    private readonly ProjectileAnimation _animation = new(signature, ProjectileAnimation.ProjectileType.Effect);

    public override void Animate(IPromise promise, IFieldElement source, ISkillParameters parameters, float time)
    {
        if (GetPicture(source) is not { } shooter)
            return;
        foreach (var target in GetPictures(source, parameters))
            _animation.AnimateProjectile(shooter.transform!.Parent!, shooter.center, target.center, time);
    }
}

/// <summary>Replaces the projectile of the skill's user while the skill is active.</summary>
public sealed class ReplaceProjectileAnimation(string signature) : SkillAnimationCore(signature)
{
    private readonly ProjectileAnimation _replaceAnimation = new(signature, ProjectileAnimation.ProjectileType.Sprite);

    public override void Animate(IPromise promise, IFieldElement source, ISkillParameters parameters, float time) =>
        GetPicture(source)?.ReplaceProjectileAnimation(_replaceAnimation, promise);
}

/// <summary>Replaces the attack effect of the skill's user while the skill is active.</summary>
public sealed class ReplaceAttackEffectAnimation(string effectName) : SkillAnimationCore(effectName)
{
    private readonly EffectAnimationTarget _replaceAnimation = new(effectName);

    public override void Animate(IPromise promise, IFieldElement source, ISkillParameters parameters, float time) =>
        GetPicture(source)?.ReplaceAttackEffect(_replaceAnimation, promise);
}
