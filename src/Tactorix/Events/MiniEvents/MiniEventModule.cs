/*
 * Answers questions about the running events for the rest of the game and opens their window. The
 * answers come from the dictionaries of the data controller. Searches by name, and the checks by
 * id or category, refresh those dictionaries first, while the searches by resource use them as
 * last built. The TryOpen methods find the first matching event, pass its id to
 * OpenMiniEventsWindow and end in Open, which hands a request to the window.
 */
using Tactorix.Config.Currencies;
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Shop;

namespace Tactorix.Events.MiniEvents;

/// <inheritdoc cref="IMiniEventModule"/>
public sealed class MiniEventModule(MiniEventServices services, MiniEventTables tables) : IMiniEventModule
{
    private readonly IMiniEventDataController _events = services.MiniEventsDataController;

    /// <summary>
    /// Looked up at each use, so a window registered later is still found. While there is none,
    /// requests to open it do nothing.
    /// </summary>
    private static IMiniEventsWindow? Window => Locator.GetService<IMiniEventsWindow>();

    public IReadOnlyDictionary<int, MiniEventShopData> GetShopMiniEvents() => _events.ActiveShopDatas;

    public void OpenMiniEventsWindow(int eventId = -1) => Open(new(MiniEventEntityType.Event) { EventId = eventId });

    public void OpenMiniEventsBundle(string groupType, string actionId) =>
        Open(new(MiniEventEntityType.Bundle) { GroupType = groupType, ActionId = actionId });

    public void UpdateNewsData() => services.NewsDataController?.TryToUpdateData();

    /// <summary>
    /// Comparing with true turns a missing news controller into false.
    /// </summary>
    public bool ShouldPushNews() => services.NewsDataController?.HasNewsToPush == true;

    public void PushNews()
    {
        if (services.NewsDataController is { } news)
            Open(new(MiniEventEntityType.News) { NewsArticleToPush = news.GetNewestPushable() });
    }

    /// <summary>
    /// The sources are asked in turn until one says yes, and a missing controller counts as a no.
    /// </summary>
    public bool ShouldShowMainWindowPimp() => services.BundleGroupsController?.ShouldShowBundlesPimp(checkActivitiesBundles: true) == true
        || _events.HasAnyPimps("") || services.NewsDataController?.HasAnyPimps() == true;

    /// <summary>
    /// Searches every kind, including the events of modules, whereas GetMiniEvents looks at quests
    /// and shops.
    /// </summary>
    public bool HasActiveMiniEventByName(string name) => Running().Any(running => running.MiniEventConfigData.Name == name);

    /// <summary>
    /// Looks at quest events only, after a refresh.
    /// </summary>
    public bool HasActiveMiniEventByCategory(string category)
    {
        _events.UpdateActualEvents();
        return GetMiniEventQuestDataByCategory(category) != null;
    }

    /// <summary>
    /// Checks quest and shop events; the id of a running chain or roulette gives false.
    /// </summary>
    public bool HasActiveMiniEvent(int eventId)
    {
        _events.UpdateActualEvents();
        return _events.ActiveQuestDatas.ContainsKey(eventId) || _events.ActiveShopDatas.ContainsKey(eventId);
    }

    public List<MiniEventData> GetMiniEvents(string name)
    {
        _events.UpdateActualEvents();
        IEnumerable<MiniEventData> running = [.. _events.ActiveQuestDatas.Values, .. _events.ActiveShopDatas.Values];
        return [.. running.Where(found => found.MiniEventConfigData.Name == name)];
    }

    /// <summary>
    /// Reads the quests as last built, without a refresh, and takes the first in table order if
    /// several share the category.
    /// </summary>
    public MiniEventQuestData? GetMiniEventQuestDataByCategory(string category) =>
        _events.ActiveQuestDatas.Values.FirstOrDefault(quests => quests.MiniEventQuestConfigData.Category == category);

    /// <summary>
    /// Goes through all configured shops, whether they run or not, for lots sold by external
    /// payment under a non-empty SKU. The lots get no saved state, so their Rewards are empty and
    /// they never count as bought.
    /// </summary>
    public List<IPurchaseLotData> GetExternalPaymentHandlerLot() =>
    [
        .. _events.ConfigShopData.Values.SelectMany(shop => tables.GetRelevantLotDataForCategory(shop.Category))
            .Where(lot => lot is { Handler: PaymentHandler.External, SKU.Length: > 0 }).Select(lot => new MiniEventShopLotData(lot, null)),
    ];

    public TimeSpan GetTimeLeftEventsShop(ResourceType resource) =>
        TimeLeft(_events.ActiveShopDatas.Values.Where(shop => Takes(shop.MiniEventShopLotDatas, resource)));

    public TimeSpan GetTimeLeftEventsChain(ResourceType resource) =>
        TimeLeft(_events.ActiveChainDatas.Values.Where(chain => Takes(chain.MiniEventChainLotDatas, resource)));

    public bool TryOpenMiniEventsShop(ResourceType resource) =>
        TryOpen(_events.ActiveShopDatas.Values.FirstOrDefault(shop => Takes(shop.MiniEventShopLotDatas, resource)));

    public bool TryOpenMiniEventsChain(ResourceType resource) =>
        TryOpen(_events.ActiveChainDatas.Values.FirstOrDefault(chain => Takes(chain.MiniEventChainLotDatas, resource)));

    /// <summary>
    /// A wheel has a single lot to buy, so its currency is compared directly.
    /// </summary>
    public bool TryOpenMiniEventsRoulette(ResourceType resource) =>
        TryOpen(_events.ActiveRouletteDatas.Values.FirstOrDefault(roulette => roulette.Lot.CurrentResourceForBuy == resource));

    /// <summary>
    /// Without a set of exceptions no shop is ruled out, since null compared with true is unequal.
    /// A caller can pass the ids already shown to get the next match.
    /// </summary>
    public bool TryOpenMiniEventsShopWithRewards(ResourceType resource, IReadOnlySet<int>? exceptionsEvents = null) => TryOpen(
        _events.ActiveShopDatas.Values.FirstOrDefault(shop =>
            exceptionsEvents?.Contains(shop.Id) != true && Gives(shop.MiniEventShopLotDatas, resource)));

    public bool TryOpenMiniEventsChainWithRewards(ResourceType resource, IReadOnlySet<int>? exceptionsEvents = null) => TryOpen(
        _events.ActiveChainDatas.Values.FirstOrDefault(chain =>
            exceptionsEvents?.Contains(chain.Id) != true && Gives(chain.MiniEventChainLotDatas, resource)));

    public void OpenRandomEventShop()
    {
        // The check keeps GetRandom from being asked to pick from an empty set.
        if (_events.ActiveShopDatas.Count > 0)
            OpenMiniEventsWindow(_events.ActiveShopDatas.Keys.GetRandom());
    }

    public bool TryOpenMiniEventQuest(string category) => TryOpen(GetMiniEventQuestDataByCategory(category));

    public void RefreshShownPages()
    {
        // The pattern covers both a missing window and a hidden one.
        if (Window is { IsShown: true } window)
            window.RefreshPageList();
    }

    /// <summary>
    /// Sold-out lots count here, unlike in Gives, so a shop still matches by currency when its lots
    /// are used up.
    /// </summary>
    private static bool Takes(IEnumerable<IMiniEventLotData> lots, ResourceType resource) =>
        lots.Any(lot => lot.CurrentResourceForBuy == resource);

    /// <summary>
    /// A reward can be the resource itself or an item whose id maps to it, and either counts. Lots
    /// that are sold out are passed over, since they can't give anything now.
    /// </summary>
    private static bool Gives(IEnumerable<IMiniEventLotData> lots, ResourceType resource) =>
        lots.Any(lot => !lot.IsSoldOut && lot.Rewards.Any(reward =>
            reward.ResourceType == resource
            || (reward.RewardType == RewardType.item && UserResourcesUtil.GetResourceTypeByString(reward.GetID()) == resource)));

    private void Open(MiniEventRequest request) => Window?.ShowMiniEventWindow(services, request);

    /// <summary>
    /// The result tells whether an event was found. It says nothing about the window, which may be
    /// missing.
    /// </summary>
    private bool TryOpen(MiniEventData? found)
    {
        if (found != null)
            OpenMiniEventsWindow(found.Id);
        return found != null;
    }

    /// <summary>
    /// The refresh comes first and the result is collected at once, so a later rebuild doesn't
    /// change what the caller goes through.
    /// </summary>
    private IEnumerable<MiniEventData> Running()
    {
        _events.UpdateActualEvents();
        return
        [
            .. _events.ActiveQuestDatas.Values, .. _events.ActiveChainDatas.Values, .. _events.ActiveRouletteDatas.Values,
            .. _events.ActiveShopDatas.Values, .. services.ModulesController.AllModules.SelectMany(module => module.Events.Values),
        ];
    }

    /// <summary>
    /// Gives the time to the earliest finish that is still ahead. For activities ending in 2 hours,
    /// in 30 minutes and 5 minutes ago, the result is 30 minutes. Events whose activity has no
    /// known finish are skipped, and if none is left the result is zero, because Min would throw on
    /// an empty sequence.
    /// </summary>
    private TimeSpan TimeLeft(IEnumerable<MiniEventData> running)
    {
        var now = DateTimeModule.ServerNow;
        return running
            .Where(found => _events.ActivitiesFinishDate.ContainsKey(found.Action_ID))
            .Select(found => _events.ActivitiesFinishDate[found.Action_ID] - now)
            .Where(left => left > TimeSpan.Zero).DefaultIfEmpty(TimeSpan.Zero).Min();
    }
}
