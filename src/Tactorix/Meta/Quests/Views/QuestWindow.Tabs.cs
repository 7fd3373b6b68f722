/*
 * Decides which tabs the quest window has, and keeps their clicks, attention dots and countdowns
 * up to date. UpdateTabList fills _sectionButtons, and the dots and the entry animation work from
 * that collection, so it has to run before them. Its order is the order in which the tabs appear.
 */
using System.Collections;

namespace Tactorix.Meta.Quests.Views;

// The column of tabs.
public sealed partial class QuestWindow
{
    private readonly OrderedDictionary<QuestMetatype, QuestSectionButton> _sectionButtons = [];

    // From the blueprint.
    private QuestSectionButton battlePassButton = null!;
    private QuestSectionButton dailyQuestButton = null!;
    private QuestSectionButton weeklyQuestButton = null!;
    private QuestSectionButton epicQuestButton = null!;
    private float sectionTabsAnimationDelay = 0.03f;

    private Routine? _tabsEntry;

    /// <summary>
    /// A quest tab gets its dot for a completed quest or for a chest that is completed but not yet
    /// collected. The battle pass decides for itself, and without its service there is no dot.
    /// </summary>
    public void UpdatePimps()
    {
        foreach (var (metatype, tab) in _sectionButtons)
            tab.SetPimp(metatype == QuestMetatype.BattlePass
                ? BattlePasses?.NeedsPimp() == true
                : Quests.CompletedCount(metatype) > 0
                    || Quests.GetQuestChestsController()
                        .GetQuestChests(metatype)
                        .Exists(chest => chest is { IsCompleted: true, IsCollected: false }));
    }

    /// <summary>
    /// 23 hours take the first form. Exactly 24 hours make TotalDays 1 and take the second.
    /// </summary>
    private static string TimerText(TimeSpan left) =>
        left.TotalDays < 1
            ? DateTimeModule.TimeSpanToString(left, hideHours: true)
            : DateTimeModule.GetTimeBetween(left, fullString: false, withSeconds: true);

    /// <summary>With each show, since a battle pass may have begun or ended since the window was made.</summary>
    private void UpdateTabList()
    {
        _sectionButtons.Clear();
        // Without a current pass the button stays out of the collection, so AnimateTabs won't
        // switch it on again.
        battlePassButton.Owner.SetActive(false);
        if (BattlePasses?.GetCurrentBattlePass() != null)
            _sectionButtons.Add(QuestMetatype.BattlePass, battlePassButton);
        _sectionButtons.Add(QuestMetatype.Daily, dailyQuestButton);
        _sectionButtons.Add(QuestMetatype.Weekly, weeklyQuestButton);
        _sectionButtons.Add(QuestMetatype.Epic, epicQuestButton);
        // Each click action keeps the metatype of its own pass through the loop.
        foreach (var (metatype, tab) in _sectionButtons)
            tab.SetOnClickAction(() => ShowState(metatype));
    }

    /// <summary>
    /// UpdateTabList must not run while this routine waits between tabs, because a change to the
    /// collection makes the loop throw.
    /// </summary>
    private IEnumerator AnimateTabs()
    {
        foreach (var tab in _sectionButtons.Values)
            tab.Owner.SetActive(false);
        // The same delay as in AnimateRows, so tabs and rows begin to appear after an equal wait.
        yield return Wait.Seconds(delayBeforeQuestItems);
        foreach (var tab in _sectionButtons.Values)
        {
            tab.Owner.SetActive(true);
            tab.PlayShowAnimation();
            yield return Wait.Seconds(sectionTabsAnimationDelay);
        }
    }

    private void OnDailyTick(TimeSpan left) => dailyQuestButton.UpdateTimer(TimerText(left));

    private void OnWeeklyTick(TimeSpan left) => weeklyQuestButton.UpdateTimer(TimerText(left));
}
