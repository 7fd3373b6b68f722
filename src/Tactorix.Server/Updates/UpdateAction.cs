/*
 * Turns the JSON of a batch into records that the rules can query, or refuses the whole batch with
 * a RefusedException. ReadAll first walks the complete tree with CheckShape and only then lets
 * Read build the records, so JSON objects are made only from input within the limits. A name that
 * the server doesn't know is no reason to refuse: it becomes None, which TypeRules reports. The
 * accessors all look in Data before Info.
 */
using System.Text.Json;
using Tactorix.Net;
using Tactorix.Server.Http;

namespace Tactorix.Server.Updates;

/// <summary>One change that a client has made to its profile.</summary>
/// <param name="Type">None for a name that this server doesn't know.</param>
internal sealed record UpdateAction(
    string Name, UpdateActionType Type, JsonObject Data, JsonObject Info, JsonObject Sync, List<(int Id, int Progress)> Quests, string Time)
{
    private const int MostActions = 1000;
    private const int MostOfAnything = 10_000_000;
    private const int LongestKey = 100; // and id
    private const int LongestText = 8192;
    private const int MostValues = 50_000; // in a whole batch

    /// <summary>Reads a whole batch. Refuses one that no client makes.</summary>
    public static List<UpdateAction> ReadAll(JsonElement? batch)
    {
        // A missing batch fails the pattern and is refused as well, while an empty list passes.
        if (batch is not { ValueKind: JsonValueKind.Array } list || list.GetArrayLength() > MostActions)
            throw Malformed("it is no list of changes");
        // One budget for the whole recursion, passed by reference. Each list, object and plain
        // value takes one: [{"action":"A"}] costs 3.
        var left = MostValues;
        CheckShape(list, isId: false, ref left);
        return [.. list.EnumerateArray().Select(Read)];
    }

    /// <summary>The value of a key, in either place: clients don't always use the same one.</summary>
    public JsonNode? Find(string key) => Data[key] ?? Info[key];

    /// <summary>
    /// Numbers and booleans come as their JSON text, so an id sent as 12 or as "12" reads the same.
    /// Objects, lists and missing keys give "".
    /// </summary>
    public string Text(string key) =>
        Find(key) is JsonValue value ? value.GetValueKind() == JsonValueKind.String ? value.GetValue<string>() : value.ToJsonString() : "";

    public int Number(string key) => Json.Number(Find(key));

    public bool Flag(string key) => Find(key) is JsonValue value && value.GetValueKind() == JsonValueKind.True;

    /// <summary>
    /// For a missing key this is a new object without a tie to Data, so what is written to it is
    /// lost.
    /// </summary>
    public JsonObject Map(string key) => Find(key) as JsonObject ?? [];

    public JsonArray List(string key) => Find(key) as JsonArray ?? [];

    private static UpdateAction Read(JsonElement element)
    {
        if (element.ValueKind != JsonValueKind.Object || !element.TryGetProperty("action", out var type)
            || type.ValueKind != JsonValueKind.String)
            throw Malformed("a change has no type");
        var name = type.GetString()!;
        // "None" is refused because it marks unknown names here. The test for length 0 is needed,
        // as All is true for an empty text.
        if (name == nameof(UpdateActionType.None) || !name.All(char.IsAsciiLetterOrDigit) || name.Length is 0 or > LongestKey)
            throw Malformed("a change is none");
        // TryParse accepts numbers, too: "3" would become the member with that value. The test for
        // a digit turns it into None.
        if (!Enum.TryParse(name, out UpdateActionType known) || !Enum.IsDefined(known) || char.IsAsciiDigit(name[0]))
            known = UpdateActionType.None;
        var action = new UpdateAction(
            name, known, Map(element, "data"), Map(element, "info"), Map(element, "sync"), ReadQuests(element), ReadTime(element));
        CheckCounts(action.Map("resources_spent"));
        CheckCounts(action.Map("item_use"));
        return action;
    }

    private static JsonObject Map(JsonElement element, string name) =>
        element.TryGetProperty(name, out var value) && value.ValueKind == JsonValueKind.Object ? JsonObject.Create(value)! : [];

    /// <summary>
    /// A missing list means no quests, but a single entry that is no object refuses the whole
    /// batch.
    /// </summary>
    private static List<(int, int)> ReadQuests(JsonElement element) =>
        element.TryGetProperty("updated_quests", out var quests) && quests.ValueKind == JsonValueKind.Array
            ? [.. quests.EnumerateArray().Select(ReadQuest)]
            : [];

    private static (int, int) ReadQuest(JsonElement element) =>
        element.ValueKind == JsonValueKind.Object && JsonObject.Create(element) is { } quest
            ? (Json.Number(quest["questId"]), Json.Number(quest["progress"]))
            : throw Malformed("a quest is none");

    /// <summary>
    /// UpdateCalls takes the largest of these as text and parses it, so the form must sort as text
    /// in the order of time.
    /// </summary>
    private static string ReadTime(JsonElement element) =>
        element.TryGetProperty("action_time", out var time) && time.ValueKind == JsonValueKind.String
            ? Json.Date(time.GetString()!)
            : Json.Never;

    /// <summary>The limits of everything in a batch, which keep its work on the store's thread short.</summary>
    private static void CheckShape(JsonElement element, bool isId, ref int left)
    {
        if (--left < 0)
            throw Malformed("there is too much of them");
        switch (element.ValueKind)
        {
            // Has to come before the general case for lists, so that a long one is refused before
            // its items are walked.
            case JsonValueKind.Array when element.GetArrayLength() > Json.LongestList:
                throw Malformed("a list is too long");
            case JsonValueKind.Array:
                // Texts directly in a list are held to the short limit for ids, whatever the list
                // is called.
                foreach (var item in element.EnumerateArray())
                    CheckShape(item, isId: true, ref left);
                break;
            case JsonValueKind.Object:
                foreach (var member in element.EnumerateObject())
                {
                    if (!IsName(member.Name))
                        throw Malformed("a name is too long");
                    // Only the ending counts: "banklot_id" and "transactionId" are ids, but so
                    // would "paid" be.
                    CheckShape(member.Value, member.Name.EndsWith("id", StringComparison.OrdinalIgnoreCase), ref left);
                }
                break;
            // Both cases share the throw. Numbers are measured by their raw text, since JSON sets
            // no limit to their digits.
            case JsonValueKind.String when element.GetString() is { } text && (isId ? !IsName(text) : text.Length > LongestText):
            case JsonValueKind.Number when element.GetRawText().Length > LongestKey:
                throw Malformed("a value is too long");
        }
    }

    private static bool IsName(string text) => text.Length <= LongestKey && !text.Any(char.IsControl);

    /// <summary>
    /// Both ends are allowed: 0 and 10,000,000 pass, while -1 refuses the batch.
    /// </summary>
    private static void CheckCounts(JsonObject counts)
    {
        foreach (var (_, count) in counts)
            if (Json.Number(count) is < 0 or > MostOfAnything)
                throw Malformed("a count cannot be");
    }

    private static RefusedException Malformed(string why) => new(RefusedException.ProfileIntegrity, $"The changes were refused: {why}");
}
