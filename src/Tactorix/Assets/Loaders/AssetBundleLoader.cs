namespace Tactorix.Assets.Loaders;

/// <summary>Loads whole packages, for callers that know their contents.</summary>
public sealed class AssetBundleLoader : LoaderCore<AssetPackage>
{
    private static AssetBundleLoader? _instance;

    public static AssetBundleLoader Instance => _instance ??= new();

    /// <summary>Rejects when there is no such package.</summary>
    public IPromise<AssetPackage> LoadAssetBundle(string name, bool async) => Promise(name, async, "Client_AssetBundleLoaderError");

    public void UnloadAssetBundle(string name)
    {
        ElementsCache.Remove(name);
        UnloadPackage(name);
    }

    internal static void Reset() => _instance = null;
}
