using System.Numerics;

namespace Tactorix.Ui.Framework.Scrolling;

public static class CNVSCenterOnElement
{
    /// <summary>Scrolls at once so that the target is in the middle of the view, as far as the content allows.</summary>
    public static void CenterOnItem(ScrollRect scrollRect, RectTransform target)
    {
        if (scrollRect.Content.Live() is not { } content)
            return;
        Canvas.UpdateAll(); // sizes that layouts have not given yet are 0
        var view = (RectTransform)scrollRect.Transform;
        var way =
            GetWorldPointInWidget(view, GetWidgetWorldPoint(MaskOf(scrollRect))) - GetWorldPointInWidget(view, GetWidgetWorldPoint(target));
        var free = content.Rect.Size - view.Rect.Size;
        var place = scrollRect.NormalizedPosition;
        if (scrollRect.Horizontal && free.X > 0)
            place.X -= way.X / free.X;
        if (scrollRect.Vertical && free.Y > 0)
            place.Y -= way.Y / free.Y;
        scrollRect.NormalizedPosition = scrollRect.MovementType == MovementType.Unrestricted
            ? place
            : Vector2.Clamp(place, Vector2.Zero, Vector2.One);
    }

    /// <summary>The middle of a rectangle in the world.</summary>
    public static Vector3 GetWidgetWorldPoint(RectTransform target) => target.ToWorld(new(target.Rect.Center, 0));

    public static Vector3 GetWorldPointInWidget(RectTransform target, Vector3 worldPoint) => target.ToLocal(worldPoint);

    /// <summary>The visible area of the content.</summary>
    private static RectTransform MaskOf(ScrollRect scrollRect)
    {
        if (scrollRect.GetInChildren<Mask>(inactive: true) is { } mask)
            return (RectTransform)mask.Transform;
        return (RectTransform)(scrollRect.GetInChildren<RectClip>(inactive: true) is { } clip ? clip.Transform : scrollRect.Transform);
    }
}
