/*
 * Plays the one-shot visuals of a skill on its user, its targets or its target cells. Each Animate
 * finds what to mark from the source and the parameters, then leaves the placing to
 * EffectAnimationUtils or to the unit's picture. The promise and the time are not used, so the end
 * of the skill does not remove these visuals.
 */
using Tactorix.Battle.Simulation.Skills;
using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Battle.View.Effects.Skills;

/// <summary>An effect on the skill's user.</summary>
public sealed class EffectAnimationSelf(string effectName) : EffectAnimationCore(effectName)
{
    public override void Animate(IPromise promise, IFieldElement source, ISkillParameters parameters, float time)
    {
        // The unit is its own source here, so a mirrored effect follows the facing of the picture
        // instead of a comparison of positions.
        if (source is IFieldUnit unit)
            EffectAnimationUtils.PlaceStandardEffect(GetAnimationName(), StayInWorld, unit, source);
    }
}

/// <summary>An effect on each target.</summary>
public sealed class EffectAnimationTarget(string effectName) : EffectAnimationCore(effectName)
{
    public override void Animate(IPromise promise, IFieldElement source, ISkillParameters parameters, float time)
    {
        foreach (var unit in parameters.GetTargetUnits(source.GetController()))
            EffectAnimationUtils.PlaceStandardEffect(GetAnimationName(), StayInWorld, unit, source);
    }
}

/// <summary>An effect on each target cell of the skill.</summary>
public sealed class EffectAnimationField : SkillAnimationCore
{
    private CachedService<IBattleObjectEssentials> _essentials;

    /// <summary>
    /// Preloads by itself, because SkillAnimationCore, unlike EffectAnimationCore, does not load
    /// the effect. It also leaves a "world_" prefix in the name.
    /// </summary>
    public EffectAnimationField(string effectName)
        : base(effectName) => Preload(effectName);

    public override void Animate(IPromise promise, IFieldElement source, ISkillParameters parameters, float time)
    {
        if (_essentials.Value?.GetContainerProvider() is not { } containers)
            return;
        foreach (var cell in parameters.GetBattlePositions())
            EffectAnimationUtils.PlaceFieldEffect(
                GetAnimationName(), containers.BattleEffectContainer, cell, source.GetController().GetVisual());
    }
}

/// <summary>An icon that pops up over each target.</summary>
public sealed class OneTimeIconAnimation(string blueprintName) : SkillAnimationCore(blueprintName)
{
    public override void Animate(IPromise promise, IFieldElement source, ISkillParameters parameters, float time)
    {
        foreach (var picture in GetPictures(source, parameters))
            picture.AnimateSkillIcon(GetAnimationName());
    }
}
