using Tactorix.Battle.Simulation.Skills;
using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Battle.View;

/// <summary>One thing that is seen or heard of a skill.</summary>
public interface ISkillAnimation
{
    /// <summary>Whether the animation can stand for a status on a unit.</summary>
    bool CanBeDebuffAnimation { get; }

    string GetAnimationName();

    /// <summary>Shows it while the promise is open; the stage that it belongs to lasts so many seconds.</summary>
    void Animate(IPromise promise, IFieldElement source, ISkillParameters parameters, float time);
}
