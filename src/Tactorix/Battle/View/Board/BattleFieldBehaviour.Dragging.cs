using System.Numerics;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Battle.View.Gestures;
using Tactorix.Battle.View.Hand;
using Tactorix.Battle.View.Units;

namespace Tactorix.Battle.View.Board;

// A unit under the finger: where it would land, and who makes room for it.
public sealed partial class BattleFieldBehaviour
{
    private BattleUnitAnimator? _collidedMonster; // the one that was pressed
    private BattleUnitAnimator? _snapTarget; // the one that makes room
    private HandCellElement? _dragStartHandCell;
    private HandCellElement? _cellUnderFinger;
    private BattlePosition _dragStartFieldTile, _tile;
    private BattlePosition? _glowingFor; // lights change with the cell, not with each frame
    private Vector3 _draggedMonsterPos, _startDragMonsterPos, _snapPosition;
    private bool _dragging;
    private bool _tryingToPlaceOnEnemyField;

    private bool DragStartedFromHand => _dragStartHandCell != null;

    private bool CanStartDrag =>
        _collidedMonster != null && _collidedMonster.Unit!.GetSide() == ArmySide.Left && (InPreparePhase || _collidedMonster.HandCellElement != null);

    private bool HasPlacesOnField =>
        _participantController!.GetParticipant() is var player && player.GetArmy().Count < player.CurrentSlotsCount;

    /// <summary>Units may always move on their half; from the hand they need a free slot, or somebody to take the place of.</summary>
    private bool CanMoveOnField => _tile.isValid && InPreparePhase && !_tryingToPlaceOnEnemyField
        && (!DragStartedFromHand || HasPlacesOnField || _fieldController.GetUnitAtPosition(_tile) != null);

    private void StartDrag()
    {
        _dragging = true;
        (_tile, _tryingToPlaceOnEnemyField, _cellUnderFinger) = (BattlePosition.EmptyPosition, false, null);
        _startDragMonsterPos = _collidedMonster!.Transform.Position;
        MonsterActionListener.SetStateDelegate(ListenerState.Dragging, _onDrag);
    }

    private void EndDrag()
    {
        StopDrag();
        OnMonsterDragEnd();
        DisableAllFieldGlows();
    }

    private void StopDrag()
    {
        _dragging = false;
        MonsterActionListener.RemoveStateDelegate(ListenerState.Dragging);
        if (_collidedMonster != null)
            _collidedMonster.SetSwing(0);
    }

    private void OnDrag()
    {
        if (!_dragging || _collidedMonster == null)
            return;
        var point = GetPointOnBoard();
        _collidedMonster.SetAnimationScale(Vector3.One);
        _collidedMonster.SetSynergyScale(Vector3.One);
        Swing(point.X - _collidedMonster.Transform.Position.X);
        _collidedMonster.SetPosition(point);
        UpdateTile(_collidedMonster.GetShadowGlobalPos());
        var cell = GetCollidedObject<HandCellElement>("Battle_Selection");
        LightHand(cell == null ? _dragStartHandCell : cell);
        if (cell != null)
            HoverHand(cell);
        else
            HoverBoard();
        _cellUnderFinger = cell;
    }

    private void HoverHand(HandCellElement cell)
    {
        if (_glowingFor != null)
            DisableAllFieldGlows();
        if (cell.HaveMonster)
            SetSnap(cell.Monster);
        else if (cell != _cellUnderFinger)
            ResetSnap();
    }

    private void HoverBoard()
    {
        UpdateTileHighlight();
        var unit = _tile.isValid && InPreparePhase ? _fieldController.GetUnitAtPosition(_tile) : null;
        SetSnap(unit?.GetAnimator() as BattleUnitAnimator);
    }

    /// <summary>Over the other half, the last cell of the own one stays chosen.</summary>
    private void UpdateTile(Vector3 point)
    {
        var cell = _battlefieldVisual.GetBattlePosition(point);
        _tryingToPlaceOnEnemyField = cell.isValid && cell.x >= _fieldController.GetSize().xSize / 2;
        if (!_tryingToPlaceOnEnemyField)
            _tile = cell;
    }

    private void UpdateTileHighlight()
    {
        if (_glowingFor is { } shown && shown == _tile && IsGlowing(TilesHighlight.Green) == CanMoveOnField)
            return;
        if (!_tile.isValid)
        {
            DisableAllFieldGlows();
        }
        else if (CanMoveOnField)
        {
            ShowFieldGlow([_tile], TilesHighlight.Green, disableAnotherGlows: true);
            ShowFieldGlow(AttackSquare(_tile), TilesHighlight.Yellow, disableAnotherGlows: false);
        }
        else
        {
            ShowFieldGlow([.. AttackSquare(_tile), _tile], TilesHighlight.Yellow, disableAnotherGlows: true);
        }
        _glowingFor = _tile;
    }

    private void LightHand(HandCellElement? cell)
    {
        _handController?.UpdateTilesHighlight(false);
        if (cell != null)
            cell.UpdateTileHighlight(true);
    }

    /// <summary>Shows what a swap would do: the unit goes to where the carried one came from.</summary>
    private void SetSnap(BattleUnitAnimator? view)
    {
        if (view == _collidedMonster)
            view = null;
        if (view == _snapTarget)
            return;
        ResetSnap();
        if (view == null)
            return;
        _snapTarget = view;
        _snapPosition = view.Transform.Position;
        view.SetPosition(_draggedMonsterPos);
    }

    private void ResetSnap()
    {
        if (_snapTarget != null)
        {
            _snapTarget.SetPosition(_snapPosition);
            _snapTarget.Owner.SetActive(true);
        }
        _snapTarget = null;
    }

    /// <summary>A new phase takes the unit out of the player's hand.</summary>
    private void TryReturnMonster()
    {
        if (!_dragging)
            return;
        StopDrag();
        if (_collidedMonster == null)
            return;
        PutBack();
        ResetSnap();
        ResetData();
    }

    private void PutBack()
    {
        _collidedMonster!.SetPosition(_startDragMonsterPos);
        if (_dragStartHandCell != null)
            _collidedMonster.SetSynergyScale(_dragStartHandCell.CustomGlowScale);
    }

    private void Swing(float way)
    {
        const float degreesPerUnit = 1.4f, most = 16, stiffness = 12;
        var goal = Math.Clamp(-way * degreesPerUnit, -most, most);
        _collidedMonster!.SetSwing(float.Lerp(_collidedMonster.Swing, goal, 1 - MathF.Exp(-stiffness * Time.Delta)));
    }

    private Vector3 GetPointOnBoard()
    {
        var ray = BattleCamera.ScreenRay(Input.Pointer);
        if (Rays.Cast(ray, RAYCAST_DIST, 1 << Layers.Number("BoardPlane"), out var hit))
            return hit.Point;
        return MathF.Abs(ray.Direction.Z) < 1e-6f ? _startDragMonsterPos : ray.At((_startDragMonsterPos.Z - ray.Origin.Z) / ray.Direction.Z);
    }
}
