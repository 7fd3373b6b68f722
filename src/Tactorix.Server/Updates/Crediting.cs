/*
 * Books one JSON reward on the player's save bits. Credit reads id, quantity and type, and the
 * type decides which bit changes and how: counts are raised, lists receive the id, and flags are
 * set. GenericRule calls it for a change's rewards and for the contents of chests that aren't
 * multichests. A node that isn't an object is skipped silently, while an unknown type is noted in
 * Breaches.
 */
using System.Text.Json;
using Tactorix.Economy.Rewards;

namespace Tactorix.Server.Updates;

/// <summary>Gives players their rewards.</summary>
internal static class Crediting
{
    private const int Most = 1_000_000_000;

    public static void Credit(this Changes changes, JsonNode? reward)
    {
        if (reward is not JsonObject record)
            return;
        // The collections are keyed by text, so the ids 12 and "12" must both become "12".
        var id = record["id"] is JsonValue value
            ? value.GetValueKind() == JsonValueKind.String ? value.GetValue<string>() : value.ToJsonString()
            : "";
        // A negative quantity counts as 0, so a reward can't take anything away.
        var count = Math.Clamp(Json.Number(record["quantity"]), 0, Most);
        switch (ReadType(record["type"]))
        {
            case RewardType.monster:
                changes.Monster(id).Raise("souls", count);
                break;
            case RewardType.resource:
                changes.AddResource(id, count);
                break;
            case RewardType.equip:
                changes.Bit("ItemBit").Map("equipCollection").Raise(id, count);
                break;
            case RewardType.item:
                changes.Bit("ItemBit").Map("itemCollection").Raise(id, count);
                break;
            case RewardType.magic_equip:
                // Add and not AddOnce: a player may own several equal magic items, and each has
                // its own entry. The quantity is ignored.
                changes.Bit("ItemBit").List("magicEquipCollection").Add(id);
                break;
            case RewardType.quest_points:
                changes.Bit("QuestBit")
                    .Map("questPoints")
                    .Raise(id.StartsWith("d", StringComparison.OrdinalIgnoreCase) ? "Daily" : "Weekly", count);
                break;
            // The guard must stand before the plain case, which adds points for all other ids.
            case RewardType.battle_pass when id == "premium":
                changes.Bit("BattlePassBit")["IsPremium"] = true;
                break;
            case RewardType.battle_pass:
                changes.Bit("BattlePassBit").Raise("BattlePassPoints", count);
                break;
            case RewardType.arena:
                changes.Bit("ItemBit").List("arenaCollection").AddOnce(id);
                break;
            case RewardType.avatar:
                changes.Bit("ItemBit").List("avatarCollection").AddOnce(id);
                break;
            case RewardType.rank:
                changes.Bit("RankBit").Raise("exp", count);
                break;
            case RewardType.gemfund:
                changes.Bit("GemFundBit")["GemFundBought"] = true;
                break;
            case RewardType.trophy:
                changes.Bit("TrophyBit")["is_premium"] = true;
                break;
            case RewardType.subscription:
                Subscriptions.Extend(changes, id, count);
                break;
            default:
                changes.Breaches.Add("a reward of no known type");
                break;
        }
    }

    /// <summary>
    /// A number is cast without a check, and one that fits no member ends in the default case of
    /// Credit, as null does. Names must match in case.
    /// </summary>
    private static RewardType? ReadType(JsonNode? node) =>
        node is JsonValue value && value.GetValueKind() == JsonValueKind.Number ? (RewardType)Json.Number(value)
        : Enum.TryParse<RewardType>(Json.Text(node), out var type) ? type : null;
}
