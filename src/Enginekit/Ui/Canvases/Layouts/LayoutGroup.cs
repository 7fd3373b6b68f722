using System.Numerics;

namespace Enginekit;

/// <summary>Places its active children one after another, in their order.</summary>
public abstract class LayoutGroup : LayoutNode, IMeasured
{
    private static readonly Vector2 TopLeft = new(0, 1);

    /// <summary>Kept free at the edges: left, bottom, right, top.</summary>
    [field: Data] public Vector4 Padding { get; set => Change(ref field, value); }

    /// <summary>Alignment of the children when there is more room than they need.</summary>
    [field: Data] public TextAlign Align { get; set => Change(ref field, value); } = TextAlign.TopLeft;

    public Vector2 Measure(bool freeWidth)
    {
        var needed = Needed();
        return needed + new Vector2(Padding.X + Padding.Z, Padding.Y + Padding.W);
    }

    /// <summary>The rectangle without its padding.</summary>
    private protected Vector2 Room => Rect.Rect.Size - new Vector2(Padding.X + Padding.Z, Padding.Y + Padding.W);

    /// <summary>Shares of the free room to the left of the children, and above them.</summary>
    private protected Vector2 Share => new((int)Align % 3 / 2f, (int)Align / 3 / 2f);

    /// <summary>The size of all children, including gaps.</summary>
    private protected abstract Vector2 Needed();

    /// <summary>The next active child from <paramref name="i"/> on, which moves behind it; null at the end.</summary>
    private protected RectTransform? Next(ref int i)
    {
        var all = Item.Transform;
        while (i < all.ChildCount)
        {
            if (all[i++] is RectTransform { Item.ActiveSelf: true } child)
                return child;
        }
        return null;
    }

    /// <summary>Where the children begin, counted right and down from the upper left corner.</summary>
    private protected Vector2 Start(Vector2 needed) => new Vector2(Padding.X, Padding.W) + (Room - needed) * Share;

    /// <param name="at">The child's upper left corner, counted right and down.</param>
    private protected static void Place(RectTransform child, Vector2 at, Vector2 size)
    {
        child.AnchorMin = TopLeft;
        child.AnchorMax = TopLeft;
        child.SizeDelta = size;
        child.AnchoredPosition = new(at.X + child.Pivot.X * size.X, -at.Y - (1 - child.Pivot.Y) * size.Y);
    }
}
