using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Battle.Simulation.Skills;

/// <summary>A rule that a unit passes or not, such as ENEMIES or CLASS:mage.</summary>
public interface IUnitValidator
{
    bool IsUnitValid(IFieldUnit unit);
}
