namespace Tactorix.Battle.Simulation.Skills;

/// <summary>A skill of one owner on one board.</summary>
public interface IBattleSkill
{
    /// <summary>The name of its record in the skill table.</summary>
    string GetName();

    void StartTriggerListening();

    /// <summary>Stops the skill permanently and ends all its active effects.</summary>
    void StopTriggerListening();
}
