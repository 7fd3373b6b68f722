namespace Tactorix.Foundation.Util;

public static partial class MyUtil
{
    public static readonly Color BUTTON_LABEL_GREEN_COLOR = GetColor(213, 255, 169, 1);
    public static readonly Color BUTTON_LABEL_YELLOW_COLOR = GetColor(252, 241, 175, 1);
    public static readonly Color BUTTON_LABEL_BROWN_COLOR = GetColor(223, 194, 123, 1);
    public static readonly Color BUTTON_LABEL_DISABLED = GetColor(185, 185, 185, 1);

    public static Color CopyRGB(Color from, float alpha) => from.WithAlpha(alpha);

    /// <summary>The colour with another value, the third of hue, saturation and value; opaque.</summary>
    public static Color SetV(Color color, float valueVofColor)
    {
        var (hue, saturation, _) = color.ToHsv();
        return Color.FromHsv(hue, saturation, valueVofColor);
    }

    public static Color applyColorTint(Color start_color, float tint) =>
        new(Math.Max(start_color.R * tint, 0), Math.Max(start_color.G * tint, 0), Math.Max(start_color.B * tint, 0));

    /// <summary>Red, green and blue go to 255, alpha to 1.</summary>
    public static Color GetColor(float r, float g, float b, float a) => new(r / 255, g / 255, b / 255, a);

    /// <summary>"RRGGBB" in capitals.</summary>
    public static string ColorToNexString(Color col) => $"{(int)(col.R * 255):X2}{(int)(col.G * 255):X2}{(int)(col.B * 255):X2}";
}
