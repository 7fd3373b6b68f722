/*
 * Turns the socket controller's events into rounds and phases. Each phase object is built once and
 * reused; _currentPhase points to the running one, and the empty phase fills the time after a
 * finished one. A round update caches the round's battles, which StartPhase later hands to the
 * battle phase or the start gap, so the update has to come before those phases. EndMatch stops the
 * running phase and blocks later starts, while Dispose ends the subscriptions.
 */
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Config.GameConstants;
using Tactorix.Match.Transport;
using Tactorix.Match.Transport.Records;
using Tactorix.Meta.Quests;
using Tactorix.Meta.Tutorial;

namespace Tactorix.Match.Turns;

/// <summary>Follows the rounds and phases of the match side.</summary>
public sealed class ServerTurnController : ITurnController, IDisposable
{
    private readonly IChessSocketsController _socketController;
    private readonly IParticipantsContainer _participants;
    private readonly IBattleController _battleController;
    private readonly ServerEmptyPhase _emptyPhase;
    private readonly ServerPreparePhase _preparePhase;
    private readonly ServerBattlePhase _battlePhase;
    private readonly ServerGapPhase _battleStartGap;
    private readonly ServerGapPhase _battleEndGap;
    /// <summary>
    /// Resolved in OnMatchFinished; EndMatch itself doesn't touch it.
    /// </summary>
    private readonly Deferred _matchPromise = new();

    private ServerPhase _currentPhase;
    private bool _hasLeft;
    private Round? _thisRound;
    /// <summary>
    /// Replaced as a whole by each round update. The battle phase gets this same list, so the
    /// results it writes into the entries show here too.
    /// </summary>
    private List<SocketsBattleData> _cachedBattles = [];

    public ServerTurnController(
        IChessSocketsController socketController, IParticipantsContainer participants, ITimeProvider timeProvider,
        IBattleController battleController, IRandomProvider random, IModeDataProvider modeDataProvider)
    {
        _socketController = socketController;
        _participants = participants;
        _battleController = battleController;
        ModeDataProvider = modeDataProvider;
        _emptyPhase = new(participants, timeProvider);
        _preparePhase = new(participants, timeProvider, modeDataProvider);
        _battlePhase = new(battleController, participants, timeProvider, socketController, random);
        _battleEndGap = new(PhaseType.BattleEndGap, participants, timeProvider);
        _battleStartGap = new(PhaseType.BattleStartGap, participants, timeProvider);
        socketController.OnRoundUpdated += OnRoundUpdated;
        socketController.OnPhaseStarted += StartPhase;
        socketController.OnPhaseFinished += FinishPhase;
        socketController.OnBattleUpdated += OnBattleUpdated;
        socketController.OnMatchFinished += OnMatchFinished;
        // From here on there is a current phase at all times, so the handlers can skip or stop it
        // without a null check.
        _currentPhase = _emptyPhase;
        _emptyPhase.StartPhase(null, false);
    }

    public event Action? OnUpdated;
    public event Action<ITurnPhase>? OnPhaseStarted;

    public IModeDataProvider ModeDataProvider { get; }

    public IRound? GetCurrentRound() => _thisRound;

    public ITurnPhase GetCurrentPhase() => _currentPhase;

    public IBattleInfo GetBattleInfo() => _battlePhase;

    public IPromise OnMatchComplete() => _matchPromise;

    public void MoveToNextPhase() => Log.Error("MoveToNextPhase isn't supported in ServerTurnController");

    public IParticipantController? GetCurrentOpponent() => FindOpponentId() is { } opponent
        ? _participants.GetParticipantControllers().FirstOrDefault(controller => controller.GetParticipant().GetUid() == opponent)
        : null;

    /// <summary>
    /// Sets only the number, not battles or participants. After SetRound(3), an update for round 3
    /// no longer counts as new, because 3 &lt; 3 is false.
    /// </summary>
    public void SetRound(int round)
    {
        _thisRound = new(round);
        OnUpdated?.Invoke();
    }

    public void EndMatch(bool isSurrender, bool isError, bool releaseQuests)
    {
        // Set before LeaveMatch, so that a phase start arriving while the match is being left is
        // already ignored.
        _hasLeft = true;
        _socketController.LeaveMatch(isSurrender, isError);
        // Stop instead of SkipPhase: the promise resolves, but no field is filled and no
        // battlefield is cleared.
        _currentPhase.Stop();
        if (ModeDataProvider.modeType == ModeType.PVE)
            Locator.GetService<IBattleQuests>()?.DropQuests();
        if (releaseQuests)
            Locator.GetService<IBattleQuests>()?.ReleaseQuests();
    }

    public void Dispose()
    {
        _socketController.OnRoundUpdated -= OnRoundUpdated;
        _socketController.OnPhaseStarted -= StartPhase;
        _socketController.OnPhaseFinished -= FinishPhase;
        _socketController.OnBattleUpdated -= OnBattleUpdated;
        _socketController.OnMatchFinished -= OnMatchFinished;
        _currentPhase.Stop();
    }

    private void OnRoundUpdated(SocketsRoundData round)
    {
        if (ModeDataProvider.modeType == ModeType.PVE)
            Locator.GetService<IBattleQuests>()?.DropQuests(); // the campaign's fights don't count
        Locator.GetService<IBattleQuests>()?.ReleaseQuests();
        // Compared before _thisRound is replaced. Going from round 2 to 3 is new; round 3 reported
        // again is not, so the player's round start isn't applied twice.
        var isNew = _thisRound == null || _thisRound.GetRoundNumber() < round.round_id;
        _thisRound = new(round.round_id);
        if (isNew)
            _participants.GetLocalParticipantController()?.UpdateParticipantStateAtRoundStart(round.round_id);
        _cachedBattles = round.battles;
        OnUpdated?.Invoke();
    }

    private void StartPhase(RoundPhasesData start)
    {
        if (_hasLeft)
            return; // it was on its way when the player gave up
        if (Choose(start.currentPhase) is not { } phase || phase == _currentPhase)
            return; // after a reconnect the running phase is reported again
        // The old phase ends while it is still the current one; for a preparation this may fill
        // the field first.
        _currentPhase.SkipPhase();
        // Has to precede phase.StartPhase, which sets its timer from this duration.
        phase.SetDuration(start.duration);
        // The battle phase looks for its opponent and seed in this list as soon as it starts.
        if (phase == _battlePhase)
            _battlePhase.SetBattles(_cachedBattles);
        if (phase == _battleStartGap && _cachedBattles.Count > 0)
            _battleStartGap.InformOpponentId(FindOpponentId());
        // Set before the phase starts, so that code called during the start already gets the new
        // phase from GetCurrentPhase.
        _currentPhase = phase;
        if (start.currentPhase is RoundPhases.Prepare or RoundPhases.Fight)
            _socketController.StopWebSocketPingPong();
        else
            _socketController.SkipOnePingPong();
        // The returned promise isn't used: the phase ends through FinishPhase, the next
        // StartPhase, EndMatch or Dispose.
        phase.StartPhase(_thisRound, start.isReconnect);
        // The delay grows with the phase: a duration of 30 gives the constant plus 30.
        _socketController.StartWebSocketPingPong(InfraConstants.ws_delay_before_first_ping + start.duration);
        OnUpdated?.Invoke();
        OnPhaseStarted?.Invoke(phase);
        if (_battleController.GetCurrentMatch() != null)
            TellTutorial(
                TutorialTriggers.PhaseStarted, start.currentPhase,
                TutorialUtils.GetBuySlotConditions(_participants, ModeDataProvider, this));
    }

    private void FinishPhase(RoundPhases finished)
    {
        if (Choose(finished) is not { } phase)
            return;
        if (phase == _currentPhase) // after a battle the gap has often begun already
        {
            phase.SkipPhase();
            // Going back to the empty phase also lets the same kind of phase start again, which
            // StartPhase would otherwise take for a repeated report.
            _currentPhase = _emptyPhase;
            _emptyPhase.StartPhase(_thisRound, false);
        }
        // Listeners and the tutorial hear of the finish even if another phase is already running.
        OnUpdated?.Invoke();
        TellTutorial(TutorialTriggers.PhaseFinished, finished, null);
    }

    private void OnBattleUpdated(SocketsBattleData battle)
    {
        // The result is stored before the gap begins, so GetBattleResult knows it by the time
        // listeners hear of the new phase.
        _battlePhase.UpdateBattle(battle);
        var player = _participants.GetLocalParticipantController()?.GetParticipant().GetUid() ?? "";
        // The player's own finished fight opens the gap at once, with the mode's duration. When
        // the match side then reports the same gap, StartPhase finds it running and returns.
        if (battle.IsOwnBattleOf(player) && battle.state == SocketsBattleState.Finished && _currentPhase == _battlePhase)
            StartPhase(new(RoundPhases.FightToPrepareGap, ModeDataProvider.BattleGapDurationInSeconds(), false));
    }

    private void OnMatchFinished(SocketsServerPlayerMatchResultData result)
    {
        if (BaseDeferred.IsPending(_matchPromise))
            _matchPromise.Resolve();
    }

    /// <summary>
    /// Null means an unsupported phase, on which both callers return and leave the current phase
    /// running.
    /// </summary>
    private ServerPhase? Choose(RoundPhases phase)
    {
        switch (phase)
        {
            case RoundPhases.Prepare:
                return _preparePhase;
            case RoundPhases.Fight:
                return _battlePhase;
            case RoundPhases.FightToPrepareGap:
                return _battleEndGap;
            case RoundPhases.PrepareToFightGap:
                return _battleStartGap;
            default:
                Log.Error($"RoundPhase {phase} isn't supported");
                return null;
        }
    }

    /// <summary>
    /// Null without a local player, without a battle of theirs in the cache, or when that battle
    /// names no opponent.
    /// </summary>
    private string? FindOpponentId() =>
        _participants.GetLocalParticipantController()?.GetParticipant().GetUid() is { } player
            ? _cachedBattles.Find(battle => battle.IsOwnBattleOf(player))?.OpponentOf(player)
            : null;

    /// <summary>
    /// Sends two triggers, the general one and then one for the phase, whose name ends in
    /// "_Prepare" for a preparation, so a lesson can wait for either.
    /// </summary>
    private static void TellTutorial(string trigger, RoundPhases phase, IReadOnlyDictionary<string, string>? parameters)
    {
        if (Locator.GetService<ITutorialController>() is not { } tutorial)
            return;
        tutorial.ReceiveTrigger(trigger, parameters);
        tutorial.ReceiveTrigger($"{trigger}_{phase}", parameters);
    }
}
