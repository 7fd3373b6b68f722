/*
 * Colours for calculation, as floats, and for storage, as bytes, with conversions to and from HSV
 * and hex text. Arithmetic on Color leaves its parts unclamped; the conversion to Color32 is where
 * they are forced into range and rounded. Both convert implicitly, so a Color result can be
 * returned as a Color32 without a cast.
 */
using System.Globalization;

namespace Enginekit;

/// <summary>A colour of four floats. Parts may leave 0..1: tweens and tints count on it; drawing clamps.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static readonly Color White = new(1, 1, 1);
    public static readonly Color Black = new(0, 0, 0);
    public static readonly Color Clear = new(0, 0, 0, 0);
    public static readonly Color Gray = new(0.5f, 0.5f, 0.5f);
    public static readonly Color Red = new(1, 0, 0);
    public static readonly Color Green = new(0, 1, 0);
    public static readonly Color Blue = new(0, 0, 1);
    public static readonly Color Yellow = new(1, 0.92156863f, 0.015686275f);

    public Color WithAlpha(float alpha) => new(R, G, B, alpha);

    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);
    /// <summary>
    /// Alpha is scaled as well: White * 0.5f is a half-transparent grey. Lerp relies on this to
    /// blend all four parts.
    /// </summary>
    public static Color operator *(Color a, float f) => new(a.R * f, a.G * f, a.B * f, a.A * f);
    public static Color operator +(Color a, Color b) => new(a.R + b.R, a.G + b.G, a.B + b.B, a.A + b.A);
    public static Color operator -(Color a, Color b) => new(a.R - b.R, a.G - b.G, a.B - b.B, a.A - b.A);

    /// <summary>Returns the colour with red, green and blue multiplied by alpha, as drawing expects it.</summary>
    public Color32 Premultiplied() => new Color(R * A, G * A, B * A, A);

    /// <summary>The colour between two; <paramref name="t"/> is not clamped.</summary>
    public static Color Lerp(Color a, Color b, float t) => a + (b - a) * t;

    /// <summary>Hue, saturation and value, each 0..1.</summary>
    public static Color FromHsv(float h, float s, float v, float a = 1)
    {
        // The hue wraps round, so 1.25 and -0.25 act as 0.25 and 0.75. A hue of 0.5 gives sector 3
        // with f = 0, which at full saturation and value is (0, 1, 1).
        var sector = (h - MathF.Floor(h)) * 6;
        var f = sector - MathF.Floor(sector);
        float p = v * (1 - s), q = v * (1 - s * f), t = v * (1 - s * (1 - f));
        return (int)sector switch
        {
            0 => new(v, t, p, a),
            1 => new(q, v, p, a),
            2 => new(p, v, t, a),
            3 => new(p, q, v, a),
            4 => new(t, p, v, a),
            _ => new(v, p, q, a),
        };
    }

    /// <summary>
    /// Alpha is not in the result; pass it to FromHsv again to keep it.
    /// </summary>
    public (float H, float S, float V) ToHsv()
    {
        float max = MathF.Max(R, MathF.Max(G, B)), min = MathF.Min(R, MathF.Min(G, B)), range = max - min;
        // Greys have no hue, and leaving here also avoids dividing by zero below.
        if (range <= 0 || max <= 0)
            return (0, 0, max);
        // Counted in sixths of the circle from the strongest part. For (1, 0, 0.5) this is -0.5,
        // which the next line lifts to 5.5 and divides to about 0.917.
        var h = max == R ? (G - B) / range : max == G ? 2 + (B - R) / range : 4 + (R - G) / range;
        return ((h < 0 ? h + 6 : h) / 6, range / max, max);
    }

    /// <summary>Reads "#RGB", "#RRGGBB" or "#RRGGBBAA", with or without the "#".</summary>
    public static bool TryParse(ReadOnlySpan<char> text, out Color color)
    {
        color = default;
        text = text.Trim().TrimStart('#');
        if (text.Length is not (3 or 6 or 8)
            || !uint.TryParse(text, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var n))
            return false;
        // Doubles each digit: F80 becomes FF8800.
        if (text.Length == 3)
            n = (n & 0xF00) * 0x1100 + (n & 0xF0) * 0x110 + (n & 0xF) * 0x11;
        // Appends full alpha, so that all three forms are unpacked as RRGGBBAA.
        if (text.Length != 8)
            n = n << 8 | 0xFF;
        color = new((n >> 24) / 255f, (n >> 16 & 255) / 255f, (n >> 8 & 255) / 255f, (n & 255) / 255f);
        return true;
    }

    /// <summary>"RRGGBB" in capitals.</summary>
    public string ToHex()
    {
        // The conversion clamps and rounds, so 0.5 is written as 80 and anything above 1 as FF.
        var c = (Color32)this;
        return $"{c.R:X2}{c.G:X2}{c.B:X2}";
    }
}

/// <summary>A colour of four bytes, as pictures and vertices store it.</summary>
public readonly record struct Color32(byte R, byte G, byte B, byte A = 255)
{
    public static implicit operator Color32(Color c) => new(Byte(c.R), Byte(c.G), Byte(c.B), Byte(c.A));
    public static implicit operator Color(Color32 c) => new(c.R / 255f, c.G / 255f, c.B / 255f, c.A / 255f);

    /// <summary>
    /// Whole-number division rounds down: 3 at alpha 128 gives 1, where Color.Premultiplied rounds
    /// to 2.
    /// </summary>
    public Color32 Premultiplied() => A == 255 ? this : new((byte)(R * A / 255), (byte)(G * A / 255), (byte)(B * A / 255), A);

    /// <summary>
    /// Clamping first keeps the cast within a byte; adding a half rounds to the nearest, so 0.5
    /// becomes 128 and 1 stays 255.
    /// </summary>
    private static byte Byte(float f) => (byte)(Math.Clamp(f, 0, 1) * 255 + 0.5f);
}
