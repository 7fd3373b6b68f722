/*
 * Runs countdowns for listeners, grouped so that equal timers are evaluated once for all their
 * ids. Registering tells a listener its state at once; after that, each Update compares every
 * timer with the server's time and reports an end, a refresh, a switch of target or a new second.
 * Listeners may register and unregister from within these calls: during a tick such changes are
 * queued, and they run when the loop is over.
 */
using Tactorix.Analytics;

namespace Tactorix.Events.Timers;

/// <inheritdoc cref="ITimerModel"/>
public sealed class TimerModel : ITimerModel
{
    private readonly Dictionary<string, TimerData> _listenerDates = [];
    /// <summary>
    /// Mirrors _listenerDates: each registered id is in the set of its timer, and a timer without
    /// ids is removed. Change both together.
    /// </summary>
    private readonly Dictionary<TimerInfo, HashSet<string>> _timers = [];
    private readonly List<Action> _afterUpdateActions = [];
    private bool _isUpdating;

    public void RegisterTimerListener(string id, TimerInfo timer, ITimerListener timerListener)
    {
        if (string.IsNullOrEmpty(id))
        {
            ExceptionDirectiveSolver.GenerateException(new ArgumentException("[Timer] Id MiniEventTimer cannot be null!"), this);
            return;
        }
        // Adding to _timers now would break the loop in Update that is going through it.
        if (_isUpdating)
        {
            _afterUpdateActions.Add(() => RegisterTimerListener(id, timer, timerListener));
            return;
        }
        if (!_listenerDates.TryAdd(id, new(timerListener, timer)))
        {
            ExceptionDirectiveSolver.GenerateExceptionWithoutWindow(
                new ArgumentException($"[Timer] Id {id} already exist in MiniEventTimer!"), this);
            return;
        }
        if (!_timers.TryGetValue(timer, out var ids))
            _timers[timer] = ids = [];
        ids.Add(id);
        timerListener.OnSwitchNearestTime(id, timer.Nearer);
        // Forgets the last second sent, so that the new listener gets a time even if that second
        // hasn't passed yet.
        timer.SecondsLeft = null;
        // The listener may have unregistered itself in the call above, and Evaluate would then
        // fail to find it. The id goes in a set of its own because End may remove it from the
        // shared set during the loop.
        if (_listenerDates.ContainsKey(id))
            Evaluate(timer, [id], DateTimeModule.ServerNow);
    }

    public void UnregisterTimerListener(string id)
    {
        if (string.IsNullOrEmpty(id))
            return;
        if (_isUpdating)
        {
            _afterUpdateActions.Add(() => UnregisterTimerListener(id));
            return;
        }
        if (!_listenerDates.Remove(id, out var data))
            return;
        var ids = _timers[data.TimeInfo];
        ids.Remove(id);
        if (ids.Count == 0)
            _timers.Remove(data.TimeInfo);
    }

    public bool Contains(string id) => _listenerDates.ContainsKey(id);

    public void Update(DateTime timeServer)
    {
        if (_isUpdating)
            return;
        _isUpdating = true;
        try
        {
            foreach (var (timer, ids) in _timers)
                Evaluate(timer, ids, timeServer);
        }
        finally
        {
            // Cleared before the queue runs, or the actions would only queue themselves again.
            _isUpdating = false;
            RunDeferred();
        }
    }

    private void RunDeferred()
    {
        if (_afterUpdateActions.Count == 0)
            return;
        // The list is copied and emptied first, as an action may lead to another Update, which
        // would otherwise run the same actions twice.
        var actions = _afterUpdateActions.ToList();
        _afterUpdateActions.Clear();
        actions.RunAll();
    }

    private void Evaluate(TimerInfo timer, HashSet<string> ids, DateTime now)
    {
        // The end goes before a refresh: if both are due, listeners hear only of the end.
        if (timer.EndTime <= now)
        {
            foreach (var id in ids)
                End(id);
            return;
        }
        if (timer.IsRefreshed && timer.NextRefreshTime <= now)
        {
            foreach (var id in ids)
            {
                var listener = _listenerDates[id].Listener;
                listener.UpdateTime(id, TimeSpan.Zero);
                listener.OnRefresh(id, now);
            }
            timer.SecondsLeft = null;
            // Counts on from now, not from the missed time, so a daily refresh first noticed after
            // three days is reported once.
            timer.UpdateRefreshTime(now);
            return;
        }
        // Changes, for example, after the last refresh: with a refresh at 5:00 and an end at 3:00
        // the next day, the end becomes the nearer one.
        if (timer.NearestTime != timer.Nearer)
        {
            timer.NearestTime = timer.Nearer;
            foreach (var id in ids)
                _listenerDates[id].Listener.OnSwitchNearestTime(id, timer.NearestTime);
        }
        var left = timer.Target - now;
        // Fractions are cut off: 59.8 and 59.1 seconds left both count as 59, and the second of
        // them sends nothing.
        if (timer.SecondsLeft == (long)left.TotalSeconds)
            return;
        timer.SecondsLeft = (long)left.TotalSeconds;
        foreach (var id in ids)
            _listenerDates[id].Listener.UpdateTime(id, left);
    }

    private void End(string id)
    {
        var listener = _listenerDates[id].Listener;
        // Comes before OnEnd, so that a listener can register the same id again from there; during
        // a tick, the removal is already ahead of it in the queue.
        UnregisterTimerListener(id);
        listener.UpdateTime(id, TimeSpan.Zero);
        listener.OnEnd(id);
    }

    private readonly record struct TimerData(ITimerListener Listener, TimerInfo TimeInfo);
}
