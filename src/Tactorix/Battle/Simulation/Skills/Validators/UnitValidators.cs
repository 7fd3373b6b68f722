/*
 * Holds the yes or no tests by which skills filter units. Each validator takes its criterion in
 * the constructor and reads the unit's state anew at each call, so one instance can be reused
 * while the fight changes. UnitRules.AllAccept combines several of them and demands that all
 * agree.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Battle.Simulation.Skills.Validators;

public sealed class SideUnitValidator(ArmySide armySide) : IUnitValidator
{
    public bool IsUnitValid(IFieldUnit unit) => unit.GetSide() == armySide;
}

public sealed class ConcreteUnitValidator(IFieldElement fieldElement) : IUnitValidator
{
    /// <summary>
    /// Compares identity, not values. If the owner is not a unit, no unit matches, and
    /// NotConcreteUnitValidator accepts them all.
    /// </summary>
    public bool IsUnitValid(IFieldUnit unit) => ReferenceEquals(unit, fieldElement);
}

public sealed class NotConcreteUnitValidator(IFieldElement element) : IUnitValidator
{
    public bool IsUnitValid(IFieldUnit unit) => !ReferenceEquals(unit, element);
}

public sealed class ClassUnitValidator(Class monsterClass) : IUnitValidator
{
    /// <summary>
    /// A unit without data has no class and is rejected here, while NotClassUnitValidator accepts
    /// it. The race validators behave in the same way.
    /// </summary>
    public bool IsUnitValid(IFieldUnit unit) => unit.GetData()?.GetClass() == monsterClass;
}

public sealed class NotClassUnitValidator(Class monsterClass) : IUnitValidator
{
    public bool IsUnitValid(IFieldUnit unit) => unit.GetData()?.GetClass() != monsterClass;
}

public sealed class RaceUnitValidator(Race race) : IUnitValidator
{
    public bool IsUnitValid(IFieldUnit unit) => unit.GetData()?.GetRace() == race;
}

public sealed class NotRaceUnitValidator(Race race) : IUnitValidator
{
    public bool IsUnitValid(IFieldUnit unit) => unit.GetData()?.GetRace() != race;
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
        // The first skill with this name decides. With shouldHave false, a match rejects the unit
        // and a search without a match accepts it.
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
    /// <summary>
    /// Tests the maximum, so a unit that has just spent its mana still counts as able to have it.
    /// </summary>
    public bool IsUnitValid(IFieldUnit unit) => (unit.GetStatValue(StatType.Mana) > 0) == canHave;
}

public sealed class StatValueUnitValidator(StatType statType, IValueComparator comparator) : IUnitValidator
{
    /// <summary>
    /// The comparator gets the maximum too, so that it can judge shares: 30 of 120 health is 25%
    /// and fits "&lt;50%".
    /// </summary>
    public bool IsUnitValid(IFieldUnit unit) => comparator.IsValueFit(unit.GetCurrentValue(statType), unit.GetStatValue(statType));
}
