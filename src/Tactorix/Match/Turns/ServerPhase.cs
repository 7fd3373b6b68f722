using Tactorix.Battle.Simulation.Board;

namespace Tactorix.Match.Turns;

/// <summary>
/// Base of the phases that the match side drives. One object serves a whole match; a phase ends only when it is skipped, never by
/// its own timer.
/// </summary>
public abstract class ServerPhase(IParticipantsContainer participants, ITimeProvider timeProvider) : ITurnPhase
{
    private Deferred? _phasePromise;
    private ITimer? _timer;

    public abstract PhaseType PhaseType { get; }

    protected IParticipantsContainer Participants => participants;

    protected ITimeProvider TimeProvider => timeProvider;

    /// <summary>Seconds of the next start.</summary>
    protected int Duration { get; private set; }

    public void SetDuration(int duration) => Duration = duration;

    public virtual IPromise StartPhase(IRound? round, bool isReconnect)
    {
        _timer?.Dispose();
        _phasePromise = new();
        _timer = timeProvider.CreateTimer(TimerType.Default, GetType().Name);
        StartTimer(_timer);
        return _phasePromise;
    }

    public virtual void SkipPhase() => Stop();

    /// <summary>Ends the phase and does nothing else, because the match is left.</summary>
    public void Stop()
    {
        _timer?.Dispose();
        var promise = _phasePromise;
        _phasePromise = null;
        promise?.Resolve();
    }

    public ITimer? GetTimer() => _timer;

    public abstract string GetName();

    public virtual IParticipantController? GetPlayerController() => participants.GetLocalParticipantController();

    public virtual IParticipantController? GetOpponentController() => null;

    protected virtual void StartTimer(ITimer timer)
    {
        timer.SetTime(Duration);
        timer.StartTimer();
    }

    protected IParticipantController? FindController(string uid) =>
        participants.GetParticipantControllers().FirstOrDefault(controller => controller.GetParticipant().GetUid() == uid);
}
