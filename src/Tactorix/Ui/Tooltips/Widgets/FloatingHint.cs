using System.Numerics;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Ui.Tooltips.Widgets;

public enum HintState
{
    Showing = 0,
    Shown = 1,
    Hiding = 2,
    Hidden = 3,
}

/// <summary>
/// The life of a widget tooltip on the GUI layer. It closes at the next press or scroll, with the back key, after its time, or when
/// its origin goes or the screen changes its size; its promise resolves once, however it went. A press on a button of its own leaves
/// it there, because the click explains a part of it: that tooltip takes its place.
/// </summary>
public abstract class FloatingHint : SceneNode
{
    private readonly Action _hide;
    private SceneItem? _origin;
    private Deferred? _onHidePromise;
    private Tween? _tweenSequence;
    private float _autoHideTime;
    private (int, int) _screen;

    protected FloatingHint() => _hide = BeginHide;

    internal HintState State { get; private set; } = HintState.Hidden;

    protected abstract Panel Panel { get; }

    /// <summary>The screen in the units of the GUI layer, which are those of its widgets.</summary>
    private protected static Rect WorldScreen
    {
        get
        {
            var camera = Initializer.GetUIRoot(LayerName.GUI).Camera!;
            return Rect.FromMinMax(camera.ViewportToWorld(Vector3.Zero).AsVector2(), camera.ViewportToWorld(new(1, 1, 0)).AsVector2());
        }
    }

    internal void BeginHide()
    {
        if (State is HintState.Hiding or HintState.Hidden)
            return;
        State = HintState.Hiding;
        if (Owner.ActiveInHierarchy)
            AnimateHide();
        else
            End();
    }

    /// <summary>Ends the tooltip without animation.</summary>
    internal void End()
    {
        var promise = Detach();
        Owner.SetActive(false);
        Transform.LocalScale = Vector3.One;
        Panel.Alpha = 1;
        promise?.Resolve(); // last, because a callback may show the next tooltip
    }

    private protected static T Instantiate<T>(string path, Transform parent)
        where T : SceneNode
    {
        var instance = Blueprint.Clone(
            Resources.Load<T>(path) ?? throw new InvalidOperationException($"There is no {typeof(T).Name} at {path}"), parent);
        instance.Owner.SetLayerWithChildren(parent.Owner.Layer);
        return instance;
    }

    /// <summary>The promise of the origin's tooltip while that is closing: the tap that closes it must not open it again.</summary>
    private protected IPromise? ClosingAt(SceneItem origin) => State == HintState.Hiding && origin == _origin ? _onHidePromise : null;

    /// <param name="origin">Null for a tooltip at a position, which leaves the back key alone.</param>
    /// <param name="build">Fills and places the tooltip, and returns the seconds after which it hides; 0 for never.</param>
    private protected IPromise Open(SceneItem? origin, Func<float> build)
    {
        End();
        var replaced = Detach(); // shown by a callback of the one that has just ended
        Transform.LocalScale = Vector3.One;
        Panel.Alpha = 0;
        Owner.SetActive(true);
        try
        {
            var lifetime = build();
            _autoHideTime = lifetime > 0 ? Time.RealNow + lifetime : float.MaxValue;
            _origin = IsOwn(origin) ? null : origin; // a part of this tooltip has just made room for the new content
            _screen = (Screen.Width, Screen.Height);
            if (origin != null)
                AndroidBackButtonGlobalListener.AddFunctionToBackButton(_hide);
            var promise = _onHidePromise = new();
            State = HintState.Showing;
            AnimateShow();
            return promise;
        }
        finally
        {
            replaced?.Resolve();
        }
    }

    private protected void OnShown()
    {
        if (State == HintState.Showing)
            State = HintState.Shown;
    }

    private protected void Play(Tween fade, Tween scale, float delay, Action onComplete)
    {
        _tweenSequence?.Kill();
        _tweenSequence =
            new Sequence().Insert(0, fade).Insert(0, scale).SetDelay(delay).SetRealTime().SetTarget(this).OnComplete(onComplete);
    }

    /// <summary>Must lead to <see cref="OnShown"/>.</summary>
    private protected abstract void AnimateShow();

    /// <summary>Must lead to <see cref="End"/>.</summary>
    private protected abstract void AnimateHide();

    protected override void OnFrame()
    {
        var originHasGone = !ReferenceEquals(_origin, null) && _origin.Live() is not { ActiveInHierarchy: true };
        var isPressed = Input.PrimaryDown
            && !(WidgetTools.Hovered.Live() is { } pressed && IsOwn(pressed) && pressed.Get<ButtonListener>() != null);
        if (isPressed || Input.ScrollDelta != default || originHasGone
            || _screen != (Screen.Width, Screen.Height) || Time.RealNow >= _autoHideTime)
            BeginHide();
    }

    protected override void OnDisabled()
    {
        if (State == HintState.Hidden)
            return;
        Panel.Alpha = 0; // its layer was disabled, and may be enabled again
        Detach()?.Resolve();
    }

    private bool IsOwn(SceneItem? item) => item != null && item.GetInParents<FloatingHint>() == this;

    private Deferred? Detach()
    {
        var promise = _onHidePromise;
        _onHidePromise = null;
        _origin = null;
        _tweenSequence?.Kill();
        _tweenSequence = null;
        State = HintState.Hidden;
        AndroidBackButtonGlobalListener.RemoveFunctionFromBackButton(_hide);
        return promise;
    }
}
