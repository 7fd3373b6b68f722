namespace Enginekit;

/// <summary>Alignment of lines in their box. Numbered like <see cref="Pivot"/>.</summary>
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
