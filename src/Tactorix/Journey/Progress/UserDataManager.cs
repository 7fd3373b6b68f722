/*
 * Holds the player's campaign position, idle chest and fast rewards in one record and reports
 * changes to the profile as update actions. The methods that report change the record first and
 * then call Send, whose callback reads the changed properties back, so that order decides which
 * values are sent. Rewards, gem costs and quest signals are applied inside the same callback, and
 * so are dropped with it when the record is broken. LeaveMissingSector and SetCollectTime change
 * memory only.
 */
using Tactorix.Journey.Levels;
using Tactorix.Journey.Services;
using Tactorix.Journey.Trophies;
using Tactorix.Net;

namespace Tactorix.Journey.Progress;

/// <summary>The only way to the <see cref="JourneyBit"/>: each change is made in memory and sent as an update action.</summary>
public sealed class UserDataManager : IGetSectorUserData, ISetSectorUserData, IGetStartFightData, ISetStartFightData,
    ISetIdleChestUserData, IGetIdleChestUserData, IGetFastRewardsUserData, ISetFastRewardsUserData
{
    private readonly JourneyBit _bit = new();
    private readonly IProfileHandler _profile = JourneyServices.Required<IProfileHandler>();
    private readonly IJourneyResourceUserData _resources;
    private readonly IFastRewardsConstants _constants;
    private readonly IJourneyQuestService _quests;
    private readonly IJourneyDateTimeModule _clock;
    private readonly ITrophyGetUserData _trophy;
    private readonly bool _isBroken;

    public UserDataManager(
        IJourneyResourceUserData resources, IFastRewardsConstants constants,
        IJourneyQuestService quests, IJourneyDateTimeModule clock, ITrophyGetUserData trophy)
    {
        _resources = resources;
        _constants = constants;
        _quests = quests;
        _clock = clock;
        _trophy = trophy;
        _bit.Load();
        // Must follow Load. A record that comes up new although the profile holds saved text under
        // its name was not read properly; a real first-time player has no such text and is not
        // broken.
        _isBroken = _bit.IsNew && !string.IsNullOrWhiteSpace(_profile.GetSaveBit(_bit.name));
        if (_isBroken)
            trophy.Freeze();
    }

    public int CellDialogShown => _bit.CellDialogShown;

    public Cell CurrentCell => _bit.CurrentCell;

    public SectorData CurrentSector => CurrentCell.GetSector();

    public int BeatenCount => _bit.LevelsCompleted;

    public DateTime GetLastCollectTime => _bit.LastIdleChestClaimTime;

    public int FastRewardsCount() => _bit.FastRewardsCount;

    public DateTime FastRewardsRefreshTime() => _bit.FastRewardsRefreshDate;

    /// <summary>Moves a player whose sector has left the campaign to the next island, or to the end.</summary>
    internal void LeaveMissingSector(ISectorMapCellsCollection cells)
    {
        // An empty campaign, or a sector that still has cells, leaves the position alone. Past the
        // end, the step is taken from the last cell; otherwise it spans the sector count of the
        // current island.
        if (cells.Cells is [.., var last] && cells.GetCellCountSector(CurrentCell.Island, CurrentCell.Sector) == 0)
            _bit.CurrentCell = cells.IsOutOfCells(CurrentCell)
                ? cells.GetNextCell(last.ToCell(), 1)
                : cells.GetNextCell(CurrentCell, 0, cells.SectorCountInIsland(CurrentCell.Island));
    }

    public void ChangeCurrentCell(Cell cell, IEnumerable<IRewardInfo>? rewards)
    {
        // Kept before the position is overwritten, because the KillJourneyBoss signal needs the
        // beaten cell while AddCell reads the new one.
        var won = CurrentCell;
        _bit.CurrentCell = cell;
        // Raised before Send so that the action carries the new total: the fifth win sends 5, not
        // 4.
        _bit.LevelsCompleted++;
        Send(UpdateActionType.JourneyLevelComplete, action =>
        {
            // A win without rewards still has to be sent, so null counts as an empty list.
            Apply(rewards ?? [], action);
            AddCell(action, "new_");
            _profile.AddData(action, "levels_completed", BeatenCount);
            _quests.RiseSignal(AbstractQuestType.KillBossCount, action, null, 1);
            _quests.RiseSignal(AbstractQuestType.PlayJourney, action, null, 1);
            _quests.RiseSignal(AbstractQuestType.KillJourneyBoss, action, won, 1);
            _profile.AddData(action, "trophy_progress", _trophy.CurrentProgress());
        });
    }

    public void SetCellDialogShown(int dialogId)
    {
        // Repeating the last id sends no action.
        if (dialogId == CellDialogShown)
            return;
        _bit.CellDialogShown = dialogId;
        Send(UpdateActionType.ShowJourneyDialog, action => _profile.AddData(action, "dialog_id", dialogId));
    }

    public void InitIdleChest()
    {
        // The flag lets this run once for a record; a second run would restart the chest's clock
        // and refill the fast rewards.
        if (_bit.IdleChestInited)
            return;
        _bit.IdleChestInited = true;
        _bit.LastIdleChestClaimTime = _clock.ServerNow;
        _bit.FastRewardsCount = _constants.FastRewardsCount;
        Send(UpdateActionType.InitIdleChest, action =>
        {
            _profile.AddData(action, "start_idle_chest_dt", GetLastCollectTime);
            _profile.AddData(action, "fast_rewards_count", FastRewardsCount());
        });
    }

    public void SetCollectTime(DateTime dateTime) => _bit.LastIdleChestClaimTime = dateTime;

    public void CollectIdleChest(bool doubleClaim, Cell currentCell, IEnumerable<IRewardInfo> monsterRewards, int seconds, bool isMaxTime)
    {
        // A full chest restarts its clock now. Otherwise the clock moves on by just the paid
        // seconds, so the rest counts towards the next claim: last claim 10:00:00, 3600 seconds
        // paid at 11:00:40, new time 11:00:00, 40 seconds kept.
        SetCollectTime(isMaxTime ? _clock.ServerNow : GetLastCollectTime.AddSeconds(seconds));
        Send(UpdateActionType.ClaimIdleChest, action =>
        {
            Apply(monsterRewards, action);
            AddCell(action);
            _profile.AddData(action, "claimed_dt", GetLastCollectTime);
            _profile.AddData(action, "seconds", seconds);
            _quests.RiseSignal(AbstractQuestType.IdleChestClaim, action, null, 1);
        });
    }

    public void CollectFastRewards(IEnumerable<IRewardInfo> rewards, int gemCost)
    {
        // Lowered before Send, so with 2 left the action reports 1. The caller has to make sure
        // that one is left.
        _bit.FastRewardsCount--;
        Send(UpdateActionType.ClaimFastRewards, action =>
        {
            // Zero means a free claim, for which no spending is recorded.
            if (gemCost != 0)
                _resources.SpendResource(AbstractResource.Gems, gemCost, action);
            AddCell(action);
            _profile.AddData(action, "fast_rewards_count", FastRewardsCount());
            Apply(rewards, action);
            _quests.RiseSignal(AbstractQuestType.FastRewardsClaim, action, null, 1);
            _quests.RiseSignal(AbstractQuestType.IdleChestClaim, action, null, 1);
        });
    }

    public void UpdateFastRewards()
    {
        // Sets the count and does not add to it: 1 left over with a constant of 3 gives 3.
        _bit.FastRewardsCount = _constants.FastRewardsCount;
        _bit.FastRewardsRefreshDate = _clock.ServerNow;
        Send(UpdateActionType.RefreshFastRewards, action =>
        {
            _profile.AddData(action, "fast_rewards_count", FastRewardsCount());
            _profile.AddData(action, "fast_rewards_refresh_dt", FastRewardsRefreshTime());
        });
    }

    private static void Apply(IEnumerable<IRewardInfo> rewards, ProfileUpdateData action)
    {
        // Just the AbstractRewardInfo items carry a reward to apply; other kinds are passed over
        // without an error.
        foreach (var info in rewards.OfType<AbstractRewardInfo>())
            info.Reward.ApplyReward(action);
    }

    private void AddCell(ProfileUpdateData action, string prefix = "")
    {
        // Reads the position at the time of the call, so a caller that moves the player must do so
        // first.
        _profile.AddData(action, prefix + "island", CurrentCell.Island);
        _profile.AddData(action, prefix + "sector", CurrentCell.Sector);
        _profile.AddData(action, prefix + "level", CurrentCell.Id);
    }

    /// <summary>
    /// With a broken record nothing is sent or paid: the defaults in memory would overwrite progress that support can still restore.
    /// </summary>
    private void Send(UpdateActionType type, Action<ProfileUpdateData> fill)
    {
        // The callback is skipped as a whole, but the caller's change to the record in memory has
        // already been made.
        if (_isBroken)
            return;
        _bit.NoteSent(_clock.ServerNow);
        var action = _profile.InitAction(type);
        // Runs at once, between InitAction and FinishAction; data for the action must be added in
        // here.
        fill(action);
        _profile.FinishAction(action);
    }
}
