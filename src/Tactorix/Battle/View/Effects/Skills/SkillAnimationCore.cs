using Tactorix.Battle.Simulation.Skills;
using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Battle.View.Effects.Skills;

/// <summary>What most skill animations have in common.</summary>
public abstract class SkillAnimationCore(string name) : ISkillAnimation
{
    public virtual bool CanBeDebuffAnimation => false;

    public string GetAnimationName() => name;

    public abstract void Animate(IPromise promise, IFieldElement source, ISkillParameters parameters, float time);

    /// <summary>The pictures of the skill's targets; units that are not shown are left out.</summary>
    protected static IEnumerable<IUnitAnimator> GetPictures(IFieldElement source, ISkillParameters parameters)
    {
        foreach (var unit in parameters.GetTargetUnits(source.GetController()))
        {
            if (EffectAnimationUtils.TryGetPicture(unit, out var picture))
                yield return picture;
        }
    }

    /// <summary>Null when the skill's owner is not a unit, or not shown.</summary>
    protected static IUnitAnimator? GetPicture(IFieldElement source) =>
        source is IFieldUnit unit && EffectAnimationUtils.TryGetPicture(unit, out var picture) ? picture : null;

    protected static void Preload(string effectName) => Locator.GetService<IEffectManager>()?.LoadEffect(effectName, 1);
}

/// <summary>An effect that is shown once; one marked "world_" stays where it began.</summary>
public abstract class EffectAnimationCore : SkillAnimationCore
{
    private const string WorldMark = "world_";

    protected EffectAnimationCore(string name)
        : base(name.Replace(WorldMark, ""))
    {
        StayInWorld = name.Contains(WorldMark);
        Preload(GetAnimationName());
    }

    protected bool StayInWorld { get; }
}
