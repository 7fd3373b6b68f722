namespace Enginekit;

/// <summary>How a sprite fills its rectangle.</summary>
public enum SpriteShape
{
    Simple,

    /// <summary>The sprite's borders keep their size, only the middle is stretched.</summary>
    Sliced,

    /// <summary>Repeated in its own size.</summary>
    Tiled,

    /// <summary>Shown up to a fill amount; a sprite with borders is sliced as well.</summary>
    Filled,
}

/// <summary>The way a filled sprite grows.</summary>
public enum Fill
{
    Right,
    Left,
    Up,
    Down,

    /// <summary>Round the middle, beginning at the top.</summary>
    Clockwise,
    CounterClockwise,
}
