using System.Numerics;
using Tactorix.Ui.Tooltips.Canvases.Behaviours;

namespace Tactorix.Ui.Tooltips.Canvases;

/// <summary>
/// The root of a canvas tooltip's template: arrow, body with its view, and animations. It fills the environment's canvas.
/// </summary>
public sealed class HintBlueprint : SceneNode, IPointerDown, IPointerUp, IPointerClick, IPointerEnter, IPointerExit
{
    // From the blueprint.
    private RectTransform arrow = null!;
    private HintArrowSettings arrowSettings = new();
    private RectTransform body = null!;
    private Animator? animator;
    private Vector2 screenMargin;
    private float autoHideTime;

    private IHintView? _view;
    private HintEventSystem? _eventSystem;
    private Func<bool>? _isPointerOverSource;

    /// <summary>Raised at the end of the show animation.</summary>
    public event Action? OnShowAnimation;

    /// <summary>Raised at the end of the hide animation, or when the instance is switched off before it.</summary>
    public event Action? OnHideAnimation;

    /// <summary>The first view on or in the body; a dummy where there is none.</summary>
    public IHintView View => _view ??= body.GetInChildren<IHintView>(inactive: true) ?? body.Owner.Add<DummyHintView>();

    public RectTransform Arrow => arrow;

    public RectTransform Body => body;

    public Animator? Animator => animator;

    /// <summary>The least distance between the body and the screen's edges.</summary>
    public Vector2 ScreenMargin => screenMargin;

    /// <summary>Seconds; 0 for never.</summary>
    public float AutoHideTime => autoHideTime;

    public bool IsArrowStateColouring => arrowSettings.stateColors.active;

    public bool IsPointerOver { get; private set; }

    /// <summary>The scene that was active when the instance was made.</summary>
    public Scene? OriginScene { get; private set; }

    public Type GetViewType() => View.GetType();

    public List<int> GetChildrenGraphicsInstanceIDs() => HintEnvironment.GraphicIds(this);

    public void ApplyArrowColor(HintArrowDirection direction) => arrowSettings.ApplyArrowColor(direction);

    public void InitEventSystem(HintEventSystem eventSystem, Func<bool> isPointerOverSource)
    {
        _eventSystem = eventSystem;
        _isPointerOverSource = isPointerOverSource;
    }

    public void OnShowAnimationCompleted() => OnShowAnimation?.Invoke();

    public void OnHideAnimationCompleted() => OnHideAnimation?.Invoke();

    public void OnPointerDown(PointerEventData e) => ClickState.Report(ClickState.Down, _eventSystem, EventLocation.Hint, e);

    public void OnPointerUp(PointerEventData e) => ClickState.Report(ClickState.Up, _eventSystem, EventLocation.Hint, e);

    public void OnPointerClick(PointerEventData e) => ClickState.Report(ClickState.Click, _eventSystem, EventLocation.Hint, e);

    public void OnPointerEnter(PointerEventData e)
    {
        if (HintEnvironment.Instance.IsPointerOver)
            HintEnvironment.Instance.OnPointerExit(e);
        IsPointerOver = true;
        _eventSystem?.OnHoverInEvent(EventLocation.Hint, e);
    }

    public void OnPointerExit(PointerEventData e)
    {
        IsPointerOver = false;
        _eventSystem?.OnHoverOutEvent(EventLocation.Hint, e);
        if (_isPointerOverSource?.Invoke() == false)
            HintEnvironment.Instance.OnPointerEnter(e);
    }

    protected override void OnCreated()
    {
        OriginScene = Scenes.Active;
        arrowSettings = new() { stateColors = arrowSettings.stateColors }; // each instance lists its own images
        arrowSettings.InitArrow(arrow);
    }

    protected override void OnDisabled()
    {
        IsPointerOver = false;
        OnHideAnimationCompleted();
    }
}

public sealed class HintArrowSettings
{
    private readonly List<CanvasImage> _images = [];

    public ArrowStateColors stateColors { get; init; } = new();

    public void InitArrow(RectTransform arrow) => arrow.GetAllInChildren(_images, inactive: true);

    public void ApplyArrowColor(HintArrowDirection direction) => _images.ForEach(image => image.Color = stateColors.Of(direction));
}
