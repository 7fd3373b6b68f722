namespace Tactorix.Battle.Simulation.Board;

/// <summary>Something that the fight's timeline advances. By itself it takes no turns.</summary>
public interface ITimelineElement
{
    /// <summary>Called whenever the turn interval has passed and the element may act.</summary>
    void TurnAction() { }

    /// <summary>Called on every step with its length in seconds.</summary>
    void UpdateTime(float delta) { }

    /// <summary>False while the element is frozen and receives no time.</summary>
    bool IsNotTimeFrozen() => true;

    /// <summary>False while the element may not act; its turn is then postponed.</summary>
    bool CanTakeTurns() => false;

    /// <summary>Seconds of battle time between two turns.</summary>
    float GetTurnInterval() => float.MaxValue;
}
