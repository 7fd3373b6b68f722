namespace Tactorix.Battle.Simulation.Skills.Actions;

/// <summary>The actions of a skill, each with its value, run one after another on the targets of the one before.</summary>
public sealed class ActionStack(IReadOnlyList<ISkillAction> actions, IReadOnlyList<ISkillValue> values)
{
    /// <summary>Acts, and answers what takes the lasting effects back (null for none).</summary>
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
