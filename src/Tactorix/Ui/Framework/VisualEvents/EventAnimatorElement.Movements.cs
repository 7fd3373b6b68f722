/*
 * Stores an item's look at rest and builds the tweens that lead away from it or, with antiAction,
 * back to it. Animate calls Init, clears the running tweens and then calls Build, which picks a
 * case by animationType and fills _running through Go or Add. Animate attaches delay and
 * completion afterwards, so only start, goal, duration and ease are settled here.
 */
using System.Numerics;

namespace Tactorix.Ui.Framework.VisualEvents;

// Start and end values of the animation.
public sealed partial class EventAnimatorElement
{
    private Vector3 _defaultPosition, _defaultSize;
    private Quaternion _defaultRotation;
    private float _defaultAlpha;
    private Color _defaultColor;
    private Panel? _panel;
    private Widget? _widget;
    private bool _inited;

    public Vector3 endPosition { get; set; }
    public Transform? endTransform { get; set; }
    public Vector3 endSize { get; set; }
    public Vector3 endSizeMult { get; set; }
    public bool sizeXscale { get; set; } = true;
    public bool sizeYscale { get; set; } = true;

    /// <summary>In degrees.</summary>
    public Vector3 endRotation { get; set; }
    public float endAlpha { get; set; }
    public Color endColor { get; set; } = Color.Clear;

    /// <summary>Takes the present look for the one at rest, once.</summary>
    public void Init()
    {
        if (!_inited)
            ForceInit();
    }

    /// <summary>Takes the present look for the one at rest.</summary>
    public void ForceInit()
    {
        _inited = true;
        _panel = Get<Panel>();
        _widget = Get<Widget>();
        _defaultPosition = Transform.LocalPosition;
        _defaultSize = Transform.LocalScale;
        _defaultRotation = Transform.LocalRotation;
        if (_panel != null)
            _defaultAlpha = _panel.Alpha;
        if (_widget != null)
        {
            _defaultAlpha = _widget.Alpha;
            _defaultColor = _widget.Color;
        }
    }

    public Color DefaultColor => _defaultColor;

    /// <summary>
    /// Call this after Init: on an item with a widget, the first reading replaces a colour set
    /// earlier.
    /// </summary>
    public void SetDefaulColor(Color color) => _defaultColor = color;

    public override void RevertToDefault()
    {
        Init();
        Transform.LocalPosition = _defaultPosition;
        Transform.LocalScale = _defaultSize;
        Transform.LocalRotation = _defaultRotation;
        if (_panel != null)
            _panel.Alpha = _defaultAlpha;
        if (_widget != null)
            _widget.Color = _defaultColor;
    }

    public void SetChildrenActive(bool active)
    {
        for (var i = 0; i < Transform.ChildCount; i++)
            Transform[i].Owner.SetActive(active);
    }

    private void Build()
    {
        var scale = Transform.LocalScale;
        // If the panel, widget or endTransform that a case needs is missing, _running stays empty
        // and Animate stops there.
        switch (animationType)
        {
            case AnimationType.Position:
                Slide(endPosition);
                break;
            case AnimationType.ParentRelativePosition:
                Slide(FromParent(endPosition));
                break;
            case AnimationType.DoubleTwinnedPosition:
                SlideInCurve(endPosition);
                break;
            case AnimationType.ParentRelativeDoubleTwinnedPosition:
                SlideInCurve(FromParent(endPosition));
                break;
            case AnimationType.TransformPosition when endTransform != null:
                // The target's place is read once, so its later moves are not followed. The item
                // keeps its own world Z, and the place is then turned into the parent's space
                // because Slide works on LocalPosition.
                var there = endTransform.Position with { Z = Transform.Position.Z };
                Slide(Transform.Parent is { } parent ? parent.ToLocal(there) : there);
                break;
            case AnimationType.Size:
                Scale(new(sizeXscale ? endSize.X : scale.X, sizeYscale ? endSize.Y : scale.Y, scale.Z), _defaultSize);
                break;
            case AnimationType.SizeMult:
                // Multiplies the present scale, so it builds up without a return to rest in
                // between: factor 1.5 takes 2 to 3, then to 4.5. Z has no switch, so endSizeMult.Z
                // must be 1 to leave it alone.
                Scale(scale * new Vector3(sizeXscale ? endSizeMult.X : 1, sizeYscale ? endSizeMult.Y : 1, endSizeMult.Z), scale);
                break;
            case AnimationType.Rotation:
                var rest = Angles.FromRotation(_defaultRotation);
                if (antiAction)
                    Transform.LocalEuler = endRotation;
                Add(Tween.Rotation(Transform, antiAction ? rest : endRotation, time));
                break;
            case AnimationType.Alpha when _panel != null:
                Go(Tween.Float, () => _panel.Alpha, alpha => _panel.Alpha = alpha, endAlpha, _defaultAlpha);
                break;
            case AnimationType.Alpha when _widget != null:
                Go(Tween.Float, () => _widget.Alpha, alpha => _widget.Alpha = alpha, endAlpha, _defaultAlpha);
                break;
            case AnimationType.Color when _widget != null:
                Go(Tween.Color, () => _widget.Color, color => _widget.Color = color, endColor, _defaultColor);
                break;
            case AnimationType.ObjectOnOff:
                SetChildrenActive(false);
                // The tween's value is unused; it only measures the time. Hiding in OnKill covers
                // both the normal end and an early Cancel, as both kill the tween.
                Add(Tween.Float(() => 0, _ => { }, 1, time).OnStart(() => SetChildrenActive(true)).OnKill(() => SetChildrenActive(false)));
                break;
        }
    }

    private void Slide(Vector3 goal) =>
        Go(Tween.Vector3, () => Transform.LocalPosition, at => Transform.LocalPosition = at, goal, _defaultPosition);

    private void SlideInCurve(Vector3 goal)
    {
        // Two tweens share one position, so each writes only its part: this one X and Z, the next
        // one Y. Writing the whole vector would undo the other's step.
        Go(
            Tween.Vector3, () => Transform.LocalPosition,
            at => Transform.LocalPosition = at with { Y = Transform.LocalPosition.Y }, goal, _defaultPosition);
        Go(
            Tween.Float, () => Transform.LocalPosition.Y,
            y => Transform.LocalPosition = Transform.LocalPosition with { Y = y }, goal.Y, _defaultPosition.Y);
        // Index 1 is the Y tween, as Animate emptied the list before Build. This replaces the
        // easeType that Add gave it.
        _running[1].SetEase(easeType2);
    }

    private void Scale(Vector3 goal, Vector3 rest) =>
        Go(Tween.Vector3, () => Transform.LocalScale, scale => Transform.LocalScale = scale, goal, rest);

    private void Go<T>(Func<Func<T>, Action<T>, T, float, Tween> make, Func<T> get, Action<T> set, T goal, T rest)
    {
        // With rest 0 and goal 100 the item jumps to 100 now, before any delay, and the tween
        // leads to 0. Without antiAction the tween leads to 100 from the present value, not from
        // rest.
        if (antiAction)
            set(goal);
        Add(make(get, set, antiAction ? rest : goal, time));
    }

    private void Add(Tween part) => _running.Add(part.SetEase(easeType));

    /// <summary>
    /// Takes off only the parent's X and Y; its rotation and scale play no part. Place (100, 50, 3)
    /// with the parent at (30, 20, 9) gives (70, 30, 3).
    /// </summary>
    private Vector3 FromParent(Vector3 place) =>
        Transform.Parent is { } parent ? place - parent.LocalPosition with { Z = 0 } : place;
}
