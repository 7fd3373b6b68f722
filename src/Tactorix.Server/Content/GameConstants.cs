/*
 * Turns the constants and presets tables of one content set into lookups by name, and resolves
 * quantity texts against them. Of keeps one instance per content set, so callers must ask again
 * with the new set to see rebuilt content. Nothing here changes after construction.
 */
using System.Globalization;
using Tactorix.Config.Presets;
using Tactorix.Serialization.Tables;

namespace Tactorix.Server.Content;

/// <summary>The named constants, and the quantities that tables write as a number or as a point on a curve.</summary>
internal sealed class GameConstants
{
    private readonly Dictionary<string, string> _values;
    private readonly Dictionary<string, PresetData> _presets = [];

    private GameConstants(ContentSet content)
    {
        var table = content.Columns<ConstantsConfigData>("Constants");
        // The columns run in parallel: entry i of both makes one constant. A repeated name throws.
        _values = table.name.Zip(table.value).ToDictionary(row => row.First, row => row.Second);
        var presets = content.Columns<PresetConfigStaticData>("Presets");
        for (var i = 0; i < presets.id.Count; i++)
            _presets.Add(presets.id[i], new(presets, i));
    }

    public static GameConstants Of(ContentSet content) => content.Derived(set => new GameConstants(set));

    public string? Text(string name) => _values.GetValueOrDefault(name);

    /// <summary>
    /// Null both for an unknown name and for text that is no whole number, such as "1.5".
    /// </summary>
    public int? Number(string name) => int.TryParse(Text(name), CultureInfo.InvariantCulture, out var number) ? number : null;

    /// <summary>Reads "12", or "preset:1.5" at the player's league, rounded down.</summary>
    public int Quantity(string text, int league)
    {
        if (int.TryParse(text, CultureInfo.InvariantCulture, out var number))
            return number;
        // "preset:1.5" splits into id and factor, and league 0 counts as 1. An unknown preset
        // gives 0, as does "2.5", which Exact reads as 2.5.
        return text.Split(':') is [var id, var factor] && _presets.TryGetValue(id, out var preset)
            ? preset.GetValueRoundedDown(Math.Max(1, league), decimal.Parse(factor, CultureInfo.InvariantCulture))
            : 0;
    }

    /// <summary>The same without rounding.</summary>
    public decimal Exact(string text, int league) => text.Split(':') is [var id, var factor] && _presets.TryGetValue(id, out var preset)
        ? preset.GetValue(Math.Max(1, league), decimal.Parse(factor, CultureInfo.InvariantCulture))
        : decimal.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : 0;
}
