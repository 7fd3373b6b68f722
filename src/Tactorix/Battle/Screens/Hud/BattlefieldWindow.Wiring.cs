/*
 * Ties the window to one match at a time and passes that match's controllers to its frames. Init
 * subscribes through Follow, sets up the frames, lets SetParticipant fill those that depend on a
 * participant, and hands over to BeginRound for the current phase. OnReset undoes this: it stops a
 * pending opening, replaces the visual queue and calls Follow with null. The controller fields are
 * therefore null after a reset, which is why actions that run late from the queue check them
 * again.
 */
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Screens.Shop;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.View.VisualActions;
using Tactorix.Match;

namespace Tactorix.Battle.Screens.Hud;

// Subscriptions of the window, and initialisation of its parts.
public sealed partial class BattlefieldWindow
{
    private const float OpponentCheck = 0.1f;

    private readonly Action<ITurnPhase> _onPhaseChanged;
    private readonly Action _preBattleFinishedLock;
    private readonly Action<IParticipant> _onLose;
    private readonly Action<IParticipant, int, int> _onMerged;
    private IFieldController? _fieldController;
    private ITurnController? _turnController;
    private IParticipantsContainer? _participantsContainer;
    /// <summary>
    /// Kept so that Follow can unsubscribe from the very objects it subscribed to.
    /// </summary>
    private List<IParticipantVisualData> _others = []; // a participant returns another one when it is out
    private IParticipantController? _playerParticipant;
    private bool _resetPlayerList;

    public BattlefieldWindow()
    {
        _onPhaseChanged = OnPhaseChanged;
        _preBattleFinishedLock = PreBattleFinishedLock;
        _onLose = OnParticipantLose;
        _onMerged = OnParticipantMergedMonster;
    }

    /// <summary>Shows the current match to its local player.</summary>
    public void Init(IParticipantController participantController)
    {
        var match = CurrentMatch;
        // Must be set before SetParticipant is called below, which would otherwise call Init again
        // without end.
        _isInited = true;
        _playerParticipant = participantController;
        _isPve = match.GetModeDataProvider().modeType == ModeType.PVE;
        // Fills the controller fields that the rest of this method dereferences.
        Follow(match);
        _turnController!.OnMatchComplete().Done(OnMatchEnded);
        timer.Init(_turnController);
        players.Init(_turnController, match.GetModeDataProvider());
        InitActions();
        if (!_isPve)
            playerList.Init(_turnController, match.GetParticipants(), _resetPlayerList);
        // OnReset sets the flag when a match other than PVE is left, and only the next such match
        // uses it up. With a PVE match in between, the flag stays set and the list is still reset
        // afterwards.
        _resetPlayerList &= _isPve;
        _playersContainer.SetActive(!_isPve);
        if (_pveRound != null)
            _pveRound.Owner.SetActive(_isPve);
        tickerElement.ResetTicker();
        SetParticipant(participantController);
        playerSquad.SetPlaceBestLocked(false);
        // Comes last because it can lead to OnPhaseChanged, which needs the shop frame and the
        // controllers. In PVE its actions also queue up behind the wait for the opponent that
        // SetParticipant has appended.
        BeginRound(_turnController.GetCurrentPhase());
    }

    /// <summary>
    /// Without a prior Init, the window is first initialised for the local participant, which calls
    /// this method once for that one. The outer call then continues with the participant it was
    /// given.
    /// </summary>
    public void SetParticipant(IParticipantController participant)
    {
        var match = CurrentMatch;
        var (mode, participants) = (match.GetModeDataProvider(), match.GetParticipants());
        if (!_isInited)
            Init(participants.GetLocalParticipantController()!);
        playerSquad.Init(
            shopFrame, participant, _battleController!,
            _battleController!.GetBattleVisualController(), mode, _turnController!, participants);
        shopFrame.Init(_battleController, _turnController!, participant, active =>
        {
            // The pattern covers both phases, so PVE is required for either. The phase is read
            // when the shop frame calls back, not now: during a battle the button stays as
            // StartBattle left it.
            if (_isPve && _lastPhaseType is PhaseType.Prepare or PhaseType.BattleEndGap)
                skipPrepareButton.Owner.SetActive(active);
        });
        synergyFrame.Init(_fieldController!.GetSynergyController(), _playerParticipant!.GetParticipant(), _turnController!, mode);
        SetOpponentSynergiesActive(false);
        if (!_isPve)
            return;
        // The opponent may not be known yet, so the grid stays hidden until one is found. The wait
        // also ends when the turn controller is gone, as it would otherwise hold up everything
        // queued behind it.
        _fightVisualQueue
            .Append(new WaitConditionAction(() => _turnController is not { } turns || turns.GetCurrentOpponent() != null, OpponentCheck))
            .Append(new InstantAction(ShowOpponentSynergies));
    }

    /// <summary>Unsubscribes from the match. The next one is subscribed when it is shown.</summary>
    public void OnReset()
    {
        // Stopped before the check for a controller, so that a delayed opening cannot show the
        // window after the reset.
        _opening?.Stop();
        _opening = null;
        if (_battleController == null)
            return;
        _fightVisualQueue.Clear();
        _fightVisualQueue = new(); // an animation that was interrupted may never end, and would block the next match
        _matchEndedLock = false;
        // A postponed match end is dropped, not run, because it concerns only the queue of the
        // match that is left.
        _onMatchEndLockRelease = null;
        _resetPlayerList |= !_isPve;
        _isInited = false;
        Follow(null);
        if (BattleShopWindow.IsInstantiatedAndShown())
            BattleShopWindow.instance.SetLockedByAnimation(false);
        // OnDestroyed also ends up here, so the frames are touched only while they still exist.
        if (this == null || playerList == null)
            return;
        if (!_isPve)
            playerList.SetLockedByAnimation(false);
        shopFrame.StopOpening(); // it would be the shop of the match that is left
        shopFrame.GetLockShopAction(ShopLockLevel.PhaseLock, false).PerformAction();
    }

    /// <summary>
    /// Moves all subscriptions from the old match to the given one, or just removes them for null.
    /// The old ones must go first, while the fields still refer to the old controllers.
    /// </summary>
    private void Follow(IMatch? match)
    {
        if (_turnController != null)
            _turnController.OnPhaseStarted -= _onPhaseChanged;
        if (_fieldController != null)
            _fieldController.PreBattleFinished -= _preBattleFinishedLock;
        foreach (var other in _others)
        {
            other.OnLose -= _onLose;
            other.OnMonsterMerged -= _onMerged;
        }
        _turnController = match?.GetTurnController();
        _participantsContainer = match?.GetParticipants();
        _fieldController = match == null ? null : _battleController!.GetFieldController();
        // Reads the participants container, so it has to follow its assignment. Without a match
        // the list is empty and the loop below does nothing.
        _others = FindOthers();
        foreach (var other in _others)
        {
            other.OnLose += _onLose;
            other.OnMonsterMerged += _onMerged;
        }
        if (_turnController != null)
            _turnController.OnPhaseStarted += _onPhaseChanged;
        if (_fieldController != null)
            _fieldController.PreBattleFinished += _preBattleFinishedLock;
    }

    private List<IParticipantVisualData> FindOthers() => _participantsContainer == null
        ? []
        : [.. _participantsContainer.GetParticipantControllers()
            .Where(other => !other.IsLocal())
            .Select(other => other.GetParticipant().GetVisualData())];

    private void OnParticipantLose(IParticipant participant)
    {
        if (!_isPve)
            tickerElement.OnParticipantLose(participant);
    }

    private void OnParticipantMergedMonster(IParticipant participant, int monsterId, int grade)
    {
        // Computer players continue to buy after they are out.
        if (_isPve || _battleController?.GetCurrentMatch() == null || participant.IsDead())
            return;
        // Only grades 3 and 4 are announced; a merge to any other grade passes silently.
        if (grade == 4)
            tickerElement.OnGeneralStar(participant, monsterId);
        else if (grade == 3)
            tickerElement.OnStarThree(participant, monsterId);
    }

    private void SetOpponentSynergiesActive(bool active)
    {
        _pveSynergyGrid.Owner.SetActive(active);
        if (_pveSynergyGridMockForWDGT != null)
            _pveSynergyGridMockForWDGT.SetActive(active);
    }

    /// <summary>
    /// Runs from the queue and asks for the opponent at that moment. If there is none, for instance
    /// after a reset, the grid is hidden instead of initialised.
    /// </summary>
    private void ShowOpponentSynergies()
    {
        var opponent = _turnController?.GetCurrentOpponent()?.GetParticipant();
        SetOpponentSynergiesActive(opponent != null);
        if (opponent != null)
            _pveSynergyGrid.Init(_fieldController!.GetSynergyController(), opponent, _turnController!, CurrentMatch.GetModeDataProvider());
    }
}
