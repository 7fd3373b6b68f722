using System.Numerics;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Ui.Tooltips;

/// <summary>The side of a tooltip that carries its arrow: with <see cref="Top"/> it hangs below its element.</summary>
public enum HintArrowDirection
{
    Top = 0,
    Left = 1,
    Right = 2,
    Bottom = 3,
}

/// <summary>The paper that tooltips are written on, above all windows. Each view is a blueprint of its name, made at its first use.</summary>
public sealed class HintBubble : SceneNode
{
    private const string Folder = "Blueprints/Hints/";
    private const float Gap = 16, Margin = 8, ArrowInset = 30, FadeTime = 0.1f;

    private static HintBubble? _instance;

    // From the blueprint.
    private RectTransform body = null!;
    private RectTransform arrow = null!;
    private CanvasGroup group = null!;

    private readonly Dictionary<Type, SceneNode> _views = [];
    private HintSource? _source;
    private HintArrowDirection _direction;

    /// <summary>Closes the tooltip that is open.</summary>
    public static void HideAll() => _instance.Live()?._source.Live()?.TryHideHint();

    /// <returns>The view, to be filled.</returns>
    internal static TView Open<TView>(HintSource source, HintArrowDirection direction)
        where TView : SceneNode
    {
        HideAll();
        if (_instance == null)
            _instance = Blueprint.Clone(Resources.Load<HintBubble>(Folder + nameof(HintBubble))!, WindowManager.instance.cnvsRoot);
        (_instance._source, _instance._direction, _instance.group.Alpha) = (source, direction, 0);
        _instance.Owner.SetActive(true);
        return _instance.Turn<TView>();
    }

    internal static void Close()
    {
        if (_instance == null)
            return;
        _instance._source = null;
        _instance.Owner.SetActive(false);
    }

    /// <summary>Follows its element, which may glide, and the screen, which may change.</summary>
    protected override void OnLateFrame()
    {
        if (_source == null)
            return;
        if (group.Alpha == 0)
            Canvas.UpdateAll();
        group.Alpha = MathF.Min(1, group.Alpha + Time.Delta / FadeTime);
        var element = (RectTransform)_source.Transform;
        var (min, max) = (Local(element, element.Rect.Min), Local(element, element.Rect.Max));
        var (middle, reach) = ((min + max) / 2, (max - min) / 2);
        Place(middle, _source.OpensBeyondMiddle ? reach with { X = MathF.Abs(middle.X) } : reach);
    }

    private void OnLocalize() => HideAll();

    private TView Turn<TView>()
        where TView : SceneNode
    {
        if (!_views.TryGetValue(typeof(TView), out var wanted))
            _views[typeof(TView)] = wanted = Blueprint.Clone(Resources.Load<TView>(Folder + typeof(TView).Name)!, body);
        foreach (var view in _views.Values)
            view.Owner.SetActive(view == wanted);
        return (TView)wanted;
    }

    private Vector2 Local(RectTransform element, Vector2 point) => Vector3.Transform(element.ToWorld(new(point, 0)), Transform.WorldToLocal).AsVector2();

    private void Place(Vector2 middle, Vector2 reach)
    {
        var away = _direction switch
        {
            HintArrowDirection.Top => -Vector2.UnitY,
            HintArrowDirection.Left => Vector2.UnitX,
            HintArrowDirection.Right => -Vector2.UnitX,
            _ => Vector2.UnitY,
        };
        var half = body.Rect.Size / 2;
        var room = Vector2.Max(Vector2.Zero, ((RectTransform)Transform).Rect.Size / 2 - half - new Vector2(Margin));
        var center = Vector2.Clamp(middle + away * (reach + half + new Vector2(Gap)), -room, room);
        var slide = (half - new Vector2(ArrowInset)) * (Vector2.One - Vector2.Abs(away));
        body.AnchoredPosition = center;
        arrow.Owner.SetActive(!_source!.OpensBeyondMiddle); // from there it would point at whatever lies between
        arrow.AnchoredPosition = center - away * (half - new Vector2(3)) + Vector2.Clamp(middle - center, -slide, slide);
    }
}

/// <inheritdoc cref="IHints"/>
public sealed class HintHider : IHints
{
    public void HideAllActiveHints() => HintBubble.HideAll();
}
