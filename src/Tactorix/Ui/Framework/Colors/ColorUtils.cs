namespace Tactorix.Ui.Framework.Colors;

public static class ColorUtils
{
    /// <summary>Darkens or lightens a colour; the result is opaque, whatever the colour was.</summary>
    public static Color ApplyColorTint(Color startColor, float tint) =>
        new(Math.Max(0, startColor.R * tint), Math.Max(0, startColor.G * tint), Math.Max(0, startColor.B * tint));
}
