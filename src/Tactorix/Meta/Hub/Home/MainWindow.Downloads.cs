/*
 * Ties the download indicator to the load iterator of the package manager. StartDownloadIndicator
 * sets the first state, the finish handler and the click, while WatchDownloads follows the
 * progress through UpdateLoadingAssetsProgress. That method also starts the background load when
 * packages are missing and nothing is loading.
 */
using Tactorix.Assets.Packages;
using Tactorix.Assets.Progress;
using Tactorix.Foundation.Services;
using Tactorix.Ui.Framework.Buttons;

namespace Tactorix.Meta.Hub.Home;

// The indicator that shows while packages of the background are missing.
public sealed partial class MainWindow
{
    private LoadingAssetsProgress _loadingAssetsProgress = null!; // from the blueprint; it is a button, too
    private IAssetBundlesLoadIterator? _loadIterator;

    private static IBundleManager BundleManager => Locator.GetService<IBundleManager>() ?? throw new InvalidOperationException("There is no package manager");

    /// <summary>
    /// Fetched on first use and then kept, so that handlers are added to and removed from the same
    /// iterator.
    /// </summary>
    private IAssetBundlesLoadIterator LoadIterator => _loadIterator ??= BundleManager.BundlesLoadIterator;

    private void StartDownloadIndicator()
    {
        if (!isFocused && LoadIterator.GetCurrentLoadProgress.LoadType == AssetBundleLoadType.No) // with the focus it has been decided already
            _loadingAssetsProgress.Hide();
        LoadIterator.LoadingFinished += HideAssetsProgressWhenLoaded;
        ButtonEventListener.AddFunctionToButton(_loadingAssetsProgress, LoadingResourcesWindow.ShowWindow);
    }

    private void WatchDownloads()
    {
        // Removing a handler that is not there does nothing, so repeated calls still leave a
        // single subscription.
        LoadIterator.LoadingProgressChanged -= UpdateLoadingAssetsProgress;
        LoadIterator.LoadingProgressChanged += UpdateLoadingAssetsProgress;
        // Shows the present state at once instead of waiting for the next progress event.
        UpdateLoadingAssetsProgress(LoadIterator.GetCurrentLoadProgress);
    }

    private void UpdateLoadingAssetsProgress(IAssetBundlesLoadProgress progress)
    {
        var isLoading = progress.LoadType != AssetBundleLoadType.No;
        // Nothing loads, yet background packages are missing. With load type No and 5 bytes left
        // the indicator shows and loading starts; with 0 bytes left it hides.
        var isWaiting = !isLoading && LoadIterator.GetNotLoadedFileSize(AssetBundleLoadType.Background) > 0;
        var shouldShow = isLoading || isWaiting;
        // Show and Hide are called only when the state differs, not on each progress event.
        if (shouldShow && !_loadingAssetsProgress.IsShown)
            _loadingAssetsProgress.Show();
        else if (!shouldShow && _loadingAssetsProgress.IsShown)
            _loadingAssetsProgress.Hide();
        if (isWaiting)
            BundleManager.LoadRequiredAssetsAndStartBackgroundLoading(null);
    }

    private void HideAssetsProgressWhenLoaded()
    {
        // While the iterator is locked, the end of a load leaves the indicator as it is.
        if (!LoadIterator.LockedState)
            _loadingAssetsProgress.Hide();
    }
}
