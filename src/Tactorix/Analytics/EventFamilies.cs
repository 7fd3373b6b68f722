/*
 * Declares the contracts between the features that report events and the handlers that deliver
 * them. Each interface covers one family, so a destination implements only what it wants: the
 * Lumetta handler takes each family but payments, the outside services only a few. An
 * implementation may leave a method empty, so a call is no promise that something is sent.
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

// The events that features report, by family. A feature takes the one it needs; MainStatisticsHandler serves them all.

public interface ITutorialStatisticsHandler
{
    void SendTutorialStep(int stepId);

    /// <summary>
    /// Not the same as the last step: Lumetta takes the steps and ignores this, while AppsFlyer and
    /// Firebase take this and ignore the steps.
    /// </summary>
    void SendTutorialComplete();
}

public interface ILeagueStatisticsHandler
{
    /// <summary>
    /// Lumetta and the outside services both leave this empty; the outside services act on
    /// SendLeagueAchieved instead.
    /// </summary>
    void ChangeLeague(bool is_league_up, int leagueId);

    void SendLeagueAchieved(int leagueId);
}

public interface IBattleStatisticHandler
{
    /// <summary>
    /// Called for both ends of a match: Lumetta turns a false isFinish into the status "start" and
    /// a true one into "finish".
    /// </summary>
    void SendPlayerMatch(
        bool isFinish, int playerPlace, string matchId, IModeDataProvider modeDataProvider, IParticipantsContainer participantsContainer,
        FameChangeData fameChangeData);

    /// <param name="winnerId">Empty for a draw.</param>
    void SendPlayerBattle(
        string battleId, string matchId, int roundId, IModeDataProvider modeDataProvider, IParticipant? player, IParticipant? opponent,
        string winnerId, DateTime startTime, bool isReconnected);

    /// <param name="requestInfo">The seconds until each response, by request. The lists are sorted in place.</param>
    void SendPlayerConnectionStats(string matchId, IReadOnlyDictionary<SocketsClientServerEvents, List<double>> requestInfo);
}

public interface ICreativeStatisticHandler
{
    void SendCreativeStats(string creativeMode, int creativeLevel, PuzzleAction action);
}

public interface IBattlePassStatisticHandler
{
    void SendBattlePassProgress(
        IBattlePass battlePass, ProfileUpdateData updateData, DateTime startTime, int delta, int newProgress, int currentLeague);

    void SendBattlePassWindowOpened(IBattlePass battlePass, DateTime startTime, int league);

    void SendBattlePassBuyLevels(
        IBattlePass battlePass, DateTime startTime, ResourceType spendResource, int spendCount, int levelCount, int league);
}

public interface ITechnicalStatisticHandler
{
    /// <param name="gameLoadTime">Seconds.</param>
    void SendGameLoadTime(float gameLoadTime);
}

public interface IBundleStatisticHandler
{
    /// <param name="source">The name of the window that shows the offer.</param>
    void SendBundleShown(IBundleData bundleData, string source);
}

public interface IIdleRewardStatisticsHandler
{
    /// <summary>
    /// The league isn't passed; Lumetta reads the current one when the event arrives.
    /// </summary>
    void SendPlaytime(float playtime);

    void SendRewardClaimed(IIdleRewardData idleReward);
}

public interface ILotStatisticsHandler
{
    void SendLotApplied(IPurchaseLotData lotData, string source, IReadOnlyDictionary<string, string>? additionalInfo);
}

/// <summary>
/// Implemented by the Firebase handler, which may hold an event back until it is ready, so a return
/// doesn't mean that it was sent.
/// </summary>
public interface IPaymentStatisticHandler
{
    void SendEventEcommercePurchaseEvent(string currency, float amount, string transactionId, string lotId);
}

public interface IQuestStatisticHandler
{
    /// <param name="action">"QuestCreated", "QuestCompleted" or "QuestCollected".</param>
    void SendQuestProgressAction(IReadOnlyList<IQuestData> questsData, string action);
}

public interface IRateUsStatisticsHandler
{
    void SendRateUsFeedback(string msg);
}

/// <summary>
/// Each event carries the caller's own time, which Lumetta hands on as it is instead of adding the
/// server's.
/// </summary>
public interface IJourneyStatisticsHandler
{
    void SendGemFund(Cell cell, int cellIndex, DateTime time, int secondsBeforeEnd);

    void SendJourneyIdleChest(Cell cell, int cellIndex, IReadOnlyDictionary<string, int> rewardInfo, bool fastRewardClaim, DateTime time);

    void SendJourneyProgress(Cell cell, int cellIndex, string action, bool trophiesActive, bool trophiesPremiumActive, DateTime time);
}

public interface IRankUpStatisticHandler
{
    void SendRankUp(DateTime time, int newRank);
}

public interface ISkanConversionDataStatisticHandler
{
    /// <summary>
    /// For an event without a price; the overload adds the money of a purchase. The conversion
    /// adapter calls either one before it stores the value, so the holder still has the old one
    /// during the call.
    /// </summary>
    void SendSkanConversionData(int conversionValue);

    void SendSkanConversionData(int conversionValue, string currency, float price);
}
