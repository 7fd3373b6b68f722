/*
 * Feeds the window's recycling list with the entries of the open section and keeps their timers.
 * The entries in _miniEventEntities are the source: the list asks for their count and has SetCell
 * turn each into a tab for a news article, an event or a group of offers. FillList rebuilds and
 * animates the tabs before a page is opened, while RefreshPageList rebuilds them quietly under the
 * open page. Timers report back through OnEnd and OnRefresh. Timers must be cleared before the
 * entries are replaced, because their ids are taken from those entries.
 */
using System.Collections;
using System.Globalization;
using Tactorix.Config.Texts;
using Tactorix.Economy.Offers.Views;
using Tactorix.Events.MiniEvents;
using Tactorix.Events.News;
using Tactorix.Events.Timers;

namespace Tactorix.Events.Views;

// The entries of the open section.
public sealed partial class MiniEventsMainWindow : IRecyclingSource, ITimerListener
{
    /// <summary>
    /// The offers' controller holds this same instance, and page openers are handed it too, so it
    /// has to be cleared and refilled, never replaced by a new list.
    /// </summary>
    private readonly List<MiniEventPageButton> _activeEventButtons = [];

    // From the blueprint.
    private float _leftTabsDelay = 0.05f;
    private RecyclingList _recyclableScrollRect = null!;

    private List<MiniEventData> _eventPages = [];
    private List<MiniEventEntity> _miniEventEntities = [];
    private Routine? _animateButtonsCoroutine;

    /// <summary>Those in view, from top to bottom.</summary>
    public IReadOnlyList<MiniEventPageButton> Tabs => _activeEventButtons;

    public int GetItemCount() => _miniEventEntities.Count;

    public void SetCell(SceneNode cell, int index, bool isInit)
    {
        if (cell is not MiniEventPageButton tab)
            return;
        // The order matters: an article is event data as well, so the second case would take it if
        // it came first. What has no event data is a group of offers.
        switch (_miniEventEntities[index])
        {
            case { MiniEventData: NewsArticleData article }:
                tab.Initialize(article, null, null, _services!.MiniEventIconsPreset);
                // The short date is written the way of the game's current language, not of the
                // device.
                tab.OverrideTimerText(article.NewsArticleConfigData.StartDate.ToString(
                    "d", CultureInfo.GetCultureInfo(Localization.GetShortNameByLanguage(Localization.instance.currentLanguage))));
                tab.SetOnClickEvent(() =>
                    _miniEventsOpenPageService.OpenNewsArticle(tab, article, News!, _activeEventButtons, EnableSuperBundle, _shown));
                break;
            case { MiniEventData: { } running }:
                SetEventCell(tab, running);
                break;
            case var offers:
                SetOfferCell(tab, offers.BundleGroupData!);
                break;
        }
        _shown.Follow(tab);
        // A cell that is reused for another entry is already in the list; adding it again would
        // show it twice among the tabs.
        if (isInit)
            _activeEventButtons.Add(tab);
    }

    /// <summary>Rebuilds the list; the open page stays.</summary>
    public void RefreshPageList()
    {
        if (_currentSectionButton == null || _currentSectionButton.SectionType == MiniEventsOpenPageService.NewsSection)
            return;
        // Before CollectEntries, or the timer of an event that has just dropped out of the entries
        // could no longer be found by its id.
        ClearTabTimers();
        CollectEntries(_currentSectionButton.SectionType);
        _recyclableScrollRect.Rebuild(_activeEventButtons.Clear);
    }

    /// <summary>An event is over. That may be found while the list is being filled, so the window turns to it afterwards.</summary>
    public void OnEnd(string id)
    {
        // Ids that aren't plain digits are ignored. The timers registered in SetEventCell use the
        // event's number alone.
        if (int.TryParse(id, NumberStyles.None, CultureInfo.InvariantCulture, out var eventId))
            Initializer.WaitForOneFrame(() => RemoveEnded(eventId));
    }

    /// <summary>The lots of an event are due to be renewed.</summary>
    public void OnRefresh(string id, DateTime refreshTime)
    {
        // Expects exactly a kind, an underscore and a number. Anything else is ignored, as is an
        // event of that kind that isn't known.
        if (id.Split('_') is not [var kindName, var idText] || !Enum.TryParse<MiniEventType>(kindName, ignoreCase: true, out var kind)
            || !int.TryParse(idText, NumberStyles.None, CultureInfo.InvariantCulture, out var eventId)
            || !Events.HasEventWithCurrentId(kind, eventId))
            return;
        Events.RefreshEvent(kind, eventId, refreshTime);
        _shown.Page.Live()?.RefreshPage();
    }

    private void RemoveEnded(int eventId)
    {
        // A frame has passed, so the window may be destroyed or closed by now, or the entry
        // already gone, for instance when the same end was reported twice.
        if (this == null || !isShown || !_miniEventEntities.Exists(entry => entry.MiniEventData?.Id == eventId))
            return;
        // Section and selection are read before the activity is finished and the window
        // initialized again, as both steps may change them.
        var section = _currentSectionButton.Live()?.SectionType ?? "";
        var isSelected = _shown.Id == eventId;
        Events.FinishActivity?.Invoke();
        if (isSelected)
        {
            UpdateCurrentPage();
            return;
        }
        Initialize();
        OpenCurrentSection(section);
        _miniEventsOpenPageService.AnimateSectionButtons();
    }

    private static string TabTimerId(MiniEventData running) => running.Id.ToString(CultureInfo.InvariantCulture);

    private void SetEventCell(MiniEventPageButton tab, MiniEventData running)
    {
        var (timers, id) = (_services!.TimerModel, TabTimerId(running));
        // A cell can be set many times for one event, so the old listener goes first. An event
        // without an end gets no listener, and its tab no timer.
        timers.UnregisterTimerListener(id);
        var end = running.HasTimer ? MiniEventsOpenPageService.EndOf(Events, running.Action_ID) : null;
        if (end != null)
            timers.RegisterTimerListener(id, new TimerBuilder(end.Value).Build(), this);
        tab.Initialize(running, timers, end == null ? null : new TimerBuilder(end.Value).Build(), _services.MiniEventIconsPreset);
        tab.SetOnClickEvent(() =>
        {
            // Event pages and offer pages are kept apart, so the offers have to be put away before
            // an event's page opens.
            ClearOfferPage();
            _miniEventsOpenPageService.OpenMiniEvent(
                tab, running, _miniEventEntities, _activeEventButtons, EnableSuperBundle, RefreshPageList, _shown);
        });
    }

    private void FillList(Action onFilled) => _recyclableScrollRect.Rebuild(_activeEventButtons.Clear, () =>
    {
        // An earlier run may still be going through tabs that have now been refilled. onFilled
        // runs last, when the tabs exist and can be searched.
        StopRoutine(_animateButtonsCoroutine);
        _animateButtonsCoroutine = RunRoutine(AnimateLeftTabs());
        onFilled();
    });

    private void ClearTimers()
    {
        // Nothing can have been registered before the services are set.
        if (_services == null)
            return;
        ClearTabTimers();
        _miniEventsOpenPageService.ClearTimerPage(_miniEventEntities);
    }

    private void ClearTabTimers()
    {
        // Groups of offers have no event data, and OfType drops those nulls.
        foreach (var running in _miniEventEntities.Select(entry => entry.MiniEventData).OfType<MiniEventData>())
            _services!.TimerModel.UnregisterTimerListener(TabTimerId(running));
    }

    private void OpenCurrentEvent(int eventId, string bundleGroupType)
    {
        if (this == null || HasOpenPage)
            return; // the player was quicker
        // Takes the first that exists: the wanted event, the wanted group of offers, the marked
        // tab with the lowest order, then simply the first tab. An empty list opens nothing.
        Open(_activeEventButtons.Find(tab => tab.DataId == eventId && tab.ButtonData is MiniEventData).Live()
            ?? _activeEventButtons.Find(tab => tab.ButtonData is BundleButtonData offers
                && offers.BundleGroupData.Any(group => group.StaticData.Type == bundleGroupType)).Live()
            ?? _activeEventButtons.Where(tab => tab.PimpIsShown).MinBy(tab => tab.Order).Live()
            ?? _activeEventButtons.FirstOrDefault());
    }

    private void Open(MiniEventPageButton? tab) => tab.Live()?.ForceToOpen(_recyclableScrollRect);

    private IEnumerator AnimateLeftTabs()
    {
        // A copy, because the list may be cleared and refilled during the waits, which would break
        // the loop. For the same reason each tab is checked again before it is shown.
        var tabs = _activeEventButtons.ToList();
        tabs.ForEach(tab => tab.PrepareForShowAnimation());
        foreach (var tab in tabs)
        {
            tab.Live()?.AnimateShow();
            yield return Wait.Seconds(_leftTabsDelay);
        }
        _animateButtonsCoroutine = null;
    }
}
