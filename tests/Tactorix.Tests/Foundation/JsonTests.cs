/*
 * Checks the JSON helpers of MyUtil, which are built to be lenient with incoming records and
 * strict about what is written. Letter gathers the member kinds that matter: a field, a renamed
 * property, init-only and computed ones, dates, and structures such as Color. The tests write and
 * clone it, read it from incomplete or loosely typed texts, and check which faults are logged and
 * which are thrown.
 */
using System.Numerics;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Tactorix.Tests.Foundation;

public class JsonTests : GameTest
{
    public sealed class Letter
    {
        public int Pages;

        [JsonPropertyName("from")]
        public string Sender { get; set; } = "nobody";

        public DateTime Sent { get; set; }

        public DateTime? Read { get; init; }

        public Color Seal { get; set; }

        public Vector2 Stamp { get; set; }

        public DayOfWeek Day { get; set; }

        /// <summary>
        /// By default System.Text.Json refuses a text without a required member. Here such a text
        /// must be accepted and the default kept.
        /// </summary>
        public required List<string> Copies { get; init; } = ["archive"];

        /// <summary>
        /// It has no setter and is not written; a clone works it out again from Pages.
        /// </summary>
        public int Weight => Pages * 5;
    }

    [Fact]
    public void Only_what_can_be_set_is_written()
    {
        var letter = new Letter
        {
            Pages = 2,
            Sender = "Zoë <z@x>",
            Sent = new(2021, 3, 1, 10, 0, 0),
            Seal = new(1, 0.5f, 0),
            Stamp = new(1, 2),
            Copies = [],
        };
        // Letters such as ë and signs such as < stay as they are, where the default encoder would
        // escape them. The field Pages comes after the properties.
        var json = MyUtil.ToJson(letter);
        Assert.Equal(
            """{"from":"Zoë <z@x>","Sent":"2021-03-01T10:00:00","Read":null,"Seal":{"r":1,"g":0.5,"b":0,"a":1},"Stamp":{"x":1,"y":2},"Day":0,"Copies":[],"Pages":2}""",
            json);
        var clone = MyUtil.Clone(letter)!;
        Assert.Equal(json, MyUtil.ToJson(clone));
        Assert.Equal(10, clone.Weight);
    }

    [Fact]
    public void What_is_left_out_keeps_its_default()
    {
        // Names match in any case, a number may stand in quotes, unknown members are skipped, and
        // an empty text is no date.
        var letter = MyUtil.JsonStringToObject<Letter>("""{"pages":"3","unknown":{"a":[1]},"Read":"","day":"friday"}""")!;
        Assert.Equal(3, letter.Pages);
        Assert.Equal("nobody", letter.Sender);
        Assert.Null(letter.Read);
        Assert.Equal(DayOfWeek.Friday, letter.Day);
        Assert.Equal(["archive"], letter.Copies);
        // An empty text means no object, while a text that breaks off is an error.
        Assert.Null(MyUtil.JsonStringToObject<Letter>(""));
        Assert.Throws<JsonException>(() => MyUtil.JsonStringToObject<Letter>("{"));
    }

    [Theory]
    [InlineData("2021-03-01T10:00:00+03:00")]
    [InlineData("2021-03-01T10:00:00.000Z")]
    [InlineData("2021-03-01T10:00:00")]
    [InlineData("01.03.2021 10:00:00")]
    [InlineData("2021-03-01 10:00")]
    public void Dates_are_the_clock_time_that_stands_there(string text)
    {
        // The offset is dropped and not applied: 10:00 with +03:00 stays 10:00 and does not become
        // 7:00. With dots the day comes first.
        var sent = MyUtil.JsonStringToObject<Letter>($$"""{"Sent":"{{text}}"}""")!.Sent;
        Assert.Equal(new DateTime(2021, 3, 1, 10, 0, 0), sent);
        Assert.Equal(DateTimeKind.Unspecified, sent.Kind);
    }

    [Fact]
    public void Bad_dates_do_not_cost_the_record()
    {
        // An unreadable date is logged and becomes the smallest one, so the rest of the record
        // survives. A null for a date that cannot be null still throws.
        Assert.Equal(DateTime.MinValue, MyUtil.JsonStringToObject<Letter>("""{"Sent":"soon"}""")!.Sent);
        ExpectLogged("Cannot parse with DateTimeStyles.AssumeUniversal soon");
        Assert.Throws<JsonException>(() => MyUtil.JsonStringToObject<Letter>("""{"Sent":null}"""));
    }

    [Fact]
    public void Enumerations_can_ask_for_their_names()
    {
        Assert.Equal(DayOfWeek.Friday, MyUtil.JsonStringToObject<DayOfWeek>("\"Friday\"", new JsonStringEnumConverter()));
        // Given a converter, the method logs a broken text and returns null, where the call
        // without one throws.
        Assert.Null(MyUtil.JsonStringToObject<Letter>("[", new JsonStringEnumConverter()));
        ExpectLogged("JsonStringToObject ");
    }

    [Theory]
    [InlineData(" {\"a\":1} ", "")]
    [InlineData("[1,2]", "")]
    [InlineData("", "IsValidJson. string.IsNullOrEmpty")]
    [InlineData("5", "IsValidJson. isObject = False, isArray = False")]
    [InlineData("[1,2", "IsValidJson. isObject = False, isArray = False")]
    [InlineData("{1,2}", "IsValidJson. ")]
    public void Texts_are_checked(string text, string fault)
    {
        // An empty fault stands for a valid text. The text {1,2} has the right outer brackets and
        // fails only when it is parsed, so just the beginning of its message is compared.
        Assert.Equal(fault.Length == 0, MyUtil.IsValidJson(text, out var error));
        Assert.StartsWith(fault, error);
        if (fault.Length > 0)
            ExpectLogged(fault);
    }
}
