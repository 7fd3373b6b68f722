/*
 * Stores the drawn gifts, the claims and the playtime in a save bit, and reports each change as a
 * profile action. SelectRewards starts a new set, RecordPlaytime adds time to it, and ClaimReward
 * pays a gift out. Each changes the bit first and then builds and finishes its action. The bit
 * holds just the id of each rolled reward; GetReward rebuilds the object from it on demand and
 * caches it until the next draw.
 */
using Tactorix.Economy.Rewards;
using Tactorix.Net;
using Tactorix.Player.SaveBits;

namespace Tactorix.Journey.IdleRewards;

public interface IIdleRewardUserData
{
    /// <summary>The ids of the rows drawn.</summary>
    IReadOnlyList<int> CurrentRewards { get; }

    /// <summary>When they were drawn.</summary>
    DateTime RefreshTime { get; }

    /// <summary>
    /// Whole seconds recorded since the last claim or draw; the controller adds the unsent ones.
    /// </summary>
    int CurrentPlaytime { get; }

    int TotalPlaytime { get; }

    bool IsRewardClaimed(int id);

    void SelectRewards(IReadOnlyList<IIdleRewardStaticData> rows);

    /// <summary>
    /// Pays the reward and starts the current playtime over; a second claim of the same row does
    /// nothing.
    /// </summary>
    void ClaimReward(IIdleRewardStaticData row, int currentPlaytime);

    void RecordPlaytime(int seconds);

    /// <summary>For a drawn row always the same object, fixed to what was drawn.</summary>
    IReward GetReward(IIdleRewardStaticData row);
}

/// <summary>Keeps the day's draw, claims and playtime in the profile.</summary>
public sealed class IdleRewardServerUserData : IIdleRewardUserData
{
    private readonly IdleRewardsBit _bit = new();
    /// <summary>
    /// Built rewards by row id, valid for one draw.
    /// </summary>
    private readonly Dictionary<int, IReward> _rewards = [];
    private readonly IIdleRewardTimeProvider _time;

    public IdleRewardServerUserData(IIdleRewardTimeProvider time)
    {
        _time = time;
        _bit.Load();
    }

    public IReadOnlyList<int> CurrentRewards => [.. _bit.CurrentRewards.Keys];

    public DateTime RefreshTime => _bit.RefreshTime;

    public int CurrentPlaytime => _bit.CurrentPlaytime;

    public int TotalPlaytime => _bit.TotalPlaytime;

    private static ProfileHandler Profile => ProfileHandler.Instance;

    public bool IsRewardClaimed(int id) => _bit.ClaimedRewards.Contains(id);

    public void SelectRewards(IReadOnlyList<IIdleRewardStaticData> rows)
    {
        // A row may be drawn again with another roll, so rewards built for the earlier draw must
        // go.
        _rewards.Clear();
        _bit.RefreshTime = _time.ServerNow;
        _bit.CurrentPlaytime = 0;
        _bit.TotalPlaytime = 0;
        _bit.ClaimedRewards = [];
        // Maps row id to rolled reward id. Row ids must differ, as ToDictionary throws on a
        // duplicate.
        _bit.CurrentRewards = rows.ToDictionary(row => row.ID, row => NewReward(row).GetID());
        var action = Profile.InitAction(UpdateActionType.RefreshIdleRewards);
        Profile.AddData(action, "generated_rewards", _bit.CurrentRewards);
        Profile.AddData(action, "refresh_time", _bit.RefreshTime);
        Profile.FinishAction(action);
    }

    public void ClaimReward(IIdleRewardStaticData row, int currentPlaytime)
    {
        if (IsRewardClaimed(row.ID))
            return;
        _bit.ClaimedRewards.Add(row.ID);
        // The next reward's time counts from zero, while the total for the day runs on.
        _bit.CurrentPlaytime = 0;
        var action = Profile.InitAction(UpdateActionType.ClaimIdleReward);
        GetReward(row).ApplyReward(action);
        Profile.AddData(action, "reward_id", row.ID);
        Profile.AddData(action, "current_playtime", currentPlaytime);
        Profile.FinishAction(action);
    }

    public void RecordPlaytime(int seconds)
    {
        _bit.CurrentPlaytime += seconds;
        _bit.TotalPlaytime += seconds;
        var action = Profile.InitAction(UpdateActionType.ApplyPlaytime);
        Profile.AddData(action, "playtime", seconds);
        Profile.FinishAction(action);
    }

    public IReward GetReward(IIdleRewardStaticData row)
    {
        // A row outside the draw has no stored roll, so the table's own reward is returned and not
        // cached.
        if (!_bit.CurrentRewards.TryGetValue(row.ID, out var drawnId))
            return row.Reward;
        if (_rewards.TryGetValue(row.ID, out var reward))
            return reward;
        reward = NewReward(row);
        // The new clone has rolled afresh, so the id stored at the draw is put back; otherwise the
        // gift could change after a restart.
        if (reward.IsRandomReward())
            reward.ApplyRandomizedID(drawnId);
        return _rewards[row.ID] = reward;
    }

    /// <summary>The row's own reward keeps its first roll for as long as the game runs.</summary>
    private static IReward NewReward(IIdleRewardStaticData row)
    {
        // Randomize works on the clone, so the roll doesn't stick to the shared table row and each
        // draw can roll anew.
        var reward = row.Reward.Clone();
        reward.Randomize();
        return reward;
    }
}
