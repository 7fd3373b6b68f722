/*
 * Fetches the number that a numeric condition is compared with, from the service that keeps it.
 * IsUnlocked() falls back to CurrentValue for the types it doesn't decide itself, and passes the
 * result to IsUnlocked(float), where the comparison is made. A missing service travels through the
 * ?. chains as null, which counts as not met for min and max types alike. A new numeric type
 * therefore needs a branch here and one in IsUnlocked(float).
 */
using Tactorix.Battle.Data.Modes;
using Tactorix.Config.Currencies;
using Tactorix.Economy.Rewards;
using Tactorix.Events.BattlePass;
using Tactorix.Journey;
using Tactorix.Meta.Quests;
using Tactorix.Meta.Tutorial;
using Tactorix.Net;
using Tactorix.Player;
using static Tactorix.Config.Unlocks.UnlockType;

namespace Tactorix.Config.Unlocks;

public sealed partial class UnlockData
{
    /// <summary>The player's current value, for types that compare numbers. Null while the service that has it is missing.</summary>
    private float? CurrentValue => unlockType switch
    {
        min_total_payment or max_total_payment => (float?)Payments?.GetTotalPayments,
        min_best_payment or max_best_payment => (float?)Payments?.GetMaxPayment,
        min_avg_payment or max_avg_payment => (float?)Payments?.AvgPayment,
        min_best_avg_payment or max_best_avg_payment => (float?)Payments?.MaxAvgPayment,
        min_last_payment or max_last_payment => Payments?.LastPaymentDays,
        min_league or max_league => Player?.CurLeagueNum,
        min_best_league or max_best_league => Player?.MaxReachedLeagueEver,
        min_sector or max_sector => Campaign?.CurrentCell.Sector,
        min_island or max_island => Campaign?.CurrentCell.Island,
        min_journey_boss_count or max_journey_boss_count => Campaign?.BeatenCount,
        min_account_lifetime or max_account_lifetime => AccountMinutes,
        min_gems or max_gems => Player?.GetResourceCount(ResourceType.gems),
        min_mode_games_played or max_mode_games_played => Player?.GetMatchesPlayed((ModeType)(int)additionalUnlockValue),
        min_casual_and_tutor_games_played => Player?.GetMatchesPlayed(ModeType.Casual) + Player?.GetMatchesPlayed(ModeType.Tutorial),
        game_rated => Player is { } player ? player.GameIsRated ? 1 : 0 : null,
        have_quest => Quests is { } quests ? quests.CurrentQuests.Any(quest => quest.Id == (int)unlockValue) ? unlockValue : 0 : null,
        offline_for_days => (float?)(Quests?.LastGameEnter - Quests?.PrevLastGameEnter)?.TotalDays,
        has_battlepass_id => CurrentBattlePass?.GetData().ID,
        min_battlepass_step or max_battlepass_step => BattlePassUser?.battlePassLevel,
        min_battlepass_lifetime or max_battlepass_lifetime => (float?)(DateTimeModule.ServerNow - BattlePassUser?.startTime)?.TotalMinutes,
        min_newbieflow_step or max_newbieflow_step => Locator.GetService<INewbieFlowModule>()?.GetCurrentNewbieFlowStep(),
        _ => null,
    };

    private static IPlayerProgress? Player => Locator.GetService<IPlayerProgress>();

    private static IPaymentStatistics? Payments => Locator.GetService<IPaymentStatistics>();

    private static IJourneyModule? Campaign => Locator.GetService<IJourneyModule>();

    /// <summary>
    /// For have_quest the answer is coded as a number: a condition with value 12 yields 12 while
    /// quest 12 is among the current ones, else 0, and is then compared with 12 again.
    /// </summary>
    private static IQuestModule? Quests => Locator.GetService<IQuestModule>();

    /// <summary>
    /// Require is used because a current pass can only have come from a controller that was found.
    /// </summary>
    private static IBattlePassUserData? BattlePassUser =>
        CurrentBattlePass == null ? null : Locator.Require<IBattlePassController>().GetUserData();

    /// <summary>
    /// Minutes since the profile was created, by server time. Null without the profile service,
    /// which leaves the condition unmet, while TimeLeft then counts the age as 0.
    /// </summary>
    private static float? AccountMinutes =>
        (float?)(DateTimeModule.ServerNow - Locator.GetService<IProfileFacts>()?.CreatedProfileDatetime)?.TotalMinutes;
}
