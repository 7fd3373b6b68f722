using System.Numerics;

namespace Tactorix.Ui.Tooltips.Universal;

/// <summary>
/// The root of a self-contained widget tooltip: an arrow, a table with the view, and a background that fits round the table.
/// </summary>
public sealed class HintBlueprint : SceneNode
{
    // From the blueprint.
    private SceneItem arrowContainer = null!;
    private HintArrowSettings arrowSettings = new();
    private SceneItem background = null!;
    private SceneItem innerContainer = null!;
    private Vector2 padding; // between the table and the background's edges
    private Animator? animator; // replaces the tweens
    private HintTweenSettings tweenSettings = new();
    private Vector2 screenMargin;
    private float autoHideTime;

    public event Action? OnShowAnimation, OnHideAnimation;

    public IHintView View => innerContainer.Get<IHintView>() ?? throw new InvalidOperationException($"{Name} has no view");

    public Widget ArrowWidget => arrowContainer.Get<Widget>()!;

    public Transform InnerContainer => innerContainer.Transform;

    public Widget BgWidget => background.Get<Widget>()!;

    public WidgetTable? BgTable => innerContainer.Get<WidgetTable>();

    public Animator? Animator => animator.Live();

    public HintTweenSettings TweenSettings => tweenSettings;

    public Vector2 ScreenMargin => screenMargin;

    /// <summary>Seconds; 0 for never.</summary>
    public float AutoHideTime => autoHideTime;

    public bool IsArrowStateColouring => arrowSettings.stateColors.active;

    public Type? GetViewType() => innerContainer.Get<IHintView>()?.GetType();

    public void ApplyArrowColor(HintArrowDirection direction)
    {
        var sprites = new List<SpriteWidget>();
        arrowContainer.GetAllInChildren(sprites, inactive: true);
        sprites.ForEach(sprite => sprite.Color = arrowSettings.stateColors.Of(direction.ToSide()));
    }

    public void OnShowAnimationCompleted() => OnShowAnimation?.Invoke();

    public void OnHideAnimationCompleted() => OnHideAnimation?.Invoke();

    /// <summary>Lays the view out, fits the background round it and returns the background's size.</summary>
    internal Vector2 Resize()
    {
        BgTable.Live()?.Reposition();
        var size = WidgetTools.RelativeBounds(InnerContainer, InnerContainer).Size.AsVector2() + 2 * padding;
        BgWidget.Width = (int)size.X;
        BgWidget.Height = (int)size.Y;
        return new(BgWidget.Width, BgWidget.Height);
    }

    internal void PlaceBody(Vector2 centre)
    {
        background.Transform.Position = new(centre, 0);
        InnerContainer.Position = new(centre - WidgetTools.RelativeBounds(InnerContainer, InnerContainer).Center.AsVector2(), 0);
    }

    protected override void OnValidated()
    {
        if (innerContainer.Get<IHintView>() == null)
            innerContainer.Add<DummyHintView>();
        if (BgTable == null)
            Log.Error($"The inner container of {Name} has no table", this);
    }
}

public sealed record HintArrowSettings
{
    public ArrowStateColors stateColors { get; init; } = new();
}

/// <summary>How a template without an animator grows and fades. Times are seconds.</summary>
public sealed record HintTweenSettings
{
    public float _scaleMult { get; init; } = 0.9f;
    public float _scaleTime { get; init; } = 0.1f;
    public Ease _scaleEase { get; init; } = Ease.Linear;

    /// <summary>Delays both tweens.</summary>
    public float _scaleDelay { get; init; }

    public float _alphaTime { get; init; } = 0.1f;
    public Ease _alphaEase { get; init; } = Ease.OutBack;
}
