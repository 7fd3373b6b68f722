using Tactorix.Battle.Simulation.Skills.Triggers;

namespace Tactorix.Battle.Simulation.Skills.Performers;

/// <summary>Says how often and on whom a skill acts once it is activated.</summary>
public interface IPerformModifier : IDisposable
{
    /// <summary>Calls the action for each time that the skill is to act, now or later.</summary>
    void HandleSkillPerformed(ISkillParameters parameters, Action<ISkillParameters> performAction, Func<ISkillTrigger?> stopTriggerCreator);
}
