using System.Text.Json;
using Tactorix.Net;
using Tactorix.Server.Http;

namespace Tactorix.Server.Updates;

/// <summary>One change that a client has made to its profile.</summary>
/// <param name="Type">None for a name that this server doesn't know.</param>
internal sealed record UpdateAction(string Name, UpdateActionType Type, JsonObject Data, JsonObject Info, JsonObject Sync, List<(int Id, int Progress)> Quests, string Time)
{
    private const int MostActions = 1000;
    private const int MostOfAnything = 10_000_000;
    private const int LongestKey = 100;

    /// <summary>Reads a whole batch. Refuses one that no client makes.</summary>
    public static List<UpdateAction> ReadAll(JsonElement? batch)
    {
        if (batch is not { ValueKind: JsonValueKind.Array } list || list.GetArrayLength() > MostActions)
            throw Malformed("it is no list of changes");
        return [.. list.EnumerateArray().Select(Read)];
    }

    /// <summary>What stands under a key; clients don't always agree in which of the two places.</summary>
    public JsonNode? Find(string key) => Data[key] ?? Info[key];

    public string Text(string key) => Find(key) is JsonValue value ? value.GetValueKind() == JsonValueKind.String ? value.GetValue<string>() : value.ToJsonString() : "";

    public int Number(string key) => Json.Number(Find(key));

    public bool Flag(string key) => Find(key) is JsonValue value && value.GetValueKind() == JsonValueKind.True;

    public JsonObject Map(string key) => Find(key) as JsonObject ?? [];

    public JsonArray List(string key) => Find(key) as JsonArray ?? [];

    private static UpdateAction Read(JsonElement element)
    {
        if (element.ValueKind != JsonValueKind.Object || !element.TryGetProperty("action", out var type) || type.ValueKind != JsonValueKind.String)
            throw Malformed("a change has no type");
        var name = type.GetString()!;
        if (name == nameof(UpdateActionType.None) || !name.All(char.IsAsciiLetterOrDigit) || name.Length is 0 or > LongestKey)
            throw Malformed("a change is none");
        if (!Enum.TryParse(name, out UpdateActionType known) || !Enum.IsDefined(known) || char.IsAsciiDigit(name[0]))
            known = UpdateActionType.None;
        var action = new UpdateAction(name, known, Map(element, "data"), Map(element, "info"), Map(element, "sync"), ReadQuests(element), ReadTime(element));
        CheckKeys(action.Data);
        CheckKeys(action.Sync);
        CheckCounts(action.Map("resources_spent"));
        CheckCounts(action.Map("item_use"));
        return action;
    }

    private static JsonObject Map(JsonElement element, string name) =>
        element.TryGetProperty(name, out var value) && value.ValueKind == JsonValueKind.Object ? JsonObject.Create(value)! : [];

    private static List<(int, int)> ReadQuests(JsonElement element) => element.TryGetProperty("updated_quests", out var quests) && quests.ValueKind == JsonValueKind.Array
        ? [.. quests.EnumerateArray().Select(quest => JsonObject.Create(quest)).OfType<JsonObject>().Select(quest => (Json.Number(quest["questId"]), Json.Number(quest["progress"])))]
        : [];

    private static string ReadTime(JsonElement element) =>
        element.TryGetProperty("action_time", out var time) && time.ValueKind == JsonValueKind.String ? Json.Date(time.GetString()!) : Json.Never;

    private static void CheckKeys(JsonNode? node)
    {
        if (node is JsonArray list)
        {
            foreach (var item in list)
                CheckKeys(item);
            return;
        }
        if (node is not JsonObject map)
            return;
        foreach (var (key, value) in map)
        {
            if (key.Length > LongestKey || key.Any(char.IsControl))
                throw Malformed("a name is too long");
            CheckKeys(value);
        }
    }

    private static void CheckCounts(JsonObject counts)
    {
        foreach (var (_, count) in counts)
            if (Json.Number(count) is < 0 or > MostOfAnything)
                throw Malformed("a count cannot be");
    }

    private static RefusedException Malformed(string why) => new(RefusedException.ProfileIntegrity, $"The changes were refused: {why}");
}
