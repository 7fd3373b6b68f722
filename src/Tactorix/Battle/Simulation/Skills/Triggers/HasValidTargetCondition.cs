using Tactorix.Battle.Data.Skills;

namespace Tactorix.Battle.Simulation.Skills.Triggers;

/// <summary>Requires that the skill's filters find a unit or a cell, so that no mana is spent without a target.</summary>
internal sealed class HasValidTargetCondition(string skillName, SkillBudget budget, ISkillFilter baseFilter, ISkillFilter? intactFilter)
    : ITriggerCondition
{
    /// <summary>Returns the condition for skills that spend mana, or null for others.</summary>
    public static ITriggerCondition? CreateFor(
        SkillStaticData skillData, SkillBudget budget, ISkillFilter baseFilter, ISkillFilter? intactFilter) =>
        skillData.GetStartTriggerData().triggers.Any(trigger => IsActive(trigger.TriggerName))
            ? new HasValidTargetCondition(skillData.NameId, budget, baseFilter, intactFilter)
            : null;

    public bool CanTriggerNow(ISkillParameters parameters)
    {
        if (budget.HasFailed(skillName))
            return false;
        try
        {
            var targets = parameters.Clone();
            baseFilter.ApplyFilter(targets);
            intactFilter?.ApplyFilter(targets);
            return targets.GetFieldUnits().Count > 0 || targets.GetBattlePositions().Count > 0;
        }
        catch (Exception e)
        {
            budget.Report(skillName, e);
            return false;
        }
    }

    private static bool IsActive(string trigger) => trigger == "ACTIVE_SKILL" || trigger.Contains("ON_ACTIVE");
}
