namespace Tactorix.Match.Transport.Local;

/// <summary>The clock of a match that runs on this device.</summary>
public interface ILocalMatchTimer
{
    bool IsPaused { get; }

    /// <param name="time">Seconds.</param>
    ITimerInstance InvokeAfterTime(Action action, float time);

    /// <summary>Runs while paused, too.</summary>
    void InvokeOnNextFrame(Action action);

    void PauseTime();

    void UnpauseTime();

    /// <summary>Ends the clock: what still waits never runs.</summary>
    void Dispose();
}

/// <summary>Something that the clock will do.</summary>
public interface ITimerInstance
{
    bool IsCompleted { get; }

    /// <summary>Does it now, unless it is done.</summary>
    void Complete();

    void AddTime(TimeSpan timeSpan);
}
