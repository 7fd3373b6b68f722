/*
 * Downloads packages in two stages: first those the game must wait for, then, once they are
 * complete, those that may load in the background. Each stage is one run of several parallel
 * loaders, which take packages from the front of a shared list. The last loader to stop ends the
 * run: it returns the failed packages to the list and reports completion, which resolves or
 * rejects the caller's promise. The lists keep what is left between runs until ReInitData drops
 * them.
 */
using Tactorix.Net;

namespace Tactorix.Assets.Packages;

/// <inheritdoc/>
public sealed class AssetBundlesLoadIterator(
    ILocalAssetsBundlesStorage localStorage, IAssetsBundleManagerConstants constantsProvider,
    IAssetBundlesInfoServerDataProvider serverDataProvider)
    : IAssetBundlesLoadIterator
{
    private IAssetBundlesInfoServerDataProvider _serverDataProvider = serverDataProvider;
    private Dictionary<AssetBundleLoadType, List<StaticContentHandler.StaticContentInfo>>? _collectionsForLoad;
    private Deferred? _required; // while the game waits
    /// <summary>
    /// Runs after each failed download, in the background stage too. The latest caller's action
    /// replaces the former one, even if that caller only joins a running download.
    /// </summary>
    private Action? _onLoadedFailed;
    private AssetBundlesLoadProgress _currentLoadProgress = new(AssetBundleLoadType.No, 0, 0);

    public event Action<IAssetBundlesLoadProgress>? LoadingProgressChanged;

    public event Action? LoadingFinished;

    public IAssetBundlesLoadProgress GetCurrentLoadProgress => _currentLoadProgress;

    public bool LockedState { get; set; }

    public bool IsLoading => _currentLoadProgress.LoadType != AssetBundleLoadType.No;

    /// <summary>The packages still to be loaded. The conditions of the groups are checked once for each list from the server.</summary>
    private Dictionary<AssetBundleLoadType, List<StaticContentHandler.StaticContentInfo>> CollectionsForLoad
    {
        get
        {
            if (_collectionsForLoad != null)
                return _collectionsForLoad;
            // A group that meets both conditions goes into the first list only, so it is not
            // queued twice.
            var lists = new Dictionary<AssetBundleLoadType, List<StaticContentHandler.StaticContentInfo>>
            {
                [AssetBundleLoadType.BlockGame] = PackagesOf(group => group.BlockGameForLoadUnlock.IsUnlocked()),
                [AssetBundleLoadType.Background] = PackagesOf(group =>
                    !group.BlockGameForLoadUnlock.IsUnlocked() && group.CanLoadInBackgroundUnlock.IsUnlocked()),
            };
            if (_serverDataProvider.AssetBundleGroupsInfo.Count > 0) // otherwise the list has not been received yet
                _collectionsForLoad = lists;
            return lists;
        }
    }

    public IPromise LoadRequiredAssetsAndStartBackgroundLoading(Action? onLoadedFailed)
    {
        _onLoadedFailed = onLoadedFailed;
        if (_required != null)
            return _required; // the running download also serves the new caller
        // Must be set before the start: with nothing to load, the completion action runs at once
        // and clears the field. For the same reason the local variable is returned, not the field.
        var answer = _required = new Deferred();
        // At least one loader, since with 0 the run would end without downloading and the promise
        // would be rejected. In the background stage 0 is passed on and switches that stage off.
        StartLoadAssetBundles(AssetBundleLoadType.BlockGame, Math.Max(1, constantsProvider.MaxCountTogetherLoadedAssets), () =>
        {
            _required = null;
            if (GetNotLoadedFileSize(AssetBundleLoadType.BlockGame) > 0)
            {
                answer.Reject(); // paused or failed
                return;
            }
            Log.Info("Required asset bundles to run the game loaded.");
            answer.Resolve();
            // Callbacks of the promise may have started a new run, or a background run may still
            // be going on from an earlier call.
            if (!IsLoading)
                StartLoadAssetBundles(AssetBundleLoadType.Background, constantsProvider.CountTogetherLoadedAssetsInBackground, () =>
                    LoadingFinished?.Invoke());
        });
        return answer;
    }

    /// <summary>
    /// Counts only what is still in the list and not stored under its current address. With 300
    /// bytes stored and 500 missing the result is 500. A package taken by a running loader has left
    /// the list and is not counted.
    /// </summary>
    public int GetNotLoadedFileSize(AssetBundleLoadType loadType) =>
        CollectionsForLoad.GetValueOrDefault(loadType)
            ?.Where(package => !localStorage.IsBundleLoaded(package.name, package.url))
            .Sum(package => package.size) ?? 0;

    /// <summary>Also ends a pause, since the game cannot restart without its required packages.</summary>
    public void ReInitData(IAssetBundlesInfoServerDataProvider serverDataProvider)
    {
        _serverDataProvider = serverDataProvider;
        // The next access builds the lists from the new data and checks the unlock conditions
        // again.
        _collectionsForLoad = null;
        LockedState = false;
    }

    /// <summary>
    /// Runs this many parallel downloads until the list is empty, the loading is paused, or each of them has failed once.
    /// </summary>
    private void StartLoadAssetBundles(AssetBundleLoadType type, int countTogetherLoaded, Action onLoadedCompleted)
    {
        if (CollectionsForLoad[type].Count == 0 || countTogetherLoaded <= 0 || LockedState)
        {
            onLoadedCompleted();
            return;
        }
        var size = CollectionsForLoad[type].Sum(package => package.size);
        var progress = _currentLoadProgress = new(type, size, size);
        // Set to the full number before any loader starts, so that one stopping at once can't end
        // the run early. With 3 loaders and 1 package, the first takes it, the other two stop (3
        // to 1), and the run ends when the first finds the list empty after its download.
        var loaders = countTogetherLoaded;
        var failed = new List<StaticContentHandler.StaticContentInfo>();
        for (var i = 0; i < countTogetherLoaded; i++)
            LoadNext();

        void LoadNext()
        {
            // The pause is checked before a package is taken, so the remaining ones stay in the
            // list. Downloads already running are not interrupted.
            while (!LockedState && TakeNext(type, progress) is { } package)
            {
                if (localStorage.IsBundleLoaded(package.name, package.url))
                    continue;
                localStorage.LoadBundleToFile(package.name, new(package.url, package.backup_url, package.size), package.url)
                    .Done(LoadNext)
                    .Fail(() =>
                    {
                        // Kept apart until the run ends, otherwise another loader would take the
                        // package again at once. This loader takes no more, so a run with 4
                        // loaders ends after at most 4 failures.
                        failed.Add(package);
                        Stop();
                        _onLoadedFailed?.Invoke();
                    });
                return;
            }
            Stop();
        }

        void Stop()
        {
            if (--loaders > 0)
                return;
            // The order matters: the completion action measures what is left in the list, so the
            // failed packages must be back, and it starts the background stage only if the
            // progress has been reset.
            CollectionsForLoad[type].AddRange(failed); // for the next run
            progress.Reset();
            localStorage.SaveBundleInfo();
            onLoadedCompleted();
        }
    }

    private StaticContentHandler.StaticContentInfo? TakeNext(AssetBundleLoadType type, AssetBundlesLoadProgress progress)
    {
        var list = CollectionsForLoad[type];
        if (list.Count == 0)
            return null;
        var next = list[0];
        list.RemoveAt(0);
        // Falls when a package is taken, not when it has arrived: of 800 bytes, 500 are left as
        // soon as a package of 300 is started.
        progress.LeftLoadSize -= next.size;
        LoadingProgressChanged?.Invoke(progress);
        return next;
    }

    private List<StaticContentHandler.StaticContentInfo> PackagesOf(Func<StaticContentHandler.AssetBundleGroupInfo, bool> wanted) =>
        [.. _serverDataProvider.AssetBundleGroupsInfo.Values.Where(wanted).SelectMany(group => group.assetsBundles)];
}
