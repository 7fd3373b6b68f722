using System.Globalization;
using Tactorix.Assets.Sounds.Library;
using Tactorix.Battle.Screens.Rounds;
using Tactorix.Battle.Screens.Settings;
using Tactorix.Battle.Screens.Shop;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.View;
using Tactorix.Battle.View.VisualActions;
using Tactorix.Match;
using Tactorix.Meta.Hub;
using Tactorix.Ui.Framework.Windows;
using Tactorix.Ui.Tooltips;

namespace Tactorix.Battle.Screens.Hud;

// Visual course of each round: announcement, fight, summary.
public sealed partial class BattlefieldWindow
{
    private const float BoardCheck = 0.1f;
    private const float ResultCheck = 0.5f;
    private const float OpeningTime = 1;
    private const int RoundsPerTrack = 3;

    private PhaseType _lastPhaseType;
    private PhaseAnnounceAction? _phaseAnnounceAction;
    private Action? _onMatchEndLockRelease;
    private bool _matchEndedLock;
    private bool _showsBattle;

    private IBattlefieldVisual Board => _fieldController!.GetVisual();

    private int Round => _turnController!.GetCurrentRound()?.GetRoundNumber() ?? 0;

    /// <summary>The match has ended for the player or for all opponents.</summary>
    public bool IsMatchEndingPhase()
    {
        var controllers = _participantsContainer!.GetParticipantControllers();
        var gone = controllers.Count(other =>
            other.GetParticipant() is var player && (player.IsDead() || player.GetCurrentPlayerStatus == PlayerStatus.Offline));
        return _playerParticipant!.GetParticipant().IsDead() || controllers.Count == gone + 1;
    }

    public bool BattleResultReceived() => _turnController?.GetBattleInfo().GetBattleResult() != BattleResultEnum.NONE;

    private void InitActions()
    {
        _phaseAnnounceAction?.Dispose();
        _phaseAnnounceAction = new(Transform, _turnController!);
    }

    /// <summary>
    /// A match that is rejoined after a battle has no battle on the board whose end could be shown. Its next preparation opens the
    /// shop, like the first one, and so does one that is rejoined before its shop has opened.
    /// </summary>
    private void BeginRound(ITurnPhase phase)
    {
        if (phase.PhaseType != PhaseType.BattleEndGap)
        {
            if (shopFrame.LastOpened != Round)
                _lastPhaseType = PhaseType.Empty;
            OnPhaseChanged(phase);
            return;
        }
        ShowRound(Round);
        _lastPhaseType = PhaseType.Empty;
    }

    private void OnPhaseChanged(ITurnPhase? phase)
    {
        var round = Round;
        ShowRound(round);
        if (phase == null || round <= 0 || phase.PhaseType == _lastPhaseType)
            return;
        if (phase.PhaseType == PhaseType.Prepare)
            Prepare(isFirst: _lastPhaseType == PhaseType.Empty);
        _lastPhaseType = phase.PhaseType;
        switch (phase.PhaseType)
        {
            case PhaseType.Battle:
                StartBattle();
                break;
            case PhaseType.BattleStartGap:
                if (CurrentMatch.GetModeDataProvider().CloseShopOnBattle())
                    _fightVisualQueue.Append(shopFrame.GetHideShopAction());
                _fightVisualQueue.Append(_phaseAnnounceAction!);
                _fieldController!.UpdateSynergies();
                break;
            case PhaseType.BattleEndGap:
                ShowBattleEnd();
                _fightVisualQueue.Append(new InstantAction(() =>
                {
                    if (!IsMatchEndingPhase())
                        CloseRound(round);
                }));
                break;
        }
    }

    private void ShowRound(int round)
    {
        if (round <= 0)
            return;
        var text = round.ToString(CultureInfo.InvariantCulture);
        roundTextNew.Text = text;
        if (_isPve && _pveRound != null)
            _pveRound.Text = $"{text}/{CurrentMatch.GetModeDataProvider().MaxRounds.ToString(CultureInfo.InvariantCulture)}";
    }

    private void Prepare(bool isFirst)
    {
        if (isFirst)
        {
            SetLocked(false); // the board of a match that is rejoined after a battle is locked
            if (_isPve)
                _fightVisualQueue.Append(
                    new WaitConditionAction(() => _fieldController is not { } field || !field.GetAllUnits().IsEmpty, BoardCheck));
            _fightVisualQueue
                .Append(new InstantAction(_fieldController!.UpdateSynergies))
                .Append(shopFrame.GetShowShopWhenReadyAction(forceShow: false));
        }
        _fieldController!.UpdateSynergies();
    }

    private void StartBattle()
    {
        if (_isPve)
            skipPrepareButton.Owner.SetActive(false);
        Hint.Hide();
        HintHider.HideAllActiveHints();
        Board.OnBattleStarted();
        _showsBattle = _fieldController!.InBattle();
        if (!_fightVisualQueue.IsEmpty())
        {
            Log.Warning("Queue is not empty! Clearing...");
            ClearVisualQueue();
            ReleaseMatchEnd();
            shopFrame.AnimateCoinsChange();
        }
        Unlock(); // in case the end of the last round was interrupted
    }

    private void ShowBattleEnd()
    {
        playerSquad.SetPlaceBestLocked(true);
        _matchEndedLock = true;
        _fightVisualQueue
            .Append(new InstantAction(() => SetLocked(true)))
            .Append(shopFrame.GetHideShopAction())
            .Append(shopFrame.GetLockShopAction(ShopLockLevel.PhaseLock, true));
        if (!_showsBattle)
            _fightVisualQueue.Append(new DelayAction(OpeningTime)); // the window is just opening, and would hide the summary
        _fightVisualQueue
            .Append(EndOfBattle(() => Board.AnimateBattleEnded()))
            .Append(new InstantAction(() => LockPlayerList(false)))
            .Append(EndOfBattle(() => Board.AnimateWarlordDamaged(IsMatchEndingPhase())));
        if (_isPve)
            _fightVisualQueue.Append(new InstantAction(() => AudioLibrary.JourneySounds.WarlordDamaged()));
    }

    /// <summary>
    /// A match that is rejoined during a battle has only the player's army on the board, which would celebrate a victory.
    /// </summary>
    private PromiseAction EndOfBattle(Func<IPromise> show) => new(() => _showsBattle ? show() : new Deferred().Resolve());

    private void CloseRound(int round) => _fightVisualQueue
        .Append(EndOfBattle(() => Board.AnimateSpeech()))
        .Append(new InstantAction(ReleaseMatchEnd))
        .Append(new WaitConditionAction(BattleResultReceived, ResultCheck))
        .Append(new InstantAction(() => ShowSummary(round)))
        .Append(new DelayAction(sessionWindowDelay))
        .Append(new InstantAction(() => ChangeMusic(round)))
        .Append(new PromiseAction(HideSummary))
        .Append(new InstantAction(shopFrame.AnimateCoinsChange))
        .Append(new InstantAction(() => SetLocked(false)))
        .Append(new InstantAction(() => Board.SetViewParticipant(_playerParticipant!)))
        .Append(new InstantAction(Unlock))
        .Append(shopFrame.GetUpdateShopButtonEffectAction())
        .Append(shopFrame.GetShowShopAction());

    private void ShowSummary(int round)
    {
        var result = _turnController!.GetBattleInfo().GetBattleResult();
        if (result == BattleResultEnum.NONE)
            result = BattleResultEnum.DRAW;
        BattleSettingsWindow.HideSettingsWindow();
        if (_isPve)
            PVESessionWindow.ShowSessionInfo(_playerParticipant!, round, result);
        else
            SessionWindow.ShowSessionInfo(_playerParticipant!, round, result);
        WindowManager.BringToFront(TwoButtonWindow.NAME); // the player may be answering a question
    }

    /// <summary>Silent while the summary was shown, the music comes back with another track after some rounds.</summary>
    private static void ChangeMusic(int round)
    {
        if (round % RoundsPerTrack == 0)
            BattleLauncher.PlayBattleMusic();
    }

    private IPromise HideSummary() => _isPve
        ? PVESessionWindow.HideInfoAndDoTrails(Transform, GetCoinsTransform(), Transform, playerSquad.Transform)
        : SessionWindow.HideInfoAndDoTrails(Transform, GetCoinsTransform());

    /// <summary>Locks shop, hand, board and player list while the end of a battle is shown.</summary>
    private void SetLocked(bool locked)
    {
        if (BattleShopWindow.IsInstantiated())
            BattleShopWindow.instance.SetLockedByAnimation(locked);
        Board.GetHandController()?.SetLockedByAnimation(locked);
        Board.SetLockedByAnimation(locked);
        LockPlayerList(locked);
    }

    /// <summary>Releases everything that the end of a battle locks.</summary>
    private void Unlock()
    {
        SetLocked(false);
        synergyFrame.SetLockedByAnimation(false);
        players.SetLockedByAnimation(false);
        playerSquad.SetPlaceBestLocked(false);
        shopFrame.GetLockShopAction(ShopLockLevel.PhaseLock, false).PerformAction();
    }

    private void LockPlayerList(bool locked)
    {
        if (!_isPve)
            playerList.SetLockedByAnimation(locked);
    }

    /// <summary>The fight has been computed but not shown to its end, so nothing may reveal the result yet.</summary>
    private void PreBattleFinishedLock()
    {
        if (BattleShopWindow.IsInstantiated())
            BattleShopWindow.instance.SetLockedByAnimation(true);
        shopFrame.coinsLocked = true;
        players.SetLockedByAnimation(true);
        synergyFrame.SetLockedByAnimation(true);
        LockPlayerList(true);
        shopFrame.GetLockShopAction(ShopLockLevel.PhaseLock, true).PerformAction();
    }

    /// <summary>Delays the end of the match until the last battle has been shown.</summary>
    private void OnMatchEnded()
    {
        if (_matchEndedLock)
            _onMatchEndLockRelease = _fightVisualQueue.Clear;
        else
            _fightVisualQueue.Clear();
    }

    private void ReleaseMatchEnd()
    {
        _matchEndedLock = false;
        _onMatchEndLockRelease?.Invoke();
        _onMatchEndLockRelease = null;
    }
}
