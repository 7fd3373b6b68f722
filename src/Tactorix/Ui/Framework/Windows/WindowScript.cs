using Tactorix.Ui.Framework.Buttons;

namespace Tactorix.Ui.Framework.Windows;

/// <summary>Is notified when its window gets or loses the focus.</summary>
public interface IFocusHandler
{
    void OnUnfocus();

    void OnFocus();
}

/// <summary>
/// Base of every window; derive from <see cref="WindowScriptCore{T}"/>. Features open and close windows through
/// <see cref="WindowManager"/>, which calls the operations here.
/// </summary>
public abstract class WindowScript : SceneNode, IFocusHandler, IService
{
    private const float Patience = 1; // seconds beyond an animation's length
    private const float FadeSeconds = 0.25f; // in which every window has faded in or out

    private static readonly int ShowTrigger = Animator.Hash("ShowTrigger");
    private static readonly int HideTrigger = Animator.Hash("HideTrigger");

    private readonly ClickPause _pauseOnArrival = new(seconds: 0.7f, longest: 1);

    private Animator? _windowAnimator;
    private Panel? _mainPanel;
    private Canvas? _mainCanvas;
    private Action? _onShowAnimation;
    private bool _isHiding;
    private int _animation;

    /// <summary>Raised once, when the next animated show begins.</summary>
    public event Action? OnShowTrigger;

    /// <summary>Raised whenever the window has finished hiding. Each show removes earlier subscribers.</summary>
    public event Action? OnHide;

    /// <summary>From the end of a show until a hide begins.</summary>
    public bool isShown { get; internal set; }

    /// <summary>Whether it covers everything below: the windows there are disabled meanwhile.</summary>
    public bool hasSolidBg { get; set; }

    public bool unloadAfterHide { get; set; }

    public bool unloadBeforeFight { get; set; }

    /// <summary>No button works while the window hides.</summary>
    public bool lockButtonsOnHide { get; set; }

    /// <summary>A show or hide animation is running.</summary>
    public bool isAnimating { get; private set; }

    public bool isFocused { get; private set; }

    /// <summary>The depth last set by <see cref="WindowManager"/>.</summary>
    public int currentDepth { get; protected set; }

    public virtual WindowType UIType => WindowType.WDGT;

    /// <summary>Its depth is the window's. Null for windows of canvases alone.</summary>
    public Panel? MainPanel
    {
        get
        {
            if (_mainPanel == null && UIType != WindowType.CNVS && Get<Panel>() is { } panel)
            {
                panel.IsChild = false;
                _mainPanel = panel;
            }
            return _mainPanel;
        }
    }

    /// <summary>Null for windows without canvases.</summary>
    public Canvas? MainCanvas
    {
        get
        {
            if (_mainCanvas == null && UIType != WindowType.WDGT && Get<Canvas>() is { } canvas)
            {
                canvas.OverrideSorting = true;
                _mainCanvas = canvas;
            }
            return _mainCanvas;
        }
    }

    public void SetDepth(int depth)
    {
        currentDepth = depth;
        UpdateDepthByType(depth);
    }

    public void ShiftDepth(int depthShift) => SetDepth(currentDepth + depthShift);

    /// <summary>Called by <see cref="WindowManager"/>. Windows override it to prepare themselves.</summary>
    /// <param name="onAnimation">Runs when the window is shown, inside this call if nothing is animated.</param>
    /// <param name="onHideAction">Runs when the window is hidden again.</param>
    public virtual void Show(Action? onAnimation, Action? onHideAction = null)
    {
        if (_isHiding)
            OnHidden(); // the callbacks of the last hide must not wait for the next one
        OnHide = onHideAction;
        _onShowAnimation += onAnimation; // callers of a show that is still running wait, too
        Owner.SetActive(true);
        if (_windowAnimator == null || isShown)
        {
            OnShown();
            return;
        }
        var onShowTrigger = OnShowTrigger;
        OnShowTrigger = null;
        onShowTrigger?.Invoke();
        Animate(_windowAnimator, ShowTrigger, HideTrigger, OnShown);
    }

    /// <summary>The show's animation calls it at its end.</summary>
    public virtual void OnShown()
    {
        isShown = true;
        isAnimating = false;
        if (_windowAnimator != null)
            _windowAnimator.ResetTrigger(ShowTrigger);
        var onShowAnimation = _onShowAnimation;
        _onShowAnimation = null;
        onShowAnimation?.Invoke();
    }

    public virtual void Hide()
    {
        isShown = false;
        _onShowAnimation = null; // a show that is interrupted never completes
        if (_windowAnimator == null || !Owner.ActiveInHierarchy)
        {
            OnHidden();
            return;
        }
        _isHiding = true;
        Animate(_windowAnimator, HideTrigger, ShowTrigger, OnHidden);
    }

    /// <summary>The hide's animation calls it at its end.</summary>
    public void OnHidden()
    {
        isAnimating = _isHiding = false;
        if (_windowAnimator != null)
            _windowAnimator.ResetTrigger(HideTrigger);
        Owner.SetActive(false);
        OnHide?.Invoke();
    }

    /// <summary>Whether the latest press began a click that was meant for what the window has covered, such as the third of a triple click.</summary>
    internal bool IgnoresPress() => _pauseOnArrival.Swallows();

    /// <summary>From here on the player can see the window, or something new in it.</summary>
    internal void Arrive() => _pauseOnArrival.Begin();

    /// <summary>Skips the part of a running animation in which the windows below can be seen.</summary>
    internal void SkipFade()
    {
        if (isAnimating && _windowAnimator != null)
            _windowAnimator.Advance(FadeSeconds);
    }

    /// <summary>False for windows that stay when all others are hidden.</summary>
    public virtual bool CanHide() => true;

    public virtual void OnUnfocus() => isFocused = false;

    public virtual void OnFocus() => isFocused = true;

    /// <summary>Conditions that tutorials can check when the window gets the focus.</summary>
    public virtual Dictionary<string, string> GetTutorFocusConditions() => [];

    /// <summary>Releases what the window holds, before it is unloaded.</summary>
    public virtual void Dispose()
    {
    }

    protected void UpdateDepthByType(int depth)
    {
        if (MainPanel.Live() is { } panel)
        {
            panel.Depth = depth;
            panel.Refresh();
        }
        else if (MainCanvas.Live() is { } canvas)
        {
            canvas.SortingOrder = depth;
        }
    }

    protected override void OnDestroyed() => OnShowTrigger = OnHide = null;

    /// <summary>
    /// Starts an animation, and ends it after a timeout if its clip never reports its end: callers and buttons wait for that.
    /// </summary>
    private void Animate(Animator animator, int trigger, int other, Action end)
    {
        isAnimating = true;
        animator.ResetTrigger(other);
        animator.SetTrigger(trigger);
        var animation = ++_animation;
        Initializer.WaitForSeconds(animator.Current(0).Length / MathF.Max(animator.Speed, 0.1f) + Patience, () =>
        {
            if (this == null || !isAnimating || animation != _animation)
                return;
            Log.Error($"The animation of the window {Name} does not tell of its end.", this);
            end();
        });
    }
}
