namespace Tactorix.Battle.Simulation.Skills;

/// <summary>Chooses a skill's targets.</summary>
public interface ISkillFilter
{
    /// <summary>Changes the parameters' lists in place.</summary>
    void ApplyFilter(ISkillParameters inputParameters);
}
