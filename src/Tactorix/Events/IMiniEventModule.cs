using Tactorix.Config.Currencies;
using Tactorix.Economy.Shop;
using Tactorix.Events.MiniEvents;

namespace Tactorix.Events;

/// <summary>The live events, for the rest of the game.</summary>
public interface IMiniEventModule
{
    /// <summary>The running shops, by their ids.</summary>
    IReadOnlyDictionary<int, MiniEventShopData> GetShopMiniEvents();

    /// <param name="eventId">-1 for the one that matters most.</param>
    void OpenMiniEventsWindow(int eventId = -1);

    /// <summary>Opens the events' window on a group of offers.</summary>
    /// <param name="actionId">The activity that the group belongs to.</param>
    void OpenMiniEventsBundle(string groupType, string actionId);

    void UpdateNewsData();

    bool ShouldPushNews();

    /// <summary>Turns the events' window to the newest article that may push itself on the player.</summary>
    void PushNews();

    bool ShouldShowMainWindowPimp();

    bool HasActiveMiniEventByName(string name);

    /// <summary>Whether an event of quests of this category runs.</summary>
    bool HasActiveMiniEventByCategory(string category);

    /// <summary>Whether an event of quests or a shop runs under this id. Other kinds don't count.</summary>
    bool HasActiveMiniEvent(int eventId);

    /// <summary>The running events of quests, and the running shops, that have this name.</summary>
    List<MiniEventData> GetMiniEvents(string name);

    /// <summary>The running event whose quests have this category.</summary>
    MiniEventQuestData? GetMiniEventQuestDataByCategory(string category);

    /// <summary>The lots of all shops that are sold for money, also of those that don't run. They only know their products.</summary>
    List<IPurchaseLotData> GetExternalPaymentHandlerLot();

    /// <summary>Until the first of the running shops ends that trade the resource; zero if there is none, as for the one below.</summary>
    TimeSpan GetTimeLeftEventsShop(ResourceType resource);

    TimeSpan GetTimeLeftEventsChain(ResourceType resource);

    /// <summary>Opens a running shop that takes the resource. False if there is none, as for all below.</summary>
    bool TryOpenMiniEventsShop(ResourceType resource);

    bool TryOpenMiniEventsChain(ResourceType resource);

    bool TryOpenMiniEventsRoulette(ResourceType resource);

    /// <summary>Opens a running shop that gives the resource.</summary>
    /// <param name="exceptionsEvents">The ids of events that are not to be opened.</param>
    bool TryOpenMiniEventsShopWithRewards(ResourceType resource, IReadOnlySet<int>? exceptionsEvents = null);

    /// <inheritdoc cref="TryOpenMiniEventsShopWithRewards"/>
    bool TryOpenMiniEventsChainWithRewards(ResourceType resource, IReadOnlySet<int>? exceptionsEvents = null);

    void OpenRandomEventShop();

    /// <summary>Opens the event whose quests have this category.</summary>
    bool TryOpenMiniEventQuest(string category);

    /// <summary>Rebuilds the page list of the events' window, if that is shown.</summary>
    void RefreshShownPages();
}
