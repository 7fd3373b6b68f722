/*
 * Switches one property of an item between a stored normal look and an event look. RecieveEvent
 * filters by event, makes sure the normal look has been read, and hands over to
 * ChangeStateByEvent, which derives the new value from the stored look and not from the current
 * one. InitOnAwake finds the widgets and takes a first reading once; InitOnChanged reads part of
 * that look again, at the first event or on request.
 */
using System.Numerics;
using Tactorix.Ui.Framework.Appearing;
using Tactorix.Ui.Framework.Colors;

namespace Tactorix.Ui.Framework.VisualEvents;

/// <summary>
/// Changes the look of its own item while one event is on, and restores the normal look afterwards. The normal look is read when the
/// event first occurs: code that changes it later must call <see cref="InitOnChanged"/>.
/// </summary>
public partial class ChangeStateElement : SceneNode, IEventRecieverCore, IScaleKeeper
{
    private Data _own = new();
    private Widget? _widget;
    private SpriteWidget? _sprite;
    private LabelWidget? _label;

    private Color _normalColor, _normalGradientTop, _normalGradientBottom, _normalEffectColor;
    private Vector3 _normalPosition, _normalScale;
    private int _normalWidth, _normalHeight, _normalDepth;
    /// <summary>
    /// _initedOnAwake means that the widgets are found and a first look is stored, _inited that the
    /// look has been read again. The second implies the first.
    /// </summary>
    private bool _inited, _initedOnAwake;

    private Tween? _scaleTween;

    /// <summary>Shown while the event is off.</summary>
    public string normalSprite { get; set; } = "";

    public virtual void RecieveEvent(ChangeStateEvent evType, bool state)
    {
        if (!CheckEvent(evType))
            return;
        CheckInit();
        ChangeStateByEvent(state);
    }

    public void RevertToDefault() => ChangeStateByEvent(false);

    public bool CheckEvent(ChangeStateEvent evType) => evType == eventToRecieve;

    /// <summary>Reads the normal look from the item's current one, as it will be when the item has entered.</summary>
    public void InitOnChanged()
    {
        // Call this while the event is off, or the event look is stored as the normal one. Width,
        // height, gradients and effect colour are not read again; they keep the values from
        // InitOnAwake.
        InitOnAwake();
        if (_widget != null)
        {
            _normalColor = _widget.Color;
            _normalDepth = _widget.Depth;
        }
        if (_sprite != null)
            normalSprite = _sprite.SpriteName;
        (_normalPosition, _normalScale) = Entrance.RestOf(Owner);
        // Set only here, so the first event reads the look again even after OnCreated, and picks
        // up changes made in between.
        _inited = true;
    }

    /// <summary>Called by labels that have changed their font, which may change the scale.</summary>
    public void UpdateNormalScale() => _normalScale = Transform.LocalScale;

    public void ChangeStateByEvent(bool state) => ChangeStateByEvent(state, _own);

    public void ChangeStateByEvent(bool state, Data data)
    {
        // RevertToDefault comes here without CheckInit, so the widgets and a first normal look
        // must be ensured at this point, too.
        InitOnAwake();
        switch (data.changeStateAction)
        {
            case ChangeStateAction.Color when _widget != null:
                _widget.Color = state ? data.stateColor : _normalColor;
                break;
            case ChangeStateAction.ColorTint when _widget != null:
                _widget.Color = state ? ColorUtils.ApplyColorTint(_normalColor, data.stateColorTint) : _normalColor;
                break;
            case ChangeStateAction.LocalPosition:
                // Added to the stored place, so a repeated event moves the item no further: from X
                // 10 with a shift of 5 it is 15 each time, then 10 again.
                Transform.LocalPosition = state ? _normalPosition + data.statePositionShift : _normalPosition;
                break;
            case ChangeStateAction.LocalScale:
                GoToScale(state ? _normalScale * data.stateScaleMult : _normalScale, data.durationAnim);
                break;
            case ChangeStateAction.Sprite when _sprite != null:
                _sprite.SpriteName = state ? data.stateSprite : normalSprite;
                break;
            case ChangeStateAction.OnOff:
                // The normal side comes from the element's own record, not from data, so several
                // OnOff records share one resting state.
                Owner.SetActive(state ? data.stateActive : normalActive);
                break;
            case ChangeStateAction.Depth when _widget != null:
                _widget.Depth = state ? _normalDepth + data.stateDepthShift : _normalDepth;
                break;
            case ChangeStateAction.WidgetSize when _widget != null:
                // Off means factor 1, which gives the stored size back. Halves round to the even
                // number: width 5 times 0.5 is 2.5 and becomes 2.
                var size = state ? data.stateWidgetSizeMult : Vector2.One;
                (_widget.Width, _widget.Height) = ((int)MathF.Round(_normalWidth * size.X), (int)MathF.Round(_normalHeight * size.Y));
                break;
            case ChangeStateAction.GradientTopColor when _sprite != null:
                _sprite.GradientTop = state ? data.stateColor : _normalGradientTop;
                break;
            case ChangeStateAction.GradientBottomColor when _sprite != null:
                _sprite.GradientBottom = state ? data.stateColor : _normalGradientBottom;
                break;
            case ChangeStateAction.EffectColor when _label != null:
                _label.EffectColor = state ? data.stateColor : _normalEffectColor;
                break;
        }
    }

    protected void CheckInit()
    {
        if (!_inited)
            InitOnChanged();
    }

    protected override void OnCreated() => InitOnAwake();

    /// <summary>Called before <see cref="OnCreated"/>, too: a button may send its first event to an item that was never enabled.</summary>
    private void InitOnAwake()
    {
        if (_initedOnAwake)
            return;
        _initedOnAwake = true;
        _widget = Get<Widget>();
        _sprite = Get<SpriteWidget>();
        _label = Get<LabelWidget>();
        if (_widget != null)
        {
            _normalColor = _widget.Color;
            _normalDepth = _widget.Depth;
            _normalWidth = _widget.Width;
            _normalHeight = _widget.Height;
        }
        if (_sprite != null)
        {
            normalSprite = _sprite.SpriteName;
            _normalGradientTop = _sprite.GradientTop;
            _normalGradientBottom = _sprite.GradientBottom;
        }
        if (_label != null)
            _normalEffectColor = _label.EffectColor;
        _normalPosition = Transform.LocalPosition;
        _normalScale = Transform.LocalScale;
    }

    private void GoToScale(Vector3 scale, float seconds)
    {
        // A tween still running would go on writing the scale against the new goal. The next one
        // sets out from the scale reached so far, so a quick press and release turns round without
        // a jump.
        _scaleTween?.Kill();
        _scaleTween = null;
        if (seconds > 0)
            _scaleTween = Tween.Scale(Transform, scale, seconds).SetEase(Ease.Linear);
        else
            Transform.LocalScale = scale;
    }
}
