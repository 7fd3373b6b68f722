using System.Numerics;

namespace Enginekit;

/// <summary>What a widget and a panel have in common: a rectangle that can hang on other objects.</summary>
public abstract class WidgetRect : SceneNode
{
    private static int _pass; // of phase 14, so that a target is placed before the widgets anchored to it

    private Vector4? _followed; // the sides as they were last placed
    private int _placedIn;

    [field: Data] public AnchorSet Anchors { get; set => field = value ?? new(); } = new();

    public bool IsAnchored => Anchors.IsSet;

    /// <summary>Left out of all measuring.</summary>
    [field: Data] public bool IgnoreBounds { get; set; }

    /// <summary>In the item's own space.</summary>
    internal abstract Rect LocalRect { get; }

    /// <summary>
    /// Goes where the anchors say. Without this call they are followed at the end of the frame, once they or their targets have changed.
    /// </summary>
    public void UpdateAnchors()
    {
        MustLive();
        if (IsAnchored)
            Follow(force: true);
    }

    /// <summary>Bottom left, top left, top right, bottom right.</summary>
    public void WorldCorners(Span<Vector3> four) => Corners.InWorld(LocalRect, Transform, four);

    internal static void BeginPass() => _pass++;

    /// <summary>In phase 14: follows the anchors if anything about them has changed.</summary>
    internal void FollowChanges()
    {
        if (_placedIn == _pass)
            return;
        _placedIn = _pass;
        if (IsAnchored)
            Follow(force: false);
    }

    /// <summary>Takes a new size in units of its own; null leaves one as it is.</summary>
    internal abstract void Resize(float? width, float? height);

    /// <summary>The smallest upright rectangle around an object in another's space.</summary>
    internal static Rect RectOf(Transform target, Transform? space)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        if (target.Item.Get<WidgetRect>() is { } rect)
            rect.WorldCorners(corners);
        else if (target.Item.Get<UIRoot>() is { } root)
            root.WorldCorners(corners);
        else
            corners.Fill(target.Position);
        Vector2 min = new(float.MaxValue), max = new(float.MinValue);
        foreach (var corner in corners)
        {
            var p = space == null ? corner : space.ToLocal(corner);
            (min, max) = (Vector2.Min(min, new(p.X, p.Y)), Vector2.Max(max, new(p.X, p.Y)));
        }
        return Rect.FromMinMax(min, max);
    }

    private void Follow(bool force)
    {
        var space = Transform.Parent;
        var sides = new Vector4(
            Side(Anchors.Left, space, false), Side(Anchors.Bottom, space, true),
            Side(Anchors.Right, space, false), Side(Anchors.Top, space, true));
        if (!force && _followed is { } before && Same(before, sides))
            return; // so that code and tweens may move it meanwhile
        _followed = sides;
        var scale = Transform.LocalScale;
        Resize(Length(sides.X, sides.Z, scale.X), Length(sides.Y, sides.W, scale.Y));
        var own = LocalRect;
        var at = Transform.LocalPosition;
        if (!float.IsNaN(sides.X))
            at.X = sides.X - own.X * scale.X;
        else if (!float.IsNaN(sides.Z))
            at.X = sides.Z - (own.X + own.Width) * scale.X;
        if (!float.IsNaN(sides.Y))
            at.Y = sides.Y - own.Y * scale.Y;
        else if (!float.IsNaN(sides.W))
            at.Y = sides.W - (own.Y + own.Height) * scale.Y;
        Transform.LocalPosition = at;
    }

    /// <summary>Where a side should be in the parent's space; NaN for a free one.</summary>
    private static float Side(Anchor anchor, Transform? space, bool upright)
    {
        if (!anchor.IsSet)
            return float.NaN;
        if (_pass > 0 && FrameLoop.Current == Phase.Layout && anchor.Target!.Item.Get<WidgetRect>() is { } target)
            target.FollowChanges();
        var r = RectOf(anchor.Target!, space);
        return upright ? anchor.Between(r.Y, r.Y + r.Height) : anchor.Between(r.X, r.X + r.Width);
    }

    private static float? Length(float from, float to, float scale) =>
        float.IsNaN(from) || float.IsNaN(to) || scale == 0 ? null : (to - from) / scale;

    private static bool Same(Vector4 a, Vector4 b)
    {
        for (var i = 0; i < 4; i++)
        {
            if (!(MathF.Abs(a[i] - b[i]) < 0.01f) && !(float.IsNaN(a[i]) && float.IsNaN(b[i])))
                return false;
        }
        return true;
    }
}
