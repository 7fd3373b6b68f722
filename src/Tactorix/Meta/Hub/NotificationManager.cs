/*
 * Keeps the device's reminders in line with whether the player is away. Features register
 * functions and timers, which are not evaluated until the game is paused or quits.
 * OnApplicationClosed then asks them for times, lets a NotificationPlan thin out the registered
 * ones, adds the journey timers and schedules both together. Starting or resuming the game cancels
 * what was scheduled. After a restart, ForgetFeatures must run before the new modules register,
 * because the first function under a name is kept.
 */
using System.Globalization;
using Tactorix.Config.GameConstants;
using Tactorix.Config.Notifications;
using Tactorix.Config.Texts;
using Tactorix.Net;

namespace Tactorix.Meta.Hub;

/// <summary>
/// Schedules reminders on the device when the player leaves, and cancels them on the return. It outlives a restart of the game.
/// </summary>
public sealed class NotificationManager : SingletonSceneNode<NotificationManager>, INotificationManager, IJourneyNotificationManager
{
    private const string EnabledKey = "is_notifications_enabled";

    /// <summary>
    /// 365 days of 86,400 seconds.
    /// </summary>
    private static readonly TimeSpan Year = TimeSpan.FromSeconds(31_536_000);

    /// <summary>
    /// The order counts: JourneyReminders takes one day more off the trophy time for each position.
    /// </summary>
    private static readonly NotificationsName[] TrophyReminders =
    [
        NotificationsName.trophy_one_day_remaining, NotificationsName.trophy_two_days_remaining,
        NotificationsName.trophy_three_days_remaining,
    ];

    /// <summary>
    /// Iterated in order of registration. When two kinds of equal importance fall on the same time,
    /// the plan keeps the one added first.
    /// </summary>
    private readonly OrderedDictionary<NotificationsName, Func<DateTime, List<DateTime>>> notificationFunctions = [];
    private Func<TimeSpan>? _idleChestTime;
    private Func<TimeSpan>? _trophyTime;
    private Func<TimeSpan>? _gemFundTime;

    public static NotificationManager instance => Instance;

    /// <summary>The player's switch for all kinds, kept on this device; on until it is changed.</summary>
    public static bool IsNotificationEnabled
    {
        // Case is ignored because the setter writes a bool as "True" or "False".
        get => Preferences.GetString(EnabledKey, "true").Equals("true", StringComparison.OrdinalIgnoreCase);
        set => Preferences.SetString(EnabledKey, value.ToString());
    }

    /// <summary>
    /// A name that is already taken keeps its function, and the new one is dropped without an
    /// error.
    /// </summary>
    public void AddNotificationFunction(NotificationsName name, Func<DateTime, List<DateTime>> function) =>
        notificationFunctions.TryAdd(name, function);

    /// <summary>Registers the reminders to come back after two, seven and three days.</summary>
    public void AddRecharchNotifications()
    {
        // These ignore the end of the plan passed to them; the plan itself drops candidates beyond
        // its horizon.
        AddNotificationFunction(NotificationsName.recharge48, _ => [DateTimeModule.ServerNow.AddHours(48)]);
        AddNotificationFunction(NotificationsName.recharge168, _ => [DateTimeModule.ServerNow.AddHours(168)]);
        AddNotificationFunction(NotificationsName.recharge72, _ => [DateTimeModule.ServerNow.AddHours(72)]);
    }

    public void SetIdleChestLastClickTime(Func<TimeSpan> idleChestClickTime) => _idleChestTime = idleChestClickTime;

    public void SetTrophyTimer(Func<TimeSpan> trophyFinishTime) => _trophyTime = trophyFinishTime;

    public void SetGemFundTimer(Func<TimeSpan> gemFundFinishTime) => _gemFundTime = gemFundFinishTime;

    /// <summary>
    /// For a restart: the functions use modules that no longer exist, perhaps another account's. The new ones register themselves.
    /// </summary>
    internal void ForgetFeatures()
    {
        notificationFunctions.Clear();
        _idleChestTime = _trophyTime = _gemFundTime = null;
    }

    protected override void OnStarted()
    {
        DeviceServices.Notifications.Initialize();
        CancelAll(); // those of the last run
    }

    protected override void OnAppPause(bool paused)
    {
        if (paused)
            OnApplicationClosed();
        else
            CancelAll();
    }

    /// <summary>
    /// A quit may follow a pause. Scheduling twice leaves no duplicates, since OnApplicationClosed
    /// cancels before it plans.
    /// </summary>
    protected override void OnAppQuit() => OnApplicationClosed();

    private static void CancelAll()
    {
        DeviceServices.Notifications.CancelAll();
        DeviceServices.Notifications.Badge = 0;
    }

    private static void ScheduleNotifications(IEnumerable<Reminder> reminders)
    {
        var badge = 0;
        var log = "New notifications created: ";
        // Sorted by time, because the position becomes both the id and the badge. The first
        // reminder gets id 0 and badge 1, the second id 1 and badge 2, so the badge grows as
        // reminders arrive.
        foreach (var (kind, time) in reminders.OrderBy(reminder => reminder.Time))
        {
            var name = kind.ToString().ToLowerInvariant();
            var localTime = DateTimeModule.ServerToLocal(time);
            var title = Localization.Localize($"#notification_{name}_title");
            DeviceServices.Notifications.Schedule(new(Id: badge++, localTime, title, Localization.Localize($"#notification_{name}_descr"))
            {
                RepeatEvery = Year,
                UserData = new Dictionary<string, string> { ["event_type"] = name },
                Profile = "game_notifications",
                Badge = badge,
            });
            log += string.Create(CultureInfo.InvariantCulture, $"\nType: {name}; Time: {localTime:o}; notifBadgeNum: {badge}");
        }
        if (badge > 0)
            Log.Info(log);
    }

    private void OnApplicationClosed()
    {
        // The plan needs the constants, and the features' functions may need the profile. Inited
        // is tested before Instance is used.
        if (!ProfileHandler.Inited || !ProfileHandler.Instance.IsLoaded || !Constants.Inited || !IsNotificationEnabled)
            return;
        CancelAll();
        var now = DateTimeModule.ServerNow;
        var plan = new NotificationPlan(now, new(
            TimeSpan.FromHours(Constants.notificationSendingHours), TimeSpan.FromMinutes(Constants.notificationFirstDelay),
            TimeSpan.FromHours(Constants.notificationPeriodLength), Constants.notificationPeriodCount));
        foreach (var (name, function) in notificationFunctions)
        {
            // Kinds that are missing from the table or not available are skipped. An exception in
            // one feature's function costs that feature's reminders, not those of the others.
            if (NotificationsDataHelper.Notifications.GetValueOrDefault(name) is { IsAvailable: true } kind)
                MyUtil.SuppressExceptions(() => function(plan.EndTime).ForEach(time => plan.Add(kind, time)));
        }
        ScheduleNotifications([.. plan.Make(), .. JourneyReminders(now)]);
    }

    /// <summary>These are not thinned out, but they, too, follow the table and the player's switches.</summary>
    private IEnumerable<Reminder> JourneyReminders(DateTime now)
    {
        // A timer that was never set gives null, which stays null through the subtraction and
        // fails the comparison with zero below. With 60 hours left, the trophy reminders fall due
        // in 36 and 12 hours; the third would be at minus 12 and is dropped.
        var trophy = _trophyTime?.Invoke();
        (NotificationsName Kind, TimeSpan? Left)[] timers =
        [
            (NotificationsName.idle_chest_full, _idleChestTime?.Invoke()),
            .. TrophyReminders.Select((kind, i) => (kind, trophy - TimeSpan.FromDays(i + 1))),
            (NotificationsName.gem_fund_full, _gemFundTime?.Invoke()),
        ];
        return timers
            .Where(timer =>
                timer.Left > TimeSpan.Zero && NotificationsDataHelper.Notifications.GetValueOrDefault(timer.Kind) is { IsAvailable: true })
            .Select(timer => new Reminder(timer.Kind, NotificationPlan.MoveTimeFromNight(now + timer.Left!.Value)));
    }
}
