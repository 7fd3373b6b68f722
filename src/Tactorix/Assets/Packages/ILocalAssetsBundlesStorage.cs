namespace Tactorix.Assets.Packages;

/// <summary>The packages on this device: their files, versions, and the open ones. Names are case-insensitive.</summary>
public interface ILocalAssetsBundlesStorage
{
    /// <summary>A package is being downloaded or opened.</summary>
    bool IsBusy { get; }

    /// <summary>Always resolves, with null if there is no such package or it cannot be opened.</summary>
    IPromise<AssetPackage?> GetLocalBundle(string assetId);

    /// <inheritdoc cref="GetLocalBundle"/>
    /// <remarks>Opens it without blocking the frames.</remarks>
    IPromise<AssetPackage?> GetLocalBundleAsync(string assetId);

    bool IsBundleLoaded(string assetId, string version);

    /// <summary>
    /// Resolves when that version is on the device, rejects if the download fails. Simultaneous requests share a download.
    /// </summary>
    IPromise LoadBundleToFile(string assetId, AssetBundleUrlData url, string version);

    /// <summary>Closes the package and destroys everything that was read from it.</summary>
    void UnloadBundle(string assetId);

    /// <summary>Saves the list of versions if it has changed.</summary>
    void SaveBundleInfo();

    bool IsInMemory(string assetId);

    void ReInitData(IAssetBundlesStatisticServerHandler serverHandler);
}
