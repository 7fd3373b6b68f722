/*
 * Creates, completes, collects and removes quests, and keeps the points and opened chests that
 * belong to them. Quests are stored in QuestBit under the text of their numeric id, and Quest,
 * Create and Remove share that key. Create takes the target from the content tables through
 * QuestTargets, and the completion handler later lifts the progress to it. Daily and weekly quests
 * also have points and chests, which start over at each renewal.
 */
using Tactorix.Meta.Quests;
using Tactorix.Net;
using Tactorix.Serialization.Tables;
using Tactorix.Server.Content;

namespace Tactorix.Server.Updates.Rules;

internal static class QuestRules
{
    /// <summary>
    /// Only these types have their points, opened chests and last update reset by QuestRenew.
    /// </summary>
    private static readonly string[] Periodic = ["Daily", "Weekly"];

    public static Dictionary<UpdateActionType, Action<Changes, UpdateAction>> All { get; } = new()
    {
        [UpdateActionType.QuestCollected] = (changes, action) =>
        {
            // Without a record there is nothing to mark, so this breach ends the handler, while
            // the one below doesn't.
            if (Quest(changes, action.Text("id")) is not { } quest)
            {
                changes.Breaches.Add("a quest collected that the player doesn't have");
                return;
            }
            // The cast gives null for a missing value, so a quest without IsCompleted counts as
            // not completed.
            if ((bool?)quest["isCollected"] == true || (bool?)quest["IsCompleted"] != true)
                changes.Breaches.Add("a quest collected twice, or before its completion");
            quest["isCollected"] = true;
            quest["IsCompleted"] = true;
        },
        [UpdateActionType.QuestCompleted] = (changes, action) =>
        {
            if (Quest(changes, action.Text("id")) is not { } quest)
                return;
            quest["IsCompleted"] = true;
            // Lifts progress to the target but never lowers it: 3 of 5 becomes 5, and 7 of 5 stays
            // 7.
            quest["progress"] = Math.Max(Json.Number(quest["progress"]), Json.Number(quest["sufficientProgress"]));
        },
        [UpdateActionType.CollectQuestPoints] = (changes, action) =>
        {
            var chests = changes.Content.Columns<QuestChestConfigData>("QuestChests");
            var row = chests.id.IndexOf(action.Text("chest_id"));
            if (row < 0)
            {
                changes.Breaches.Add("an unknown quest chest opened");
                return;
            }
            // The points a chest needs also serve as its mark in the list of opened ones. With 60
            // points, a chest for 50 opens once and 50 is noted; a second try finds it there.
            // Points aren't spent, so they count towards the next chest too.
            var (bit, needed) = (changes.Bit("QuestBit"), int.Parse(chests.value[row]));
            var opened = bit.Map("collectedQuestPoints").List(chests.type[row]);
            if (Json.Number(bit.Map("questPoints")[chests.type[row]]) < needed || opened.Any(value => Json.Number(value) == needed))
                changes.Breaches.Add("a quest chest opened twice, or without its points");
            opened.AddOnce(needed);
        },
        [UpdateActionType.QuestCreate] = (changes, action) =>
        {
            foreach (var quest in action.List("quests").OfType<JsonObject>())
                if (quest["quest_data"] is JsonObject data)
                    Create(changes, Json.Number(data["id"]), Json.Date(Json.Text(data["startTime"])), quest["metatype"]);
        },
        [UpdateActionType.QuestRemove] = (changes, action) => Remove(changes, action.List("questIds")),
        [UpdateActionType.QuestRenew] = (changes, action) =>
        {
            // Removal comes first, so an id that is in both lists ends up as a fresh quest instead
            // of vanishing.
            Remove(changes, action.List("stale_quest_ids"));
            foreach (var id in action.List("new_quest_ids"))
                Create(changes, Json.Number(id), Json.Date(action.Text("startTime")), action.Find("metatype"));
            var (bit, type) = (changes.Bit("QuestBit"), Name(action.Find("metatype")));
            if (!Periodic.Contains(type))
                return;
            bit.Map("lastUpdate")[type] = Json.Date(action.Text("last_update"));
            // Points and opened chests are reset together. If the old marks stayed, the chests of
            // the new period would count as opened already.
            bit.Map("questPoints")[type] = 0;
            bit.Map("collectedQuestPoints")[type] = new JsonArray();
        },
        [UpdateActionType.SetGameEnter] = (changes, action) =>
        {
            var (bit, now) = (changes.Bit("QuestBit"), Json.Date(action.Text("lastGameEnter")));
            var last = Json.Text(bit["lastGameEnter"]);
            // On the first entry there is no earlier date, so both fields get the current one. The
            // old value has to be read before lastGameEnter is overwritten.
            bit["prevLastGameEnter"] = last.Length == 0 || last.StartsWith(Json.Never, StringComparison.Ordinal) ? now : last;
            bit["lastGameEnter"] = now;
        },
    };

    /// <summary>A quest begins. How much it takes to fulfil it is not in the change: the tables say so.</summary>
    public static void Create(Changes changes, int id, string start, JsonNode? metatype) =>
        changes.Bit("QuestBit").Map("quests")[$"{id}"] = new JsonObject
        {
            ["id"] = id, ["progress"] = 0, ["startTime"] = start, ["isCollected"] = false, ["IsCompleted"] = false,
            ["sufficientProgress"] = QuestTargets.Of(changes.Content, id) is { } target
                ? changes.Constants.Quantity(target, changes.League)
                : 0,
            ["metatype"] = Name(metatype),
        };

    /// <summary>Clients send kinds of quests as names or numbers.</summary>
    private static string Name(JsonNode? metatype) =>
        Json.Text(metatype) is { Length: > 0 } name ? name : ((QuestMetatype)Json.Number(metatype)).ToString();

    private static JsonObject? Quest(Changes changes, string id) => changes.Bit("QuestBit").Map("quests")[id] as JsonObject;

    /// <summary>
    /// Ids that have no quest are passed over without a breach.
    /// </summary>
    private static void Remove(Changes changes, JsonArray ids)
    {
        foreach (var id in ids)
            changes.Bit("QuestBit").Map("quests").Remove($"{Json.Number(id)}");
    }

    /// <summary>
    /// Finds the target of a quest by its id across the quest tables, as the text that Create turns
    /// into a quantity for the player's league. An id found in none of them gives null, and Create
    /// then stores 0.
    /// </summary>
    private sealed class QuestTargets(Dictionary<int, string> targets)
    {
        private static readonly string[] Tables = ["DailyQuests", "WeeklyQuests", "EpicQuests", "MiniEventsQuests"];

        /// <summary>
        /// ToDictionary throws on a repeated key, so DistinctBy comes first. It keeps the first
        /// row, which makes the order of Tables count: an id in both DailyQuests and WeeklyQuests
        /// gets the daily target.
        /// </summary>
        public static string? Of(ContentSet content, int quest) => content.Derived(set => new QuestTargets(Tables
            .Select(table => set.Columns<QuestConfigData>(table))
            .SelectMany(table => table.id.Zip(table.value))
            .DistinctBy(row => row.First).ToDictionary(row => int.Parse(row.First), row => row.Second)))._targets.GetValueOrDefault(quest);

        private readonly Dictionary<int, string> _targets = targets;
    }
}
