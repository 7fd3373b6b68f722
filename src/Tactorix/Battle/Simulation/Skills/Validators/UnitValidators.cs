using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Skills.Values;
using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Battle.Simulation.Skills.Validators;

public sealed class SideUnitValidator(ArmySide armySide) : IUnitValidator
{
    public bool IsUnitValid(IFieldUnit unit) => unit.GetSide() == armySide;
}

/// <summary>Accepts only the given element, or every unit except it.</summary>
public sealed class ConcreteUnitValidator(IFieldElement fieldElement, bool shouldBe) : IUnitValidator
{
    public bool IsUnitValid(IFieldUnit unit) => ReferenceEquals(unit, fieldElement) == shouldBe;
}

public sealed class ClassUnitValidator(Class monsterClass, bool shouldBe) : IUnitValidator
{
    public bool IsUnitValid(IFieldUnit unit) => (unit.GetData()?.GetClass() == monsterClass) == shouldBe;
}

public sealed class RaceUnitValidator(Race race, bool shouldBe) : IUnitValidator
{
    public bool IsUnitValid(IFieldUnit unit) => (unit.GetData()?.GetRace() == race) == shouldBe;
}

public sealed class WoundedUnitValidator : IUnitValidator
{
    public bool IsUnitValid(IFieldUnit unit) => unit.GetStatValue(StatType.Health) > unit.GetCurrentValue(StatType.Health);
}

public sealed class HasSkillUnitValidator(string skillName, bool shouldHave) : IUnitValidator
{
    public bool IsUnitValid(IFieldUnit unit)
    {
        var skills = unit.GetSkills();
        for (var i = 0; i < skills.Count; i++)
            if (skills[i].GetName() == skillName)
                return shouldHave;
        return !shouldHave;
    }
}

public sealed class StatusUnitValidator(StatusSkillType statusType, bool shouldHaveStatus) : IUnitValidator
{
    public bool IsUnitValid(IFieldUnit unit) => unit.HasStatus(statusType) == shouldHaveStatus;
}

public sealed class CanHaveManaValidator(bool canHave) : IUnitValidator
{
    public bool IsUnitValid(IFieldUnit unit) => (unit.GetStatValue(StatType.Mana) > 0) == canHave;
}

public sealed class StatValueUnitValidator(StatType statType, IValueComparator comparator) : IUnitValidator
{
    public bool IsUnitValid(IFieldUnit unit) => comparator.IsValueFit(unit.GetCurrentValue(statType), unit.GetStatValue(statType));
}
