/*
 * Gives league, ranking and rating-prompt values, converted from table text when first read. The
 * league and notification values stay in the process-wide cache, so a new table does not change
 * them, while the rate-us values and ranking locks belong to the current object and are made anew
 * with the next one. Both ranking methods look up the same dictionary, so a lock's state and its
 * text come from one parsed lock.
 */
using Tactorix.Config.Unlocks;
using Tactorix.Net;
using static Tactorix.Config.GameConstants.ConstantRules;

namespace Tactorix.Config.GameConstants;

/// <summary>Leagues, rankings and the rate-us window.</summary>
public sealed partial class Constants
{
    /// <summary>
    /// A result of -1 is returned but not cached, so the next call looks the key up again.
    /// </summary>
    public static int leagueStepsCount => ForGood("league_steps_count", text => MyUtil.SafeParseInt(text, 5), value => value == -1);

    public static int seasonEndWarningTime => ForGood("season_end_warning_time", Int, value => value == -1);

    /// <summary>"type:value".</summary>
    public static UnlockData accept_notif_window_league_lock => ForGood("accept_notif_window_lock", UnlockDataUtils.ParseUnlock);

    public static int accept_notif_window_days => 3;

    /// <summary>
    /// A ranking without an entry and one with an empty lock text both yield null here, and null
    /// counts as unlocked.
    /// </summary>
    public static bool IsRankingUnlocked(RankingType type) => RankingUnlocks.GetValueOrDefault(type)?.IsUnlocked() ?? true;

    /// <summary>Empty for a ranking that has no lock.</summary>
    public static string GetRankingLockText(RankingType type) => RankingUnlocks.GetValueOrDefault(type)?.GetDescription(false) ?? "";

    public List<IUnlockData> rateus_unlock => Kept("rateus_unlock", UnlockList);

    public bool WindowCanBeShown => UnlockDataUtils.Unlocked(rateus_unlock);

    /// <summary>Seconds before the prompt is shown again.</summary>
    public int rateus_time_new_attempt => Kept("rateus_time_new_attempt", IntOr0);

    /// <summary>Seconds before the prompt is shown again after a rating.</summary>
    public int rateus_time_after_feedback => Kept("rateus_time_after_feedback", IntOr0);

    /// <summary>
    /// Both keys must be in the table: a missing one throws, nothing is cached, and the next query
    /// fails again, whichever ranking it asks about.
    /// </summary>
    private static Dictionary<RankingType, UnlockData?> RankingUnlocks => Current.Made(() => new Dictionary<RankingType, UnlockData?>
    {
        [RankingType.PvpCountry] = RankingUnlock(ConstValues["country_ratings_unlock"]),
        [RankingType.PvpFriends] = RankingUnlock(ConstValues["friends_ratings_unlock"]),
    });

    private static UnlockData? RankingUnlock(string text) => text.Length == 0 ? null : new UnlockData(text);
}
