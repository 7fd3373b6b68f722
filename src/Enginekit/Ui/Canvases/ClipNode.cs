using System.Numerics;

namespace Enginekit;

/// <summary>Cuts everything below its item to the item's rectangle.</summary>
public abstract class ClipNode : UiBehaviour, IClips
{
    /// <summary>The next clip upwards in the same canvas; set by <see cref="CanvasTree"/>.</summary>
    internal ClipNode? Above { get; set; }

    private protected virtual Vector2 Edge => default;

    private Rect Area => ((RectTransform)Item.Transform).Rect;

    /// <summary>Replaces the current clips by <paramref name="next"/> and the clips above it.</summary>
    internal static void Change(ref ClipNode? now, ClipNode? next, Painter painter)
    {
        for (; now != null; now = now.Above)
            painter.PopClip();
        Push(next, painter);
        now = next;
    }

    void IClips.Clip(Painter painter) => painter.PushClip(Item.Transform.LocalToWorld, Area, Edge);

    bool IClips.Shows(Vector3 at)
    {
        var local = Item.Transform.ToLocal(at);
        return Area.Contains(new(local.X, local.Y));
    }

    /// <summary>Whether any part of the graphic is inside. Skips most rows of a long list.</summary>
    internal bool Shows(Graphic graphic) => Overlaps.In(Area, Item.Transform, graphic.Rect.Rect, graphic.Item.Transform);

    protected override void OnEnabled()
    {
        Drawing.Clippers++;
        CanvasTree.MarkChanged();
    }

    protected override void OnDisabled()
    {
        Drawing.Clippers--;
        CanvasTree.MarkChanged();
    }

    private static void Push(ClipNode? clip, Painter painter)
    {
        if (clip == null)
            return;
        Push(clip.Above, painter); // the outermost first
        ((IClips)clip).Clip(painter);
    }
}

/// <summary>Clips its descendants to its rectangle.</summary>
public sealed class Mask : ClipNode;

/// <summary>Does the same with edges that can fade.</summary>
public sealed class RectClip : ClipNode
{
    /// <summary>Width of the fading edges: left and right, bottom and top.</summary>
    [field: Data] public Vector2 Softness { get; set; }

    private protected override Vector2 Edge => Softness;
}
