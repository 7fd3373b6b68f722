/*
 * Manages the limited uses of the fast rewards: what the next use yields and costs, and when the
 * uses are refilled. State and price both follow from the uses left, compared with the configured
 * number. Yield, payment and refill go through the applier, while the time of the next refill is
 * kept here and moved on by UpdateRewards.
 */
using Tactorix.Journey.IdleChest;
using Tactorix.Journey.Levels;
using Tactorix.Journey.Progress;

namespace Tactorix.Journey.FastRewards;

/// <inheritdoc/>
public sealed class FastRewardsController : IFastRewardsController
{
    private readonly ISectorMapCellsCollection _mapCellsCollection;
    private readonly IIdleChestDataCollection _idleChestDataCollection;
    private readonly IFastRewardsApplier _applier;
    private readonly IGetFastRewardsUserData _getUserData;
    private readonly IJourneyDateTimeModule _dateTimeModule;
    private readonly IFastRewardsConstants _constants;

    private DateTime _nextRefresh;

    public FastRewardsController(
        ISectorMapCellsCollection cells, IIdleChestDataCollection rows, IFastRewardsApplier applier, IGetFastRewardsUserData userData,
        IJourneyDateTimeModule clock, IFastRewardsConstants constants)
    {
        _mapCellsCollection = cells;
        _idleChestDataCollection = rows;
        _applier = applier;
        _getUserData = userData;
        _dateTimeModule = clock;
        _constants = constants;
        // Must precede UpdateRewards, which compares this time with the server's and so makes up
        // at once for a refill that is already due.
        _nextRefresh = NextRefresh();
        UpdateRewards();
    }

    /// <summary>Negative when the daily number was lowered since the last refill.</summary>
    private int UsedToday => _constants.FastRewardsCount - FastRewardsCount();

    /// <summary>
    /// With 3 uses a day, 3 left is free, 2 or 1 left is priced and 0 left is unavailable.
    /// </summary>
    public FastRewardsState GetRewardsState() =>
        FastRewardsCount() <= 0 ? FastRewardsState.Unavailable : UsedToday <= 0 ? FastRewardsState.Free : FastRewardsState.Priced;

    public List<IRewardInfo> CalculateRewards(bool forShowingHighestRarities) => _applier.CalculateRewards(
        _idleChestDataCollection.GetChestData(_getUserData.CurrentCell, _mapCellsCollection),
        _constants.FastRewardsHours * (int)TimeSpan.SecondsPerHour, forShowingHighestRarities);

    public int FastRewardsCount() => _getUserData.FastRewardsCount();

    public TimeSpan GetLeftTime() => (_nextRefresh - _dateTimeModule.ServerNow).OrZero();

    /// <summary>
    /// The price is taken at the moment of the call. With prices 50 and 80, it is 0 before the
    /// first use, 50 after one and 80 after two or more.
    /// </summary>
    public IPromise<bool> CollectRewards(IReadOnlyList<IRewardInfo> rewards) => _applier.CollectRewards(rewards, GemPrice());

    // Uses beyond the end of the price list cost its last price.
    public int GemPrice() => _constants.FastRewardsGemPrices.Take(UsedToday).LastOrDefault();

    public bool UpdateRewards()
    {
        if (_nextRefresh > _dateTimeModule.ServerNow)
            return false;
        _applier.UpdateRewards();
        _nextRefresh = NextRefresh();
        return true;
    }

    private DateTime NextRefresh()
    {
        var last = _getUserData.FastRewardsRefreshTime();
        var time = _constants.FastRewardsRefreshTime;
        // With a refresh time of 05:00, a last refill at 03:00 gives 05:00 the same day, and one
        // at 05:00 or later gives 05:00 the next day. Without any refill so far the minimum date
        // stays, so one is due immediately.
        return last == DateTime.MinValue ? last : last.Date.Add(time).AddDays(last.TimeOfDay >= time ? 1 : 0);
    }
}
