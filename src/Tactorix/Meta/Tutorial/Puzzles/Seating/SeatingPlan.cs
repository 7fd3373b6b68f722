namespace Tactorix.Meta.Tutorial.Puzzles.Seating;

/// <summary>Who is where in a level. Places are numbered from 0: first the seats on the cloth, then those of the hand.</summary>
public sealed class SeatingPlan(SeatingLevel level)
{
    private const int MergeCount = 3;

    private readonly Guest?[] _places = [.. level.Seats, .. level.Hand];

    public SeatingLevel Level => level;

    public IReadOnlyList<Guest?> Places => _places;

    /// <summary>The friends on the cloth, each with the cell of its seat.</summary>
    public IEnumerable<Guest> Seated =>
        level.Seats.Select((seat, i) => _places[i] is { } guest ? guest with { X = seat.X, Y = seat.Y } : null).OfType<Guest>();

    /// <summary>
    /// Swaps two places. Three equal friends on the cloth then become one bigger friend, on the seat of the last to arrive.
    /// </summary>
    /// <returns>The seat of the merged figure, or null without a merge.</returns>
    public int? Move(int from, int to)
    {
        (_places[from], _places[to]) = (_places[to], _places[from]);
        return Merge(to) ?? Merge(from);
    }

    private int? Merge(int seat)
    {
        if (seat >= level.Seats.Count || _places[seat] is not { } guest)
            return null;
        var others = Enumerable.Range(0, level.Seats.Count)
            .Where(i => i != seat && _places[i]?.Id == guest.Id && _places[i]?.Grade == guest.Grade)
            .Take(MergeCount - 1).ToList();
        if (others.Count < MergeCount - 1)
            return null;
        others.ForEach(other => _places[other] = null);
        _places[seat] = guest with { Grade = guest.Grade + 1 };
        Merge(seat);
        return seat;
    }
}
