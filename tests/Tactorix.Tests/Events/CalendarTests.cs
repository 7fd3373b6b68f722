/*
 * Checks when activities begin, end, rest and repeat, and which notifications they plan. Time is
 * set by DateTimeModule.SyncServerTime, and nothing happens until UpdateActivities is called, so
 * the tests move the clock, update and look again. Row and Read fill the table without a file, and
 * Make builds the controller around _bit, the saved state that the tests can prepare or inspect.
 * The profile double and Feature write into the one list _told, which therefore shows the order of
 * server actions and of features beginning and ending.
 */
using Tactorix.Config.GameConstants;
using Tactorix.Config.Notifications;
using Tactorix.Events.Activities;
using Tactorix.Meta.Hub;
using Tactorix.Net;
using Tactorix.Player.SaveBits;

namespace Tactorix.Tests.Events;

/// <summary>When activities run. 4 March 2026 is a Wednesday.</summary>
public sealed class CalendarTests : GameTest
{
    /// <summary>
    /// Durations are in seconds and kept as text, because the table's columns are strings.
    /// </summary>
    private const string Hour = "3600", Day = "86400";

    private static readonly DateTime _wednesday = new(2026, 3, 4, 12, 0, 0);

    private readonly ActivitiesBit _bit = new();
    /// <summary>
    /// Created without rows, so a test has to call Read before it uses the table.
    /// </summary>
    private readonly ActivitiesDataHelper _table = new(new DateTimeModule(), read_xml: false);
    private readonly List<string> _told = [];
    private readonly HashSet<string> _empty = []; // activities that hold nothing
    /// <summary>
    /// The constants double reads this field on each call, so a test can unlock activities for a
    /// controller that already exists.
    /// </summary>
    private bool _isUnlocked = true;

    /// <summary>
    /// The clock must be set before any Read, since start dates are worked out from the current
    /// day.
    /// </summary>
    public CalendarTests() => DateTimeModule.SyncServerTime(_wednesday);

    /// <summary>
    /// "always" starts at today's midnight and ignores the time. Monday for three days began on 2
    /// March and still runs, so that start is kept, while Monday 08:00 for one day is over and
    /// moves to 9 March. Wednesday for an hour has also ended, yet today's start stays. An unknown
    /// day name counts as Sunday.
    /// </summary>
    [Theory]
    [InlineData("always", "", "", Day, "03-04 00:00")]
    [InlineData("always", "", "10:00:00", Day, "03-04 00:00")]
    [InlineData("date", "24.12.2026", "", Day, "12-24 00:00")]
    [InlineData("date", "24.12.2026", "18:30:00", Day, "12-24 18:30")]
    [InlineData("dow", "Monday", "", "259200", "03-02 00:00")]
    [InlineData("dow", "1", "08:00:00", Day, "03-09 08:00")]
    [InlineData("dow", "wednesday", "", Hour, "03-04 00:00")]
    [InlineData("dow", "Funday", "", Hour, "03-08 00:00")]
    [InlineData("dow_num", "Saturday:3,b", "00:00:00", Day, "03-07 00:00")]
    public void A_row_says_when_it_begins(string type, string value, string time, string duration, string expected)
    {
        Read(Row("a", type: type, value: value, time: time, duration: duration));
        Assert.Equal(expected, $"{_table.ActivitiesData["a"].StartDate:MM-dd HH:mm}");
    }

    /// <summary>
    /// Units are recognised in lower case only, so "45D" is 45 seconds and not 45 days.
    /// </summary>
    [Theory]
    [InlineData("", 0)]
    [InlineData("10m", 600)]
    [InlineData("2d", 172_800)]
    [InlineData("45s", 45)]
    [InlineData("45D", 45)]
    [InlineData("600", 600)]
    public void A_cooldown_without_a_unit_is_in_seconds(string text, int seconds)
    {
        Read(Row("a", cooldown: text));
        Assert.Equal(seconds, _table.ActivitiesData["a"].Cooldown);
    }

    /// <summary>
    /// A dow_num row needs a number after its day, and a time needs its seconds; without them
    /// reading throws.
    /// </summary>
    [Theory]
    [InlineData("dow_num", "Monday", "")]
    [InlineData("dow", "Monday", "10:00")]
    public void A_broken_row_fails_the_table(string type, string value, string time) =>
        Assert.ThrowsAny<Exception>(() => Read(Row("a", type: type, value: value, time: time)));

    [Fact]
    public void A_personal_week_begins_when_the_player_is_ready_and_comes_once()
    {
        Read(Row("a", duration: "604800", repeatable: "1"));
        var calendar = Make();
        _isUnlocked = false;
        calendar.UpdateActivities();
        Assert.Empty(calendar.ActiveActivities);

        // At 03:00 on Thursday the week is counted from this moment, not from the table's start
        // date, so it finishes on 12 March at 03:00. The tolerance covers the time that passes
        // while the test runs.
        DateTimeModule.SyncServerTime(_wednesday.AddHours(15)); // it has become Thursday meanwhile
        _isUnlocked = true;
        calendar.UpdateActivities();
        Assert.Equal(_wednesday.AddHours(15).AddDays(7), _bit.Activities["a"].finish, TimeSpan.FromSeconds(1));

        // Noon on 12 March is past the finish. The row allows one run, so the activity ends and
        // does not begin again, even with the table freshly read.
        DateTimeModule.SyncServerTime(_wednesday.AddDays(8));
        Read(Row("a", duration: "604800", repeatable: "1"));
        calendar.UpdateActivities();
        Assert.Empty(calendar.ActiveActivities);
        Assert.Equal("StartActivity a, begins a, FinishActivity activities, ends a", string.Join(", ", _told));
    }

    [Fact]
    public void A_weekly_activity_comes_each_week_also_when_the_game_stays_open()
    {
        Read(Row("a", type: "dow", value: "Saturday", time: "00:00:00", duration: "172800"));
        var calendar = Make();
        List<int> days = [];
        // The table is read just once, so the start date has to move on to the next Saturday by
        // itself. Day 0 is Wednesday, which makes days 3 and 4 the first weekend, and each weekend
        // counts as a single use.
        for (var day = 0; day < 21; day++)
        {
            DateTimeModule.SyncServerTime(_wednesday.AddDays(day));
            calendar.UpdateActivities();
            if (calendar.ActiveActivities.Count > 0)
                days.Add(day);
        }
        Assert.Equal([3, 4, 10, 11, 17, 18], days);
        Assert.Equal(3, _bit.ActivityHistory["a"].used_times);
    }

    [Fact]
    public void Only_one_activity_of_a_group_runs_at_a_time()
    {
        Read(Row("a", group: "x", duration: Hour, repeatable: "1"), Row("b", group: "x"), Row("c", group: "y"));
        var calendar = Make();
        calendar.UpdateActivities();
        Assert.Equal(["a", "c"], calendar.ActiveActivities);
        // One second after its hour, "a" ends with its only run used up, and "b" takes over the
        // group within the same update. The result is sorted because the order of the active list
        // does not matter here.
        DateTimeModule.SyncServerTime(_wednesday.AddHours(1).AddSeconds(1));
        calendar.UpdateActivities();
        Assert.Equal(["b", "c"], calendar.ActiveActivities.Order());
    }

    [Fact]
    public void An_activity_rests_from_its_last_start_and_waits_for_something_to_hold()
    {
        Read(Row("a", duration: "14400", cooldown: "2h"), Row("empty"));
        _empty.Add("empty");
        // The last start was at 10:00, so a two-hour rest is over at noon. Counted from the end of
        // the four-hour run, the rest would last until 16:00 and nothing would start.
        _bit.ActivityHistory["a"] = new() { used_times = 1, last_time_used = _wednesday.AddHours(-2) };
        var calendar = Make();
        DateTimeModule.SyncServerTime(_wednesday);
        calendar.UpdateActivities();
        DateTimeModule.SyncServerTime(_wednesday.AddSeconds(1));
        calendar.UpdateActivities();
        Assert.Equal(["a"], calendar.ActiveActivities);
        // The second update finds the activity running and must not count another use.
        Assert.Equal(2, _bit.ActivityHistory["a"].used_times);
    }

    [Fact]
    public void A_run_ends_with_its_row_and_when_it_is_to_begin_anew()
    {
        Read(Row("a"), Row("b"));
        var calendar = Make();
        calendar.UpdateActivities();
        // The row of "a" is gone, which ends its run at once. For "b" the new date is still an
        // hour ahead, so it goes on; at 14:00 that date has passed, and its single permitted run
        // keeps it from starting again.
        Read(Row("b", regenerate: "04.03.2026 13:00:00", repeatable: "1"));
        calendar.UpdateActivities();
        Assert.Equal(["b"], calendar.ActiveActivities);
        DateTimeModule.SyncServerTime(_wednesday.AddHours(2));
        calendar.UpdateActivities();
        Assert.Empty(calendar.ActiveActivities);
    }

    [Fact]
    public void Nothing_ends_or_begins_after_an_error_until_the_next_start()
    {
        Read(Row("a", duration: Hour), Row("b", group: "a"));
        var calendar = Make();
        calendar.UpdateActivities();
        _told.Clear();
        DateTimeModule.SyncServerTime(_wednesday.AddHours(2));
        // The hour of "a" is over, but without a registered handler the update fails before
        // anything is recorded. So "a" stays active, no feature is told to end, and "b" from the
        // same group cannot take its place.
        Locator.Unregister<IProfileHandler>();
        calendar.UpdateActivities();
        Assert.Equal(["a"], calendar.ActiveActivities);
        Assert.Empty(_told);
    }

    /// <summary>
    /// A member runs only if its number is the current turn, its variant equals the one the server
    /// chose for that turn, and the finish lies in the future. A member without a variant matches
    /// only when the server names none, and a finish equal to the present moment is already too
    /// late.
    /// </summary>
    [Theory]
    [InlineData("Monday:2,b", 2, "b", 5, true)]
    [InlineData("Monday:2", 2, "", 5, true)]
    [InlineData("Monday:1,b", 2, "b", 5, false)]
    [InlineData("Monday:2,a", 2, "b", 5, false)]
    [InlineData("Monday:2", 2, "b", 5, false)]
    [InlineData("Monday:2,b", 2, "b", 0, false)]
    public void The_server_says_whose_turn_it_is_in_a_chain(string member, int turn, string variant, int hours, bool runs)
    {
        Read(Row("a", group: "fair", type: "dow_num", value: member));
        var chains = new Dictionary<string, GetChainActivitiesResponseData>
        {
            ["fair"] = new()
            {
                cur_activity_num = turn, start_dt = "2026-03-02T00:00:00", finish_dt = $"{_wednesday.AddHours(hours):yyyy-MM-ddTHH:mm:ss}",
                sub_history = variant.Length > 0 ? new() { [$"{turn}"] = variant } : [],
            },
        };
        var activity = _table.ActivitiesData["a"];
        Assert.Equal(runs, activity.CanStartGroupForCurrentWeek(chains));
        // The end comes from the server's finish_dt, not from the row's own duration of a day.
        if (runs)
            Assert.Equal(_wednesday.AddHours(hours), activity.GenerateEndDate);
    }

    [Fact]
    public void Each_holiday_is_announced_and_its_end_too()
    {
        // Names are matched regardless of case, and an unknown one is logged without losing the
        // others in its list.
        Read(
            Row("past", type: "date", value: "01.03.2026", notification: "activities_holiday_start"),
            Row(
                "next", type: "date", value: "06.03.2026", time: "00:00:00", duration: "172800",
                notification: "Activities_Holiday_Start, activities_holiday_end_soon, nonsense"));
        ExpectLogged("Cannot parse 'nonsense'");
        var plans = new Dictionary<NotificationsName, Func<DateTime, List<DateTime>>>();
        ActivitiesNotifications.Register(Stub.Of<INotificationManager>(("AddNotificationFunction", args =>
        {
            // Add throws on a repeated key, so each notification may be registered only once,
            // although two rows use the holiday start.
            plans.Add((NotificationsName)args[0]!, (Func<DateTime, List<DateTime>>)args[1]!);
            return null;
        })), _table);

        // The argument is how far ahead to plan. The holiday of 1 March is past and left out; the
        // next runs from 6 to 8 March, so its end is announced a day before, on the 7th. Planning
        // only until 5 March finds nothing.
        Assert.Equal([new DateTime(2026, 3, 6)], plans[NotificationsName.activities_holiday_start](_wednesday.AddDays(7)));
        Assert.Equal([new DateTime(2026, 3, 7)], plans[NotificationsName.activities_holiday_end_soon](_wednesday.AddDays(7)));
        Assert.Empty(plans[NotificationsName.activities_holiday_start](_wednesday.AddDays(1)));
    }

    /// <summary>
    /// The array's order is what Read relies on when it picks columns by index, so both must change
    /// together. A row without a group gets its own id as group and thus competes with no other.
    /// </summary>
    private static string[] Row(
        string id, string group = "", string repeatable = "", string duration = Day, string time = "",
        string type = "always", string value = "", string cooldown = "", string regenerate = "", string notification = "") =>
        [id, group.Length > 0 ? group : id, repeatable, duration, time, type, value, cooldown, regenerate, notification];

    private void Read(params string[][] rows)
    {
        List<string> Column(int i) => [.. rows.Select(row => row[i])];
        // Unused columns still get one empty cell per row, which keeps all columns equally long.
        List<string> none = [.. rows.Select(_ => "")];
        _table.Read(new()
        {
            id = Column(0), group = Column(1), repeatable = Column(2), duration = Column(3), start_time = Column(4),
            start_day_type = Column(5), start_day_value = Column(6), cooldown = Column(7), regenerate_date = Column(8),
            notification_name = Column(9), unlock_type = none, unlock_value = none, dow_num = none,
        });
    }

    private ActivitiesController Make()
    {
        var constants = Stub.Of<IActivitiesConstants>(("ActivitiesUnlocked", _ => _isUnlocked), ("ActivitiesUpdateTime", _ => 600));
        var action = new ProfileUpdateData("", UpdateActionType.None);
        var profile = Stub.Of<IProfileHandler>(
            ("InitAction", args =>
            {
                _told.Add($"{args[0]}");
                return action;
            }),
            ("AddData", args =>
            {
                // The data is appended to the latest entry, giving "StartActivity a", so
                // InitAction must have been called before.
                _told[^1] += $" {args[1]}";
                return null;
            }),
            ("FinishAction", _ => null));
        // The handler is registered as well as passed in, which is what lets a test take it away
        // later.
        Locator.Register(profile);
        return new(
            _bit, profile, [new Feature(_told, _empty)], constants, _table, new DateTimeModule(),
            new(_table, constants, new DateTimeModule(), new Dictionary<string, GetChainActivitiesResponseData>()));
    }

    private sealed class Feature(List<string> told, HashSet<string> empty) : IActivitiesFeature
    {
        private readonly HashSet<string> _running = [];

        public IReadOnlyList<int> GetFeaturesToStart(string activityId) => empty.Contains(activityId) ? [] : [1];

        /// <summary>
        /// The feature id is the first letter of the activity's id as a number, and FinishFeatures
        /// turns it back into that letter. Activities whose ids share a first letter would end
        /// together here.
        /// </summary>
        public IReadOnlyList<int> GetFeaturesToFinish(string activityId) => [activityId[0]];

        public void FinishFeatures(IReadOnlyList<int> ids)
        {
            told.AddRange(ids.Select(id => $"ends {(char)id}"));
            _running.RemoveWhere(id => ids.Contains(id[0]));
        }

        public void UpdateActivitiesTimers(IReadOnlyDictionary<string, DateTime> finishDates)
        {
        }

        public void SetupFinishActivityAction(Action finishActivity)
        {
        }

        public void ClearNotActualFeatures(IReadOnlyList<string> activities)
        {
        }

        /// <summary>
        /// HashSet.Add returns false for an id already present, so repeated updates tell of a
        /// beginning only once. FinishFeatures removes the id again, and a later run is then told
        /// anew.
        /// </summary>
        public void AddNewFeatures(IReadOnlyList<string> activities) =>
            told.AddRange(activities.Where(_running.Add).Select(id => $"begins {id}"));
    }
}
