/*
 * Checks the date arithmetic: daily slots, steps to a weekday or month, timestamps, and cron
 * expressions with two ways of numbering weekdays. The expected times are written as day and time
 * in March 2021 and turned into dates by At. Whether the present moment itself counts as the next
 * one differs from method to method, so many cases sit exactly on a boundary.
 */
using System.Globalization;
using Tactorix.Player;

namespace Tactorix.Tests.Foundation;

public class CalendarTests : GameTest
{
    private static readonly TimeSpan[] Slots = [TimeSpan.FromHours(6), TimeSpan.FromHours(18)];

    [Theory]
    [InlineData("20:00", "02 06:00")]
    [InlineData("05:00", "01 06:00")]
    [InlineData("06:00", "01 18:00")]
    public void The_next_refresh_time_is_always_in_the_future(string now, string next)
    {
        // A slot that begins right now is already past: at 06:00 the answer is 18:00 of the same
        // day.
        DateTimeModule.SyncServerTime(At("01 " + now));
        Assert.Equal(At(next), Slots.GetClosestServerTime());
    }

    [Theory]
    [InlineData("12:00", 0, "02 06:00", "02 18:00")]
    [InlineData("03:00", 0, "01 18:00", "02 06:00")]
    [InlineData("18:00", 0, "02 06:00", "02 18:00")]
    [InlineData("12:00", 7, "02 11:00", "02 23:00")] // for this player it is 19:00
    public void A_slot_runs_in_the_players_day(string time, int shift, string start, string end)
    {
        // A shift of 7 makes 12:00 into 19:00, which lies between the slots at 18:00 and 06:00.
        // Taken back to server time these are 11:00 and 23:00. The end belongs to the slot, so
        // 18:00 without a shift still gives 06:00 to 18:00.
        Locator.Register<IPlayerTimeZone>(new Zone(TimeSpan.FromHours(shift)));
        Assert.Equal([At(start), At(end)], Slots.GetIntervalForDate(At("02 " + time)));
    }

    /// <summary>
    /// The slot around the very first midnight would begin a day earlier, which DateTime cannot
    /// express. The result lies in the year 2 instead of ending in an exception.
    /// </summary>
    [Fact]
    public void Slots_hold_at_the_beginning_of_time() =>
        Assert.Equal(new DateTime(2, 1, 1, 6, 0, 0), Slots.GetIntervalForDate(DateTime.MinValue)[1]);

    /// <summary>
    /// Unlike GetClosestServerTime, GetNext accepts a time equal to the present one. At 20:30 both
    /// times are over, so the first one of the following day is taken.
    /// </summary>
    [Theory]
    [InlineData("11:30", "01 12:10")]
    [InlineData("12:10", "01 12:10")]
    [InlineData("20:30", "02 12:10")]
    public void The_running_minute_still_counts(string now, string next) =>
        Assert.Equal(At(next), At("01 " + now).GetNext([new TimeSpan(12, 10, 0), new TimeSpan(20, 0, 0)]));

    [Fact]
    public void Weekdays_are_strictly_ahead_or_behind()
    {
        var monday = new DateTime(2021, 3, 1, 15, 0, 0);
        // From a Monday to Monday is a full week, never zero days. MyUtil.Next and GetLast keep
        // the time of day, while GetNext gives midnight.
        Assert.Equal(monday.AddDays(7), MyUtil.Next(monday, DayOfWeek.Monday));
        Assert.Equal(monday.AddDays(6), MyUtil.Next(monday, DayOfWeek.Sunday));
        Assert.Equal(monday.Date.AddDays(7), monday.GetNext(DayOfWeek.Monday));
        Assert.Equal(monday.AddDays(-7), monday.GetLast(DayOfWeek.Monday));
        Assert.Equal(monday.AddDays(-1), monday.GetLast(DayOfWeek.Sunday));
    }

    [Fact]
    public void Dates_convert_both_ways()
    {
        var date = new DateTime(2024, 2, 29, 10, 0, 30);
        Assert.Equal(date, MyUtil.TimestampToDateTime(MyUtil.DateToTimestamp(date)));
        Assert.Equal(86400, MyUtil.DateToTimestamp(new(1970, 1, 2)));
        // Exactly half a minute is rounded down to 10:00, and a single tick more gives 10:01.
        Assert.Equal(date.AddSeconds(-30), MyUtil.RoundToMinutes(date));
        Assert.Equal(date.AddSeconds(30), MyUtil.RoundToMinutes(date.AddTicks(1)));
        Assert.Equal(new DateTime(2024, 2, 1), MyUtil.FirstDayOfMonth(date));
        Assert.Equal(new DateTime(2024, 2, 29), MyUtil.LastDayOfMonth(date));
        Assert.Equal(new DateTime(2024, 3, 1), MyUtil.StartNextMonthTime(date));
    }

    /// <summary>
    /// Fields become lists of weekdays from 1 to 7. A step counts from the beginning of its range,
    /// so 2-7/3 gives 2 and 5.
    /// </summary>
    [Theory]
    [InlineData("1-3", "1,2,3")]
    [InlineData("*/2", "1,3,5,7")]
    [InlineData("2-7/3", "2,5")]
    [InlineData("1,2-3", "1,2,3")]
    public void Day_fields_are_written_out(string field, string days) =>
        Assert.Equal(days, CronExpressionUtils.DecipherCronExpression(field));

    // 1 March 2021 is a Monday.
    [Theory]
    [InlineData("0 12 * * 1-3", "01 12:00")]
    [InlineData("0 12 * * 3", "03 12:00")]
    [InlineData("0 0 * * 7", "07 00:00")]
    [InlineData("30 6 5 * *", "05 06:30")]
    public void Event_weeks_begin_on_Monday(string cron, string next) =>
        Assert.Equal(At(next), CronExpressionUtils.ParseStringToCronExpression(cron)!.GetNextTime(At("01 00:00")));

    /// <summary>
    /// With Parse, 1 is Sunday and 2 is Monday. The search begins at midnight on a Monday, yet 2-4
    /// gives Tuesday, because the starting moment itself does not count.
    /// </summary>
    [Theory]
    [InlineData("0 0 * * 1", "07 00:00")]
    [InlineData("0 0 * * 2-4", "02 00:00")]
    [InlineData("0 0 * * sun", "07 00:00")]
    public void Other_weeks_begin_on_Sunday(string cron, string next) =>
        Assert.Equal(At(next), CronExpressionUtils.Parse(cron).GetNextTime(At("01 00:00")));

    [Fact]
    public void Broken_day_fields_are_logged()
    {
        Assert.Null(CronExpressionUtils.ParseStringToCronExpression(""));
        // Only the broken part is dropped and the 2 after it is kept. In the next case no part is
        // left, which gives an empty text.
        Assert.Equal("2", CronExpressionUtils.DecipherCronExpression("12/3,2"));
        ExpectLogged("Can't process cron expression.");
        Assert.Equal("", CronExpressionUtils.DecipherCronExpression("*/0"));
        ExpectLogged("Can't process cron expression.");
    }

    /// <summary>
    /// The invariant culture keeps this independent of the current one, which the derived
    /// CalendarTestsWithDecimalComma changes.
    /// </summary>
    private static DateTime At(string dayAndTime) =>
        DateTime.ParseExact("2021-03-" + dayAndTime, "yyyy-MM-dd HH:mm", CultureInfo.InvariantCulture);

    private sealed record Zone(TimeSpan ServerTimeShift) : IPlayerTimeZone;
}
