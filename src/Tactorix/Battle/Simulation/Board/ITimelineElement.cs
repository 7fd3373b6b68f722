namespace Tactorix.Battle.Simulation.Board;

/// <summary>Something that lives by the fight's clock.</summary>
public interface ITimelineElement
{
    /// <summary>Called whenever the turn interval has passed and the element may act.</summary>
    void TurnAction();

    /// <summary>Called on every step with its length in seconds.</summary>
    void UpdateTime(float delta);

    /// <summary>False while the element's own time stands still.</summary>
    bool IsNotTimeFrozen();

    /// <summary>False while the element may not act; its turn then waits.</summary>
    bool CanTakeTurns();

    /// <summary>Seconds of battle time between two turns.</summary>
    float GetTurnInterval();
}
