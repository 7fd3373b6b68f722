namespace Tactorix.Assets.Packages;

/// <summary>
/// The asset packages: what they hold is downloaded, kept on the device and read by name. Names count without regard to case.
/// </summary>
public interface IBundleManager
{
    IAssetBundlesLoadIterator BundlesLoadIterator { get; }

    /// <summary>Always resolves: with null when the package or the object can't be had.</summary>
    IPromise<T?> LoadObject<T>(string bundleName, string objectName)
        where T : SceneObject;

    /// <inheritdoc cref="LoadObject{T}"/>
    /// <remarks>Opens the package beside the running frames.</remarks>
    IPromise<T?> LoadObjectAsync<T>(string bundleName, string objectName)
        where T : SceneObject;

    /// <summary>Opens a package that has been downloaded already. Always resolves.</summary>
    IPromise PreloadBundle(string bundleName);

    /// <summary>Closes the package and destroys everything that was read from it.</summary>
    void UnloadBundle(string bundleName);

    /// <inheritdoc cref="IAssetBundlesLoadIterator.LoadRequiredAssetsAndStartBackgroundLoading"/>
    IPromise LoadRequiredAssetsAndStartBackgroundLoading(Action? onLoadedFailed);

    bool IsBundleLoadedIntoMemory(string bundleName);

    /// <summary>Whether its present version lies on the device.</summary>
    bool IsBundleLoadedToStorage(string bundleName);

    /// <summary>For a restart of the game: takes the new list, and keeps what is open.</summary>
    void ReInitData(IAssetBundlesStatisticServerHandler statisticServerHandler, IAssetBundlesInfoServerDataProvider serverDataProvider);
}
