/*
 * Turns one call from a feature into one call per destination. Each forwarding method wraps its
 * arguments in a lambda and gives it to Send, which walks through the handlers in list order and
 * skips those that are not initialized. The lambda picks the family property, and "?." drops the
 * event where that family is not served. The arguments are captured once, so all destinations
 * receive the same objects. Send finally logs the event's name with the number of ready
 * destinations.
 */
using Tactorix.Config.Currencies;
using Tactorix.Economy.Offers;
using Tactorix.Economy.Shop;
using Tactorix.Events.BattlePass;
using Tactorix.Journey;
using Tactorix.Journey.IdleRewards;
using Tactorix.Match;
using Tactorix.Match.Transport;
using Tactorix.Meta.Quests;
using Tactorix.Meta.Tutorial;
using Tactorix.Net;
using Tactorix.Player;

namespace Tactorix.Analytics;

/// <summary>
/// Hands each event to every destination that is ready and serves its family. Features find it in
/// <see cref="ThirdStatisticHandler.statisticsHandler"/>. Nothing is queued, and no failure reaches the sender.
/// </summary>
public sealed class MainStatisticsHandler(IReadOnlyList<IStatisticsHandler> handlers)
    : ITutorialStatisticsHandler, IBattlePassStatisticHandler,
    ILeagueStatisticsHandler, IBattleStatisticHandler, IIdleRewardStatisticsHandler,
    ITechnicalStatisticHandler, IJourneyStatisticsHandler, IRankUpStatisticHandler,
    ISkanConversionDataStatisticHandler, ICreativeStatisticHandler
{
    private const int TutorialCompleteId = 10000;

    /// <summary>
    /// Step 10000 gives each destination SendTutorialStep(10000) and then SendTutorialComplete, and
    /// is logged. Any other step, such as 30, gives the step alone and passes null as the name, so
    /// it leaves no log line. Both calls share one guard: if the first throws, that destination
    /// does not get the completion.
    /// </summary>
    public void SendTutorialStep(int stepId) => Send(stepId == TutorialCompleteId ? "SendTutorialCompleteId" : null, to =>
    {
        to.TutorialStatisticsHandler?.SendTutorialStep(stepId);
        if (stepId == TutorialCompleteId)
            to.TutorialStatisticsHandler?.SendTutorialComplete();
    });

    /// <summary>Does nothing: the completion follows from the last step's id.</summary>
    public void SendTutorialComplete()
    {
    }

    /// <exception cref="NotImplementedException">Always: only a league reached for the first time is reported.</exception>
    public void ChangeLeague(bool is_league_up, int leagueId) => throw new NotImplementedException();

    /// <summary>
    /// The only league event that is forwarded; a destination's ChangeLeague is never called from
    /// here.
    /// </summary>
    public void SendLeagueAchieved(int leagueId) =>
        Send("SendLeagueAchieved", to => to.LeagueStatisticsHandler?.SendLeagueAchieved(leagueId));

    public void SendPlayerMatch(
        bool isFinish, int playerPlace, string matchId, IModeDataProvider modeDataProvider, IParticipantsContainer participantsContainer,
        FameChangeData fameChangeData) =>
        Send("SendPlayerMatch", to => to.BattleStatisticHandler?.SendPlayerMatch(
            isFinish, playerPlace, matchId, modeDataProvider, participantsContainer, fameChangeData));

    /// <summary>
    /// Either participant may be null and is passed on as it is, so each destination has to cope
    /// with a missing player or opponent.
    /// </summary>
    public void SendPlayerBattle(
        string battleId, string matchId, int roundId, IModeDataProvider modeDataProvider, IParticipant? player, IParticipant? opponent,
        string winnerId, DateTime startTime, bool isReconnected) =>
        Send("SendPlayerBattle", to => to.BattleStatisticHandler?.SendPlayerBattle(
            battleId, matchId, roundId, modeDataProvider, player, opponent, winnerId, startTime, isReconnected));

    /// <summary>
    /// The dictionary is read-only but its lists are not, and nothing is copied here: a destination
    /// that changed a list would change what the next one receives.
    /// </summary>
    public void SendPlayerConnectionStats(string matchId, IReadOnlyDictionary<SocketsClientServerEvents, List<double>> requestInfo) =>
        Send("SendPlayerConnectionStats", to => to.BattleStatisticHandler?.SendPlayerConnectionStats(
            matchId, requestInfo));

    public void SendCreativeStats(string creativeMode, int creativeLevel, PuzzleAction action) =>
        Send("SendCreativeStats", to => to.CreativeStatisticHandler?.SendCreativeStats(creativeMode, creativeLevel, action));

    /// <summary>
    /// This and the next two methods go to the same family, so a destination that serves battle
    /// passes gets progress, window openings and bought levels alike.
    /// </summary>
    public void SendBattlePassProgress(
        IBattlePass battlePass, ProfileUpdateData updateData, DateTime startTime, int delta, int newProgress, int currentLeague) =>
        Send("SendBattlePassProgress", to => to.BattlePassStatisticHandler?.SendBattlePassProgress(
            battlePass, updateData, startTime, delta, newProgress, currentLeague));

    public void SendBattlePassWindowOpened(IBattlePass battlePass, DateTime startTime, int league) =>
        Send("SendBattlePassWindowOpened", to => to.BattlePassStatisticHandler?.SendBattlePassWindowOpened(battlePass, startTime, league));

    public void SendBattlePassBuyLevels(
        IBattlePass battlePass, DateTime startTime, ResourceType spendResource, int spendCount, int levelCount, int league) =>
        Send("SendBattlePassBuyLevels", to => to.BattlePassStatisticHandler?.SendBattlePassBuyLevels(
            battlePass, startTime, spendResource, spendCount, levelCount, league));

    public void SendGameLoadTime(float gameLoadTime) =>
        Send("SendGameLoadTime", to => to.TechnicalStatisticHandler?.SendGameLoadTime(gameLoadTime));

    /// <summary>
    /// The class does not declare IBundleStatisticHandler, so callers need the class itself to
    /// reach this method. The same holds for the lot, payment, quest and rating events below.
    /// </summary>
    public void SendBundleShown(IBundleData bundleData, string source) =>
        Send("SendBundleShown", to => to.BundleStatisticsHandler?.SendBundleShown(bundleData, source));

    public void SendPlaytime(float playtime) =>
        Send("SendPlaytime", to => to.IdleRewardStatisticsHandler?.SendPlaytime(playtime));

    /// <summary>
    /// Logged as "SendPlaytimeRewards", so a search of the log for the method's name finds nothing.
    /// </summary>
    public void SendRewardClaimed(IIdleRewardData idleReward) =>
        Send("SendPlaytimeRewards", to => to.IdleRewardStatisticsHandler?.SendRewardClaimed(idleReward));

    /// <summary>
    /// Appears in the log as "SendBundleBuy", for every kind of lot. The additional information may
    /// be null and reaches the destinations that way.
    /// </summary>
    public void SendLotApplied(IPurchaseLotData lotData, string source, IReadOnlyDictionary<string, string>? additionalInfo) =>
        Send("SendBundleBuy", to => to.LotStatisticsHandler?.SendLotApplied(lotData, source, additionalInfo));

    /// <summary>
    /// The log line says "SendPurchaseEvent" and holds none of the payment's data, only the number
    /// of destinations.
    /// </summary>
    public void SendEventEcommercePurchaseEvent(string currency, float amount, string transactionId, string lotId) =>
        Send("SendPurchaseEvent", to =>
            to.PaymentStatisticHandler?.SendEventEcommercePurchaseEvent(currency, amount, transactionId, lotId));

    public void SendQuestProgressAction(IReadOnlyList<IQuestData> questsData, string action) =>
        Send("SendQuestProgressAction", to => to.QuestStatisticHandler?.SendQuestProgressAction(questsData, action));

    public void SendRateUsFeedback(string msg) =>
        Send("SendRateUsFeedback", to => to.RateUsStatisticsHandler?.SendRateUsFeedback(msg));

    /// <summary>
    /// The names logged for the three journey events end in "Action", unlike the methods.
    /// </summary>
    public void SendGemFund(Cell cell, int cellIndex, DateTime time, int secondsBeforeEnd) =>
        Send("SendGemFundAction", to => to.JourneyStatisticsHandler?.SendGemFund(cell, cellIndex, time, secondsBeforeEnd));

    public void SendJourneyIdleChest(
        Cell cell, int cellIndex, IReadOnlyDictionary<string, int> rewardInfo, bool fastRewardClaim, DateTime time) =>
        Send("SendJourneyIdleChestAction", to =>
            to.JourneyStatisticsHandler?.SendJourneyIdleChest(cell, cellIndex, rewardInfo, fastRewardClaim, time));

    public void SendJourneyProgress(
        Cell cell, int cellIndex, string action, bool trophiesActive, bool trophiesPremiumActive, DateTime time) =>
        Send("SendJourneyProgressAction", to => to.JourneyStatisticsHandler?.SendJourneyProgress(
            cell, cellIndex, action, trophiesActive, trophiesPremiumActive, time));

    /// <summary>
    /// The log name has "Send" twice; search for it in that form.
    /// </summary>
    public void SendRankUp(DateTime time, int newRank) =>
        Send("SendSendRankUpAction", to => to.RankUpStatisticHandler?.SendRankUp(time, newRank));

    public void SendSkanConversionData(int conversionValue) =>
        Send("SendSkanConversionData", to => to.SkanConversionDataStatisticHandler?.SendSkanConversionData(conversionValue));

    /// <summary>
    /// Shares its log name with the overload above, so the log does not show whether a currency and
    /// price went along.
    /// </summary>
    public void SendSkanConversionData(int conversionValue, string currency, float price) =>
        Send("SendSkanConversionData", to =>
            to.SkanConversionDataStatisticHandler?.SendSkanConversionData(conversionValue, currency, price));

    /// <param name="logName">Null for an event that is not logged.</param>
    private void Send(string? logName, Action<IStatisticsHandler> send)
    {
        // Counts destinations that were ready, not those that served the event. With three
        // destinations, one of them not initialized and only one serving the family, the log line
        // ends in 2.
        var ready = 0;
        foreach (var handler in handlers)
        {
            MyUtil.SuppressExceptions(() => // one guard each: a failing destination must not keep the event from the others
            {
                // Leaves only the lambda; the loop goes on with the next destination.
                if (!handler.IsInitialized)
                    return;
                // Counted before the call, so a destination that then throws is still included in
                // the number.
                ready++;
                send(handler);
            });
        }
        // No line is written when no destination was ready, so a missing line can mean that the
        // event came too early.
        if (ready > 0 && logName != null)
            Log.Info($"[Statistics] {logName} {ready}");
    }
}
