namespace Tactorix.Ui.Framework.VisualEvents;

/// <summary>The states that a control sends to its parts, so that each can change its look. Blueprints name them.</summary>
public enum ChangeStateEvent
{
    ElementChosen = 0,
    ElementLocked = 1,
    ButtonPressed = 2,
    WindowOpened = 3,
    AnimationCompleted = 4,
    AnimationStarted = 5,
    MouseOver = 6,
    ElementNoFundsState = 7,
}
