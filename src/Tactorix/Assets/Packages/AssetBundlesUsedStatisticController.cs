/*
 * Collects the names of opened packages in memory and, at each save or pause, either adds them to
 * a comma-separated text in the preferences or sends them to the server. The time since the last
 * report decides which. Both ways empty the memory, so a name is not handed on twice from there.
 */
namespace Tactorix.Assets.Packages;

/// <summary>Reports to the server from time to time which packages the game has opened.</summary>
public sealed class AssetBundlesUsedStatisticController(
    IAssetBundlesManagerDateTimeModule dateTimeModule,
    IAssetBundlesPrefStoreController prefStoreController,
    IAssetBundlesStatisticServerHandler serverHandler,
    IAssetsBundleManagerConstants constantsProvider) : IAssetBundlesAppPauseAction
{
    private readonly HashSet<string> _usedAssetsCache = [];
    private IAssetBundlesStatisticServerHandler _serverHandler = serverHandler;
    /// <summary>
    /// Null until the first save, which reads it from the preferences; later saves use this copy.
    /// </summary>
    private DateTime? _lastSendToStatisticTime;

    public void RegisterInStatistic(string assetId) => _usedAssetsCache.Add(assetId);

    public void ReInitData(IAssetBundlesStatisticServerHandler serverHandler) => _serverHandler = serverHandler;

    public void ApplicationPauseAction() => SaveDataInPrefs();

    /// <summary>Sends the names if a report is due, otherwise saves them.</summary>
    public void SaveDataInPrefs()
    {
        try
        {
            KeepOrSend();
        }
        catch (Exception error) // a failure here must not prevent other data from being saved at a pause
        {
            Log.Error($"[AssetBundlesUsedStatistic] Exception! couldn't save data in prefs {error}");
        }
    }

    private void KeepOrSend()
    {
        // The names stay in memory, so a later save can still handle them.
        if (!constantsProvider.IsInited || !constantsProvider.assetBundlesStatisticsIsEnabled)
            return;
        var (now, format) = (dateTimeModule.ServerNow, dateTimeModule.DateTimeFormat);
        var last = _lastSendToStatisticTime ??= prefStoreController.GetLastSendToStatisticTime(now, format);
        // With a delay of 600 seconds and a last report at 12:00:00, names are still kept at
        // 12:10:00 and sent from then on.
        if (last.AddSeconds(constantsProvider.assetBundlesStatisticsSendDelay) >= now)
        {
            Keep(string.Join(',', (string[])[.. Kept(), .. _usedAssetsCache]));
            return;
        }
        _lastSendToStatisticTime = now;
        prefStoreController.SetLastSendToStatisticTime(now, format);
        // Both sources must be read before Keep empties them.
        List<string> names = [.. _usedAssetsCache];
        // Saved names are dropped if the last report is too long ago; those in memory are sent
        // regardless.
        if ((now - last).TotalSeconds < constantsProvider.assetBundlesStatisticsDataIsActualTime)
            names.AddRange(Kept());
        Keep("");
        if (names.Count > 0)
            _serverHandler.SendUsedAssetsStatistic(names);
    }

    /// <summary>
    /// Without the option, an empty text would give one empty name.
    /// </summary>
    private string[] Kept() => prefStoreController.GetUsageStatistics().Split(',', StringSplitOptions.RemoveEmptyEntries);

    private void Keep(string names)
    {
        // Skips the write when there is nothing to save and nothing to erase.
        if (names.Length > 0 || prefStoreController.HasUsageStatistics())
            prefStoreController.SetUsageStatistic(names);
        _usedAssetsCache.Clear();
    }
}
