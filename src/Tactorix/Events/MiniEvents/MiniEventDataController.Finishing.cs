/*
 * Finds the events that are over and ends them. GetFeaturesToFinish gathers those of one activity,
 * ClearNotActualFeatures those whose activity is not in the given list, and both also pick up
 * records without a row and events due to restart. FinishFeatures then removes their quests,
 * records the ended ids in one action, clears the saves and rebuilds the running events. Last it
 * takes away the currencies that no remaining event of the same kind uses, which it can tell only
 * once the saves are cleared.
 */
using System.Globalization;
using Tactorix.Events.MiniEvents.Tables;
using Tactorix.Meta.Quests;
using Tactorix.Net;
using Tactorix.Player.Items;
using Tactorix.Player.SaveBits;

namespace Tactorix.Events.MiniEvents;

// Events end with their activity, and take their quests and their currency along.
public sealed partial class MiniEventDataController
{
    /// <summary>
    /// A module's rows are taken from its running events, so a record that has no running event
    /// counts as one without a row and is ended.
    /// </summary>
    public IReadOnlyList<int> GetFeaturesToFinish(string activityId) =>
    [
        .. Ending(_bit.QuestEvents, _tables.Events.QuestsData, activityId),
        .. Ending(_bit.QuestChainEvents, _tables.Events.QuestsData, activityId),
        .. Ending(_bit.ShopEvents, _tables.Events.ShopsData, activityId),
        .. Ending(_bit.ChainEvents, _tables.Events.ChainData, activityId),
        .. Ending(_bit.RouletteEvents, _tables.Events.RouletteData, activityId),
        .. _modules.AllModules.SelectMany(module => Ending(
            module.Saves, module.Events.ToDictionary(running => running.Key, running => running.Value.MiniEventConfigData), activityId)),
    ];

    public void ClearNotActualFeatures(IReadOnlyList<string> activities)
    {
        // The modules' running events are read below, so they have to be up to date first.
        UpdateActualEvents();
        List<int> ended =
        [
            .. Orphans(_tables.Events.ShopsData, _bit.ShopEvents.ContainsKey, activities),
            .. Orphans(_tables.Events.QuestsData, id => FindQuestSave(id) != null, activities),
            .. Orphans(_tables.Events.ChainData, _bit.ChainEvents.ContainsKey, activities),
            .. Orphans(_tables.Events.RouletteData, _bit.RouletteEvents.ContainsKey, activities),
            .. _modules.AllModules.SelectMany(module => module.Events.Values)
                .Where(running => !activities.Contains(running.Action_ID)).Select(running => running.Id),
            .. GetFeaturesToFinish(""),
        ];
        // An event can be found twice, for instance when its activity is gone and its restart is
        // due as well. Without Distinct its key would be sent twice.
        if (ended.Count > 0)
            FinishFeatures([.. ended.Distinct()]);
    }

    /// <summary>Ends events, and sends them to the server in one action.</summary>
    public void FinishFeatures(IReadOnlyList<int> ids)
    {
        var action = _profile.InitAction(UpdateActionType.FinishMiniEvent);
        // The ids don't tell their kind, so each is looked up in the records of every kind.
        var keys = ids.Select(id => id.ToString(CultureInfo.InvariantCulture)).ToList();
        var shops = keys.FindAll(_bit.ShopEvents.ContainsKey);
        var chains = keys.FindAll(_bit.ChainEvents.ContainsKey);
        var roulettes = keys.FindAll(_bit.RouletteEvents.ContainsKey);
        var quests = keys.FindAll(_bit.QuestEvents.ContainsKey);
        var questChains = keys.FindAll(_bit.QuestChainEvents.ContainsKey);
        // Count asks the module about all ids, where Any would stop at the first one it ends.
        // ToList makes this happen here and just once, since TryFinishEvent changes the module.
        var modules = _modules.AllModules.Where(module => ids.Count(module.TryFinishEvent) > 0).ToList();

        // Has to come before the records are cleared below, because QuestsOf reads the quests' ids
        // from them.
        _quests.RemoveQuestsNoUpdate(QuestsOf(quests, questChains));
        foreach (var (kind, ended) in (ReadOnlySpan<(string, List<string>)>)
            [("shop", shops), ("quest_chain", questChains), ("quest", quests), ("lot_chain", chains), ("roulette", roulettes)])
            if (ended.Count > 0)
                _profile.AddData(action, kind, ended);
        _bit.FinishShopMiniEvents(shops);
        _bit.FinishQuestChainMiniEvents(questChains);
        _bit.FinishQuestMiniEvents(quests);
        _bit.FinishChainMiniEvents(chains);
        _bit.FinishRouletteMiniEvents(roulettes);
        foreach (var module in modules)
            module.TrySendFinishEvents(action);
        // An action in which nothing ended is dropped instead of finished.
        if (shops.Count + chains.Count + roulettes.Count + quests.Count + questChains.Count + modules.Count > 0)
            _profile.FinishAction(action);
        else
            _profile.RemoveAction(action);

        // The modules are not rebuilt here, as TryFinishEvent has already taken their events out.
        RebuildShops();
        RebuildQuests();
        RebuildChains();
        RebuildRoulettes();
        // If an ended shop took A and B and a running one still takes B, only A goes. This needs
        // the ended events to be out of _bit, or they would keep their own currencies.
        IEnumerable<string> currencies =
        [
            .. ShopCurrencies(shops).Except(ShopCurrencies(_bit.ShopEvents.Keys)),
            .. ChainCurrencies(chains).Except(ChainCurrencies(_bit.ChainEvents.Keys)),
            .. RouletteCurrencies(roulettes).Except(RouletteCurrencies(_bit.RouletteEvents.Keys)),
        ];
        foreach (var currency in currencies)
            TakeCurrency(currency);
    }

    /// <summary>The activity's events, those that are no longer in the tables, and those that are to restart.</summary>
    private static IEnumerable<int> Ending<TRow, TSave>(
        IReadOnlyDictionary<string, TSave> saves, IReadOnlyDictionary<int, TRow> rows, string activityId)
        where TRow : MiniEventConfigData
        where TSave : EventSaveData
    {
        // A restart is due when the date lies between the start and now: with the date on day 10,
        // an event begun on day 8 ends on day 11. One begun again on day 11 stays, so it restarts
        // only once.
        var now = DateTimeModule.ServerNow;
        foreach (var (key, save) in saves)
        {
            var id = int.Parse(key, CultureInfo.InvariantCulture);
            if (!rows.TryGetValue(id, out var row) || row.Action_ID == activityId
                || (save.start < row.ForceRegenerateDate && now > row.ForceRegenerateDate))
                yield return id;
        }
    }

    /// <summary>
    /// Goes by the rows, so it can't see a record whose row is gone; Ending finds those.
    /// </summary>
    private static IEnumerable<int> Orphans<TRow>(
        IReadOnlyDictionary<int, TRow> rows, Func<string, bool> isRunning, IReadOnlyList<string> activities)
        where TRow : MiniEventConfigData =>
        rows.Values.Where(row => !activities.Contains(row.Action_ID) && isRunning(row.StringId)).Select(row => row.Id);

    /// <summary>The drawn quests; of a chain all that the player has of its category, since one has led to another.</summary>
    private List<IQuestData> QuestsOf(List<string> events, List<string> chains)
    {
        // Limited to quests of events, so that others stay even if they share a category.
        var current = _quests.CurrentQuests.Where(quest => quest.MetaType == QuestMetatype.MiniEvents).ToList();
        var drawn = events.SelectMany(id => _bit.QuestEvents[id].quests).ToHashSet();
        // The first saved quest is enough to learn a chain's category. Empty categories are left
        // out, or every event quest without one would be removed.
        var categories = chains.SelectMany(id => _bit.QuestChainEvents[id].quests.Take(1))
            .Select(first =>
                current.Find(quest => $"{quest.Id}" == first)?.Category).Where(category => !string.IsNullOrEmpty(category)).ToHashSet();
        return current.FindAll(quest => drawn.Contains($"{quest.Id}") || categories.Contains(quest.Category));
    }

    // The items that events take as money. One is kept as long as an event of the same kind takes it.
    private IEnumerable<string> ShopCurrencies(IEnumerable<string> ids) =>
        Categories(ids, _tables.Events.ShopsData).SelectMany(_tables.GetRelevantLotDataForCategory)
            .Select(lot => lot.EssenceType)
            .Where(type => type.Length > 0);

    /// <summary>
    /// Lots with an empty EssenceType take no item, so they are left out.
    /// </summary>
    private IEnumerable<string> ChainCurrencies(IEnumerable<string> ids) =>
        Categories(ids, _tables.Events.ChainData).SelectMany(_tables.GetRelevantChainLotDataForCategory)
            .Select(lot => lot.EssenceType)
            .Where(type => type.Length > 0);

    /// <summary>
    /// The event's category is the key of its roulette; OfType drops those that the table doesn't
    /// have.
    /// </summary>
    private IEnumerable<string> RouletteCurrencies(IEnumerable<string> ids) => Categories(ids, _tables.Events.RouletteData)
        .Select(_tables.Roulettes.MiniEventRoulette.GetValueOrDefault).OfType<RouletteConfigData>()
        .Select(roulette => roulette.EssenceType);

    /// <summary>
    /// An id without a row gives null, which OfType drops, so it adds no currency to either side of
    /// the comparison.
    /// </summary>
    private static IEnumerable<string> Categories<TRow>(IEnumerable<string> ids, IReadOnlyDictionary<int, TRow> rows)
        where TRow : MiniEventConfigData =>
        ids.Select(id => rows.GetValueOrDefault(int.Parse(id, CultureInfo.InvariantCulture))?.Category).OfType<string>();

    /// <summary>
    /// Runs after the finishing action is closed, so it is not part of it. A currency named by two
    /// kinds comes here twice, and the second time the count is 0 once the item is deleted.
    /// </summary>
    private void TakeCurrency(string currency)
    {
        if (ItemModule.instance.GetAvailableConsumableCount(currency) == 0)
            return;
        _delivery.RemoveEssenceType(currency);
        ItemModule.instance.DeleteConsumable(currency);
    }
}
