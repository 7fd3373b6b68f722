namespace Tactorix.Battle.Simulation.Board;

/// <summary>Running timers, in the order of their start. Whoever owns the clock drives them.</summary>
public sealed class BattleTimers
{
    // A timer that ends leaves a gap behind until the step is over, so that the places of the others hold.
    private readonly List<BattleTimer?> _timers = [];
    private bool _hasGaps;

    /// <summary>Counts every timer down. One that is started meanwhile counts from the next step on.</summary>
    public void PerformStep(float deltaTime)
    {
        var count = _timers.Count;
        for (var i = 0; i < count && i < _timers.Count; i++) // a callback may clear the board
        {
            if (_timers[i] is { } timer && timer.CountDown(deltaTime))
                timer.Finish();
        }
        if (!_hasGaps)
            return;
        _timers.RemoveAll(timer => timer == null);
        _hasGaps = false;
    }

    /// <summary>Forgets all timers; they never finish.</summary>
    public void Clear() => _timers.Clear();

    internal void Add(BattleTimer timer) => _timers.Add(timer);

    internal void Remove(BattleTimer timer)
    {
        var place = _timers.IndexOf(timer);
        if (place < 0)
            return;
        _timers[place] = null;
        _hasGaps = true;
    }
}
