/*
 * Checks which wording or clock format DateTimeModule picks for a time span. The long texts name
 * up to two units, the short ones only the largest, and the clock strings are compared digit by
 * digit.
 */
namespace Tactorix.Tests.Foundation;

/// <summary>No texts are loaded here, so the keys show which wording is chosen.</summary>
public class TimeSpanTextTests : GameTest
{
    /// <summary>
    /// A unit of zero changes the key: 2 h 0 min gives hours_no_minutes and 1 day 0 h 5 min gives
    /// days_no_hours. Seconds only show when asked for, so 40 s without them falls to the minutes
    /// key.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0, 40, true, "#time_difference_seconds")]
    [InlineData(0, 0, 0, 40, false, "#time_difference_minutes")]
    [InlineData(0, 0, 1, 30, true, "#time_difference_minutes")]
    [InlineData(0, 2, 0, 0, false, "#time_difference_hours_no_minutes")]
    [InlineData(0, 2, 5, 0, false, "#time_difference_hours")]
    [InlineData(1, 0, 5, 0, false, "#time_difference_days_no_hours")]
    [InlineData(1, 2, 0, 0, false, "#time_difference_days")]
    public void Long_texts_have_two_units(int days, int hours, int minutes, int seconds, bool withSeconds, string key)
    {
        var span = new TimeSpan(days, hours, minutes, seconds);
        Assert.Equal(key, DateTimeModule.GetTimeBetween(span, withSeconds: withSeconds));
        Assert.Equal(key + "_full", DateTimeModule.GetTimeBetween(span, fullString: true, withSeconds));
        // No frame passes after the sync, so the distance to each date is exactly the span. The
        // past date must give the same key as the future one, so the sign is dropped.
        DateTimeModule.SyncServerTime(new(2021, 3, 10));
        Assert.Equal(key, DateTimeModule.GetTimeBetween(new DateTime(2021, 3, 10) + span, withSeconds: withSeconds));
        Assert.Equal(key, DateTimeModule.GetTimeBetween(new DateTime(2021, 3, 10) - span, withSeconds: withSeconds));
    }

    /// <summary>
    /// The rows lie close to the limits: 364 days are not yet a year and 29.9 days not yet a month.
    /// 0.01 days are 14.4 minutes and 0.0001 days 8.64 seconds.
    /// </summary>
    [Theory]
    [InlineData(400, "#time_difference_years")]
    [InlineData(364, "#time_difference_months")]
    [InlineData(29.9, "#time_difference_days")]
    [InlineData(0.5, "#time_difference_hours_only")]
    [InlineData(0.01, "#time_difference_minutes")]
    [InlineData(0.0001, "#time_difference_less_minute")]
    public void Short_texts_have_one_unit(double days, string key) =>
        Assert.Equal(key, DateTimeModule.GetTimeBetweenShort(TimeSpan.FromDays(days)));

    [Fact]
    public void Clocks_hide_what_is_not_there()
    {
        Assert.Equal("01:02:05", DateTimeModule.TimeSpanToString(3725));
        Assert.Equal("02:05", DateTimeModule.TimeSpanToString(125));
        Assert.Equal("00:02:05", DateTimeModule.GetTimeSpanString(TimeSpan.FromSeconds(125), fullString: true));
        // TimeSpanToString drops whole days, so 1 day 2 h reads as two hours; GetTimeSpanString
        // changes to words once there is a day.
        Assert.Equal("02:00:00", DateTimeModule.TimeSpanToString(new TimeSpan(1, 2, 0, 0)));
        Assert.Equal("#time_difference_days", DateTimeModule.GetTimeSpanString(new TimeSpan(1, 2, 0, 0)));
    }
}
