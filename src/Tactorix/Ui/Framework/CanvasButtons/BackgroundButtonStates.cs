namespace Tactorix.Ui.Framework.CanvasButtons;

/// <summary>How a button's background looks. Tables write the names.</summary>
public enum BackgroundButtonStates
{
    Default = 0,
    Yellow = 1,
    Green = 2,
    Negative = 3,
    Locked = 4,
}
