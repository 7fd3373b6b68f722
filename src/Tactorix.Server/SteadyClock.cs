using System.Globalization;
using Tactorix.Server.Http;
using Tactorix.Server.Profiles;
using Tactorix.Server.Storage;

namespace Tactorix.Server;

/// <summary>
/// The time of all players. It is the machine's, but does not go back with it: a computer with an empty battery starts in the year 2000 and is
/// put right a minute later. Until then, time continues from the last visit. A machine's date that stays behind for a week is right, and the
/// former one was wrong.
/// </summary>
internal sealed class SteadyClock : TimeProvider
{
    /// <summary>By how much clocks that are right may differ.</summary>
    public static readonly TimeSpan Drift = TimeSpan.FromMinutes(5);

    private static readonly TimeSpan Doubt = TimeSpan.FromDays(7);

    private readonly TimeProvider _machine;
    private readonly Lock _reading = new();
    private DateTimeOffset _now;
    private long _read;

    public SteadyClock(TimeProvider machine, Store store)
    {
        _machine = machine;
        _read = machine.GetTimestamp();
        store.Write(Settle).GetAwaiter().GetResult();
    }

    /// <summary>By how much the players' time is ahead of the machine's. Usually zero.</summary>
    public TimeSpan Lead => GetUtcNow() - _machine.GetUtcNow() is var lead && lead > Drift ? lead : default;

    public override DateTimeOffset GetUtcNow()
    {
        lock (_reading)
        {
            var (machine, read) = (_machine.GetUtcNow(), _machine.GetTimestamp());
            var steady = _now + _machine.GetElapsedTime(_read, read);
            (_now, _read) = (machine + Drift < steady ? steady : machine, read);
            return _now;
        }
    }

    /// <summary>Compares the machine's date with the last visit. Call it before each.</summary>
    public void Settle(Db db)
    {
        var machine = _machine.GetUtcNow();
        var lead = Compare(db, machine.UtcDateTime);
        lock (_reading)
            (_now, _read) = (machine + lead, _machine.GetTimestamp());
    }

    /// <summary>Ends the doubt once the machine's date is right again, also without another visit. Call it with each change.</summary>
    public void Note(Db db)
    {
        if (Lead == default)
            db.Run("DELETE FROM leap");
    }

    /// <summary>Returns the new lead.</summary>
    private TimeSpan Compare(Db db, DateTime machine)
    {
        var lead = db.One(
            "SELECT max(last_visit) FROM profile", row => row.IsDBNull(0) ? default : Read(row.GetString(0)) - machine);
        if (lead > Drift)
        {
            db.Run("DELETE FROM leap WHERE since < $1", Answers.Date(machine.AddYears(-1))); // that was another wrong date
            var (since, longest) = db.One(
                """
                INSERT INTO leap VALUES (1, $1, $2) ON CONFLICT DO UPDATE SET since = min(since, $1), lead = max(lead, $2)
                RETURNING since, lead
                """,
                row => (Read(row.GetString(0)), new TimeSpan(row.GetInt64(1))), Answers.Date(machine), Math.Max(lead.Ticks, Lead.Ticks));
            if (machine - since < Doubt)
                return longest;
            Rewind.All(db, machine, longest, since);
        }
        db.Run("DELETE FROM leap");
        return default;
    }

    private static DateTime Read(string date) => DateTime.Parse(date, CultureInfo.InvariantCulture);
}
