/*
 * Names the parts of the profile whose current values go along with an action. Each method turns
 * its argument, or a fixed choice, into a kind and a key and hands both to the profile's Sync; the
 * value itself is not passed here. Groups with several keys under one kind go through the private
 * SyncAll. Nothing is kept between calls, and finishing the action is left to the caller, so call
 * these after the change and before the action is finished.
 */
using Tactorix.Config.Currencies;
using Tactorix.Meta.Quests;

namespace Tactorix.Net;

/// <summary>Adds current values to actions, so that the server can correct its copy.</summary>
public static partial class SyncedValues
{
    /// <summary>
    /// The key is the enum member's name, so renaming a ResourceType member changes the key.
    /// </summary>
    public static void SyncResource(this IProfileHandler profile, ProfileUpdateData action, ResourceType resource) =>
        profile.Sync(action, "resource", resource.ToString());

    public static void SyncConsumable(this IProfileHandler profile, ProfileUpdateData action, string id) =>
        profile.Sync(action, "item", id);

    public static void SyncEquip(this IProfileHandler profile, ProfileUpdateData action, string uid) => profile.Sync(action, "equip", uid);

    /// <summary>
    /// The key is the id in digits: monster 12 gives kind "monster" and key "12".
    /// </summary>
    public static void SyncMonster(this IProfileHandler profile, ProfileUpdateData action, int monsterId) =>
        profile.Sync(action, "monster", $"{monsterId}");

    public static void SyncRankExp(this IProfileHandler profile, ProfileUpdateData action) => profile.Sync(action, "rank", "exp");

    public static void SyncPeriodicPoints(this IProfileHandler profile, ProfileUpdateData action, QuestMetatype metatype) =>
        profile.Sync(action, "quests", metatype.ToString());

    public static void SyncMultichestCounter(this IProfileHandler profile, ProfileUpdateData action) =>
        profile.Sync(action, "multichest_counter", "CurrentCardCount");

    public static void SyncBattlePassPoints(this IProfileHandler profile, ProfileUpdateData action) =>
        profile.SyncAll(action, "battle_pass", "BattlePassPoints", "CurrentStep");

    public static void SyncBattlePassFreeLots(this IProfileHandler profile, ProfileUpdateData action) =>
        profile.Sync(action, "battle_pass", "AppliedFreeSteps");

    public static void SyncBattlePassPremiumLots(this IProfileHandler profile, ProfileUpdateData action) =>
        profile.Sync(action, "battle_pass", "AppliedPremiumSteps");

    /// <summary>
    /// The flags are independent: both set add two keys under the same kind, and neither set adds
    /// nothing.
    /// </summary>
    public static void SyncSummonPoints(this IProfileHandler profile, ProfileUpdateData action, bool equip, bool monsters)
    {
        if (equip)
            profile.Sync(action, "summon_points", "EquipSummonBarPoints");
        if (monsters)
            profile.Sync(action, "summon_points", "MonsterSummonBarPoints");
    }

    /// <summary>The running offers, and the record of past ones.</summary>
    public static void SyncBundles(this IProfileHandler profile, ProfileUpdateData action) =>
        profile.SyncAll(action, "bundles", "actual_bundle_group_ids", "generated_groups", "bought_groups");

    /// <summary>
    /// Only the bought groups, one of the three keys that SyncBundles adds.
    /// </summary>
    public static void SyncBoughtBundles(this IProfileHandler profile, ProfileUpdateData action) =>
        profile.Sync(action, "bundles", "bought_groups");

    public static void SyncPaymentInfo(this IProfileHandler profile, ProfileUpdateData action) =>
        profile.SyncAll(
            action, "payments", "MaxAveragePayment", "PaymentsCount", "TotalPayment", "MaxPayment", "AveragePayment", "LastPayment");

    public static void SyncSubscriptionReward(this IProfileHandler profile, ProfileUpdateData action, string id) =>
        profile.Sync(action, "subscription", id);

    /// <summary>
    /// Makes one Sync call per key, in the order given, so SyncBattlePassPoints makes two under
    /// "battle_pass".
    /// </summary>
    private static void SyncAll(this IProfileHandler profile, ProfileUpdateData action, string kind, params ReadOnlySpan<string> keys)
    {
        foreach (var key in keys)
            profile.Sync(action, kind, key);
    }
}
