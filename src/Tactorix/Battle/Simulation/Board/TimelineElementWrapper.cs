using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Battle.Simulation.Board;

/// <summary>An element of the timeline with its accumulated time.</summary>
internal sealed class TimelineElementWrapper(ITimelineElement element, float time, long id)
{
    public readonly ITimelineElement element = element;

    /// <summary>Battle time since the element's last turn.</summary>
    public float time = time;

    /// <summary>The step in which the element acted last, or was added.</summary>
    public int lastTurn;

    public bool isRemoved;

    private readonly long _id = id;

    // PERF: nearly all elements are units or tickers. Calling them directly instead of through the interface saves
    // a tenth of a fight's time.
    private readonly BattleUnit? _unit = element as BattleUnit;
    private readonly Ticker? _ticker = element as Ticker;

    public bool IsNotTimeFrozen => _unit != null ? _unit.IsNotTimeFrozen() : _ticker != null || element.IsNotTimeFrozen();

    /// <summary>Whether the element may act now.</summary>
    public bool IsDue => _unit != null ? time >= _unit.GetTurnInterval() && _unit.CanTakeTurns()
        : _ticker != null ? time >= _ticker.Interval
        : time >= element.GetTurnInterval() && element.CanTakeTurns();

    /// <summary>Sort order: less accumulated time first, then the older element.</summary>
    public bool ComesBefore(TimelineElementWrapper other) => time < other.time || (time == other.time && _id < other._id);

    public void TimeStep(float delta)
    {
        time += delta;
        if (_unit != null)
            _unit.UpdateTime(delta);
        else if (_ticker == null)
            element.UpdateTime(delta);
    }

    public void Act()
    {
        element.TurnAction();
        time = 0;
    }
}
