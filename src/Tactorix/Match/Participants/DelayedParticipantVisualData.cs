/*
 * Keeps display copies of a participant's coins, slots and health that lag behind the real ones.
 * Participant events only queue actions; Resolve runs the queue, empties it and raises OnUpdated.
 * The phase decides when that happens: repeatedly in Prepare, once in Battle, and at the start of
 * a gap phase. Queued value updates read the participant when they run, so they show its state at
 * that moment. Dispose detaches from both event sources and stops the running wait.
 */
using System.Collections;

namespace Tactorix.Match.Participants;

/// <summary>
/// Shows a participant's changes later than they happen: every few seconds while the armies are prepared, once during the battle,
/// and at once in between.
/// </summary>
public sealed class DelayedParticipantVisualData : IParticipantVisualData, IDisposable
{
    private const int NothingShown = -1;

    private static ParticipantVisualDataSettings? _settings;

    private readonly IParticipant _participant;
    private readonly IModeDataProvider _modeDataProvider;
    private readonly ITurnController? _turnController;
    private readonly List<Action> _pendingActions = [];

    private Routine? _updateRoutine;
    private int _displayCoins = NothingShown;
    private int _displaySlots = NothingShown;
    private int _displayHealth = NothingShown;

    public DelayedParticipantVisualData(IParticipant participant, IModeDataProvider modeDataProvider)
    {
        _participant = participant;
        _modeDataProvider = modeDataProvider;
        participant.OnUpdated += NoteChanges;
        participant.OnMonsterMerged += NoteMerge;
        _turnController = Locator.GetService<IBattleController>()?.GetCurrentMatch()?.GetTurnController();
        // Without a match no phase calls Resolve, so the display fields keep NothingShown and the
        // getters return the live values.
        if (_turnController == null)
            return;
        _turnController.OnPhaseStarted += FollowPhase;
        // The current phase was announced before this object subscribed, so it is taken up by
        // hand.
        FollowPhase(_turnController.GetCurrentPhase());
    }

    public event Action? OnUpdated;
    public event Action<IParticipant, int, int>? OnMonsterMerged;
    public event Action<IParticipant>? OnLose;

    public int CurrentSlotsCount => _displaySlots == NothingShown ? _participant.CurrentSlotsCount : _displaySlots;

    private static ParticipantVisualDataSettings Settings =>
        _settings != null
            ? _settings
            : _settings = Resources.Load<ParticipantVisualDataSettings>("Presets/ParticipantVisualSettings") ?? new();

    public int GetCurrentWarlordHealth() => _displayHealth == NothingShown ? _participant.GetCurrentWarlordHealth() : _displayHealth;

    public int GetCoins() => _displayCoins == NothingShown ? _participant.GetCoins() : _displayCoins;

    public void Dispose()
    {
        _participant.OnUpdated -= NoteChanges;
        _participant.OnMonsterMerged -= NoteMerge;
        if (_turnController != null)
            _turnController.OnPhaseStarted -= FollowPhase;
        _updateRoutine?.Stop();
    }

    private void NoteChanges()
    {
        // Compares with the shown value, not the previous one: with 10 shown and 12 real, each
        // event queues another update until Resolve runs, and the repeats set the same value
        // again.
        if (_participant.GetCoins() != _displayCoins)
            _pendingActions.Add(UpdateCoins);
        if (_participant.CurrentSlotsCount != _displaySlots)
            _pendingActions.Add(UpdateSlots);
        if (_participant.GetCurrentWarlordHealth() != _displayHealth)
            _pendingActions.Add(UpdateHealth);
    }

    /// <summary>
    /// The id and grade are captured now, because they come with the event and are not read from
    /// the participant later.
    /// </summary>
    private void NoteMerge(IParticipant participant, int monsterId, int grade) =>
        _pendingActions.Add(() => OnMonsterMerged?.Invoke(_participant, monsterId, grade));

    private void FollowPhase(ITurnPhase phase)
    {
        if (phase.PhaseType == PhaseType.Empty)
            return;
        // Only one routine may run at a time. Stopping it drops the rest of its wait but not the
        // queue, which the next Resolve shows.
        _updateRoutine?.Stop();
        _updateRoutine = phase.PhaseType switch
        {
            PhaseType.Prepare => Initializer.instance.RunRoutine(ShowNowAndThen()),
            PhaseType.Battle => Initializer.instance.RunRoutine(ShowOnce(Settings.minWaitBattle, Settings.maxWaitBattle)),
            _ => null,
        };
        if (_updateRoutine == null)
            Resolve();
    }

    private IEnumerator ShowNowAndThen()
    {
        // Draws a new wait on each pass and ends only when FollowPhase or Dispose stops the
        // routine.
        while (true)
            yield return ShowOnce(Settings.minWaitPrepare, Settings.maxWaitPrepare);
    }

    private IEnumerator ShowOnce(float minWait, float maxWait)
    {
        // The limit is the length of the prepare phase, also in battle: a draw of 12 with a phase
        // of 10 seconds waits 10.
        yield return Wait.Seconds(Math.Clamp(EngineRandom.Float(minWait, maxWait), 0, _modeDataProvider.PreparePhaseDurationInSeconds()));
        Resolve();
    }

    private void Resolve()
    {
        if (_pendingActions.Count == 0)
            return;
        // Actions run in the order in which they were queued, and OnUpdated comes once after them,
        // so its listeners see the whole batch.
        foreach (var action in _pendingActions)
            action();
        _pendingActions.Clear();
        OnUpdated?.Invoke();
    }

    private void UpdateCoins() => _displayCoins = _participant.GetCoins();

    private void UpdateSlots() => _displaySlots = _participant.CurrentSlotsCount;

    private void UpdateHealth()
    {
        var before = _displayHealth;
        _displayHealth = _participant.GetCurrentWarlordHealth();
        // Comparing with the earlier value keeps repeated updates quiet: 5 to 0 raises OnLose, a
        // second update at 0 does not.
        if (_displayHealth <= 0 && _displayHealth != before)
            OnLose?.Invoke(_participant);
    }
}
