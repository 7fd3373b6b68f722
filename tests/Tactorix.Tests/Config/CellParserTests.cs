/*
 * Fixes how the text of a table cell becomes a number, flag, list, vector, time or date. Most of
 * these parsers forgive: they log what they cannot read and return the default or leave the piece
 * out. Dates are the exception and throw.
 */
using System.Numerics;
using Tactorix.Config.Parsing;

namespace Tactorix.Tests.Config;

public class CellParserTests : GameTest
{
    /// <summary>
    /// An empty cell takes the default, here 7. A comma is a decimal sign and never groups
    /// thousands, which is why "1,000.5" fails in the test below.
    /// </summary>
    [Theory]
    [InlineData("1,5", 1.5f)]
    [InlineData("-2.5e1", -25f)]
    [InlineData("", 7f)]
    public void Numbers_have_a_point_or_a_comma(string text, float value) => Assert.Equal(value, ParseUtility.TryParseFloat(text, 7));

    [Theory]
    [InlineData("1,000.5", "Single")]
    [InlineData("many", "Single")]
    public void A_bad_number_is_reported_and_gives_the_default(string text, string type)
    {
        Assert.Equal(7, ParseUtility.TryParseFloat(text, 7));
        ExpectLogged($"[Parse] Failed parse string {text} to {type}");
    }

    [Fact]
    public void Flags_and_enumerations_are_forgiving()
    {
        Assert.True(ParseUtility.TryParsBool(" 1 ", false));
        Assert.False(ParseUtility.TryParsBool("FALSE", true));
        // Zero is not a way to write false: it is reported and the default stays, here true. Only
        // the 1 has a meaning as a number.
        Assert.True(ParseUtility.TryParsBool("0", true));
        ExpectLogged("Failed parse string 0 to Boolean");
        Assert.Equal(DayOfWeek.Friday, ParseUtility.TryParsEnum("friDAY", DayOfWeek.Monday));
        Assert.Equal(5, ParseUtility.TryParseInt("x", 5, isSafe: false));
    }

    [Fact]
    public void Lists_drop_empty_pieces_and_report_bad_ones()
    {
        // Empty pieces go, but the space before b is kept.
        Assert.Equal(["a", " b"], ParseUtility.ParseToList("a,, b", ','));
        Assert.Equal([["1", "2"], ["3"]], ParseUtility.ParseToMoreList("1:2;;3", ':', ';'));
        Assert.Equal([1, 3], ParseUtility.ParseToListInt("1,x,3", ','));
        ExpectLogged("Cannot parse 'x' to int!");
        // Case is ignored, so both spellings of Monday fall together in the set.
        Assert.Equal([DayOfWeek.Monday], ParseUtility.ParseToSetEnum<DayOfWeek>("monday;Monday;Someday", ';'));
        ExpectLogged("Cannot parse 'Someday' to DayOfWeek!");
    }

    [Fact]
    public void Vectors_and_rotations_need_three_numbers()
    {
        // Unlike in lists, an empty piece keeps its place and counts as zero, and numbers after
        // the third are ignored.
        Assert.Equal(new Vector3(1, 0, 2), ParseUtility.ParseToVector3("1;;2;9", ';'));
        Assert.Equal(default, ParseUtility.ParseToVector3("1;2", ';'));
        ExpectLogged("Must be at least 3 elements for parsing into Vector3! Current: 2");
        Assert.Equal(default, ParseUtility.ParseToVector3("1,2,3", ','));
        ExpectLogged("Cannot use separator ',' in parse Vector3!");

        Assert.Equal(Quaternion.Identity, ParseUtility.ParseToQuaternionEuler("", ';'));
        var quarter = Vector3.Transform(Vector3.UnitX, ParseUtility.ParseToQuaternionEuler("0;0;90", ';'));
        Assert.True(Vector3.Distance(Vector3.UnitY, quarter) < 1e-6f); // a positive z angle turns counter-clockwise
    }

    /// <summary>
    /// Cron puts the minute before the hour, so 7:30 becomes "30 7". An empty text takes the
    /// default of 10:00, whereas an unreadable one becomes midnight; both are reported.
    /// </summary>
    [Theory]
    [InlineData("7:30", "30 7 * * *", null)]
    [InlineData("730", "0 0 * * *", "Failed parse string 730")]
    [InlineData("", "0 10 * * *", "Failed parse string  to CronExpression")]
    public void Daily_times_become_cron_expressions(string text, string cron, string? report)
    {
        Assert.Equal(Cronos.CronExpression.Parse(cron), ParseUtility.TryParseCronTime(text, "10:00"));
        if (report != null)
            ExpectLogged(report);
    }

    /// <summary>
    /// The default does not help against a wrong format: slashes throw although one was passed.
    /// </summary>
    [Fact]
    public void Dates_are_strict()
    {
        Assert.Equal(new DateTime(2020, 12, 31, 23, 59, 0), ParseUtility.ParseDateTime("31.12.2020 23:59", default));
        Assert.Throws<FormatException>(() => ParseUtility.ParseDateTime("31/12/2020", default));
    }
}
