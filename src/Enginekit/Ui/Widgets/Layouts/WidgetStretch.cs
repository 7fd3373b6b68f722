using System.Numerics;

namespace Enginekit;

public enum StretchStyle
{
    Horizontal,
    Vertical,
    Both,

    /// <summary>As small as covers the whole; keeps the widget's proportions.</summary>
    Cover,

    /// <summary>As large as fits inside; keeps the widget's proportions.</summary>
    Contain,
}

/// <summary>Keeps a widget as large as the screen, or as another widget.</summary>
public sealed class WidgetStretch : SceneNode
{
    private Vector2? _initial;

    [field: Data] public StretchStyle Style { get; set; } = StretchStyle.Both;

    /// <summary>Instead of the screen.</summary>
    [field: Data] public Widget? Container { get; set; }

    /// <summary>1 for the whole width and height.</summary>
    [field: Data] public Vector2 RelativeSize { get; set; } = Vector2.One;

    protected override void OnFrame()
    {
        if (Get<Widget>() is not { } widget || WDGTDependencyResolver.Instance is { } game && !game.ShouldResizeUi())
            return;
        var whole = Whole() * RelativeSize;
        if (whole.X <= 0 || whole.Y <= 0)
            return;
        var own = _initial ??= new(widget.Width, widget.Height);
        var scale = whole / Vector2.Max(own, Vector2.One);
        var size = Style switch
        {
            StretchStyle.Horizontal => new(whole.X, widget.Height),
            StretchStyle.Vertical => new(widget.Width, whole.Y),
            StretchStyle.Cover => own * MathF.Max(scale.X, scale.Y),
            StretchStyle.Contain => own * MathF.Min(scale.X, scale.Y),
            _ => whole,
        };
        (widget.Width, widget.Height) = ((int)MathF.Round(size.X), (int)MathF.Round(size.Y));
    }

    private Vector2 Whole() =>
        Container.Live() is { } container ? new(container.Width, container.Height)
        : GetInParents<UIRoot>() is { } root ? root.LocalRect.Size
        : default;
}
