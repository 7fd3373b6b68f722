using System.Numerics;
using Tactorix.Ui.Framework.Appearing;

namespace Tactorix.Ui.Framework.CanvasButtons;

/// <summary>
/// Changes one property of its own item while one event is on, without animation. By default it makes a pressed button a little smaller.
/// The normal look is read when the event first occurs.
/// </summary>
public sealed class CNVSChangeStateElement : SceneNodeExt
{
    private CNVSButtonListener? _buttonListener;
    private bool _inited, _initedOnAwake;

    public ChangeStateEvent eventToReceive { get; set; } = ChangeStateEvent.ButtonPressed;
    public ChangeStateType changeStateType { get; set; } = ChangeStateType.LocalScale;

    /// <summary>The item's own image and text, unless <see cref="allowInitOnAwake"/> is off.</summary>
    public CanvasImage? sprTarget { get; set; }
    public CanvasText? textTarget { get; set; }

    /// <summary>Switched by <see cref="ChangeStateType.ComponentOnOff"/>.</summary>
    public SceneNode? ComponentTarget { get; set; }

    public Color stateColor { get; set; } = Color.White;

    /// <summary>Set by the blueprint, never read from the item.</summary>
    public Color normalColor { get; set; } = Color.White;
    public float stateColorTint { get; set; } = 0.95f;

    public Vector3 normalPosition { get; private set; }
    public Vector3 statePositionShift { get; set; }

    public Vector3 normalScale { get; private set; } = Vector3.One;
    public Vector3 stateScaleMult { get; set; } = new(0.95f, 0.95f, 1);

    public Sprite? normalSprite { get; private set; }
    public Sprite? stateSprite { get; set; }

    public bool stateActive { get; set; }
    public bool allowInitOnAwake { get; set; } = true;

    public bool lockedState { get; private set; }
    public bool insufficientFundsState { get; private set; }

    /// <summary>The button on the same item.</summary>
    public CNVSButtonListener? ButtonListener => _buttonListener != null ? _buttonListener : _buttonListener = Get<CNVSButtonListener>();

    public bool CheckEvent(ChangeStateEvent evType) => evType == eventToReceive;

    public void ReceiveEvent(ChangeStateEvent evType, bool state)
    {
        if (!CheckEvent(evType))
            return;
        CheckInit();
        ChangeStateByEvent(state);
    }

    public void ChangeStateByEvent(bool state)
    {
        InitOnAwake();
        switch (changeStateType)
        {
            case ChangeStateType.Color:
                SetColor(state ? stateColor : normalColor);
                break;
            case ChangeStateType.ColorTint when sprTarget != null:
                sprTarget.Color = state ? normalColor * stateColorTint : normalColor;
                break;
            case ChangeStateType.LocalPosition:
                Transform.LocalPosition = state ? normalPosition + statePositionShift : normalPosition;
                break;
            case ChangeStateType.LocalScale:
                Transform.LocalScale = state ? normalScale * stateScaleMult : normalScale;
                break;
            case ChangeStateType.Image when sprTarget != null:
                sprTarget.Sprite = state ? stateSprite : normalSprite;
                break;
            case ChangeStateType.OnOff:
                Owner.SetActive(state == stateActive);
                break;
            case ChangeStateType.OffOn:
                Owner.SetActive(state != stateActive);
                break;
            case ChangeStateType.ComponentOnOff when ComponentTarget != null:
                ComponentTarget.Enabled = state == stateActive;
                break;
        }
    }

    /// <summary>Restores the normal look.</summary>
    public void RevertToDefault()
    {
        CheckInit();
        ChangeStateByEvent(false);
    }

    public void CheckInit()
    {
        if (!_inited)
            InitOnChanged();
    }

    /// <summary>Reads the normal look from the item's current one, as it will be when the item has entered.</summary>
    public void InitOnChanged()
    {
        InitOnAwake();
        if (sprTarget != null)
            normalSprite = sprTarget.Sprite;
        (normalPosition, normalScale) = Entrance.RestOf(Owner);
        _inited = true;
    }

    /// <summary>Whether the button on the same item takes taps.</summary>
    public void SetEnabled(bool isEnabled)
    {
        if (ButtonListener != null)
            ButtonListener.SetInteractable(isEnabled);
    }

    /// <summary>Only remembered: the look follows the button's events.</summary>
    public void SetLocked(bool locked, bool disableCollider) => lockedState = locked;

    /// <summary>Only remembered: the look follows the button's events.</summary>
    public void SetNoFundsState(bool hasNoFunds, bool disableCollider) => insufficientFundsState = hasNoFunds;

    protected override void OnCreated() => InitOnAwake();

    /// <summary>Called before <see cref="OnCreated"/>, too: a button may send its first event to an item that was never enabled.</summary>
    private void InitOnAwake()
    {
        if (_initedOnAwake || !allowInitOnAwake)
            return;
        _initedOnAwake = true;
        sprTarget = Get<CanvasImage>();
        textTarget = Get<CanvasText>();
    }

    private void SetColor(Color color)
    {
        if (sprTarget != null)
            sprTarget.Color = color;
        if (textTarget != null)
            textTarget.Color = color;
    }
}
