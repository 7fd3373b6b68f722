using Tactorix.Battle.Simulation.Skills;
using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Battle.View.Effects.Skills;

/// <summary>Base of most skill animations.</summary>
public abstract class SkillAnimationCore(string name) : ISkillAnimation
{
    public virtual bool CanBeDebuffAnimation => false;

    public string GetAnimationName() => name;

    public abstract void Animate(IPromise promise, IFieldElement source, ISkillParameters parameters, float time);

    /// <summary>Returns the pictures of the skill's targets, without units that are not shown.</summary>
    protected static IEnumerable<IUnitAnimator> GetPictures(IFieldElement source, ISkillParameters parameters)
    {
        foreach (var unit in parameters.GetTargetUnits(source.GetController()))
        {
            if (EffectAnimationUtils.TryGetPicture(unit, out var picture))
                yield return picture;
        }
    }

    /// <summary>Returns null if the skill's owner is not a unit or is not shown.</summary>
    protected static IUnitAnimator? GetPicture(IFieldElement source) =>
        source is IFieldUnit unit && EffectAnimationUtils.TryGetPicture(unit, out var picture) ? picture : null;

    protected static void Preload(string effectName) => Locator.GetService<IEffectManager>()?.LoadEffect(effectName, 1);
}

/// <summary>A one-shot effect. With the prefix "world_" it does not move with the unit.</summary>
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
