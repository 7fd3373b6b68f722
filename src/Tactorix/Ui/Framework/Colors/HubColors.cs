namespace Tactorix.Ui.Framework.Colors;

public sealed record HubColor
{
    public string Tag { get; init; } = "";
    public Color Color { get; init; }
}

public sealed class SOHubColoring : SettingsAsset
{
    private readonly List<HubColor> HubColors = [];
    private List<string>? _tagList;

    public IReadOnlyList<string> TagList => _tagList ??= HubColors.ConvertAll(color => color.Tag);

    public IReadOnlyList<HubColor> GetHubColors() => HubColors;
}

/// <summary>The interface's colours by name. If a name occurs twice, the first one counts.</summary>
public static class HubColors
{
    private static SOHubColoring? _instance;
    private static OrderedDictionary<string, Color>? _colorsDic;

    public static SOHubColoring instance
    {
        get
        {
            if (_instance == null)
            {
                _instance = Resources.Load<SOHubColoring>("HubColors") ?? new();
                _colorsDic = null;
            }
            return _instance;
        }
    }

    public static OrderedDictionary<string, Color> ColorsDic
    {
        get
        {
            var colors = instance.GetHubColors();
            return _colorsDic ??= new(colors.DistinctBy(color => color.Tag).Select(color => KeyValuePair.Create(color.Tag, color.Color)));
        }
    }

    /// <summary>White for an unknown name.</summary>
    public static Color GetColor(string tag) => ColorsDic.TryGetValue(tag, out var color) ? color : Color.White;

    /// <summary>Counted from 1; 0 if it is none of them.</summary>
    public static int GetColorIndexIfAny(Color color) => ColorsDic.Values.ToList().IndexOf(color) + 1;

    /// <summary>Counted from 0, which an unknown name gets too.</summary>
    public static int GetTagIndex(string tag) => Math.Max(0, ColorsDic.IndexOf(tag));
}
