namespace Tactorix.Battle.Simulation.Units;

/// <summary>One status on a unit: until when it lasts (for good without a condition) and the effects that show it.</summary>
internal sealed class UnitStatusSkillData(StatusSkillType status, IExpireCondition? condition, IReadOnlyList<string>? debuffAnimations)
{
    public StatusSkillType StatusSkillType { get; } = status;

    public IExpireCondition? ExpireCondition { get; } = condition;

    public IReadOnlyList<string>? DebuffAnimations { get; } = debuffAnimations;
}
