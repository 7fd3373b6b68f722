using System.Globalization;
using System.Text.Json;
using Tactorix.Server.Http;

namespace Tactorix.Server.Updates;

/// <summary>Reads and changes JSON from outside: unexpected values count as missing.</summary>
internal static class Json
{
    public const string Never = "0001-01-01T00:00:00";

    /// <summary>Rules search lists from end to end.</summary>
    public const int LongestList = 1000;

    /// <summary>A whole number, also one written as a text. 0 when there is none.</summary>
    public static int Number(JsonNode? node)
    {
        if (node is not JsonValue value)
            return 0;
        return value.GetValueKind() switch
        {
            JsonValueKind.Number => value.TryGetValue(out int number) ? number
                : value.TryGetValue(out double real) ? (int)Math.Clamp(real, int.MinValue, int.MaxValue)
                : 0,
            JsonValueKind.String when int.TryParse(value.GetValue<string>(), CultureInfo.InvariantCulture, out var number) => number,
            _ => 0,
        };
    }

    public static string Text(JsonNode? node) =>
        node is JsonValue value && value.GetValueKind() == JsonValueKind.String ? value.GetValue<string>() : "";

    /// <summary>Converts a date to the server's format: the clock time as written, without its zone.</summary>
    public static string Date(string text) =>
        DateTimeOffset.TryParse(text, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal, out var date)
            ? Answers.Date(date.DateTime)
            : Never;

    /// <summary>The map under a key, made when it is missing.</summary>
    public static JsonObject Map(this JsonObject parent, string key)
    {
        if (parent[key] is JsonObject map)
            return map;
        parent[key] = map = [];
        return map;
    }

    /// <summary>The list under a key, made when it is missing. Refuses the batch when the list is longer than any game makes it.</summary>
    public static JsonArray List(this JsonObject parent, string key)
    {
        if (parent[key] is JsonArray list)
            return list.Count <= LongestList
                ? list
                : throw new RefusedException(RefusedException.ProfileIntegrity, $"The changes were refused: {key} is full");
        parent[key] = list = [];
        return list;
    }

    /// <summary>Changes a count, which never falls below 0.</summary>
    public static void Raise(this JsonObject counts, string key, int change, int most = int.MaxValue) =>
        counts[key] = (int)Math.Clamp((long)Number(counts[key]) + change, 0, most);

    /// <summary>Adds the item unless the list contains it.</summary>
    public static void AddOnce(this JsonArray list, JsonNode? item)
    {
        if (item != null && !list.Any(known => JsonNode.DeepEquals(known, item)))
            list.Add(item.DeepClone());
    }

    /// <summary>Removes the first equal item.</summary>
    public static void RemoveOne(this JsonArray list, JsonNode? item)
    {
        for (var i = 0; i < list.Count; i++)
            if (JsonNode.DeepEquals(list[i], item))
            {
                list.RemoveAt(i);
                return;
            }
    }
}
