/*
 * Checks when the names of used packages are sent, with the test class itself as clock, settings
 * and server. Each Leave is one run of the game: a new controller registers names and is paused,
 * so only the stored preferences connect the runs.
 */
using Tactorix.Assets.Packages;

namespace Tactorix.Tests.Assets;

public sealed class UsedPackageTests
    : GameTest, IAssetBundlesStatisticServerHandler, IAssetsBundleManagerConstants, IAssetBundlesManagerDateTimeModule
{
    private readonly List<string> _sent = [];

    public DateTime ServerNow { get; private set; } = new(2026, 1, 1, 12, 0, 0, DateTimeKind.Utc);
    public string DateTimeFormat => DateTimeModule.DefaultDateTimeFormat;
    public bool IsInited => true;
    public bool assetBundlesStatisticsIsEnabled => true;
    public int assetBundlesStatisticsSendDelay => 60;
    public int assetBundlesStatisticsDataIsActualTime => 600;
    public int AssetBundleLoadTimeout => 0;
    public int AssetBundleLoadRetryAttempts => 0;
    public float AssetBundleLoadRetryDelay => 0;
    public int MaxCountTogetherLoadedAssets => 0;
    public int CountTogetherLoadedAssetsInBackground => 0;

    /// <summary>
    /// Sorted, because the order in which the names arrive isn't part of the test.
    /// </summary>
    void IAssetBundlesStatisticServerHandler.SendUsedAssetsStatistic(List<string> assets) => _sent.Add(string.Join(' ', assets.Order()));

    [Fact]
    public void Names_are_kept_until_it_is_time_to_send_them()
    {
        Preferences.SetString("ASSETS_LAST_SEND_TIME", "01.01.2026"); // written by an older version, in the device's own form
        Leave("one", "two", "one");
        Assert.Empty(_sent);
        ServerNow = ServerNow.AddSeconds(61);
        Leave("three"); // also after a restart
        ServerNow = ServerNow.AddSeconds(30);
        Leave("four");
        ServerNow = ServerNow.AddSeconds(601);
        Leave("five"); // the fourth has become too old
        // At 61 s the delay of 60 is over, and "one" is sent once despite two uses. "four" comes
        // 30 s later, too early to send, and is 601 s old at the next run, past the limit of 600.
        Assert.Equal(["one three two", "five"], _sent);
    }

    private void Leave(params string[] opened)
    {
        var statistics = new AssetBundlesUsedStatisticController(this, new AssetBundlesPrefStoreController(), this, this);
        foreach (var name in opened)
            statistics.RegisterInStatistic(name);
        statistics.ApplicationPauseAction();
    }
}
