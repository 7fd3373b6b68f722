using Tactorix.Config.Currencies;
using Tactorix.Economy.Offers;
using Tactorix.Economy.Shop;
using Tactorix.Events.MiniEvents;
using Tactorix.Events.News;
using Tactorix.Events.Timers;
using Tactorix.Ui.Framework.EventLooks;

namespace Tactorix.Events;

/// <summary>The screen of the live events.</summary>
public interface IMiniEventsWindow
{
    bool IsShown { get; }

    /// <summary>Opens it on the requested page.</summary>
    void ShowMiniEventWindow(MiniEventServices services, MiniEventRequest customParameters);

    /// <summary>Turns to the first group of offers that sells the resource.</summary>
    void ShowBundleGroup(ResourceType resourceType);

    void RefreshPageList();
}

/// <summary>What the events' window works with.</summary>
public sealed record MiniEventServices(
    IUniversalModuleController ModulesController,
    ITimerModel TimerModel,
    IMiniEventDataController MiniEventsDataController,
    NewsDataController? NewsDataController,
    IExchangeRewardsController? ExchangeRewardsController,
    IMiniEventQuestModule QuestModule,
    IBundleGroupsController? BundleGroupsController,
    IBankErrorVisualization? BankErrorVisualization,
    IRewardVisualization RewardVisualization,
    IMiniEventResourceModule ResourceModule,
    IMiniEventColorsPreset MiniEventColorsPreset,
    IMiniEventIconsPreset MiniEventIconsPreset);

public enum MiniEventEntityType
{
    Event = 0,
    Bundle = 1,
    News = 2,
}

/// <summary>What the events' window is to show.</summary>
public sealed record MiniEventRequest(MiniEventEntityType EventEntityType)
{
    /// <summary>-1 for the event that matters most.</summary>
    public int EventId { get; init; } = -1;

    /// <summary>Of a group of offers.</summary>
    public string GroupType { get; init; } = "";

    /// <summary>The activity that the group of offers belongs to.</summary>
    public string ActionId { get; init; } = "";

    public int NewsArticleToPush { get; init; }
}
