namespace Tactorix.Battle.Simulation.Skills.Actions;

/// <summary>The actions of a skill with their values. Each runs on the targets that the previous one returned.</summary>
public sealed class ActionStack(IReadOnlyList<ISkillAction> actions, IReadOnlyList<ISkillValue> values)
{
    /// <summary>Runs all actions. Returns the callback that undoes their lasting effects, or null.</summary>
    public Action? PerformAction(ISkillParameters filterResults, ActionAnimationData actionAnimationData)
    {
        var parameters = filterResults;
        Action? cancellation = null;
        for (var i = 0; i < actions.Count; i++)
        {
            var result = actions[i].MakeAction(parameters, values[i], actionAnimationData);
            cancellation += result.CancellationAction;
            parameters = result.Parameters;
        }
        return cancellation;
    }
}
