using Tactorix.Config.GameConstants;

namespace Tactorix.Assets.Packages;

/// <summary>The server's settings for packages. Times are in seconds.</summary>
public interface IAssetsBundleManagerConstants
{
    /// <summary>The constants have been loaded. The settings for statistics must not be read before.</summary>
    bool IsInited { get; }

    bool assetBundlesStatisticsIsEnabled { get; }

    int assetBundlesStatisticsSendDelay { get; }

    /// <summary>Stored names older than this are not sent any more.</summary>
    int assetBundlesStatisticsDataIsActualTime { get; }

    /// <summary>A download fails after this time without data.</summary>
    int AssetBundleLoadTimeout { get; }

    int AssetBundleLoadRetryAttempts { get; }

    float AssetBundleLoadRetryDelay { get; }

    /// <summary>Parallel downloads while the game waits for them.</summary>
    int MaxCountTogetherLoadedAssets { get; }

    /// <summary>Parallel downloads in the background.</summary>
    int CountTogetherLoadedAssetsInBackground { get; }
}

/// <inheritdoc/>
/// <remarks>Tools without a server get default values.</remarks>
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
