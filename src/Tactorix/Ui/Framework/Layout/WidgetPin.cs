using System.Numerics;

namespace Tactorix.Ui.Framework.Layout;

/// <summary>Keeps its item at a point of a widget or a panel. A panel that doesn't clip is as large as the screen.</summary>
public sealed class WidgetPin : SceneNode
{
    private Vector2? _pinnedAt;

    public WidgetRect Target { get; set; } = null!;

    /// <summary>(0, 0) is the target's lower left corner, (1, 1) its upper right one.</summary>
    public Vector2 Point { get; set; }

    public Vector2 Offset { get; set; }

    protected override void OnEnabled() => OnLateFrame();

    protected override void OnLateFrame()
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        Target.WorldCorners(corners);
        var point = Transform.Parent!.ToLocal(corners[0] + (corners[3] - corners[0]) * Point.X + (corners[1] - corners[0]) * Point.Y);
        var place = new Vector2(point.X, point.Y) + Offset;
        if (!float.IsFinite(place.X + place.Y) || _pinnedAt is { } before && Vector2.DistanceSquared(before, place) < 0.01f)
            return; // so that animations may move the item meanwhile
        _pinnedAt = place;
        Transform.LocalPosition = new(place, Transform.LocalPosition.Z);
    }
}
