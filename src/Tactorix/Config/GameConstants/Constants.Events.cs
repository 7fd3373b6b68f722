using Tactorix.Config.Unlocks;
using static Tactorix.Config.GameConstants.ConstantRules;

namespace Tactorix.Config.GameConstants;

/// <summary>Live events, news, activities, idle rewards and the battle pass.</summary>
public sealed partial class Constants
{
    public static bool events_window_unlocked => Current.Kept("events_window_show_lock", Unlock).IsUnlocked();

    public static bool activities_unlocked => Current.Kept("events_window_show_lock", Unlock).IsUnlocked();

    /// <summary>Seconds after which the activity chains are fetched again.</summary>
    public static int activities_update_time => Current.Kept("activities_update_time", Int, IsZero);

    public static List<IUnlockData> push_news_lock => Current.Kept("push_news_lock", UnlockList);

    /// <summary>Seconds between two refreshes of the news.</summary>
    public static int NewsRefreshRate => Current.Kept("news_refresh_rate", text => MyUtil.SafeParseInt(text, 298), IsNegative);

    public static int MaxNewsCount => instance == null ? 10 : Int(ForGood("news_max_shown", Text));

    public int MinMinutesToEventFinish => Kept("min_minutes_to_event_finish", Int, IsZero);

    /// <summary>The order of the event window's group buttons.</summary>
    public static List<string> minievents_window_pages_seq => ForGood("minievents_window_pages_seq", Strings);

    public string exchange_rewards_icon => Kept("exchange_rewards_icon", Text, IsEmpty);

    public int ExchangeCodeCharacterLimit => Kept("exchange_code_character_limit", IntOr0, IsNegative);

    public static TimeSpan IdleRewardsRefreshTime => Current.Kept("idle_rewards_refresh_time", Span);

    /// <summary>How often in one session the premium window may show itself.</summary>
    public static int BattlePassMaxWindowPushPerSession => Current.Kept("battlepass_max_window_push_per_session", Int, IsZero);

    public static bool BattlePassPushWindowUnlock => Current.Kept("battlepass_push_window_unlock", Unlock).IsUnlocked();

    /// <summary>How many past results the battle pass rotation remembers.</summary>
    public int BattlePassQueueSize => Kept("battlepass_queue_size", Int);
}
