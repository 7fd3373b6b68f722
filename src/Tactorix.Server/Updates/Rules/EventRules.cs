/*
 * Handles mini events of several kinds, activities and news, which live in MiniEventBit,
 * ActivitiesBit and NewsBit. Start builds a record for each event that an action begins and files
 * it under its kind and id; the later handlers look it up there and do nothing to it if it isn't
 * running. Quests of an event are created through QuestRules, and a roulette spin goes through
 * ShopRules.Buy first. Counts of past use are kept apart from the running records, so they outlast
 * the end of an event or activity.
 */
using System.Globalization;
using Tactorix.Net;
using Tactorix.Serialization.Tables;

namespace Tactorix.Server.Updates.Rules;

/// <summary>Events that run for a time, activities and news.</summary>
internal static class EventRules
{
    // As changes name the kinds, and where each is kept.
    private static readonly Dictionary<string, string> Kinds = new()
    {
        ["shop"] = "shop_events", ["lot_chain"] = "lot_chain_events", ["quest"] = "quest_events", ["quest_chain"] = "quest_chain_events",
        ["roulette"] = "roulette_events", ["login_bonus"] = "login_bonus_events",
    };

    public static Dictionary<UpdateActionType, Action<Changes, UpdateAction>> All { get; } = new()
    {
        [UpdateActionType.StartMiniEvent] = Start,
        [UpdateActionType.FinishMiniEvent] = (changes, action) =>
        {
            // The action has one list of ids per kind. Id turns the number 12 and the text "12"
            // into the same key, the one that Start used.
            foreach (var (kind, kept) in Kinds)
                foreach (var id in action.List(kind))
                    changes.Bit("MiniEventBit").Map(kept).Remove(Id(id));
        },
        [UpdateActionType.SetSeenMiniEvent] = (changes, action) =>
        {
            foreach (var (kind, kept) in Kinds)
                foreach (var id in action.List(kind))
                    if (changes.Bit("MiniEventBit").Map(kept)[Id(id)] is JsonObject running)
                        running["is_seen"] = true;
        },
        [UpdateActionType.RegenerateEventLotRewards] = (changes, action) =>
        {
            // The action names a lot but no event, so each running shop that has the lot gets the
            // rewards. A JSON node can have only one parent, hence a fresh clone for each.
            foreach (var (_, shop) in changes.Bit("MiniEventBit").Map("shop_events"))
                if (shop?["lots"]?[action.Text("lot_id")] is JsonObject lot)
                    lot["rewards"] = action.List("new_rewards").DeepClone();
        },
        [UpdateActionType.RefreshMiniEventLots] = Refresh,
        [UpdateActionType.ClearEventEssence] = (changes, action) =>
            changes.Bit("ItemBit").Map("itemCollection").Remove(action.Text("essence_type")),
        [UpdateActionType.ApplyRouletteSpinRewards] = Spin,
        [UpdateActionType.SetRouletteSkipAnimation] = (changes, action) =>
        {
            if (Roulette(changes, action) is { } roulette)
                roulette["skip_animation"] = action.Flag("set_skip");
        },
        [UpdateActionType.ClaimLoginBonusReward] = ClaimLoginBonus,
        [UpdateActionType.SeenNews] = (changes, action) => changes.Bit("NewsBit").List("SeenNews").AddOnce(action.Number("news_id")),
        [UpdateActionType.ClaimNewsRewards] = (changes, action) =>
            PlayerRules.Claim(changes, changes.Bit("NewsBit").List("ClaimedRewardNews"), action.Number("news_id"), "the gift of a letter"),
        [UpdateActionType.RemoveNews] = (changes, action) =>
        {
            // Both marks go together. Once the id has left ClaimedRewardNews, a claim for the same
            // news would count as a first one again.
            changes.Bit("NewsBit").List("SeenNews").RemoveOne(action.Number("news_id"));
            changes.Bit("NewsBit").List("ClaimedRewardNews").RemoveOne(action.Number("news_id"));
        },
        [UpdateActionType.StartActivity] = (changes, action) =>
        {
            foreach (var (id, times) in action.Data)
            {
                // The keys of the action are the activity ids. Entries that aren't objects with a
                // start are passed over, and the rest are still handled.
                if (times is not JsonObject { } window || window["start"] == null)
                    continue;
                changes.Bit("ActivitiesBit").Map("activities")[id] = window.DeepClone();
                // The history is a map beside the running activities, which FinishActivity leaves
                // alone.
                var history = changes.Bit("ActivitiesBit").Map("history").Map(id);
                history.Raise("used_times", 1);
                history["last_time_used"] = Json.Date(Json.Text(window["start"]));
            }
        },
        [UpdateActionType.FinishActivity] = (changes, action) =>
        {
            foreach (var id in action.List("activities"))
                changes.Bit("ActivitiesBit").Map("activities").Remove(Id(id));
        },
    };

    private static void Start(Changes changes, UpdateAction action)
    {
        foreach (var (kind, kept) in Kinds)
            foreach (var begun in action.List(kind).OfType<JsonObject>())
            {
                // An event that begins again under the same id replaces its old record. Shops and
                // lot chains share the last case and differ only in isChain.
                changes.Bit("MiniEventBit").Map(kept)[Id(begun["id"])] = kind switch
                {
                    "quest" or "quest_chain" => StartQuests(changes, begun),
                    "roulette" => StartRoulette(action, begun),
                    "login_bonus" => StartLoginBonus(begun),
                    _ => StartShop(action, begun, isChain: kind == "lot_chain"),
                };
                changes.Bit("MiniEventBit").Map("events_history").Map(Id(begun["id"])).Raise("used_times", 1);
            }
    }

    /// <summary>
    /// A chain keeps the purchase counts that come with the action, so a lot with 3 stays at 3,
    /// whereas a shop sets its lots to 0 and writes the lot's key into the record as well.
    /// </summary>
    private static JsonObject StartShop(UpdateAction action, JsonObject begun, bool isChain)
    {
        var lots = Copy(begun["lots"]);
        // Only the records inside are changed here, not the map that the loop walks over, which
        // would end the loop with an exception.
        foreach (var (uid, lot) in lots)
            if (lot is JsonObject record)
            {
                record["bought_times"] = isChain ? Json.Number(record["bought_times"]) : 0;
                if (!isChain)
                {
                    record["is_regenerated"] = true;
                    record["unique_id"] = uid;
                }
            }
        return new() { ["start"] = action.Time, ["is_seen"] = false, ["refresh"] = action.Time, ["lots"] = lots };
    }

    /// <summary>
    /// The quests themselves are kept in QuestBit, and the event holds just their ids. Create
    /// overwrites a quest of the same id, so its progress begins at 0 again.
    /// </summary>
    private static JsonObject StartQuests(Changes changes, JsonObject begun)
    {
        var (start, quests) = (Json.Date(Json.Text(begun["startTime"])), new JsonArray());
        foreach (var id in begun["quest_ids"] as JsonArray ?? [])
        {
            QuestRules.Create(changes, Json.Number(id), start, "MiniEvents");
            quests.Add(Id(id));
        }
        return new() { ["start"] = start, ["is_seen"] = false, ["quests"] = quests };
    }

    /// <summary>
    /// The event starts at the time of the action, while a login bonus brings its own start.
    /// Json.Never stands in last_free_spin until a free spin is made.
    /// </summary>
    private static JsonObject StartRoulette(UpdateAction action, JsonObject begun) => new()
    {
        ["start"] = action.Time, ["is_seen"] = false, ["skip_animation"] = false, ["spin_count"] = 0, ["progress"] = 0,
        ["last_free_spin"] = Json.Never, ["chests"] = Uncollected(begun["chests"]), ["lots"] = Copy(begun["lots"]),
    };

    private static JsonObject StartLoginBonus(JsonObject begun) => new()
    {
        ["start"] = Json.Date(Json.Text(begun["start_activity"])), ["is_seen"] = false, ["lots"] = Uncollected(begun["rewards_sync"]),
    };

    /// <summary>The first day begins with the event, each further one 24 hours later.</summary>
    private static void ClaimLoginBonus(Changes changes, UpdateAction action)
    {
        var (running, id) = (changes.Bit("MiniEventBit").Map("login_bonus_events")[action.Text("event_id")], action.Text("reward_id"));
        if (running?["lots"]?[id] is not JsonObject lot)
            return;
        // The mark is read before it is set below, or each claim would look like a second one.
        if ((bool?)lot["is_collected"] == true)
            changes.Breaches.Add("a login bonus taken twice");
        lot["is_collected"] = true;
        var days = changes.Content.Columns<MiniEventLoginBonusLoadConfigData>("LoginBonus");
        var passed = DateTime.Parse(changes.Now, CultureInfo.InvariantCulture)
            - DateTime.Parse(Json.Date(Json.Text(running["start"])), CultureInfo.InvariantCulture);
        // For a start at 10:00 and a claim 26 hours later, about 1.08 days have passed, so the
        // limit is 2.08: day 2 is accepted and day 3 is a breach. A reward id that the table
        // doesn't have gets no check of its day.
        if (days.id.IndexOf(id) is var row and >= 0 && Json.Number(days.day[row]) > passed.TotalDays + 1)
            changes.Breaches.Add("a login bonus of a day that has not come");
    }

    /// <summary>
    /// Whatever is_collected the action brings is overwritten, so each reward begins as not yet
    /// taken.
    /// </summary>
    private static JsonObject Uncollected(JsonNode? rewards)
    {
        var all = Copy(rewards);
        foreach (var (_, reward) in all)
            if (reward is JsonObject record)
                record["is_collected"] = false;
        return all;
    }

    /// <summary>A shop gets new goods; a chain keeps its own, and can be bought through again.</summary>
    private static void Refresh(Changes changes, UpdateAction action)
    {
        var events = changes.Bit("MiniEventBit");
        var id = action.Text("event_id");
        // Shops are searched first, then chains. If neither has the event, nothing changes.
        if ((events.Map("shop_events")[id] ?? events.Map("lot_chain_events")[id]) is not JsonObject running)
            return;
        running["refresh"] = Json.Date(action.Text("refresh_time"));
        // Only lots that the event already has are touched; other uids in the action are ignored.
        // The first letter of the uid, not the kind of event, decides whether the rewards are
        // replaced, and the purchase count goes back to 0 in both cases.
        foreach (var (uid, rewards) in action.Map("lots"))
            if (running.Map("lots")[uid] is JsonObject lot)
            {
                lot["bought_times"] = 0;
                if (uid.StartsWith('V'))
                    lot["rewards"] = rewards?.DeepClone();
            }
    }

    private static void Spin(Changes changes, UpdateAction action)
    {
        // Comes before the lookup, so the purchase is handled even when no such roulette is
        // running.
        ShopRules.Buy(changes, action);
        if (Roulette(changes, action) is not { } roulette)
            return;
        // Has to be read before spin_count is overwritten, because the rolls to be deleted are
        // stored under the old count.
        var done = Json.Number(roulette["spin_count"]);
        roulette["progress"] = action.Number("progress");
        roulette["spin_count"] = action.Number("spin_done");
        if (action.Flag("is_free"))
            roulette["last_free_spin"] = action.Time;
        foreach (var chest in action.List("chests_collected"))
            if (roulette.Map("chests")[Id(chest)] is JsonObject collected)
                collected["is_collected"] = true;
        // Clears the rolls of the spin just made. For event 12 and an old count of 4 the pattern
        // is "roulette:12:4:%", and the colon behind the 4 keeps it from matching the rolls of
        // spin 40.
        changes.Db.Run(
            "DELETE FROM roll WHERE profile_id = $1 AND key LIKE $2", changes.Profile.Id,
            $"roulette:{Json.Number(action.Find("event_id"))}:{done}:%");
    }

    private static JsonObject? Roulette(Changes changes, UpdateAction action) =>
        changes.Bit("MiniEventBit").Map("roulette_events")[action.Text("event_id")] as JsonObject;

    /// <summary>
    /// Returns a copy that can be attached to the save, as the node in the action already has a
    /// parent. Anything that isn't an object gives an empty map.
    /// </summary>
    private static JsonObject Copy(JsonNode? map) => map is JsonObject ? (JsonObject)map.DeepClone() : [];

    /// <summary>
    /// Gives the key under which events, activities and quests are filed: the text if there is one,
    /// else the number written out.
    /// </summary>
    private static string Id(JsonNode? id) => Json.Text(id) is { Length: > 0 } text ? text : $"{Json.Number(id)}";
}
