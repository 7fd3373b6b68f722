/*
 * Fixes what the MyUtil parsers accept and what they return for text they cannot read. The inputs
 * are numbers, enumerations, separated lists, vectors, colours and dates in text form. Failure
 * differs from parser to parser: some return a fallback or zero, some also log, and some throw.
 * Callers depend on those differences, so a change to one parser should keep its own way of
 * failing.
 */
using System.Numerics;

namespace Tactorix.Tests.Foundation;

public class ParsingTests : GameTest
{
    private enum Outcome
    {
        Lost = -1,
        Draw = 0,
        Win = 1,
    }

    [Theory]
    [InlineData("0,5", 1, 0.5f)]
    [InlineData("0.5", 1, 0.5f)]
    [InlineData(" -1e3 ", 1, -1000)]
    [InlineData("x", 1, 1)]
    [InlineData("", 1, 1)]
    [InlineData("1,000.5", 7, 7)] // the comma decides the form, and then the point is no part of a number
    public void Numbers_read_with_point_or_comma(string text, float fallback, float value) =>
        Assert.Equal(value, MyUtil.SafeParseFloat(text, fallback));

    [Theory]
    [InlineData("15%", 0.15f)]
    [InlineData("15%x", 0.15f)]
    [InlineData("1.5", 1.5f)]
    [InlineData("x", 0)]
    public void Percents_count_as_hundredths(string text, float value)
    {
        // Text after the percent sign is ignored. The cast to decimal rounds to about seven
        // significant digits, so 0.15f becomes 0.15 and can be compared exactly.
        Assert.Equal(value, MyUtil.ValueToFloat(text));
        Assert.Equal((decimal)value, MyUtil.StrValueToDecimal(text));
    }

    [Fact]
    public void Enumerations_read_by_name_and_number()
    {
        Assert.Equal(Outcome.Win, MyUtil.ParseEnum<Outcome>("wIn"));
        Assert.Equal(Outcome.Win, MyUtil.ParseEnum<Outcome>("1"));
        Assert.Throws<ArgumentException>(() => MyUtil.ParseEnum<Outcome>("tie"));
        // The negative member must come first. Enum.GetValues sorts by unsigned value and would
        // put Lost last.
        Assert.Equal([Outcome.Lost, Outcome.Draw, Outcome.Win], MyUtil.GetAllEnumValues<Outcome>());
    }

    [Theory]
    [InlineData("a , b,c ", "a|b|c ")] // one blank on each side of a separator goes, no other
    [InlineData("a,,b", "a||b")]
    [InlineData("a,", "a|")]
    public void Cells_split_at_separators(string cell, string pieces) =>
        Assert.Equal(pieces.Split('|'), MyUtil.StringToStringList(cell, ','));

    [Fact]
    public void Lists_read_from_cells()
    {
        Assert.Empty(MyUtil.StringToStringList("", ','));
        // Pieces that are no integers are dropped here, while the float list below throws on them.
        Assert.Equal([1, 3], MyUtil.StringToIntList("1, x, ,3", ','));
        // The comma groups thousands here, so "1,000" is 1000, whereas SafeParseFloat takes it as
        // a decimal mark.
        Assert.Equal([1.5f, 1000], MyUtil.StringToFloatList("1.5; 1,000", ';'));
        Assert.Throws<FormatException>(() => MyUtil.StringToFloatList("1;x", ';'));
        Assert.Equal([1.5f, 2], MyUtil.FloatListFromString("1.5, 2"));
        // The empty entry between the two semicolons is skipped, but an entry without its inner
        // separator throws.
        Assert.Equal(new Dictionary<int, int> { [1] = 5, [2] = 7 }, MyUtil.StringToIntIntDictionary("1:5;;2:7", ';', ':'));
        Assert.Throws<FormatException>(() => MyUtil.StringToIntIntDictionary("1", ';', ':'));
        // The search ignores case and returns the text as found. "aXbxX" holds three matches, but
        // the second "X" is a duplicate and is left out.
        Assert.Equal(["X", "x"], MyUtil.GetAllSubstringsFromString("aXbxX", "x"));
    }

    [Fact]
    public void Arrays_need_their_length()
    {
        Assert.Equal([1, 2], MyUtil.FloatArayFromString("[1, 2]", 2));
        // An expected length of 0 switches the length check off.
        Assert.Equal([4.5f, 5], MyUtil.FloatArayFromString("4.5,5", 0));
        // A wrong count gives zeros in the expected length, while one bad element, as below, turns
        // only itself into 0.
        Assert.Equal([0, 0], MyUtil.FloatArayFromString("[1,2,3]", 2));
        ExpectLogged("Cant parse string: 1,2,3, expecterd_length: 2");
        Assert.Equal([0, 2], MyUtil.FloatArayFromString("[x, 2]", 2));
        ExpectLogged("Cant parse string: [x, 2] to float[]");
    }

    [Fact]
    public void Vectors_read_with_and_without_brackets()
    {
        Assert.Equal(new Vector2(1.5f, -2), MyUtil.StringToVector2("1.5, -2"));
        Assert.Equal(Vector3.Zero, MyUtil.StringToVector3(" "));
        Assert.Throws<FormatException>(() => MyUtil.StringToVector3("1,2"));
        // One bad component makes the whole vector zero, not (1, 0).
        Assert.Equal(Vector2.Zero, MyUtil.StringToVector2("1, x"));
        ExpectLogged("Wrong parse Vector2 in 1,x");
        Assert.Equal(new Vector3(1.5f, 2, -3), MyUtil.Vector3ByString("(1.5, 2, -3)"));
        // This parser needs the brackets and gives zero without them.
        Assert.Equal(Vector3.Zero, MyUtil.Vector3ByString("1,2,3"));
    }

    [Fact]
    public void Colours_read_in_every_form()
    {
        // Components are divided by 255. The unreadable one falls back to 1 before that, hence 1 /
        // 255.
        Assert.Equal(new Color(1, 1 / 255f, 0), MyUtil.ParseColor("(255, x, 0)"));
        Assert.Equal(Color.Black, MyUtil.ColorByString("(0,0,0,0)")); // opaque unless alpha is given
        Assert.Equal(new Color(0, 0, 0, 0), MyUtil.BaseColorByString("(0,0,0,0)"));
        Assert.Equal(new Color(0, 1, 1, 0.5f), MyUtil.ColorByString("cyan", 0.5f));
        Assert.Equal(Color.White, MyUtil.ColorByString("mauve"));
        // The fourth pair of digits is alpha, so FF000000 is red with alpha 0.
        Assert.Equal(new Color(1, 0, 0, 0), MyUtil.ParseHEXColor("FF000000"));
        Assert.Equal(new Color(1, 0, 0), MyUtil.ParseHEXColor("#ff0000"));
        Assert.Equal(default, MyUtil.ParseHEXColor("red-ish"));
    }

    [Fact]
    public void Dates_keep_their_clock_time()
    {
        var newYear = new DateTime(2021, 12, 31, 23, 59, 59);
        Assert.Equal(newYear, MyUtil.ParseDateTimeFromString("31.12.2021 23:59:59", "dd.MM.yyyy HH:mm:ss"));
        // The offset is dropped, not applied: 23:59:59+05:00 stays 23:59:59 instead of becoming
        // 18:59:59 in UTC. DateTime equality compares the clock value and ignores Kind.
        Assert.Equal(newYear, MyUtil.ParseDateTimeFromString("2021-12-31T23:59:59+05:00", DateTimeModule.DefaultDateTimeFormat));
        Assert.Equal(newYear, MyUtil.GetDateFromISO8601StringFormat("2021-12-31T23:59:59Z"));
        Assert.Equal(DateTime.MinValue, MyUtil.ParseDateTimeFromString("2021-12-31", "dd.MM.yyyy HH:mm:ss"));
        ExpectLogged("Cant parse date: 2021-12-31");
        Assert.Equal(new TimeSpan(18, 30, 0), MyUtil.GetTimeOfDayFromString("18:30").TimeOfDay);
    }
}
