/*
 * Holds the bodies of the events around the match: battle pass, bundles and lots, quests,
 * playtime, feedback, campaign and rank. The Send methods create a record just before the request,
 * and its initialisers copy values out of the live game objects, so the state at that moment is
 * what gets reported. The league has two sources: battle pass and playtime records take it from
 * the caller, the others that carry it ask the league module. Campaign events share a base class
 * whose fields are ordered ahead of their own. Field names double as JSON keys, and in the idle
 * chest record as lookup keys too.
 */
using System.Text.Json.Serialization;
using Tactorix.Config.Currencies;
using Tactorix.Economy.Offers;
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Shop;
using Tactorix.Events.BattlePass;
using Tactorix.Journey;
using Tactorix.Meta.Quests;
using Tactorix.Net;
using Tactorix.Player.Army;

namespace Tactorix.Analytics.Service;

// The records of the game around the match. Their keys and the order of them are the service's.
public sealed partial class LumettaStatitsticsRequestsHandler
{
    /// <summary>
    /// Takes the change in points from the caller but the total from the pass, so the pass should
    /// already include delta when the record is built: with 40 points before and a delta of 10, it
    /// has to hold 50.
    /// </summary>
    private sealed class BattlePassProgressData(
        DateTime time, IBattlePass pass, ProfileUpdateData update, DateTime start, int delta, int currentLeague)
    {
        public string timestamp = Stamp(time);
        public int battlepass_id = pass.GetData().ID;
        public string start_datetime = Stamp(start);
        public int step = pass.Level;
        public int max_step = pass.MaxLevel;
        public string source = update.actionType.ToString();
        public int difference = delta;
        public int new_progress = pass.BattlePoints;
        public bool has_premium = pass.IsPremium;
        public int league = currentLeague;
        public string server_env = Env;
    }

    private sealed class BattlePassWindowOpenData(DateTime time, IBattlePass pass, DateTime start, int currentLeague)
    {
        public string timestamp = Stamp(time);
        public int battlepass_id = pass.GetData().ID;
        public string start_datetime = Stamp(start);
        public int step = pass.Level;
        public int max_step = pass.MaxLevel;
        public bool has_premium = pass.IsPremium;
        public int league = currentLeague;
        public string server_env = Env;
    }

    /// <summary>The pass holds its new level already.</summary>
    private sealed class BattlePassBuyLevelData(
        DateTime time, IBattlePass pass, DateTime start, ResourceType resource, int spent, int levels, int currentLeague)
    {
        public string timestamp = Stamp(time);
        public int battlepass_id = pass.GetData().ID;
        public string start_datetime = Stamp(start);
        /// <summary>
        /// Works backwards from the level after the purchase: a pass now at 12 after buying 3
        /// levels gives step 9, new_step 12 and levels_count 3.
        /// </summary>
        public int step = pass.Level - levels;
        public int max_step = pass.MaxLevel;
        public int new_step = pass.Level;
        public int levels_count = levels;
        public string spent_resource_type = resource.ToString();
        public int spent_resource_qty = spent;
        public bool has_premium = pass.IsPremium;
        public int league = currentLeague;
        public string server_env = Env;
    }

    /// <summary>
    /// Describes the bundle by what it contains, as it carries no price; the price belongs to the
    /// record of the purchase.
    /// </summary>
    private sealed class BundleShowStatisticData(DateTime time, IBundleData bundle, string shownBy)
    {
        public string timestamp = Stamp(time);
        public string item_types = "Bundle";
        public string item_ids = bundle.Unique_Id;
        public int league = LeagueNow;
        /// <summary>
        /// Each reward is copied into a plain object with its type, quantity and id, so the list
        /// doesn't hold on to the bundle's own rewards.
        /// </summary>
        public List<RewardSaveData> item_info = [.. bundle.Rewards.Select(reward =>
            new RewardSaveData { type = reward.RewardType, quantity = reward.Quantity, id = reward.GetID() })];
        public string source = shownBy;
        public string window = "MainWindow";
        public Dictionary<string, string> info = new() { ["bundle_type"] = bundle.Type };
        public string server_env = Env;
    }

    /// <summary>
    /// The price is to be read together with price_res_type, the resource that the lot is currently
    /// sold for.
    /// </summary>
    private sealed class BundleBuyStatisticData(
        DateTime time, IPurchaseLotData lot, string boughtIn, IReadOnlyDictionary<string, string>? additionalInfo)
    {
        public string timestamp = Stamp(time);
        public string item_id = lot.StringID;
        public float price = lot.Price;
        public int league = LeagueNow;
        public string price_res_type = lot.CurrentResourceForBuy.ToString();
        public int action_id = -1;
        public string source = boughtIn;
        /// <summary>
        /// Keeps a reference to the caller's dictionary, not a copy, and stays null when there is
        /// no extra information.
        /// </summary>
        public IReadOnlyDictionary<string, string>? info = additionalInfo;
        public string server_env = Env;
    }

    private sealed class QuestsProgressActionStatisticData(DateTime time, IEnumerable<IQuestData> quests, string action)
    {
        /// <summary>
        /// The quest event uses the format of DateTimeModule and not the round-trip format "O" that
        /// Stamp applies by default, so its timestamp differs in form from those of its neighbours.
        /// </summary>
        public string timestamp = Stamp(time, DateTimeModule.DefaultDateTimeFormat);
        public int league = LeagueNow;
        public string server_env = Env;
        /// <summary>
        /// The spread walks the quests once, here in the initialiser, so a lazy sequence is
        /// evaluated before the request is made.
        /// </summary>
        public List<QuestsProgressStatisticInfo> quest_data = [.. quests.Select(quest => new QuestsProgressStatisticInfo(quest, action))];
    }

    private sealed class QuestsProgressStatisticInfo(IQuestData quest, string happened)
    {
        public string quest_id = $"{quest.Id}";
        public string category = quest.Category;
        public string metatype = quest.MetaType.ToString();
        public string action = happened;
        /// <summary>
        /// The rewards go out as one string in the format of ParseRewards, not as nested JSON, so a
        /// reader of the data has to take that text apart.
        /// </summary>
        public string info = ParseRewards(quest.Rewards);
    }

    private sealed record PlayerPlaytimeStatisticData(string timestamp, int league, float playtime, string server_env);

    private sealed record PlaytimeRewardsStatisticData(
        string timestamp, int league, int idle_reward_id, int order, int required_playtime,
        string reward_type, string reward_id, int reward_qty, string server_env);

    private sealed record SendRateUsFeedbackData(string timestamp, float total_payment, string text_message, string server_env);

    /// <summary>Where the player is in the campaign, and how strong.</summary>
    private abstract class JourneyData(Cell cell, int cellIndex, DateTime time)
    {
        /// <summary>
        /// Properties without the attribute have order 0 and lower orders are written first, so -1
        /// puts the shared fields ahead of those of the derived classes. A new shared field needs
        /// the attribute too, or it loses its place in this group.
        /// </summary>
        [JsonPropertyOrder(-1)] public string created_on = Stamp(time);
        [JsonPropertyOrder(-1)] public int island = cell.Island;
        [JsonPropertyOrder(-1)] public int sector = cell.Sector;
        [JsonPropertyOrder(-1)] public int level = cell.Id;
        /// <summary>
        /// Comes from the caller's index and not from the cell, unlike the three values above it.
        /// </summary>
        [JsonPropertyOrder(-1)] public int level_overall = cellIndex;
        [JsonPropertyOrder(-1)] public int league = LeagueNow;
        /// <summary>
        /// The army values describe the player at the moment of sending and have nothing to do with
        /// the cell.
        /// </summary>
        [JsonPropertyOrder(-1)] public int max_armypower = UserArmyModule.instance.GetMaxArmyMight();
        [JsonPropertyOrder(-1)] public int current_armypower = UserArmyModule.instance.GetArmyMight();
        [JsonPropertyOrder(-1)] public int obtained_promote = UserArmyModule.instance.GetAveragePromote();
    }

    private sealed class SendJourneyProgressData(Cell cell, int cellIndex, string happened, bool trophies, bool premium, DateTime time)
        : JourneyData(cell, cellIndex, time)
    {
        public string action = happened;
        public bool trophies_active = trophies;
        public bool trophies_premium = premium;
        public string server_env = Env;
    }

    private sealed class SendJourneyIdleChestData(
        Cell cell, int cellIndex, IReadOnlyDictionary<string, int> rewards, bool isFast, DateTime time)
        : JourneyData(cell, cellIndex, time)
    {
        /// <summary>
        /// nameof makes the field's name the key in the dictionary as well, so renaming a field
        /// changes both the JSON and the lookup, and a key that no longer matches silently gives 0.
        /// From gold = 50 and exp = 20 come those two values, and 0 for the other amounts.
        /// </summary>
        public int gold = rewards.GetValueOrDefault(nameof(gold));
        public int gems = rewards.GetValueOrDefault(nameof(gems));
        public List<Dictionary<string, int>> other_resources = [];
        public int exp = rewards.GetValueOrDefault(nameof(exp));
        public int seconds = rewards.GetValueOrDefault(nameof(seconds));
        /// <summary>
        /// The totals are looked up under keys of their own and not added up from the rarities: a
        /// dictionary with only souls_common = 2 sends souls_total 0. The caller has to supply
        /// both, and the same goes for equip_total.
        /// </summary>
        public int souls_total = rewards.GetValueOrDefault(nameof(souls_total));
        public int souls_common = rewards.GetValueOrDefault(nameof(souls_common));
        public int souls_uncommon = rewards.GetValueOrDefault(nameof(souls_uncommon));
        public int souls_rare = rewards.GetValueOrDefault(nameof(souls_rare));
        public int souls_epic = rewards.GetValueOrDefault(nameof(souls_epic));
        public int souls_legendary = rewards.GetValueOrDefault(nameof(souls_legendary));
        public int equip_total = rewards.GetValueOrDefault(nameof(equip_total));
        public int equip_common = rewards.GetValueOrDefault(nameof(equip_common));
        public int equip_uncommon = rewards.GetValueOrDefault(nameof(equip_uncommon));
        public int equip_rare = rewards.GetValueOrDefault(nameof(equip_rare));
        public int equip_epic = rewards.GetValueOrDefault(nameof(equip_epic));
        public int equip_legendary = rewards.GetValueOrDefault(nameof(equip_legendary));
        public int equip_relic = rewards.GetValueOrDefault(nameof(equip_relic));
        public int equip_divine = rewards.GetValueOrDefault(nameof(equip_divine));
        public bool fast_reward_claim = isFast;
        public string server_env = Env;
    }

    /// <summary>
    /// Adds the seconds that the caller has worked out to the shared campaign fields; the value is
    /// passed on unchecked, even if it is zero or negative.
    /// </summary>
    private sealed class SendGemFundData(Cell cell, int cellIndex, DateTime time, int secondsBeforeEnd)
        : JourneyData(cell, cellIndex, time)
    {
        public int seconds_before_end = secondsBeforeEnd;
        public string server_env = Env;
    }

    /// <summary>
    /// Has no cell to report, so it doesn't derive from JourneyData and repeats the league and army
    /// fields. A change to those in the base class has to be made here as well if the two are to
    /// stay alike.
    /// </summary>
    private sealed class SendRankUpData(DateTime time, int newRank)
    {
        public string created_on = Stamp(time);
        public int league = LeagueNow;
        public int max_armypower = UserArmyModule.instance.GetMaxArmyMight();
        public int current_armypower = UserArmyModule.instance.GetArmyMight();
        public int obtained_promote = UserArmyModule.instance.GetAveragePromote();
        public int new_rank = newRank;
        public string server_env = Env;
    }
}
