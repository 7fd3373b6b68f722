/*
 * Keeps the count of free multichest cards and refills it by the server's clock. CheckRefresh adds
 * what is due and, if the stock is still short, WaitForNextRefresh sets a timer that calls
 * CheckRefresh again. A full stock has no need of a timer; ApplyFreeRewards starts the clock when
 * spending takes it below the maximum. Changes of the count go to the saved bit and into a profile
 * action, then raise OnUpdated.
 */
using Tactorix.Config.GameConstants;
using Tactorix.Config.Notifications;
using Tactorix.Meta.Hub;
using Tactorix.Net;
using Tactorix.Player;
using Tactorix.Player.SaveBits;

namespace Tactorix.Economy.Rewards;

/// <summary>The player's stock of free cards: refilled completely at a fixed time of day, and by single cards in between.</summary>
public sealed class MultichestCounterModule : PlayerModule<MultichestCounterModule>, IMultichestCounter
{
    private const int RequiredIncreaseForNotification = 5;

    private readonly MultichestCounterBit _bit = new();
    private readonly TimeHelper _timeHelper = new();

    private ITimeHelperEntry? _wait;

    public event Action? OnUpdated;

    private static IMultichestCounterConstants Rules =>
        PvpConstantsDataHelper.GetMultichestCounterConstants()
        ?? throw new InvalidOperationException("The rules of the cards are not loaded yet");

    private int Missing => Rules.MultichestCounterMax - _bit.CurrentCardCount;

    /// <summary>
    /// The stock may lie above the maximum, so zero or less missing counts as full.
    /// </summary>
    private bool IsFull => Missing <= 0;

    public IMultichestCounterConstants GetConstants() => Rules;

    public int GetCurrentCounter() => _bit.CurrentCardCount;

    public DateTime GetNextIncrementTime() => _bit.LastRefreshTime.AddSeconds(Rules.MultichestCounterIncreaseInterval);

    /// <summary>
    /// The first refresh hour after the last refresh. With hour 6, 05:00 plus 18 hours is still the
    /// same day and gives 06:00 that day; 07:00 plus 18 hours is 01:00 the next day and gives 06:00
    /// then.
    /// </summary>
    public DateTime GetNextRefreshTime() =>
        _bit.LastRefreshTime.AddHours(24 - Rules.MultichestCounterRefreshTime).Date.AddHours(Rules.MultichestCounterRefreshTime);

    /// <summary>
    /// Writes into the caller's action, which the caller has to finish. Taking more than the stock
    /// throws before anything is changed.
    /// </summary>
    public void ApplyFreeRewards(int count, ProfileUpdateData action)
    {
        if (count == 0)
            return;
        if (count > _bit.CurrentCardCount)
            throw new InvalidOperationException($"Reward count {count} > {_bit.CurrentCardCount} counter!");
        var wasFull = IsFull;
        _bit.CurrentCardCount -= count;
        // Only the step from full to short restarts the clock. A stock already short keeps its
        // running interval, and with a maximum of 10, going from 12 to 11 starts nothing.
        if (wasFull && !IsFull)
        {
            SetLastRefresh(DateTimeModule.ServerNow, action);
            WaitForNextRefresh();
        }
        Profile.SyncMultichestCounter(action);
        OnUpdated?.Invoke();
    }

    public void IncreaseCurrentMultiChestCounter(ProfileUpdateData action)
    {
        // Adds a whole set on top of what is there, even past the maximum.
        _bit.CurrentCardCount += Rules.MultichestCounterMax;
        Profile.SyncMultichestCounter(action);
        OnUpdated?.Invoke();
    }

    void IMultichestCounter.Reset() => OnReset();

    protected override void Init()
    {
        _bit.Load();
        // Needs the loaded bit, and brings the stock up to date for the time the player was away.
        CheckRefresh();
        if (Locator.GetService<INotificationManager>() is not { } notifications)
            return;
        if (Rules.UsePartialRefresh)
            notifications.AddNotificationFunction(NotificationsName.multichest_counter_increase, GetIncreaseNotificationTimes);
        notifications.AddNotificationFunction(NotificationsName.multichest_counter_refresh, GetRefreshNotificationTimes);
    }

    protected override void OnReset() => _wait?.Stop();

    /// <summary>When a few cards will have come in, unless the full refill comes first.</summary>
    private List<DateTime> GetIncreaseNotificationTimes(DateTime limit)
    {
        if (IsFull)
            return [];
        var time = WhenRefilledBy(Math.Min(RequiredIncreaseForNotification, Missing));
        return time < limit && !(Rules.UseFullRefresh && GetNextRefreshTime() < time) ? [time] : [];
    }

    /// <summary>When the stock will be full again.</summary>
    private List<DateTime> GetRefreshNotificationTimes(DateTime limit)
    {
        if (IsFull)
            return [];
        if (Rules.UseFullRefresh && GetNextRefreshTime() < limit)
            return [GetNextRefreshTime()];
        return Rules.UsePartialRefresh && WhenRefilledBy(Missing) < limit ? [WhenRefilledBy(Missing)] : [];
    }

    private DateTime WhenRefilledBy(int cards) =>
        _bit.LastRefreshTime.AddSeconds((double)(cards / Rules.MultichestCounterIncrease) * Rules.MultichestCounterIncreaseInterval);

    private void CheckRefresh()
    {
        _wait = null;
        if (IsFull || ProfileHandler.IsStopped)
            return;
        // A player without any refresh time yet gets a full set even where full refreshes are
        // switched off.
        var (now, isNew) = (DateTimeModule.ServerNow, _bit.LastRefreshTime == DateTime.MinValue);
        if ((Rules.UseFullRefresh || isNew) && now > GetNextRefreshTime())
            Refill(Rules.MultichestCounterMax, now);
        else if (Rules.UsePartialRefresh && now > GetNextIncrementTime())
        {
            // Time towards the next card is kept.
            var cards = (int)((now - _bit.LastRefreshTime).TotalSeconds / Rules.MultichestCounterIncreaseInterval);
            Refill(
                Math.Min(Rules.MultichestCounterMax, _bit.CurrentCardCount + cards * Rules.MultichestCounterIncrease),
                _bit.LastRefreshTime.AddSeconds((double)cards * Rules.MultichestCounterIncreaseInterval));
        }
        // Comes after Refill, so that the wait is reckoned from the new refresh time.
        if (!IsFull)
            WaitForNextRefresh();
    }

    private void Refill(int count, DateTime lastRefresh)
    {
        var action = Profile.InitAction(UpdateActionType.RefreshCardCounter);
        _bit.CurrentCardCount = count;
        SetLastRefresh(lastRefresh, action);
        Profile.SyncMultichestCounter(action);
        Profile.FinishAction(action);
        OnUpdated?.Invoke();
    }

    private void SetLastRefresh(DateTime time, ProfileUpdateData action)
    {
        _bit.LastRefreshTime = time;
        Profile.AddData(action, "LastRefreshTime", time);
    }

    private void WaitForNextRefresh()
    {
        // Stopping the old wait keeps a single timer pending.
        _wait?.Stop();
        _wait = null;
        if (!Rules.UseFullRefresh && !Rules.UsePartialRefresh)
            return;
        // With both kinds of refill on, the timer goes to whichever comes first.
        var isWholeSet = Rules.UseFullRefresh && (!Rules.UsePartialRefresh || GetNextRefreshTime() < GetNextIncrementTime());
        _wait = _timeHelper.WaitUntilServer(isWholeSet ? GetNextRefreshTime() : GetNextIncrementTime());
        _wait.GetPromise().Done(CheckRefresh);
    }
}
