using Tactorix.Net;

namespace Tactorix.Assets.Packages;

/// <summary>Knows which packages there are.</summary>
public interface IAssetBundlesInfoServerDataProvider
{
    Dictionary<string, StaticContentHandler.AssetBundleGroupInfo> AssetBundleGroupsInfo { get; }

    /// <summary>Both addresses are empty for an unknown name.</summary>
    AssetBundleUrlData GetUrlByContentName(string cont_name);
}

/// <summary>Is told which packages the player's game has opened.</summary>
public interface IAssetBundlesStatisticServerHandler
{
    void SendUsedAssetsStatistic(List<string> assets);
}
