using System.Collections.Concurrent;
using Tactorix.Server.Storage;

namespace Tactorix.Server.Profiles;

/// <summary>
/// The time of each player. It is the machine's, except after that has changed while the game runs: then the player's goes on as before,
/// until the next visit (<see cref="WrongDates"/>).
/// </summary>
internal sealed class PlayerClocks(Store store, TimeProvider time)
{
    /// <summary>By how much clocks that are right may differ.</summary>
    public static readonly TimeSpan Drift = TimeSpan.FromMinutes(5);

    private readonly ConcurrentDictionary<string, Clock> _clocks = [];

    /// <summary>The machine's time for somebody unknown.</summary>
    public DateTime Now(string profileId)
    {
        var machine = time.GetUtcNow().UtcDateTime;
        if (profileId.Length == 0)
            return machine;
        if (!_clocks.TryGetValue(profileId, out var clock))
        {
            var (seen, leap) = store.Read(db => (WrongDates.LastVisit(db, profileId), WrongDates.LeapOf(db, profileId)));
            if (seen == default)
                return machine;
            clock = _clocks.GetOrAdd(profileId, new Clock(seen, leap));
        }
        return clock.Read(machine);
    }

    /// <summary>Call it when a visit has begun.</summary>
    public void Restart(string profileId) => _clocks.TryRemove(profileId, out _);

    /// <param name="seen">The player's time when it was last read.</param>
    /// <param name="leap">By how much the profile's dates are behind, if the machine's date is wrong.</param>
    private sealed class Clock(DateTime seen, TimeSpan leap)
    {
        private TimeSpan _ahead; // of the machine's

        public DateTime Read(DateTime machine)
        {
            lock (this)
            {
                if (machine + _ahead < seen - Drift)
                    _ahead = seen - machine;
                else if (_ahead >= TimeSpan.Zero && leap > TimeSpan.Zero && machine + Drift >= seen + leap)
                    _ahead = -leap;
                else if (_ahead > TimeSpan.Zero && machine >= seen)
                    _ahead = TimeSpan.Zero;
                var now = machine + _ahead;
                if (now > seen)
                    seen = now;
                return now;
            }
        }
    }
}
