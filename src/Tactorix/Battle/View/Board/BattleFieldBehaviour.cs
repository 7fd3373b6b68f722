/*
 * Turns pointer actions into selecting, showing and dragging units. The listener first asks
 * SignalAndObjectFitsBehaviour, where a press grabs the unit under the pointer, and then
 * ProcessAction shows it, starts a drag or ends one. The grabbed unit and its start place live
 * from the press until ResetData, which the next press also calls. Init must run before anything
 * else, because the controllers and the visual are used without null checks, and Unregister undoes
 * its subscriptions. Phase changes return a dragged unit and lock the board when a fight begins.
 */
using System.Numerics;
using Tactorix.Assets.Sounds.Library;
using Tactorix.Battle.Screens;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Battle.View.Gestures;
using Tactorix.Battle.View.Units;
using Tactorix.Match;

namespace Tactorix.Battle.View.Board;

/// <summary>
/// Handles taps on units and drags between hand and board. The pictures move immediately, then the participant controller sends the move
/// to the match. A refused unit returns to its place, with a text that explains why.
/// </summary>
public sealed partial class BattleFieldBehaviour : MonsterActionCore
{
    private const float RAYCAST_DIST = 5000;

    private readonly Action<ITurnPhase> _onPhaseChanged;
    private readonly Action<IFieldUnit> _onUnitDie;
    private readonly Action<BattlePosition, IFieldUnit> _onUnitMove;
    private readonly Action _onDrag;
    private IFieldController _fieldController = null!; // these are set by Init
    private ITurnController _turnController = null!;
    private IHandVisualController? _handController;
    private IParticipantsContainer _participantsContainer = null!;
    private IModeDataProvider _modeDataProvider = null!;
    private IBattlefieldVisual _battlefieldVisual = null!;
    private IParticipantController? _participantController;
    private CachedService<IBattleObjectEssentials> _essentials;
    private CachedService<IBoardWindows> _windows;
    /// <summary>
    /// Set when the gap before a fight starts and cleared through SetLocked. While it is true,
    /// InPreparePhase is false whatever the phase or its timer says. Unlike LockDrag, it does not
    /// prevent a drag from starting in ProcessAction.
    /// </summary>
    private bool _locked;

    public BattleFieldBehaviour()
    {
        _onPhaseChanged = OnPhaseChanged;
        _onUnitDie = ClearSelectedMonsterGlows;
        _onUnitMove = UpdateFieldGlowsInBattle;
        _onDrag = OnDrag;
    }

    /// <summary>While set, no unit can be dragged.</summary>
    public bool LockDrag { get; set; }

    private Camera BattleCamera => _essentials.Value!.GetCameraProvider().battle3DCamera;

    /// <summary>Units may be placed, moved and removed.</summary>
    private bool InPreparePhase => !_locked && _turnController.GetCurrentPhase() switch
    {
        { PhaseType: PhaseType.Prepare } phase => phase.GetTimer() is { } timer && timer.GetTimeLeft() > float.Epsilon,
        { PhaseType: PhaseType.BattleEndGap } => true,
        _ => false,
    };

    /// <summary>Starts receiving touches.</summary>
    public void Init(
        IFieldController fieldController, ITurnController turnController, IHandVisualController? handController,
        IParticipantsContainer participantsContainer, IModeDataProvider modeDataProvider, IBattlefieldVisual battlefieldVisual)
    {
        _fieldController = fieldController;
        _turnController = turnController;
        _handController = handController;
        _participantsContainer = participantsContainer;
        _modeDataProvider = modeDataProvider;
        _battlefieldVisual = battlefieldVisual;
        _participantController = participantsContainer.GetLocalParticipantController();
        turnController.OnPhaseStarted += _onPhaseChanged;
        fieldController.OnUnitDie += _onUnitDie;
        fieldController.OnUnitMove += _onUnitMove;
        // Needs the visual stored above, because it clears the highlights. Registration comes
        // last, so that the first touch finds complete and empty state.
        ResetData();
        MonsterActionListener.RegisterBehaviour(this);
    }

    /// <summary>Stops receiving touches.</summary>
    public void Unregister()
    {
        MonsterActionListener.UnregisterBehaviour(this);
        // The listener's delegate for the dragging state is removed only if a drag is running.
        // This has to be checked before the flag is cleared.
        if (_dragging)
            MonsterActionListener.RemoveStateDelegate(ListenerState.Dragging);
        _dragging = false;
        _turnController.OnPhaseStarted -= _onPhaseChanged;
        _fieldController.OnUnitDie -= _onUnitDie;
        _fieldController.OnUnitMove -= _onUnitMove;
    }

    /// <summary>Returns a dragged unit and clears all highlights, so that nothing remains after the match.</summary>
    public void LetGo()
    {
        // The unit is returned first, since ResetData forgets which unit was grabbed and where it
        // came from.
        TryReturnMonster();
        ResetData();
    }

    public void SetParticipant(IParticipantController participant) => _participantController = participant;

    /// <summary>While set, no unit can be placed.</summary>
    public void SetLocked(bool value) => _locked = value;

    public void DisableGlowAndHideMonsterInfo()
    {
        _windows.Value?.HideUnitInfo();
        _handController?.UpdateTilesHighlight(false);
    }

    public override bool SignalAndObjectFitsBehaviour(ActionType action, Vector3 coords)
    {
        // Without a window service the check is skipped and the board accepts input.
        if (_windows.Value is { IsBoardInFront: false })
        {
            TryReturnMonster(); // otherwise it would stay where it was dragged
            return false;
        }
        switch (action)
        {
            case ActionType.MouseDown:
                // The grab happens during this query, not in ProcessAction, so the click or drag
                // that follows already finds its unit.
                return TryGrab();
            case ActionType.Click:
                // Runs before the result is known. A click on an empty spot thus closes windows
                // and clears highlights, although the method then returns false.
                CheckDisableGlowsAndHideWindows();
                return _collidedMonster != null;
            case ActionType.DragStarts:
                CheckDisableGlowsAndHideWindows();
                return CanStartDrag;
            default:
                return action == ActionType.DragEnds && _dragging;
        }
    }

    public override void ProcessAction(ActionType action, Vector3 coords, bool forced)
    {
        // With LockDrag set, the start of a drag is ignored here, but a click still shows the
        // unit.
        if (action == ActionType.Click && _collidedMonster != null)
            ShowMonster(_collidedMonster);
        else if (action == ActionType.DragStarts && !LockDrag)
            StartDrag();
        else if (action == ActionType.DragEnds && _dragging)
            EndDrag();
    }

    private static void Tell(string trigger, IReadOnlyDictionary<string, string>? parameters = null) =>
        Locator.GetService<Meta.Tutorial.ITutorialController>()?.ReceiveTrigger(trigger, parameters);

    private bool TryGrab()
    {
        // Drops the previous selection and its highlights, even if this press hits no unit.
        ResetData();
        _pressed = new(GetCollidedObject<BattleUnitAnimator>("UnitColliders"));
        if (_collidedMonster == null)
            return false;
        _draggedMonsterPos = _collidedMonster.Transform.Position;
        // Calculated from the picture's position, also for units in the hand. There it usually
        // means little, so ShowMonster checks the hand cell as well as the tile.
        _dragStartFieldTile = _battlefieldVisual.GetBattlePosition(_draggedMonsterPos);
        _dragStartHandCell = _collidedMonster.HandCellElement.Live();
        if (_dragStartHandCell != null)
        {
            _dragStartHandCell.UpdateTileHighlight(true);
            AudioLibrary.BattleSounds.GrabMonsterFromHand();
        }
        else
        {
            AudioLibrary.BattleSounds.GrabMonsterFromBattlefield();
        }
        return true;
    }

    private void ShowMonster(BattleUnitAnimator monster)
    {
        // A unit in the hand gets only the info window. The highlights below need a valid board
        // cell.
        _windows.Value?.ShowUnitInfo(monster.Unit!, monster.HandCellElement != null, ResetData);
        if (!_dragStartFieldTile.isValid || monster.HandCellElement != null)
            return;
        // In the prepare phase the yellow call clears everything and the green call then adds the
        // unit's own cell, so both stay lit. During a fight only green is shown, and its call does
        // the clearing itself.
        if (InPreparePhase)
            ShowFieldGlow(AttackSquare(_dragStartFieldTile), TilesHighlight.Yellow, disableAnotherGlows: true);
        ShowFieldGlow([_dragStartFieldTile], TilesHighlight.Green, disableAnotherGlows: !InPreparePhase);
    }

    private void CheckDisableGlowsAndHideWindows()
    {
        // With a unit under the pointer nothing is closed here, because ShowMonster or the drag
        // takes over.
        if (_collidedMonster != null)
            return;
        DisableAllFieldGlows();
        _windows.Value?.HideWindowsBeside(Input.Pointer);
        _handController?.UpdateTilesHighlight(false);
    }

    private void OnPhaseChanged(ITurnPhase phase)
    {
        // The other phases leave a drag and the highlights alone, so a unit held at the end of a
        // fight is not torn away.
        if (phase.PhaseType is not (PhaseType.Prepare or PhaseType.BattleStartGap))
            return;
        // Done before locking, while the board is still in the state in which the unit was picked
        // up.
        TryReturnMonster();
        if (phase.PhaseType == PhaseType.BattleStartGap)
        {
            _locked = true;
            DisableAllFieldGlows();
        }
        else if (IsGlowing(TilesHighlight.Green)) // the tapped unit of the last fight is gone
        {
            DisableAllFieldGlows();
        }
    }

    private T? GetCollidedObject<T>(string layer)
        where T : SceneNode =>
        Rays.Cast(BattleCamera.ScreenRay(Input.Pointer), RAYCAST_DIST, 1 << Layers.Number(layer), out var hit)
            ? hit.Collider.GetInParents<T>()
            : null;

    private void ResetData()
    {
        // The empty position and null mean that no start place is known. Calling this again
        // without a selection does no harm, which matters because several paths through a drop end
        // here.
        _dragStartFieldTile = BattlePosition.EmptyPosition;
        _dragStartHandCell = null;
        _pressed = default;
        DisableAllFieldGlows();
        _handController?.UpdateTilesHighlight(false);
    }
}
