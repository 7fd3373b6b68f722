using Tactorix.Economy.Rewards;
using Tactorix.Net;
using Tactorix.Net.Matches;
using Tactorix.Player;

namespace Tactorix.Meta.Quests.Missions;

/// <summary>The missions that monsters can be sent on, and the player's mission rank. The server draws the missions.</summary>
public sealed class MissionModule : PlayerModule<MissionModule>
{
    private PlayerMissionInfo playerInfo = new();

    public List<CurrentMission> currentMissions { get; private set; } = [];

    /// <summary>The server has answered once.</summary>
    public bool missionsLoaded { get; private set; }

    public int Rank => missionsLoaded ? playerInfo.rank : 1;

    public int CurrentExp => missionsLoaded ? playerInfo.exp : 0;

    /// <summary>The experience that leads to the next rank; the largest number for a rank that the table lacks.</summary>
    public int RequiredExp => MissionRankDataHelper.GetRank(Rank)?.required_exp ?? int.MaxValue;

    public static bool IsComplete(CurrentMission mission) =>
        mission.state == MissionState.started && MissionDataHelper.GetMission(mission.mission_id) is { } data
        && (DateTimeModule.ServerNow - mission.started_on).TotalSeconds >= data.mission_time;

    public bool IsOnMission(int monster_id) =>
        currentMissions.Exists(mission => mission.state == MissionState.started && mission.monsters.Contains(monster_id));

    /// <param name="forced">Asks for new missions before their time.</param>
    public void UpdateMissions(Action? onComplete = null, bool forced = false) => MissionHandler.Instance.GetMissions(
        forced, info => playerInfo = info, missions => currentMissions = [.. missions],
        () =>
        {
            missionsLoaded = true;
            onComplete?.Invoke();
        });

    /// <param name="monsters">In the order of the slots.</param>
    public void StartMission(string mission_uid, List<int> monsters, Action? onMissionStarted = null)
    {
        var (action, now) = (Profile.InitAction(UpdateActionType.StartMission), DateTimeModule.ServerNow);
        Profile.AddInfo(action, "mission_uid", mission_uid);
        Profile.AddData(action, "monster_ids", monsters);
        Profile.AddData(action, "started_on", now);
        Profile.FinishAction(action);
        if (currentMissions.Find(mission => mission.uid == mission_uid) is { } started)
        {
            started.state = MissionState.started;
            started.started_on = now;
            started.monsters = monsters;
        }
        onMissionStarted?.Invoke();
    }

    /// <summary>Collects a complete mission.</summary>
    public void FinishMission(CurrentMission mission, List<IReward> rewards)
    {
        var action = Profile.InitAction(UpdateActionType.FinishMission);
        Profile.AddData(action, "mission_uid", mission.uid);
        rewards.ForEach(reward => reward.ApplyReward(action));
        Profile.FinishAction(action);
        playerInfo.exp += MissionDataHelper.GetMission(mission.mission_id)?.reward_exp ?? 0;
        RaiseRank();
        currentMissions.Remove(mission);
    }

    protected override void Init()
    {
    }

    /// <summary>Several ranks may be gained at once. In the last rank the experience stays at its maximum.</summary>
    private void RaiseRank()
    {
        while (playerInfo.exp >= RequiredExp)
        {
            if (MissionRankDataHelper.GetRank(playerInfo.rank + 1) == null)
            {
                playerInfo.exp = RequiredExp;
                return;
            }
            playerInfo.exp -= RequiredExp;
            playerInfo.rank++;
        }
    }
}
