/*
 * Adds short helpers to transforms: setting one coordinate, listing or destroying direct children,
 * and moving a pivot. The setters for one axis read the whole vector, replace one component and
 * write it back, so the other axes keep their values.
 */
using System.Numerics;

namespace Tactorix.Ui.Framework;

public static class TransformExtensions
{
    public static void SetLocalX(this Transform target, float value) => target.LocalPosition = target.LocalPosition with { X = value };

    public static void SetLocalY(this Transform target, float value) => target.LocalPosition = target.LocalPosition with { Y = value };

    public static void SetX(this Transform target, float value) => target.Position = target.Position with { X = value };

    public static void SetY(this Transform target, float value) => target.Position = target.Position with { Y = value };

    public static void SetScaleX(this Transform target, float value) => target.LocalScale = target.LocalScale with { X = value };

    public static void SetScaleY(this Transform target, float value) => target.LocalScale = target.LocalScale with { Y = value };

    /// <summary>Destroys all children, at the end of the frame unless it is to be at once.</summary>
    public static void RemoveChilds(this Transform target, bool immediate = false)
    {
        // Backwards, because an immediate destroy shortens the child list: going upwards, removing
        // child 0 would move child 1 into its place and the loop would skip it.
        for (var i = target.ChildCount - 1; i >= 0; i--)
        {
            if (immediate || !Engine.IsPlaying)
                SceneObject.DestroyNow(target[i].Owner);
            else
                SceneObject.Destroy(target[i].Owner);
        }
    }

    public static List<SceneItem> GetChilds(this Transform target) =>
        [.. Enumerable.Range(0, target.ChildCount).Select(i => target[i].Owner)];

    /// <inheritdoc cref="SceneItem.Path"/>
    public static string GetHierarchyPath(this Transform transform) => transform.Owner.Path;

    /// <inheritdoc cref="SetPivot"/>
    public static void SetPivotY(this RectTransform target, float value) => target.SetPivot(target.Pivot with { Y = value });

    /// <summary>The rectangle stays where it is on the screen.</summary>
    public static void SetPivot(this RectTransform rectTransform, Vector2 pivot)
    {
        // Must be worked out before Pivot is assigned, or the difference would be zero. From pivot
        // (0.5, 0.5) to (0, 0.5) at width 100 it is (50, 0).
        var moved = new Vector3((rectTransform.Pivot - pivot) * new Vector2(rectTransform.Rect.Width, rectTransform.Rect.Height), 0);
        // The offset is in the rectangle's own axes, so it is scaled and rotated into the
        // parent's. In the example, with scale 2 and no rotation, X falls by 100.
        var place = rectTransform.LocalPosition - Vector3.Transform(moved * rectTransform.LocalScale, rectTransform.LocalRotation);
        rectTransform.Pivot = pivot;
        rectTransform.LocalPosition = place;
    }
}
