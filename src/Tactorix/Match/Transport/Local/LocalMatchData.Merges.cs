using Tactorix.Battle.Data.Modes;
using Tactorix.Match.Transport.Records;

namespace Tactorix.Match.Transport.Local;

// Equal units that become one of the next grade. A client has shown its player the merge before it is carried out here, so it must
// choose the same units, the same name and the same place.
public sealed partial class LocalMatchData
{
    /// <summary>Merges while there are complete groups. Returns the last merged unit, or null.</summary>
    /// <param name="currentUnit">The unit that has just come; null looks at all of them.</param>
    /// <param name="useHand">Whether units in the hand take part.</param>
    /// <param name="useArmy">Whether those on the board do.</param>
    public SocketsUnitData? TryMerge(SocketsUnitData? currentUnit, string playerId, bool useHand, bool useArmy)
    {
        if (modeDataProvider.modeType == ModeType.PVE && playerId != localPlayerId)
            return null; // a campaign army is as its script says
        var player = thisMatch.players[playerId];
        if (currentUnit != null)
            return MergeChain(player, currentUnit, useHand, useArmy);
        SocketsUnitData? last = null;
        while (ByPlace(player.desk.units_position).Concat(ByPlace(player.hand.units_position)).ToList()
            .Select(uid =>
                Merge(player, player.collection[uid], isNew: false, useHand, useArmy)).FirstOrDefault(unit => unit != null) is { } merged)
            last = merged;
        return last;
    }

    private static int MaxGrade => _constants.Value!.star_monsters_count;

    private static int StackCost => _constants.Value!.stack_cost;

    private static bool CompletesGroup(SocketsPlayerData player, int monsterId, bool useArmy)
    {
        var unit = new SocketsUnitData { monster_id = monsterId, grade = 1 };
        var others = Same(player, player.hand.units_position, unit).Count + (useArmy
            ? Same(player, player.desk.units_position, unit).Count
            : 0);
        return others + 1 >= StackCost && MaxGrade > 1;
    }

    /// <summary>Merges a unit that has just come, and goes on as long as the merged one completes another group.</summary>
    private static SocketsUnitData? MergeChain(SocketsPlayerData player, SocketsUnitData newUnit, bool useHand, bool useArmy)
    {
        SocketsUnitData? last = null;
        var unit = newUnit;
        while (true)
        {
            var isNew = last == null;
            var onBoardAlone = useArmy && Same(player, player.desk.units_position, unit).Count + (isNew ? 1 : 0) >= StackCost;
            if (Merge(player, unit, isNew, useHand, useArmy) is not { } made)
                return last;
            last = made;
            // Another unit than the one just made stays: one in the hand if there is one, unless the board was enough for the merge.
            var onBoard = useArmy ? Same(player, player.desk.units_position, made) : [];
            var inHand = useHand && !onBoardAlone ? Same(player, player.hand.units_position, made) : [];
            unit = player.collection[inHand.Concat(onBoard).FirstOrDefault(uid => uid != made.uid) ?? made.uid];
        }
    }

    /// <summary>
    /// Merges a unit with the first others of its kind, if there are enough. The new one takes its place if that is on the board, else
    /// that of the first part there, else a place in the hand.
    /// </summary>
    /// <param name="isNew">The unit has no place of its own yet.</param>
    private static SocketsUnitData? Merge(SocketsPlayerData player, SocketsUnitData unit, bool isNew, bool useHand, bool useArmy)
    {
        if (unit.grade >= MaxGrade)
            return null;
        var (desk, hand) = (player.desk.units_position, player.hand.units_position);
        var same = useArmy ? Same(player, desk, unit) : [];
        if (useHand)
            same.AddRange(Same(player, hand, unit));
        if (same.Count < StackCost || !same.Remove(unit.uid))
            return null;
        List<string> parts = [unit.uid, .. same.Take(StackCost - 1)];
        var onBoard = parts.Find(desk.ContainsKey);
        var place = onBoard != null ? desk[onBoard] : hand[parts[isNew ? 1 : 0]];
        var number = parts.Max(UnitUids.NumberOf);
        parts.ForEach(uid => Remove(player, uid));
        var merged = new SocketsUnitData
        {
            uid = UnitUids.Make(player.profile_id, unit.monster_id, unit.grade + 1, number > 0 ? number : UnitUids.NextNumber(player)),
            monster_id = unit.monster_id,
            grade = unit.grade + 1,
            promote = unit.promote,
            applied_items = unit.applied_items,
        };
        player.collection.Add(merged.uid, merged);
        (onBoard != null ? desk : hand).Add(merged.uid, place);
        return merged;
    }

    private static List<string> Same(SocketsPlayerData player, Dictionary<string, int> places, SocketsUnitData unit) =>
        [.. ByPlace(places).Where(uid =>
            player.collection[uid] is var other && other.monster_id == unit.monster_id && other.grade == unit.grade)];

    // The one order that both sides know: a map's own depends on what has been in it.
    private static IEnumerable<string> ByPlace(Dictionary<string, int> places) =>
        places.OrderBy(unit => unit.Value).Select(unit => unit.Key);
}
