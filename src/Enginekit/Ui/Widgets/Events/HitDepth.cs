using System.Numerics;

namespace Enginekit;

/// <summary>Orders hit boxes from back to front: by camera, panel, widget, hierarchy, and by distance for boxes without a panel.</summary>
internal readonly record struct HitDepth(float Camera, int Panel, int Widget, int Place, float Distance) : IComparable<HitDepth>
{
    /// <summary>Null for a box that receives no events, because it belongs to a canvas or is clipped at that point.</summary>
    public static HitDepth? Of(BoxCollider box, Camera camera, Vector3 at, float distance)
    {
        var layer = box.Item.GetInParents<IUiLayer>();
        if (layer is null)
            return new(camera.Order, int.MinValue, 0, 0, distance);
        if (layer is not Panel panel || !panel.Running || panel.FinalAlpha <= 0 || !Overlaps.Shows(box.Item.Transform, at))
            return null;
        var (depth, place) = FrontWidget(box.Item, panel);
        return new(camera.Order, panel.Depth, depth, place, distance);
    }

    public int CompareTo(HitDepth other) =>
        Camera != other.Camera ? Camera.CompareTo(other.Camera)
        : Panel != other.Panel ? Panel.CompareTo(other.Panel)
        : Widget != other.Widget ? Widget.CompareTo(other.Widget)
        : Place != other.Place ? Place.CompareTo(other.Place)
        : other.Distance.CompareTo(Distance);

    /// <summary>The item's own widget says its depth; without one, the front-most below it.</summary>
    private static (int Depth, int Place) FrontWidget(SceneItem item, Panel panel)
    {
        if (item.Get<Widget>() is { } own)
            return (own.Depth, own.Place);
        for (var i = panel.Widgets.Count - 1; i >= 0; i--)
        {
            if (panel.Widgets[i].Item.Transform.IsBelow(item.Transform))
                return (panel.Widgets[i].Depth, panel.Widgets[i].Place);
        }
        return (int.MinValue, 0);
    }
}
