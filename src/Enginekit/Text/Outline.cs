using System.Numerics;

namespace Enginekit;

/// <summary>
/// What is drawn below a text's letters, in the units of its font size: a rim of <see cref="Width"/>, drawn once more at
/// <see cref="Offset"/> as a lip; with width 0 a plain shadow there.
/// </summary>
public readonly record struct Outline(Color Color, float Width, Vector2 Offset = default)
{
    public bool IsVisible => Color.A > 0 && (Width > 0 || Offset != default);
}
