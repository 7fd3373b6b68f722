using static Tactorix.Config.GameConstants.ConstantRules;

namespace Tactorix.Config.GameConstants;

/// <summary>
/// Requests, matches over the network, maintenance, notifications and diagnostics. Thirteen constants, here and among the names, are also
/// in <see cref="InfraConstants"/>: they are written in that table only, and the content compiler copies them.
/// </summary>
public sealed partial class Constants
{
    public static int RetryAttemptCount => Inited ? Current.Kept("retry_request_attempts", Int) : 3;

    public static List<int>? RetryRequestCodes => Inited ? Current.Kept("retry_request_codes", Ints) : null;

    public static float RetryDelay => Inited ? Current.Kept("retry_request_delay", Float) : 0.5f;

    public static bool ReconnectOnIntegrityError => Current.Kept("reconnect_on_integrity_error", Bool);

    public static float ws_default_timeout => instance?.Kept("ws_default_timeout", Float) ?? 5;

    public static float ws_ping_to_server_timeout => instance?.Kept("ws_ping_to_server_timeout", Float) ?? 5;

    /// <summary>Seconds before the play button checks again for a match in progress.</summary>
    public static int retry_active_match_time_sec => Current.Kept("retry_active_match_time_sec", IntOr60);

    /// <summary>Seconds before the daily bonus is requested again.</summary>
    public static int retry_daily_bonus_time_sec => Current.Kept("retry_daily_bonus_time_sec", IntOr60);

    public static int MinutesBeforeNewMaintenanceUpdate => Current.Kept("minutes_before_new_maintenance_update", Int);

    public static int MinutesBeforeMaintenanceToLockPlay => Current.Kept("minutes_before_maintenance_to_lock_play", Int);

    public static int MinutesBeforeMaintenanceInfoEnables => Current.Kept("minutes_before_maintenance_info_enables", Int);

    /// <summary>Hours from the game's closing to its notification.</summary>
    public static int notificationSendingHours => ForGood("notification_sending_hours", Int);

    /// <summary>Hours between two reminders.</summary>
    public static int notificationPeriodLength => ForGood("notification_period_length", Int);

    public static int notificationPeriodCount => ForGood("notification_period_count", Int);

    /// <summary>Minutes from the game's closing to the first reminder.</summary>
    public static int notificationFirstDelay => ForGood("notification_first_delay", Int);

    public static HashSet<string> client_errors_pattern => ForGood("client_errors_pattern", StringSet);

    public static HashSet<string> client_errors_exclusion => ForGood("client_errors_exclusion", StringSet);

    public int assetBundlesStatisticsDataIsActualTime => Kept("asset_bundles_statistics_data_is_actual_time", Int);

    public static int guild_messages_limit => 0;

    /// <summary>Seconds between two messages of one player.</summary>
    public static int guild_message_cooldown => 100;

    private static int IntOr60(string text) => MyUtil.SafeParseInt(text, 60);
}
