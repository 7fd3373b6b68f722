using Tactorix.Events.MiniEvents.Tables;

namespace Tactorix.Events.MiniEvents;

/// <summary>The events that run now, and what the player does in them.</summary>
public interface IMiniEventDataController
{
    // By the events' ids.
    IReadOnlyDictionary<int, MiniEventShopData> ActiveShopDatas { get; }
    IReadOnlyDictionary<int, MiniEventChainData> ActiveChainDatas { get; }

    /// <summary>Events of quests and of quest chains.</summary>
    IReadOnlyDictionary<int, MiniEventQuestData> ActiveQuestDatas { get; }
    IReadOnlyDictionary<int, MiniEventRouletteData> ActiveRouletteDatas { get; }

    /// <summary>All shops of the tables, running or not.</summary>
    IReadOnlyDictionary<int, MiniEventShopConfigData> ConfigShopData { get; }

    /// <summary>When each running activity ends.</summary>
    IReadOnlyDictionary<string, DateTime> ActivitiesFinishDate { get; }

    /// <summary>Ends what is over. Call it when an event's countdown has ended.</summary>
    Action? FinishActivity { get; }

    /// <summary>Brings the running events up to date. Does nothing before the player has unlocked them.</summary>
    void UpdateActualEvents();

    /// <param name="groupType">A section of the events' window; empty for all.</param>
    bool HasAnyPimps(string groupType);

    /// <summary>Whether the server knows the lot. If not, <paramref name="onBuyLot"/> runs as soon as it does.</summary>
    /// <param name="uid">The lot's <see cref="IMiniEventLotData.StringId"/>.</param>
    bool LotIsSyncAlready(string uid, Action onBuyLot);

    /// <summary>Counts a purchase. Call it after every lot that was bought.</summary>
    void OnBuyLotFinish(string eventId, IMiniEventLotData lotData);

    void SetEventShown(MiniEventType buttonDataEventType, int buttonDataId);

    /// <summary>Renews the lots of a shop or of a chain.</summary>
    /// <param name="time">When that was due.</param>
    void RefreshEvent(MiniEventType buttonDataEventType, int id, DateTime time);

    bool HasEventWithCurrentId(MiniEventType miniEventType, int id);
}
