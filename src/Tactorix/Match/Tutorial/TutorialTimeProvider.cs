using Tactorix.Battle.Simulation.Board;

namespace Tactorix.Match.Tutorial;

/// <summary>The time of a match that can be paused: it keeps the phase's timer, which a pause stops.</summary>
public sealed class TutorialTimeProvider(LocalTimeProvider timeProvider) : ITimeProvider
{
    public ITimer? LastStartedTimer { get; private set; }

    public BattleTimers BattleTimers => timeProvider.BattleTimers;

    public ITimer CreateTimer(TimerType type, string name)
    {
        var timer = timeProvider.CreateTimer(type, name);
        if (type == TimerType.Default) // the others belong to a fight and go by its steps, or it would not end as computed
            LastStartedTimer = timer;
        return timer;
    }

    public ITimer CreateBattlePhaseTimer() => timeProvider.CreateBattlePhaseTimer();

    public ITimer CreatePreparePhaseTimer() => timeProvider.CreatePreparePhaseTimer();

    public void ExecuteOnNextFrame(Action<float> action) => timeProvider.ExecuteOnNextFrame(action);
}
