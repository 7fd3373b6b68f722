/*
 * Writes values from a client's sync object over those in the profile's bits, where the outer key
 * is a kind and the inner one names the value. The switch is the list of what a client may set: a
 * pair that matches no case is dropped without a breach. Counts go through Set, which forces them
 * into a range, and structured or decimal values through Copy, which demands a certain type. As
 * the values replace calculated ones, Apply has an effect only if it runs after the rules of the
 * same action.
 */
using System.Text.Json;
using Tactorix.Foundation.Util;
using Tactorix.Player.SaveBits;
using Tactorix.Server.Profiles;

namespace Tactorix.Server.Updates;

/// <summary>Takes over values as the client has them after a change. They correct errors in the server's own calculation.</summary>
internal static class SyncValues
{
    /// <summary>
    /// Two values at this limit still add up within an int, which ends at 2,147,483,647.
    /// </summary>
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
            // Counted items and influence are left out, so a client's figure for them changes
            // nothing. For a key "gold" the limit would be the constant "max_resource_gold", or
            // Most if there is none.
            case "resource" when !CountedItems.Names.Contains(key) && key != "influence":
                Set(
                    changes, changes.Bit("ResourceBit").Map("resources"), key,
                    value, changes.Constants.Number("max_resource_" + key) ?? Most);
                break;
            case "item":
                Set(changes, changes.Bit("ItemBit").Map("itemCollection"), key, value);
                break;
            case "equip":
                Set(changes, changes.Bit("ItemBit").Map("equipCollection"), key, value);
                break;
            // Either number may be missing from the state: Set ignores null and leaves the stored
            // one.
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
            case "battle_pass" when key is "AppliedFreeSteps" or "AppliedPremiumSteps":
                Copy<List<int>>(changes, "BattlePassBit", key, value);
                break;
            case "summon_points" when key is "MonsterSummonBarPoints" or "EquipSummonBarPoints":
                Set(changes, changes.Bit("SummonBit"), key, value);
                break;
            case "bundles" when key == "generated_groups":
                Copy<Dictionary<string, GenerateBundleGroupInfo>>(changes, "BundleBit", key, value);
                break;
            case "bundles" when key == "bought_groups":
                Copy<Dictionary<string, BoughtBundleGroupInfo>>(changes, "BundleBit", key, value);
                break;
            case "payments" when key == "PaymentsCount":
                Set(changes, changes.Bit("OffersBit"), key, value);
                break;
            // Set would cut these amounts down to an int. A null is not stored, so the former
            // amount stays.
            case "payments" when key is "TotalPayment" or "MaxPayment" or "MaxAveragePayment":
                Copy<decimal?>(changes, "OffersBit", key, value);
                break;
            case "payments" when key == "LastPayment":
                changes.Bit("OffersBit")[key] = Json.Date(Json.Text(value));
                break;
            // Only a subscription that the profile already has is corrected; an unknown id is
            // passed over and none is created.
            case "subscription"
                when value is JsonObject state && changes.Bit("SubscriptionBit").Map("subscriptions")[key] is JsonObject subscription:
                subscription["rewards_to_collect"] = Json.Number(state["rewards_to_collect"]);
                subscription["finish"] = Json.Date(Json.Text(state["finish"]));
                break;
        }
    }

    /// <summary>Takes a value over if it is of the kind that clients will read there.</summary>
    private static void Copy<T>(Changes changes, string bit, string key, JsonNode? value)
    {
        try
        {
            // What gets stored is written anew from T rather than taken from the client's node, so
            // it has the form in which T is serialized.
            if (value.Deserialize<T>(MyUtil.JsonDeserializeSettings) is { } read)
                changes.Bit(bit)[key] = JsonSerializer.SerializeToNode(read, MyUtil.JsonSerializeSettings);
        }
        catch (Exception error) when (error is JsonException or FormatException)
        {
            // The assignment has not happened by then, so the old value stays.
            changes.Breaches.Add($"a value of the wrong kind for {key}");
        }
    }

    private static void Set(Changes changes, JsonObject target, string key, JsonNode? value, int most = Most)
    {
        // A missing value, null, an object or a list is ignored without a breach.
        if (value is not JsonValue)
            return;
        var number = Json.Number(value);
        // A breach doesn't stop the write. With most at 500, 700 is noted and stored as 500, and
        // -3 is noted and stored as 0. most must not be negative, or Clamp throws.
        if (number < 0 || number > most)
            changes.Breaches.Add($"{number} {key}, which is out of range");
        target[key] = Math.Clamp(number, 0, most);
    }
}
