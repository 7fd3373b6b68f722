/*
 * Gives the notification manager one function for each of four reminders, which lists the times to
 * remind at. The functions go through the table when they are called, so they follow its current
 * content and dates.
 */
using Tactorix.Config.Notifications;
using Tactorix.Meta.Hub;

namespace Tactorix.Events.Activities;

/// <summary>Reminds the player of holidays and weekends: when they begin, and a day before they end.</summary>
public static class ActivitiesNotifications
{
    private static readonly Dictionary<NotificationsName, Func<ActivityData, DateTime>> _times = new()
    {
        [NotificationsName.activities_holiday_start] = Start,
        [NotificationsName.activities_holiday_end_soon] = EndSoon,
        [NotificationsName.activities_weekend_start] = Start,
        [NotificationsName.activities_weekend_end_soon] = EndSoon,
    };

    public static void Register(INotificationManager notifications, IActivitiesDataHelper table)
    {
        foreach (var (name, timeOf) in _times)
            notifications.AddNotificationFunction(name, limit => Plan(table, name, timeOf, limit));
    }

    /// <summary>
    /// Both bounds are exclusive: a time that is now or at the limit is left out.
    /// </summary>
    private static List<DateTime> Plan(
        IActivitiesDataHelper table, NotificationsName name, Func<ActivityData, DateTime> timeOf, DateTime limit) =>
    [
        .. table.ActivitiesData.Values.Where(activity => activity.NotificationName.Contains(name)).Select(timeOf)
            .Where(time => time > DateTimeModule.ServerNow && time < limit),
    ];

    private static DateTime Start(ActivityData activity) => activity.GetActualStartDate;

    /// <summary>
    /// A start on 1 May with a duration of 259,200 seconds, three days, gives 3 May. For less than
    /// a day the result lies before the start.
    /// </summary>
    private static DateTime EndSoon(ActivityData activity) => activity.GetActualStartDate.AddSeconds(activity.Duration).AddDays(-1);
}
