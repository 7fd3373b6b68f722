namespace Tactorix.Ui.Tooltips.Canvases.Behaviours;

/// <summary>
/// Takes press, release and click in that order. All tooltips share <see cref="Default"/>, so only the first to see a step reports it.
/// </summary>
public sealed class ClickState
{
    private State _state;

    private ClickState(State state) => _state = state;

    public enum State
    {
        Up = 0,
        Down = 1,
        Click = 2,
    }

    public static ClickState Default { get; } = new(State.Click);
    public static ClickState Up { get; } = new(State.Up);
    public static ClickState Down { get; } = new(State.Down);
    public static ClickState Click { get; } = new(State.Click);

    public bool IsClick() => _state == State.Click;

    public bool IsDown() => _state == State.Down;

    public bool IsUp() => _state == State.Up;

    /// <summary>Moves to the given state if that is the next one.</summary>
    public bool TryChangeState(ClickState currentState)
    {
        var isNext = currentState.IsDown() ? IsClick() : currentState.IsUp() ? IsDown() : IsUp();
        TrySetState(isNext, currentState);
        return isNext;
    }

    public void TrySetState(bool condition, ClickState currentState)
    {
        if (condition)
            SetState(currentState);
    }

    public void SetState(ClickState currentState) => _state = currentState._state;

    /// <summary>Raises the event for one step of a tap, unless that step has been consumed.</summary>
    internal static void Report(ClickState step, HintEventSystem? events, EventLocation location, PointerEventData e)
    {
        if (!Default.TryChangeState(step) || events == null)
            return;
        if (step.IsDown())
            events.OnDownEvent(location, e);
        else if (step.IsUp())
            events.OnUpEvent(location, e);
        else
            events.OnClickEvent(location, e);
    }
}
