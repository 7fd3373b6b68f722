/*
 * Decides which section tabs exist and fills the list when one is opened. Tabs come from the group
 * types of the running events, with a redeem tab if there are none and a news tab at the end if
 * there are articles. A click goes through TryOpenEventsSection to OpenCurrentSection, or to
 * OpenNewsSection for the news. Both follow one order: clear the timers and the page, select the
 * tab, collect the entries, fill the list, and only then open an entry. The chosen tab in
 * _currentSectionButton and the collected entries are shared with the rest of the window.
 */
using Tactorix.Events.MiniEvents;
using Tactorix.Events.MiniEvents.Tables;

namespace Tactorix.Events.Views;

// The sections: one for each group of events, and one for the news.
public sealed partial class MiniEventsMainWindow
{
    private const string RedeemSection = "redeem"; // when no event runs
    private const string UsualEventsSectionButtonIconId = "i_minievent_u";
    private const string NewsSectionButtonIconId = "i_news";
    private const string NewsSectionButtonLocalization = "#me_newsicon";

    public IReadOnlyList<MiniEventSectionButton> Sections => _miniEventsOpenPageService.GetActiveSectionButtons();

    /// <summary>Those that run now.</summary>
    private IEnumerable<MiniEventData> AllEvents =>
    [
        .. Events.ActiveQuestDatas.Values, .. Events.ActiveShopDatas.Values, .. Events.ActiveChainDatas.Values,
        .. Events.ActiveRouletteDatas.Values, .. _services!.ModulesController.AllModules.SelectMany(module => module.Events.Values),
    ];

    private List<MiniEventData> GetEventsData(string group) =>
        [.. AllEvents.Where(running => running.MiniEventConfigData.GroupType == group)];

    private List<string> GetEventGroupTypes()
    {
        var groups = AllEvents.Select(running => running.MiniEventConfigData.GroupType).Distinct().ToList();
        // Tabs are laid out in this order and OpenCurrentSection compares them in it, so the
        // sorting has to give the same result each time.
        groups.Sort(MiniEventUtils.SelectionButtonsSortFunction);
        return groups;
    }

    /// <summary>
    /// Events without an action id are left out, as offers are looked up by activity; several
    /// events may share one.
    /// </summary>
    private static List<string> MiniEventTypeActionIDs(IEnumerable<MiniEventData> events) =>
        [.. events.Select(running => running.Action_ID).Where(id => id.Length > 0).Distinct()];

    private void InitializeSectionButtons()
    {
        var groups = GetEventGroupTypes();
        var hasNews = News is { ActiveNewsArticles.Count: > 0 };
        // There is at least one tab for events. No groups and news give two tabs, redeem at 0 and
        // news at 1; three groups and news give four, with news at 3.
        _miniEventsOpenPageService.SetSectionButtonsCount(Math.Max(1, groups.Count) + (hasNews ? 1 : 0));
        var tabs = _miniEventsOpenPageService.GetSectionButtons();
        foreach (var (i, group) in groups.Index())
            Set(
                tabs[i], "#minievent_selection_button_" + group,
                Events.HasAnyPimps(group) || HasNewOffers(MiniEventTypeActionIDs(GetEventsData(group))), group, group);
        if (groups.Count == 0)
            Set(tabs[0], "#minievent_selection_button_redeem", showPimp: false, UsualEventsSectionButtonIconId, RedeemSection);
        if (!hasNews)
            return;
        // The same sum as in the count above, without the news itself, so the two must change
        // together.
        var news = tabs[Math.Max(1, groups.Count)];
        Set(news, NewsSectionButtonLocalization, News!.HasAnyPimps(), NewsSectionButtonIconId, MiniEventsOpenPageService.NewsSection);
        // After Set, which has given the tab the handler of the event sections; the news needs no
        // refresh of the activities.
        news.SetOnClickEvent(() => OpenNewsSection(0));
    }

    private void Set(MiniEventSectionButton tab, string title, bool showPimp, string icon, string section)
    {
        tab.Initialize(title, showPimp, icon, section, _services!.MiniEventIconsPreset);
        tab.SetOnClickEvent(() => TryOpenEventsSection(section));
    }

    private string FindSectionTypeForCurrentEventOrDefault(int eventId)
    {
        // Falls back in steps: the group of the wanted event, then the first section with a marked
        // event, then the first section at all.
        if (AllEvents.FirstOrDefault(running => running.Id == eventId) is { } wanted)
            return wanted.MiniEventConfigData.GroupType;
        var waiting = _miniEventsOpenPageService.GetActiveSectionButtons()
            .Find(tab => GetEventsData(tab.SectionType).Exists(running => running.ShowPimp));
        return waiting.Live()?.SectionType ?? _miniEventsOpenPageService.GetFirstSectionButtonSectionType();
    }

    /// <summary>
    /// An activity with no running event leads to the first section instead of failing.
    /// </summary>
    private string FindSectionOfActivity(string activityId) =>
        GetEventGroupTypes().Find(group => GetEventsData(group).Exists(running => running.Action_ID == activityId))
        ?? _miniEventsOpenPageService.GetFirstSectionButtonSectionType();

    private void TryOpenEventsSection(string section)
    {
        // A second tap on the open section is ignored, but only while a page is open; otherwise
        // the section is loaded again.
        if (_currentSectionButton != null && _currentSectionButton.SectionType == section && HasOpenPage)
            return;
        RefreshActivities(); // an event may have begun since the window was opened
        OpenCurrentSection(section);
    }

    /// <param name="eventId">The entry to open; -1 for one that waits for the player.</param>
    /// <param name="bundleGroupType">A group of offers to open instead.</param>
    private void OpenCurrentSection(string section, int eventId = -1, string bundleGroupType = "")
    {
        // Compares the event tabs, in order, with the groups that run now. Tabs a, b and news
        // against the single group a differ, so they are rebuilt. The redeem tab is left out, so
        // with no events both sides are empty and nothing is rebuilt.
        if (!Sections.Select(tab => tab.SectionType)
            .Except([RedeemSection, MiniEventsOpenPageService.NewsSection])
            .SequenceEqual(GetEventGroupTypes()))
            InitializeSectionButtons(); // the last event of one may be over, or the first of another may have begun
        // The asked section may have vanished with its last event. This stands before the test for
        // news, so that the replacement is tested too.
        if (_miniEventsOpenPageService.GetSectionButtonWithCurrentType(section) == null)
            section = _miniEventsOpenPageService.GetFirstSectionButtonSectionType();
        if (section == MiniEventsOpenPageService.NewsSection)
        {
            OpenNewsSection(0);
            return;
        }
        // Uses the old entries to find their timers, so it can't wait until after CollectEntries.
        ClearTimers();
        ClearCurrentPage();
        SelectSection(section);
        CollectEntries(section);
        // Opening waits for one more frame after the fill; OpenCurrentEvent checks again then,
        // because the player may have opened something meanwhile.
        FillList(() => Initializer.WaitForOneFrame(() => OpenCurrentEvent(eventId, bundleGroupType)));
    }

    private void OpenNewsSection(int newsToShow)
    {
        // Does nothing without news, or when the news is already open with a page.
        if (News is not { } news
            || (_currentSectionButton != null && _currentSectionButton.SectionType == MiniEventsOpenPageService.NewsSection && HasOpenPage))
            return;
        ClearTimers();
        ClearCurrentPage();
        SelectSection(MiniEventsOpenPageService.NewsSection);
        // Newest first, so that the fallback below, the first tab, is the latest article when
        // newsToShow matches none.
        _miniEventEntities = [.. news.ActiveNewsArticles
            .OrderByDescending(article => article.NewsArticleConfigData.StartDate)
            .Select(article => new MiniEventEntity(article))];
        FillList(() => Open(_activeEventButtons.Find(tab => tab.DataId == newsToShow).Live() ?? _activeEventButtons.FirstOrDefault()));
        news.UpdatePushExclusion();
    }

    private void SelectSection(string section)
    {
        // The old tab is switched off before the field is overwritten; afterwards nothing would
        // lead back to it. It may also have been destroyed when tabs were rebuilt.
        _currentSectionButton.Live()?.SetSelectionState(false);
        _currentSectionButton = _miniEventsOpenPageService.GetSectionButtonWithCurrentType(section);
        _currentSectionButton.Live()?.SetSelectionState(true);
    }

    /// <summary>The events that are used up come last, and codes after all others of the first section.</summary>
    private void CollectEntries(string section)
    {
        _eventPages = GetEventsData(section);
        // Tells the controller the activities first, as OfferEntries below would otherwise return
        // the groups of the section shown before.
        InitOffers(MiniEventTypeActionIDs(_eventPages));
        // Events and offers are sorted together, so a used-up entry goes below all usable ones
        // whatever its order.
        _miniEventEntities = [.. _eventPages
            .Select(running => new MiniEventEntity(running))
            .Concat(OfferEntries)
            .OrderBy(entry => entry.IsExhausted)
            .ThenBy(entry => entry.Order)];
        // Added after the sorting, so its order isn't considered. With no events running the
        // redeem section is the first, so its list still has this entry to open.
        if (section == _miniEventsOpenPageService.GetFirstSectionButtonSectionType())
            _miniEventEntities.Add(new(new MiniEventRedeemData(new MiniEventRedeemConfigData(section), null)));
    }
}
