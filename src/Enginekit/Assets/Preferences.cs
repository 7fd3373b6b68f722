using System.Buffers;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Enginekit;

/// <summary>
/// Small values that outlive the program. Changes count at once for readers, and are on disk after <see cref="Save"/> and at
/// the program's end. A value of another kind reads as the default.
/// </summary>
public static class Preferences
{
    private const string FileName = "preferences.json";

    private static readonly ArrayBufferWriter<byte> Text = new();

    private static JsonObject? _values;

    private static JsonObject Values => _values ??= Read();

    public static bool Has(string key) => Values.ContainsKey(key);

    public static string GetString(string key, string or = "") => Get(key, or);

    public static int GetInt(string key, int or = 0) => Get(key, or);

    public static float GetFloat(string key, float or = 0) => Get(key, or);

    public static void SetString(string key, string value) => Values[key] = value;

    public static void SetInt(string key, int value) => Values[key] = value;

    public static void SetFloat(string key, float value) => Values[key] = float.IsFinite(value) ? value : 0; // JSON knows no infinity

    public static void Delete(string key) => Values.Remove(key);

    public static void DeleteAll() => Values.Clear();

    public static void Save()
    {
        if (_values == null)
            return;
        Text.ResetWrittenCount();
        using (var writer = new Utf8JsonWriter(Text))
            _values.WriteTo(writer);
        KeptFile.Write(FileName, Text.WrittenSpan);
    }

    /// <summary>The next use reads the file again.</summary>
    internal static void Reset() => _values = null;

    private static T Get<T>(string key, T or) => Values[key] is JsonValue value && value.TryGetValue<T>(out var found) ? found : or;

    private static JsonObject Read()
    {
        try
        {
            return KeptFile.Read(FileName) is { } text
                ? JsonNode.Parse(text) as JsonObject ?? throw new JsonException("it holds no object")
                : [];
        }
        catch (JsonException)
        {
            KeptFile.SetAside(FileName, "The preferences cannot be read and start anew; the player's progress is not among them.");
            return [];
        }
    }
}
