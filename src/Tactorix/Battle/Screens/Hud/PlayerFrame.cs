/*
 * Keeps the left and right player items in step with the turn phases. Init subscribes to the
 * controller's phase start and fills both items at once; later phase starts refill them unless the
 * phase is empty or the frame is locked. Both items read the current phase of the followed
 * controller, not the phase that the event hands over.
 */
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.View;
using Tactorix.Match;

namespace Tactorix.Battle.Screens.Hud;

/// <summary>The two opponents of this phase. They are not updated while the end of a battle is shown.</summary>
public sealed class PlayerFrame : SceneNode, ILockableVisual, IMonsterLockable
{
    // From the blueprint.
    private PlayerItem playerElement = null!;
    private PlayerItem opponentElement = null!;

    /// <summary>
    /// Held in a field so that Follow removes the same delegate that it added.
    /// </summary>
    private readonly Action<ITurnPhase> _updateVisual;
    private IModeDataProvider _modeDataProvider = null!;
    private ITurnController? _turnController;
    private bool _locked;

    public PlayerFrame() => _updateVisual = UpdateVisual;

    public void Init(ITurnController turnController, IModeDataProvider modeDataProvider)
    {
        _modeDataProvider = modeDataProvider;
        _locked = false;
        Follow(turnController);
        UpdateNames();
    }

    public void UpdateVisual(ITurnPhase? phase)
    {
        if (phase is { PhaseType: not PhaseType.Empty } && !_locked)
            UpdateNames();
    }

    public void SetLockedByAnimation(bool locked)
    {
        // Only the step from locked to unlocked refreshes, which catches up on phase starts
        // ignored meanwhile.
        var opens = _locked && !locked;
        _locked = locked;
        if (opens)
            UpdateVisual(_turnController?.GetCurrentPhase());
    }

    /// <summary>Does nothing, since there are no monsters here.</summary>
    public LockMonsterToken LockMonsterAnimation(string monsterUid) => new(null);

    protected override void OnDestroyed() => Follow(null);

    /// <summary>
    /// Detaches from the old controller before attaching to the new one, so following the same
    /// controller again leaves a single subscription; null only detaches.
    /// </summary>
    private void Follow(ITurnController? turns)
    {
        if (_turnController != null)
            _turnController.OnPhaseStarted -= _updateVisual;
        _turnController = turns;
        if (turns != null)
            turns.OnPhaseStarted += _updateVisual;
    }

    /// <summary>
    /// A missing phase is passed on as no participant and PhaseType.Empty, and the items then
    /// choose their placeholder.
    /// </summary>
    private void UpdateNames()
    {
        var phase = _turnController?.GetCurrentPhase();
        var type = phase?.PhaseType ?? PhaseType.Empty;
        playerElement.UpdateElements(phase?.GetPlayerController()?.GetParticipant(), _modeDataProvider, type, ArmySide.Left);
        opponentElement.UpdateElements(phase?.GetOpponentController()?.GetParticipant(), _modeDataProvider, type, ArmySide.Right);
    }
}
