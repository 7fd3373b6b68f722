namespace Tactorix.Match.Transport.Local;

/// <summary>The clock of a match that runs on this device.</summary>
public interface ILocalMatchTimer
{
    bool IsPaused => false;

    /// <param name="time">Seconds.</param>
    ITimerInstance InvokeAfterTime(Action action, float time);

    /// <summary>Runs while paused, too.</summary>
    void InvokeOnNextFrame(Action action);

    void PauseTime();

    void UnpauseTime() { }

    /// <summary>Ends the clock: what still waits never runs.</summary>
    void Dispose();
}

/// <summary>A planned action of the clock.</summary>
public interface ITimerInstance
{
    bool IsCompleted { get; }

    /// <summary>Runs the action now, unless it has run already.</summary>
    void Complete();

    void AddTime(TimeSpan timeSpan);
}
