using System.Numerics;
using Tactorix.Ui.Framework.VisualEvents;

namespace Tactorix.Ui.Framework.Buttons;

/// <summary>
/// The look of a widget button, beside its <see cref="ButtonListener"/>: keeps the button's states and passes them to the elements that
/// show them. A locked button whose collider stays enabled still receives taps: their handlers must check <see cref="lockedState"/>.
/// </summary>
public sealed class ChangeStateButton : EventPerformerCore, IPress, IHover
{
    private const float DragSlop = 7; // a button that scrolls away under the finger is no longer pressed

    private BoxCollider? _buttonCollider;
    private Vector3 _pressedPosition;
    private bool _isInited, _ignoreStateAnim;

    /// <summary>Those on the button and below it, unless the blueprint names others.</summary>
    public List<ChangeStateElement> changeStateElements { get; set; } = [];

    /// <summary>The last value given to <see cref="SetEnabled"/>.</summary>
    public bool isEnabled { get; private set; }

    public bool chosenState { get; private set; }
    public bool pressedState { get; private set; }
    public bool lockedState { get; private set; }
    public bool insufficientFundsState { get; private set; }

    /// <summary>Applied to texts that rise from this button.</summary>
    public Vector3 FlyTextScale { get; set; } = Vector3.One;

    /// <summary>Where such texts begin, in the button's own space.</summary>
    public Vector2 FlyTextOffset { get; set; }

    public BoxCollider? buttonCollider => _buttonCollider != null ? _buttonCollider : _buttonCollider = Get<BoxCollider>();

    public void SetChosen(bool chosen) => Tell(ChangeStateEvent.ElementChosen, chosenState = chosen);

    /// <param name="disableCollider">Whether the locked button ignores taps.</param>
    public void SetLocked(bool locked, bool disableCollider = false)
    {
        lockedState = locked;
        if (disableCollider)
            SetCollider(!locked);
        Tell(ChangeStateEvent.ElementLocked, locked);
    }

    /// <param name="disableCollider">Whether the button ignores taps while the player lacks funds.</param>
    public void SetNoFundsState(bool hasNoFunds, bool disableCollider = false)
    {
        insufficientFundsState = hasNoFunds;
        if (disableCollider)
            SetCollider(!hasNoFunds);
        Tell(ChangeStateEvent.ElementNoFundsState, hasNoFunds);
    }

    /// <summary>Whether the button takes taps; its look stays.</summary>
    public void SetEnabled(bool is_enabled) => SetCollider(isEnabled = is_enabled);

    /// <summary>While on, state changes are not sent to the elements, not even afterwards.</summary>
    public void IgnoreStateAnims(bool ignore) => _ignoreStateAnim = ignore;

    public override void BroadcastEvent(ChangeStateEvent evType, bool state)
    {
        RegisterChangeElements();
        base.BroadcastEvent(evType, state);
    }

    /// <summary>For code that has changed <see cref="changeStateElements"/>; unregister the old ones first.</summary>
    public void RegisterElements()
    {
        _isInited = true;
        changeStateElements.ForEach(RegisterReciever);
    }

    public void UnregisterElements() => changeStateElements.ForEach(UnregisterReciever);

    public void RegisterChangeElements()
    {
        if (_isInited)
            return;
        if (changeStateElements.Count == 0)
            GetAllInChildren(changeStateElements, inactive: true);
        RegisterElements();
    }

    /// <summary>Removes everything that listens to the button, animations included.</summary>
    public void UnregisterAllRecievers() => ForgetRecievers();

    /// <summary>Makes every element read its normal look again.</summary>
    public void InitOnChanged()
    {
        foreach (var element in changeStateElements)
            element.InitOnChanged();
    }

    public void OnPress(bool down)
    {
        if (pressedState == down)
            return;
        pressedState = down;
        _pressedPosition = Transform.Position;
        Tell(ChangeStateEvent.ButtonPressed, down);
    }

    public void OnHover(bool over) => Tell(ChangeStateEvent.MouseOver, over);

    protected override void OnFrame()
    {
        if (pressedState && (WidgetTools.Hovered != Owner || Vector3.Distance(Transform.Position, _pressedPosition) > DragSlop))
            OnPress(false);
    }

    protected override void OnDisabled() => Tell(ChangeStateEvent.MouseOver, false);

    private void SetCollider(bool on)
    {
        if (buttonCollider != null)
            buttonCollider.Enabled = on;
    }

    private void Tell(ChangeStateEvent evType, bool state)
    {
        if (!_ignoreStateAnim)
            BroadcastEvent(evType, state);
    }
}
