/*
 * Converts the client's technical settings from table text and caches each result under its
 * accessor's name. Accessors built on ForGood keep their first accepted result for the whole
 * process, and those built on Kept hold it in the newest object. Some return a fixed default while
 * there is no object or no loaded table; the others throw when no object exists and nothing is
 * cached for them. Once the table is consulted, a missing key throws, except where the accessor
 * checks for the key first.
 */
using static Tactorix.Config.GameConstants.ConstantRules;

namespace Tactorix.Config.GameConstants;

public sealed partial class InfraConstants
{
    /// <summary>
    /// Inited has to come first, because reading ConstValues without an object throws. The default
    /// also covers a loaded table that lacks this key.
    /// </summary>
    public static int time_between_touches => Inited && ConstValues.ContainsKey("time_between_touches")
        ? Current.Kept("time_between_touches", Int)
        : DEFAULT_TIME_BETWEEN_TOUCHES;

    /// <summary>Errors with one of these texts are not reported.</summary>
    public static HashSet<string> client_errors_exclusion => ForGood("client_errors_exclusion", StringSet);

    /// <summary>Errors with one of these texts are reported.</summary>
    public static HashSet<string> client_errors_pattern => ForGood("client_errors_pattern", StringSet);

    public static List<string> fightFindingBestCombinationMethods => Current.Kept("fight_finding_best_combination_methods", Strings);

    /// <summary>
    /// The default applies only while no object exists. With an object whose values are not loaded,
    /// this call reads the table, unlike the accessors that test Inited.
    /// </summary>
    public static bool server_af_purchases_enable => instance?.Kept("server_af_purchases_enable", Bool) ?? false;

    public static bool assetBundlesStatisticsIsEnabled => ForGood("assets_statistics_is_enabled", Bool);

    public static int assetsStatisticsSendDelay => ForGood("assets_statistics_send_delay", Int);

    public static int AppleReciepsPortionSize => Current.Kept("apple_receips_portion_size", IntOr0);

    /// <summary>How many profile changes may wait to be sent.</summary>
    public static int update_action_count_limit => Inited ? Current.Kept("update_action_count_limit", Int) : 100;

    /// <summary>
    /// The 3 is not cached, so the table's number takes over at the first call after loading.
    /// </summary>
    public static int RetryAttemptCount => Inited ? Current.Kept("retry_request_attempts", Int) : 3;

    /// <summary>The response codes after which a request is retried; null before the table is loaded.</summary>
    public static List<int>? RetryRequestCodes => Inited ? Current.Kept("retry_request_codes", Ints) : null;

    /// <summary>Seconds.</summary>
    public static float RetryDelay => Inited ? Current.Kept("retry_request_delay", Float) : 0.5f;

    /// <summary>Minutes.</summary>
    public static int send_localization_usage_info_interval =>
        Inited ? Current.Kept("send_localization_usage_info_interval", IntOr0) : 10000;

    public static bool send_localization_usage_info => Current.Kept("send_localization_usage_info", Bool);

    /// <summary>
    /// A zero is returned but not cached, so each call converts the text again until it gives
    /// another number.
    /// </summary>
    public static int MaxCharInNickname => Current.Kept("max_char_in_nickname", Int, IsZero);

    public static int MaxCharInAsianNickname => Current.Kept("max_char_in_asian_nickname", Int, IsZero);

    public static int MinCharInNickname => Current.Kept("min_char_in_nickname", Int, IsZero);

    public static int MinCharInAsianNickname => Current.Kept("min_char_in_asian_nickname", Int, IsZero);

    /// <summary>When session pings are sent: pairs of a count and the seconds between them.</summary>
    public static string Incremental_session_interval_settings =>
        instance != null && ConstValues.ContainsKey("incremental_session_interval_settings")
            ? Current.Kept("incremental_session_interval_settings", Text, IsEmpty)
            : "0,10,60,30,600,60,3600,180";

    /// <summary>
    /// What is cached is the text, not the answer. Inited is tested at each call, so an object
    /// without values gives false even after "1" was cached.
    /// </summary>
    public static bool AndroidBackButtonLocked => Inited && ForGood("android_back_button_locked", Text) == "1";

    /// <summary>Seconds without input after which the game restarts.</summary>
    public static int inactivity_time_to_reset =>
        ForGood("inactivity_time_to_reset", text => MyUtil.SafeParseInt(text, -1), value => value == -2);

    public static bool CheckProcessedTransactions => Current.Kept("check_processed_transactions", BoolOr1);

    public static bool UseTimeConstrainForAutoRestore => Current.Kept("use_time_constrain_for_auto_restore", BoolOr1);

    public static int PurchaseAutoRestoreTime => Current.Kept("purchase_auto_restore_time", IntOr0);

    /// <summary>The platforms on which the player must accept the terms of use.</summary>
    public static List<PlatformKind> platforms_for_gdpr => Current.Kept("platforms_for_gdpr", Enums<PlatformKind>);

    public static int MatchReconnectCount => Current.Kept("reconnect_retry_count", Int);

    public static float send_logs_if_battle_didnt_start_after_seconds => ForGood("send_logs_if_battle_didnt_start_after_seconds", Float);

    public static int IdleRewardsLocalTimeUpdateInterval => Current.Kept("idle_rewards_local_update_interval", Int);

    public static int IdleRewardsServerTimeUpdateInterval => Current.Kept("idle_rewards_server_update_interval", Int);

    public static float endFightPhaseDelay => Current.Kept("end_fight_phase_delay", Float);

    public static int retry_active_match_time_sec => Current.Kept("retry_active_match_time_sec", text => MyUtil.SafeParseInt(text, 60));

    public static int retry_daily_bonus_time_sec => Current.Kept("retry_daily_bonus_time_sec", text => MyUtil.SafeParseInt(text, 60));

    public static bool ws_enable_requests_queue_resolver => instance?.Kept("ws_enable_requests_queue_resolver", Bool) ?? false;

    public static bool ws_ping_to_server_is_enabled => instance?.Kept("ws_ping_to_server_is_enabled", Bool) ?? false;

    /// <summary>
    /// The 5 stands in only until an object exists; after that a missing key throws instead of
    /// giving 5.
    /// </summary>
    public static float ws_delay_before_first_ping => instance?.Kept("ws_delay_before_first_ping", Float) ?? 5;

    /// <summary>
    /// A -1 is returned but not kept, so a later table can still supply the number. If the first
    /// table gives -1 and the next gives 7, callers get -1, then 7, and 7 stays for the process
    /// even if a third table says 9.
    /// </summary>
    public static int PeriodicalQuestShelfLife => ForGood("quest_shelf_life_time", Int, value => value == -1);
}
