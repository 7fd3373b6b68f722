using Tactorix.Server.Profiles;

namespace Tactorix.Server.Updates;

/// <summary>Takes over values as the client has them after a change. They correct errors in the server's own calculation.</summary>
internal static class SyncValues
{
    private const int Most = 1_000_000_000;

    public static void Apply(Changes changes, JsonObject sync)
    {
        foreach (var (kind, content) in sync)
            if (content is JsonObject values)
                foreach (var (key, value) in values)
                    Apply(changes, kind, key, value);
    }

    private static void Apply(Changes changes, string kind, string key, JsonNode? value)
    {
        switch (kind)
        {
            case "resource" when !CountedItems.Names.Contains(key) && key != "influence":
                Set(changes, changes.Bit("ResourceBit").Map("resources"), key, value, changes.Constants.Number("max_resource_" + key) ?? Most);
                break;
            case "item":
                Set(changes, changes.Bit("ItemBit").Map("itemCollection"), key, value);
                break;
            case "equip":
                Set(changes, changes.Bit("ItemBit").Map("equipCollection"), key, value);
                break;
            case "monster" when value is JsonObject state:
                Set(changes, changes.Monster(key), "souls", state["souls"]);
                Set(changes, changes.Monster(key), "promote_num", state["promote_num"]);
                break;
            case "rank" when key == "exp":
                Set(changes, changes.Bit("RankBit"), key, value);
                break;
            case "quests" when key is "Daily" or "Weekly":
                Set(changes, changes.Bit("QuestBit").Map("questPoints"), key, value);
                break;
            case "multichest_counter" when key == "CurrentCardCount":
                Set(changes, changes.Bit("MultichestCounterBit"), key, value);
                break;
            case "battle_pass" when key is "BattlePassPoints" or "CurrentStep":
                Set(changes, changes.Bit("BattlePassBit"), key, value);
                break;
            case "battle_pass" when key is "AppliedFreeSteps" or "AppliedPremiumSteps" && value is JsonArray steps:
                changes.Bit("BattlePassBit")[key] = steps.DeepClone();
                break;
            case "summon_points" when key is "MonsterSummonBarPoints" or "EquipSummonBarPoints":
                Set(changes, changes.Bit("SummonBit"), key, value);
                break;
            case "bundles" when key is "generated_groups" or "bought_groups" && value is JsonObject groups:
                changes.Bit("BundleBit")[key] = groups.DeepClone();
                break;
            case "payments" when key is "PaymentsCount" or "TotalPayment" or "MaxPayment" or "MaxAveragePayment" && value is JsonValue amount:
                changes.Bit("OffersBit")[key] = amount.DeepClone();
                break;
            case "payments" when key == "LastPayment":
                changes.Bit("OffersBit")[key] = Json.Date(Json.Text(value));
                break;
            case "subscription" when value is JsonObject state && changes.Bit("SubscriptionBit").Map("subscriptions")[key] is JsonObject subscription:
                subscription["rewards_to_collect"] = Json.Number(state["rewards_to_collect"]);
                subscription["finish"] = Json.Date(Json.Text(state["finish"]));
                break;
        }
    }

    private static void Set(Changes changes, JsonObject target, string key, JsonNode? value, int most = Most)
    {
        if (value is not JsonValue)
            return;
        var number = Json.Number(value);
        if (number < 0 || number > most)
            changes.Breaches.Add($"{number} {key}, which is out of range");
        target[key] = Math.Clamp(number, 0, most);
    }
}
