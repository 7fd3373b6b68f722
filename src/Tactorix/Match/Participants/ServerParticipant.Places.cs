/*
 * Changes the hand and the board and tells listeners about it. Each mutator edits its dictionary
 * first and then calls FireUpdateEvent, which collects the kind of change and raises the events at
 * once, or holds them back while ChangeAtOnce runs its moves. Listeners therefore see the finished
 * state, not the steps in between.
 */
using Tactorix.Battle.Simulation.Board;

namespace Tactorix.Match.Participants;

// The monsters in the hand and on the board, and the events about their moves.
public sealed partial class ServerParticipant
{
    /// <summary>
    /// Holds each kind of change once, so three hand moves inside ChangeAtOnce lead to a single
    /// hand event.
    /// </summary>
    private readonly List<UpdateEventType> _updateTypesWaitSet = [];
    private bool _updateLocked;

    /// <summary>Something of the above, or of the coins or slots, has changed.</summary>
    public event Action? OnUpdated;
    public event Action? OnHandUpdated;
    public event Action? OnFieldUpdated;

    public enum UpdateEventType
    {
        None = 0,
        Hand = 1,
        Field = 2,
        All = 3,
    }

    public bool IsMonsterOnField(int monsterId) => _armyMonsters.Values.Any(monster => monster.monsterId == monsterId);

    public bool IsMonsterInHand(int monsterId) => _handMonsters.Values.Any(monster => monster.monsterId == monsterId);

    /// <summary>
    /// Replaces whatever is at this position; a monster that was there is dropped from the hand.
    /// </summary>
    public void AddToHand(int position, IHandMonster monsterData)
    {
        _handMonsters[position] = monsterData;
        FireUpdateEvent(UpdateEventType.Hand);
    }

    public void RemoveFromHand(int position)
    {
        _handMonsters.Remove(position);
        FireUpdateEvent(UpdateEventType.Hand);
    }

    public void PlaceOnField(BattlePosition position, IHandMonster monster)
    {
        _armyMonsters[position] = monster;
        FireUpdateEvent(UpdateEventType.Field);
    }

    public void RemoveFromField(BattlePosition position)
    {
        _armyMonsters.Remove(position);
        FireUpdateEvent(UpdateEventType.Field);
    }

    public void SwapMonstersOnField(BattlePosition pos1, IHandMonster? mon1, BattlePosition pos2, IHandMonster? mon2, bool fireUpdateEvent)
    {
        // Both cells are emptied before either is filled, so a null monster leaves its target cell
        // empty: with mon2 null, mon1 moves to pos2 and pos1 becomes free.
        _armyMonsters.Remove(pos1);
        _armyMonsters.Remove(pos2);
        if (mon2 != null)
            _armyMonsters[pos1] = mon2;
        if (mon1 != null)
            _armyMonsters[pos2] = mon1;
        if (fireUpdateEvent)
            FireUpdateEvent(UpdateEventType.Field);
    }

    /// <summary>Combines several moves: their events are raised after the last one.</summary>
    public void ChangeAtOnce(Action moves)
    {
        _updateLocked = true;
        try
        {
            moves();
        }
        finally
        {
            // The lock must be off before the call below, or that call would return without
            // raising anything. In the finally block this also happens when a move throws, so the
            // moves already made are still announced.
            _updateLocked = false;
            // None adds no change of its own; it only releases the waiting ones, and does nothing
            // if there are none.
            FireUpdateEvent(UpdateEventType.None);
        }
    }

    /// <summary>Raises the event for this change and for all delayed ones.</summary>
    public void FireUpdateEvent(UpdateEventType updateEventType)
    {
        if (updateEventType != UpdateEventType.None && !_updateTypesWaitSet.Contains(updateEventType))
            _updateTypesWaitSet.Add(updateEventType);
        if (_updateLocked || _updateTypesWaitSet.Count == 0)
            return;
        var changes = _updateTypesWaitSet.ToArray(); // a listener may change something in its turn
        // Cleared before the listeners run, so a change made by one of them is not mixed with
        // those already being announced.
        _updateTypesWaitSet.Clear();
        foreach (var change in changes)
        {
            if (change is UpdateEventType.Hand or UpdateEventType.All)
                OnHandUpdated?.Invoke();
            if (change is UpdateEventType.Field or UpdateEventType.All)
                OnFieldUpdated?.Invoke();
        }
        OnUpdated?.Invoke();
    }
}
