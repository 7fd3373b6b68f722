using Tactorix.Foundation.Async;

namespace Tactorix.Battle.Simulation.Board;

public enum TimerType
{
    /// <summary>Counts real frames.</summary>
    Default = 0,

    /// <summary>Counts the steps of the fight.</summary>
    Battle = 1,
}

/// <summary>Counts down once it is started.</summary>
public interface ITimer : IDisposable
{
    /// <summary>Sets the seconds to count.</summary>
    void SetTime(float time);

    float GetTimeTotal();

    /// <summary>Begins to count. The promise resolves when the time is over and is rejected when the timer is disposed before.</summary>
    IPromise StartTimer();

    bool IsRunning();

    float GetTimeLeft();

    /// <summary>The promise of the running count, or null.</summary>
    IPromise? GetPromise();

    bool IsFinished();

    /// <summary>Pauses the count until <see cref="Continue"/>.</summary>
    void Stop();

    void Continue();
}

/// <summary>Time as a match and its fights see it: real frames on screen, all at once when a fight is only computed.</summary>
public interface ITimeProvider
{
    /// <summary>The timers that this board's timeline drives.</summary>
    BattleTimers BattleTimers { get; }

    ITimer CreateTimer(TimerType type, string name);

    ITimer CreateBattlePhaseTimer();

    ITimer CreatePreparePhaseTimer();

    /// <summary>Runs the action on the next frame with the seconds that have passed.</summary>
    void ExecuteOnNextFrame(Action<float> action);
}
