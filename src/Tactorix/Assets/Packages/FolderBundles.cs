namespace Tactorix.Assets.Packages;

/// <summary>Reads the packages where the content compiler has put them: for tools, which have no server.</summary>
public sealed class FolderBundles : IBundleManager
{
    private readonly Dictionary<string, string> _files;
    private readonly Dictionary<string, AssetPackage?> _open = [];

    /// <param name="contentFolder">The compiled content.</param>
    public FolderBundles(string contentFolder)
    {
        var folder = Path.Combine(contentFolder, "packages");
        _files = Directory.Exists(folder) ? Directory.GetFiles(folder, "*", SearchOption.AllDirectories).ToDictionary(file => Path.GetFileName(file)) : [];
    }

    public IAssetBundlesLoadIterator BundlesLoadIterator => throw new NotSupportedException("Nothing has to be loaded");

    public IPromise<T?> LoadObject<T>(string bundleName, string objectName)
        where T : SceneObject => new Deferred<T?>().Resolve(Open(bundleName).Live()?.Load<T>(objectName));

    public IPromise<T?> LoadObjectAsync<T>(string bundleName, string objectName)
        where T : SceneObject => LoadObject<T>(bundleName, objectName);

    public IPromise PreloadBundle(string bundleName)
    {
        Open(bundleName);
        return new Deferred().Resolve();
    }

    public void UnloadBundle(string bundleName)
    {
        if (_open.Remove(bundleName.ToLowerInvariant(), out var package) && package != null)
            package.Unload(withObjects: true);
    }

    public IPromise LoadRequiredAssetsAndStartBackgroundLoading(Action? onLoadedFailed) => new Deferred().Resolve();

    public bool IsBundleLoadedIntoMemory(string bundleName) => _open.ContainsKey(bundleName.ToLowerInvariant());

    public bool IsBundleLoadedToStorage(string bundleName) => _files.ContainsKey(bundleName.ToLowerInvariant());

    public void ReInitData(IAssetBundlesStatisticServerHandler statisticServerHandler, IAssetBundlesInfoServerDataProvider serverDataProvider)
    {
    }

    private AssetPackage? Open(string bundleName)
    {
        var name = bundleName.ToLowerInvariant();
        if (!_open.TryGetValue(name, out var package))
            _open[name] = package = _files.TryGetValue(name, out var file) ? AssetPackage.Open(file) : null;
        return package;
    }
}
