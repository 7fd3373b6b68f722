using System.Numerics;

namespace Enginekit;

/// <summary>The format of rectangles in blueprints: <c>&lt;item name="Bar" anchors="0 1 1 1" offsets="20 -60 -20 -20"/&gt;</c>.</summary>
internal static class RectForms
{
    public static void Register()
    {
        ItemForms.Set("pivot", static (item, text) => Of(item).Pivot = Two(text));
        ItemForms.Set("anchors", SetAnchors);
        ItemForms.Set("size", static (item, text) => Of(item).SizeDelta = Two(text));
        ItemForms.Set("offsets", SetOffsets);
        ItemForms.Set("pos", SetPlace);
    }

    /// <summary>The item's transform, which becomes a rectangle if it is none.</summary>
    private static RectTransform Of(SceneItem item) =>
        item.Transform is RectTransform rect ? rect : (RectTransform)item.AddQuietly(typeof(RectTransform));

    private static Vector2 Two(string text) => (Vector2)ValueForms.Read(text, typeof(Vector2))!;

    /// <summary>
    /// One point, or the lower left and the upper right one. Between two points the rectangle fills the space unless more is said.
    /// </summary>
    private static void SetAnchors(SceneItem item, string text)
    {
        var rect = Of(item);
        (rect.AnchorMin, rect.AnchorMax) = ValueForms.Numbers(text) switch
        {
            [var x, var y] => (new Vector2(x, y), new Vector2(x, y)),
            [var left, var bottom, var right, var top] => (new(left, bottom), new(right, top)),
            _ => throw new FormatException($"'{text}' should be 2 or 4 numbers"),
        };
        var size = rect.SizeDelta;
        rect.SizeDelta = new(rect.AnchorMin.X == rect.AnchorMax.X ? size.X : 0, rect.AnchorMin.Y == rect.AnchorMax.Y ? size.Y : 0);
    }

    /// <summary>Left, bottom, right, top, each counted from its anchor to the right or upwards.</summary>
    private static void SetOffsets(SceneItem item, string text)
    {
        var n = ValueForms.Numbers(text, 4);
        var rect = Of(item);
        rect.OffsetMin = new(n[0], n[1]);
        rect.OffsetMax = new(n[2], n[3]);
    }

    /// <summary>A rectangle's place counts from its anchors.</summary>
    private static void SetPlace(SceneItem item, string text)
    {
        var at = (Vector3)ValueForms.Read(text, typeof(Vector3))!;
        item.Transform.LocalPosition = at;
        if (item.Transform is RectTransform rect)
            rect.AnchoredPosition = new(at.X, at.Y);
    }
}
