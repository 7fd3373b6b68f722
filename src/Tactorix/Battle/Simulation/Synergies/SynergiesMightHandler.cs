using Tactorix.Battle.Data.Skills;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Skills;
using Tactorix.Battle.Simulation.Skills.Filters;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Match;

namespace Tactorix.Battle.Simulation.Synergies;

/// <summary>Applies skill filters to monsters that are not on a board.</summary>
public sealed class SynergiesMightHandler : IFieldElement
{
    private readonly FilterFactory _filterFactory = new();
    private readonly DefaultRandomProvider _random = new();
    private readonly SynergyFilterFieldController _fieldController = new();
    private readonly Dictionary<string, FilterUnit> _fieldUnitsCache = [];
    private readonly List<IFieldUnit> _fieldUnits = [];

    /// <summary>Sets the army that <see cref="UseFilter"/> selects from.</summary>
    public void Init(IReadOnlyList<IHandMonster> army)
    {
        _fieldUnits.Clear();
        foreach (var monster in army)
            _fieldUnits.Add(UnitOf(monster));
    }

    /// <summary>Returns the units selected by the filters, or all without filters.</summary>
    public List<IFieldUnit> UseFilter(IReadOnlyList<string> filters)
    {
        var parameters = new SkillParameters([.. _fieldUnits]);
        _filterFactory.BuildFilterSequence(filters, null, _fieldController, this, _random, null)?.ApplyFilter(parameters);
        return parameters.GetFieldUnits();
    }

    /// <summary>Returns the units selected by a skill's filter on a board.</summary>
    public List<IFieldUnit> GetFilteredFieldUnits(
        SkillFilterData skillFilterData, IFieldController fieldController, IReadOnlyDictionary<string, string> skillVariable)
    {
        var parameters = new SkillParameters([.. _fieldUnits]);
        _filterFactory.CreateFilter(skillFilterData, fieldController, this, _random, skillVariable).ApplyFilter(parameters);
        return parameters.GetFieldUnits();
    }

    public ArmySide GetSide() => ArmySide.Left;

    public BattlePosition GetPosition() => BattlePosition.EmptyPosition;

    public IFieldController GetController() => _fieldController;

    private FilterUnit UnitOf(IHandMonster monster)
    {
        // The unit may have merged since.
        if (_fieldUnitsCache.TryGetValue(monster.MonsterIdGrade, out var unit) && unit.HandMonster.MonsterIdGrade == monster.MonsterIdGrade)
            return unit;
        unit = new FilterUnit { BattlePosition = BattlePosition.EmptyPosition, HandMonster = monster };
        unit.SetStats();
        return _fieldUnitsCache[monster.MonsterIdGrade] = unit;
    }
}
