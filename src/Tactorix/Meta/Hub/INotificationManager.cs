using Tactorix.Config.Notifications;

namespace Tactorix.Meta.Hub;

/// <summary>Schedules notifications that remind the player of the game.</summary>
public interface INotificationManager
{
    /// <param name="function">
    /// Gets the end of the planned period and returns the notification times, all in server time. The first function for a
    /// name stays until a restart.
    /// </param>
    void AddNotificationFunction(NotificationsName name, Func<DateTime, List<DateTime>> function);
}

/// <summary>The campaign's reminders. Each function returns the time that is left; a later one replaces the earlier.</summary>
public interface IJourneyNotificationManager
{
    /// <summary>Until the idle chest is full.</summary>
    void SetIdleChestLastClickTime(Func<TimeSpan> idleChestClickTime);

    void SetTrophyTimer(Func<TimeSpan> trophyFinishTime);

    /// <summary>Until the gem fund reaches its end value.</summary>
    void SetGemFundTimer(Func<TimeSpan> gemFundFinishTime);
}
