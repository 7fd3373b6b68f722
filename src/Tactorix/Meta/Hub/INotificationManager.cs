using Tactorix.Config.Notifications;

namespace Tactorix.Meta.Hub;

/// <summary>Reminds the player of the game while he is away.</summary>
public interface INotificationManager
{
    /// <param name="function">Gets up to when reminders are planned, and answers their times; all by the server's clock. The first for a name counts until a restart.</param>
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
