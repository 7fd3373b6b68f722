using Tactorix.Match;
using Tactorix.Match.Transport.Local;
using Tactorix.Match.Transport.Records;

namespace Tactorix.Server.Matches;

/// <summary>Units of computer players: as far promoted as those of the people whom they play with, and without equipment.</summary>
internal sealed class SeatUnits(IReadOnlyList<Seat> people) : ILocalServerUnitDataProvider
{
    public SocketsUnitData GenerateUnitData(IModeDataProvider mode, int monsterId, string uid) => new()
    {
        uid = uid, monster_id = monsterId, grade = 1,
        promote = mode.UsePromotes()
            ? (int)Math.Round(people.Average(seat => seat.Monsters.GetValueOrDefault(monsterId)?.promote_num ?? 1))
            : 1,
    };
}
