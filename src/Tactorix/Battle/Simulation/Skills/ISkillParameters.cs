using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Battle.Simulation.Skills;

/// <summary>
/// The data passed through one activation of a skill: the trigger adds the details of the event, the filters turn them into
/// targets, and the actions use these. Filters change the three lists in place.
/// </summary>
public interface ISkillParameters
{
    List<IFieldElement> GetFieldElements();

    List<IFieldUnit> GetFieldUnits();

    List<BattlePosition> GetBattlePositions();

    /// <summary>The event details of this type added by the trigger, or null.</summary>
    T? GetExtraParameters<T>()
        where T : class;

    /// <summary>Returns a new list of the units and of those on the cells that pass the attached validators.</summary>
    List<IFieldUnit> GetTargetUnits(IFieldController fieldController);

    /// <summary>Adds a validator for the units found on the cells.</summary>
    void AttachUnitValidator(IUnitValidator validator);

    ISkillParameters Clone();
}
