using Tactorix.Foundation;
using Tactorix.Match;

namespace Tactorix.Battle.Simulation.Board;

/// <summary>The time of a match on the screen: phases count real frames, fights their own steps.</summary>
public sealed class LocalTimeProvider(IModeDataProvider modeDataProvider) : ITimeProvider
{
    public BattleTimers BattleTimers { get; } = new();

    public ITimer CreateTimer(TimerType type, string name) =>
        type == TimerType.Battle ? new BattleTimer(BattleTimers) : new LocalTimer();

    public ITimer CreateBattlePhaseTimer() => CreatePhaseTimer(modeDataProvider.BattlePhaseDurationInSeconds());

    public ITimer CreatePreparePhaseTimer() => CreatePhaseTimer(modeDataProvider.PreparePhaseDurationInSeconds());

    public void ExecuteOnNextFrame(Action<float> action) => Initializer.OnNextUpdate(() => action(Time.Delta));

    private static LocalTimer CreatePhaseTimer(int seconds)
    {
        var timer = new LocalTimer();
        timer.SetTime(seconds);
        return timer;
    }
}
