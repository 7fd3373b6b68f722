using Tactorix.Ui.Framework.CanvasButtons;

namespace Tactorix.Ui.Tooltips;

// TODO: a beginning: one bubble for all, and one way to open it.

/// <summary>Gives an element of a canvas a tooltip. It opens when the pointer rests on the element or presses it, and closes when it leaves.</summary>
public sealed class HintSource : SceneNode, IPointerEnter, IPointerExit
{
    // From the blueprint.
    private readonly float showDelay = 0.3f;
    private readonly bool opensAtPress = true; // not on buttons, where a press means something else and closes it
    private HintArrowDirection defaultArrowDirection;

    private Func<bool>? _fill, _condition;
    private Action? _onStartShow, _onStartHide;
    private float _rested;
    private bool _isPointerOver;

    public bool IsShown { get; private set; }

    /// <summary>The tooltip leaves the element's half of the screen free.</summary>
    public bool OpensBeyondMiddle { get; set; }

    /// <param name="modelProvider">Asked each time the tooltip opens; without a model it stays closed.</param>
    public HintSource SetModelProvider<TView, TModel>(Func<TModel?> modelProvider)
        where TView : HintView<TModel>
        where TModel : HintModel
    {
        _fill = () =>
        {
            if (modelProvider() is not { } model)
                return false;
            HintBubble.Open<TView>(this, defaultArrowDirection).InitContents(model);
            return true;
        };
        return this;
    }

    /// <summary>Asked before each show, besides the tutorial's mask.</summary>
    public HintSource SetCondition(Func<bool>? condition)
    {
        _condition = condition;
        return this;
    }

    public HintSource SetArrowDirection(HintArrowDirection direction)
    {
        defaultArrowDirection = direction;
        return this;
    }

    public HintSource SetOnStartShow(Action? onStartShow)
    {
        _onStartShow = onStartShow;
        return this;
    }

    public HintSource SetOnStartHide(Action? onStartHide)
    {
        _onStartHide = onStartHide;
        return this;
    }

    /// <summary>Opens it wherever the pointer is. A press beside the element closes it.</summary>
    public void TryShowHint()
    {
        if (IsShown || !Enabled || !Owner.ActiveInHierarchy || CNVSButtonListener.ClickBlockedByRaycastMask(Input.Pointer) || _condition?.Invoke() == false
            || _fill?.Invoke() != true)
            return;
        IsShown = true;
        _onStartShow?.Invoke();
    }

    /// <summary>A pointer that rests on the element has to press it or come anew.</summary>
    public void TryHideHint()
    {
        if (!IsShown)
            return;
        (IsShown, _rested) = (false, float.NegativeInfinity);
        HintBubble.Close();
        _onStartHide?.Invoke();
    }

    public void OnPointerEnter(PointerEventData e) => (_isPointerOver, _rested) = (true, 0);

    public void OnPointerExit(PointerEventData e)
    {
        _isPointerOver = false;
        TryHideHint();
    }

    protected override void OnFrame()
    {
        if (Input.PrimaryDown)
            OnPress();
        if (!_isPointerOver || IsShown)
            return;
        if (!Input.PrimaryHeld) // who drags a unit past it has not asked
            _rested += Time.Delta;
        if (_rested >= showDelay)
            TryShowHint();
    }

    protected override void OnDisabled()
    {
        _isPointerOver = false;
        TryHideHint();
    }

    private void OnPress()
    {
        var isAsked = _isPointerOver && opensAtPress;
        if (!isAsked)
            TryHideHint();
        _rested = isAsked ? showDelay : float.NegativeInfinity;
    }
}
