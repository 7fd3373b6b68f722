using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Battle.Simulation.Skills;

/// <summary>How strong one action of a skill is.</summary>
public interface ISkillValue
{
    float GetValue(ISkillParameters parameters, IFieldUnit target);

    /// <summary>Whether the value is a fraction: 0.2 is 20 %.</summary>
    bool IsPercent();
}
