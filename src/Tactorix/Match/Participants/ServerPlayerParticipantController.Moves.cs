/*
 * Carries out the player's moves within the hand, within the board and between the two, and the
 * automatic filling of the board. A single move first finds the monster by reference, changes the
 * model, and then sends the monster's uid with its new place; a monster that isn't where it should
 * be is refused and nothing is sent. Automatic filling works the other way round: it sends whole
 * layouts of board and hand as uid-to-place tables, and leaves the model to the answer.
 */
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Match.Transport;
using Tactorix.Meta.Quests;

namespace Tactorix.Match.Participants;

// Moving monsters between hand and board.
public sealed partial class ServerPlayerParticipantController
{
    public override void MoveMonsterInHand(IHandMonster monster, int newPosition)
    {
        // The old place is needed twice, to empty it and to receive the monster that gives way.
        // With the monster in 2 and another in 5, a move to 5 ends with the two exchanged.
        var oldPlace = FindInHand(monster);
        if (oldPlace < 0)
        {
            RefuseMissing(monster, "on hand");
            return;
        }
        ThisParticipant.ChangeAtOnce(() =>
        {
            // As the old place is emptied first, a move to the same place finds no other monster
            // there and just puts this one back.
            ThisParticipant.RemoveFromHand(oldPlace);
            if (ThisParticipant.GetHand().TryGetValue(newPosition, out var other))
                ThisParticipant.AddToHand(oldPlace, other);
            ThisParticipant.AddToHand(newPosition, monster);
        });
        // Only the moved monster is named in the message, not the one that gave way to it.
        _socketController.ChangeUnitPosition(monster.MonsterUid, newPosition, UnitPositionType.Hand);
    }

    public override void MoveMonsterFromHandToField(IHandMonster monster, BattlePosition position, int? handPos = null)
    {
        var oldPlace = FindInHand(monster);
        if (oldPlace < 0)
        {
            RefuseMissing(monster, "in stash");
            return;
        }
        ThisParticipant.ChangeAtOnce(() =>
        {
            ThisParticipant.RemoveFromHand(oldPlace);
            // A monster that already stands on the cell goes to the hand place just emptied, so
            // the exchange needs no further room in the hand.
            if (ThisParticipant.GetArmy().TryGetValue(position, out var other))
                ThisParticipant.AddToHand(oldPlace, other);
            ThisParticipant.PlaceOnField(position, monster);
        });
        _socketController.ChangeUnitPosition(monster.MonsterUid, FightUtils.GetPositionId(position), UnitPositionType.Desk);
        // Standing on the board is what counts for the quest, so moves into the hand don't report
        // this.
        TryToAddMonsterToQuestProgress(monster);
    }

    /// <summary>For a free place; <see cref="SwapInHandAndField"/> is for one that is taken.</summary>
    public override void MoveMonsterFromFieldToHand(IHandMonster monster, int cellIndex)
    {
        // FindOnField gives EmptyPosition for a monster that isn't on the board, and the pattern
        // rejects it as invalid. After this block the cell is known to be a real one.
        if (FindOnField(monster) is not { isValid: true } cell)
        {
            RefuseMissing(monster, "on field");
            return;
        }
        // This only tells that some place is free, not that cellIndex is; the caller must choose a
        // free one.
        if (!HasPlacesInHand)
        {
            Refuse($"ParticipantController: Cannot add to hand monster: {monster.monsterId}, {HandCount}");
            return;
        }
        ThisParticipant.ChangeAtOnce(() =>
        {
            ThisParticipant.AddToHand(cellIndex, monster);
            ThisParticipant.RemoveFromField(cell);
        });
        _socketController.ChangeUnitPosition(monster.MonsterUid, cellIndex, UnitPositionType.Hand);
    }

    /// <summary>
    /// The parameter names tell where each monster is going, not where it is: handMonster is still
    /// on the board and fieldMonster still in the hand. Passing them the other way round gets the
    /// swap refused.
    /// </summary>
    public override void SwapInHandAndField(IHandMonster handMonster, IHandMonster fieldMonster)
    {
        if (FindOnField(handMonster) is not { isValid: true } cell)
        {
            RefuseMissing(handMonster, "on field");
            return;
        }
        var place = FindInHand(fieldMonster);
        if (place < 0)
        {
            RefuseMissing(fieldMonster, "in stash");
            return;
        }
        // Both places were looked up beforehand, since each call here overwrites the place in
        // which the other monster was found.
        ThisParticipant.ChangeAtOnce(() =>
        {
            ThisParticipant.AddToHand(place, handMonster);
            ThisParticipant.PlaceOnField(cell, fieldMonster);
        });
        _socketController.ChangeUnitPosition(handMonster.MonsterUid, place, UnitPositionType.Hand);
    }

    /// <summary>Raises no events, because the board has moved its units already.</summary>
    public override void ChangeMonstersPositionsOnField(BattlePosition oldPosition, IHandMonster monster, BattlePosition newPosition)
    {
        // This is null when the new cell is free, and the swap is then a plain move.
        var other = ThisParticipant.GetArmy().GetValueOrDefault(newPosition);
        ThisParticipant.SwapMonstersOnField(oldPosition, monster, newPosition, other, fireUpdateEvent: false);
        _socketController.ChangeUnitPosition(monster.MonsterUid, FightUtils.GetPositionId(newPosition), UnitPositionType.Desk);
    }

    /// <summary>The model changes with the match side's report.</summary>
    public override IPromise FillEmptyPlacesOnField(bool isButtonPressed)
    {
        // The handler works out the new layout and keeps it beside the one it started from, so the
        // call must come before the four properties are read below.
        _bestUnitsHandler.AutoFillField(isButtonPressed, TryToAddMonsterToQuestProgress);
        var desk = ConvertArmyToServerUpdate(_bestUnitsHandler.CurrentArmy);
        var hand = ConvertHandToServerUpdate(_bestUnitsHandler.CurrentHand);
        // When nothing would change, no message is sent and the caller gets a promise that is
        // already resolved.
        var isUnchanged = IsSame(desk, _bestUnitsHandler.OriginDesk) && IsSame(hand, _bestUnitsHandler.OriginHand);
        var filled = isUnchanged ? new Deferred().Resolve() : _socketController.UpdateHandAndDesk(desk, hand);
        // Only automatic filling announces itself with this event, and not before the promise is
        // fulfilled.
        if (!isButtonPressed)
            filled.Done(FireAutoPlacementEvent);
        return filled;
    }

    public Dictionary<string, int> ConvertArmyToServerUpdate(IReadOnlyDictionary<BattlePosition, IHandMonster> board) =>
        ByUid(board.Select(entry => (entry.Value.MonsterUid, FightUtils.GetPositionId(entry.Key))), "Duplicate monster in army ");

    public Dictionary<string, int> ConvertHandToServerUpdate(IReadOnlyDictionary<int, IHandMonster> hand) =>
        ByUid(hand.Select(entry => (entry.Value.MonsterUid, entry.Key)), "Duplicate Hand in army ");

    /// <summary>
    /// The first place of a uid wins. If "a" comes with 3 and then with 7, the table keeps 3 and
    /// the second is logged as an error.
    /// </summary>
    private static Dictionary<string, int> ByUid(IEnumerable<(string Uid, int Place)> units, string complaint)
    {
        var places = new Dictionary<string, int>();
        foreach (var (uid, place) in units)
            if (!places.TryAdd(uid, place))
                Log.Error(complaint + uid);
        return places;
    }

    /// <summary>
    /// Equal counts make the one-way check enough: uids are unique keys, so if all of one table are
    /// found in the other, neither has extras.
    /// </summary>
    private static bool IsSame(Dictionary<string, int> places, Dictionary<string, int> others) =>
        places.Count == others.Count && places.All(entry => others.TryGetValue(entry.Key, out var other) && other == entry.Value);

    /// <summary>
    /// Compares references, so a different object with the same uid isn't found. The result is -1
    /// if the monster isn't in the hand, as places start at 0.
    /// </summary>
    private int FindInHand(IHandMonster monster)
    {
        foreach (var (place, other) in ThisParticipant.GetHand())
            if (ReferenceEquals(other, monster))
                return place;
        return -1;
    }

    private BattlePosition FindOnField(IHandMonster monster)
    {
        foreach (var (cell, other) in ThisParticipant.GetArmy())
            if (ReferenceEquals(other, monster))
                return cell;
        return BattlePosition.EmptyPosition;
    }

    private void RefuseMissing(IHandMonster monster, string where) =>
        Refuse($"Participant {ThisParticipant.GetName()} doesn't contain any monster {monster.monsterId} {where}");

    // Each unit counts once.
    private void TryToAddMonsterToQuestProgress(IHandMonster monster)
    {
        // Add returns false for a uid that was counted before, so moving a unit off the board and
        // back tells the quests nothing. A merged monster has a new uid and counts as a new unit.
        if (_questMonstersUniqueIds.Add(monster.MonsterUid))
            TellQuests(QuestType.PutUpUnitInFight, 1, monster.MonsterData, CurrentMode);
    }
}
