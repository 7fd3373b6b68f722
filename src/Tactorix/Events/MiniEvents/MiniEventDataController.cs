/*
 * Keeps the running events, one dictionary for each built-in kind, keyed by the id of the table
 * row. Running joins the rows with the saved records, and each Rebuild method replaces one
 * dictionary with a fresh result. UpdateActualEvents rebuilds all four and then lets the modules
 * update theirs. Since dictionaries are replaced and not changed in place, code that holds on to
 * an old one won't see later starts or ends.
 */
using Tactorix.Config.GameConstants;
using Tactorix.Events.Activities;
using Tactorix.Events.MiniEvents.Tables;
using Tactorix.Net;
using Tactorix.Player.SaveBits;

namespace Tactorix.Events.MiniEvents;

/// <summary>
/// The live events. They start and end with their activities, and run exactly while the profile holds a record of them. The running
/// events are rebuilt from tables and profile after each change; they share the profile's records.
/// </summary>
public sealed partial class MiniEventDataController : IMiniEventDataController, IActivitiesFeature
{
    /// <summary>
    /// Holds the saved records by StringId. A change here shows in the active events after the next
    /// rebuild.
    /// </summary>
    private readonly MiniEventBit _bit;
    private readonly MiniEventTables _tables;
    private readonly MiniEventServerDeliveryDataController _delivery;
    private readonly IMiniEventQuestModule _quests;
    private readonly IProfileHandler _profile;
    private readonly IMiniEventConstants _constants;
    /// <summary>
    /// Supplies the kinds of event that have no table of their own among the four handled here.
    /// </summary>
    private readonly IUniversalModuleController _modules;

    public MiniEventDataController(
        MiniEventBit bit, MiniEventTables tables, MiniEventServerDeliveryDataController delivery, IMiniEventQuestModule quests,
        IProfileHandler profile, IMiniEventConstants constants, IUniversalModuleController modules)
    {
        _bit = bit;
        _tables = tables;
        _delivery = delivery;
        _quests = quests;
        _profile = profile;
        _constants = constants;
        _modules = modules;
        // Has to come last, since it uses the fields set above. While the events window is locked
        // it changes nothing, and the dictionaries keep their empty initial values.
        UpdateActualEvents();
    }

    /// <summary>
    /// Read the property again after an update instead of keeping the dictionary.
    /// </summary>
    public IReadOnlyDictionary<int, MiniEventShopData> ActiveShopDatas { get; private set; } = new Dictionary<int, MiniEventShopData>();

    public IReadOnlyDictionary<int, MiniEventChainData> ActiveChainDatas { get; private set; } = new Dictionary<int, MiniEventChainData>();

    public IReadOnlyDictionary<int, MiniEventQuestData> ActiveQuestDatas { get; private set; } = new Dictionary<int, MiniEventQuestData>();

    public IReadOnlyDictionary<int, MiniEventRouletteData> ActiveRouletteDatas { get; private set; } =
        new Dictionary<int, MiniEventRouletteData>();

    public IReadOnlyDictionary<int, MiniEventShopConfigData> ConfigShopData => _tables.Events.ShopsData;

    /// <summary>
    /// Finish times by activity id, empty until the timers are first set. The given dictionary is
    /// kept without copying, so later changes to it by its owner show here.
    /// </summary>
    public IReadOnlyDictionary<string, DateTime> ActivitiesFinishDate { get; private set; } = new Dictionary<string, DateTime>();

    /// <summary>
    /// Stays null until SetupFinishActivityAction is called.
    /// </summary>
    public Action? FinishActivity { get; private set; }

    public void UpdateActivitiesTimers(IReadOnlyDictionary<string, DateTime> finishDates) => ActivitiesFinishDate = finishDates;

    public void SetupFinishActivityAction(Action finishActivity) => FinishActivity = finishActivity;

    public void UpdateActualEvents()
    {
        // While locked, the last dictionaries stay as they are and are not emptied. The starters
        // call their own Rebuild method directly and don't pass this check.
        if (!_constants.EventsWindowUnlocked)
            return;
        RebuildShops();
        RebuildQuests();
        RebuildChains();
        RebuildRoulettes();
        foreach (var module in _modules.AllModules)
            module.UpdateEvents();
    }

    /// <summary>
    /// Goes through the table, not the records, so a record whose row is gone yields no event and
    /// events come in table order. Lookups that take the first match depend on that order. A row is
    /// also left out if make returns null, as it does for a roulette without its wheel.
    /// </summary>
    private static OrderedDictionary<int, TEvent> Running<TRow, TSave, TEvent>(
        IReadOnlyDictionary<int, TRow> rows, Func<string, TSave?> find, Func<TRow, TSave, TEvent?> make)
        where TRow : MiniEventConfigData
        where TSave : EventSaveData
        where TEvent : MiniEventData
    {
        var running = new OrderedDictionary<int, TEvent>();
        foreach (var (id, row) in rows)
            if (find(row.StringId) is { } save && make(row, save) is { } started)
                running.Add(id, started);
        return running;
    }

    private void RebuildShops() =>
        ActiveShopDatas = Running(_tables.Events.ShopsData, _bit.ShopEvents.GetValueOrDefault, CreateShopEventData);

    private void RebuildChains() =>
        ActiveChainDatas = Running(_tables.Events.ChainData, _bit.ChainEvents.GetValueOrDefault, CreateChainEventData);

    /// <summary>
    /// Each event gets every quest row of its category, not just the quests drawn for it; those are
    /// in the save.
    /// </summary>
    private void RebuildQuests() => ActiveQuestDatas = Running(
        _tables.Events.QuestsData, FindQuestSave,
        (row, save) => new MiniEventQuestData(row, save, _tables.FindRelevantQuests(row.Category)));

    private void RebuildRoulettes() =>
        ActiveRouletteDatas = Running(_tables.Events.RouletteData, _bit.RouletteEvents.GetValueOrDefault, CreateRouletteEventData);

    /// <summary>
    /// A quest event is recorded in one of two sets, depending on its kind. Both are searched, so
    /// rebuilding and the check for already running events needn't know the kind.
    /// </summary>
    private EventQuestSaveData? FindQuestSave(string id) =>
        _bit.QuestEvents.GetValueOrDefault(id) ?? _bit.QuestChainEvents.GetValueOrDefault(id);

    /// <summary>A saved lot whose row is gone is left out, and stays saved.</summary>
    private MiniEventShopData CreateShopEventData(MiniEventShopConfigData row, EventShopSaveData save)
    {
        // Saved lots are keyed by prefix and id, so the rows get the same keys to be matched. A
        // category that lists one lot id twice would make ToDictionary throw.
        var rows = _tables.GetRelevantLotDataForCategory(row.Category).ToDictionary(lot => MiniEventUtils.MiniEvenShopLotPrefix + lot.Id);
        // Each lot object receives the saved state itself, so new rewards set through it land in
        // the profile's record.
        return new(
            row, save,
            [.. save.lots.Where(lot => rows.ContainsKey(lot.Key)).Select(lot => new MiniEventShopLotData(rows[lot.Key], lot.Value))]);
    }

    /// <inheritdoc cref="CreateShopEventData"/>
    private MiniEventChainData CreateChainEventData(MiniEventChainConfigData row, EventChainSaveData save)
    {
        // The prefix must be the one StartChains writes, otherwise no saved lot finds its row and
        // the chain comes out empty.
        var rows = _tables.GetRelevantChainLotDataForCategory(row.Category)
            .ToDictionary(lot => MiniEventUtils.MiniEvenChainLotPrefix + lot.Id);
        return new(
            row, save,
            [.. save.lots.Where(lot => rows.ContainsKey(lot.Key)).Select(lot => new MiniEventChainLotData(rows[lot.Key], lot.Value))]);
    }

    /// <summary>Nothing for a wheel that is no longer written.</summary>
    private MiniEventRouletteData? CreateRouletteEventData(MiniEventRouletteConfigData row, EventRouletteSaveData save) =>
        _tables.Roulettes.MiniEventRoulette.GetValueOrDefault(row.Category) is { } roulette
            ? new(
                roulette, save, row, _tables.GetRelevantRouletteLotDataForCategory(row.Category),
                _tables.GetRelevantRouletteChests(row.Category))
            : null;
}
