using System.Text.Json;

namespace Tactorix.Foundation.Json;

/// <summary>
/// Reads the members of a JSON object one by one; one that is missing or null gives the default of its type. Tables use this while the game
/// starts: the serializer would first have to learn their types, which takes longer than the reading.
/// </summary>
internal static class JsonMembers
{
    public static bool Has(this JsonElement json, string name, out JsonElement member) =>
        json.TryGetProperty(name, out member) && member.ValueKind != JsonValueKind.Null;

    public static string Text(this JsonElement json, string name) => json.Has(name, out var member) ? member.GetString()! : "";

    public static int Int(this JsonElement json, string name) => json.Has(name, out var member) ? member.GetInt32() : 0;

    public static float Float(this JsonElement json, string name) => json.Has(name, out var member) ? member.GetSingle() : 0;

    public static bool Flag(this JsonElement json, string name) => json.Has(name, out var member) && member.GetBoolean();

    /// <summary>Empty when the member is missing or null.</summary>
    public static List<T> List<T>(this JsonElement json, string name, Func<JsonElement, T> read) =>
        json.Has(name, out var member) ? member.ReadList(read) : [];

    /// <summary>Reads a text that is an array. Its elements don't outlive the call.</summary>
    public static List<T> ReadList<T>(string json, Func<JsonElement, T> read)
    {
        using var document = JsonDocument.Parse(json);
        return document.RootElement.ReadList(read);
    }

    public static List<T> ReadList<T>(this JsonElement array, Func<JsonElement, T> read)
    {
        var list = new List<T>();
        foreach (var item in array.EnumerateArray())
            list.Add(read(item));
        return list;
    }
}
