using System.Numerics;

namespace Enginekit;

/// <summary>
/// What is drawn below a text's letters, in the units of its font size: a rim of <see cref="Width"/>, which a downward
/// <see cref="Offset"/> makes thicker below; with width 0 a plain shadow at the offset.
/// </summary>
public readonly record struct Outline(Color Color, float Width, Vector2 Offset = default)
{
    internal static readonly int ColorProperty = Shader.PropertyId("_OutlineColor");
    internal static readonly int WidthProperty = Shader.PropertyId("_OutlineWidth");
    internal static readonly int LipProperty = Shader.PropertyId("_OutlineLip");

    public bool IsVisible => Color.A > 0 && (Width > 0 || Offset != default);

    /// <summary>The outline that a font's look asks for; there width and lip are parts of the font size.</summary>
    public static Outline Of(Material look, float fontSize)
    {
        var width = look.GetFloat(WidthProperty) * fontSize;
        return width <= 0 ? default : new(look.GetColor(ColorProperty), width, new(0, -look.GetFloat(LipProperty) * fontSize));
    }
}
