using Tactorix.Assets.Packages;
using Tactorix.Ui.Framework.Buttons;

namespace Tactorix.Assets.Progress;

/// <summary>
/// Shows a progress bar on screens between matches while background packages are missing, and opens the window that can pause them.
/// Enabling it retries failed downloads.
/// </summary>
public sealed class DownloadIndicator : SceneNode
{
    private LoadingAssetsProgress _loadingAssetsProgress = null!; // from the blueprint; also a button
    private IAssetBundlesLoadIterator? _iterator;

    /// <summary>Starts downloading missing packages unless a download is running.</summary>
    public void Resume()
    {
        if (_iterator == null)
            return;
        if (!_iterator.IsLoading && _iterator.GetNotLoadedFileSize(AssetBundleLoadType.Background) > 0)
            _iterator.LoadRequiredAssetsAndStartBackgroundLoading(null);
        Refresh();
    }

    protected override void OnCreated() =>
        ButtonEventListener.AddFunctionToButton(_loadingAssetsProgress, LoadingResourcesWindow.ShowWindow);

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
