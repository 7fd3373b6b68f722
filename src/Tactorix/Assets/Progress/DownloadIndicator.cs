using Tactorix.Assets.Packages;
using Tactorix.Foundation.Services;
using Tactorix.Ui.Framework.Buttons;

namespace Tactorix.Assets.Progress;

/// <summary>
/// For screens between matches: shows a bar while packages of the background are missing, and leads to the window that can pause them.
/// Each time it is switched on, those that have failed are tried again.
/// </summary>
public sealed class DownloadIndicator : SceneNode
{
    private LoadingAssetsProgress _loadingAssetsProgress = null!; // from the blueprint; it is a button, too
    private IAssetBundlesLoadIterator? _iterator;

    /// <summary>Starts the download of what is missing, unless it runs.</summary>
    public void Resume()
    {
        if (_iterator == null)
            return;
        if (!_iterator.IsLoading && _iterator.GetNotLoadedFileSize(AssetBundleLoadType.Background) > 0)
            _iterator.LoadRequiredAssetsAndStartBackgroundLoading(null);
        Refresh();
    }

    protected override void OnCreated() => ButtonEventListener.AddFunctionToButton(_loadingAssetsProgress, LoadingResourcesWindow.ShowWindow);

    protected override void OnEnabled()
    {
        _iterator = Locator.GetService<IBundleManager>()?.BundlesLoadIterator;
        if (_iterator == null)
            return;
        _iterator.LoadingFinished += Refresh;
        _iterator.LoadingProgressChanged += OnProgress;
        Resume();
    }

    protected override void OnDisabled()
    {
        if (_iterator == null)
            return;
        _iterator.LoadingFinished -= Refresh;
        _iterator.LoadingProgressChanged -= OnProgress;
    }

    private void OnProgress(IAssetBundlesLoadProgress progress) => Refresh();

    private void Refresh()
    {
        if (_iterator!.IsLoading || _iterator.GetNotLoadedFileSize(AssetBundleLoadType.Background) > 0)
            _loadingAssetsProgress.Show();
        else
            _loadingAssetsProgress.Hide();
    }
}
