namespace Tactorix.Assets.Packages;

/// <summary>The packages on this device: their files, which version each has, and those that are open. Names count without regard to case.</summary>
public interface ILocalAssetsBundlesStorage
{
    /// <summary>Something is being downloaded or opened.</summary>
    bool IsBusy { get; }

    /// <summary>Always resolves: with null when there is no such package, or none that can be opened.</summary>
    IPromise<AssetPackage?> GetLocalBundle(string assetId);

    /// <inheritdoc cref="GetLocalBundle"/>
    /// <remarks>Opens it beside the running frames.</remarks>
    IPromise<AssetPackage?> GetLocalBundleAsync(string assetId);

    bool IsBundleLoaded(string assetId, string version);

    /// <summary>Resolves when that version lies on the device, rejects when it can't be had. Who asks meanwhile shares the download.</summary>
    IPromise LoadBundleToFile(string assetId, AssetBundleUrlData url, string version);

    /// <summary>Closes the package and destroys everything that was read from it.</summary>
    void UnloadBundle(string assetId);

    /// <summary>Writes down which versions lie here, if that has changed.</summary>
    void SaveBundleInfo();

    bool IsInMemory(string assetId);

    void ReInitData(IAssetBundlesStatisticServerHandler serverHandler);
}
