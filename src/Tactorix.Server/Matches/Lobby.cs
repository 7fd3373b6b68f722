using Tactorix.Match;
using Tactorix.Server.Leagues;

namespace Tactorix.Server.Matches;

/// <summary>The players waiting for a match of one mode. After a while computer players take the free seats.</summary>
internal sealed class Lobby(IModeDataProvider mode, IReadOnlyList<HousePlayer> computers)
{
    private readonly List<Seat> _waiting = [];

    public IModeDataProvider Mode => mode;

    public bool IsEmpty => _waiting.Count == 0;

    public bool IsFull => FindGroup().Count == mode.GetParticipantCount();

    public void Add(Seat seat)
    {
        Remove(seat.Id);
        _waiting.Add(seat);
    }

    public void Remove(string profileId) => _waiting.RemoveAll(seat => seat.Id == profileId);

    /// <summary>Removes and returns the players who have waited longest, with as many computer players as needed.</summary>
    public List<Seat> TakeMatch()
    {
        var seats = FindGroup();
        _waiting.RemoveAll(seats.Contains);
        var shuffled = computers
            .Where(computer => !seats.Exists(seat => seat.Name == computer.Name.playerName))
            .OrderBy(_ => EngineRandom.Float(0, 1)).ToList();
        // Players are known by their hosts.
        var unlike = shuffled.ExceptBy(seats.Select(seat => seat.WarlordId), computer => computer.Name.currentAvatar).ToList();
        foreach (var computer in unlike.Concat(shuffled))
            if (seats.Count < mode.GetParticipantCount() && !seats.Exists(seat => IsAlike(seat.Id, computer.Id)))
                seats.Add(new(computer.Id, computer.Name));
        return seats;
    }

    private List<Seat> FindGroup()
    {
        var group = new List<Seat>();
        foreach (var seat in _waiting)
            if (group.Count < mode.GetParticipantCount() && !group.Exists(other => IsAlike(other.Id, seat.Id)))
                group.Add(seat);
        return group;
    }

    /// <summary>Units are named by the beginnings of their players' ids.</summary>
    private static bool IsAlike(string id, string other) => id.AsSpan(0, 3).SequenceEqual(other.AsSpan(0, 3));
}
