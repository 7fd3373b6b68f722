/*
 * Opens, closes and counts the personal offers in BundleBit. Generate closes groups, clears
 * counters and then opens the new groups, in that order; Find looks up an offer among the open
 * groups for the handlers and for NoteBought. Closed offers are kept for a while in
 * generated_bundles, up to a fixed number. How often a type was generated or bought is counted
 * apart from the open groups.
 */
using Tactorix.Economy.Offers;
using Tactorix.Net;
using Tactorix.Player.SaveBits;

namespace Tactorix.Server.Updates.Rules;

/// <summary>Offers that are made for one player. Their groups are kept by type.</summary>
internal static class OfferRules
{
    public static Dictionary<UpdateActionType, Action<Changes, UpdateAction>> All { get; } = new()
    {
        [UpdateActionType.SetBundleGroupSeen] = PlayerRules.AddAll("BundleBit", "bundle_group_ids", "seen_group_ids"),
        [UpdateActionType.GenerateBundleGroups] = Generate,
        [UpdateActionType.ShowBundle] = (changes, action) =>
        {
            if (Find(changes, action.Text("unique_id")) is { } offer)
                offer["shown_times"] = action.Number("shown_times");
        },
        [UpdateActionType.RegenerateBundleRewards] = (changes, action) =>
        {
            if (Find(changes, action.Text("bundle_uid")) is { } offer)
                offer["rewards"] = action.List("new_rewards").DeepClone();
        },
    };

    /// <summary>An offer that is open now.</summary>
    public static JsonObject? Find(Changes changes, string uid) => changes.Bit("BundleBit").Map("actual_bundle_groups")
        .Select(group => group.Value?["bundles"]).OfType<JsonObject>()
        .Select(offers => offers[uid] ?? offers[uid.Split('_')[0]]).OfType<JsonObject>().FirstOrDefault();

    /// <summary>Counts a purchase that was delivered later.</summary>
    public static void NoteBought(Changes changes, string lot)
    {
        // A lot whose id can't be read as that of a bundle is left uncounted.
        if (BundleUniqueId.Read(lot) is not { } offer)
            return;
        // The offer may have closed before delivery, in which case only the count of its group
        // type goes up.
        Find(changes, lot)?.Raise("buy_times", 1);
        var bought = changes.Bit("BundleBit").Map("bought_groups").Map(offer.GroupType);
        bought.Raise("buy_times", 1);
        // Keeps the highest price paid for this type: after 4.99, a purchase for 1.99 leaves 4.99.
        bought["max_purchase"] = Math.Max(offer.Price, bought["max_purchase"]?.GetValue<decimal>() ?? 0);
    }

    private static void Generate(Changes changes, UpdateAction action)
    {
        var bit = changes.Bit("BundleBit");
        var open = bit.Map("actual_bundle_groups");
        foreach (var id in action.List("remove_groups"))
        {
            // Open groups are keyed by type, but the action names them by id, so the values are
            // searched and the key found is used for the removal. An id that isn't open is
            // skipped.
            if (open.FirstOrDefault(group =>
                Json.Number(group.Value?["id"]) == Json.Number(id)) is not { Key: { } type, Value: JsonObject group })
                continue;
            // The offers are copied before their group is removed, and this has to happen before a
            // new group of the same type takes its key.
            foreach (var (uid, offer) in group.Map("bundles"))
                bit.Map("generated_bundles")[uid] = offer?.DeepClone();
            open.Remove(type);
            bit.List("seen_group_ids").RemoveOne(id);
        }
        // A JsonObject keeps the order in which keys were added, so the entry at 0 is the one
        // added earliest.
        while (bit.Map("generated_bundles").Count > BundleBit.MostGeneratedKept)
            bit.Map("generated_bundles").RemoveAt(0);
        foreach (var type in action.List("remove_counter_groups"))
        {
            // Has to come before the new groups are opened, as Open raises the count for its type
            // and the removal would take that away too.
            bit.Map("generated_groups").Remove(Json.Text(type));
            bit.Map("bought_groups").Remove(Json.Text(type));
        }
        foreach (var (type, group) in action.Map("new_groups"))
            if (group is JsonObject record)
                Open(changes, bit, type, (JsonObject)record.DeepClone());
    }

    /// <summary>
    /// Attaches the given group itself to the save, so the caller has to pass a copy without a
    /// parent. The counts of each offer begin at 0, whatever the action says.
    /// </summary>
    private static void Open(Changes changes, JsonObject bit, string type, JsonObject group)
    {
        foreach (var (uid, offer) in group.Map("bundles"))
            if (offer is JsonObject record)
            {
                record["shown_times"] = 0;
                record["buy_times"] = 0;
                record["UniqueId"] = uid;
            }
        bit.Map("actual_bundle_groups")[type] = group;
        var generated = bit.Map("generated_groups").Map(type);
        generated.Raise("gen_times", 1);
        generated["last_gen_time"] = group["started_at"]?.DeepClone() ?? changes.Now;
    }
}
