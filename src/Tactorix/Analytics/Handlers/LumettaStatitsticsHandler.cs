/*
 * Passes events to one shared client, mostly one call for one call. Events that need a time get it
 * from Now, but gem fund, idle chest, journey progress and rank-up events keep the time they come
 * with, and a few, such as the load time, go without. Tutorials are the special case: their
 * matches get a longer id and their battles are dropped. The handler keeps no state of its own.
 */
using System.Globalization;
using Tactorix.Analytics.Service;
using Tactorix.Battle.Data.Modes;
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
using Tactorix.Player.Leagues;

namespace Tactorix.Analytics.Handlers;

/// <summary>
/// The destination for the game's own analytics service: adds the time to each event and hands it to the service's client.
/// </summary>
public sealed class LumettaStatitsticsHandler : BaseStatisticsHandler,
    ITutorialStatisticsHandler, ILeagueStatisticsHandler, IBattleStatisticHandler, IBattlePassStatisticHandler, IBundleStatisticHandler,
    IIdleRewardStatisticsHandler, ILotStatisticsHandler, IQuestStatisticHandler, ITechnicalStatisticHandler, IRateUsStatisticsHandler,
    ISkanConversionDataStatisticHandler, IJourneyStatisticsHandler, IRankUpStatisticHandler, ICreativeStatisticHandler
{
    /// <summary>
    /// Only tells the readiness; the methods below hand their events to the client whether this is
    /// true or not.
    /// </summary>
    public override bool IsInitialized => ThirdStatisticHandler.IsInited;

    /// <summary>
    /// Looked up on each use, so constructing this handler, which happens before the profile is
    /// loaded, doesn't touch the client.
    /// </summary>
    private static LumettaStatitsticsRequestsHandler Client => LumettaStatitsticsRequestsHandler.Instance;

    /// <summary>
    /// Read anew for each event, so it marks when the event is handed over; start times are passed
    /// beside it.
    /// </summary>
    private static DateTime Now => DateTimeModule.ServerNow;

    /// <summary>
    /// The invariant culture keeps the id's text the same whatever the language of the device.
    /// </summary>
    public void SendTutorialStep(int stepId) => Client.SendPlayerTutorData(Now, stepId.ToString(CultureInfo.InvariantCulture));

    /// <summary>
    /// The interface requires it, but this destination only gets the steps.
    /// </summary>
    public void SendTutorialComplete() { }

    /// <summary>
    /// Both league events are ignored here; the current league goes out as a field of the playtime
    /// and reward events.
    /// </summary>
    public void ChangeLeague(bool is_league_up, int leagueId) { }

    public void SendLeagueAchieved(int leagueId) { }

    /// <summary>
    /// A tutorial match gets the mode's id appended: match "m1" in a tutorial with id 7 is sent as
    /// "m1_7". This keeps tutorials apart even if they share a match id.
    /// </summary>
    public void SendPlayerMatch(
        bool isFinish, int playerPlace, string matchId, IModeDataProvider modeDataProvider, IParticipantsContainer participantsContainer,
        FameChangeData fameChangeData) =>
        Client.SendPlayerMatch(
            Now, IsTutorial(modeDataProvider) ? $"{matchId}_{modeDataProvider.GetId()}" : matchId,
            isFinish ? PlayerMatchStatisticStatus.finish : PlayerMatchStatisticStatus.start,
            playerPlace, modeDataProvider, participantsContainer, fameChangeData);

    public void SendPlayerBattle(
        string battleId, string matchId, int roundId, IModeDataProvider modeDataProvider, IParticipant? player, IParticipant? opponent,
        string winnerId, DateTime startTime, bool isReconnected)
    {
        // Tutorial battles aren't sent, so a tutorial match reaches the service without any. Its
        // id would not match either, as the suffix is added only in SendPlayerMatch.
        if (!IsTutorial(modeDataProvider))
            Client.SendPlayerBattle(Now, battleId, matchId, roundId, player, opponent, winnerId, startTime, isReconnected);
    }

    /// <summary>
    /// The lists themselves are handed on, not copies, so the caller can't rely on their order
    /// afterwards.
    /// </summary>
    public void SendPlayerConnectionStats(string matchId, IReadOnlyDictionary<SocketsClientServerEvents, List<double>> requestInfo) =>
        Client.SendPlayerConnectionStats(matchId, requestInfo);

    public void SendCreativeStats(string creativeMode, int creativeLevel, PuzzleAction action) =>
        Client.SendCreativeStats(creativeMode, creativeLevel, action);

    public void SendBattlePassProgress(
        IBattlePass battlePass, ProfileUpdateData updateData, DateTime startTime, int delta, int newProgress, int currentLeague) =>
        Client.SendBattlePassProgress(Now, battlePass, updateData, startTime, delta, newProgress, currentLeague);

    public void SendBattlePassWindowOpened(IBattlePass battlePass, DateTime startTime, int league) =>
        Client.SendBattlePassWindowOpened(Now, battlePass, startTime, league);

    public void SendBattlePassBuyLevels(
        IBattlePass battlePass, DateTime startTime, ResourceType spendResource, int spendCount, int levelCount, int league) =>
        Client.SendBattlePassBuyLevels(Now, battlePass, startTime, spendResource, spendCount, levelCount, league);

    public void SendGameLoadTime(float gameLoadTime) => Client.SendGameLoadTime(gameLoadTime);

    public void SendBundleShown(IBundleData bundleData, string source) => Client.SendBundleShown(Now, bundleData, source);

    /// <summary>
    /// Takes the league of this moment, so time played in an earlier league is reported under the
    /// current one.
    /// </summary>
    public void SendPlaytime(float playtime) => Client.SendPlayerPlaytime(Now, LeagueModule.instance.CurLeagueNum, playtime);

    /// <summary>
    /// Takes the claim apart into plain fields: id, order and required playtime from the static
    /// data, then type, id and quantity from the reward. The type is sent as text, so a change of
    /// that text changes the reported data.
    /// </summary>
    public void SendRewardClaimed(IIdleRewardData idleReward) =>
        Client.SendPlaytimeRewards(
            Now, LeagueModule.instance.CurLeagueNum, idleReward.StaticData.ID, idleReward.StaticData.Order,
            idleReward.StaticData.RequiredPlaytime, idleReward.Reward.RewardType.ToString(),
            idleReward.Reward.GetID(), idleReward.Reward.Quantity);

    public void SendLotApplied(IPurchaseLotData lotData, string source, IReadOnlyDictionary<string, string>? additionalInfo) =>
        Client.SendLotApplied(Now, lotData, source, additionalInfo);

    public void SendQuestProgressAction(IReadOnlyList<IQuestData> questsData, string action) =>
        Client.SendQuestProgressAction(Now, questsData, action);

    public void SendRateUsFeedback(string msg) => Client.SendRateUsFeedback(Now, msg);

    public void SendGemFund(Cell cell, int cellIndex, DateTime time, int secondsBeforeEnd) =>
        Client.SendGemFund(cell, cellIndex, time, secondsBeforeEnd);

    public void SendJourneyIdleChest(
        Cell cell, int cellIndex, IReadOnlyDictionary<string, int> rewardInfo, bool fastRewardClaim, DateTime time) =>
        Client.SendJourneyIdleChest(cell, cellIndex, rewardInfo, fastRewardClaim, time);

    public void SendJourneyProgress(
        Cell cell, int cellIndex, string action, bool trophiesActive, bool trophiesPremiumActive, DateTime time) =>
        Client.SendJourneyProgress(cell, cellIndex, action, trophiesActive, trophiesPremiumActive, time);

    public void SendRankUp(DateTime time, int newRank) => Client.SendRankUp(time, newRank);

    /// <summary>
    /// Comes after each event that the conversion adapter accepts, so the same value can arrive
    /// several times in a row.
    /// </summary>
    public void SendSkanConversionData(int conversionValue) => Client.SendConversionValue(conversionValue);

    public void SendSkanConversionData(int conversionValue, string currency, float price) =>
        Client.SendConversionValue(conversionValue, currency, price);

    /// <summary>
    /// Goes by the mode's type and not its id, so tutorials with different ids all count.
    /// </summary>
    private static bool IsTutorial(IModeDataProvider mode) => mode.modeType == ModeType.Tutorial;
}
