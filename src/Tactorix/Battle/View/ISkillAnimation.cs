using Tactorix.Battle.Simulation.Skills;
using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Battle.View;

/// <summary>One visual or sound of a skill.</summary>
public interface ISkillAnimation
{
    /// <summary>Whether the animation can represent a status on a unit.</summary>
    bool CanBeDebuffAnimation { get; }

    string GetAnimationName();

    /// <summary>Plays the animation while the promise is pending. The time is the duration of the skill's stage in seconds.</summary>
    void Animate(IPromise promise, IFieldElement source, ISkillParameters parameters, float time);
}
