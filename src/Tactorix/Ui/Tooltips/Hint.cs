using System.Numerics;
using Tactorix.Ui.Tooltips.Widgets;

namespace Tactorix.Ui.Tooltips;

/// <summary>The one tooltip that code opens beside any item, with a view and a style. Screens go through <see cref="HintUtil"/>.</summary>
public sealed class Hint : FloatingHint
{
    private const int SCREEN_INNER_OFFSET = 5;
    private const string HINT_MAIN_BLUEPRINT_DIR = "Blueprints_A/Hints_A/Hint";
    private const string HINT_CONTENTS_BLUEPRINT_DIR = "Blueprints_A/Hints_A/Views/";

    private static Hint? _instance;

    private Panel MainPanel = null!; // from the blueprint

    private readonly Dictionary<string, HintSkin> _skinsCache = [];
    private readonly Dictionary<string, Widgets.IHintView> _hintContentsInstanceCache = [];
    private HintStyleSettings _style = null!; // set by each show
    private HintArrowDirection? _customArrowState;
    private float? _customMainContainerOffset;
    private Transform? _staticBodyTransform;

    public static Hint Instance =>
        _instance.Live() ?? (_instance = Instantiate<Hint>(HINT_MAIN_BLUEPRINT_DIR, Initializer.GetUIRoot(LayerName.GUI).Transform));

    public static HintState HintState => _instance.Live()?.State ?? HintState.Hidden;

    /// <summary>The skin of the last show.</summary>
    public static HintSkin? SkinInstance => _instance.Live()?._skinsCache.Values.FirstOrDefault(skin => skin.Owner.ActiveSelf);

    protected override Panel Panel => MainPanel;

    /// <summary>How near to the screen's edge an arrow may be before the body stops keeping its distance.</summary>
    private float ScreenMargin => _style.ArrowWidth + _style.HintInnerOffset + SCREEN_INNER_OFFSET;

    /// <summary>Shows a tooltip beside an item of either toolkit. Resolves when it is gone.</summary>
    public static IPromise Show<TView, TModel>(SceneItem origin, TModel? model, string styleName)
        where TView : Widgets.HintView<TModel>
        where TModel : class => Show(typeof(TView), origin, model, styleName);

    /// <summary>Shows a tooltip at a point of the world. The back key does not close it.</summary>
    public static IPromise Show<TView, TModel>(Vector2 originPos, TModel? model, string styleName)
        where TView : Widgets.HintView<TModel>
        where TModel : class =>
        Instance.Open(null, () => Instance.Build(typeof(TView), model, styleName, Rect.FromMinMax(originPos, originPos)));

    public static void Hide() => _instance.Live()?.BeginHide();

    public static void InstantHide() => _instance.Live()?.End();

    /// <summary>For the next show only: lines the body up with this transform.</summary>
    public static void ApplyStaticBodyTransform(Transform transform) => Instance._staticBodyTransform = transform;

    /// <summary>For the next show only: shifts the body along the arrow's edge.</summary>
    public static void ApplyCustomContainerOffset(float offset) => Instance._customMainContainerOffset = offset;

    /// <summary>For the next show only: the edge of the body that carries the arrow.</summary>
    public static void ApplyCustomArrowState(Pivot arrowPosition) => Instance._customArrowState = arrowPosition switch
    {
        Pivot.Top => HintArrowDirection.Top,
        Pivot.Left => HintArrowDirection.Left,
        Pivot.Right => HintArrowDirection.Right,
        Pivot.Bottom => HintArrowDirection.Bottom,
        _ => throw new ArgumentOutOfRangeException(nameof(arrowPosition), arrowPosition, "An arrow sits on an edge"),
    };

    public static Pivot GetPivotByArrowState(ArrowState state) =>
        state == ArrowState.Auto ? throw new ArgumentException("Auto has no arrow position", nameof(state)) : (Pivot)(2 * (int)state - 1);

    internal static IPromise Show(Type viewType, SceneItem origin, object? model, string styleName)
    {
        if (Instance.ClosingAt(origin) is { } closing)
        {
            Instance.ForgetOverrides();
            return closing;
        }
        return Instance.Open(origin, () =>
        {
            var settings = origin.Get<DistinctHintSettings>();
            settings.Live()?.Apply();
            return Instance.Build(viewType, model, styleName, HintPlacement.ElementAt(origin, settings.Live()?.HintOffset ?? default));
        });
    }

    /// <summary>Above the point where there is room; the top band wins over the side bands, and those over the bottom band.</summary>
    internal static HintArrowDirection DetermineArrowState(Rect screen, Vector2 point, Vector2 margin) =>
        point.Y.Between(screen.Max.Y - margin.Y, screen.Max.Y) ? HintArrowDirection.Top
        : point.X.Between(screen.Min.X, screen.Min.X + margin.X) ? HintArrowDirection.Left
        : point.X.Between(screen.Max.X - margin.X, screen.Max.X) ? HintArrowDirection.Right
        : HintArrowDirection.Bottom;

    /// <summary>The body's centre along the arrow's edge, for an arrow at <paramref name="at"/> on a screen from low to high.</summary>
    internal static float DefinePosition(float at, float low, float high, float margin, float screenMargin)
    {
        if (at.Between(low, low + margin + SCREEN_INNER_OFFSET))
            return at - low < screenMargin ? at + margin - SCREEN_INNER_OFFSET : low + margin + SCREEN_INNER_OFFSET;
        if (at.Between(high - margin - SCREEN_INNER_OFFSET, high))
            return high - at < screenMargin ? at - margin + SCREEN_INNER_OFFSET : high - margin - SCREEN_INNER_OFFSET;
        return at;
    }

    private protected override void AnimateShow()
    {
        Transform.LocalScale = new(_style.ScaleMult);
        Animate(1, 1, OnShown);
    }

    private protected override void AnimateHide() => Animate(0, _style.ScaleMult, End);

    private void Animate(float alpha, float scale, Action onComplete) => Play(
        MainPanel.FadeTo(alpha, _style.AlphaTweenSettings.time).SetEase(_style.AlphaTweenSettings.ease),
        Tween.Scale(Transform, new(scale), _style.ScaleTweenSettings.time).SetEase(_style.ScaleTweenSettings.ease), 0, onComplete);

    private void ForgetOverrides()
    {
        _customArrowState = null;
        _customMainContainerOffset = null;
        _staticBodyTransform = null;
    }

    private float Build(Type viewType, object? model, string styleName, Rect element)
    {
        _style = HintStyles.GetSkinSettingsByStyle(styleName);
        var (skin, view) = Fetch(viewType);
        view.Init(model);
        Place(skin, new(
            WorldScreen, element, (element.Min + element.Max) / 2, skin.Resize(view, _style), new(_style.ArrowWidth, _style.ArrowLength)));
        skin.PlaceContent(view);
        return _style.AutoHideTime;
    }

    private (HintSkin Skin, Widgets.IHintView View) Fetch(Type viewType)
    {
        if (!_skinsCache.TryGetValue(_style.StyleName, out var skin))
            _skinsCache[_style.StyleName] = skin = Instantiate<HintSkin>(_style.AssetPath, Transform);
        var key = viewType.Name + _style.StyleName;
        if (!_hintContentsInstanceCache.TryGetValue(key, out var view))
        {
            var root = Instantiate<Transform>(HINT_CONTENTS_BLUEPRINT_DIR + viewType.Name, skin.InnerContainerWidget.Transform);
            _hintContentsInstanceCache[key] = view = root.Get<Widgets.IHintView>()
                ?? throw new InvalidOperationException($"{root.Name} is no tooltip view");
        }
        foreach (var other in _hintContentsInstanceCache.Values)
            other.mBeh.Owner.SetActive(other == view);
        foreach (var other in _skinsCache.Values)
            other.Owner.SetActive(other == skin);
        view.mBeh.Transform.LocalScale = Vector3.One;
        return (skin, view);
    }

    private void Place(HintSkin skin, HintPlacement placement)
    {
        var margin = Vector2.Max(new(ScreenMargin), Vector2.Truncate(placement.Body / 2));
        var side = _customArrowState
            ?? placement.WithRoom(DetermineArrowState(placement.Screen, placement.Point, margin with { Y = placement.Body.Y }));
        var at = side.Along(placement.Point);
        var along = at + _customMainContainerOffset
            ?? (_staticBodyTransform.Live() is { } fixedAt
                ? side.Along(fixedAt.Position.AsVector2())
                : placement.WithinReach(side, DefinePosition(
                    at, side.Along(placement.Screen.Min), side.Along(placement.Screen.Max), side.Along(placement.Body) / 2, ScreenMargin)));
        ForgetOverrides();

        var centre = placement.OnScreen(placement.BodyCentre(side, along));
        Transform.Position = new(placement.Tip(side, centre), 0);
        skin.Arrange(side, centre, _style);
    }
}
