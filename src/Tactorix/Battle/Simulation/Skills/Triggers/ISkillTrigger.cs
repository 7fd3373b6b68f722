namespace Tactorix.Battle.Simulation.Skills.Triggers;

/// <summary>Goes off when something happens in the fight, and says in the bag what that was.</summary>
public interface ISkillTrigger
{
    event Action<ISkillParameters>? OnTrigger;

    void Start();

    void Stop();

    /// <summary>Lets the trigger go off on every n-th event only, or with a chance of n percent.</summary>
    void SetRequiredCount(int count, bool isPercentBased);

    /// <summary>Events that fail the condition don't count.</summary>
    void SetCondition(ITriggerCondition? condition);
}

/// <summary>Says whether a skill may go off now.</summary>
public interface ITriggerCondition
{
    bool CanTriggerNow(ISkillParameters parameters);
}
