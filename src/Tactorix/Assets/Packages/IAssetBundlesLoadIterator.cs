namespace Tactorix.Assets.Packages;

/// <summary>Downloads the packages that the game needs to start, then those that it needs later.</summary>
public interface IAssetBundlesLoadIterator
{
    /// <summary>Raised when the download of the next package begins.</summary>
    event Action<IAssetBundlesLoadProgress>? LoadingProgressChanged;

    /// <summary>Raised when the background downloads have ended or were paused.</summary>
    event Action? LoadingFinished;

    IAssetBundlesLoadProgress GetCurrentLoadProgress { get; }

    /// <summary>While set, no further download begins. Start the loading again after clearing it.</summary>
    bool LockedState { get; set; }

    bool IsLoading { get; }

    /// <summary>
    /// The promise resolves when all required packages are downloaded. It rejects if one of them fails or the loading is paused.
    /// </summary>
    /// <param name="onLoadedFailed">Runs for each package that fails.</param>
    IPromise LoadRequiredAssetsAndStartBackgroundLoading(Action? onLoadedFailed);

    /// <summary>Returns the number of bytes of this kind that are not downloaded yet.</summary>
    int GetNotLoadedFileSize(AssetBundleLoadType loadType);

    /// <summary>Takes a new list of packages.</summary>
    void ReInitData(IAssetBundlesInfoServerDataProvider serverDataProvider);
}
