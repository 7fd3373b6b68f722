using Tactorix.Assets.Loaders;
using Tactorix.Config.Screens;

namespace Tactorix.Ui.Framework.EventLooks;

/// <summary>Looks that come with the tables, as one JSON document: read when they are first asked for, and kept.</summary>
public abstract class VisualHelperBase<TDocument>(IVisualHelpersDataProvider dataProvider)
    where TDocument : class, new()
{
    private TDocument? _document;

    /// <summary>The document's name in the table.</summary>
    public abstract string Name { get; }

    protected TDocument Document => _document ??= MyUtil.JsonStringToObject<TDocument>(dataProvider.GetDataForVisualHelper(Name)) ?? new();

    /// <summary>Frees the backgrounds that the looks name; the looks stay.</summary>
    public void UnloadAllBundles()
    {
        if (_document is not null)
            GetAllBundlesToUnload(_document).ForEach(BackgroundAssetManager.Instance.UnloadElement);
    }

    protected virtual IEnumerable<string> GetAllBundlesToUnload(TDocument document) => [];
}
