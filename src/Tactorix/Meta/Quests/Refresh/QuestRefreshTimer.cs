/*
 * Drives the periodic renewal and the countdowns on screen. Constructing the timer starts a
 * routine that calls UpdateRefreshTime, waits a second and repeats. Each step first lets the
 * handler renew what is due and announces it, then reports the time left, so listeners see the
 * countdown of the new period. ForceUpdate runs the same step outside the routine.
 */
using System.Collections;
using Tactorix.Events.BattlePass;

namespace Tactorix.Meta.Quests.Refresh;

/// <summary>Once a second renews what is due, and reports the time that is left.</summary>
public interface IQuestRefreshTimer : IService
{
    event Action<TimeSpan>? OnDailyRefreshTick;

    event Action<TimeSpan>? OnWeeklyRefreshTick;

    /// <summary>Only while a battle pass runs.</summary>
    event Action<IBattlePass, TimeSpan>? OnBattlePassRefreshTick;

    event Action<QuestMetatype>? QuestRefreshed;

    void UpdateRefreshTime();

    /// <summary>Stops the timer.</summary>
    void Reset();

    /// <summary>One step at once, whether the timer runs or not.</summary>
    void ForceUpdate();

    void StartUpdatingTimers();
}

public sealed class QuestRefreshTimer : IQuestRefreshTimer
{
    private readonly IQuestRefreshHandler _questRefreshHandler;
    private Routine? _ticking;

    public QuestRefreshTimer(IQuestRefreshHandler questRefreshHandler)
    {
        _questRefreshHandler = questRefreshHandler;
        StartUpdatingTimers();
    }

    public event Action<TimeSpan>? OnDailyRefreshTick;

    public event Action<TimeSpan>? OnWeeklyRefreshTick;

    public event Action<IBattlePass, TimeSpan>? OnBattlePassRefreshTick;

    public event Action<QuestMetatype>? QuestRefreshed;

    public void StartUpdatingTimers()
    {
        // A second routine beside a running one would double every tick.
        if (_ticking is not { Running: true })
            _ticking = Initializer.instance.RunRoutine(Tick());
    }

    /// <summary>
    /// Subscribers stay attached to the events; only the regular steps end.
    /// </summary>
    public void Reset() => _ticking?.Stop();

    public void ForceUpdate() => UpdateRefreshTime();

    public void UpdateRefreshTime()
    {
        // One reading serves the check and both quest countdowns, so they agree with each other.
        var now = DateTimeModule.ServerNow;
        // The handler reuses its list. A listener that calls ForceUpdate would clear it in the
        // middle of the loop, so the loop runs over a copy.
        if (_questRefreshHandler.CheckRefresh(now, out var refreshed))
            foreach (var metatype in refreshed.ToArray())
                QuestRefreshed?.Invoke(metatype);
        OnDailyRefreshTick?.Invoke(_questRefreshHandler.GetUpdateTime(QuestMetatype.Daily) - now);
        OnWeeklyRefreshTick?.Invoke(_questRefreshHandler.GetUpdateTime(QuestMetatype.Weekly) - now);
        // The quest part is already done here, so a missing battle pass service costs only the
        // last tick.
        if (Locator.GetService<IBattlePassController>() is not { } passes)
            return;
        if (passes.GetCurrentBattlePass() is { } ended && LeftOf(ended) < TimeSpan.Zero)
            passes.ForceUpdate(); // the machine has slept over the season's end
        // Asked for again, because the forced update may have changed which pass is current.
        if (passes.GetCurrentBattlePass() is { } pass)
            OnBattlePassRefreshTick?.Invoke(pass, LeftOf(pass));
    }

    /// <summary>
    /// Negative once the pass is over. With a start at 12:00:00 and a Duration of 3600, 30 seconds
    /// are left at 12:59:30.
    /// </summary>
    private static TimeSpan LeftOf(IBattlePass pass) => pass.StartTime.AddSeconds(pass.GetData().Duration) - DateTimeModule.ServerNow;

    private IEnumerator Tick()
    {
        var second = Wait.Seconds(1);
        // The loop has no exit of its own; Reset ends it by stopping the routine.
        while (true)
        {
            UpdateRefreshTime();
            yield return second;
        }
    }
}
