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
    /// <summary>The finger holds a unit by its body: so far above its feet.</summary>
    private static readonly Vector3 Grip = new(0, 24, 0);

    private Noted _pressed, _makingRoom;
    private HandCellElement? _dragStartHandCell;
    private HandCellElement? _cellUnderFinger;
    private BattlePosition _dragStartFieldTile, _tile, _cellUnderUnit;
    private (BattlePosition Tile, BattlePosition Under, bool IsAllowed)? _glowingFor; // lights change with the cell, not with each frame
    private Vector3 _draggedMonsterPos, _startDragMonsterPos, _snapPosition;
    private bool _dragging;
    private bool _tryingToPlaceOnEnemyField;

    private BattleUnitAnimator? _collidedMonster => _pressed.Picture;

    private bool DragStartedFromHand => _dragStartHandCell != null;

    private bool CanStartDrag =>
        _collidedMonster != null && _collidedMonster.Unit!.GetSide() == ArmySide.Left && (InPreparePhase || _collidedMonster.HandCellElement != null);

    private bool HasPlacesOnField =>
        _participantController!.GetParticipant() is var player && player.GetArmy().Count < player.CurrentSlotsCount;

    private bool CanMoveOnField => _tile.isValid && !_tryingToPlaceOnEnemyField && Takes(_tile);

    /// <summary>Units may always move on their half; from the hand they need a free slot, or somebody to take the place of.</summary>
    private bool Takes(BattlePosition ownCell) => InPreparePhase && (!DragStartedFromHand || HasPlacesOnField || _fieldController.GetUnitAtPosition(ownCell) != null);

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
            TryReturnMonster(); // a merge has taken it
            return;
        }
        _collidedMonster.SetAnimationScale(Vector3.One);
        _collidedMonster.SetSynergyScale(Vector3.One);
        _collidedMonster.SetCarried(true);
        _collidedMonster.SetPosition(GetPointOnBoard(Grip));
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

    /// <summary>Over the other half, the last cell of the own one stays chosen.</summary>
    private void UpdateTile(Vector3 point)
    {
        var cell = _cellUnderUnit = _battlefieldVisual.GetBattlePosition(point);
        _tryingToPlaceOnEnemyField = cell.isValid && cell.x >= _fieldController.GetSize().xSize / 2;
        if (!_tryingToPlaceOnEnemyField)
            _tile = cell;
    }

    /// <summary>Faintly all cells that would take the unit; brightly the chosen one and its reach; red the one below it that refuses.</summary>
    private void UpdateTileHighlight(BattlePosition tile, BattlePosition under)
    {
        var isAllowed = tile.isValid && CanMoveOnField;
        if (_glowingFor == (tile, under, isAllowed))
            return;
        ShowFieldGlow(FreeCells(), TilesHighlight.GreenLight, disableAnotherGlows: true);
        if (isAllowed)
            ShowFieldGlow([tile], TilesHighlight.Green, disableAnotherGlows: false);
        else if (under.isValid)
            ShowFieldGlow([under], TilesHighlight.RedLight, disableAnotherGlows: false);
        if (tile.isValid)
            ShowFieldGlow(isAllowed ? AttackSquare(tile) : [.. AttackSquare(tile), tile], TilesHighlight.Yellow, disableAnotherGlows: false);
        _glowingFor = (tile, under, isAllowed);
    }

    private List<BattlePosition> FreeCells()
    {
        var size = _fieldController.GetSize();
        return [.. Enumerable.Range(0, size.xSize / 2 * size.ySize).Select(i => new BattlePosition(i / size.ySize, i % size.ySize)).Where(Takes)];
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
        if (view == _makingRoom.Picture)
            return;
        ResetSnap();
        if (view == null)
            return;
        _makingRoom = new(view);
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

    /// <summary>A new phase or a window takes the unit out of the player's hand.</summary>
    private void TryReturnMonster()
    {
        if (!_dragging)
            return;
        StopDrag();
        if (_collidedMonster != null)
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

    private Vector3 GetPointOnBoard(Vector3 grip)
    {
        var from = _collidedMonster!.Transform.Position;
        var onScreen = BattleCamera.WorldToScreen(from + grip) - BattleCamera.WorldToScreen(from);
        var ray = BattleCamera.ScreenRay(Input.Pointer - new Vector2(onScreen.X, onScreen.Y));
        if (Rays.Cast(ray, RAYCAST_DIST, 1 << Layers.Number("BoardPlane"), out var hit))
            return hit.Point;
        return MathF.Abs(ray.Direction.Z) < 1e-6f ? _startDragMonsterPos : ray.At((_startDragMonsterPos.Z - ray.Origin.Z) / ray.Direction.Z);
    }

    /// <summary>A picture for as long as it shows the same monster: merges, sales and deaths give it back to the pool at any time.</summary>
    private readonly struct Noted(BattleUnitAnimator? picture)
    {
        private readonly IFieldUnit? _unit = picture.Live()?.Unit;

        public BattleUnitAnimator? Picture => picture != null && picture.Shows(_unit) ? picture : null;
    }
}
