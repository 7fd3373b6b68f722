using Tactorix.Config.GameConstants;

namespace Tactorix.Assets.Packages;

/// <summary>The server's numbers for packages. Times are seconds.</summary>
public interface IAssetsBundleManagerConstants
{
    /// <summary>The game's own constants are there; before, the numbers for statistics may not be asked for.</summary>
    bool IsInited { get; }

    bool assetBundlesStatisticsIsEnabled { get; }

    int assetBundlesStatisticsSendDelay { get; }

    /// <summary>Names that were kept longer than this are not sent any more.</summary>
    int assetBundlesStatisticsDataIsActualTime { get; }

    /// <summary>A download that brings nothing for so long has failed.</summary>
    int AssetBundleLoadTimeout { get; }

    int AssetBundleLoadRetryAttempts { get; }

    float AssetBundleLoadRetryDelay { get; }

    /// <summary>Downloads side by side while the game waits for them.</summary>
    int MaxCountTogetherLoadedAssets { get; }

    /// <summary>Downloads side by side while the player plays.</summary>
    int CountTogetherLoadedAssetsInBackground { get; }
}

/// <inheritdoc/>
/// <remarks>Tools that have no server get usual numbers.</remarks>
public sealed class AssetBundlesConstants : IAssetsBundleManagerConstants
{
    public bool IsInited => Constants.Inited;

    public bool assetBundlesStatisticsIsEnabled => InfraConstants.assetBundlesStatisticsIsEnabled;

    public int assetBundlesStatisticsSendDelay => InfraConstants.assetsStatisticsSendDelay;

    public int assetBundlesStatisticsDataIsActualTime => Locator.Require<IConstants>().assetBundlesStatisticsDataIsActualTime;

    public int AssetBundleLoadTimeout => NopConstants.Inited ? NopConstants.asset_bundle_load_timeout : 30;

    public int AssetBundleLoadRetryAttempts => InfraConstants.RetryAttemptCount;

    public float AssetBundleLoadRetryDelay => InfraConstants.RetryDelay;

    public int MaxCountTogetherLoadedAssets => NopConstants.Inited ? NopConstants.MaxCountTogetherLoadedAssets : 4;

    public int CountTogetherLoadedAssetsInBackground => NopConstants.Inited ? NopConstants.LocalBundleLoaderCount : 4;
}
