using System.Globalization;

namespace Tactorix.Events.Timers;

/// <summary>What a timer counts down to.</summary>
public enum TimerNextType
{
    No = 0,
    NextRefresh = 1,
    NextEnd = 2,
}

/// <summary>An element of a screen that shows a countdown.</summary>
public interface ITimerListener
{
    void UpdateTime(string id, TimeSpan leftTime) { }

    /// <summary>The timer is over, and the listener is removed by itself.</summary>
    void OnEnd(string id);

    /// <param name="refreshTime">When it was noticed, not when it was due.</param>
    void OnRefresh(string id, DateTime refreshTime) { }

    void OnSwitchNearestTime(string id, TimerNextType nearestTime) { }
}

/// <summary>Countdowns of events, offers and subscriptions. The owner must call its tick with the server's time.</summary>
public interface ITimerModel
{
    /// <summary>
    /// Notifies the listener of the timer's state at once. During a tick, registering and unregistering wait for its end.
    /// </summary>
    /// <param name="id">Unique within the model.</param>
    void RegisterTimerListener(string id, TimerInfo timer, ITimerListener timerListener);

    void UnregisterTimerListener(string id);

    bool Contains(string id);

    void Update(DateTime timeServer);
}

public static class TimerId
{
    private static int _last;

    /// <summary>For elements that may exist twice for a moment, as while a list is sorted.</summary>
    public static string Unique(string name) => string.Create(CultureInfo.InvariantCulture, $"{name}_{++_last}");
}
