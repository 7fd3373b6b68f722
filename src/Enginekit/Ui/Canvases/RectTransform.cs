using System.Numerics;

namespace Enginekit;

/// <summary>
/// A rectangle that hangs on its parent's. Each corner keeps its distance (<see cref="OffsetMin"/>, <see cref="OffsetMax"/>) from an
/// anchor, a point of the parent by its parts. Everything follows at once after any change; what is below follows, too.
/// </summary>
public sealed class RectTransform : Transform
{
    private Vector2 _anchorMin = new(0.5f), _anchorMax = new(0.5f), _pivot = new(0.5f), _anchored, _sizeDelta = new(100);
    private Rect _rect = new(-50, -50, 100, 100);
    private bool _placing;
    private List<LayoutNode>? _layouts;

    /// <summary>The lower left corner's anchor, 0..1 of the parent's rectangle.</summary>
    public Vector2 AnchorMin
    {
        get => _anchorMin;
        set => Set(ref _anchorMin, value);
    }

    /// <summary>The upper right corner's anchor.</summary>
    public Vector2 AnchorMax
    {
        get => _anchorMax;
        set => Set(ref _anchorMax, value);
    }

    /// <summary>
    /// The point of the rectangle, from 0 to 1, that is at the item's position. Changing it moves the rectangle, not the item.
    /// </summary>
    public Vector2 Pivot
    {
        get => _pivot;
        set => Set(ref _pivot, value);
    }

    /// <summary>From the anchors to the pivot.</summary>
    public Vector2 AnchoredPosition
    {
        get => _anchored;
        set => Set(ref _anchored, value);
    }

    /// <summary>What the rectangle is larger than the space between its anchors.</summary>
    public Vector2 SizeDelta
    {
        get => _sizeDelta;
        set => Set(ref _sizeDelta, value);
    }

    /// <summary>From the lower left anchor to the lower left corner. The other corner stays when it is written.</summary>
    public Vector2 OffsetMin
    {
        get => _anchored - _pivot * _sizeDelta;
        set
        {
            var by = value - OffsetMin;
            _anchored += by * (Vector2.One - _pivot);
            SizeDelta -= by;
        }
    }

    /// <summary>From the upper right anchor to the upper right corner. The other corner stays when it is written.</summary>
    public Vector2 OffsetMax
    {
        get => _anchored + (Vector2.One - _pivot) * _sizeDelta;
        set
        {
            var by = value - OffsetMax;
            _anchored += by * _pivot;
            SizeDelta += by;
        }
    }

    /// <summary>In the item's own space, so that its pivot is the origin.</summary>
    public Rect Rect => _rect;

    internal override Transform MakeForChild() => new RectTransform();

    internal override void CopyPlace(Transform source)
    {
        base.CopyPlace(source);
        var rect = (RectTransform)source;
        (_anchorMin, _anchorMax, _pivot, _anchored, _sizeDelta, _rect) =
            (rect._anchorMin, rect._anchorMax, rect._pivot, rect._anchored, rect._sizeDelta, rect._rect);
    }

    /// <summary>The parent's rectangle. Without one, all anchors are at the parent's position.</summary>
    private Rect Space => Parent is RectTransform up ? up._rect : default;

    /// <summary>Gives the rectangle this size along one axis and leaves the anchors as they are.</summary>
    public void SetSize(Axis axis, float size)
    {
        var free = new Vector2(size) - Space.Size * (_anchorMax - _anchorMin);
        SizeDelta = axis == Axis.Horizontal ? new(free.X, _sizeDelta.Y) : new(_sizeDelta.X, free.Y);
    }

    /// <summary>Bottom left, top left, top right, bottom right.</summary>
    public void WorldCorners(Span<Vector3> four) => Corners.InWorld(_rect, this, four);

    internal void Add(LayoutNode layout) => (_layouts ??= []).Add(layout);

    internal void Remove(LayoutNode layout) => _layouts?.Remove(layout);

    /// <summary>Schedules this item's own layouts for an update.</summary>
    internal void MarkLayouts()
    {
        for (var i = 0; i < _layouts?.Count; i++)
            LayoutPass.Mark(_layouts[i]);
    }

    protected override void OnEnabled() => MarkParent();

    protected override void OnDisabled() => MarkParent();

    protected override void OnChildrenChanged() => MarkLayouts();

    protected override void OnParentChanged() => Follow();

    /// <summary>Code or a tween has written the place itself: the distance from the anchors follows from it.</summary>
    protected override void OnMoved()
    {
        if (_placing)
            return;
        var at = new Vector2(LocalPosition.X, LocalPosition.Y);
        if (at != AnchorPoint(Space) + _anchored)
            _anchored = at - AnchorPoint(Space);
    }

    private void Set(ref Vector2 field, Vector2 value)
    {
        MustLive();
        if (field == value)
            return;
        field = value;
        Follow();
    }

    private void Follow()
    {
        var space = Space;
        var size = space.Size * (_anchorMax - _anchorMin) + _sizeDelta;
        var corner = -_pivot * size;
        var rect = new Rect(corner.X, corner.Y, size.X, size.Y);
        _placing = true;
        LocalPosition = new(AnchorPoint(space) + _anchored, LocalPosition.Z);
        _placing = false;
        if (rect == _rect)
            return;
        var resized = rect.Size != _rect.Size;
        _rect = rect;
        for (var i = 0; i < ChildCount; i++)
        {
            if (this[i] is not RectTransform child)
                continue;
            child.Follow();
            if (resized)
                child.MarkLayouts(); // its layout may depend on the parent
        }
        if (!resized)
            return;
        MarkLayouts();
        MarkParent();
    }

    private Vector2 AnchorPoint(Rect space) => space.Min + space.Size * (_anchorMin + (_anchorMax - _anchorMin) * _pivot);

    private void MarkParent()
    {
        if (Parent is RectTransform up)
            up.MarkLayouts();
    }
}
