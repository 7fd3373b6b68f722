namespace Tactorix.Battle.Simulation.Skills.Triggers;

/// <summary>Fires on an event of the fight, and passes its details as parameters.</summary>
public interface ISkillTrigger
{
    event Action<ISkillParameters>? OnTrigger;

    void Start();

    void Stop();

    /// <summary>Makes the trigger fire only on every n-th event, or with a chance of n percent.</summary>
    void SetRequiredCount(int count, bool isPercentBased);

    /// <summary>Events that fail the condition don't count.</summary>
    void SetCondition(ITriggerCondition? condition);
}

/// <summary>Decides whether a trigger may fire now.</summary>
public interface ITriggerCondition
{
    bool CanTriggerNow(ISkillParameters parameters);
}
