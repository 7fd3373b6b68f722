using Tactorix.Ui.Framework.VisualEvents;

namespace Tactorix.Ui.Framework.Buttons;

/// <summary>Gives a locked button other sprites. It still has a pressed state, because a locked button may handle taps.</summary>
public sealed class LockedFace : SceneNode, IEventRecieverCore
{
    // From the blueprint.
    private readonly string NormalSprite = "", PressedSprite = "";

    private (string Normal, string Pressed)? _open;

    public void RecieveEvent(ChangeStateEvent evType, bool state)
    {
        if (evType == ChangeStateEvent.ElementLocked && state != _open.HasValue && Get<ImageButton>() is { } button)
            Change(button, state);
    }

    public void RevertToDefault() => RecieveEvent(ChangeStateEvent.ElementLocked, false);

    protected override void OnCreated()
    {
        if (Get<ChangeStateButton>() is not { } button)
            return;
        button.RegisterReciever(this);
        RecieveEvent(ChangeStateEvent.ElementLocked, button.lockedState); // it may have been locked before it was first seen
    }

    private void Change(ImageButton button, bool locked)
    {
        var isPressed = button.Target != null && button.Target.SpriteName == button.PressedSprite;
        var (normal, pressed) = _open ?? (NormalSprite, PressedSprite);
        _open = locked ? (button.NormalSprite, button.PressedSprite) : null;
        button.NormalSprite = normal;
        button.PressedSprite = pressed;
        if (button.Target != null)
            button.Target.SpriteName = isPressed ? pressed : normal;
    }
}
