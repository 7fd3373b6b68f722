using Tactorix.Assets;
using Tactorix.Assets.Packages;
using Tactorix.Config.Unlocks;

namespace Tactorix.Net;

/// <summary>The list of asset packages that the server offers.</summary>
// TODO: it doesn't ask for the list yet, nor does it send which packages were used.
public sealed class StaticContentHandler : MvlHandler, IAssetBundlesInfoServerDataProvider, IAssetBundlesStatisticServerHandler
{
    private static StaticContentHandler? _instance;

    private Action<Dictionary<string, AssetBundleGroupInfo>>? _callback;

    public static StaticContentHandler instance => _instance ??= new();

    /// <summary>Whether the list has come.</summary>
    public bool IsReady { get; private set; }

    public Dictionary<string, StaticContentInfo> StaticContentInfoDict { get; } = [];

    public Dictionary<string, AssetBundleGroupInfo> AssetBundleGroupsInfo { get; } = [];

    /// <summary>Runs the action once, when the list comes the next time.</summary>
    public void AddCallback(Action del) => _callback += _ => del();

    public AssetBundleUrlData GetUrlByContentName(string cont_name) =>
        StaticContentInfoDict.TryGetValue(cont_name, out var info) ? new(info.url, info.backup_url, info.size) : new("", "");

    /// <summary>Adds the groups and packages that are not known yet, and tells those who wait for them.</summary>
    public void OnGetStaticContentInfo(MvlError error, GetAssetsResponse? response)
    {
        if (!error.noError || response?.result is not { } list)
        {
            Log.Error($"Get assets exception {error.errorType} {error.title} {error.message}");
            return;
        }
        foreach (var (group, packages) in list.assets)
        {
            var unlocks = list.als_config.GetValueOrDefault(group);
            if (!AssetBundleGroupsInfo.TryAdd(group, new(
                packages,
                new BinaryUnlock(unlocks?.background_load_unlock_type, unlocks?.background_load_unlock_value),
                new BinaryUnlock(unlocks?.block_game_unlock_type, unlocks?.block_game_unlock_value))))
                continue;
            foreach (var package in packages)
                StaticContentInfoDict.TryAdd(package.name, package);
        }
        IsReady = true;
        var waiting = _callback;
        _callback = null;
        waiting?.Invoke(AssetBundleGroupsInfo);
    }

    public void SendUsedAssetsStatistic(List<string> assets)
    {
    }

    public override void Reset() => _instance = null;

    public sealed record StaticContentInfo
    {
        public required string name { get; init; }
        public required string url { get; init; }
        public string backup_url { get; init; } = "";

        /// <summary>Bytes.</summary>
        public int size { get; init; }
    }

    public sealed record AssetBundleGroupInfo(
        List<StaticContentInfo> assetsBundles, IAssetBundlesUnlock CanLoadInBackgroundUnlock, IAssetBundlesUnlock BlockGameForLoadUnlock);

    public sealed record GetAssetsResponse
    {
        public AssetsResponseData? result { get; init; }
    }

    public sealed record AssetsResponseData
    {
        public Dictionary<string, List<StaticContentInfo>> assets { get; init; } = [];
        public Dictionary<string, AssetBundlesGroupUnlockData> als_config { get; init; } = [];
    }

    public sealed record AssetBundlesGroupUnlockData
    {
        public string background_load_unlock_type { get; init; } = "";
        public string background_load_unlock_value { get; init; } = "";
        public string block_game_unlock_type { get; init; } = "";
        public string block_game_unlock_value { get; init; } = "";
    }
}
