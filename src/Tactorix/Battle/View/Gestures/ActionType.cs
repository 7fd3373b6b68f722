namespace Tactorix.Battle.View.Gestures;

/// <summary>What a finger or the mouse does.</summary>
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
/// How far a touch has come. All are primes, so the product of two tells which two they were:
/// that is how the action of a change is found.
/// </summary>
public enum ListenerState
{
    NotPressed = 1,
    WaitingOnPressed = 2,
    AfterClickState = 3,
    Holding = 7,
    Dragging = 11,
}
