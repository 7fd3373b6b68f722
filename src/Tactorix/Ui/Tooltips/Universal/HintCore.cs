/*
 * Shows canvas tooltips from one lazily created root that keeps an instance of each template. Show
 * goes through Open, which runs Use to remember the source and Build to fetch the template, fill
 * its view, measure it and place it. Sides and offsets set by the Apply methods wait in fields
 * until Place uses and clears them. Showing and hiding are animated either by the template's
 * animator or by tweens, and both ways end in OnShown and End.
 */
using System.Numerics;
using Tactorix.Ui.Tooltips.Widgets;
using Side = Tactorix.Ui.Tooltips.HintArrowDirection;

namespace Tactorix.Ui.Tooltips.Universal;

/// <summary>Shows the template of one <see cref="HintSource"/> at a time.</summary>
public sealed class HintCore : FloatingHint
{
    /// <summary>
    /// The least distance to the screen's edges on each axis; a template can only enlarge it. With
    /// a ScreenMargin of (0, 12) the margin becomes (5, 12).
    /// </summary>
    private const int SCREEN_INNER_OFFSET = 5;
    private const string HINT_MAIN_BLUEPRINT_DIR = "Blueprints/HintCore";

    /// <summary>
    /// One trigger serves both showing and hiding, so the animator itself must know which state
    /// comes next.
    /// </summary>
    private static readonly int ChangeStateTrigger = Animator.Hash("ChangeState");
    private static HintCore? _instance;

    private Panel _mainPanel = null!; // from the blueprint

    private readonly Dictionary<string, HintBlueprint> _hintBlueprintsCache = [];
    private HintSource? _source;
    private HintBlueprint _blueprint = null!; // set by each show
    private Side? _frozenSide;
    private float? _customBodyOffset;
    private Transform? _staticBodyTransform;

    /// <summary>
    /// Creates the root on first use, and again if the former one has been destroyed. Hide,
    /// HintState and HintBlueprintInstance read the field instead, so that asking or hiding creates
    /// nothing.
    /// </summary>
    public static HintCore Instance =>
        _instance.Live() ?? (_instance = Instantiate<HintCore>(HINT_MAIN_BLUEPRINT_DIR, Initializer.GetUIRoot(LayerName.GUI).Transform));

    /// <summary>
    /// The cast goes by number, so both enums must keep matching values.
    /// </summary>
    public static HintAnimateState HintState => (HintAnimateState)(_instance.Live()?.State ?? Widgets.HintState.Hidden);

    /// <summary>The template instance of the last show.</summary>
    public static HintBlueprint? HintBlueprintInstance => _instance.Live()?._blueprint;

    protected override Panel Panel => _mainPanel;

    /// <summary>Shows the source's template beside an item. Resolves when it is gone.</summary>
    public static IPromise Show<TView, TModel>(SceneItem origin, TModel? model, HintSource source)
        where TView : HintView<TModel>
        where TModel : HintModel => Instance.ClosingAt(origin) ?? Instance.Open(origin, () =>
    {
        // Build reads the source that Use stores, so the order matters. Neither runs when
        // ClosingAt has a promise to return.
        Instance.Use(source);
        return Instance.Build(model, HintPlacement.ElementAt(origin, source.Offset));
    });

    /// <summary>Shows the last source's template at a point of the world. The back key does not close it.</summary>
    public static IPromise Show<TView, TModel>(Vector2 position, TModel? model)
        where TView : HintView<TModel>
        where TModel : HintModel => Instance.Open(null, () => Instance.Build(model, Rect.FromMinMax(position, position)));

    public static void Hide() => _instance.Live()?.BeginHide();

    /// <summary>For the next show only: the side that carries the arrow.</summary>
    public static void ApplyCustomArrowState(HintArrowDirection direction) => Instance._frozenSide = direction.ToSide();

    /// <summary>For the next show only: shifts the body along the arrow's edge.</summary>
    public static void ApplyCustomContainerOffset(float offset) => Instance._customBodyOffset = offset;

    /// <summary>For the next show only: lines the body up with this transform.</summary>
    public static void ApplyStaticBodyTransform(Transform transform) => Instance._staticBodyTransform = transform;

    /// <summary>Returns the preferred side if the body has room there, otherwise the side of the screen edge that is too near.</summary>
    internal static Side DetermineArrowState(Side preferred, HintPlacement placement, Vector2 margin)
    {
        var (screen, _, point, body, arrow) = placement;
        // Room needed sideways for the arrow, and behind it for the body. With a margin of (5, 5),
        // a body of (200, 100) and an arrow of (20, 10), beside is 5 + 10 = 15 and behind is (215,
        // 115).
        var beside = margin.X + arrow.X / 2;
        var behind = Vector2.Max(margin, body) + new Vector2(margin.Y + arrow.Y);
        // Least distances of the point from the screen's lower and upper bounds. The body lies
        // opposite the arrow, so Top needs the large distance below the point and none above it.
        var (fromMin, fromMax) = preferred switch
        {
            Side.Top => (new Vector2(beside, behind.Y), new Vector2(beside, 0)),
            Side.Bottom => (new Vector2(beside, 0), new Vector2(beside, behind.Y)),
            Side.Left => (new Vector2(0, beside), new Vector2(behind.X, beside)),
            _ => (new Vector2(behind.X, beside), new Vector2(0, beside)),
        };
        // The first match wins, so in a corner left and right come before top and bottom. With the
        // numbers above, Top preferred and a 1000 by 600 screen from (0, 0), a point at (500, 80)
        // lies within 115 of the lower edge and gives Bottom; (500, 300) keeps Top.
        return point.X.Between(screen.Min.X, screen.Min.X + fromMin.X) ? Side.Left
            : point.X.Between(screen.Max.X - fromMax.X, screen.Max.X) ? Side.Right
            : point.Y.Between(screen.Max.Y - fromMax.Y, screen.Max.Y) ? Side.Top
            : point.Y.Between(screen.Min.Y, screen.Min.Y + fromMin.Y) ? Side.Bottom
            : preferred;
    }

    private protected override void AnimateShow()
    {
        // An animator reports its end through the template's events, which Fetch connects; a tween
        // calls OnShown itself.
        if (_blueprint.Animator.Live() is { } animator)
        {
            _mainPanel.Alpha = 1;
            animator.SetTrigger(ChangeStateTrigger);
            return;
        }
        Transform.LocalScale = new(_blueprint.TweenSettings._scaleMult);
        Animate(1, 1, OnShown);
    }

    private protected override void AnimateHide()
    {
        if (_blueprint.Animator.Live() is { } animator)
            animator.SetTrigger(ChangeStateTrigger);
        else
            Animate(0, _blueprint.TweenSettings._scaleMult, End);
    }

    private void Animate(float alpha, float scale, Action onComplete)
    {
        var settings = _blueprint.TweenSettings;
        Play(
            _mainPanel.FadeTo(alpha, settings._alphaTime).SetEase(settings._alphaEase),
            Tween.Scale(Transform, new(scale), settings._scaleTime).SetEase(settings._scaleEase), settings._scaleDelay, onComplete);
    }

    private void Use(HintSource source)
    {
        _source = source;
        if (!source.FreezeDefaultArrowState)
            return;
        // Replaces a side that the caller set for this show. A source that isn't frozen leaves the
        // side to Place, and its offset and body transform go unused.
        ApplyCustomArrowState(source.DefaultArrowState);
        if (source.BodyStaticTransform != null)
            ApplyStaticBodyTransform(source.BodyStaticTransform);
        else if (MathF.Abs(source.ArrowOffset) > HintGeometry.LeastBodyOffset)
            ApplyCustomContainerOffset(source.ArrowOffset);
    }

    private float Build(HintModel? model, Rect element)
    {
        var source = _source.Live() ?? throw new InvalidOperationException("No source has shown a tooltip");
        _blueprint = Fetch(source);
        // The view is filled before Resize measures it below, otherwise the background would fit
        // the previous contents.
        _blueprint.View.Init(model);
        var arrow = _blueprint.ArrowWidget;
        Place(
            source.DefaultArrowState.ToSide(),
            new(WorldScreen, element, (element.Min + element.Max) / 2, _blueprint.Resize(), new(arrow.Width, arrow.Height)));
        return _blueprint.AutoHideTime;
    }

    private HintBlueprint Fetch(HintSource source)
    {
        // Events are connected only when an instance is created; doing so on each show would run
        // the handlers several times.
        if (!_hintBlueprintsCache.TryGetValue(source.GetBlueprintName(), out var instance))
        {
            _hintBlueprintsCache[source.GetBlueprintName()] = instance = source.InstantiateBlueprint(Transform);
            instance.Owner.SetLayerWithChildren(Owner.Layer);
            instance.OnShowAnimation += OnShown;
            instance.OnHideAnimation += End;
        }
        foreach (var other in _hintBlueprintsCache.Values)
            other.Owner.SetActive(other == instance);
        instance.Transform.LocalPosition = Vector3.Zero;
        instance.Transform.LocalScale = Vector3.One; // its own animation may have left it small
        return instance;
    }

    private void Place(Side preferred, HintPlacement placement)
    {
        var margin = Vector2.Max(new(SCREEN_INNER_OFFSET), _blueprint.ScreenMargin);
        var side = _frozenSide ?? placement.WithRoom(DetermineArrowState(preferred, placement, margin));
        var at = side.Along(placement.Point);
        var reach = side.Along(placement.Body / 2 + margin);
        // Adding a null offset gives null, so the order is offset, fixed transform, then the point
        // itself kept on screen. For a screen from 0 to 1000, a body 200 long and a margin of 5,
        // reach is 105: a point at 40 gives 105, one at 950 gives 895.
        var along = at + _customBodyOffset
            ?? (_staticBodyTransform.Live() is { } fixedAt
                ? side.Along(fixedAt.Position.AsVector2())
                : MathF.Min(MathF.Max(at, side.Along(placement.Screen.Min) + reach), side.Along(placement.Screen.Max) - reach));
        _frozenSide = null;
        _customBodyOffset = null;
        _staticBodyTransform = null;

        var centre = placement.OnScreen(placement.BodyCentre(side, along));
        // The root sits at the arrow's tip, so scaling starts from there. It moves before
        // PlaceBody, which sets world positions that a later move of the parent would shift.
        Transform.Position = new(placement.Tip(side, centre), 0);
        _blueprint.PlaceBody(centre);
        _blueprint.ArrowWidget.Transform.LocalEuler = new(0, 0, side.ArrowRotation());
        if (_blueprint.IsArrowStateColouring)
            _blueprint.ApplyArrowColor(HintSource.GetHintArrowDirection((HintSourceArrowDirection)side));
    }
}
