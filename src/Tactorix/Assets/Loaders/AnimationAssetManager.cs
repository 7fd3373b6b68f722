/*
 * Caches skeletons through LoaderCore and decides what is shown when one cannot be loaded: a
 * loaded skeleton of the same class, then a loaded one with the required animations, then the
 * atlas handler's default. Unloading goes by figure name and is also triggered by
 * SkeletonDataAsset.BeforeUnload, which the constructor sets.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Ui.Framework.Atlases;

namespace Tactorix.Assets.Loaders;

/// <summary>The skeletons of monsters, hosts and chests by the names of their figures.</summary>
public sealed class AnimationAssetManager : LoaderCore<SkeletonDataAsset>
{
    /// <summary>
    /// Checked through IsValid when a substitute is chosen; a figure's own skeleton is accepted
    /// without them.
    /// </summary>
    private static readonly string[] RequiredAnimationNames = ["damage", "death", "hit", "idle", "win"];
    private static AnimationAssetManager? _instance;

    private AnimationAssetManager() => SkeletonDataAsset.BeforeUnload = asset => UnloadElement(asset.Name);

    public static AnimationAssetManager Instance => _instance ??= new();

    protected override string innerName => "SkeletonData";

    public void UnloadElement(string elementName)
    {
        // Remove returns false for a name that is not cached, so a repeated call, for example
        // through BeforeUnload, does not unload the package again.
        if (ElementsCache.Remove(elementName))
            UnloadPackage(elementName);
    }

    public override void UnloadAllElements(ICollection<string>? exceptAssets = null)
    {
        // GetLoadedAssetNames returns a copy, so UnloadElement may change the cache during the
        // loop.
        foreach (var name in GetLoadedAssetNames())
        {
            if (exceptAssets?.Contains(name) != true)
                UnloadElement(name);
        }
        if (MonsterDataHelper.instance == null)
            return;
        foreach (var name in MonsterDataHelper.AllAnimationNames) // packages may have been preloaded for figures that were never shown
        {
            if (exceptAssets?.Contains(name) != true)
                UnloadPackage(name);
        }
    }

    protected override SkeletonDataAsset? GetDefaultAsset() => AtlasHandler.instance.Live()?.DefaultAnimationAsset;

    protected override IReadOnlyList<string> GetAssetsToPreload() => MonsterDataHelper.AllAnimationNames;

    protected override void PrepareElement(SkeletonDataAsset element) => element.ReInitShaders();

    protected override bool IsValid(SkeletonDataAsset asset) =>
        asset.GetSkeletonData(quiet: true) is { } data
        && Array.TrueForAll(RequiredAnimationNames, name => data.FindAnimation(name) != null);

    public override SkeletonDataAsset? GetSubstituteAsset(string animationName) =>
        MonsterDataHelper.GetSameClassAnimation(animationName, GetLoadedAssetNames()) is { } same
            ? ElementsCache[same]
            : base.GetSubstituteAsset(animationName);

    internal static void Reset() => _instance = null;
}
