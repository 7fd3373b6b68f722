/*
 * Reports progress, purchases, quests, playtime, feedback and campaign steps to the analytics
 * service. Each Send method stamps its event with the caller's time, builds a record from its
 * arguments and the current state of the modules, and passes it to the shared Send with a route
 * and, usually, a callback that logs the outcome. Since the records read live objects such as the
 * battle pass while they are built, the moment of the call decides which values are sent. Most
 * bodies are wrapped in a one-element array; the quest event goes out bare, as it carries a list
 * of its own.
 */
using Tactorix.Config.Currencies;
using Tactorix.Economy.Offers;
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Shop;
using Tactorix.Events.BattlePass;
using Tactorix.Journey;
using Tactorix.Meta.Quests;
using Tactorix.Net;

namespace Tactorix.Analytics.Service;

// The events of the game around the match.
public sealed partial class LumettaStatitsticsRequestsHandler
{
    /// <summary>
    /// Gives text in a form of its own, not valid JSON: the keys stand in single quotes, and each
    /// entry ends with a comma and a space, the last one too. A reward with id 7, type X and
    /// quantity 3 becomes "['id':7, 'type':X, 'qty':3], ". No rewards give an empty string.
    /// </summary>
    public static string ParseRewards(IEnumerable<IReward> questDataFinalRewards) =>
        string.Concat(
            questDataFinalRewards.Select(reward => $"['id':{reward.GetID()}, 'type':{reward.RewardType}, 'qty':{reward.Quantity}], "));

    /// <param name="newProgress">Not used: the record reads the points from the pass.</param>
    public void SendBattlePassProgress(
        DateTime time, IBattlePass battlePass, ProfileUpdateData updateData,
        DateTime startTime, int delta, int newProgress, int currentLeague) => Send(
        "v2/actions/tactorix/battlepass_progress",
        Wrap(new BattlePassProgressData(time, battlePass, updateData, startTime, delta, currentLeague)),
        Logged("SendBattlePassProgress"));

    public void SendBattlePassWindowOpened(DateTime time, IBattlePass battlePass, DateTime startTime, int currentLeague) => Send(
        "v2/actions/tactorix/battlepass_window",
        Wrap(new BattlePassWindowOpenData(time, battlePass, startTime, currentLeague)),
        Logged("SendBattlePassWindowOpened"));

    /// <summary>
    /// Call it after the levels have been added to the pass: the record takes the pass's level as
    /// the new one and subtracts levelCount to get the old one.
    /// </summary>
    public void SendBattlePassBuyLevels(
        DateTime time, IBattlePass battlePass, DateTime startTime, ResourceType spendResource,
        int spendCount, int levelCount, int currentLeague) => Send(
        "v2/actions/tactorix/battlepass_buy_levels",
        Wrap(new BattlePassBuyLevelData(time, battlePass, startTime, spendResource, spendCount, levelCount, currentLeague)),
        Logged("SendBattlePassBuyLevels"));

    public void SendBundleShown(DateTime time, IBundleData bundleData, string source) =>
        Send("v2/actions/tactorix/item_shown", Wrap(new BundleShowStatisticData(time, bundleData, source)), Logged("SendBundleShown"));

    /// <summary>
    /// Its outcome is logged under the name "SendBundleBuy", which is the one to search the log
    /// for.
    /// </summary>
    public void SendLotApplied(
        DateTime time, IPurchaseLotData lotData, string source, IReadOnlyDictionary<string, string>? additionalInfo) =>
        Send(
            "v2/actions/tactorix/lot_applied",
            Wrap(new BundleBuyStatisticData(time, lotData, source, additionalInfo)), Logged("SendBundleBuy"));

    /// <summary>
    /// One request covers all the quests, each marked with the same action. No callback is passed,
    /// so neither success nor failure is logged here.
    /// </summary>
    public void SendQuestProgressAction(DateTime time, IEnumerable<IQuestData> questsData, string action) =>
        Send("v2/quests/tactorix/quest_completion_status", new QuestsProgressActionStatisticData(time, questsData, action));

    /// <summary>
    /// The record is positional and computes nothing, so the time is formatted and the environment
    /// read here.
    /// </summary>
    public void SendPlayerPlaytime(DateTime time, int league, float playtime) =>
        Send(
            "v2/profiles/tactorix/player_playtime",
            Wrap(new PlayerPlaytimeStatisticData(Stamp(time), league, playtime, Env)), Logged("SendPlayerPlaytime"));

    public void SendPlaytimeRewards(
        DateTime time, int league, int idleRewardId, int order, int requiredPlaytime,
        string rewardType, string rewardId, int rewardQty) => Send(
        "v2/profiles/tactorix/playtime_rewards",
        Wrap(new PlaytimeRewardsStatisticData(
            Stamp(time), league, idleRewardId, order, requiredPlaytime, rewardType, rewardId, rewardQty, Env)),
        Logged("SendPlaytimeRewards"));

    /// <summary>
    /// The payment total is read from the bank at the moment of the call and narrowed to float, so
    /// a large sum can lose its last digits.
    /// </summary>
    public void SendRateUsFeedback(DateTime time, string msg) => Send(
        "v2/actions/tactorix/rate_us_feedback",
        Wrap(new SendRateUsFeedbackData(Stamp(time), (float)BankModule.instance.GetTotalPayments, msg, Env)),
        Logged("SendRateUsFeedback"));

    public void SendJourneyProgress(
        Cell cell, int cellIndex, string action, bool trophiesActive, bool trophiesPremiumActive, DateTime time) => Send(
        "v2/journey/tactorix/journey_progress",
        Wrap(new SendJourneyProgressData(cell, cellIndex, action, trophiesActive, trophiesPremiumActive, time)),
        Logged("SendJourneyProgress"));

    /// <summary>
    /// The keys of rewardInfo must match the field names of the record exactly; a reward whose key
    /// is absent is sent as 0.
    /// </summary>
    public void SendJourneyIdleChest(
        Cell cell, int cellIndex, IReadOnlyDictionary<string, int> rewardInfo, bool fastRewardClaim, DateTime time) => Send(
        "v2/journey/tactorix/journey_idle_chest",
        Wrap(new SendJourneyIdleChestData(cell, cellIndex, rewardInfo, fastRewardClaim, time)),
        Logged("SendJourneyIdleChest"));

    public void SendGemFund(Cell cell, int cellIndex, DateTime time, int secondsBeforeEnd) =>
        Send("v2/journey/tactorix/gem_fund", Wrap(new SendGemFundData(cell, cellIndex, time, secondsBeforeEnd)), Logged("SendGemFund"));

    /// <summary>
    /// Only the rank comes from the caller. The league and the army values are read from the
    /// modules while the record is built, so call it when they hold the state to be reported.
    /// </summary>
    public void SendRankUp(DateTime time, int newRank) =>
        Send("v2/actions/tactorix/rankup", Wrap(new SendRankUpData(time, newRank)), Logged("SendRankUp"));
}
