using Tactorix.Config.GameConstants;
using Tactorix.Net;
using Tactorix.Player;
using Tactorix.Player.SaveBits;

namespace Tactorix.Economy.Rewards;

/// <summary>The player's stock of free cards: full again at an hour of the day, and a card at a time in between.</summary>
public sealed class MultichestCounterModule : PlayerModule<MultichestCounterModule>, IMultichestCounter
{
    private readonly MultichestCounterBit _bit = new();
    private readonly TimeHelper _timeHelper = new();

    private ITimeHelperEntry? _wait;

    public event Action? OnUpdated;

    private static IMultichestCounterConstants Rules =>
        PvpConstantsDataHelper.GetMultichestCounterConstants() ?? throw new InvalidOperationException("The rules of the cards are not loaded yet");

    private bool IsFull => _bit.CurrentCardCount >= Rules.MultichestCounterMax;

    public IMultichestCounterConstants GetConstants() => Rules;

    public int GetCurrentCounter() => _bit.CurrentCardCount;

    public DateTime GetNextIncrementTime() => _bit.LastRefreshTime.AddSeconds(Rules.MultichestCounterIncreaseInterval);

    public DateTime GetNextRefreshTime() =>
        _bit.LastRefreshTime.AddHours(24 - Rules.MultichestCounterRefreshTime).Date.AddHours(Rules.MultichestCounterRefreshTime);

    public void ApplyFreeRewards(int count, ProfileUpdateData action)
    {
        if (count == 0)
            return;
        if (count > _bit.CurrentCardCount)
            throw new InvalidOperationException($"Reward count {count} > {_bit.CurrentCardCount} counter!");
        var wasFull = IsFull;
        _bit.CurrentCardCount -= count;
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
        _bit.CurrentCardCount += Rules.MultichestCounterMax;
        Profile.SyncMultichestCounter(action);
        OnUpdated?.Invoke();
    }

    protected override void Init()
    {
        _bit.Load();
        CheckRefresh();
    }

    protected override void OnReset() => _wait?.Stop();

    private void CheckRefresh()
    {
        _wait = null;
        if (IsFull)
            return;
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
        _wait?.Stop();
        _wait = null;
        if (!Rules.UseFullRefresh && !Rules.UsePartialRefresh)
            return;
        var isWholeSet = Rules.UseFullRefresh && (!Rules.UsePartialRefresh || GetNextRefreshTime() < GetNextIncrementTime());
        _wait = _timeHelper.WaitUntilServer(isWholeSet ? GetNextRefreshTime() : GetNextIncrementTime());
        _wait.GetPromise().Done(CheckRefresh);
    }
}
