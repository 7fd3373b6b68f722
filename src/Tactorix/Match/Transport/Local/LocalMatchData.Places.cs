/*
 * Keeps a player's units in their places: two maps lead from uid to board cell or hand place,
 * while the units themselves live in the collection. Moves, single or as a whole new layout, go
 * through their checks before the first write, so a refusal leaves both maps untouched. Scripted
 * units skip the slot check and may merge as soon as they are placed.
 */
using Tactorix.Match.Transport.Records;

namespace Tactorix.Match.Transport.Local;

// The positions of units.
public sealed partial class LocalMatchData
{
    private const int BoardCells = 16;

    /// <summary>Moves a unit. One at the destination takes its old place.</summary>
    public MatchErrorCode ChangeUnitPosition(string playerId, string unitUid, int position, UnitPositionType destination)
    {
        var player = thisMatch.players[playerId];
        var (desk, hand) = (player.desk.units_position, player.hand.units_position);
        var isOnDesk = desk.TryGetValue(unitUid, out var oldPlace);
        if (!isOnDesk && !hand.TryGetValue(unitUid, out oldPlace))
            return MatchErrorCode.UnknownUnitUID;
        // Moves within the hand stay possible during a fight.
        if (currentPhase == RoundPhases.Fight && (isOnDesk || destination == UnitPositionType.Desk))
            return MatchErrorCode.DeniedInFightPhase;
        var (from, to) = (isOnDesk ? desk : hand, destination == UnitPositionType.Desk ? desk : hand);
        if (position < 0 || position >= (to == desk ? BoardCells : player.hand.slots))
            return MatchErrorCode.DestinationIsFull;
        // An empty destination gives a default pair, whose key is null.
        var other = to.FirstOrDefault(unit => unit.Value == position).Key;
        // Only a move from the hand to an empty cell makes the board fuller; a swap keeps its
        // count and needs no free slot.
        if (other == null && from == hand && to == desk && desk.Count >= player.desk.slots)
            return MatchErrorCode.NotEnoughSlots;
        // Both maps may be the same one. With A on 3 and B on 5, moving A to 5 takes both out,
        // then puts B on 3 and A on 5.
        from.Remove(unitUid);
        if (other != null)
        {
            to.Remove(other);
            from[other] = oldPlace; // which may be the unit itself, if it doesn't move
        }
        to[unitUid] = position;
        return MatchErrorCode.None;
    }

    /// <summary>Replaces the positions of all the player's units.</summary>
    public MatchErrorCode UpdateHandAndDesk(
        string playerId, Dictionary<string, int> deskUnitsPosition, Dictionary<string, int> handUnitsPositions)
    {
        var player = thisMatch.players[playerId];
        var (desk, hand) = (player.desk, player.hand);
        var units = deskUnitsPosition.Keys.Concat(handUnitsPositions.Keys).ToHashSet();
        // A uid named in both maps makes the set smaller than the two counts together; the
        // comparison then refuses missing and foreign units.
        if (units.Count != deskUnitsPosition.Count + handUnitsPositions.Count
            || !units.SetEquals(desk.units_position.Keys.Concat(hand.units_position.Keys)))
            return MatchErrorCode.UnknownUnitUID;
        // A board that already holds more units than slots, say 4 with 3 slots, may keep that many
        // but not grow.
        if (deskUnitsPosition.Count > Math.Max(desk.slots, desk.units_position.Count))
            return MatchErrorCode.NotEnoughSlots;
        if (!AreFree(deskUnitsPosition, BoardCells) || !AreFree(handUnitsPositions, hand.slots))
            return MatchErrorCode.DestinationIsFull;
        if (currentPhase == RoundPhases.Fight && deskUnitsPosition.Any(unit => !desk.units_position.Contains(unit)))
            return MatchErrorCode.DeniedInFightPhase;
        desk.units_position = new(deskUnitsPosition);
        hand.units_position = new(handUnitsPositions);
        return MatchErrorCode.None;

        static bool AreFree(Dictionary<string, int> places, int count) =>
            places.Values.Distinct().Count() == places.Count && places.Values.All(place => place >= 0 && place < count);
    }

    /// <summary>Puts a scripted unit on a free cell.</summary>
    public SocketsUnitData? GenerateUnit_PVE(string playerId, int unitId, int place)
    {
        var player = thisMatch.players[playerId];
        if (player.desk.units_position.ContainsValue(place))
        {
            Log.Error($"Place {place} for player {playerId} is already reserved!");
            return null;
        }
        if (CreateUnit(player, unitId, UnitUids.Make(playerId, unitId, 1, UnitUids.NextNumber(player))) is not { } unit)
            return null;
        player.collection.Add(unit.uid, unit);
        player.desk.units_position.Add(unit.uid, place);
        // During a fight neither hand nor board takes part, so no group is found and the new unit
        // comes back unmerged.
        return TryMerge(unit, playerId, useHand: false, useArmy: currentPhase != RoundPhases.Fight) ?? unit;
    }

    /// <summary>Takes a scripted unit off the board. It stays the player's.</summary>
    public void RemoveUnit_PVE(string playerId, string unitUid) => thisMatch.players[playerId].desk.units_position.Remove(unitUid);

    /// <summary>
    /// Callers needn't know where the unit stands, as removing an absent uid does nothing. The pool
    /// isn't told; a sale does that itself.
    /// </summary>
    private static void Remove(SocketsPlayerData player, string unitUid)
    {
        player.collection.Remove(unitUid);
        player.hand.units_position.Remove(unitUid);
        player.desk.units_position.Remove(unitUid);
    }
}
