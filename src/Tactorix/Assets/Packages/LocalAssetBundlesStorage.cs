using System.Collections;

namespace Tactorix.Assets.Packages;

/// <inheritdoc/>
public sealed partial class LocalAssetBundlesStorage : ILocalAssetsBundlesStorage, IAssetBundlesAppPauseAction
{
    private static AssetBundlesCoroutineHandler? _coroutineHandler;

    private readonly Dictionary<string, AssetPackage> _loadedBundles = [];
    private readonly Dictionary<string, IPromise> _loadingIntoFile = [];
    private readonly Dictionary<string, IPromise<AssetPackage?>> _loadingFromFiles = [];
    private readonly AssetBundlesUsedStatisticController _statisticController;
    private readonly IAssetsBundleManagerConstants _constantsProvider;

    public LocalAssetBundlesStorage(
        IAssetBundlesManagerDateTimeModule dateTimeModule,
        IAssetBundlesPrefStoreController prefStoreController,
        IAssetBundlesStatisticServerHandler statisticServerHandler,
        IAssetsBundleManagerConstants constantsProvider)
    {
        _constantsProvider = constantsProvider;
        _statisticController = new(dateTimeModule, prefStoreController, statisticServerHandler, constantsProvider);
        _assetBundlesData = ReadBundleInfo();
        foreach (var name in _assetBundlesData.bundleVersions.Keys)
            Check(name);
        if (_coroutineHandler == null)
        {
            _coroutineHandler = new SceneItem("[BUNDLE MANAGER]").Add<AssetBundlesCoroutineHandler>();
            _coroutineHandler.Owner.Persist();
        }
        _coroutineHandler.Init(new([_statisticController, this]));
    }

    public bool IsBusy => _loadingIntoFile.Count + _loadingFromFiles.Count > 0;

    public IPromise<AssetPackage?> GetLocalBundle(string assetId)
    {
        var name = assetId.ToLowerInvariant();
        if (_loadingFromFiles.TryGetValue(name, out var opening))
            return opening;
        var answer = new Deferred<AssetPackage?>();
        if (_loadingIntoFile.TryGetValue(name, out var loading))
            loading.Always(() => answer.Resolve(LoadBundleFromFile(name)));
        else
            answer.Resolve(LoadBundleFromFile(name));
        return answer;
    }

    public IPromise<AssetPackage?> GetLocalBundleAsync(string assetId)
    {
        var name = assetId.ToLowerInvariant();
        if (_loadingFromFiles.TryGetValue(name, out var opening))
            return opening;
        var answer = new Deferred<AssetPackage?>();
        if (Opened(name).Live() is { } open)
            return answer.Resolve(open);
        if (!HasFile(name))
            return answer.Resolve(null);
        _loadingFromFiles[name] = answer;
        AssetPackage.OpenAsync(GetPath(name)).Completed += loading =>
        {
            _loadingFromFiles.Remove(name);
            answer.Resolve(Keep(name, (AssetPackage?)loading.Result));
        };
        return answer;
    }

    public bool IsBundleLoaded(string assetId, string version)
    {
        var name = assetId.ToLowerInvariant();
        return _assetBundlesData.bundleVersions.TryGetValue(name, out var address) && PathOf(address) == PathOf(version) && HasFile(name);
    }

    /// <summary>Whether that version is on the device, or any version is being downloaded.</summary>
    public bool CheckIsLoaded(string assetId, string version) =>
        _loadingIntoFile.ContainsKey(assetId.ToLowerInvariant()) || IsBundleLoaded(assetId, version);

    public IPromise LoadBundleToFile(string assetId, AssetBundleUrlData url, string version)
    {
        var name = assetId.ToLowerInvariant();
        if (_loadingIntoFile.TryGetValue(name, out var loading))
            return loading;
        if (IsBundleLoaded(name, version))
            return new Deferred().Resolve();
        var answer = new Deferred();
        if (!IsFileName(name))
        {
            LogError($"\"{name}\" is no name for a package");
            return answer.Reject();
        }
        if (!MakeRoom(name))
            return answer.Reject();
        _loadingIntoFile[name] = answer;
        _coroutineHandler!.RunRoutine(Download(name, url, version, answer));
        return answer;
    }

    public void UnloadBundle(string assetId)
    {
        if (_loadedBundles.Remove(assetId.ToLowerInvariant(), out var package) && package != null)
            package.Unload(withObjects: true);
    }

    public bool IsInMemory(string assetId) => Opened(assetId.ToLowerInvariant()) != null;

    public void ReInitData(IAssetBundlesStatisticServerHandler serverHandler) => _statisticController.ReInitData(serverHandler);

    private IEnumerator Download(string name, AssetBundleUrlData url, string version, Deferred answer)
    {
        var request = new AssetBundleRequestToServer(
            _constantsProvider.AssetBundleLoadTimeout, _constantsProvider.AssetBundleLoadRetryAttempts,
            _constantsProvider.AssetBundleLoadRetryDelay);
        yield return _coroutineHandler!.LoadBundleToFile(request, url, GetPath(name));
        _loadingIntoFile.Remove(name); // first, because a callback may request it again
        if (!request.IsSuccess)
        {
            answer.Reject();
            yield break;
        }
        Checks[name] = (StateOf(name), Task.FromResult(true)); // by the download
        SetVersion(name, version);
        answer.Resolve();
    }

    private AssetPackage? LoadBundleFromFile(string name)
    {
        if (Opened(name).Live() is { } open)
            return open;
        return HasFile(name) ? Keep(name, AssetPackage.Open(GetPath(name))) : null;
    }

    /// <summary>A file that cannot be opened loses its version, so that the next request downloads it again.</summary>
    private AssetPackage? Keep(string name, AssetPackage? package)
    {
        if (Opened(name).Live() is { } open)
            return open;
        if (package == null)
        {
            LogError("Failed to load local bundle " + name);
            SetVersion(name, null);
            return null;
        }
        _statisticController.RegisterInStatistic(name);
        return _loadedBundles[name] = package;
    }

    private AssetPackage? Opened(string name) => _loadedBundles.TryGetValue(name, out var package) && package != null ? package : null;

    /// <summary>The same server may have another port at its next start.</summary>
    private static string PathOf(string address) => Uri.TryCreate(address, UriKind.Absolute, out var url) ? url.PathAndQuery : address;

    private static void LogError(string errorMessage) => Log.Error("[LocalAssetBundlesStorage] " + errorMessage);
}
