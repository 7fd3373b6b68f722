/*
 * Carries the units, elements, cells, validators and typed details that the stages of a skill pass
 * to each other. A list is created on first use and stays null until then. The getters hand out
 * the live lists, so changing one changes the parameters; HasValidTargetCondition therefore tries
 * its filters on a Clone.
 */
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Battle.Simulation.Skills;

public sealed class SkillParameters : ISkillParameters
{
    private List<IFieldUnit>? _fieldUnits;
    private List<IFieldElement>? _fieldElements;
    private List<BattlePosition>? _battlePositions;
    private List<IUnitValidator>? _unitValidators;
    private List<object>? _extraParameters;

    public SkillParameters()
    {
    }

    /// <summary>Uses the list itself and not a copy.</summary>
    public SkillParameters(List<IFieldUnit> units)
    {
        _fieldUnits = units;
    }

    public List<IFieldElement> GetFieldElements() => _fieldElements ??= [];

    public List<IFieldUnit> GetFieldUnits() => _fieldUnits ??= [];

    public List<BattlePosition> GetBattlePositions() => _battlePositions ??= [];

    public void Add(IFieldUnit unit) => GetFieldUnits().Add(unit);

    public T? GetExtraParameters<T>()
        where T : class
    {
        if (_extraParameters == null)
            return null;
        // The first match in the order of adding wins, and a subclass of T matches too.
        foreach (var record in _extraParameters)
        {
            if (record is T found)
                return found;
        }
        return null;
    }

    /// <summary>Sets the details of this type, replacing earlier ones.</summary>
    public void SetExtraParameters<T>(T record)
        where T : class
    {
        _extraParameters ??= [];
        _extraParameters.RemoveAll(other => other is T);
        _extraParameters.Add(record);
    }

    public void AttachUnitValidator(IUnitValidator validator) => (_unitValidators ??= []).Add(validator);

    public List<IFieldUnit> GetTargetUnits(IFieldController fieldController)
    {
        // A copy, so callers can change the result without touching the stored units. Units listed
        // directly are taken as they are; the validators check only those found on cells.
        var targets = _fieldUnits == null ? [] : new List<IFieldUnit>(_fieldUnits);
        if (_battlePositions == null)
            return targets;
        foreach (var position in _battlePositions)
        {
            // Cells are looked up on each call, so the result follows units that have moved. Units
            // A and B plus the cells of B and C give A, B and C, with B only once.
            if (fieldController.GetUnitAtPosition(position) is { } unit && !targets.Contains(unit) && IsValid(unit))
                targets.Add(unit);
        }
        return targets;
    }

    public ISkillParameters Clone() => new SkillParameters
    {
        _fieldUnits = Copy(_fieldUnits),
        _fieldElements = Copy(_fieldElements),
        _battlePositions = Copy(_battlePositions),
        _unitValidators = Copy(_unitValidators),
        _extraParameters = Copy(_extraParameters),
    };

    /// <summary>
    /// Copies the list but not its items; an empty list becomes null, as if it had never been used.
    /// </summary>
    private static List<T>? Copy<T>(List<T>? list) => list is { Count: > 0 } ? [.. list] : null;

    private bool IsValid(IFieldUnit unit) =>
        _unitValidators == null || _unitValidators.TrueForAll(validator => validator.IsUnitValid(unit));
}
