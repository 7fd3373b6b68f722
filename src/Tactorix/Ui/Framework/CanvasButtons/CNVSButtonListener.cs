using System.Numerics;
using Tactorix.Assets.Sounds.Library;
using Tactorix.Meta.Tutorial;
using Tactorix.Ui.Framework.Buttons;

namespace Tactorix.Ui.Framework.CanvasButtons;

/// <summary>
/// A button of a canvas. It passes its state to its elements, and runs the actions that features have set on it or bound through
/// <see cref="ButtonEventListener"/>, whose lock then counts, too. The lock of <see cref="ButtonListener"/> stops everything.
/// </summary>
public sealed class CNVSButtonListener
    : UiBehaviour, IPointerDown, IPointerUp, IPointerClick, IPointerEnter, IPointerExit, ITutorialButtonClickListener
{
    private readonly ButtonTriggers _tutorialTriggers = new();
    private bool _interactable = true;
    private bool _ignoresRaycastMask;
    private bool _playSound = true;
    private bool _isPointerDown, _isPointerInside;

    /// <summary>Those on the button and below it, unless the blueprint names others.</summary>
    private List<CNVSChangeStateElement> _elementItems = [];

    public Action? onClick { get; set; }
    public Action? onDown { get; set; }
    public Action? onUp { get; set; }
    public Action? onEnter { get; set; }
    public Action? onExit { get; set; }

    /// <summary>Gets true at a press, and false at the release and when the pointer leaves.</summary>
    public Action<bool>? onPress { get; set; }

    public bool chosenState { get; private set; }
    public bool lockedState { get; private set; }

    /// <summary>Whether a tap at this position would be handled, for code that shows something under the pointer.</summary>
    public static bool NotBlockedByRaycastMask(Vector2 screenPosition) => !ClickBlockedByRaycastMask(screenPosition);

    public static bool ClickBlockedByRaycastMask(Vector2 screenPosition) => RaycastMask.Blocks(screenPosition);

    public void SetChosen(bool chosen) => BroadcastEvent(ChangeStateEvent.ElementSelected, chosenState = chosen);

    /// <param name="disable">Whether the locked button ignores taps.</param>
    public void SetLocked(bool locked, bool disable = false)
    {
        lockedState = locked;
        if (disable)
            _interactable = !locked;
        BroadcastEvent(ChangeStateEvent.ElementLocked, locked);
    }

    public void ChangeLockState() => SetLocked(!lockedState);

    public void SetInteractable(bool value) => _interactable = value;

    /// <summary>The pointer is over the button and not down.</summary>
    public bool IsHighlighted() => IsActive && _interactable && _isPointerInside && !_isPointerDown;

    public bool IsPressed() => IsActive && _interactable && _isPointerDown;

    /// <summary>Shows a state without remembering it.</summary>
    public void BroadcastEvent(ChangeStateEvent evType, bool state) => StateElements.Tell(this, _elementItems, evType, state);

    /// <summary>For code that has added elements.</summary>
    public void InitChangeElements() => StateElements.Find(this, _elementItems);

    public void AddTutorialTrigger(string triggerName) => _tutorialTriggers.Add(triggerName);

    public void RemoveTutorialTrigger(string triggerName) => _tutorialTriggers.Remove(triggerName);

    public void OnPointerDown(PointerEventData e)
    {
        if (!IsAccepted(e))
            return;
        if (_playSound)
            AudioLibrary.TechUiSounds.Click();
        if (EventSystem.Current is { } events)
            events.Selected = Owner;
        _isPointerDown = true;
        BroadcastEvent(ChangeStateEvent.ButtonPressed, true);
        onDown?.Invoke();
        onPress?.Invoke(true);
    }

    public void OnPointerUp(PointerEventData e)
    {
        if (_isPointerDown)
            BroadcastEvent(ChangeStateEvent.ButtonPressed, false); // whatever has been locked since the press
        _isPointerDown = false;
        if (!IsAccepted(e))
            return;
        onUp?.Invoke();
        onPress?.Invoke(false);
    }

    public void OnPointerClick(PointerEventData e)
    {
        if (!IsAccepted(e))
            return;
        onClick?.Invoke();
        _tutorialTriggers.Raise();
    }

    public void OnPointerEnter(PointerEventData e)
    {
        if (!IsAccepted(e))
            return;
        onEnter?.Invoke();
        _isPointerInside = true;
    }

    public void OnPointerExit(PointerEventData e)
    {
        BroadcastEvent(ChangeStateEvent.ButtonPressed, false);
        _isPointerInside = false;
        if (!IsAccepted(e))
            return;
        onExit?.Invoke();
        onPress?.Invoke(false);
    }

    protected override void OnDisabled()
    {
        if (_isPointerDown)
            BroadcastEvent(ChangeStateEvent.ButtonPressed, false);
        _isPointerDown = _isPointerInside = false;
    }

    private bool IsAccepted(PointerEventData e) =>
        e.Button == PointerButton.Left
        && ButtonListener.IsLetThrough(Owner)
        && IsActive && _interactable
        && (_ignoresRaycastMask || !ClickBlockedByRaycastMask(e.PressPosition));
}
