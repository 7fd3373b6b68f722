/*
 * Moves a unit in two stages. Move reserves the destination, and StartMove sets off at once or,
 * while attackers hold the unit, later from UpdateTime. FinishMove settles the arrival, and
 * GiveUpDestination frees the reserved cell when the unit dies or its waiting move is cancelled.
 */
using Tactorix.Battle.Simulation.Board;

namespace Tactorix.Battle.Simulation.Units;

public sealed partial class BattleUnit
{
    private BattlePosition _destination; // reserved until the unit arrives
    private bool _isMovePending;
    /// <summary>
    /// A count, because several attackers can hold the unit: with two, it may start only after both
    /// have let go.
    /// </summary>
    private int _movementBlockers;

    public void Move(BattlePosition destination)
    {
        if (IsDead)
            return;
        if (HasStatus(StatusSkillType.Root))
        {
            Log.Error($"[Battle] Failed to move from {_position} to destination {destination}, reason: ROOT.");
            return;
        }
        _controller.ReservePosition(destination);
        _destination = destination;
        if (_movementBlockers == 0)
        {
            StartMove();
            return;
        }
        SetState(UnitState.Preparing);
        _isMovePending = true;
    }

    /// <summary>Keeps the unit from starting to move while an attack on it is under way.</summary>
    private void AddMovementBlocker() => _movementBlockers++;

    /// <summary>
    /// Dispose resets the count while attackers may still hold the unit. Without the floor, their
    /// late release would give -1, and the next hold would count as 0.
    /// </summary>
    private void RemoveMovementBlocker() => _movementBlockers = Math.Max(0, _movementBlockers - 1);

    private void StartMove()
    {
        _isMovePending = false;
        SetState(UnitState.Moving);
        if (BattlePosition.Distance(_position, _destination) <= 1)
        {
            Picture?.AnimateMove(_destination);
            _pace.AnimateMove(_destination).Done(FinishMove);
        }
        else
        {
            Picture?.AnimateJump(_destination);
            _pace.AnimateJump(_destination).Done(FinishMove);
        }
    }

    private void FinishMove()
    {
        // A unit that died on the way has already released its destination.
        if (IsDead)
            return;
        var destination = _destination;
        _destination = BattlePosition.EmptyPosition;
        _controller.MoveUnit(this, destination);
        _position = destination;
        SetState(UnitState.Idle);
    }

    /// <summary>
    /// Stops only a move that has not begun; one under way still arrives.
    /// </summary>
    private void CancelPendingMove()
    {
        if (!_isMovePending)
            return;
        GiveUpDestination();
        SetState(UnitState.Idle);
        InvalidateDecision();
    }

    private void GiveUpDestination()
    {
        _isMovePending = false;
        if (!_destination.isValid)
            return;
        _controller.ReleasePosition(_destination);
        _destination = BattlePosition.EmptyPosition;
    }
}
