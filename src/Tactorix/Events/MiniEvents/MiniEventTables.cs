/*
 * Finds the rows that belong to an event by comparing its category with the Category or RouletteId
 * of each row. The comparison is exact, including case, and a category without rows gives an empty
 * collection, not null. Each lot or chest query scans its whole table and builds a new collection.
 */
using Tactorix.Events.MiniEvents.Tables;
using Tactorix.Meta.Quests;
using Tactorix.Meta.Quests.Tables;

namespace Tactorix.Events.MiniEvents;

/// <summary>The tables of the live events. An event's category selects its rows in the other tables.</summary>
public sealed record MiniEventTables(
    IMiniEventDataHelper Events,
    IEventShopLotsDataHelper ShopLots,
    IEventChainLotsDataHelper ChainLots,
    IEventRouletteDataHelper Roulettes,
    IEventRouletteLotsDataHelper RouletteLots,
    IEventRouletteChestsDataHelper RouletteChests,
    IQuestDataHelper Quests)
{
    public List<MiniEventShopLotConfigData> GetRelevantLotDataForCategory(string category) =>
        [.. ShopLots.MiniEventShopLots.Values.Where(lot => lot.Category == category)];

    public List<MiniEventChainLotConfigData> GetRelevantChainLotDataForCategory(string category) =>
        [.. ChainLots.MiniEventChainLots.Values.Where(lot => lot.Category == category)];

    /// <summary>
    /// Keyed by the row's own id.
    /// </summary>
    public Dictionary<int, MiniEventRouletteLotConfigData> GetRelevantRouletteLotDataForCategory(string category) =>
        RouletteLots.MiniEventRouletteLots.Values.Where(lot => lot.RouletteId == category).ToDictionary(lot => lot.Id);

    public Dictionary<int, MiniEventRouletteChestsConfigData> GetRelevantRouletteChests(string category) =>
        RouletteChests.MiniEventRouletteChests.Values.Where(chest => chest.RouletteId == category).ToDictionary(chest => chest.Id);

    /// <summary>
    /// Looks in a cache grouped by metatype and then category; either level may be missing, which
    /// gives an empty list.
    /// </summary>
    public IReadOnlyList<QuestStaticData> FindRelevantQuests(string category) =>
        Quests.QuestMetatypedCache.GetValueOrDefault(QuestMetatype.MiniEvents)?.GetValueOrDefault(category) ?? [];
}
