using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Battle.Simulation.Skills;

/// <summary>
/// The bag that travels with one use of a skill: the trigger puts in what happened, the filters turn that into
/// targets, and the actions work on them. The three lists are the live ones; filters change them in place.
/// </summary>
public interface ISkillParameters
{
    List<IFieldElement> GetFieldElements();

    List<IFieldUnit> GetFieldUnits();

    List<BattlePosition> GetBattlePositions();

    /// <summary>The details of one kind that the trigger put in, or null.</summary>
    T? GetExtraParameters<T>()
        where T : class;

    /// <summary>A new list of the units, and of those that stand on the cells and pass the attached validators.</summary>
    List<IFieldUnit> GetTargetUnits(IFieldController fieldController);

    /// <summary>Holds the units that will be found on the cells to a rule.</summary>
    void AttachUnitValidator(IUnitValidator validator);

    ISkillParameters Clone();
}
