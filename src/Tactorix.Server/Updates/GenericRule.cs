using Tactorix.Serialization.Tables;

namespace Tactorix.Server.Updates;

/// <summary>
/// Applies the parts that all types of changes share, in this order: costs, rewards, the type's own rule, quests, and last the client's
/// current values. Those may be missing, so everything before must be right by itself.
/// </summary>
internal static class GenericRule
{
    /// <summary>Before a chest's id, the key of its cards among the rolls.</summary>
    public const string MultichestRoll = "multichest:";

    public static void Apply(Changes changes, UpdateAction action)
    {
        changes.Begin(action);
        foreach (var (resource, count) in action.Map("resources_spent"))
            changes.AddResource(resource, -Json.Number(count));
        foreach (var (item, count) in action.Map("item_use"))
            changes.UseItem(item, Json.Number(count));
        foreach (var reward in action.List("rewards"))
            changes.Credit(reward);
        foreach (var chest in action.List("chests").OfType<JsonObject>())
            Open(changes, chest);
        TypeRules.Apply(changes, action);
        foreach (var (id, progress) in action.Quests)
            if (changes.Bit("QuestBit").Map("quests")[$"{id}"] is JsonObject quest)
                quest["progress"] = progress;
        if (changes.KnowsAll)
            SyncValues.Apply(changes, action.Sync);
    }

    /// <summary>The cards of a multichest are won one by one, as they are turned over.</summary>
    private static void Open(Changes changes, JsonObject chest)
    {
        var id = Json.Text(chest["chest_id"]);
        var rewards = chest["chest_rewards"] as JsonArray ?? [];
        if (MultiChests.Of(changes.Content).Contains(id))
        {
            changes.Db.Run(
                "INSERT OR REPLACE INTO roll VALUES ($1, $2, $3)", changes.Profile.Id, MultichestRoll + id, rewards.ToJsonString());
            return;
        }
        foreach (var reward in rewards)
            changes.Credit(reward);
    }

    private static class MultiChests
    {
        public static HashSet<string> Of(Content.ContentSet content) => content.Derived(set =>
        {
            var chests = set.Columns<RewardConfigData>("Rewards");
            return chests.reward_id.Zip(chests.chest_type).Where(row => row.Second == "multichest").Select(row => row.First).ToHashSet();
        });
    }
}
