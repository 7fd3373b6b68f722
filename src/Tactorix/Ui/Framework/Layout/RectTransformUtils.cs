using System.Numerics;

namespace Tactorix.Ui.Framework.Layout;

/// <summary>Usual places of a rectangle in its parent.</summary>
public static class RectTransformUtils
{
    /// <summary>Fills the parent.</summary>
    public static void StretchRectTransform(RectTransform rect)
    {
        rect.AnchorMin = Vector2.Zero;
        rect.AnchorMax = Vector2.One;
        rect.OffsetMin = Vector2.Zero;
        rect.OffsetMax = Vector2.Zero;
        rect.Pivot = new(0.5f, 0.5f);
    }

    /// <summary>Lies along the parent's upper edge, without a height of its own.</summary>
    public static void TopStretchRectTransform(RectTransform rect)
    {
        rect.AnchorMin = new(0, 1);
        rect.AnchorMax = Vector2.One;
        rect.OffsetMin = Vector2.Zero;
        rect.OffsetMax = Vector2.Zero;
        rect.Pivot = new(0.5f, 1);
    }

    /// <summary>Hangs in the middle of the parent's upper edge.</summary>
    public static void StickRectTransformToTop(RectTransform rect)
    {
        rect.AnchorMin = new(0.5f, 1);
        rect.AnchorMax = new(0.5f, 1);
        rect.AnchoredPosition = Vector2.Zero;
        rect.Pivot = new(0.5f, 1);
    }
}
