/*
 * Passes the parameters on unchanged in one immediate call. It keeps no state, so skills without a
 * modifier can share one instance.
 */
using Tactorix.Battle.Simulation.Skills.Triggers;

namespace Tactorix.Battle.Simulation.Skills.Performers;

/// <summary>Runs the skill once on its targets.</summary>
internal sealed class DefaultPerformModifier : IPerformModifier
{
    public static readonly DefaultPerformModifier Instance = new();

    public void HandleSkillPerformed(
        ISkillParameters parameters, Action<ISkillParameters> performAction, Func<ISkillTrigger?> stopTriggerCreator) =>
        performAction(parameters);
}
