using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Battle.Simulation.Skills.Values;

/// <summary>
/// A share of a unit's stat: "MISS_HP:TARGET" with 50% is half of the target's missing health. The second word says whose
/// stat it is: the owner's (SELF), the target's, or that of the unit the skill came from (PARENT).
/// </summary>
public sealed class AffectingStatValue : ISkillValue
{
    private const string CurrentStatPrefix = "CURRENT_";
    private const string MissStatPrefix = "MISS_";

    private readonly IStatProvider? _statProvider; // null means the target of the action
    private readonly CalculationType _calcType;
    private readonly StatType _statType;
    private readonly float _value;

    public AffectingStatValue(string signature, string value, IFieldElement fieldElement, IFieldElement skillParent)
    {
        if (signature.Split(':') is not [var stat, var who])
            throw new FormatException("Failed to parse signature " + signature);
        (_calcType, stat) = SplitPrefix(stat);
        _statType = MonsterDataUtils.GetStatByString(stat);
        if (_statType == StatType.No)
            throw new NotImplementedException($"There is no stat {stat} in {signature}");
        _statProvider = who switch
        {
            "TARGET" => null,
            "PARENT" => AsUnit(skillParent),
            _ => AsUnit(fieldElement),
        };
        if (!value.Contains('%'))
            throw new FormatException("Affecting stat value is not %!");
        _value = MyUtil.ValueToFloat(value);
    }

    private enum CalculationType
    {
        Default = 0,

        /// <summary>Of the current health or mana.</summary>
        Current = 1,

        /// <summary>Of the missing health or mana.</summary>
        Missing = 2,
    }

    public float GetValue(ISkillParameters parameters, IFieldUnit target)
    {
        var source = GetStatSource(target);
        return _calcType switch
        {
            CalculationType.Current => source.GetCurrentValue(_statType) * _value,
            CalculationType.Missing => (source.GetStatValue(_statType) - source.GetCurrentValue(_statType)) * _value,
            _ => source.GetStatValue(_statType) * _value,
        };
    }

    /// <summary>Only attack speed is changed by a fraction.</summary>
    public bool IsPercent() => _statType == StatType.AttackSpeed;

    public IStatProvider GetStatSource(IFieldUnit target) => _statProvider ?? target;

    private static (CalculationType, string) SplitPrefix(string stat) =>
        stat.StartsWith(CurrentStatPrefix, StringComparison.Ordinal) ? (CalculationType.Current, stat[CurrentStatPrefix.Length..])
        : stat.StartsWith(MissStatPrefix, StringComparison.Ordinal) ? (CalculationType.Missing, stat[MissStatPrefix.Length..])
        : (CalculationType.Default, stat);

    private static IFieldUnit AsUnit(IFieldElement element) => element as IFieldUnit
        ?? throw new ArgumentException("Affecting stat value can't be used with something that is not IFieldUnit!");
}
