using Tactorix.Battle.Data.Modes;
using Tactorix.Config.GameConstants;
using Tactorix.Meta.Hub;
using Tactorix.Net;

namespace Tactorix.Player.Leagues;

// The modes that the player has unlocked, and the number of matches played in each.
public sealed partial class LeagueModule
{
    /// <summary>A new record for a mode that was never played.</summary>
    public ModeMatchesInfo GetModeMatchesInfo(ModeType modeType) =>
        _playerLeagueData?.match_counter.GetValueOrDefault((int)modeType) ?? new();

    public int GetMatchesPlayed(ModeType modeType) => _playerLeagueData?.match_counter.GetValueOrDefault((int)modeType)?.total_matches ?? 0;

    /// <summary>Opens a mode for good, with its reward. Does nothing while its conditions are not met.</summary>
    public void UnlockMode(ModeType modeType)
    {
        if (GameModeUtils.ModeIsLocked(modeType) || GetModeMatchesInfo(modeType).is_unlocked)
            return;
        Kept(modeType).is_unlocked = true;
        var action = Profile.InitAction(UpdateActionType.UnlockMatchModeTypes);
        Profile.AddData(action, "mode_type_ids", (int[])[(int)modeType]);
        foreach (var reward in Constants.GetUnlockedModeRewards(modeType))
            reward.ApplyReward(action);
        Profile.FinishAction(action);
    }

    /// <summary>Counts a match here only.</summary>
    public void IncrementTotalMatches(ModeType modeType) => Kept(modeType).total_matches++;

    private ModeMatchesInfo Kept(ModeType modeType)
    {
        var modes = (_playerLeagueData ??= new() { league = CurLeagueNum, fame = leaguePoints }).match_counter;
        if (!modes.TryGetValue((int)modeType, out var mode))
            modes[(int)modeType] = mode = new();
        return mode;
    }
}
