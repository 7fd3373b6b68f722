/*
 * Runs the daily set of gifts for time played: it draws them, tells which can be claimed, and pays
 * them out. UpdateIdleRewards is the hub: it redraws when the set is due, otherwise loads the
 * saved set, then waits for the next refresh and calls itself again. Playtime has two parts, the
 * seconds recorded in the user data and those the focus tracker still holds. StartFocusTimer aims
 * the tracker at the next reward and has to run again after each claim or draw, because both reset
 * the tracker.
 */
using Tactorix.Analytics;

namespace Tactorix.Journey.IdleRewards;

/// <summary>The day's gifts for time spent in the game.</summary>
public interface IIdleRewardController : IDisposable
{
    /// <summary>After a claim or a draw.</summary>
    event Action? OnUpdated;

    /// <summary>Seconds since the last claim or draw.</summary>
    float CurrentPlaytime { get; }

    /// <summary>Seconds since the draw.</summary>
    float TotalPlaytime { get; }

    /// <summary>In the order in which they are claimed.</summary>
    IReadOnlyList<IIdleRewardData> GetCurrentRewards();

    IdleRewardStatus GetRewardStatus(IIdleRewardData reward);

    /// <summary>Does nothing unless it is available.</summary>
    void ClaimReward(IIdleRewardData reward);

    /// <summary>When the next draw is, by the server's clock.</summary>
    DateTime GetNextRefresh();

    /// <summary>
    /// Runs the usual check at once; it redraws only when the set is due or a drawn row has gone
    /// from the config.
    /// </summary>
    void ForceUpdate();
}

public sealed class IdleRewardController : IIdleRewardController
{
    private readonly IIdleRewardConfig _config;
    private readonly IIdleRewardUserData _userData;
    private readonly IIdleRewardTimeProvider _timeProvider;
    private readonly IIdleRewardFocusTimeTracker _focusTimeTracker;
    private readonly ITimeHelper _timeHelper;
    private readonly IIdleRewardStatisticsHandler? _statisticHandler;
    /// <summary>
    /// Objects are made anew at each draw, and GetRewardStatus compares by reference, so a reward
    /// kept from an earlier draw has status None.
    /// </summary>
    private List<IIdleRewardData> _currentRewards = [];
    private ITimeHelperEntry? _currentEntry;
    /// <summary>
    /// False while no reward is being worked towards; unsent seconds then count for TotalPlaytime
    /// but not for CurrentPlaytime.
    /// </summary>
    private bool _trackingRewardTime = true;

    public IdleRewardController(
        IIdleRewardConfig config, IIdleRewardUserData userData, IIdleRewardTimeProvider timeProvider,
        IIdleRewardFocusTimeTracker focusTimeTracker, ITimeHelper timeHelper, IIdleRewardStatisticsHandler? statisticHandler)
    {
        _config = config;
        _userData = userData;
        _timeProvider = timeProvider;
        _focusTimeTracker = focusTimeTracker;
        _timeHelper = timeHelper;
        _statisticHandler = statisticHandler;
        // Has to be set before the first update, which starts the tracker that reports through it.
        focusTimeTracker.SetRecordTimeAction(RecordPlaytime);
        UpdateIdleRewards();
    }

    public event Action? OnUpdated;

    public float CurrentPlaytime => _userData.CurrentPlaytime + (_trackingRewardTime ? _focusTimeTracker.FocusTimeSinceLastUpdate : 0);

    public float TotalPlaytime => _userData.TotalPlaytime + _focusTimeTracker.FocusTimeSinceLastUpdate;

    public IReadOnlyList<IIdleRewardData> GetCurrentRewards() => _currentRewards;

    public IdleRewardStatus GetRewardStatus(IIdleRewardData reward) =>
        !_currentRewards.Contains(reward) ? IdleRewardStatus.None
        : _userData.IsRewardClaimed(reward.StaticData.ID) ? IdleRewardStatus.Claimed
        : CurrentPlaytime >= reward.StaticData.RequiredPlaytime ? IdleRewardStatus.Available
        : IdleRewardStatus.NotEnoughTime;

    public void ClaimReward(IIdleRewardData reward)
    {
        if (GetRewardStatus(reward) != IdleRewardStatus.Available)
            return;
        // Recorded before Reset, which would drop the unsent seconds. The cut to whole seconds
        // costs no claim, as recorded and required times are whole: 40 recorded and 20.7 unsent
        // become 60, enough for a reward at 60.
        RecordPlaytime(_focusTimeTracker.FocusTimeSinceLastUpdate);
        _focusTimeTracker.Reset();
        _userData.ClaimReward(reward.StaticData, (int)MathF.Ceiling(CurrentPlaytime));
        _statisticHandler?.SendRewardClaimed(reward);
        OnUpdated?.Invoke();
        StartFocusTimer();
    }

    public DateTime GetNextRefresh() => GetNextRefreshTime(_userData.RefreshTime);

    public void ForceUpdate() => UpdateIdleRewards();

    public void Dispose()
    {
        _currentEntry?.Stop();
        _focusTimeTracker.Dispose();
    }

    /// <summary>
    /// With a refresh at 06:00, a draw at 05:00 lasts until 06:00 the same day, and one at 06:00
    /// until the next day. DateTime.MinValue stays as it is and so lies in the past, which makes
    /// the first draw due at once.
    /// </summary>
    private DateTime GetNextRefreshTime(DateTime after) =>
        after == DateTime.MinValue ? after : after.Date.AddDays(after.TimeOfDay >= _config.RefreshTime ? 1 : 0) + _config.RefreshTime;

    private void RecordPlaytime(float seconds) => _userData.RecordPlaytime((int)seconds);

    private void UpdateIdleRewards()
    {
        if (_userData.CurrentRewards.Any(id => _config.GetRewardDataById(id) == null) || GetNextRefresh() <= _timeProvider.ServerNow)
            RefreshRewards();
        else if (_currentRewards.Count == 0)
            ExtractRewardsFromUserData();
        // Ends the earlier wait, so that repeated calls don't leave several refreshes pending.
        _currentEntry?.Stop();
        _currentEntry = _timeHelper.WaitUntilServer(GetNextRefresh());
        _currentEntry.GetPromise().Done(UpdateIdleRewards);
        StartFocusTimer();
    }

    private void RefreshRewards()
    {
        // Sent before SelectRewards sets the total back to zero.
        if (TotalPlaytime > 0)
            _statisticHandler?.SendPlaytime(TotalPlaytime);
        // Picks one row per order: unlocked rows with orders 1, 1 and 2 give two rewards, one of
        // the first pair and the third row.
        var drawn = _config.GetAllRewards()
            .Where(row => row is { IsUnlocked: true, IsDisabled: false })
            .GroupBy(row => row.Order)
            .OrderBy(rows => rows.Key)
            .Select(rows => rows.ElementAt(EngineRandom.Int(0, rows.Count()))).ToList();
        _focusTimeTracker.Reset();
        _userData.SelectRewards(drawn);
        ExtractRewardsFromUserData();
        StartFocusTimer();
        OnUpdated?.Invoke();
    }

    private void ExtractRewardsFromUserData() => _currentRewards =
    [
        .. _userData.CurrentRewards
            .Select(id => _config.GetRewardDataById(id)!)
            .OrderBy(row => row.Order)
            .ThenBy(row => row.RequiredPlaytime)
            .Select(row => new IdleRewardData(row, _userData)),
    ];

    /// <summary>With no reward to work towards, time is still counted for the day's total.</summary>
    private void StartFocusTimer()
    {
        // With 300 seconds required and 120 recorded the timer runs for 180. Once they are
        // recorded the target is 0, so the tracker switches to counting until the next refresh.
        var target = GetNextRewardRequiredTime();
        _trackingRewardTime = target > 0;
        if (_trackingRewardTime)
            _focusTimeTracker.StartTimer(target).Done(StartFocusTimer);
        else
            _focusTimeTracker.StartTimer((float)(GetNextRefresh() - _timeProvider.ServerNow).TotalSeconds);
    }

    /// <summary>By the recorded time alone: a reward that only unsent time has made available must stay so.</summary>
    private int GetNextRewardRequiredTime() =>
        this.NextReward() is { } next ? next.StaticData.RequiredPlaytime - _userData.CurrentPlaytime : -1;
}
