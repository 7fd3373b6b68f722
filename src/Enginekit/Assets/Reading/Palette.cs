namespace Enginekit;

/// <summary>The colours that blueprints may name: the resource "Palette".</summary>
public sealed class Palette : SettingsAsset
{
    private readonly Dictionary<string, Color> Colors = [];

    /// <summary>Reads a name such as "ink", or "ink/60" for 60 % of its opacity.</summary>
    /// <exception cref="FormatException">The palette has no such colour.</exception>
    public static Color Read(string text)
    {
        var parts = text.Split('/', 2);
        if (Resources.Load<Palette>(nameof(Palette)) is not { } palette || !palette.Colors.TryGetValue(parts[0], out var color))
            throw new FormatException($"'{text}' is no colour");
        return parts.Length == 1 ? color : color.WithAlpha(color.A * ValueForms.Numbers(parts[1], 1)[0] / 100);
    }
}
