/*
 * Moves a pressed unit with the pointer and previews its drop. On each call, OnDrag places the
 * unit, finds the cell below it and then treats either the hand or the board as the target, which
 * sets the highlights and moves the unit that would be swapped. EndDrag finishes with a drop,
 * whereas TryReturnMonster cancels and restores the positions. Both stop the drag through
 * StopDrag, and both units are held as Noted, because their pictures may be reused meanwhile.
 */
using System.Numerics;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Battle.View.Gestures;
using Tactorix.Battle.View.Hand;
using Tactorix.Battle.View.Units;

namespace Tactorix.Battle.View.Board;

// Dragging a unit: where it would be dropped, and which unit it would replace.
public sealed partial class BattleFieldBehaviour
{
    /// <summary>Distance from the pointer down to the feet of the dragged unit.</summary>
    private static readonly Vector3 Grip = new(0, 24, 0);

    /// <summary>
    /// The dragged unit, and the one moved aside to preview a swap.
    /// </summary>
    private Noted _pressed, _makingRoom;
    private HandCellElement? _dragStartHandCell;
    private HandCellElement? _cellUnderFinger;
    /// <summary>
    /// The selected cell and the cell really below the unit differ over the opponent's half, where
    /// the selection stays behind.
    /// </summary>
    private BattlePosition _dragStartFieldTile, _tile, _cellUnderUnit;
    // The highlight changes with the cell, not with each frame.
    private (BattlePosition Tile, BattlePosition Under, bool IsAllowed)? _glowingFor;
    private Vector3 _draggedMonsterPos, _startDragMonsterPos, _snapPosition;
    private bool _dragging;
    private bool _tryingToPlaceOnEnemyField;

    private BattleUnitAnimator? _collidedMonster => _pressed.Picture;

    private bool DragStartedFromHand => _dragStartHandCell != null;

    /// <summary>
    /// Only units of the left side can be dragged: those on the board just in the prepare phase,
    /// those in the hand at any time.
    /// </summary>
    private bool CanStartDrag =>
        _collidedMonster != null && _collidedMonster.Unit!.GetSide() == ArmySide.Left
        && (InPreparePhase || _collidedMonster.HandCellElement != null);

    private bool HasPlacesOnField =>
        _participantController!.GetParticipant() is var player && player.GetArmy().Count < player.CurrentSlotsCount;

    private bool CanMoveOnField => _tile.isValid && !_tryingToPlaceOnEnemyField && Takes(_tile);

    /// <summary>Units on the board may always move on their half. Units from the hand need a free slot or a unit to replace.</summary>
    private bool Takes(BattlePosition ownCell) =>
        InPreparePhase && (!DragStartedFromHand || HasPlacesOnField || _fieldController.GetUnitAtPosition(ownCell) != null);

    private void StartDrag()
    {
        _dragging = true;
        _tile = BattlePosition.EmptyPosition;
        _cellUnderUnit = BattlePosition.EmptyPosition;
        _tryingToPlaceOnEnemyField = false;
        _cellUnderFinger = null;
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
            _collidedMonster.SetCarried(false);
    }

    private void OnDrag()
    {
        if (_collidedMonster == null)
        {
            TryReturnMonster(); // removed by a merge
            return;
        }
        _collidedMonster.SetAnimationScale(Vector3.One);
        _collidedMonster.SetSynergyScale(Vector3.One);
        _collidedMonster.SetCarried(true);
        _collidedMonster.SetPosition(GetPointOnBoard(Grip));
        // The unit's shadow decides the cell, not the pointer, which is higher up by the grip.
        UpdateTile(_collidedMonster.GetShadowGlobalPos());
        var cell = GetCollidedObject<HandCellElement>("Battle_Selection");
        // Away from the hand, the cell where the drag began stays lit; a drag from the board has
        // none, so no cell is lit.
        LightHand(cell == null ? _dragStartHandCell : cell);
        if (cell != null)
            HoverHand(cell);
        else
            HoverBoard();
        // Set last, because HoverHand compares the new cell with that of the previous call.
        _cellUnderFinger = cell;
    }

    private void HoverHand(HandCellElement cell)
    {
        UpdateTileHighlight(BattlePosition.EmptyPosition, BattlePosition.EmptyPosition);
        if (cell.HaveMonster)
            SetSnap(cell.Monster);
        else if (cell != _cellUnderFinger)
            ResetSnap();
    }

    private void HoverBoard()
    {
        UpdateTileHighlight(_tile, _cellUnderUnit);
        var unit = _tile.isValid && InPreparePhase ? _fieldController.GetUnitAtPosition(_tile) : null;
        SetSnap(unit?.GetAnimator() as BattleUnitAnimator);
    }

    /// <summary>Over the opponent's half, the last cell of the own half stays selected.</summary>
    private void UpdateTile(Vector3 point)
    {
        var cell = _cellUnderUnit = _battlefieldVisual.GetBattlePosition(point);
        // The own half has the lower x: on a board 8 cells wide, 0 to 3 are own and 4 to 7 are
        // not. Off the board the cell is invalid, which clears the selection.
        _tryingToPlaceOnEnemyField = cell.isValid && cell.x >= _fieldController.GetSize().xSize / 2;
        if (!_tryingToPlaceOnEnemyField)
            _tile = cell;
    }

    /// <summary>Highlights all possible cells faintly, the selected one and its range brightly, and a refused one in red.</summary>
    private void UpdateTileHighlight(BattlePosition tile, BattlePosition under)
    {
        var isAllowed = tile.isValid && CanMoveOnField;
        // Permission is part of the comparison because it can change while the unit rests on one
        // cell, for instance when the phase ends.
        if (_glowingFor == (tile, under, isAllowed))
            return;
        ShowFieldGlow(FreeCells(), TilesHighlight.GreenLight, disableAnotherGlows: true);
        if (isAllowed)
            ShowFieldGlow([tile], TilesHighlight.Green, disableAnotherGlows: false);
        else if (under.isValid)
            ShowFieldGlow([under], TilesHighlight.RedLight, disableAnotherGlows: false);
        if (tile.isValid)
            ShowFieldGlow(
                isAllowed ? AttackSquare(tile) : [.. AttackSquare(tile), tile], TilesHighlight.Yellow, disableAnotherGlows: false);
        _glowingFor = (tile, under, isAllowed);
    }

    private List<BattlePosition> FreeCells()
    {
        var size = _fieldController.GetSize();
        // Counts through the own half column by column: with a ySize of 4, index 6 is x 1, y 2.
        return [.. Enumerable.Range(0, size.xSize / 2 * size.ySize)
            .Select(i => new BattlePosition(i / size.ySize, i % size.ySize))
            .Where(Takes)];
    }

    private void LightHand(HandCellElement? cell)
    {
        _handController?.UpdateTilesHighlight(false);
        if (cell != null)
            cell.UpdateTileHighlight(true);
    }

    /// <summary>Previews a swap: moves the other unit to where the dragged one came from.</summary>
    private void SetSnap(BattleUnitAnimator? view)
    {
        if (view == _collidedMonster)
            view = null;
        // This unit has already been moved; going on would put it back and move it again on every
        // call.
        if (view == _makingRoom.Picture)
            return;
        ResetSnap();
        if (view == null)
            return;
        _makingRoom = new(view);
        // Saved before the move, as ResetSnap needs it to put the unit back.
        _snapPosition = view.Transform.Position;
        view.SetPosition(_draggedMonsterPos);
    }

    private void ResetSnap()
    {
        if (_makingRoom.Picture.Live() is { } picture)
        {
            picture.SetPosition(_snapPosition);
            picture.Owner.SetActive(true);
        }
        _makingRoom = default;
    }

    /// <summary>Ends the drag when a new phase begins or a window opens.</summary>
    private void TryReturnMonster()
    {
        if (!_dragging)
            return;
        StopDrag();
        // A unit removed by a merge cannot be put back, but the preview and the drag data must
        // still be reset.
        if (_collidedMonster != null)
            PutBack();
        ResetSnap();
        ResetData();
    }

    private void PutBack()
    {
        _collidedMonster!.SetPosition(_startDragMonsterPos);
        // OnDrag has set this scale to one, so a unit from the hand needs that of its cell again.
        if (_dragStartHandCell != null)
            _collidedMonster.SetSynergyScale(_dragStartHandCell.CustomGlowScale);
    }

    private Vector3 GetPointOnBoard(Vector3 grip)
    {
        var from = _collidedMonster!.Transform.Position;
        // Measures the grip in screen units at the unit's present place and shifts the ray by it,
        // so that the feet land below the pointer by that distance.
        var onScreen = BattleCamera.WorldToScreen(from + grip) - BattleCamera.WorldToScreen(from);
        var ray = BattleCamera.ScreenRay(Input.Pointer - new Vector2(onScreen.X, onScreen.Y));
        if (Rays.Cast(ray, RAYCAST_DIST, 1 << Layers.Number("BoardPlane"), out var hit))
            return hit.Point;
        // Beside the board, the ray is cut with the plane at the starting Z: from Z -100 with
        // direction Z 0.5 to Z 0, the distance is 200. A nearly parallel ray would divide by
        // almost zero, so the start position is used.
        return MathF.Abs(ray.Direction.Z) < 1e-6f
            ? _startDragMonsterPos
            : ray.At((_startDragMonsterPos.Z - ray.Origin.Z) / ray.Direction.Z);
    }

    /// <summary>A picture while it shows the same monster. Merges, sales and deaths can return it to the pool at any time.</summary>
    private readonly struct Noted(BattleUnitAnimator? picture)
    {
        private readonly IFieldUnit? _unit = picture.Live()?.Unit;

        /// <summary>
        /// Checked on each read, so it can turn null between two calls. A default value has no
        /// picture and also gives null.
        /// </summary>
        public BattleUnitAnimator? Picture => picture != null && picture.Shows(_unit) ? picture : null;
    }
}
