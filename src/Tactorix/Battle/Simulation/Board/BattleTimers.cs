namespace Tactorix.Battle.Simulation.Board;

/// <summary>Running timers in start order. The owner of the clock advances them.</summary>
public sealed class BattleTimers
{
    // A finished timer leaves a null until the step is over, so that the indexes of the others stay valid.
    private readonly List<BattleTimer?> _timers = [];
    private bool _hasGaps;

    /// <summary>Advances all timers. Timers started by a callback count from the next step on.</summary>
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

    /// <summary>Drops all timers; their promises never settle.</summary>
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
