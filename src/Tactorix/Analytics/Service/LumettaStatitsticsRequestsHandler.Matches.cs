/*
 * Turns what happens in matches, the tutorial and the session into requests to the analytics
 * service. The methods share one path: drop an event that lacks its data, build the record, wrap
 * it as the single element of an array where the route takes that form, and hand it to Send. The
 * answer comes to a callback, mostly one made by Logged, which only writes the outcome to the log.
 * The ids of outside services differ, as their callback also sets a flag on the environment
 * module. Connection times are sorted and reduced to percentiles before they go out.
 */
using System.Text.Json.Serialization;
using Tactorix.Match;
using Tactorix.Match.Transport;
using Tactorix.Meta.Tutorial;
using Tactorix.Net;
using Tactorix.Player;
using Tactorix.Player.Identity;

namespace Tactorix.Analytics.Service;

/// <summary>
/// The converter writes the member's name, "start" or "finish", and not its number, so renaming a
/// member changes the JSON.
/// </summary>
[JsonConverter(typeof(JsonStringEnumConverter<PlayerMatchStatisticStatus>))]
public enum PlayerMatchStatisticStatus
{
    start = 0,
    finish = 1,
}

// The events of matches and of the session.
public sealed partial class LumettaStatitsticsRequestsHandler
{
    /// <summary>The mean of the two values next to the percentile's position, without weights.</summary>
    /// <param name="data">Sorted, the smallest first; not empty.</param>
    public static double CalculatePercentileForConnectionData(List<double> data, int percentile)
    {
        // Clamping keeps the position inside the list, so 120 counts as 100 and gives the last
        // value. With four values, 75 gives 0.75 * 3 = 2.25, and the result is the mean of data[2]
        // and data[3]. At a whole position both indexes are equal and the value itself comes back.
        // An empty list makes the indexer throw.
        var position = Math.Clamp(percentile, 0, 100) / 100.0 * (data.Count - 1);
        return (data[(int)Math.Floor(position)] + data[(int)Math.Ceiling(position)]) / 2;
    }

    /// <summary>
    /// An empty value is logged but not sent. No callback is passed, so the outcome of the request
    /// is not logged here.
    /// </summary>
    public void SendPlayerTutorData(DateTime dataTime, string? eventValue)
    {
        Log.Info($"[Statistics] SendPlayerTutorData to statistic: {dataTime} {eventValue}");
        if (!string.IsNullOrEmpty(eventValue))
            Send("v2/profiles/tactorix/profile_dynamics", Wrap(new PlayerInnerTutorData(dataTime, eventValue)));
    }

    public void SendPlayerMatch(
        DateTime dateTime, string matchId, PlayerMatchStatisticStatus status, int playerPlace, IModeDataProvider modeDataProvider,
        IParticipantsContainer participantsContainer, FameChangeData fameChangeData)
    {
        // Without a local participant there is nobody to report on, and the match is skipped
        // silently.
        if (participantsContainer.GetLocalParticipantController() is not { } local)
            return;
        var match = new PlayerMatchStatisticData(
            dateTime, matchId, status, playerPlace, modeDataProvider.GetId(), local.GetParticipant(), local.IsLocal(), fameChangeData);
        Send("v2/matches/tactorix/tactorix_match", Wrap(match), Logged("SendMatchData"));
    }

    public void SendPlayerBattle(
        DateTime time, string battleId, string matchId, int round, IParticipant? player,
        IParticipant? opponent, string winnerId, DateTime startTime, bool isReconnected)
    {
        if (player == null || opponent == null)
            return;
        var battle = new PlayerStatisticBattleData(time, battleId, matchId, round, player, opponent, winnerId, startTime, isReconnected);
        Send("v2/battles/tactorix/tactorix_battle", Wrap(battle), Logged("SendBattleData"));
    }

    public void SendCreativeStats(string creativeMode, int creativeLevel, PuzzleAction action) =>
        Send(
            "v2/matches/tactorix/creatives",
            Wrap(new CreativeStatsData(creativeMode, creativeLevel, action.ToString(), Env)), Logged("SendCreativeStats"));

    /// <summary>
    /// Sorts the caller's lists in place, so their order of arrival is lost after this call.
    /// </summary>
    public void SendPlayerConnectionStats(string matchId, IReadOnlyDictionary<SocketsClientServerEvents, List<double>> requestInfo)
    {
        var pings = new Dictionary<string, ActionConnectionData>();
        foreach (var (request, times) in requestInfo)
        {
            // A request without times has no percentiles, and building its record would throw on
            // the empty list. When every request is skipped, the event still goes out with an
            // empty map.
            if (times is not { Count: > 0 })
                continue;
            times.Sort();
            pings[request.ToString()] = new(times);
        }
        Send("v2/matches/tactorix/connection_stats", Wrap(new MatchConnectionData(matchId, pings, Env)), Logged("SendConnectionData"));
    }

    /// <summary>Sends the player's ids with outside services. The profile notes it once the service has them.</summary>
    public void SendPlayerForeginInfo(string appsId, string adverId, string idfl, string apsData, string UtmData)
    {
        // One id that is not empty is enough to send all five. This body goes out bare, without
        // the array that Wrap adds.
        string[] ids = [appsId, adverId, idfl, apsData, UtmData];
        Log.Info("[Statistics] SendPlayerForeginInfo to statistic: " + string.Join(' ', ids));
        if (!ids.All(string.IsNullOrEmpty))
            Send(
                "v2/profiles/tactorix/foreign_data",
                new PlayerForeginInfo(appsId, adverId, idfl, apsData, UtmData, Env), OnSendPlayerForeginInfo);
    }

    /// <summary>Counts who wanted to play while the server was closed. The service keeps only a hash of the id.</summary>
    public void SendLoginIdOnMaintenance(string loginId) =>
        Send(MaintenancePath, new MaintenancePlayerData(loginId, Env), Logged("SendLoginIdOnMaintenance"));

    /// <param name="time">Seconds.</param>
    public void SendGameLoadTime(float time) =>
        Send("v2/maintenance/tactorix/load_time", new GameLoadTimeData(time, Env), Logged("OnSendGameLoadTime"));

    /// <summary>
    /// Logs failures only; a success leaves no line.
    /// </summary>
    public void SendConversionValue(int conversionValue, string? currency = null, float price = 0) =>
        Send(
            "skan/tactorix/conversion", Wrap(new SkanConversionData(conversionValue, currency, price)),
            Logged("SendConversionValue", logsSuccess: false));

    private static void OnSendPlayerForeginInfo(MvlError error)
    {
        var line = $"[Statistics] OnSendPlayerForeginInfo {error}";
        Log.Info(line);
        if (!error.noError)
            return;
        // Set only after an answer without an error, so a failed request leaves the flag as it
        // was.
        EnvironmentModule.instance.StatisticIsSynchronized = true;
        Log.Info(line);
    }
}
