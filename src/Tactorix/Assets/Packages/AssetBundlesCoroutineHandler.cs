using System.Collections;

namespace Tactorix.Assets.Packages;

/// <summary>Runs the downloads, whatever scene is shown, and tells them when the player leaves the game.</summary>
public sealed class AssetBundlesCoroutineHandler : SceneNode
{
    private readonly List<AssetBundleRequestToServer> _activeRequests = [];
    private AssetBundlesApplicationListener? _assetBundlesApplicationListener;

    public void Init(AssetBundlesApplicationListener assetBundlesApplicationListener) => _assetBundlesApplicationListener = assetBundlesApplicationListener;

    /// <summary>The request tells afterwards whether the package lies at the path.</summary>
    public IEnumerator LoadBundleToFile(AssetBundleRequestToServer request, AssetBundleUrlData urlData, string path)
    {
        _activeRequests.Add(request);
        yield return request.LoadBundleToFile(urlData, path);
        _activeRequests.Remove(request);
    }

    protected override void OnAppFocusChanged(bool focused)
    {
        foreach (var request in _activeRequests)
            request.OnApplicationFocusAction();
        _assetBundlesApplicationListener?.Hide(!focused);
    }

    protected override void OnAppPause(bool paused) => _assetBundlesApplicationListener?.Hide(paused);

    protected override void OnAppQuit() => _assetBundlesApplicationListener?.Hide(true);
}
