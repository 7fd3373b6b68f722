/*
 * Collects looked-up text keys and posts them as one MessagePack request. Keys gather in
 * LocaleStatistics until TrySendUsages finds the interval over and takes them; an empty set sends
 * nothing.
 */
using Tactorix.Net;
using Tactorix.Serialization;
using Tactorix.Startup;

namespace Tactorix.Config.Texts;

/// <summary>Reports the used keys to the text service when the game quits.</summary>
public sealed class LocaleStatisticsHandler : MvlHandler<LocaleStatisticsHandler>
{
    /// <summary>
    /// Copies its switch and interval from InfraConstants when made, so a handler created before
    /// that table is loaded never records a key.
    /// </summary>
    private readonly LocaleStatistics _statistics = new();
    private readonly string _sendStatsUrl = Locator.GetService<IServerState>()?.GetLocalizationHost() + "tactorix/save_stats";

    public override bool CanIgnoreUrlError(string url) => url == _sendStatsUrl;

    public void TrackKeyUsages(string key) => _statistics.TrackKeyUsage(key);

    /// <summary>Sends the keys when the interval since that time has passed.</summary>
    public void TrySendUsages(DateTime startingTime)
    {
        // With a start of 12:00 and an interval of 10 minutes, a call at 12:09 does nothing and
        // one at 12:10 goes on.
        if (startingTime + _statistics.GetInterval() > DateTimeModule.ServerNow)
            return;
        var keys = _statistics.TakeUsages();
        if (keys.Count > 0)
            SendStatistics(keys);
    }

    private void SendStatistics(IReadOnlyCollection<string> keys) => SendRequest<SendStatisticsRequest, SendStatisticsResponse>(
        _sendStatsUrl,
        (error, response) =>
        {
            if (error.noError && response?.result?.saving_stats == true)
                _statistics.ClearUsages();
        },
        new()
        {
            stats_keys = keys,
            state = Locator.GetService<IServerState>()?.GetLocalizationState(),
            client_version = Locator.GetService<IServerState>()?.ClientVersion,
        },
        SerializerType.MSGPACK,
        "POST");
}
