namespace Tactorix.Battle.Simulation.Board;

public enum TimerType
{
    /// <summary>Counts the time of real frames.</summary>
    Default = 0,

    /// <summary>Counts battle time.</summary>
    Battle = 1,
}

/// <summary>A countdown.</summary>
public interface ITimer : IDisposable
{
    /// <summary>Sets the total and remaining time in seconds.</summary>
    void SetTime(float time);

    float GetTimeTotal();

    /// <summary>
    /// Starts the countdown. The promise resolves when the time is over and is rejected when the timer is disposed before that.
    /// </summary>
    IPromise StartTimer();

    bool IsRunning();

    float GetTimeLeft();

    /// <summary>The promise of the running countdown, or null.</summary>
    IPromise? GetPromise();

    bool IsFinished();

    /// <summary>Pauses the countdown until <see cref="Continue"/>.</summary>
    void Stop();

    void Continue();
}

/// <summary>The clock of a match and its fights: real frames on screen, or immediate steps when a fight is only computed.</summary>
public interface ITimeProvider
{
    /// <summary>The timers that this board's timeline advances.</summary>
    BattleTimers BattleTimers { get; }

    ITimer CreateTimer(TimerType type, string name);

    ITimer CreateBattlePhaseTimer();

    ITimer CreatePreparePhaseTimer();

    /// <summary>Runs the action on the next frame with the elapsed seconds.</summary>
    void ExecuteOnNextFrame(Action<float> action);
}
