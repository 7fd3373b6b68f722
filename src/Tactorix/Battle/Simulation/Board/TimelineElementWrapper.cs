namespace Tactorix.Battle.Simulation.Board;

/// <summary>An element's place on the timeline.</summary>
internal sealed class TimelineElementWrapper(ITimelineElement element, float time, long id)
{
    public readonly ITimelineElement element = element;

    /// <summary>Battle time since the element's last turn.</summary>
    public float time = time;

    /// <summary>The step in which the element acted last, or was added.</summary>
    public int lastTurn;

    public bool isRemoved;

    private readonly long _id = id;

    /// <summary>Whether this one stands before the other: the shorter time first, then the older element.</summary>
    public bool ComesBefore(TimelineElementWrapper other) => time < other.time || (time == other.time && _id < other._id);

    public void TimeStep(float delta)
    {
        time += delta;
        element.UpdateTime(delta);
    }

    public void Act()
    {
        element.TurnAction();
        time = 0;
    }
}
