using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Battle.Simulation.Skills.Validators;

/// <summary>Ranks units, so that a skill can choose one.</summary>
public interface IUnitPreferential
{
    float GetValidationMetric(IFieldUnit unit);

    /// <summary>Whether the smallest metric wins.</summary>
    bool ChooseByMin();
}
