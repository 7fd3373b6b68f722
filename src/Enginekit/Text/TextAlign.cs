namespace Enginekit;

/// <summary>Where lines lie in their box; numbered as the pivots are.</summary>
public enum TextAlign
{
    TopLeft,
    Top,
    TopRight,
    Left,
    Center,
    Right,
    BottomLeft,
    Bottom,
    BottomRight,
}

/// <summary>What happens to a text that is larger than its box.</summary>
public enum Fit
{
    /// <summary>It runs over the edges.</summary>
    Overflow,

    /// <summary>It gets smaller, down to <see cref="TextBlock.MinSize"/>.</summary>
    Shrink,

    /// <summary>Lines without room are left out.</summary>
    Clip,
}
