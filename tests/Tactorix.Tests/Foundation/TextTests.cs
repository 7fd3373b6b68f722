/*
 * Fixes the text that MyUtil produces for numbers, time spans and dates. The cases sit at the
 * limits where a unit changes, because there a small change in rounding or comparison alters what
 * the player reads.
 */
namespace Tactorix.Tests.Foundation;

/// <summary>No texts are loaded here, so keys appear in place of units and suffixes.</summary>
public class TextTests : GameTest
{
    /// <summary>
    /// Shortening starts at 10000 and moves to millions at 10000000. Digits are cut, not rounded,
    /// so 9999999 stays at 9999 thousand. Negative numbers are left whole.
    /// </summary>
    [Theory]
    [InlineData(9999, "9999")]
    [InlineData(10000, "10#price_thousand")]
    [InlineData(9999999, "9999#price_thousand")]
    [InlineData(10000000, "10#price_million")]
    [InlineData(-50000, "-50000")]
    public void Long_numbers_are_cut_short(int number, string text) => Assert.Equal(text, MyUtil.GetShortNumberString(number));

    [Fact]
    public void Numbers_are_shortened_and_formatted()
    {
        Assert.Equal("12.5", MyUtil.GetShortNumberString(12.5f));
        Assert.Equal("0.3", MyUtil.GetShortNumberString(0.1f + 0.2f));
        Assert.Equal("15#price_thousand", MyUtil.GetShortNumberString(15000.7f));
        // The very short form starts later: GetShortNumberString would already shorten 99999.
        Assert.Equal("99999", MyUtil.GetVeryShortNumberString(99999));
        Assert.Equal("999", MyUtil.GetShortNumberFormat(999, 1000, 1000));
        Assert.Equal("1#reduction_k", MyUtil.GetShortNumberFormat(1500, 1000, 1000));
        Assert.Equal(["+1", "0", "-3"], new[] { 1, 0, -3 }.Select(MyUtil.ToPlusMinusString));
        // Values up to 1 are shown as percentages, and 12.5 percent loses its half.
        Assert.Equal([$"{1.5f}", "100%", "12%"], new[] { 1.5f, 1, 0.125f }.Select(MyUtil.FloatToStr)); // the first in the player's way
        // The minus sign counts as a place, so int.MinValue has ten digits and a length of 11.
        Assert.Equal([1, 2, 11], new[] { 0, -5, int.MinValue }.Select(MyUtil.DigitsCount));
        // A null entry keeps its place as an empty string, hence the two separators in a row.
        Assert.Equal("a;;b", MyUtil.ListToString(["a", null, "b"], ";"));
    }

    /// <summary>
    /// Without the comic font, a lower-case l takes the place of the capital I. Zero has no Roman
    /// form and stays "0", while negative numbers give empty text.
    /// </summary>
    [Theory]
    [InlineData(1994, true, "MCMXCIV")]
    [InlineData(14, false, "XlV")]
    [InlineData(0, true, "0")]
    [InlineData(-1, true, "")]
    public void Roman_numbers(int number, bool comicFont, string text) => Assert.Equal(text, MyUtil.Int2Roman(number, comicFont));

    /// <summary>
    /// 90061 is one day, one hour, one minute and one second. Empty units are left out only at the
    /// front, and the clock form still shows the minutes.
    /// </summary>
    [Theory]
    [InlineData(59, "00:59", "59#time_s")]
    [InlineData(3600, "01:00:00", "01#time_h/00#time_m/00#time_s")]
    [InlineData(90061, "01:01:01:01", "01#time_d/01#time_h/01#time_m/01#time_s")]
    public void Spans_begin_with_their_first_unit(int seconds, string clock, string units)
    {
        Assert.Equal(clock, MyUtil.GetShortTimeFormat(seconds));
        Assert.Equal(units, MyUtil.GetTimeFormat(seconds));
    }

    /// <summary>
    /// The long form tells the two largest units, or just the minutes below an hour, and the brief
    /// form tells one.
    /// </summary>
    [Theory]
    [InlineData(90061, "01 #days 01 #hours #ago", "01 #days_short #ago")]
    [InlineData(7260, "02 #hours 01 #minutes #ago", "02 #hours_short #ago")]
    [InlineData(300, "05#minutes #ago", "05 #minutes_short #ago")]
    public void Past_times_are_told_in_words(int seconds, string text, string brief)
    {
        Assert.Equal(text, MyUtil.GetTimeDiffString(seconds));
        Assert.Equal(brief, MyUtil.GetTimeDiffStringShort(seconds));
    }

    [Fact]
    public void Dates_are_formatted()
    {
        var date = new DateTime(2021, 3, 1, 9, 5, 7, DateTimeKind.Utc);
        Assert.Equal("03/01/21", MyUtil.GetDateFormat(date));
        // The day comes first here, but the month does in the format above.
        Assert.Equal("0103", MyUtil.GetShortDateFormat(date));
        Assert.Equal("2021-03-01T09:05:07.0000000+00:00", MyUtil.GetISO8601DateFormat(date));
        // The first pair is the day of the month, not a number of days passed.
        Assert.Equal("01:09:05:07", MyUtil.GetShortTimeFormat(date));
    }
}
