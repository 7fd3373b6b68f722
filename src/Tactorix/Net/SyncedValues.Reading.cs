/*
 * Looks up the present value of something synchronised, named by a kind and a key, in the module
 * that owns it. Read chooses by kind, and for kinds with several values a helper chooses by key.
 * Services from the Locator may be absent: the value is then null, without a log entry. Modules
 * reached through instance have no such check. A key that a helper's switch doesn't know is logged
 * by Unknown and also gives null, so one bad name doesn't stop the other values.
 */
using System.Globalization;
using Tactorix.Config.Currencies;
using Tactorix.Economy.Offers;
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Shop;
using Tactorix.Economy.Shop.Subscriptions;
using Tactorix.Events.BattlePass;
using Tactorix.Meta.Equipment;
using Tactorix.Meta.Quests;
using Tactorix.Meta.Results;
using Tactorix.Player.Army;
using Tactorix.Player.Items;
using Tactorix.Player.SaveBits;
using Tactorix.Player.Summons;
using Tactorix.Player.Wallet;
using static Tactorix.Economy.Shop.BankVisualUtils;

namespace Tactorix.Net;

// Where each of them is read.
public static partial class SyncedValues
{
    /// <summary>As the server is to store it. Null leaves it out, as when its feature isn't there.</summary>
    internal static object? Read(string kind, string key) => kind switch
    {
        "resource" => UserResourceModule.instance[UserResourcesUtil.GetResourceTypeByString(key)],
        "item" => ItemModule.instance.GetAvailableConsumableCount(key),
        "equip" => Locator.GetService<IForgeModule>()?.GetEquipCount(key),
        "monster" => ReadMonster(key),
        "rank" => Locator.GetService<IRankModule>()?.GetCurrentExperience,
        "quests" when Locator.GetService<IQuestModule>() is { } quests => ReadQuestPoints(quests, key),
        "multichest_counter" => Locator.GetService<IMultichestCounter>()?.GetCurrentCounter(),
        "battle_pass" when Locator.GetService<IBattlePassUserData>() is { } progress => ReadBattlePass(progress, key),
        "summon_points" => ReadSummonPoints(key),
        "bundles" when Locator.GetService<IBundleServerDataController>() is { } offers => ReadBundles(offers, key),
        "payments" => ReadPayments(BankModule.instance, key),
        "subscription" => ReadSubscription(key),
        _ => null,
    };

    /// <summary>
    /// The key must consist of digits alone: "12" is read, while "-12" and " 12" give null, as does
    /// a monster that the army doesn't return. None of these cases is logged.
    /// </summary>
    private static SyncedMonster? ReadMonster(string key) =>
        int.TryParse(key, NumberStyles.None, CultureInfo.InvariantCulture, out var id)
            && UserArmyModule.instance.GetMonster(id) is { } monster
            ? new(monster.souls, monster.promote_num)
            : null;

    /// <summary>
    /// The keys are names of QuestMetatype members, so renaming a member changes which keys are
    /// accepted.
    /// </summary>
    private static object? ReadQuestPoints(IQuestModule quests, string key) => key switch
    {
        nameof(QuestMetatype.Daily) => quests.DailyPoints,
        nameof(QuestMetatype.Weekly) => quests.WeeklyPoints,
        _ => Unknown("quests", key),
    };

    /// <summary>
    /// Keys are BattlePassBit names. Points and level are single values, while the applied steps
    /// come in the form that the two Sync methods prepare.
    /// </summary>
    private static object? ReadBattlePass(IBattlePassUserData progress, string key) => key switch
    {
        nameof(BattlePassBit.BattlePassPoints) => progress.battlePoints,
        nameof(BattlePassBit.CurrentStep) => progress.battlePassLevel,
        nameof(BattlePassBit.AppliedFreeSteps) => progress.GetFreeLotsSync(),
        nameof(BattlePassBit.AppliedPremiumSteps) => progress.GetPremiumLotsSync(),
        _ => Unknown("battle_pass", key),
    };

    /// <summary>
    /// Each key stands for the bar of one summon page.
    /// </summary>
    private static object? ReadSummonPoints(string key) => key switch
    {
        nameof(SummonBit.MonsterSummonBarPoints) => SummonModule.instance.GetSummonBarPoints(Page.SummonMonsters),
        nameof(SummonBit.EquipSummonBarPoints) => SummonModule.instance.GetSummonBarPoints(Page.SummonEquip),
        _ => Unknown("summon_points", key),
    };

    /// <summary>
    /// The current groups are reduced to a new list of their ids; the other two are passed on as
    /// the controller gives them.
    /// </summary>
    private static object? ReadBundles(IBundleServerDataController offers, string key) => key switch
    {
        "actual_bundle_group_ids" => offers.ActualBundleGroups.Values.Select(group => group.id).ToList(),
        "generated_groups" => offers.BundleGroupsGenerateInfo,
        "bought_groups" => offers.BundleGroupsBuyInfo,
        _ => Unknown("bundles", key),
    };

    /// <summary>
    /// The keys are literals and partly differ from the bank's names, as "TotalPayment" and
    /// GetTotalPayments do. Renaming a member of the bank therefore leaves the keys intact.
    /// </summary>
    private static object? ReadPayments(BankModule bank, string key) => key switch
    {
        "PaymentsCount" => bank.PaymentsCount,
        "TotalPayment" => bank.GetTotalPayments,
        "MaxPayment" => bank.GetMaxPayment,
        "AveragePayment" => bank.AvgPayment,
        "MaxAveragePayment" => bank.MaxAvgPayment,
        "LastPayment" => bank.LastPaymentDataTime,
        _ => Unknown("payments", key),
    };

    /// <summary>
    /// The key must be a whole number, because int.Parse throws on anything else. Without the
    /// service the key isn't parsed at all and the result is null.
    /// </summary>
    private static SyncedSubscription? ReadSubscription(string key) =>
        Locator.GetService<ISubscriptionBit>()?.GetSubscriptionSaveData(int.Parse(key, CultureInfo.InvariantCulture)) is { } subscription
            ? new(subscription.CountRewardsToCollect, subscription.FinishTimeSubscription)
            : null;

    /// <summary>
    /// Returns null as an object so that it can stand as the last arm of the helpers' switches.
    /// </summary>
    private static object? Unknown(string kind, string key)
    {
        Log.Error($"Unknown sync for {kind}: {key}");
        return null;
    }

    /// <summary>
    /// The lower-case parameter names become the property names of the stored value, so renaming
    /// one changes what the server receives.
    /// </summary>
    private sealed record SyncedMonster(int souls, int promote_num);

    private sealed record SyncedSubscription(int rewards_to_collect, DateTime finish);
}
