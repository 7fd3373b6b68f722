namespace Enginekit;

/// <summary>Keys by the numbers that hosts report; printable ones are the capital's character code.</summary>
public enum Key
{
    None = 0,
    Space = 32,
    A = 65,
    C = 67,
    V = 86,
    X = 88,

    /// <summary>The back key.</summary>
    Escape = 256,

    /// <summary>Ends text edits.</summary>
    Return = 257,
    Tab = 258,
    Backspace = 259,
    Delete = 261,
    Right = 262,
    Left = 263,
    Down = 264,
    Up = 265,
    Home = 268,
    End = 269,

    /// <summary>The keys by which a text is selected, such as Ctrl and A.</summary>
    SelectAll = 300,
}
