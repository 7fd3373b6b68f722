namespace Enginekit;

/// <summary>How a label's text names colours, inline pictures and links. What is no known tag stays as text.</summary>
public enum Markup
{
    None,

    /// <summary>"[FF7700]text[-]", "[C][FF7700]text[-][/C]", "[coin]".</summary>
    Brackets,

    /// <summary>"&lt;color=#FF7700&gt;text&lt;/color&gt;", "&lt;sprite name="coin"&gt;", "&lt;link="id"&gt;text&lt;/link&gt;".</summary>
    Angles,
}
