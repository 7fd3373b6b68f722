/*
 * Turns the time since the last collection into the idle chest's fill, its rates and its rewards.
 * The table row for the player's current cell is looked up afresh on each use, so a won cell can
 * change rates and capacity at once. Rolling and granting are left to the applier:
 * CalculateRewards must come first, because it fixes the seconds that PretakeRewards and
 * MultiplyRewards then report. Without a row, capacity, fill and rates are all 0.
 */
using Tactorix.Journey.Levels;
using Tactorix.Journey.Progress;
using Tactorix.Journey.Services;

namespace Tactorix.Journey.IdleChest;

/// <inheritdoc/>
public sealed class IdleChestController : IIdleChestController
{
    private readonly IIdleChestDataCollection _idleChestDataCollection;
    private readonly IGetIdleChestUserData _userData;
    private readonly ISetIdleChestUserData _setUserData;
    private readonly IJourneyDateTimeModule _dateTimeModule;
    private readonly IIdleChestRewardApplier _applier;
    private readonly IIdleChestConstants _idleChestConstants;
    private readonly IJourneyQuestService _questService;
    private readonly ISectorMapCellsCollection _cellsCollection;

    /// <summary>
    /// Seconds of the last roll. A claim reports these, not the clock's present value, so they
    /// match the rewards that were shown.
    /// </summary>
    private int _calcSeconds;
    private float _lastGpm, _lastXpm;

    public IdleChestController(
        IIdleChestDataCollection rows, IGetIdleChestUserData userData, ISetIdleChestUserData setUserData, IJourneyDateTimeModule clock,
        IIdleChestRewardApplier applier, IIdleChestConstants constants, IJourneyQuestService quests, ISectorMapCellsCollection cells)
    {
        _idleChestDataCollection = rows;
        _userData = userData;
        _setUserData = setUserData;
        _dateTimeModule = clock;
        _applier = applier;
        _idleChestConstants = constants;
        _questService = quests;
        _cellsCollection = cells;
        // Must follow the assignments above, since the rates are read through Row.
        _lastGpm = GetGoldPerMinute();
        _lastXpm = GetExpPerMinute();
    }

    private IIdleChestData? Row => _idleChestDataCollection.GetChestData(_userData.CurrentCell, _cellsCollection);

    private int MaxRewardTime => Row?.MaxRewardTime ?? 0;

    /// <summary>
    /// Clamped before the cast: a server clock behind the last collection gives 0, and a huge span
    /// can't overflow the int.
    /// </summary>
    private int ElapsedSeconds => (int)Math.Clamp((_dateTimeModule.ServerNow - _userData.GetLastCollectTime).TotalSeconds, 0, int.MaxValue);

    private int RewardTime => Math.Min(MaxRewardTime, ElapsedSeconds);

    public void InitIdleChest() => _setUserData.InitIdleChest();

    public void PretakeRewards(IReadOnlyList<IRewardInfo> rewards) => _applier.ClaimReward(rewards, _calcSeconds);

    public IPromise MultiplyRewards(int multiplierCount, IReadOnlyList<IRewardInfo> rewards) =>
        _applier.MultiplyClaim(multiplierCount, _calcSeconds, rewards);

    public List<IRewardInfo> CalculateRewards()
    {
        _calcSeconds = RewardTime;
        return _applier.CalculateReward(Row, _calcSeconds, getBest: false);
    }

    public (TimeSpan Filled, bool IsFull) GetChestFillingTimeSpan() => (TimeSpan.FromSeconds(RewardTime), GetFillPercent() >= 1);

    /// <summary>
    /// Uses the uncapped time: with a capacity of 100 seconds, 150 elapsed give 1.5, while
    /// RewardTime stays at 100. A capacity of 0 gives 0 instead of a division by zero.
    /// </summary>
    public float GetFillPercent() => MaxRewardTime is > 0 and var max ? (float)ElapsedSeconds / max : 0;

    public float GetGoldPerMinute() => RateOf(reward => reward is { RewardType: AbstractRewardType.Resource, InnerId: "gold" });

    public float GetExpPerMinute() => RateOf(reward => reward.RewardType == AbstractRewardType.Rank);

    public int GetDoublePrice() => _idleChestConstants.DoubleIdleChestResourceCount;

    public void HoldQuest() => _questService.Block();

    public void ReleaseQuest() => _questService.Release();

    public SectorData GetSectorData() => _cellsCollection.WithinCampaign(_userData.CurrentCell).GetSector();

    /// <summary>
    /// Reading also stores the present rate: after a rise from 2 to 3, the first call returns 2 and
    /// the next one 3.
    /// </summary>
    public float GetLastGoldPerMinute() => Interlocked.Exchange(ref _lastGpm, GetGoldPerMinute());

    public float GetLastExpPerMinute() => Interlocked.Exchange(ref _lastXpm, GetExpPerMinute());

    public TimeSpan CalculateLeftTimeToFullFill() => TimeSpan.FromSeconds(MaxRewardTime - RewardTime);

    private float RateOf(Func<IIdleChestReward, bool> isWanted) => (float)(Row?.Rewards.FirstOrDefault(isWanted)?.Quantity ?? 0);
}
