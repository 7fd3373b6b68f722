/*
 * A row table's cells are converted one at a time, by Value or by Text as the caller picks.
 */
using System.Text.Json;

namespace Tactorix.Config.Tables;

/// <summary>Turns JSON values into the plain objects that row tables hold.</summary>
internal static class JsonCells
{
    public static List<object?> List(string json) =>
        JsonSerializer.Deserialize<List<JsonElement>>(json)!.ConvertAll(Value);

    /// <summary>
    /// Clone gives arrays and objects a life of their own, independent of the parsed document.
    /// </summary>
    public static object? Value(JsonElement json) => json.ValueKind switch
    {
        JsonValueKind.String => json.GetString(),
        JsonValueKind.Number => json.TryGetInt64(out var whole) ? whole : json.GetDouble(),
        JsonValueKind.True => true,
        JsonValueKind.False => false,
        JsonValueKind.Null => null,
        _ => json.Clone(),
    };

    /// <summary>
    /// A number keeps its spelling, so 1.50 stays "1.50".
    /// </summary>
    public static object? Text(JsonElement json) => json.ValueKind == JsonValueKind.Null ? null : json.ToString();
}
