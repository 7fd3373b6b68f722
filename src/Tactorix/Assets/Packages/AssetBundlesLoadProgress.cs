namespace Tactorix.Assets.Packages;

/// <summary>When a package has to be there.</summary>
public enum AssetBundleLoadType
{
    No,
    BlockGame,
    Background,
}

/// <summary>How far a list of packages has come. Sizes are bytes.</summary>
public interface IAssetBundlesLoadProgress
{
    /// <summary><see cref="AssetBundleLoadType.No"/> while nothing is loaded.</summary>
    AssetBundleLoadType LoadType { get; }

    int StartLoadSize { get; }

    /// <summary>What has not been started yet.</summary>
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
