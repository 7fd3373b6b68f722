namespace Tactorix.Assets.Packages;

/// <summary>Downloads the packages that the game needs at once, then those that it will need later.</summary>
public interface IAssetBundlesLoadIterator
{
    /// <summary>Raised each time that the next package begins.</summary>
    event Action<IAssetBundlesLoadProgress>? LoadingProgressChanged;

    /// <summary>Raised when the packages of the background are through, or paused.</summary>
    event Action? LoadingFinished;

    IAssetBundlesLoadProgress GetCurrentLoadProgress { get; }

    /// <summary>While set, no further package begins. After clearing it, start the loading again.</summary>
    bool LockedState { get; set; }

    bool IsLoading { get; }

    /// <summary>The promise resolves when every required package is there, and rejects when one of them can't be had or the loading was paused.</summary>
    /// <param name="onLoadedFailed">Runs for each package that can't be had.</param>
    IPromise LoadRequiredAssetsAndStartBackgroundLoading(Action? onLoadedFailed);

    /// <summary>Bytes of this kind that are still to come.</summary>
    int GetNotLoadedFileSize(AssetBundleLoadType loadType);

    /// <summary>Takes a new list of packages.</summary>
    void ReInitData(IAssetBundlesInfoServerDataProvider serverDataProvider);
}
