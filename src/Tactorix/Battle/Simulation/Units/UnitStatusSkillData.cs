namespace Tactorix.Battle.Simulation.Units;

/// <summary>One status on a unit: its expire condition (null means permanent) and the names of its visual effects.</summary>
internal sealed class UnitStatusSkillData(StatusSkillType status, IExpireCondition? condition, IReadOnlyList<string>? debuffAnimations)
{
    public StatusSkillType StatusSkillType { get; } = status;

    public IExpireCondition? ExpireCondition { get; } = condition;

    public IReadOnlyList<string>? DebuffAnimations { get; } = debuffAnimations;
}
