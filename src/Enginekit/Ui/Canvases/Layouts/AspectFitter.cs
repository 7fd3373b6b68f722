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
    [Data] private float _ratio = 1;
    [Data] private AspectMode _mode;

    /// <summary>Width for one unit of height.</summary>
    public float Ratio
    {
        get => _ratio;
        set => Change(ref _ratio, value);
    }

    public AspectMode Mode
    {
        get => _mode;
        set => Change(ref _mode, value);
    }

    internal override void Arrange()
    {
        if (_ratio <= 0)
            return;
        var rect = Rect;
        var size = rect.Rect.Size;
        if (_mode >= AspectMode.FitInParent)
        {
            if (rect.Parent is not RectTransform up)
                return;
            var wide = up.Rect.Width > up.Rect.Height * _ratio; // compared with this one
            size = wide == (_mode == AspectMode.FitInParent)
                ? new(up.Rect.Height * _ratio, up.Rect.Height)
                : new(up.Rect.Width, up.Rect.Width / _ratio);
        }
        if (_mode != AspectMode.WidthControlsHeight)
            rect.SetSize(Axis.Horizontal, _mode == AspectMode.HeightControlsWidth ? size.Y * _ratio : size.X);
        if (_mode != AspectMode.HeightControlsWidth)
            rect.SetSize(Axis.Vertical, _mode == AspectMode.WidthControlsHeight ? size.X / _ratio : size.Y);
    }
}
