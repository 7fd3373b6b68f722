/*
 * Places monsters on the battlefield for a skill and keeps a list of them, which the returned
 * callback uses to remove them again. Each new unit is scaled to the skill's value through
 * ScaledForm and becomes a target of the next action.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Match;

namespace Tactorix.Battle.Simulation.Skills.Actions;

/// <summary>Summons a monster on every free target cell. The summons are removed when the activation ends.</summary>
internal sealed class SummonAction(IFieldController controller, IFieldElement skillParent, MonsterData monsterData) : ISkillAction
{
    public SkillActionResult MakeAction(ISkillParameters parameters, ISkillValue value, ActionAnimationData actionAnimationData)
    {
        var summons = new List<IFieldUnit>();
        foreach (var cell in parameters.GetBattlePositions())
        {
            if (controller.IsReserved(cell) || controller.GetUnitAtPosition(cell) != null)
                continue;
            controller.PlaceUnit(cell, new HandMonster(monsterData, FightUtils.SummonMonsterUid), skillParent.GetSide(), null, false);
            if (controller.GetUnitAtPosition(cell) is not { } unit)
                continue; // a skill has killed it as it appeared
            summons.Add(unit);
            // No condition is needed, since the unit is removed and not restored. At 50 magic
            // attack, a value of 100 doubles health and attack too.
            ScaledForm.Apply(unit, value.GetValue(parameters, unit), null);
        }
        return new(() => Remove(summons), new SkillParameters([.. summons]));
    }

    private void Remove(List<IFieldUnit> summons)
    {
        foreach (var unit in summons)
        {
            // The reference check spares another unit that now stands on the cell.
            if (unit.state != UnitState.Death && ReferenceEquals(controller.GetUnitAtPosition(unit.GetPosition()), unit))
                controller.RemoveUnit(unit.GetPosition(), true);
        }
    }
}
