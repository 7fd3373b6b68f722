using System.Numerics;

namespace Enginekit;

public enum MovementType
{
    /// <summary>The content goes wherever it is moved.</summary>
    Unrestricted,

    /// <summary>It can be pulled past its end and springs back.</summary>
    Elastic,

    /// <summary>It stops at its end.</summary>
    Clamped,
}

/// <summary>Moves its content by drags and by the wheel. A clip or mask on the viewport cuts what doesn't fit.</summary>
public class ScrollRect : UiBehaviour, IHeld, IBeginDrag, IDragHandler, IEndDrag, IScrollHandler
{
    private const float Friction = 0.135f; // what a second leaves of the speed
    private const float SlowestSpeed = 1;

    private bool _dragging;
    private Vector2 _grip, _contentAtGrip, _lastPlace;

    [field: Data] public RectTransform? Content { get; set; }

    /// <summary>What the content is seen through; the scroll rect itself unless another one is set.</summary>
    [field: Data] public RectTransform? Viewport { get; set; }

    [field: Data] public bool Horizontal { get; set; } = true;

    [field: Data] public bool Vertical { get; set; } = true;

    /// <summary>Whether the content goes on after a drag.</summary>
    [field: Data] public bool Inertia { get; set; } = true;

    [field: Data] public MovementType MovementType { get; set; } = MovementType.Elastic;

    /// <summary>Seconds in which most of the way back is done.</summary>
    [field: Data] public float Elasticity { get; set; } = 0.1f;

    /// <summary>Units for a step of the wheel.</summary>
    [field: Data] public float ScrollSensitivity { get; set; } = 60;

    /// <summary>Units per second.</summary>
    [field: Data] public Vector2 Velocity { get; set; }

    /// <summary>0 shows the left and lower end, 1 the right and upper one.</summary>
    public Vector2 NormalizedPosition
    {
        get
        {
            var (view, content) = (ViewBounds, ContentBounds);
            return new(
                Normalized(view.Min.X, view.Size.X, content.Min.X, content.Size.X),
                Normalized(view.Min.Y, view.Size.Y, content.Min.Y, content.Size.Y));
        }
        set
        {
            if (Content.Live() is not { } content)
                return;
            LayoutPass.Run();
            var (view, bounds) = (ViewBounds, ContentBounds);
            var free = new Vector2(bounds.Size.X - view.Size.X, bounds.Size.Y - view.Size.Y);
            var by = new Vector2(view.Min.X - bounds.Min.X, view.Min.Y - bounds.Min.Y) - value * free;
            MoveTo(content.AnchoredPosition + by * new Vector2(free.X > 0 ? 1 : 0, free.Y > 0 ? 1 : 0), force: true);
            Velocity = Vector2.Zero;
            TellMove();
        }
    }

    /// <summary>Raised with the normalised position whenever the content has moved.</summary>
    public event Action<Vector2>? ValueChanged;

    /// <summary>The content's box in the viewport's space, as it lies now; at least as large as the view.</summary>
    protected Bounds ContentBounds
    {
        get
        {
            var view = View.Rect;
            if (Content.Live() is not { } content)
                return ViewBounds;
            var toView = content.LocalToWorld * View.WorldToLocal;
            var (a, b) =
                (Vector3.Transform(new Vector3(content.Rect.Min, 0), toView), Vector3.Transform(new Vector3(content.Rect.Max, 0), toView));
            var (min, max) = (Vector3.Min(a, b), Vector3.Max(a, b));
            // Content smaller than the view lies at the side of its pivot.
            var free = Vector3.Max(Vector3.Zero, new Vector3(view.Size, 0) - (max - min));
            var pivot = new Vector3(content.Pivot, 0);
            return Bounds.FromMinMax(min - free * pivot, max + free * (Vector3.One - pivot));
        }
    }

    /// <summary>The view's own box.</summary>
    protected Bounds ViewBounds => new(new(View.Rect.Center, 0), new(View.Rect.Size, 0));

    internal RectTransform View => Viewport.Live() is { } set ? set : (RectTransform)Item.Transform;

    public virtual void OnBeginDrag(PointerEventData e)
    {
        if (Content.Live() is not { } content || PlaceOf(e) is not { } at)
            return;
        _dragging = true;
        _grip = at;
        _contentAtGrip = content.AnchoredPosition;
        Velocity = Vector2.Zero;
    }

    public virtual void OnDrag(PointerEventData e)
    {
        if (!_dragging || Content.Live() is not { } content || PlaceOf(e) is not { } at)
            return;
        var to = _contentAtGrip + at - _grip;
        var back = Offset(to - content.AnchoredPosition);
        to += back;
        if (MovementType == MovementType.Elastic)
            to -= new Vector2(Stretched(back.X, ViewBounds.Size.X), Stretched(back.Y, ViewBounds.Size.Y));
        MoveTo(to);
    }

    public virtual void OnEndDrag(PointerEventData e) => _dragging = false;

    public virtual void OnScroll(PointerEventData e)
    {
        if (Content.Live() is not { } content)
            return;
        var by = new Vector2(e.ScrollDelta.X, -e.ScrollDelta.Y);
        if (Vertical && !Horizontal)
            by = new(0, MathF.Abs(by.X) > MathF.Abs(by.Y) ? by.X : by.Y);
        else if (Horizontal && !Vertical)
            by = new(MathF.Abs(by.Y) > MathF.Abs(by.X) ? -by.Y : by.X, 0);
        by *= ScrollSensitivity;
        Velocity = Vector2.Zero;
        MoveTo(content.AnchoredPosition + by + Offset(by));
    }

    /// <summary>How far the content must move back so that the view is filled, once it has moved by <paramref name="delta"/>.</summary>
    protected Vector2 Offset(Vector2 delta)
    {
        if (MovementType == MovementType.Unrestricted)
            return Vector2.Zero;
        var content = ContentBounds;
        var (min, max) = (content.Min + new Vector3(delta, 0), content.Max + new Vector3(delta, 0));
        var (view, viewMax) = (ViewBounds.Min, ViewBounds.Max);
        return new(
            !Horizontal ? 0 : view.X - min.X < -0.001f ? view.X - min.X : viewMax.X - max.X > 0.001f ? viewMax.X - max.X : 0,
            !Vertical ? 0 : viewMax.Y - max.Y > 0.001f ? viewMax.Y - max.Y : view.Y - min.Y < -0.001f ? view.Y - min.Y : 0);
    }

    /// <summary>A press stops the content, no matter which element handles it.</summary>
    void IHeld.OnHeld() => Velocity = Vector2.Zero;

    protected override void OnDisabled()
    {
        _dragging = false;
        Velocity = Vector2.Zero;
    }

    protected override void OnLateFrame()
    {
        if (Content.Live() is not { } content)
            return;
        var seconds = Time.RealDelta;
        if (_dragging)
        {
            if (Inertia && seconds > 0)
                Velocity = Vector2.Lerp(Velocity, (content.AnchoredPosition - _lastPlace) / seconds, MathF.Min(1, seconds * 10));
        }
        else if (seconds > 0 && (Velocity != Vector2.Zero || Offset(Vector2.Zero) != Vector2.Zero))
        {
            Coast(content, seconds);
        }
        TellMove();
    }

    private void Coast(RectTransform content, float seconds)
    {
        var (at, speed, back) = (content.AnchoredPosition, Velocity, Offset(Vector2.Zero));
        (at.X, speed.X) = Coast(at.X, speed.X, back.X, seconds);
        (at.Y, speed.Y) = Coast(at.Y, speed.Y, back.Y, seconds);
        Velocity = speed;
        if (MovementType == MovementType.Clamped)
            at += Offset(at - content.AnchoredPosition);
        MoveTo(at);
    }

    private (float Place, float Speed) Coast(float at, float speed, float back, float seconds)
    {
        if (MovementType == MovementType.Elastic && back != 0)
        {
            // A spring that never swings over: it begins with the speed that the content has.
            var pull = 2 / MathF.Max(Elasticity, 0.001f);
            var fade = MathF.Exp(-pull * seconds);
            var push = (speed - pull * back) * seconds;
            var (to, next) = (at + back + (-back + push) * fade, (speed - pull * push) * fade);
            return MathF.Abs(at + back - to) < 0.1f && MathF.Abs(next) < SlowestSpeed * 10 ? (at + back, 0) : (to, next);
        }
        speed = Inertia ? speed * MathF.Pow(Friction, seconds) : 0;
        if (MathF.Abs(speed) < SlowestSpeed)
            speed = 0;
        return (at + speed * seconds, speed);
    }

    private void MoveTo(Vector2 at, bool force = false)
    {
        var content = Content!;
        var now = content.AnchoredPosition;
        content.AnchoredPosition = new(Horizontal || force ? at.X : now.X, Vertical || force ? at.Y : now.Y);
    }

    private void TellMove()
    {
        var now = Content!.AnchoredPosition;
        if (now == _lastPlace)
            return;
        _lastPlace = now;
        ValueChanged?.Invoke(NormalizedPosition);
    }

    /// <summary>The pointer in the viewport's space.</summary>
    private Vector2? PlaceOf(PointerEventData e) => e.PressCamera.Live() is { } camera ? camera.PointOn(View, e.Position) : null;

    private static float Normalized(float view, float viewSize, float content, float contentSize) =>
        contentSize <= viewSize + 0.001f ? view > content ? 1 : 0 : (view - content) / (contentSize - viewSize);

    /// <summary>The further it is pulled past the end, the less it follows.</summary>
    private static float Stretched(float back, float size) =>
        size <= 0 ? 0 : (1 - 1 / (MathF.Abs(back) * 0.55f / size + 1)) * size * MathF.Sign(back);
}
