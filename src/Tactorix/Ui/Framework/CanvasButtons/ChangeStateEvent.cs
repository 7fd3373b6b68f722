namespace Tactorix.Ui.Framework.CanvasButtons;

/// <summary>
/// The states that a canvas button sends to its elements. Blueprints name them; the numbers differ from the widget toolkit's.
/// </summary>
public enum ChangeStateEvent
{
    ElementSelected = 0,
    ElementLocked = 1,
    ButtonPressed = 2,
    MouseOver = 3,
}

/// <summary>The property that a <see cref="CNVSChangeStateElement"/> changes.</summary>
public enum ChangeStateType
{
    Color = 0,
    ColorTint = 1,
    LocalPosition = 2,
    LocalScale = 3,
    Image = 4,

    /// <summary>The item shows while the event is as <see cref="CNVSChangeStateElement.stateActive"/> says.</summary>
    OnOff = 5,

    /// <summary>The other way round.</summary>
    OffOn = 6,

    ComponentOnOff = 7,
}

public enum EButtonAction
{
    Click = 0,
    MouseDown = 1,
    MouseUp = 2,
    MouseExit = 3,
}
