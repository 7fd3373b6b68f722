using System.Globalization;

namespace Tactorix.Config.Presets;

/// <summary>A curve and a multiplier, written "preset:1.5".</summary>
public sealed record PresetInfo(PresetData preset, decimal multiplier)
{
    /// <summary>Throws for an unknown preset and for a text that is no reference.</summary>
    public PresetInfo(string str)
        : this(Find(str.Split(':')[0]), decimal.Parse(str.Split(':')[1], NumberStyles.Number, CultureInfo.InvariantCulture)) { }

    public int GetValueRoundedDown(int index) => preset.GetValueRoundedDown(index, multiplier);

    public int GetValueRoundedToNearest(int index) => preset.GetValueRoundedToNearest(index, multiplier);

    public float GetFloatValue(int index) => preset.GetFloatValue(index, multiplier);

    private static PresetData Find(string id) =>
        (Locator.GetService<IPresetDataHelper>() ?? throw new InvalidOperationException("The presets are not there yet")).GetPreset(id);
}
