using System.Collections;

namespace Tactorix.Assets.Packages;

/// <summary>Runs the downloads independently of the current scene, and notifies them when the game loses focus or is paused.</summary>
public sealed class AssetBundlesCoroutineHandler : SceneNode
{
    private readonly List<AssetBundleRequestToServer> _activeRequests = [];
    private AssetBundlesApplicationListener? _assetBundlesApplicationListener;

    public void Init(AssetBundlesApplicationListener assetBundlesApplicationListener) =>
        _assetBundlesApplicationListener = assetBundlesApplicationListener;

    /// <summary>Downloads a package to a path. The request holds the result.</summary>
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
