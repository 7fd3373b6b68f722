using System.Globalization;

namespace Tactorix.Assets.Packages;

/// <summary>Stores the statistics of used packages between two starts.</summary>
public interface IAssetBundlesPrefStoreController
{
    /// <summary>Time of the last report. If none is stored or it cannot be read, the current time is stored and returned.</summary>
    DateTime GetLastSendToStatisticTime(DateTime serverNow, string format);

    void SetLastSendToStatisticTime(DateTime time, string format);

    bool HasUsageStatistics();

    string GetUsageStatistics();

    void SetUsageStatistic(string data);
}

/// <inheritdoc/>
public sealed class AssetBundlesPrefStoreController : IAssetBundlesPrefStoreController
{
    private const string TimePrefsKey = "ASSETS_LAST_SEND_TIME", AssetsUsedStatisticPrefsKey = "ASSETS_STATISTIC_KEY";

    public DateTime GetLastSendToStatisticTime(DateTime serverNow, string format)
    {
        if (DateTime.TryParseExact(
            Preferences.GetString(TimePrefsKey), format, CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind, out var time))
            return time;
        SetLastSendToStatisticTime(serverNow, format);
        return serverNow;
    }

    public void SetLastSendToStatisticTime(DateTime time, string format) =>
        Set(TimePrefsKey, time.ToString(format, CultureInfo.InvariantCulture));

    public bool HasUsageStatistics() => Preferences.Has(AssetsUsedStatisticPrefsKey);

    public string GetUsageStatistics() => Preferences.GetString(AssetsUsedStatisticPrefsKey);

    public void SetUsageStatistic(string data) => Set(AssetsUsedStatisticPrefsKey, data);

    private static void Set(string key, string value)
    {
        Preferences.SetString(key, value);
        Preferences.Save();
    }
}
