using Tactorix.Battle.Simulation.Skills.Triggers;

namespace Tactorix.Battle.Simulation.Skills.Performers;

/// <summary>Decides how often and on which targets an activated skill acts.</summary>
public interface IPerformModifier : IDisposable
{
    /// <summary>Calls the action once for each time the skill acts, immediately or later.</summary>
    void HandleSkillPerformed(ISkillParameters parameters, Action<ISkillParameters> performAction, Func<ISkillTrigger?> stopTriggerCreator);

    void IDisposable.Dispose() { }
}
