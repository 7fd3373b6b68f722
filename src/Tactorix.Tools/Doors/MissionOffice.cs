using System.Globalization;
using Tactorix.Config.GameConstants;
using Tactorix.Meta.Quests.Missions;
using Tactorix.Net;
using Tactorix.Net.Matches;

namespace Tactorix.Tools.Doors;

/// <summary>
/// Draws missions in memory, for previews and tests: as many as the player's rank has, and new ones at the refresh hours. Started ones stay
/// until they are collected. The player's progress is read from the client's module, where a game server would use the profile.
/// </summary>
internal sealed class MissionOffice : IMissionServer
{
    private readonly Random _chance = new(1);
    private List<CurrentMission> _offered = [];
    private DateTime _dealt;
    private int _ids;

    private static DateTime Now => DateTimeModule.ServerNow;

    /// <summary>The last hour at which missions were to refresh.</summary>
    private static DateTime LastRefresh =>
        Constants.missionUpdateTime
            .SelectMany(time => new[] { Now.Date + time, Now.Date.AddDays(-1) + time })
            .Where(time => time <= Now)
            .Append(DateTime.MinValue).Max();

    public void Ask<TRequest, TResponse>(string path, TRequest body, Action<MvlError, TResponse?> onCompleted)
        where TResponse : class
    {
        var player = MissionModule.instance;
        var isForced = body is MissionHandler.ForcedUpdateMissions { force: true };
        var isNew = isForced || _dealt == default || _dealt < LastRefresh;
        if (isNew)
            Deal(player);
        var started = player.currentMissions.FindAll(mission => mission.state == MissionState.started);
        if (player.missionsLoaded && !isNew)
            _offered.RemoveAll(mission =>
                !player.currentMissions.Exists(known => known.uid == mission.uid && known.state == MissionState.generated));
        var answer = new MissionList(
            new() { rank = player.Rank, exp = player.CurrentExp, last_missions_generated = _dealt }, [.. started, .. _offered]);
        onCompleted(MvlError.Success, MyUtil.JsonStringToObject<TResponse>(MyUtil.ToJson(answer)));
    }

    private sealed record MissionList(PlayerMissionInfo player_mission, List<CurrentMission> missions);

    private void Deal(MissionModule player)
    {
        _dealt = Now;
        var rank = MissionRankDataHelper.GetRank(player.Rank)!;
        _offered = [];
        foreach (var (rarity, count) in rank.mission_rarities.Zip(rank.max_mission_count))
        {
            var missions = MissionDataHelper.All.Where(mission => mission.mission_rarity == rarity && mission.IsUnlocked).ToArray();
            _chance.Shuffle(missions);
            _offered.AddRange(missions.Take(count).Select(mission => new CurrentMission
            {
                uid = "m" + (++_ids).ToString(CultureInfo.InvariantCulture),
                mission_id = mission.mission_id, state = MissionState.generated,
            }));
        }
    }
}
