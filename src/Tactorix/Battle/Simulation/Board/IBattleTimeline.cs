namespace Tactorix.Battle.Simulation.Board;

/// <summary>The clock of one board's fights.</summary>
public interface IBattleTimeline
{
    /// <summary>Seconds of battle time since the fight began.</summary>
    float battleTime { get; }

    void Start(IFieldController field, ITimeProvider timeProvider, Action onEnded);

    /// <summary>Adds an element that acts on the next step, or else after its first whole interval.</summary>
    void AddElement(ITimelineElement element, bool actInstantly);

    void RemoveElement(ITimelineElement element);

    void Clear();

    IBattleTimescaleProvider GetTimescaleProvider();
}

/// <summary>How much faster than real time battles run.</summary>
public interface IBattleTimescaleProvider
{
    float GetCustomTimescale();
}
