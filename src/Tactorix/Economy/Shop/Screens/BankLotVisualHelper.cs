using Tactorix.Ui.Framework;

namespace Tactorix.Economy.Shop.Screens;

/// <summary>
/// The looks of cards and banners, by the names that the tables give. An unknown name is logged, and gets the first look.
/// </summary>
public sealed class BankLotVisualHelper : SceneNodeExt
{
    // From the blueprint.
    private List<BGColor> bgColors = [];
    private List<TopElementStyle> topElementStyles = [];
    private List<SummonBackground> summonBackgrounds = [];

    public BGColor GetBGColor(string bgName) => bgColors.Find(preset => preset.bgName == bgName) ?? Missing("bgName", bgName, bgColors);

    public TopElementStyle GetTopElementStyle(string pageStr) =>
        topElementStyles.Find(preset => preset.styleName == pageStr) ?? Missing("styleName", pageStr, topElementStyles);

    public SummonBackground GetSummonBG(string bgName) =>
        summonBackgrounds.Find(preset => preset.styleName == bgName) ?? Missing("bgName", bgName, summonBackgrounds);

    private static T Missing<T>(string kind, string name, List<T> presets)
    {
        Log.Error($"Have no {kind} {name} in BankLotVisualHelper");
        return presets[0];
    }

    /// <summary>The card of a resource lot. Its frame and colours are drawn in its sprite.</summary>
    public sealed record BGColor
    {
        public required string bgName { get; init; }
        public required string bgSpriteName { get; init; }
        public string buttonSpriteName { get; init; } = "button_yellow";
    }

    /// <summary>The banner of a page.</summary>
    public sealed record TopElementStyle
    {
        public required string styleName { get; init; }

        /// <summary>Shown beside the shopkeeper while the banner has no lot.</summary>
        public required string picSpriteName { get; init; }
        public Color titleColor { get; init; } = Color.White;
        public Color raysColor { get; init; } = Color.White;
    }

    /// <summary>The card of a summon.</summary>
    public sealed record SummonBackground
    {
        public required string styleName { get; init; }

        /// <summary>A blueprint in "Blueprints/Bank/Pictures".</summary>
        public required string pictureName { get; init; }
        public required string bgPictureName { get; init; }
    }
}
