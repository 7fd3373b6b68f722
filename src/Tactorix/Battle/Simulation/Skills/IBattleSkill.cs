namespace Tactorix.Battle.Simulation.Skills;

/// <summary>A skill in the hands of one owner on one board.</summary>
public interface IBattleSkill
{
    /// <summary>The name of its record in the skill table.</summary>
    string GetName();

    void StartTriggerListening();

    /// <summary>Ends the skill for good, and with it every effect that is still in force.</summary>
    void StopTriggerListening();
}
