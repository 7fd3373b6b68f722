namespace Tactorix.Battle.View.Gestures;

/// <summary>Kinds of touch and mouse actions.</summary>
public enum ActionType
{
    None = 0,
    Click = 1,
    DoubleClick = 2,
    DragStarts = 3,
    DragEnds = 4,
    HoldingStarts = 5,
    HoldingEnds = 6,
    MouseDown = 7,
}

/// <summary>
/// State of a touch. All values are primes, so the product of two states identifies the pair, which is used to find the action of a
/// change.
/// </summary>
public enum ListenerState
{
    NotPressed = 1,
    WaitingOnPressed = 2,
    AfterClickState = 3,
    Holding = 7,
    Dragging = 11,
}
