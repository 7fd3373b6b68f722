using Tactorix.Config.Currencies;

namespace Tactorix.Events;

// TODO: a beginning: the live events add the rest.

/// <summary>The live events of the day.</summary>
public interface IMiniEventModule
{
    /// <param name="eventId">-1 for the one that matters most.</param>
    void OpenMiniEventsWindow(int eventId = -1);

    bool HasActiveMiniEvent(int eventId);

    /// <summary>Opens the events' window on a group of offers.</summary>
    /// <param name="actionId">The activity that the group belongs to.</param>
    void OpenMiniEventsBundle(string groupType, string actionId);

    bool HasActiveMiniEventByName(string name);

    /// <summary>Opens the event whose shop trades the resource. False if there is none, as for the two below.</summary>
    bool TryOpenMiniEventsShop(ResourceType resource);

    bool TryOpenMiniEventsChain(ResourceType resource);

    bool TryOpenMiniEventsRoulette(ResourceType resource);

    bool ShouldShowMainWindowPimp();
    bool ShouldPushNews();

    /// <summary>Turns the events' window to the newest article that may push itself on the player.</summary>
    void PushNews();

    void UpdateNewsData();

    /// <summary>The running event whose quests have this category.</summary>
    IMiniEventQuestData? GetMiniEventQuestDataByCategory(string category);

    bool TryOpenMiniEventsQuest(string category);

    void OpenRandomMiniEventsShop();

    /// <summary>Until an event shop that trades the resource begins; zero when none is coming, as for the one below.</summary>
    TimeSpan GetTimeUntilShop(ResourceType resource);

    TimeSpan GetTimeUntilChain(ResourceType resource);

    /// <summary>Rebuilds the page list of the events' window, if that is shown.</summary>
    void RefreshShownPages();
}

/// <summary>A running event of quests.</summary>
public interface IMiniEventQuestData
{
    /// <summary>The text key of its name.</summary>
    string ButtonLocalizationId { get; }
}
