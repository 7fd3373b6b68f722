namespace Tactorix.Assets.Packages;

/// <summary>
/// Downloads asset packages, stores them on the device and loads objects from them by name. Names are case-insensitive.
/// </summary>
public interface IBundleManager
{
    IAssetBundlesLoadIterator BundlesLoadIterator { get; }

    /// <summary>Always resolves, with null if the package or the object cannot be loaded.</summary>
    IPromise<T?> LoadObject<T>(string bundleName, string objectName)
        where T : SceneObject;

    /// <inheritdoc cref="LoadObject{T}"/>
    /// <remarks>Opens the package without blocking the frames.</remarks>
    IPromise<T?> LoadObjectAsync<T>(string bundleName, string objectName)
        where T : SceneObject;

    /// <summary>Opens a package that has been downloaded already. Always resolves.</summary>
    IPromise PreloadBundle(string bundleName);

    /// <summary>Closes the package and destroys everything that was read from it.</summary>
    void UnloadBundle(string bundleName);

    /// <inheritdoc cref="IAssetBundlesLoadIterator.LoadRequiredAssetsAndStartBackgroundLoading"/>
    IPromise LoadRequiredAssetsAndStartBackgroundLoading(Action? onLoadedFailed);

    bool IsBundleLoadedIntoMemory(string bundleName);

    /// <summary>Whether the current version is on the device.</summary>
    bool IsBundleLoadedToStorage(string bundleName);

    /// <summary>Takes a new list of packages when the game restarts. Open packages stay open.</summary>
    void ReInitData(IAssetBundlesStatisticServerHandler statisticServerHandler, IAssetBundlesInfoServerDataProvider serverDataProvider);
}
