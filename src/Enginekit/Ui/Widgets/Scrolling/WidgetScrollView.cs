using System.Numerics;

namespace Enginekit;

/// <summary>
/// Scrolls the panel on its item: moves the panel, and its clip region the opposite way, so that the region stays in place.
/// </summary>
public sealed class WidgetScrollView : SceneNode
{
    private const float Strength = 15, Friction = 4, SlowestMomentum = 8, Creeping = 60;

    private Panel? _panel;
    private Bounds? _content;
    private Vector2? _start; // the clip's offset before anything has moved
    private Vector2 _momentum; // units a second
    private Vector3? _goal;
    private float _goalStrength;
    private Action? _onGoal;
    private bool _held, _moving, _isWheeled;

    [field: Data] public bool CanMoveHorizontally { get; set; }

    [field: Data] public bool CanMoveVertically { get; set; } = true;

    /// <summary>Keeps going after the release.</summary>
    [field: Data] public bool HasMomentum { get; set; } = true;

    /// <summary>Units for one step of the wheel.</summary>
    [field: Data] public float WheelStep { get; set; } = 60;

    /// <summary>After every step of any movement.</summary>
    public event Action? OnMove;

    /// <summary>After each step that momentum alone has made.</summary>
    public event Action? OnMomentumMove;

    /// <summary>Raised when the view has stopped after a drag, a wheel step or a glide.</summary>
    public event Action? OnStoppedMoving;

    /// <summary>How far the content is scrolled, 0 at the start to 1 at the end on each axis.</summary>
    public Vector2 DragAmount
    {
        get
        {
            var (free, passed) = Travel();
            return new(free.X > 0 ? passed.X / free.X : 0, free.Y > 0 ? passed.Y / free.Y : 0);
        }
        set
        {
            var (free, passed) = Travel();
            var by = free * value - passed;
            Stop();
            Move(new(CanMoveHorizontally ? -by.X : 0, CanMoveVertically ? by.Y : 0));
        }
    }

    /// <summary>The content is larger than the view, in a direction in which it can move.</summary>
    public bool ShouldMove => Travel().Free is var free && (CanMoveHorizontally && free.X > 0 || CanMoveVertically && free.Y > 0);

    internal Panel Panel => _panel != null ? _panel : _panel = Get<Panel>() ?? Owner.Add<Panel>();

    private Bounds Content => _content ??= WidgetTools.RelativeBounds(Panel.Transform, Panel.Transform);

    /// <summary>Measures the content again and shows its beginning.</summary>
    public void ResetPosition()
    {
        Stop();
        RecalculateBounds();
        DragAmount = Vector2.Zero;
        RestrictWithinBounds(true, CanMoveHorizontally, CanMoveVertically, Strength);
    }

    /// <summary>Restores the view's position from before the first scroll, whatever its content is by now.</summary>
    public void GoToStart()
    {
        Stop();
        if (_start is { } start)
            Move(Panel.ClipOffset - start);
    }

    public void RecalculateBounds() => _content = null;

    /// <summary>
    /// Measures the content again, and scrolls back at once if it no longer reaches the view. An empty view stays at its start.
    /// </summary>
    public void FitToContent()
    {
        RecalculateBounds();
        if (Content.Size == default)
            GoToStart();
        else if (_goal is { } goal)
            _goal = goal + new Vector3(Overshoot(new(goal.X - Transform.LocalPosition.X, goal.Y - Transform.LocalPosition.Y)), 0);
        else if (!_held && !_moving) // else the movement's end sees to it
            RestrictWithinBounds(true, CanMoveHorizontally, CanMoveVertically);
    }

    /// <summary>For a view that has grown on all sides, or shrunk: it still begins with what it began with.</summary>
    public void FitToSize(Vector2 growth)
    {
        Move(new(CanMoveHorizontally ? -growth.X / 2 : 0, CanMoveVertically ? growth.Y / 2 : 0));
        FitToContent();
    }

    /// <summary>Brings the content back where it leaves the view partly empty.</summary>
    public void RestrictWithinBounds(bool instant, bool x, bool y, float strength = Strength)
    {
        var back = Overshoot() * new Vector2(x ? 1 : 0, y ? 1 : 0);
        if (back.LengthSquared() < 0.01f)
            return;
        if (instant)
            Move(back);
        else
            GlideTo(Transform.LocalPosition + new Vector3(back, 0), strength, null);
    }

    /// <summary>Moves the child into the middle of the view; at once if the view is switched off.</summary>
    /// <param name="onFinished">Runs once: when it is there, or when a press, another move or switching off cuts the way short.</param>
    public void CenterOn(Transform child, bool animated, float strength = Strength, Action? onFinished = null) =>
        Go(WayToMiddle(child), animated, strength, onFinished);

    /// <summary>The same, but no further than the content's ends allow.</summary>
    public void CenterWithinBounds(Transform child, bool animated, Action? onFinished = null)
    {
        RecalculateBounds();
        var by = WayToMiddle(child);
        Go(by + Overshoot(by), animated, Strength, onFinished);
    }

    internal void Press(bool down)
    {
        if (!Enabled)
            return;
        if (down)
        {
            if (_moving && _momentum.Length() > Creeping)
                WidgetPointer.Instance.MarkScrolled(); // the press only stops the list
            Stop();
            RecalculateBounds();
        }
        _held = down;
        _moving |= !down;
    }

    /// <param name="pixels">Of the pointer's way.</param>
    internal void Drag(Vector2 pixels)
    {
        if (!Enabled || !_held)
            return;
        var by = pixels * UnitsPerPixel() * new Vector2(CanMoveHorizontally ? 1 : 0, CanMoveVertically ? 1 : 0);
        if (by == default)
            return;
        WidgetPointer.Instance.MarkScrolled();
        var beyond = Overshoot();
        by *= new Vector2(beyond.X != 0 ? 0.5f : 1, beyond.Y != 0 ? 0.5f : 1); // harder to pull past the end
        _momentum = Vector2.Lerp(_momentum, by / MathF.Max(Time.RealDelta, 0.001f), 0.4f);
        Move(by);
    }

    /// <summary>Scrolls smoothly. Steps during the movement add up.</summary>
    internal void Wheel(float steps)
    {
        if (!Enabled || _held)
            return;
        if (_goal == null)
            RecalculateBounds();
        var left = _isWheeled && _goal is { } goal ? goal - Transform.LocalPosition : default;
        var by = new Vector2(left.X, left.Y) + steps * WheelStep * (CanMoveVertically ? -Vector2.UnitY
            : CanMoveHorizontally ? Vector2.UnitX
            : default);
        Go(by + Overshoot(by), animated: true, Strength, null);
        _isWheeled = true;
    }

    protected override void OnDisabled()
    {
        Stop();
        _held = false;
    }

    protected override void OnLateFrame()
    {
        if (_held && !Input.PrimaryHeld)
            Press(false); // the toolkit was switched off meanwhile, and the release with it
        if (_goal is { } goal)
            Glide(goal);
        else if (_held)
            _momentum *= MathF.Exp(-10 * Time.RealDelta); // a finger that rests loses its swing
        else if (_moving)
            Coast();
    }

    private void Coast()
    {
        var beyond = Overshoot();
        _momentum *= MathF.Exp(-(beyond == default ? Friction : 20) * Time.RealDelta);
        if (HasMomentum && _momentum.Length() > SlowestMomentum)
        {
            Move(_momentum * Time.RealDelta);
            OnMomentumMove?.Invoke();
            return;
        }
        _momentum = default;
        if (beyond.LengthSquared() >= 0.01f)
        {
            RestrictWithinBounds(false, CanMoveHorizontally, CanMoveVertically);
            return;
        }
        _moving = false;
        OnStoppedMoving?.Invoke();
    }

    private Vector2 WayToMiddle(Transform child)
    {
        var at = Panel.Transform.ToLocal(child.Position);
        var middle = Panel.LocalRect.Center;
        return new(CanMoveHorizontally ? middle.X - at.X : 0, CanMoveVertically ? middle.Y - at.Y : 0);
    }

    private void Go(Vector2 by, bool animated, float strength, Action? then)
    {
        var goal = Transform.LocalPosition + new Vector3(by, 0);
        Stop();
        if (animated && Running)
        {
            GlideTo(goal, strength, then);
            return;
        }
        Move(by);
        then?.Invoke();
    }

    private void GlideTo(Vector3 goal, float strength, Action? then)
    {
        _goal = goal;
        _goalStrength = strength;
        _isWheeled = false;
        EndWait(next: then);
    }

    private void Glide(Vector3 goal)
    {
        var from = Transform.LocalPosition;
        var going = Spring.Step(from, goal, _goalStrength, Time.RealDelta, out var now);
        now = going ? now : goal;
        Move(new(now.X - from.X, now.Y - from.Y));
        if (going)
            return;
        _goal = null;
        _moving = false;
        var then = _onGoal;
        _onGoal = null;
        OnStoppedMoving?.Invoke();
        then?.Invoke();
    }

    private void Stop()
    {
        _momentum = default;
        _goal = null;
        _moving = false;
        EndWait(next: null);
    }

    private void EndWait(Action? next)
    {
        (var waiting, _onGoal) = (_onGoal, next);
        waiting?.Invoke();
    }

    private void Move(Vector2 by)
    {
        if (by == default)
            return;
        _start ??= Panel.ClipOffset;
        Transform.LocalPosition += new Vector3(by, 0);
        Panel.ClipOffset -= by;
        OnMove?.Invoke();
    }

    /// <summary>How far the content must move back; content smaller than the view belongs to its beginning.</summary>
    /// <param name="after">A planned move to include.</param>
    private Vector2 Overshoot(Vector2 after = default)
    {
        var (free, passed) = Travel();
        passed += after with { X = -after.X };
        return new(
            CanMoveHorizontally ? passed.X - Math.Clamp(passed.X, 0, free.X) : 0,
            CanMoveVertically ? Math.Clamp(passed.Y, 0, free.Y) - passed.Y : 0);
    }

    /// <summary>The whole scrollable distance, and how much of it is scrolled: right and down.</summary>
    private (Vector2 Free, Vector2 Passed) Travel()
    {
        var view = Panel.LocalRect;
        var edge = Panel.ClipSoftness;
        var content = Content;
        var free = new Vector2(content.Size.X - view.Width + 2 * edge.X, content.Size.Y - view.Height + 2 * edge.Y);
        var passed = new Vector2(view.X + edge.X - content.Min.X, content.Max.Y - (view.Y + view.Height - edge.Y));
        return (Vector2.Max(free, Vector2.Zero), passed);
    }

    private float UnitsPerPixel()
    {
        var scale = MathF.Abs(Transform.Parent is { } up ? up.LossyScale.Y : 1);
        var height = Item.GetInParents<UIRoot>()?.Height ?? 648;
        return height / Math.Max(1, Engine.Host.Height) / (scale == 0 ? 1 : scale);
    }
}
