using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Tactorix.Foundation.Json;

/// <summary>
/// Dates as the game server and the game write them. The clock time is read as written and its zone is ignored, because
/// the game uses the server's time everywhere. An unreadable date is logged and becomes <see cref="DateTime.MinValue"/>.
/// </summary>
public sealed class NoTimezoneDateTimeConverter : JsonConverter<DateTime>
{
    private const string WriteFormat = "yyyy'-'MM'-'dd'T'HH':'mm':'ss.FFFFFFK";

    private static readonly string[] ReadFormats = [DateTimeModule.DefaultDateTimeFormat, "dd.MM.yyyy HH:mm:ss"];

    public override bool HandleNull => true;

    public override DateTime Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) => reader.TokenType switch
    {
        JsonTokenType.String => Parse(reader.GetString()!),
        JsonTokenType.Null => throw new JsonException($"Cannot convert null value to {typeToConvert}."),
        _ => throw new JsonException($"Unexpected token parsing date. Expected String, got {reader.TokenType}."),
    };

    public override void Write(Utf8JsonWriter writer, DateTime value, JsonSerializerOptions options) =>
        writer.WriteStringValue(value.ToString(WriteFormat, CultureInfo.InvariantCulture));

    private static DateTime Parse(string text)
    {
        if (DateTimeOffset.TryParseExact(text, ReadFormats, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal, out var date)
            || DateTimeOffset.TryParse(text, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal, out date))
            return date.DateTime;
        Log.Error($"Cannot parse with DateTimeStyles.AssumeUniversal {text}");
        return DateTime.MinValue;
    }
}

/// <summary>The same for a date that may be missing: null and the empty text are none.</summary>
public sealed class NoTimezoneOptionalDateTimeConverter : JsonConverter<DateTime?>
{
    private static readonly NoTimezoneDateTimeConverter Dates = new();

    public override DateTime? Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
        reader.TokenType == JsonTokenType.Null || (reader.TokenType == JsonTokenType.String && reader.GetString() == "")
            ? null
            : Dates.Read(ref reader, typeof(DateTime), options);

    public override void Write(Utf8JsonWriter writer, DateTime? value, JsonSerializerOptions options)
    {
        if (value is { } date)
            Dates.Write(writer, date, options);
        else
            writer.WriteNullValue();
    }
}
