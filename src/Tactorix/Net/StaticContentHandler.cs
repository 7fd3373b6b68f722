/*
 * Fetches the groups of asset packages into two dictionaries and sends the server the names of
 * used packages. Init has to run first, because it builds the addresses. GetAllStaticContentInfo
 * registers a callback and asks the asset service; OnGetStaticContentInfo takes the answer. When
 * that address fails, ErrorHandleAction can send the same request to the game server, and its
 * answer arrives in the same method. Callbacks stay in _callback until a list has been taken, so
 * they survive this change of address.
 */
using Tactorix.Assets;
using Tactorix.Assets.Packages;
using Tactorix.Config.GameConstants;
using Tactorix.Config.Unlocks;
using Tactorix.Serialization;
using Tactorix.Startup;

namespace Tactorix.Net;

/// <summary>Loads the server's list of asset packages, and reports their use.</summary>
public sealed class StaticContentHandler
    : MvlHandler<StaticContentHandler>, IAssetBundlesInfoServerDataProvider, IAssetBundlesStatisticServerHandler
{
    /// <summary>
    /// The addresses are empty until Init. Later the exact string decides how a request's failure
    /// is treated, so requests must use these fields unchanged.
    /// </summary>
    private string _getAssetsUrl = "";
    private string _sendAssetsUsedStatisticUrl = "";
    private string _emergencyGetAssetsUrl = "";

    /// <summary>
    /// Null when nobody waits; several waiting actions are combined in one delegate.
    /// </summary>
    private Action<Dictionary<string, AssetBundleGroupInfo>>? _callback;

    public static StaticContentHandler instance => Instance;

    /// <summary>Whether the list is loaded.</summary>
    public bool IsReady { get; private set; }

    /// <summary>
    /// Packages of all loaded groups by name. A name that occurs in two groups keeps the entry that
    /// came first.
    /// </summary>
    public Dictionary<string, StaticContentInfo> StaticContentInfoDict { get; } = [];

    public Dictionary<string, AssetBundleGroupInfo> AssetBundleGroupsInfo { get; } = [];

    /// <summary>
    /// Empty if no service gives the server's state. It goes out as state with the list request and
    /// as tier with the statistics.
    /// </summary>
    private static string State => Locator.GetService<IServerState>()?.GetServerStateName() ?? "";

    public override void Init(string gameServerUrl, string cachedContentUrl)
    {
        // Link must be set before Init, or this throws.
        _getAssetsUrl = Link!.shortUrl + "/chess/get_assets_with_als";
        _sendAssetsUsedStatisticUrl = Link.shortUrl + "/chess/save_used_assets";
        // Nothing is put between the two parts, so gameServerUrl has to end with a slash, unlike
        // shortUrl.
        _emergencyGetAssetsUrl = gameServerUrl + "assets/get_assets";
    }

    public override bool CanRetryRequest(string url) => url == _getAssetsUrl || url == _emergencyGetAssetsUrl;

    /// <summary>
    /// The emergency address is missing here because no other source follows it: its failure has to
    /// surface.
    /// </summary>
    public override bool CanIgnoreUrlError(string url) => url == _getAssetsUrl || url == _sendAssetsUsedStatisticUrl;

    /// <summary>The game server has the list too, for the time when the asset service is away.</summary>
    public override void ErrorHandleAction(string url)
    {
        // Only the first address has a substitute. Without this test a failing emergency request
        // would ask for itself again and again.
        if (url != _getAssetsUrl)
            return;
        if (NopConstants.emergency_get_assets_url_enabled)
            AskForList(_emergencyGetAssetsUrl);
        else
            Link!.HandleError(MvlError.ServerError);
    }

    /// <summary>Loads the list.</summary>
    /// <param name="callback">Runs when it is loaded. After a failure the error is shown instead.</param>
    public void GetAllStaticContentInfo(Action callback)
    {
        // Registered before the request goes out, so that the answer can't arrive without finding
        // it.
        AddCallback(callback);
        AskForList(_getAssetsUrl);
    }

    /// <summary>Runs the action once, when the list is loaded the next time.</summary>
    public void AddCallback(Action del) => _callback += _ => del();

    /// <summary>
    /// An unknown name gives empty addresses instead of null or an exception, so callers have to
    /// check for them.
    /// </summary>
    public AssetBundleUrlData GetUrlByContentName(string cont_name) =>
        StaticContentInfoDict.TryGetValue(cont_name, out var info) ? new(info.url, info.backup_url, info.size) : new("", "");

    /// <summary>Adds the groups and packages that are not known yet, and notifies those who wait for them.</summary>
    public void OnGetStaticContentInfo(MvlError error, GetAssetsResponse? response)
    {
        // An answer without an error but also without a list counts as a failure. The waiting
        // callbacks are kept, so a later success still runs them.
        if (!error.noError || response?.result is not { } list)
        {
            Log.Error($"Get assets exception {error.errorType} {error.title} {error.message}");
            if (error.noError)
                Link?.HandleError(MvlError.ServerError); // nothing else reports this failure
            return;
        }
        foreach (var (group, packages) in list.assets)
        {
            // A group may have no entry in als_config; its unlocks are then made from nulls.
            var unlocks = list.als_config.GetValueOrDefault(group);
            // A known group keeps its first data, and its packages are skipped. If A is loaded and
            // the server sends A and B, only B is added.
            if (!AssetBundleGroupsInfo.TryAdd(group, new(
                packages,
                new BinaryUnlock(unlocks?.background_load_unlock_type, unlocks?.background_load_unlock_value),
                new BinaryUnlock(unlocks?.block_game_unlock_type, unlocks?.block_game_unlock_value))))
                continue;
            foreach (var package in packages)
                StaticContentInfoDict.TryAdd(package.name, package);
        }
        // Set before the callbacks run, so they already see a loaded list.
        IsReady = true;
        // The field is emptied before the call. A callback that registers again during it then
        // waits for the next load instead of being wiped out.
        var waiting = _callback;
        _callback = null;
        waiting?.Invoke(AssetBundleGroupsInfo);
    }

    public void SendUsedAssetsStatistic(List<string> assets)
    {
        // Nothing is sent for an empty list or without a Link, and the answer is ignored.
        if (assets.Count > 0 && Link != null)
            SendRequest<SendStatisticRequest, SendStatisticResponse>(
                _sendAssetsUsedStatisticUrl, (_, _) => { }, new() { assets = assets, tier = State }, SerializerType.JSON, "POST");
    }

    /// <summary>
    /// Platforms other than Android and iOS get the standalone packages.
    /// </summary>
    private static string GetAssetsNameByPlatform(PlatformKind platform) => platform switch
    {
        PlatformKind.Android => "android_bundles",
        PlatformKind.Ios => "ios_bundles",
        _ => "standalone_bundles",
    };

    private void AskForList(string url) =>
        SendRequest<GetAssetsRequest, GetAssetsResponse>(
            url, OnGetStaticContentInfo, new() { state = State, static_type = GetAssetsNameByPlatform(Device.Platform) },
            SerializerType.JSON, "POST");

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

    public sealed class GetAssetsResponse : MvlResponseError
    {
        public AssetsResponseData? result { get; set; }
    }

    /// <summary>
    /// Both dictionaries have the group's name as key.
    /// </summary>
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

    private sealed class GetAssetsRequest
    {
        public required string state { get; set; }
        public required string static_type { get; set; }
    }

    private sealed class SendStatisticRequest
    {
        public required List<string> assets { get; set; }
        public required string tier { get; set; }
    }

    private sealed class SendStatisticResponse : MvlResponseError;
}
