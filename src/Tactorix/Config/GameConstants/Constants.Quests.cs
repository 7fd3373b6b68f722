using Tactorix.Meta.Quests;
using static Tactorix.Config.GameConstants.ConstantRules;

namespace Tactorix.Config.GameConstants;

/// <summary>Quests, missions, visits, tutorial and newbie flow.</summary>
public sealed partial class Constants
{
    public static bool quest_progress_notif_unlocked => Current.Kept("quest_progress_notif_unlock", Unlock).IsUnlocked();

    /// <summary>"hour:minute"; the date is meaningless.</summary>
    public UpdateQuestsTime DailyQuestsUpdateTime => Kept("daily_quest_update", text => UpdateTime("0", text));

    /// <summary>"day,hour:minute", days from Monday = 0.</summary>
    public UpdateQuestsTime WeeklyQuestsUpdateTime =>
        Kept("weekly_quest_update", text => UpdateTime(text.Split(',')[0], text.Split(',')[1]));

    /// <summary>The order of quests in their window.</summary>
    public static List<QuestType> QuestTypesPriority =>
        Current.Kept("quest_types_priority", text => QuestUtils.GetQuestTypesByString(text, ','));

    /// <summary>The times of day at which missions refresh, earliest first.</summary>
    public static List<TimeSpan> missionUpdateTime => Current.Kept("missions_refresh_time", SortedSpans);

    /// <summary>The time of day from which a visit counts for the next day.</summary>
    public static TimeSpan visit_game_refresh_time => Current.Kept("visit_game_time", Span);

    /// <summary>Minutes from <see cref="visit_game_refresh_time"/> to the end of that day.</summary>
    public static float visit_game_refresh_offset_in_minutes => (float)(TimeSpan.FromDays(1) - visit_game_refresh_time).TotalMinutes;

    /// <summary>Whether the main tutorial counts as completed.</summary>
    public static bool LastMainTutorial => Current.Kept("last_main_tutorial", Unlock).IsUnlocked();

    /// <summary>"step:text" pairs of the newbie bar on the result screen.</summary>
    public static string NewbieTutorialSteps => ForGood("newbie_tutorial_steps", Text);

    public static int NewbieTutorialStepsCount => NewbieTutorialSteps.Count(c => c == ',') + 1;

    public static bool newbie_bar_active => instance?.Kept("newbie_bar_active", Bool) ?? false;

    /// <summary>Whether the newbie flow opens ranked play, instead of a number of casual games.</summary>
    public static bool use_newbie_flow => instance?.Made(
        () => ConstValues.TryGetValue("use_newbie_flow", out var text) && bool.TryParse(text, out var use) && use) ?? false;

    /// <summary>The arena that the tutorial gives.</summary>
    public static string tutorial_reward_arena_id => ForGood("tutorial_reward_arena_id", Text, IsEmpty);

    public static int max_rank_for_new_player => ForGood("max_rank_for_new_player", Int, value => value == -1);

    private static UpdateQuestsTime UpdateTime(string day, string time)
    {
        var parts = time.Split(':');
        var at = new TimeOnly(Int(parts[0]), Int(parts[1])); // refuses a time that no day has
        return new UpdateQuestsTime(Int(day), at.Hour, at.Minute);
    }

    private static List<TimeSpan> SortedSpans(string text) =>
        [.. text.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(Span).Order()];
}
