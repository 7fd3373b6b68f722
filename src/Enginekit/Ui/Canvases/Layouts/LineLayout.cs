using System.Numerics;

namespace Enginekit;

/// <summary>What a row and a column of children have in common.</summary>
public abstract class LineLayout : LayoutGroup
{
    [field: Data] public float Spacing { get; set => Change(ref field, value); }

    /// <summary>Makes all children as high as the row or as wide as the column.</summary>
    [field: Data] public bool Stretch { get; set => Change(ref field, value); }

    private protected abstract Vector2 Along { get; }

    internal override void Arrange()
    {
        var across = Vector2.One - Along;
        var needed = Needed();
        var start = Start(needed);
        var at = 0f;
        for (var i = 0; Next(ref i) is { } child;)
        {
            var size = Stretch ? child.Rect.Size * Along + Room * across : child.Rect.Size;
            var beside = Stretch ? Vector2.Zero : (needed - size) * across * Share;
            Place(child, start + Along * at + beside, size);
            at += Vector2.Dot(size, Along) + Spacing;
        }
    }

    private protected override Vector2 Needed()
    {
        var (along, across, count) = (0f, 0f, 0);
        for (var i = 0; Next(ref i) is { } child; count++)
        {
            along += Vector2.Dot(child.Rect.Size, Along);
            across = MathF.Max(across, Vector2.Dot(child.Rect.Size, Vector2.One - Along));
        }
        along += Math.Max(0, count - 1) * Spacing;
        return Along * along + (Vector2.One - Along) * across;
    }
}

/// <summary>A row, from left to right.</summary>
public sealed class HorizontalLayout : LineLayout
{
    private protected override Vector2 Along => Vector2.UnitX;
}

/// <summary>A column, from top to bottom.</summary>
public sealed class VerticalLayout : LineLayout
{
    private protected override Vector2 Along => Vector2.UnitY;
}
