/*
 * Decides what a finished drag does and carries it out. OnMonsterDragEnd first rejects units that
 * the player no longer has where they are shown, then tries the hand, then the board, and
 * otherwise puts the unit back with an explanation. Each successful move changes the pictures and
 * the field first, and then reports to the participant controller. The grabbed unit, the target
 * tile and the start cell are shared state, so ResetData may run only after the move has used
 * them.
 */
using Tactorix.Assets.Sounds.Library;
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.View.Hand;
using Tactorix.Battle.View.Units;
using Tactorix.Config.Texts;
using Tactorix.Match;
using Tactorix.Meta.Tutorial;
using Tactorix.Ui.Effects.Texts;

namespace Tactorix.Battle.View.Board;

// Handles drops.
public sealed partial class BattleFieldBehaviour
{
    private void OnMonsterDragEnd()
    {
        if (_collidedMonster == null)
        {
            Log.Warning("BattleFieldBehaviour: DragEnd _collidedMonster == null"); // removed by a merge
            ResetSnap();
            return;
        }
        ResetSnap();
        // This comes before both kinds of move, because moving a monster that has left the army or
        // hand would report a move that no longer matches the player's units.
        if (IsOutdated(_collidedMonster))
        {
            PutBack();
            ResetData();
            return;
        }
        // The check also performs the move and resets the drag data, so nothing is left to do here
        // but play the sound.
        if (IsMoveToHand())
        {
            AudioLibrary.BattleSounds.PlaceMonsterToHand();
            return;
        }
        if (CanMoveOnField)
        {
            MoveOnField();
        }
        else
        {
            TryShowErrorFlyText();
            PutBack();
        }
        ResetData();
    }

    /// <summary>While the end of a fight is shown, the hand still shows monsters that have merged or moved since.</summary>
    private bool IsOutdated(BattleUnitAnimator picture)
    {
        // A picture without a hand cell is looked up in the army, one with a hand cell in the
        // hand. A monster that went from hand to army therefore counts as outdated while its
        // picture still sits in a hand cell.
        var (player, monster) = (_participantController!.GetParticipant(), picture.Unit!.GetData()!);
        return !(picture.HandCellElement == null ? player.GetArmy().Values : player.GetHand().Values).Contains(monster);
    }

    private void MoveOnField()
    {
        // Read before the move, because placing the monster gives it a field unit. If the info
        // window was showing this monster as a hand unit, it is opened again below for the unit on
        // the board.
        var shownBefore = _windows.Value?.ShownUnit;
        var monster = _collidedMonster!.Unit!.GetData()!;
        if (!DragStartedFromHand)
            ChangePositionsOnField(monster);
        else if (_fieldController.GetUnitAtPosition(_tile) != null)
            MoveFromHandToBusyTile(monster);
        else
            MoveFromHandToEmptyTile(monster);
        if (DragStartedFromHand && shownBefore != null && ReferenceEquals(shownBefore.GetData(), monster))
            _windows.Value!.ShowUnitInfo(_fieldController.GetUnitAtPosition(_tile)!, unitInHand: false, ResetData);
        AudioLibrary.GameUiSounds.MoveToField();
    }

    private void MoveFromHandToEmptyTile(IHandMonster monster)
    {
        // The hand cell lets go of the picture first, since the same picture is then passed to
        // PlaceUnit and goes on as the field unit's animator.
        _handController!.RemoveRefOnMonster(monster);
        _fieldController.PlaceUnit(_tile, monster, ArmySide.Left, _collidedMonster, actInstantly: true);
        _participantController!.MoveMonsterFromHandToField(monster, _tile);
        _fieldController.UpdateSynergies();
        AudioLibrary.BattleSounds.PlaceFromHand();
        Tell(TutorialTriggers.UnitPlacement);
    }

    private void MoveFromHandToBusyTile(IHandMonster monster)
    {
        var cell = _dragStartHandCell!;
        _handController!.RemoveRefOnMonster(monster);
        // The occupant leaves the tile but keeps its picture, which moves into the hand cell that
        // the dragged monster has just left. The tile must be empty before PlaceUnit fills it
        // below, and the cell's index tells the participant controller where the occupant went.
        if (_fieldController.RemoveUnit(_tile, removeVisual: false) is BattleUnitAnimator other)
            cell.AddMonster(other);
        _fieldController.PlaceUnit(_tile, monster, ArmySide.Left, _collidedMonster, actInstantly: true);
        _participantController!.MoveMonsterFromHandToField(monster, _tile, cell.Index);
        _fieldController.UpdateSynergies();
        AudioLibrary.BattleSounds.PlaceFromHand();
        Tell(TutorialTriggers.UnitReplace);
    }

    private void ChangePositionsOnField(IHandMonster monster)
    {
        // Taken before the swap, because both the comparison and the report below need the cell
        // the unit came from.
        var old = _collidedMonster!.Unit!.GetPosition();
        _fieldController.SwapPlaces(old, _tile);
        // A drop on the unit's own cell, such as from (2, 1) to (2, 1), changes nothing in the
        // army, so there is no report, sound or tutorial trigger.
        if (old == _tile)
            return;
        _participantController!.ChangeMonstersPositionsOnField(old, monster, _tile);
        _fieldController.UpdateSynergies();
        AudioLibrary.BattleSounds.PlaceFromBattlefield();
        Tell(TutorialTriggers.MoveUnit);
    }

    private bool IsMoveToHand()
    {
        var cell = GetCollidedObject<HandCellElement>("Battle_Selection");
        // A false result leaves everything unchanged, so the caller can still try the board. Moves
        // within the hand are allowed in every phase, while a unit from the board needs the
        // prepare phase, and also a free place in the hand if the target cell is empty. An
        // outdated monster in the target cell blocks the drop too.
        if (cell == null || !DragStartedFromHand && !InPreparePhase
            || !DragStartedFromHand && !cell.HaveMonster && !_handController!.HasPlaceInHand
            || cell.Monster.Live() is { } other && IsOutdated(other))
            return false;
        var monster = _collidedMonster!.Unit!.GetData()!;
        if (DragStartedFromHand)
            MoveInHand(cell, monster);
        else if (cell.HaveMonster)
            SwapInHandAndField(cell, monster);
        else
            MoveFromFieldToHand(cell, monster);
        ResetData();
        _fieldController.UpdateSynergies();
        AudioLibrary.GameUiSounds.MoveToHand();
        return true;
    }

    private void MoveInHand(HandCellElement cell, IHandMonster monster)
    {
        // All three are read before any cell is cleared, because the start and target cell can be
        // the same one. Dragging from cell 2 to an occupied cell 5 puts the other picture into 2
        // and the dragged one into 5, with a single report for index 5. A drop on the start cell
        // just puts the picture back, without a report.
        var (start, picture, other) = (_dragStartHandCell!, _collidedMonster!, cell.Monster.Live());
        start.RemoveRefOnMonster();
        if (other != null && other != picture)
        {
            cell.RemoveRefOnMonster();
            start.AddMonster(other);
        }
        cell.AddMonster(picture);
        if (cell != start)
            _participantController!.MoveMonsterInHand(monster, cell.Index);
    }

    private void SwapInHandAndField(HandCellElement cell, IHandMonster monster)
    {
        // The place and both monsters are read first, since the next steps empty the hand cell and
        // the board cell. Both have to be empty before the two pictures change sides.
        var (place, comer) = (_collidedMonster!.Unit!.GetPosition(), cell.Monster!);
        var comerData = comer.Unit!.GetData()!;
        cell.RemoveRefOnMonster();
        _fieldController.RemoveUnit(place, removeVisual: false);
        cell.AddMonster(_collidedMonster);
        _fieldController.PlaceUnit(place, comerData, ArmySide.Left, comer, actInstantly: true);
        _participantController!.SwapInHandAndField(monster, comerData);
    }

    private void MoveFromFieldToHand(HandCellElement cell, IHandMonster monster)
    {
        var place = _collidedMonster!.Unit!.GetPosition();
        _fieldController.RemoveUnit(place, removeVisual: false);
        cell.AddMonster(_collidedMonster);
        _participantController!.MoveMonsterFromFieldToHand(monster, cell.Index);
    }

    private void TryShowErrorFlyText()
    {
        if (WhyNot() is not { } key)
            return;
        Locator.GetService<IFlyTexts>()?.MakeFlyingText(Localization.Localize(key));
        AudioLibrary.TechUiSounds.Error();
    }

    /// <summary>Returns null for a drop outside the board, which needs no explanation.</summary>
    private string? WhyNot()
    {
        // The order decides which reason wins. The enemy half is checked before the tile's
        // validity, so that such a drop gets its own text even without a valid tile. Once the
        // phase allows moves, the remaining texts are about the unit limit and depend on the mode
        // and on whether more slots can be bought.
        if (InPreparePhase && _tryingToPlaceOnEnemyField)
            return "#notification_cant_place_on_enemy_field";
        if (!_tile.isValid)
            return null;
        if (!InPreparePhase)
            return "#notification_not_during_battle";
        if (!HasPlacesOnField)
            Tell(
                TutorialTriggers.TryPlaceUnitOnFullField,
                TutorialUtils.GetBuySlotConditions(_participantsContainer, _modeDataProvider, _turnController));
        return _modeDataProvider.modeType == ModeType.PVE ? "#notification_limit_exceeded_pve"
            : _participantController!.HasMaxSlots ? "#notification_limit_exceeded_and_cant_buy"
            : "#notification_limit_exceeded_and_can_buy";
    }
}
