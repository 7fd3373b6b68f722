using Tactorix.Config.Notifications;

namespace Tactorix.Meta.Hub;

/// <summary>Reminds the player of the game while he is away.</summary>
public interface INotificationManager
{
    /// <param name="function">Gets up to when reminders are planned, and answers their times; all by the server's clock. The first for a name counts.</param>
    void AddNotificationFunction(NotificationsName name, Func<DateTime, List<DateTime>> function);
}
