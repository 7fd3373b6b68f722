namespace Enginekit;

/// <summary>Which side gives way.</summary>
public enum AspectMode
{
    /// <summary>The height follows the width.</summary>
    WidthControlsHeight,

    /// <summary>The width follows the height.</summary>
    HeightControlsWidth,

    /// <summary>As large as fits into the parent.</summary>
    FitInParent,

    /// <summary>As small as covers the parent.</summary>
    EnvelopeParent,
}

/// <summary>Keeps the shape of its rectangle.</summary>
public sealed class AspectFitter : LayoutNode
{
    /// <summary>Width for one unit of height.</summary>
    [field: Data] public float Ratio { get; set => Change(ref field, value); } = 1;

    [field: Data] public AspectMode Mode { get; set => Change(ref field, value); }

    internal override void Arrange()
    {
        if (Ratio <= 0)
            return;
        var rect = Rect;
        var size = rect.Rect.Size;
        if (Mode >= AspectMode.FitInParent)
        {
            if (rect.Parent is not RectTransform up)
                return;
            var wide = up.Rect.Width > up.Rect.Height * Ratio; // compared with this one
            size = wide == (Mode == AspectMode.FitInParent)
                ? new(up.Rect.Height * Ratio, up.Rect.Height)
                : new(up.Rect.Width, up.Rect.Width / Ratio);
        }
        if (Mode != AspectMode.WidthControlsHeight)
            rect.SetSize(Axis.Horizontal, Mode == AspectMode.HeightControlsWidth ? size.Y * Ratio : size.X);
        if (Mode != AspectMode.HeightControlsWidth)
            rect.SetSize(Axis.Vertical, Mode == AspectMode.WidthControlsHeight ? size.X / Ratio : size.Y);
    }
}
