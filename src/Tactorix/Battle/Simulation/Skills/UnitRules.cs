using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Battle.Simulation.Skills;

internal static class UnitRules
{
    public static bool AllAccept(this IReadOnlyList<IUnitValidator> validators, IFieldUnit unit)
    {
        for (var i = 0; i < validators.Count; i++)
        {
            if (!validators[i].IsUnitValid(unit))
                return false;
        }
        return true;
    }

    /// <summary>Whether the unit's mana is full and it is neither stunned nor silenced.</summary>
    public static bool CanUseActiveSkill(this IFieldUnit unit) =>
        !unit.HasStatus(StatusSkillType.Stun) && !unit.HasStatus(StatusSkillType.Silence) && unit.GetStat(StatType.Mana).isFull;

    /// <summary>Casts the owner of a skill to a unit, for a <typeparamref name="T"/> that needs one.</summary>
    public static IFieldUnit AsOwnerOf<T>(this IFieldElement owner) =>
        owner as IFieldUnit ?? throw new ArgumentException("Not IFieldUnit as owner of " + typeof(T).Name);
}
