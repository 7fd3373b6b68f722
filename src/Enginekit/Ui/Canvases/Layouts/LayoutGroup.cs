using System.Numerics;

namespace Enginekit;

/// <summary>Places its active children one after another, in their order.</summary>
public abstract class LayoutGroup : LayoutNode, IMeasured
{
    private static readonly Vector2 TopLeft = new(0, 1);

    [Data] private Vector4 _padding;
    [Data] private TextAlign _align = TextAlign.TopLeft;

    /// <summary>Kept free at the edges: left, bottom, right, top.</summary>
    public Vector4 Padding
    {
        get => _padding;
        set => Change(ref _padding, value);
    }

    /// <summary>Alignment of the children when there is more room than they need.</summary>
    public TextAlign Align
    {
        get => _align;
        set => Change(ref _align, value);
    }

    public Vector2 Measure(bool freeWidth)
    {
        var needed = Needed();
        return needed + new Vector2(_padding.X + _padding.Z, _padding.Y + _padding.W);
    }

    /// <summary>The rectangle without its padding.</summary>
    private protected Vector2 Room => Rect.Rect.Size - new Vector2(_padding.X + _padding.Z, _padding.Y + _padding.W);

    /// <summary>Shares of the free room to the left of the children, and above them.</summary>
    private protected Vector2 Share => new((int)_align % 3 / 2f, (int)_align / 3 / 2f);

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
    private protected Vector2 Start(Vector2 needed) => new Vector2(_padding.X, _padding.W) + (Room - needed) * Share;

    /// <param name="at">The child's upper left corner, counted right and down.</param>
    private protected static void Place(RectTransform child, Vector2 at, Vector2 size)
    {
        child.AnchorMin = TopLeft;
        child.AnchorMax = TopLeft;
        child.SizeDelta = size;
        child.AnchoredPosition = new(at.X + child.Pivot.X * size.X, -at.Y - (1 - child.Pivot.Y) * size.Y);
    }
}
