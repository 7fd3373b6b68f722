/*
 * Fills and shows the page of a chosen entry and records it in ShownEntry. OpenMiniEvent drops the
 * old timers, closes the old page, checks that the event still exists, lets InitPage set up the
 * page for its kind and hands that to ShownEntry.Open; OpenNewsArticle takes a shorter path with
 * the news page. Page objects are reused from one entry to the next. The callbacks they receive
 * lead back here, to refresh the notification dots and to reopen the section once an event is
 * exhausted. Init must run before anything is opened, as it supplies the services.
 */
using System.Globalization;
using Tactorix.Economy.Offers.Views;
using Tactorix.Events.MiniEvents;
using Tactorix.Events.News;
using Tactorix.Events.Timers;
using Tactorix.Events.Views.Roulette;

namespace Tactorix.Events.Views;

/// <summary>What the events' window shows now. The page service changes it.</summary>
public sealed class ShownEntry
{
    public MiniEventPage? Page { get; private set; }

    /// <summary>The event's or the article's; null while none is open.</summary>
    public int? Id { get; private set; }

    /// <summary>Its tab, if that is in view.</summary>
    public MiniEventPageButton? Button { get; set; }

    /// <summary>
    /// Does not close what was open before, so callers run Close first; otherwise the old page
    /// would stay active and its tab selected.
    /// </summary>
    public void Open(MiniEventPage page, MiniEventPageButton button)
    {
        Page = page;
        Id = button.DataId;
        Button = button;
        page.Owner.SetActive(true);
        page.ShowPage();
        button.SetSelectionState(true);
    }

    public void Close()
    {
        // Page and tab may be unset or already destroyed, and Live() lets both cases pass, so
        // Close may also run when nothing is open.
        Page.Live()?.Owner.SetActive(false);
        Button.Live()?.SetSelectionState(false);
        Page = null;
        Id = null;
        Button = null;
    }

    /// <summary>A tab of the list has got another entry.</summary>
    public void Follow(MiniEventPageButton button)
    {
        // The list reuses its tabs while it scrolls. Say event 7 is open and its tab is given
        // event 12: the ids differ, so Button becomes null while the page stays open. When some
        // tab is given event 7 again, it becomes Button and is marked as selected. Ids alone do
        // not decide, since Id may also be an article's: the tab must hold a MiniEventData. With
        // nothing open Id is null and matches no tab.
        if (button.DataId == Id && button.ButtonData is MiniEventData)
        {
            Button = button;
            button.SetSelectionState(true);
        }
        else if (Button == button)
        {
            Button = null;
        }
    }
}

/// <summary>Opens the page of an entry: each kind of event has its own, which is a child of the window.</summary>
public sealed partial class MiniEventsOpenPageService : SceneNode
{
    public const string NewsSection = "news";

    // From the blueprint.
    private MiniEventChainLotPage _miniEventChainLotPage = null!;
    private MiniEventShopPage _miniEventShopPage = null!;
    private MiniEventExchangeCodePage _miniEventExchangeCodePage = null!;
    private MiniEventQuestPage _miniEventQuestPage = null!;
    private MiniEventQuestChainPage _miniEventQuestChainPage = null!;
    private MiniEventRoulettePage _miniEventRoulettePage = null!;
    private MiniEventLoginBonusPage _miniEventLoginBonusPage = null!;
    private NewsPage _newsPage = null!;

    private MiniEventServices _services = null!;
    private ILoadingVisualization _loadingVisualization = null!;
    private ITimerListener _timerListener = null!;
    private Action<string>? _openEventsSection;

    private IMiniEventDataController Events => _services.MiniEventsDataController;

    private IEnumerable<MiniEventPage> Pages =>
    [
        _miniEventChainLotPage, _miniEventShopPage, _miniEventExchangeCodePage, _miniEventQuestPage,
        _miniEventQuestChainPage, _miniEventRoulettePage, _miniEventLoginBonusPage, _newsPage,
    ];

    /// <param name="timerListener">Notified when the lots of the open page are renewed.</param>
    /// <param name="openEventsSection">Reopens a section.</param>
    public void Init(MiniEventServices services, ITimerListener timerListener, Action<string> openEventsSection)
    {
        _services = services;
        _timerListener = timerListener;
        _openEventsSection = openEventsSection;
        // Checked at once, because the lot and roulette pages are handed this object later and
        // count on having it.
        _loadingVisualization = Locator.GetService<ILoadingVisualization>()
            ?? throw new InvalidOperationException("The events' pages need something to cover the screen with");
    }

    /// <param name="entries">Those of the window's list.</param>
    /// <param name="reInitPageButtons">Rebuilds the list around the open event.</param>
    public void OpenMiniEvent(
        MiniEventPageButton newPageButton, MiniEventData newEventData,
        IReadOnlyList<MiniEventEntity> entries, IReadOnlyList<MiniEventPageButton> activeEventButtons,
        Action<SuperBundleInfo> enableSuperBundle, Action reInitPageButtons, ShownEntry shown)
    {
        // Choosing the open event again leaves its page and its timer alone. To have it rebuilt,
        // Close must be called on the entry first.
        if (shown.Id == newEventData.Id)
            return;
        // Must precede InitPage, which may register a listener for the new event: the new event
        // can be among these entries, and its fresh listener would be removed too.
        ClearTimerPage(entries);
        shown.Close();
        var config = newEventData.MiniEventConfigData;
        // Recorded before update() runs below, so that the dots are refreshed with the event
        // already seen.
        if (!newEventData.IsSeen)
            Events.SetEventShown(config.EventType, newEventData.Id);
        // Comes after Close, so the section is reopened with no entry shown and can open another
        // one. The return keeps this call from then putting its own page on top.
        if (!Events.HasEventWithCurrentId(config.EventType, newEventData.Id))
        {
            _openEventsSection?.Invoke(config.GroupType); // it has ended meanwhile
            return;
        }
        // Pages keep this callback, so it looks up the section's tab on each run instead of
        // holding on to one that may since have been given another section.
        var update = () => UpdateSectionPimp(GetSectionButtonWithCurrentType(config.GroupType), activeEventButtons);
        // The page is filled before it is switched on. For a kind without a page InitPage gives
        // null; then nothing replaces the closed page and shown.Id stays null.
        if (InitPage(newEventData, enableSuperBundle, reInitPageButtons, update).Live() is { } page)
            shown.Open(page, newPageButton);
        update();
    }

    public void OpenNewsArticle(
        MiniEventPageButton miniEventButton, NewsArticleData newsData, NewsDataController news,
        IReadOnlyList<MiniEventPageButton> activeEventButtons, Action<SuperBundleInfo> enableSuperBundle, ShownEntry shown)
    {
        var update = () => UpdateSectionPimp(GetSectionButtonWithCurrentType(NewsSection), activeEventButtons);
        // For the article that is already open only the dots are refreshed; its text keeps its
        // scroll position.
        if (shown.Id != newsData.Id)
        {
            shown.Close();
            news.MarkArticleAsSeen(newsData.Id);
            _newsPage.Initialize(
                newsData, news, _services.MiniEventColorsPreset, _services.ExchangeRewardsController!,
                update, _services.RewardVisualization, enableSuperBundle);
            shown.Open(_newsPage, miniEventButton);
        }
        update();
    }

    public void HideAllPages()
    {
        // Switches the objects off without telling ShownEntry, so whoever calls this must also
        // close the entry, as the window does just before.
        foreach (var page in Pages)
            page.Owner.SetActive(false);
    }

    public void Dispose()
    {
        foreach (var page in Pages)
            page.Dispose();
        _miniEventsSectionButton.ForEach(tab => tab.Dispose());
    }

    /// <summary>No event's lots are waited for any more.</summary>
    public void ClearTimerPage(IEnumerable<MiniEventEntity> entries)
    {
        // Goes through the whole list, as it is not recorded which event has a listener. Entries
        // that hold no event, such as null ones, are dropped by OfType.
        foreach (var running in entries.Select(entry => entry.MiniEventData).OfType<MiniEventData>())
            _services.TimerModel.UnregisterTimerListener(GetPageTimerId(running.MiniEventConfigData.EventType, running.Id));
    }

    /// <summary>When the event's activity ends; null if unknown.</summary>
    internal static DateTime? EndOf(IMiniEventDataController events, string activityId) =>
        events.ActivitiesFinishDate.TryGetValue(activityId, out var end) ? end : null;

    /// <summary>
    /// A ShopMiniEvent with id 12 gives "ShopMiniEvent_12". The kind keeps apart events of
    /// different kinds with the same number. Registering and unregistering must both use this
    /// method, or a listener would not be found again.
    /// </summary>
    private static string GetPageTimerId(MiniEventType kind, int eventId) =>
        string.Create(CultureInfo.InvariantCulture, $"{kind}_{eventId}");

    /// <returns>Null for a kind that has no page.</returns>
    private MiniEventPage? InitPage(
        MiniEventData running, Action<SuperBundleInfo> enableSuperBundle, Action reInitPageButtons, Action updatePimps)
    {
        var (timers, colors, rewards) = (_services.TimerModel, _services.MiniEventColorsPreset, _services.RewardVisualization);
        var end = EndOf(Events, running.Action_ID);
        // Stays null if the end is unknown. The chain and shop cases replace it with a timer that
        // also covers the renewal of their lots.
        var timer = end == null ? null : new TimerBuilder(end.Value).Build();
        switch (running.MiniEventConfigData.EventType)
        {
            case MiniEventType.QuestMiniEvent:
                _miniEventQuestPage.Init(
                    Events.ActiveQuestDatas[running.Id], timers, colors,
                    _services.QuestModule, OnChanged, rewards, timer, enableSuperBundle);
                return _miniEventQuestPage;
            case MiniEventType.QuestChainMiniEvent:
                var chain = Events.ActiveQuestDatas[running.Id];
                _miniEventQuestChainPage.Init(chain, timers, colors, _services.QuestModule, () =>
                {
                    // A finished chain with IsNextOnComplete false keeps its place: the list is
                    // rebuilt around the open event instead of the section being reopened, as
                    // OnChanged would do for an exhausted event.
                    if (running.IsExhausted && chain is { IsAQuestChain: true, IsNextOnComplete: false })
                    {
                        updatePimps();
                        reInitPageButtons();
                    }
                    else
                    {
                        OnChanged();
                    }
                }, rewards, timer, enableSuperBundle);
                return _miniEventQuestChainPage;
            case MiniEventType.ChainMiniEvent:
                var lots = Events.ActiveChainDatas[running.Id];
                // A chain without save data counts as last refreshed at the default DateTime, the
                // earliest there is.
                timer = RegisterPageTimer(running, end, lots.EventChainSaveData?.refresh ?? default);
                _miniEventChainLotPage.Init(lots, colors, timers, OnLotBought, LotServices(), timer, enableSuperBundle);
                return _miniEventChainLotPage;
            case MiniEventType.ShopMiniEvent:
                var shop = Events.ActiveShopDatas[running.Id];
                timer = RegisterPageTimer(running, end, shop.EventShopSaveData.refresh);
                _miniEventShopPage.Init(shop, timers, timer, colors, OnLotBought, LotServices(), enableSuperBundle);
                return _miniEventShopPage;
            case MiniEventType.ExchangeCode:
                _miniEventExchangeCodePage.Init(_services.ExchangeRewardsController!, enableSuperBundle);
                return _miniEventExchangeCodePage;
            case MiniEventType.RouletteMiniEvent:
                _miniEventRoulettePage.Init(
                    Events.ActiveRouletteDatas[running.Id], timers, OnChanged, () => _services.BankErrorVisualization,
                    rewards, _loadingVisualization, _services.ResourceModule, enableSuperBundle);
                return _miniEventRoulettePage;
            case MiniEventType.LoginBonus:
                // The module below is not given enableSuperBundle, so the bundle of the page
                // before is cleared here.
                enableSuperBundle(SuperBundleInfo.Empty);
                // InitPage takes a plain date, so an unknown end is passed as DateTime.MaxValue.
                _services.ModulesController.GetModule(MiniEventType.LoginBonus)
                    ?.InitPage(_miniEventLoginBonusPage, running.Id, end ?? DateTime.MaxValue, OnChanged);
                return _miniEventLoginBonusPage;
            default:
                return null;
        }

        // Refers to the event the page was set up for, even if another one is open when the
        // callback runs. The section is reopened only when that event is exhausted, because this
        // replaces the page the player is using.
        void OnChanged()
        {
            updatePimps();
            if (running.IsExhausted)
                _openEventsSection?.Invoke(running.MiniEventConfigData.GroupType);
        }

        void OnLotBought(string eventId, IMiniEventLotData lot)
        {
            // Once the event is gone the purchase is not reported to it, but the dots are still
            // refreshed.
            if (Events.HasEventWithCurrentId(running.MiniEventConfigData.EventType, running.Id)) // a payment may outlast the event
                Events.OnBuyLotFinish(eventId, lot);
            OnChanged();
        }
    }

    /// <summary>
    /// The error display is passed as a function, so it is read when it is needed and not fixed
    /// when the page is set up.
    /// </summary>
    private LotPurchaseServices LotServices() => new(
        () => _services.BankErrorVisualization, _services.RewardVisualization,
        _loadingVisualization, _services.ResourceModule, Events.LotIsSyncAlready);

    /// <summary>Registers the window for the renewal of the lots.</summary>
    private TimerInfo? RegisterPageTimer(MiniEventData running, DateTime? end, DateTime lastRefresh)
    {
        // Without an end there is neither a timer nor a listener, so the window is not told of
        // renewals for this event.
        if (end == null)
            return null;
        var config = running.MiniEventConfigData;
        var timer = new TimerBuilder(end.Value).SetRefresh(lastRefresh, config.TimeToReset).Build();
        // Lasts until ClearTimerPage removes it under the same id.
        _services.TimerModel.RegisterTimerListener(GetPageTimerId(config.EventType, running.Id), timer, _timerListener);
        return timer;
    }
}
