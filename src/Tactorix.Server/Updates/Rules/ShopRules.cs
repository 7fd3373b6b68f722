/*
 * Maps types of client changes to handlers that compare purchases, summons, chests, gifts and
 * rewards with the server's own rows and then write the outcome into the profile's bits. TypeRules
 * collects the table and calls the handler for an action's type. A claim that doesn't hold adds a
 * text to changes.Breaches instead of throwing, and UpdateCalls decides afterwards whether to log
 * it, refuse the batch or roll the change back. Buy and Restore both end in Note, which keeps the
 * count and the last date of each lot.
 */
using System.Globalization;
using Tactorix.Net;
using Tactorix.Serialization.Tables;
using Tactorix.Server.Rewards;
using Tactorix.Server.Summons;

namespace Tactorix.Server.Updates.Rules;

/// <summary>Purchases, summons, chests and rewards that the server had for the player.</summary>
internal static class ShopRules
{
    /// <summary>
    /// TypeRules finds this by its name through reflection, so it has to stay public, static and of
    /// exactly this dictionary type. A key that another rule class has too makes the ToDictionary
    /// there throw.
    /// </summary>
    public static Dictionary<UpdateActionType, Action<Changes, UpdateAction>> All { get; } = new()
    {
        [UpdateActionType.BuyInternalLot] = Buy,
        [UpdateActionType.BuyExternalLot] = (changes, action) =>
        {
            // The result is not used here, unlike in Restore: without a waiting row there is a
            // breach, and Buy records the lot all the same.
            Deliver(changes, "transaction_id", action.Text("transactionId"));
            Buy(changes, action);
        },
        [UpdateActionType.RestoreLot] = Restore,
        [UpdateActionType.SetLotSeen] = PlayerRules.AddAll("OffersBit", "banklot_ids", "SeenLots"),
        [UpdateActionType.SummonApply] = ApplySummon,
        [UpdateActionType.SpendSummonBarPoints] = (changes, action) =>
            changes.Bit("SummonBit").Raise(Kind(action.Text("group_type")) + "SummonBarPoints", -action.Number("spent_points")),
        [UpdateActionType.UpdateSummonFreeGroup] = (changes, action) =>
            changes.Bit("SummonBit")[Kind(action.Text("group_type")) + "LastFreeLotClaimed"] = action.Map("LastFreeLotClaimed").DeepClone(),
        [UpdateActionType.MultichestOpened] = (changes, action) =>
        {
            if (!changes.Db.One(
                "SELECT 1 FROM roll WHERE profile_id = $1 AND key = $2", _ => true,
                changes.Profile.Id, GenericRule.MultichestRoll + action.Text("chest_id")))
                changes.Breaches.Add("cards turned that were not dealt");
            // The clone is needed because a JsonNode can have only one parent, and this one still
            // belongs to the action.
            if (action.Find("LastRefreshTime") is { } refresh)
                changes.Bit("MultichestCounterBit")["LastRefreshTime"] = refresh.DeepClone();
        },
        [UpdateActionType.RefreshCardCounter] = PlayerRules.Copy("MultichestCounterBit", ("LastRefreshTime", "LastRefreshTime")),
        [UpdateActionType.ClaimReward] = ClaimReward,
        [UpdateActionType.DailyBonusRewardClaim] = (changes, action) =>
        {
            if (!DailyBonuses.Claim(changes.Db, changes.Profile.Id, action.Text("type")))
                changes.Breaches.Add("a daily gift taken that does not wait");
        },
        [UpdateActionType.ClaimSubscriptionRewards] = Subscriptions.Collect,
    };

    /// <summary>Records a purchase. For lots of events and for offers this is the only record: their ids describe them.</summary>
    public static void Buy(Changes changes, UpdateAction action)
    {
        // Text gives "" for a missing key, so an action without a lot, such as a summon that cost
        // none, leaves no record.
        if (action.Text("banklot_id") is not { Length: > 0 } lot)
            return;
        if (IsAhead(changes, action.Text("buyTime")))
            changes.Breaches.Add($"the lot {lot} bought in the future");
        Note(changes, lot, action.Text("buyTime"));
        // These lots have a counter of their own inside the running event, raised in addition to
        // the one in LotInfo.
        if (lot[0] is 'V' or 'C' && FindEventLot(changes, lot) is { } eventLot)
            eventLot.Raise("bought_times", 1);
        if (lot[0] == 'B' && OfferRules.Find(changes, lot) is { } offer)
            offer.Raise("buy_times", 1);
    }

    private static void Note(Changes changes, string lot, string time)
    {
        // Variants of a lot share one entry: "X12_3" and "X12" both count under "X12", which is
        // also the form of the keys in LotLimits.
        var id = lot.Split('_')[0];
        var info = changes.Bit("OffersBit").Map("LotInfo").Map(id);
        info.Raise("boughtTimes", 1);
        var bought = Json.Date(time);
        if (LotLimits.Of(changes.Content).ByLot.TryGetValue(id, out var limits))
        {
            // The count already includes this purchase. With Times at 3, the third one passes,
            // since 3 > 3 is false, and the fourth is a breach.
            if (limits.Times > 0 && Json.Number(info["boughtTimes"]) > limits.Times)
                changes.Breaches.Add($"the lot {id} bought more than {limits.Times} times");
            // Compares with the date of the former purchase, so a first one passes. With a Period
            // of 3600 and a last purchase at 10:00, 10:59 is a breach and 11:00 is not.
            if (limits.Period > 0 && Json.Text(info["lastBuyTime"]) is { Length: > 0 } last
                && DateTime.Parse(bought, CultureInfo.InvariantCulture)
                    < DateTime.Parse(last, CultureInfo.InvariantCulture).AddSeconds(limits.Period))
                changes.Breaches.Add($"the lot {id} bought before its time");
        }
        // Has to follow the check of the period, which still needs the former date.
        info["lastBuyTime"] = bought;
    }

    /// <summary>
    /// Looks for the full id first and then for the part before the underscore. The first event
    /// that has either wins, with shop_events before lot_chain_events.
    /// </summary>
    private static JsonObject? FindEventLot(Changes changes, string lot)
    {
        var events = changes.Bit("MiniEventBit");
        return events.Map("shop_events").Concat(events.Map("lot_chain_events"))
            .Select(running => running.Value?["lots"]).OfType<JsonObject>()
            .Select(lots => lots[lot] ?? lots[lot.Split('_')[0]]).OfType<JsonObject>().FirstOrDefault();
    }

    /// <summary>
    /// The condition "delivered IS NULL" makes test and mark one step: a second call for the same
    /// purchase changes no row and returns false. The column goes into the SQL text as it is, so
    /// pass only literals, as both callers do.
    /// </summary>
    private static bool Deliver(Changes changes, string column, string id)
    {
        var rows = changes.Db.Run(
            $"UPDATE purchase SET delivered = $3 WHERE {column} = $1 AND profile_id = $2 AND delivered IS NULL",
            id, changes.Profile.Id, changes.Now);
        if (rows == 0)
            changes.Breaches.Add("a purchase taken that does not wait");
        return rows > 0;
    }

    private static void Restore(Changes changes, UpdateAction action)
    {
        var id = action.Text("datastore_id");
        if (!Deliver(changes, "datastore_id", id))
            return;
        var (lot, bought) = changes.Db.One(
            "SELECT lot_string_id, bought FROM purchase WHERE datastore_id = $1", row => (row.GetString(0), row.GetString(1)), id);
        // One gives a default tuple if there is no row, and lot[0] below needs at least one
        // character.
        if (string.IsNullOrEmpty(lot))
            return;
        // This time comes from the purchase row and not from the client, so IsAhead isn't asked.
        Note(changes, lot, bought);
        if (lot[0] == 'B')
            OfferRules.NoteBought(changes, lot);
    }

    private static void ApplySummon(Changes changes, UpdateAction action)
    {
        var (bit, type) = (changes.Bit("SummonBit"), action.Text("group_type"));
        // Kind would count a "major" group as "Monster", so it has to be kept out before its
        // points are added.
        if (!type.StartsWith("major", StringComparison.OrdinalIgnoreCase))
            bit.Raise(Kind(type) + "SummonBarPoints", action.Number("earned_points"));
        // A summon counts as free only if it was drawn, has a free_group_time and belongs to a
        // known group. The group is found by what the roll says, not by what the action says.
        if (SummonRolls.Take(changes.Db, changes.Profile.Id, action.Text("uid")) is not { } roll)
            changes.Breaches.Add("a summon applied that was not drawn");
        else if (action.Find("free_group_time") is { } time && SummonLots.Of(changes.Content).FindGroup(roll.Kind, roll.Lot) is { } group)
            ClaimFree(changes, Kind(type), Json.Date(Json.Text(time)), group);
        Buy(changes, action);
    }

    /// <summary>Counts free summons, and restarts the count after each period.</summary>
    private static void ClaimFree(Changes changes, string kind, string time, SummonGroup group)
    {
        var bit = changes.Bit("SummonBit");
        var (last, count) = (bit.Map(kind + "LastFreeLotClaimed"), bit.Map(kind + "FreeClaimed"));
        // The period runs from the latest claim, because each claim overwrites the date. With 24
        // hours and one free time, claims at 10:00 and 20:00 give counts of 1 and 2, the second a
        // breach; 20:00 on the next day starts again at 1. Without a readable former date the
        // count just goes on.
        var isOver = DateTime.TryParse(Json.Text(last[group.Id]), CultureInfo.InvariantCulture, out var before)
            && DateTime.Parse(time, CultureInfo.InvariantCulture) - before >= group.FreePeriod;
        count[group.Id] = isOver ? 1 : Json.Number(count[group.Id]) + 1;
        last[group.Id] = time;
        if (Json.Number(count[group.Id]) > group.FreeTimes || IsAhead(changes, time))
            changes.Breaches.Add($"a free summon of {group.Id} taken before its time");
    }

    /// <summary>Whether a client has dated something into the server's future, by more than an honest clock drifts.</summary>
    public static bool IsAhead(Changes changes, string time) =>
        DateTime.TryParse(time, CultureInfo.InvariantCulture, out var claimed)
        && claimed - DateTime.Parse(changes.Now, CultureInfo.InvariantCulture) > TimeSpan.FromMinutes(5);

    private static void ClaimReward(Changes changes, UpdateAction action)
    {
        var id = action.Text("reward_id");
        // The source decides who must know the id: "exchange" in any case means the codes, and
        // everything else, even a missing source, the server's rewards.
        var isOfCode = action.Text("source").Equals("exchange", StringComparison.OrdinalIgnoreCase);
        if (!(isOfCode
            ? ExchangeCodes.Use(changes.Db, changes.Profile.Id, id, changes.Now)
            : ServerRewards.Accept(changes.Db, changes.Profile.Id, id, changes.Now)))
            changes.Breaches.Add("a reward claimed that does not wait");
    }

    /// <summary>
    /// Whatever doesn't begin with "equip", even an empty text, is "Monster". The result begins
    /// keys of SummonBit such as "EquipSummonBarPoints", which SyncValues writes too, so the
    /// spelling must match.
    /// </summary>
    private static string Kind(string groupType) => groupType.StartsWith("equip", StringComparison.OrdinalIgnoreCase) ? "Equip" : "Monster";

    /// <summary>How often the bank's lots can be bought in all, and after how many seconds again. 0 is no limit.</summary>
    private sealed record LotLimits(Dictionary<string, (int Times, int Period)> ByLot)
    {
        public static LotLimits Of(Content.ContentSet content) => content.Derived(set =>
        {
            var lots = set.Columns<BankItemConfigData>("BankItems");
            // The columns are parallel: index i means the same lot in each. Id "12" becomes the
            // key "X12", so lots with another first letter find no limits here. A repeated id
            // would make ToDictionary throw.
            return new LotLimits(lots.id.Select((id, i) =>
                ("X" + id, (Json.Number(lots.buy_times[i]), Json.Number(lots.can_buy_period[i])))).ToDictionary());
        });
    }
}
