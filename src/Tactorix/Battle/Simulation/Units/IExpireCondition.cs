namespace Tactorix.Battle.Simulation.Units;

/// <summary>Says when an effect on a unit ends. Several effects may share one condition and then end together.</summary>
public interface IExpireCondition
{
    void UpdateTime(float deltaTime);

    /// <summary>Adds a callback; all run, in the order in which they were added, when the condition fires.</summary>
    void SetCallback(Action onExpired);

    /// <summary>Ends everything that hangs on this condition.</summary>
    void Trigger();
}
