/*
 * Holds skill values that ignore both the skill parameters and the target.
 */
using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Battle.Simulation.Skills.Values;

/// <summary>For actions that need no number.</summary>
public sealed class EmptySkillValue : ISkillValue
{
    public float GetValue(ISkillParameters parameters, IFieldUnit target) => 0;

    public bool IsPercent() => false;
}

public sealed class SimpleSkillValue(float value, bool isPercent) : ISkillValue
{
    /// <summary>
    /// A percentage arrives already divided by 100, so "25%" yields 0.25 here.
    /// </summary>
    public float GetValue(ISkillParameters parameters, IFieldUnit target) => value;

    public bool IsPercent() => isPercent;
}
