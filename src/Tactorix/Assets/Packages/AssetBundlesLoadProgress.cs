namespace Tactorix.Assets.Packages;

/// <summary>When a package is needed.</summary>
public enum AssetBundleLoadType
{
    No,
    BlockGame,
    Background,
}

/// <summary>Download progress of a list of packages. Sizes are in bytes.</summary>
public interface IAssetBundlesLoadProgress
{
    /// <summary><see cref="AssetBundleLoadType.No"/> while nothing is loaded.</summary>
    AssetBundleLoadType LoadType { get; }

    int StartLoadSize { get; }

    /// <summary>Packages whose download has not started yet.</summary>
    int LeftLoadSize { get; }
}

/// <inheritdoc/>
public sealed class AssetBundlesLoadProgress(AssetBundleLoadType loadType, int startLoadSize, int leftLoadSize) : IAssetBundlesLoadProgress
{
    public AssetBundleLoadType LoadType { get; set; } = loadType;

    public int StartLoadSize { get; set; } = startLoadSize;

    public int LeftLoadSize { get; set; } = leftLoadSize;

    public void Reset() => (LoadType, StartLoadSize, LeftLoadSize) = (AssetBundleLoadType.No, 0, 0);
}
