using System.Numerics;

namespace Enginekit;

/// <summary>Measuring, adding and the state of the pointer, for code over the widget toolkit.</summary>
public static class WidgetTools
{
    /// <summary>While set, widgets receive no pointer events.</summary>
    public static bool IgnoreAllEvents { get; set; }

    /// <summary>The item under the pointer that receives events.</summary>
    public static SceneItem? Hovered => WidgetPointer.Instance.Hovered;

    /// <summary>The upright box around all widgets from an item down, in the world; a point where there are none.</summary>
    public static Bounds AbsoluteBounds(Transform t, bool inactive = false) => new WidgetMeasure(null, inactive).Of(t);

    /// <summary>The same in another item's space.</summary>
    public static Bounds RelativeBounds(Transform space, Transform content, bool inactive = false) =>
        new WidgetMeasure(space, inactive).Of(content);

    /// <summary>Puts a copy of the blueprint below an item: at its place, in unit scale, on its layer.</summary>
    public static SceneItem AddChild(SceneItem parent, SceneItem blueprint)
    {
        var child = Blueprint.Clone(blueprint, parent.Transform);
        Settle(child.Transform, parent);
        return child;
    }

    /// <summary>Makes an empty child that carries a new component.</summary>
    public static T AddChild<T>(SceneItem parent) where T : SceneNode
    {
        var child = new SceneItem(typeof(T).Name, parent);
        Settle(child.Transform, parent);
        return child.Add<T>();
    }

    internal static void Reset() => IgnoreAllEvents = false;

    private static void Settle(Transform child, SceneItem parent)
    {
        child.LocalPosition = Vector3.Zero;
        child.LocalRotation = Quaternion.Identity;
        child.LocalScale = Vector3.One;
        child.Item.SetLayerWithChildren(parent.Layer);
    }
}
