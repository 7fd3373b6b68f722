using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;
using Tactorix.Foundation.Json;

namespace Tactorix.Foundation.Util;

public static partial class MyUtil
{
    /// <summary>Writes only what can be read back: properties without a setter are left out.</summary>
    public static JsonSerializerOptions JsonSerializeSettings => field ??= JsonSettings(forReading: false);

    /// <summary>
    /// Reads members by name; what the text leaves out keeps its default, what the record does not know is skipped. Values of
    /// enumerations may be names or numbers.
    /// </summary>
    public static JsonSerializerOptions JsonDeserializeSettings => field ??= JsonSettings(forReading: true);

    /// <summary>The object as compact JSON.</summary>
    public static string ObjectToJsonString(object? obj) => JsonSerializer.Serialize(obj, JsonSerializeSettings);

    /// <inheritdoc cref="ObjectToJsonString"/>
    public static string ToJson(object? target) => ObjectToJsonString(target);

    /// <summary>A new T from JSON; none for the empty text and for "null". Broken JSON fails with a <see cref="JsonException"/>.</summary>
    public static T? JsonStringToObject<T>(string json_string) =>
        string.IsNullOrWhiteSpace(json_string) ? default : JsonSerializer.Deserialize<T>(json_string, JsonDeserializeSettings);

    /// <summary>Reads with one more converter; what cannot be read is logged and gives none.</summary>
    public static T? JsonStringToObject<T>(string json_string, JsonConverter customConverter)
    {
        var settings = new JsonSerializerOptions(JsonDeserializeSettings);
        settings.Converters.Insert(0, customConverter);
        try
        {
            return JsonSerializer.Deserialize<T>(json_string, settings);
        }
        catch (Exception error)
        {
            Log.Error($"JsonStringToObject {error}");
            return default;
        }
    }

    /// <summary>A deep copy through JSON. Properties without a setter are not copied.</summary>
    public static T? Clone<T>(T obj) => JsonStringToObject<T>(ObjectToJsonString(obj));

    /// <summary>Whether the text is a JSON object or array. If not, the reason is logged too.</summary>
    public static bool IsValidJson(string? strInput, out string jsonError)
    {
        jsonError = JsonFault(strInput);
        if (jsonError.Length == 0)
            return true;
        jsonError = $"IsValidJson. {jsonError}";
        Log.Error(jsonError);
        return false;
    }

    private static string JsonFault(string? input)
    {
        if (string.IsNullOrEmpty(input))
            return "string.IsNullOrEmpty";
        var text = input.Trim();
        var isObject = text.StartsWith('{') && text.EndsWith('}');
        var isArray = text.StartsWith('[') && text.EndsWith(']');
        if (!isObject && !isArray)
            return $"isObject = {isObject}, isArray = {isArray}";
        try
        {
            using var parsed = JsonDocument.Parse(text);
            return "";
        }
        catch (JsonException error)
        {
            return error.Message;
        }
    }

    private static JsonSerializerOptions JsonSettings(bool forReading)
    {
        var settings = new JsonSerializerOptions
        {
            IncludeFields = true,
            IgnoreReadOnlyFields = !forReading,
            IgnoreReadOnlyProperties = !forReading,
            PropertyNameCaseInsensitive = true,
            NumberHandling = JsonNumberHandling.AllowReadingFromString | JsonNumberHandling.AllowNamedFloatingPointLiterals,
            Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping, // these texts are never embedded in a web page
            TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { LetMembersBeAbsent } },
            Converters = { new NoTimezoneDateTimeConverter(), new NoTimezoneOptionalDateTimeConverter() },
        };
        foreach (var converter in FloatsJsonConverters.All)
            settings.Converters.Add(converter);
        if (forReading)
            settings.Converters.Add(new JsonStringEnumConverter());
        return settings;
    }

    private static void LetMembersBeAbsent(JsonTypeInfo type)
    {
        foreach (var member in type.Properties)
            member.IsRequired = false;
    }
}
