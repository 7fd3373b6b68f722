namespace Tactorix.Battle.Simulation.Units;

/// <summary>Decides when an effect on a unit ends. Effects that share a condition end together.</summary>
public interface IExpireCondition
{
    void UpdateTime(float deltaTime);

    /// <summary>Adds a callback. When the condition fires, all run in the order in which they were added.</summary>
    void SetCallback(Action onExpired);

    /// <summary>Fires the condition.</summary>
    void Trigger();
}
