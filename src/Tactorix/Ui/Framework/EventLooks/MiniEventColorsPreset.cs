using Tactorix.Config.Screens;

namespace Tactorix.Ui.Framework.EventLooks;

/// <summary>
/// Colours and layouts of event and offer pages. A name that the tables lack is an error in the log and gives a bare record.
/// </summary>
public interface IMiniEventColorsPreset
{
    /// <param name="pageStr">The name of the background.</param>
    TopElement GetTopElementStyle(string pageStr);

    /// <param name="currentResolution">Width by height of the screen.</param>
    ResolutionHelper? GetResolutionScale(float currentResolution);

    BundleBigViewPageOptions GetBundleBigViewPageOptions(string pageStr);
    EventsHeaderOptions GetEventsHeaderOptions(string pageStr);

    /// <summary>Unloads the backgrounds; they are loaded again when shown.</summary>
    void UnloadAllBundles();
}

/// <inheritdoc cref="IMiniEventColorsPreset"/>
public sealed class MiniEventColorsPreset(IVisualHelpersDataProvider dataProvider)
    : VisualHelperBase<MiniEventColorsPreset.Looks>(dataProvider), IMiniEventColorsPreset
{
    public override string Name => "MiniEventColorsPreset";

    public TopElement GetTopElementStyle(string pageStr) =>
        Document.TopElements.Find(look => look._bgName == pageStr)
        ?? Missing<TopElement>($"Have no styleName {pageStr} in BankLotVisualHelper");

    public ResolutionHelper? GetResolutionScale(float currentResolution) =>
        Document.ResolutionOptions.Where(option => currentResolution >= option._resolutionMin).MaxBy(option => option._resolutionMin)
        ?? Document.ResolutionOptions.Find(option => option._name == "base");

    public BundleBigViewPageOptions GetBundleBigViewPageOptions(string pageStr) =>
        Document.BundleBigViewPageOptions.Find(options => options._name == pageStr)
        ?? Missing<BundleBigViewPageOptions>($"Have no settings for {pageStr} in BundleBigViewPageOptions");

    public EventsHeaderOptions GetEventsHeaderOptions(string pageStr) =>
        Document.EventsHeaderOptions.Find(options => options._name == pageStr)
        ?? Missing<EventsHeaderOptions>($"Have no settings for {pageStr} in EventsHeaderOptions");

    /// <summary>A font that the game lacks is an error in the log, and gives the usual one.</summary>
    public static string GetFontName(TopElement element) =>
        NameOf(element._textFont, "GameFont Normal SDF", "No font name in json or font has not been found");

    /// <inheritdoc cref="GetFontName"/>
    public static string GetFontMaterialName(TopElement element) =>
        NameOf(
            element._textFontMaterial, "GameFont Normal SDF Material", "No font material name in json or font material has not been found");

    protected override Looks ForWriting(Looks document) => document with
    {
        TopElements = document.TopElements.ConvertAll(look =>
            look with { _textFontName = GetFontName(look), _textFontMaterialName = GetFontMaterialName(look) }),
    };

    protected override IEnumerable<string> GetAllBundlesToUnload(Looks document) => document.TopElements.Select(look => look._bgName);

    private static string NameOf(SceneObject? found, string usual, string error)
    {
        if (found != null)
            return found.Name;
        MyUtil.ThrowExceptionOnDevOrLogError(error);
        return usual;
    }

    private static T Missing<T>(string text)
        where T : new()
    {
        MyUtil.ThrowExceptionOnDevOrLogError(text);
        return new();
    }

    public sealed record Looks
    {
        public List<TopElement> TopElements { get; init; } = [];
        public List<ResolutionHelper> ResolutionOptions { get; init; } = [];
        public List<BundleBigViewPageOptions> BundleBigViewPageOptions { get; init; } = [];
        public List<EventsHeaderOptions> EventsHeaderOptions { get; init; } = [];
    }
}
