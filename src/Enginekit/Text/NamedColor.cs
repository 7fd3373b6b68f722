/*
 * Matches a name exactly, in lower case, against a fixed list; MarkupReader asks it for colour
 * values that don't start with "#".
 */
namespace Enginekit;

/// <summary>The colours that texts may call by name.</summary>
internal static class NamedColor
{
    public static bool TryGet(ReadOnlySpan<char> name, out Color color)
    {
        Color? found = name switch
        {
            "white" => Color.White,
            "black" => Color.Black,
            "red" => Color.Red,
            "green" => Color.Green,
            "blue" => Color.Blue,
            "yellow" => Color.Yellow,
            "grey" or "gray" => Color.Gray,
            "orange" => new(1, 0.5f, 0),
            "purple" => new(0.63f, 0.13f, 0.94f),
            _ => null,
        };
        // An unknown name leaves the default colour here, so only the returned bool tells.
        color = found.GetValueOrDefault();
        return found != null;
    }
}
