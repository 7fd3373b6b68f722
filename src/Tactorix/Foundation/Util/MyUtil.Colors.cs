namespace Tactorix.Foundation.Util;

public static partial class MyUtil
{
    /// <summary>Reads "(255, 128, 0)", with or without a fourth number for alpha. A component that is no number counts as 1.</summary>
    public static Color ParseColor(string color_str)
    {
        var pieces = color_str.Replace("(", "").Replace(")", "").Replace(" ", "").Split(',');
        if (pieces.Length < 3)
            throw new FormatException($"'{color_str}' is no colour: it needs three or four numbers");
        return new(Part(pieces[0]), Part(pieces[1]), Part(pieces[2]), pieces.Length > 3 ? Part(pieces[3]) : 1);

        static float Part(string piece) => SafeParseInt(piece, 1) / 255f;
    }

    /// <summary>Reads a colour's name or "(255, 128, 0, 255)"; any other text is white. A given alpha replaces the text's.</summary>
    public static Color BaseColorByString(string color_str, float? alpha = null)
    {
        var color = color_str.Contains('(') ? ColorInBrackets(color_str) : ColorByName(color_str);
        return alpha is { } given ? color.WithAlpha(given) : color;
    }

    /// <summary>As <see cref="BaseColorByString"/>, but without a given alpha the colour is opaque, whatever the text says.</summary>
    public static Color ColorByString(string color_str, float? alpha = null) => BaseColorByString(color_str, alpha ?? 1);

    /// <summary>Reads "RRGGBB" and "RRGGBBAA", with or without "#"; transparent black for any other text.</summary>
    public static Color ParseHEXColor(string colorString) => Color.TryParse(colorString, out var color) ? color : default;

    private static Color ColorInBrackets(string text)
    {
        var parts = Array.ConvertAll(PiecesInBrackets(text, 4), piece => Cells.Int(piece) / 255f);
        return new(parts[0], parts[1], parts[2], parts[3]);
    }

    private static Color ColorByName(string name) => name switch
    {
        "green" => Color.Green,
        "yellow" => Color.Yellow,
        "red" => Color.Red,
        "cyan" => new(0, 1, 1),
        "black" => Color.Black,
        "magenta" => new(1, 0, 1),
        "blue" => Color.Blue,
        "grey" or "gray" => Color.Gray,
        _ => Color.White,
    };
}
