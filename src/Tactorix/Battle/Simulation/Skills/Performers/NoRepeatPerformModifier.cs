/*
 * Filters out targets that earlier activations in the same battle have used, with one set for
 * cells and one for units. The battle start event empties both sets, and the subscription to it
 * lasts until Dispose.
 */
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Skills.Triggers;
using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Battle.Simulation.Skills.Performers;

/// <summary>Runs the skill on each cell and unit at most once per fight.</summary>
internal sealed class NoRepeatPerformModifier : IPerformModifier
{
    private readonly IFieldController _fieldController;
    private readonly HashSet<BattlePosition> _usedPositions = [];
    private readonly HashSet<IFieldUnit> _usedUnits = [];

    public NoRepeatPerformModifier(IFieldController fieldController)
    {
        _fieldController = fieldController;
        fieldController.OnBattleStarted += Forget;
    }

    public void HandleSkillPerformed(
        ISkillParameters parameters, Action<ISkillParameters> performAction, Func<ISkillTrigger?> stopTriggerCreator)
    {
        // Outside a battle, targets are neither removed nor remembered.
        if (_fieldController.InBattle())
        {
            // Add returns false for a known entry, so one pass both records new cells and removes
            // used ones, including duplicates within the list.
            parameters.GetBattlePositions().RemoveAll(position => !_usedPositions.Add(position));
            parameters.GetFieldUnits().RemoveAll(unit => !_usedUnits.Add(unit));
        }
        // Called even if both lists are now empty.
        performAction(parameters);
    }

    public void Dispose() => _fieldController.OnBattleStarted -= Forget;

    private void Forget()
    {
        _usedPositions.Clear();
        _usedUnits.Clear();
    }
}
