using Tactorix.Assets.Loaders;
using Tactorix.Config.Screens;

namespace Tactorix.Ui.Framework.EventLooks;

/// <summary>Looks from the tables, stored as one JSON document. Loaded at the first use, and cached.</summary>
public abstract class VisualHelperBase<TDocument>(IVisualHelpersDataProvider dataProvider)
    where TDocument : class, new()
{
    private TDocument? _document;

    /// <summary>The document's name in the table.</summary>
    public abstract string Name { get; }

    protected TDocument Document => _document ??= Parse(dataProvider.GetDataForVisualHelper(Name));

    /// <summary>The document as the table takes it.</summary>
    public string ParseCurrentDataToJson() => MyUtil.ObjectToJsonString(ForWriting(Document));

    /// <summary>Takes other looks than those of the table.</summary>
    public void ParseJsonToCurrentData(string json) => _document = Parse(json);

    /// <summary>Frees the backgrounds that the looks name; the looks stay.</summary>
    public void UnloadAllBundles()
    {
        if (_document is not null)
            GetAllBundlesToUnload(_document).ForEach(BackgroundAssetManager.Instance.UnloadElement);
    }

    protected virtual IEnumerable<string> GetAllBundlesToUnload(TDocument document) => [];

    protected virtual TDocument ForWriting(TDocument document) => document;

    private static TDocument Parse(string json) => MyUtil.JsonStringToObject<TDocument>(json) ?? new();
}
