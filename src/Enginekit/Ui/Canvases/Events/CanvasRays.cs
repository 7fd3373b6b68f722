/*
 * Answers which canvas graphics lie under a screen point. Both queries first rebuild the shared
 * Order list, then walk canvases front to back and each one's graphics from last to first, testing
 * them with IsHit; Front stops at the first hit, while Cast gathers them all. Hears is a separate
 * question, so a graphic can be hit and still not hear.
 */
using System.Numerics;

namespace Enginekit;

/// <summary>Finds graphics under a point of the screen.</summary>
internal static class CanvasRays
{
    private static readonly List<(Canvas Canvas, Camera Camera)> Order = [];

    /// <summary>The front-most one, or none.</summary>
    public static Graphic? Front(Vector2 at, out Camera? camera)
    {
        SortCanvases();
        foreach (var (canvas, seenBy) in Order)
        {
            camera = seenBy;
            var ray = seenBy.ScreenRay(at);
            for (var i = canvas.Graphics.Count - 1; i >= 0; i--)
            {
                if (IsHit(canvas.Graphics[i], ray))
                    return canvas.Graphics[i];
            }
        }
        camera = null;
        return null;
    }

    /// <summary>
    /// Appends without clearing, so a caller that reuses its list must empty it first, as
    /// EventSystem.RaycastAll does.
    /// </summary>
    public static void Cast(Vector2 at, List<UiHit> into)
    {
        SortCanvases();
        foreach (var (canvas, camera) in Order)
        {
            var ray = camera.ScreenRay(at);
            for (var i = canvas.Graphics.Count - 1; i >= 0; i--)
            {
                if (IsHit(canvas.Graphics[i], ray))
                    into.Add(new(canvas.Graphics[i]));
            }
        }
    }

    /// <summary>False if one of the groups above keeps its things from hearing anything.</summary>
    public static bool Hears(Graphic graphic)
    {
        for (var group = graphic.Around.Group; group != null; group = group.Above)
        {
            if (!group.Interactable)
                return false;
        }
        return true;
    }

    private static bool IsHit(Graphic graphic, in Ray ray)
    {
        if (!graphic.RaycastTarget || !graphic.Running)
            return false;
        var at = Camera.PointOn(graphic.Item.Transform, ray);
        if (!graphic.Rect.Rect.Contains(at))
            return false;
        // One group up the chain that lets rays through or has no alpha is enough to rule the
        // graphic out.
        for (var group = graphic.Around.Group; group != null; group = group.Above)
        {
            if (!group.BlocksRaycasts || group.Alpha <= 0) // what can't be seen can't be hit
                return false;
        }
        return Overlaps.Shows(graphic.Item.Transform, graphic.Item.Transform.ToWorld(new(at, 0)));
    }

    /// <summary>The front-most canvas first: the reverse of the order in which they are drawn.</summary>
    private static void SortCanvases()
    {
        CanvasTree.Collect();
        Order.Clear();
        foreach (var canvas in CanvasTree.All)
        {
            // Skipping canvases without a running camera guarantees that both queries have one to
            // make a ray with.
            if (canvas.Graphics.Count > 0 && canvas.Camera is { Running: true } camera)
                Order.Add((canvas, camera));
        }
        // Comparing b with a sorts downwards, so camera order 2 precedes 1. List.Sort is unstable;
        // ObjectId settles ties the same way each time.
        Order.Sort(static (a, b) =>
        {
            var byCamera = b.Camera.Order.CompareTo(a.Camera.Order);
            var byOrder = byCamera != 0 ? byCamera : b.Canvas.SortingOrder.CompareTo(a.Canvas.SortingOrder);
            return byOrder != 0 ? byOrder : b.Canvas.ObjectId.CompareTo(a.Canvas.ObjectId);
        });
    }
}
