/*
 * Offers lookups over the player's current quests and the arithmetic of quest periods. The lookups
 * ask the registered quest module each time and mostly give null or an empty list when there is
 * none. GetQuestsEndTime depends only on its arguments, and QuestRefreshHandler uses it to decide
 * when quests are renewed.
 */
using System.Diagnostics.CodeAnalysis;
using Tactorix.Config.GameConstants;

namespace Tactorix.Meta.Quests;

/// <summary>What the quests' rules and screens share.</summary>
public static partial class QuestUtils
{
    public static IQuestModule? QuestModule => Locator.GetService<IQuestModule>();

    public static IQuestData? GetQuestDataById(int id) => QuestModule?.CurrentQuests.FirstOrDefault(quest => quest.Id == id);

    /// <summary>The quest of that id and its followers, as far as the player holds them.</summary>
    public static List<IQuestData> GetQuestChainByStartingId(int id)
    {
        var chain = new List<IQuestData>();
        // Follows only the first of the next quests. The Contains test ends a loop in the data: 3
        // leading to 4 and back to 3 gives [3, 4].
        for (var quest = GetQuestDataById(id); quest != null
            && !chain.Contains(quest); quest = quest.NextQuests is [var next, ..] ? GetQuestDataById(next) : null)
            chain.Add(quest);
        return chain;
    }

    public static List<IQuestData> GetAllQuestsOfMetatype(QuestMetatype metatype) => QuestModule?.GetActiveQuestsByMetatype(metatype) ?? [];

    public static List<IQuestData> GetAllQuestsOfCategory(string category) =>
        [.. QuestModule?.CurrentQuests.Where(quest => quest.Category == category) ?? []];

    public static bool TryCreateInactiveQuest(int staticDataId, [NotNullWhen(true)] out IQuestDataMiniEvent? miniEventQuestData)
    {
        var quests = QuestModule ?? throw new InvalidOperationException("The quests have not been loaded");
        // A quest that is generated but is not a mini-event quest also counts as failure.
        miniEventQuestData = quests.TryGenerateInactiveQuestData(staticDataId, out var quest) ? quest as IQuestDataMiniEvent : null;
        return miniEventQuestData != null;
    }

    /// <summary>When the daily or weekly period ends that began at <paramref name="startTime"/>.</summary>
    public static DateTime GetQuestsEndTime(QuestMetatype metatype, DateTime startTime, IConstants constants)
    {
        var (moment, period) = metatype switch
        {
            QuestMetatype.Daily => (constants.DailyQuestsUpdateTime, 1),
            QuestMetatype.Weekly => (constants.WeeklyQuestsUpdateTime, 7),
            _ => throw new ArgumentOutOfRangeException(nameof(metatype), metatype, "Only daily and weekly quests end"),
        };
        // The update moment on the starting day. For a daily period begun at 08:00 with updates at
        // 06:00 it has already passed, so the last line adds a day.
        var end = startTime.Date + new TimeSpan(moment.hour, moment.minute, 0);
        // Steps to the configured weekday, counted from Monday = 0. A start on Wednesday with
        // updates on Monday takes five steps. The bound ends the search even if no day matches.
        for (var days = 0; metatype == QuestMetatype.Weekly && days < period
            && ToConfigDayOfWeekFormat(end.DayOfWeek) != moment.dayOfWeek; days++)
            end = end.AddDays(1);
        // A start exactly at the update moment gets a full period, not one of zero length.
        return end > startTime ? end : end.AddDays(period);
    }

    /// <summary>From Monday = 0 to Sunday = 6.</summary>
    public static int ToConfigDayOfWeekFormat(DayOfWeek dayOfWeek) =>
        Enum.IsDefined(dayOfWeek) ? ((int)dayOfWeek + 6) % 7 : throw new ArgumentOutOfRangeException(nameof(dayOfWeek));
}
