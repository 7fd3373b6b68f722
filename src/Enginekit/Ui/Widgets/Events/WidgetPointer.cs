using System.Numerics;

namespace Enginekit;

/// <summary>The widget toolkit's side of the pointer: colliders below panels, the front-most first.</summary>
internal sealed class WidgetPointer : PointerToolkit
{
    private SceneItem? _pressed, _hovered;
    private Vector2 _pressedAt, _last;
    private bool _dragging, _scrolled;
    private Camera? _camera; // through which the last item was found

    public static WidgetPointer Instance { get; private set; } = new();

    public SceneItem? Hovered => IsOn ? _hovered.Live() : null;

    public override bool IsOn => !WidgetTools.IgnoreAllEvents && WidgetEventCamera.All.Count > 0;

    /// <summary>The press that runs has moved a list: its release will be no click.</summary>
    public void MarkScrolled() => _scrolled = true;

    /// <summary>Where the pointer meets an item's plane, in its own space.</summary>
    public Vector2? PlaceOn(Transform item) => _camera.Live() is { } camera ? camera.PointOn(item, Input.Now.Pointer) : null;

    public override bool Find(Vector2 at, out PointerHit hit) => Find(at, null, out hit);

    /// <summary>A box lies in front of those around it, whatever their depths: a card never covers its own buttons.</summary>
    private bool Find(Vector2 at, SceneItem? around, out PointerHit hit)
    {
        hit = default;
        HitDepth best = default;
        foreach (var events in WidgetEventCamera.All)
        {
            if (events.Camera is not { Enabled: true } camera || !camera.Item.ActiveInHierarchy)
                continue;
            var ray = camera.ScreenRay(at);
            foreach (var box in BoxCollider.All)
            {
                if ((1 << box.Item.Layer & camera.CullingMask) == 0
                    || around != null && !box.Item.Transform.IsBelow(around.Transform) || !box.IsHit(ray, out var distance))
                    continue;
                if (HitDepth.Of(box, camera, ray.At(distance), distance) is not { } depth || hit.Item != null && depth.CompareTo(best) <= 0)
                    continue;
                best = depth;
                _camera = camera;
                hit = new(box.Item, depth.Camera, depth.Panel, DrawRank.Panel);
            }
        }
        if (hit.Item == null)
            return false;
        if (Find(at, hit.Item, out var inner))
            hit = inner;
        return true;
    }

    public override void Tell(SceneItem? over)
    {
        var input = Input.Now;
        if (!ReferenceEquals(_hovered, over))
        {
            var before = _hovered;
            _hovered = over;
            Send<IHover>(before, static n => n.OnHover(false));
            Send<IHover>(over, static n => n.OnHover(true));
        }
        if (input.PrimaryDown)
            Press(over, input.Pointer);
        if (input.PrimaryHeld || input.PrimaryUp)
            Drag(input.Pointer);
        if (input.PrimaryUp)
            Release(over);
        if (input.Scroll.Y != 0)
        {
            foreach (var node in Listeners<IScroll>(over))
                Guard(node, input.Scroll.Y, static (n, d) => ((IScroll)n).OnScroll(d));
        }
    }

    /// <summary>Keeps the item under the pointer, since it must still receive the leave event.</summary>
    public override void Forget() => (_pressed, _dragging) = (null, false);

    /// <summary>Clicks a button for a key, unless it takes no clicks.</summary>
    public void Click(SceneItem button)
    {
        if (button.Get<BoxCollider>() is not { Running: true })
            return;
        Press(button, default);
        Release(button);
    }

    public static void Reset() => Instance = new();

    private void Press(SceneItem? item, Vector2 at)
    {
        _pressed = item;
        _pressedAt = at;
        _last = at;
        _dragging = false;
        _scrolled = false;
        if (TextFocus.Current is WidgetInput field && !ReferenceEquals(field.Item, item))
            TextFocus.Current = null;
        Send<IPress>(item, static n => n.OnPress(true));
    }

    private void Drag(Vector2 at)
    {
        var delta = at - _last;
        if (_pressed == null || delta == default)
            return;
        if (!_dragging)
        {
            var way = at - _pressedAt;
            if (way.Length() < DragStart)
                return;
            delta = way * (1 - DragStart / way.Length()); // no jump at the beginning
        }
        _dragging = true;
        _last = at;
        foreach (var node in Listeners<IDrag>(_pressed))
            Guard(node, delta, static (n, d) => ((IDrag)n).OnDrag(d));
    }

    private void Release(SceneItem? over)
    {
        var item = _pressed;
        _pressed = null;
        Send<IPress>(item, static n => n.OnPress(false));
        if (item != null && ReferenceEquals(item, over) && !_scrolled)
            Send<IClick>(item, static n => n.OnClick());
    }

    private void Send<T>(SceneItem? item, Action<T> call) where T : class
    {
        foreach (var node in Listeners<T>(item))
            Guard(node, call, static (n, c) => c((n as T)!));
    }
}
