using Tactorix.Config.GameConstants;
using Tactorix.Meta.Quests;

namespace Tactorix.Events;

// The orders of lists in the events' window.
public static partial class MiniEventUtils
{
    /// <summary>Orders the window's sections as the constants list them; others come last.</summary>
    public static int SelectionButtonsSortFunction(string a, string b)
    {
        var order = Constants.minievents_window_pages_seq;
        return Place(a).CompareTo(Place(b));

        int Place(string section) => order.IndexOf(section) is var place and >= 0 ? place : int.MaxValue;
    }

    /// <summary>Orders an event's quests: what is left to do first, and of that what matters most.</summary>
    public static int SortMiniEventQuests(IQuestDataMiniEvent q1, IQuestDataMiniEvent q2, List<QuestType> priorities)
    {
        var byType = CompareQuestTypePriority(q1, q2, priorities);
        if (byType != 0 && (q1.IsCollected == q2.IsCollected || !(byType < 0 ? q1 : q2).IsCollected))
            return byType;
        return FirstDifference(
            q1.IsCollected.CompareTo(q2.IsCollected),
            q2.IsCompleted.CompareTo(q1.IsCompleted),
            q2.ProgressNormalized.CompareTo(q1.ProgressNormalized),
            q1.QuestTypeValue == q2.QuestTypeValue ? QuestUtils.CompareQuestTypeModulation((IQuestData)q1, (IQuestData)q2) : 0,
            q2.Progress.CompareTo(q1.Progress),
            q1.Id.CompareTo(q2.Id));
    }

    /// <summary>Types that aren't listed come last, in no order.</summary>
    public static int CompareQuestTypePriority(IQuestDataMiniEvent q1, IQuestDataMiniEvent q2, List<QuestType> priorities) =>
        QuestUtils.CompareQuestTypePriority((IQuestData)q1, (IQuestData)q2, priorities);

    private static int FirstDifference(params ReadOnlySpan<int> comparisons)
    {
        foreach (var comparison in comparisons)
            if (comparison != 0)
                return comparison;
        return 0;
    }
}
