using Tactorix.Net;

namespace Tactorix.Assets.Packages;

/// <summary>Provides the list of available packages.</summary>
public interface IAssetBundlesInfoServerDataProvider
{
    Dictionary<string, StaticContentHandler.AssetBundleGroupInfo> AssetBundleGroupsInfo { get; }

    /// <summary>Both addresses are empty for an unknown name.</summary>
    AssetBundleUrlData GetUrlByContentName(string cont_name);
}

/// <summary>Receives the names of the packages that the game has opened.</summary>
public interface IAssetBundlesStatisticServerHandler
{
    void SendUsedAssetsStatistic(List<string> assets);
}
