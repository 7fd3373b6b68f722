/*
 * Clears tokens both under the targeted units and on the targeted cells, using the position each
 * unit has when the action runs.
 */
using Tactorix.Battle.Simulation.Board;

namespace Tactorix.Battle.Simulation.Skills.Actions;

/// <summary>Removes the skill tokens from the cells, including those of the units.</summary>
internal sealed class DestroyTokenAction(IFieldController controller) : ISkillAction
{
    public SkillActionResult MakeAction(ISkillParameters parameters, ISkillValue value, ActionAnimationData actionAnimationData)
    {
        foreach (var unit in parameters.GetFieldUnits())
            controller.RemoveToken(unit.GetPosition());
        foreach (var cell in parameters.GetBattlePositions())
            controller.RemoveToken(cell);
        // Nothing can be undone, and the next action gets the same targets.
        return new(null, parameters);
    }
}
