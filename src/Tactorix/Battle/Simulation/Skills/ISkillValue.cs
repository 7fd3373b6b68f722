using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Battle.Simulation.Skills;

/// <summary>The value of one action of a skill.</summary>
public interface ISkillValue
{
    float GetValue(ISkillParameters parameters, IFieldUnit target);

    /// <summary>Whether the value is a fraction: 0.2 is 20 %.</summary>
    bool IsPercent();
}
