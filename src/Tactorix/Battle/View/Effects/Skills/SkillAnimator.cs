using Tactorix.Battle.Simulation.Skills;
using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Battle.View.Effects.Skills;

/// <summary>Plays the animations of a skill's three stages. The skill's own clock determines their timing.</summary>
public interface ISkillAnimator
{
    /// <summary>Plays the cast, which has no targets yet.</summary>
    void AnimateCast(IPromise promise);

    void AnimateActivation(IPromise promise, ISkillParameters parameters);

    /// <summary>Plays the effect. The promise settles when the skill's effect ends.</summary>
    void AnimatePerform(IPromise promise, ISkillParameters parameters);

    /// <summary>Returns the distinct effects that can represent a status.</summary>
    IReadOnlyList<string> GetFirstPossibleDebuffName();
}

/// <inheritdoc cref="ISkillAnimator"/>
public sealed class SkillAnimator(IFieldElement ownerElement, ISkillAnimationData data) : ISkillAnimator
{
    private readonly ISkillAnimation[] _castAnimations = Create(data.GetCastAnimations());
    private readonly ISkillAnimation[] _activationAnimations = Create(data.GetActivationAnimations());
    private readonly ISkillAnimation[] _performAnimations = Create(data.GetPerformAnimations());
    private IReadOnlyList<string>? _debuffNames;

    public void AnimateCast(IPromise promise) => Animate(_castAnimations, promise, new SkillParameters(), data.castTime);

    public void AnimateActivation(IPromise promise, ISkillParameters parameters) =>
        Animate(_activationAnimations, promise, parameters, data.activationTime);

    public void AnimatePerform(IPromise promise, ISkillParameters parameters) => Animate(_performAnimations, promise, parameters, 0);

    public IReadOnlyList<string> GetFirstPossibleDebuffName() => _debuffNames ??=
        [.. _performAnimations
            .Where(animation => animation.CanBeDebuffAnimation)
            .Select(animation => animation.GetAnimationName()).Distinct()];

    private static ISkillAnimation[] Create(IReadOnlyList<string> animations) =>
        [.. animations.Select(AnimationFactory.CreateAnimation).OfType<ISkillAnimation>()];

    private void Animate(ISkillAnimation[] animations, IPromise promise, ISkillParameters parameters, float time)
    {
        foreach (var animation in animations)
            animation.Animate(promise, ownerElement, parameters, time);
    }
}
