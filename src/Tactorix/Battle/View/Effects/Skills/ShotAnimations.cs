using Tactorix.Battle.Simulation.Skills;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Battle.View.Effects.Projectiles;

namespace Tactorix.Battle.View.Effects.Skills;

/// <summary>Something flies from who uses the skill to each target, and arrives when the skill works.</summary>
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

/// <summary>Lets who uses the skill shoot something else for as long as the skill works.</summary>
public sealed class ReplaceProjectileAnimation(string signature) : SkillAnimationCore(signature)
{
    private readonly ProjectileAnimation _replaceAnimation = new(signature, ProjectileAnimation.ProjectileType.Sprite);

    public override void Animate(IPromise promise, IFieldElement source, ISkillParameters parameters, float time) =>
        GetPicture(source)?.ReplaceProjectileAnimation(_replaceAnimation, promise);
}

/// <summary>Lets the blows of who uses the skill look otherwise for as long as the skill works.</summary>
public sealed class ReplaceAttackEffectAnimation(string effectName) : SkillAnimationCore(effectName)
{
    private readonly EffectAnimationTarget _replaceAnimation = new(effectName);

    public override void Animate(IPromise promise, IFieldElement source, ISkillParameters parameters, float time) =>
        GetPicture(source)?.ReplaceAttackEffect(_replaceAnimation, promise);
}
