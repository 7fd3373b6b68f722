/*
 * Joins the package storage, the addresses from the server and the download iterator behind one
 * interface. A request for an object looks up the address of its package, has the storage fetch
 * the file, opens the package and then reads from it. Manager and iterator each hold the server
 * data, so both must be given new data together.
 */
namespace Tactorix.Assets.Packages;

/// <inheritdoc/>
public sealed class AssetBundlesManager : IBundleManager
{
    private readonly ILocalAssetsBundlesStorage _localStorage;
    private readonly IAssetBundlesLoadIterator _loadIterator;
    private IAssetBundlesInfoServerDataProvider _serverDataProvider;

    public AssetBundlesManager(
        IAssetBundlesManagerDateTimeModule dateTimeModule,
        IAssetBundlesPrefStoreController prefStoreController,
        IAssetBundlesStatisticServerHandler statisticServerHandler,
        IAssetBundlesInfoServerDataProvider serverDataProvider,
        IAssetsBundleManagerConstants constantsProvider)
    {
        _serverDataProvider = serverDataProvider;
        // The iterator shares this storage, so it skips packages that requests for objects have
        // already fetched.
        _localStorage = new LocalAssetBundlesStorage(dateTimeModule, prefStoreController, statisticServerHandler, constantsProvider);
        _loadIterator = new AssetBundlesLoadIterator(_localStorage, constantsProvider, serverDataProvider);
    }

    public IAssetBundlesLoadIterator BundlesLoadIterator => _loadIterator;

    /// <summary>A package is being loaded. For tools that wait until everything is visible.</summary>
    public bool IsBusy => _localStorage.IsBusy;

    /// <summary>
    /// Only opening and reading are synchronous. The answer still waits for a download if the
    /// package has to be fetched first.
    /// </summary>
    public IPromise<T?> LoadObject<T>(string bundleName, string objectName)
        where T : SceneObject =>
        Load<T>(bundleName, _localStorage.GetLocalBundle, (package, answer) => answer(package.Load<T>(objectName)));

    public IPromise<T?> LoadObjectAsync<T>(string bundleName, string objectName)
        where T : SceneObject => Load<T>(
            bundleName, _localStorage.GetLocalBundleAsync,
        (package, answer) => package.LoadAsync<T>(objectName).Completed += loading => answer((T?)loading.Result));

    /// <summary>
    /// Goes straight to the storage, without the address lookup and download step that requests for
    /// objects take. An empty name gives a resolved promise, so that callers waiting for it can go
    /// on.
    /// </summary>
    public IPromise PreloadBundle(string bundleName)
    {
        if (bundleName.Length > 0)
            return _localStorage.GetLocalBundleAsync(bundleName);
        Log.Warning("[BundleManager] bundleName is empty");
        return new Deferred().Resolve();
    }

    public void UnloadBundle(string bundleName) => _localStorage.UnloadBundle(bundleName);

    public IPromise LoadRequiredAssetsAndStartBackgroundLoading(Action? onLoadedFailed) =>
        _loadIterator.LoadRequiredAssetsAndStartBackgroundLoading(onLoadedFailed);

    public bool IsBundleLoadedIntoMemory(string bundleName) => _localStorage.IsInMemory(bundleName);

    /// <summary>
    /// Asks for the version at the current address, so a file stored under an earlier address does
    /// not count. An unknown package has an empty address and gives false.
    /// </summary>
    public bool IsBundleLoadedToStorage(string bundleName) =>
        UrlOf(bundleName) is { url.Length: > 0 } urls && _localStorage.IsBundleLoaded(bundleName, urls.url);

    public void ReInitData(
        IAssetBundlesStatisticServerHandler statisticServerHandler, IAssetBundlesInfoServerDataProvider serverDataProvider)
    {
        _serverDataProvider = serverDataProvider;
        _localStorage.ReInitData(statisticServerHandler);
        _loadIterator.ReInitData(serverDataProvider);
    }

    /// <summary>Downloads the package if necessary, opens it and reads from it. The result is null if any of this fails.</summary>
    private IPromise<T?> Load<T>(string bundleName, Func<string, IPromise<AssetPackage?>> open, Action<AssetPackage, Action<T?>> read)
        where T : SceneObject
    {
        var answer = new Deferred<T?>();
        var urls = UrlOf(bundleName);
        // An unknown package is answered at once, without asking the storage.
        if (urls.url.Length == 0)
            return answer.Resolve(null);
        // Opening is tried after a failed download too. If it yields no package, the answer
        // becomes null; with Done instead of Always, the caller would never hear of the failure.
        _localStorage.LoadBundleToFile(bundleName, urls, urls.url).Always(() => open(bundleName).Done(package =>
        {
            if (package == null)
                answer.Resolve(null);
            else if (package is T itself)
                answer.Resolve(itself);
            else
                read(package, found => answer.Resolve(found));
        }));
        return answer;
    }

    /// <summary>
    /// Only the lookup uses the lower-case name; the storage gets the name as the caller wrote it.
    /// </summary>
    private AssetBundleUrlData UrlOf(string bundleName) => _serverDataProvider.GetUrlByContentName(bundleName.ToLowerInvariant());
}
