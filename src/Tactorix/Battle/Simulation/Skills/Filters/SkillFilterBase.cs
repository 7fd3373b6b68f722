/*
 * Runs a chain from the inside out: ApplyFilter lets the inner filter finish, then calls the
 * subclass's Choose on the same parameters, so each step works on the result of the one before.
 */
using Tactorix.Battle.Simulation.Board;

namespace Tactorix.Battle.Simulation.Skills.Filters;

/// <summary>Base of filters, which form a chain: each runs after the one it wraps.</summary>
public abstract class SkillFilterBase(IFieldController fieldController, ISkillFilter? innerFilter) : ISkillFilter
{
    protected IFieldController FieldController => fieldController;

    public void ApplyFilter(ISkillParameters inputParameters)
    {
        innerFilter?.ApplyFilter(inputParameters);
        Choose(inputParameters);
    }

    protected abstract void Choose(ISkillParameters parameters);

    /// <summary>
    /// For filters that replace the selection instead of narrowing it; nothing from the trigger or
    /// the inner filters survives.
    /// </summary>
    protected static void Clear(ISkillParameters parameters)
    {
        parameters.GetFieldUnits().Clear();
        parameters.GetFieldElements().Clear();
        parameters.GetBattlePositions().Clear();
    }
}
