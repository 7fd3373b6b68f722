namespace Tactorix.Ui.Framework.Colors;

/// <summary>Named sets of colours, in which cards and frames show states and rarities.</summary>
public abstract class ColorPresetCore<TData> : SettingsAsset
    where TData : ColorPresetData
{
    private Dictionary<string, TData>? _cachedData;

    private List<TData> data { get; set; } = []; // from the file

    /// <summary>Null if there is no such set.</summary>
    public TData? GetDataById(string id) => (_cachedData ??= data.ToDictionary(set => set.presetName)).GetValueOrDefault(id);
}

/// <summary>Colours for the parts that an element lists, in their order. Parts beyond the last colour keep theirs.</summary>
public abstract class ColorPresetData
{
    public required string presetName { get; init; }
    public List<Color> colors { get; init; } = [];
    public List<Color> labelColors { get; init; } = [];
}

/// <summary>For canvases.</summary>
public sealed class ColorPreset : ColorPresetCore<ColorPreset.Data>
{
    public sealed class Data : ColorPresetData
    {
        public List<Gradient> gradientColors { get; init; } = [];
    }
}

/// <summary>For widgets.</summary>
public sealed class ColorPresetWdgt : ColorPresetCore<ColorPresetWdgt.Data>
{
    public sealed class Data : ColorPresetData
    {
        public List<GradientData> gradients { get; init; } = [];
    }

    /// <summary>Two colours from top to bottom.</summary>
    public sealed class GradientData
    {
        public bool useGradient { get; init; }
        public Color topColor { get; init; }
        public Color botColor { get; init; }
    }
}
