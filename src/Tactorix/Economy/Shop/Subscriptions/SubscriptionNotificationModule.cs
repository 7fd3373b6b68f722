/*
 * Supplies the times of subscription reminders. UpdateNotifications registers functions rather
 * than fixed times, so each call works from the subscriptions running at that moment. Both time
 * functions draw on Running and drop what lies at or beyond the limit. If a subscription ends in
 * two days, its three-day reminder is already past and left out, while its one-day reminder falls
 * tomorrow. Chests due at the same moment give one reminder.
 */
using Tactorix.Config.Notifications;
using Tactorix.Meta.Hub;

namespace Tactorix.Economy.Shop.Subscriptions;

/// <summary>When the player is reminded of subscriptions.</summary>
public static class SubscriptionNotificationModule
{
    public static void UpdateNotifications()
    {
        if (Locator.GetService<INotificationManager>() is not { } notifications)
            return;
        notifications.AddNotificationFunction(NotificationsName.subscription_end_soon, limit => GetEndSoonTime(limit, daysCount: 1));
        notifications.AddNotificationFunction(NotificationsName.subscription_end_soon_3, limit => GetEndSoonTime(limit, daysCount: 3));
        notifications.AddNotificationFunction(NotificationsName.subscription_end, limit => GetEndSoonTime(limit, daysCount: 0));
        notifications.AddNotificationFunction(NotificationsName.subscription_chest, GetNextRewardTime);
    }

    /// <summary>That many days before each subscription ends.</summary>
    public static List<DateTime> GetEndSoonTime(DateTime timeLimit, int daysCount) =>
        [.. Running().Select(running => running.Finish.AddDays(-daysCount))
            .Where(time => time < timeLimit && time > DateTimeModule.ServerNow)];

    /// <summary>When the next daily chests come.</summary>
    public static List<DateTime> GetNextRewardTime(DateTime timeLimit) =>
    [
        .. Running().Select(running => (Next: running.Lot.NextRefreshAfter(DateTimeModule.ServerNow), running.Finish))
            .Where(chest => chest.Next <= chest.Finish && chest.Next < timeLimit).Select(chest => chest.Next).Distinct(),
    ];

    /// <summary>
    /// The module is looked up on each enumeration, because SubscriptionsModule registers the
    /// functions in its own constructor, when it can't yet be found as a service. Without it there
    /// are no reminders.
    /// </summary>
    private static IEnumerable<(SubscriptionLotData Lot, DateTime Finish)> Running()
    {
        if (Locator.GetService<ISubscriptionsModule>() is not { } module)
            yield break;
        foreach (var lot in module.GetActiveSubscriptions())
        {
            if (module.TryGetFinishTimeSubscription(lot.Id, out var finish))
                yield return (lot, finish);
        }
    }
}
