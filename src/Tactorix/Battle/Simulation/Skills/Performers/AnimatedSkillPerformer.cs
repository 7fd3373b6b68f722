/*
 * Adds animations to the stages that SkillPerformerCore runs. Cast and Activate call the base
 * first, hand its promise to the animator and return that same promise, so the caller's timing
 * still comes from the base; Perform uses the promise it is given.
 */
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Battle.View.Effects.Skills;

namespace Tactorix.Battle.Simulation.Skills.Performers;

/// <summary>Also plays the animations of each stage.</summary>
internal sealed class AnimatedSkillPerformer(
    IFieldController fieldController,
    IFieldElement thisFieldElement,
    IPerformModifier performModifier,
    ISkillAnimationData animationData) : SkillPerformerCore(fieldController, thisFieldElement, performModifier, animationData)
{
    private readonly ISkillAnimator _animator = new SkillAnimator(thisFieldElement, animationData);

    public override IPromise? Cast(ISkillParameters parameters)
    {
        var cast = base.Cast(parameters);
        // Without a promise there is no cast stage for an animation to follow.
        if (cast != null)
            _animator.AnimateCast(cast);
        return cast;
    }

    public override IPromise Activate(ISkillParameters parameters)
    {
        var activation = base.Activate(parameters);
        // Also receives the parameters, which the cast animation does not need.
        _animator.AnimateActivation(activation, parameters);
        return activation;
    }

    public override void Perform(IPromise skillEndedPromise, ISkillParameters parameters) =>
        _animator.AnimatePerform(skillEndedPromise, parameters);

    public override IReadOnlyList<string> GetPossibleDebuffNames() => _animator.GetFirstPossibleDebuffName();
}
