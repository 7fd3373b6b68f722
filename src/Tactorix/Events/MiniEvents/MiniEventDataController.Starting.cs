/*
 * Chooses which events an activity sets going, and starts them. GetFeaturesToStart picks the ids
 * from the tables and the modules, and StartFeatures turns ids into running events. For each kind
 * it draws the content through _delivery, adds it to one shared action for the server, records it
 * in _bit and then rebuilds the matching dictionary of active events. The order matters, because a
 * rebuild shows what _bit already holds, and the check for shared lots reads the active events.
 */
using Tactorix.Events.MiniEvents.Tables;
using Tactorix.Meta.Quests;
using Tactorix.Net;
using Tactorix.Player.SaveBits;

namespace Tactorix.Events.MiniEvents;

// Events begin with their activity.
public sealed partial class MiniEventDataController
{
    /// <summary>
    /// A shop is due only if at least one lot of its category has every unlock met; a lot without
    /// unlock conditions counts as unlocked. Shops and chains also pass the check for shared lots,
    /// while quests, roulettes and module events have no such check here.
    /// </summary>
    public IReadOnlyList<int> GetFeaturesToStart(string activityId) =>
    [
        .. WithoutSharedLots(
            Due(_tables.Events.ShopsData, activityId, _bit.ShopEvents.ContainsKey)
                .Where(shop =>
                    _tables.GetRelevantLotDataForCategory(shop.Category).Exists(lot => lot.UnlockData.All(unlock => unlock.IsUnlocked()))),
            shop => _tables.GetRelevantLotDataForCategory(shop.Category).Select(lot => lot.Id),
            ActiveShopDatas.Values.SelectMany(shop => shop.MiniEventShopLotDatas).Select(lot => lot.MiniEventShopLotConfigData.Id),
            $"Shop from activity {activityId} has the same lot that one of active shop!"),
        .. Due(_tables.Events.QuestsData, activityId, id => FindQuestSave(id) != null).Select(row => row.Id),
        .. WithoutSharedLots(
            Due(_tables.Events.ChainData, activityId, _bit.ChainEvents.ContainsKey),
            chain => _tables.GetRelevantChainLotDataForCategory(chain.Category).Select(lot => lot.Id),
            ActiveChainDatas.Values.SelectMany(chain => chain.MiniEventChainLotDatas).Select(lot => lot.MiniEventChainLotConfigData.Id),
            $"Chain from activity {activityId} has the same lot that one of active chain!"),
        .. Due(_tables.Events.RouletteData, activityId, _bit.RouletteEvents.ContainsKey).Select(row => row.Id),
        .. _modules.AllModules.SelectMany(module => module.GetEventsIdsForStart(activityId)),
    ];

    public void AddNewFeatures(IReadOnlyList<string> activities)
    {
        // Each activity is started before the ids of the next are picked. Lots that the first puts
        // on sale are then in the active events when the second is checked; picking all ids up
        // front would miss a clash between the two.
        foreach (var activity in activities)
            StartFeatures(GetFeaturesToStart(activity));
    }

    /// <summary>Starts events, and sends them to the server in one action.</summary>
    public void StartFeatures(IReadOnlyList<int> ids)
    {
        // Leaving before BeginStart means there is no empty action to remove.
        if (ids.Count == 0)
            return;
        // From here on the action must end in either FinishAction or RemoveAction, which the last
        // branch sees to.
        var action = _delivery.BeginStart();
        // Count visits every id, so a module can create several events in one go; Any would stop
        // at its first success. ToList makes this happen here, once, before the built-in events
        // start.
        var modules = _modules.AllModules.Where(module => ids.Count(id => !IsBuiltIn(id) && module.TryCreateNewEvent(id)) > 0).ToList();
        // The single | is deliberate: it runs all four starters. With || a started shop would keep
        // the quests, chains and roulettes among the ids from starting.
        var hasStarted = StartShops(Rows(ids, _tables.Events.ShopsData), action)
            | StartQuests(Rows(ids, _tables.Events.QuestsData), action)
            | StartChains(Rows(ids, _tables.Events.ChainData), action)
            | StartRoulettes(Rows(ids, _tables.Events.RouletteData), action);
        // Modules that created something add it to the same action, after the built-in kinds have
        // added theirs.
        foreach (var module in modules)
            module.TrySendNewEvents(action);
        // Ids that no table has and no module accepts leave nothing to send, so the action is
        // dropped.
        if (hasStarted || modules.Count > 0)
            _profile.FinishAction(action);
        else
            _profile.RemoveAction(action);
    }

    /// <summary>
    /// The tables are keyed by the numeric id, but saved records by StringId, so isRunning is asked
    /// with the latter. An event that already has a record is not due again, which keeps a repeated
    /// call from starting it twice.
    /// </summary>
    private static IEnumerable<TRow> Due<TRow>(IReadOnlyDictionary<int, TRow> rows, string activityId, Func<string, bool> isRunning)
        where TRow : MiniEventConfigData =>
        rows.Values.Where(row => row.Action_ID == activityId && row.CanStartEvent() && !isRunning(row.StringId));

    /// <summary>
    /// Ids of other kinds are dropped and the order of the rest is kept. The ids must be distinct:
    /// the starters key their records by StringId, and ToDictionary throws on a repeated key.
    /// </summary>
    private static List<TRow> Rows<TRow>(IReadOnlyList<int> ids, IReadOnlyDictionary<int, TRow> rows)
        where TRow : MiniEventConfigData => [.. ids.Where(rows.ContainsKey).Select(id => rows[id])];

    /// <summary>
    /// A purchase names only the lot, so each may be on sale in one event only. If one of the events would sell a lot that is on sale
    /// already, none of them starts; of those that share a lot with each other, the first does.
    /// </summary>
    private static List<int> WithoutSharedLots<TRow>(
        IEnumerable<TRow> events, Func<TRow, IEnumerable<int>> lotsOf, IEnumerable<int> onSale, string error)
        where TRow : MiniEventConfigData
    {
        // The lots are put in a list because they are read twice, first against those on sale and
        // then against each other.
        var candidates = events.Select(row => (row.Id, Lots: lotsOf(row).ToList())).ToList();
        if (candidates.SelectMany(row => row.Lots).Intersect(onSale).Any())
        {
            // The return below matters when this call comes back instead of throwing: the caller
            // then gets an empty list and no event of this kind starts.
            MyUtil.ThrowExceptionOnDevOrLogError(error);
            return [];
        }
        // With events A {1, 2}, B {2, 3} and C {3, 4}, A is accepted, B is skipped for lot 2, and
        // C is accepted too, because the lots of a skipped event are not added to taken.
        var (taken, accepted) = (new HashSet<int>(), new List<int>());
        foreach (var (id, lots) in candidates)
        {
            if (lots.Exists(taken.Contains))
            {
                // If the call returns, only this event is passed over and the loop goes on.
                MyUtil.ThrowExceptionOnDevOrLogError(error);
                continue;
            }
            taken.UnionWith(lots);
            accepted.Add(id);
        }
        return accepted;
    }

    /// <summary>
    /// Ids found in one of the four tables belong to the starters here and are not offered to the
    /// modules.
    /// </summary>
    private bool IsBuiltIn(int id) => _tables.Events.ShopsData.ContainsKey(id) || _tables.Events.QuestsData.ContainsKey(id)
        || _tables.Events.ChainData.ContainsKey(id) || _tables.Events.RouletteData.ContainsKey(id);

    /// <summary>
    /// Returns whether there was anything to start, which decides if the action is finished or
    /// removed.
    /// </summary>
    private bool StartShops(List<MiniEventShopConfigData> rows, ProfileUpdateData action)
    {
        if (rows.Count == 0)
            return false;
        var now = DateTimeModule.ServerNow;
        // The records are keyed by StringId, as _bit looks them up, and one moment serves as start
        // and refresh for all rows. Lots are keyed by unique_id, which has to equal the shop
        // prefix plus the lot's id, or CreateShopEventData won't find the row and leaves the lot
        // out.
        var begun = rows.ToDictionary(row => row.StringId, row => new EventShopSaveData
        {
            start = now, refresh = now,
            lots = _tables.GetRelevantLotDataForCategory(row.Category)
                .Select(lot => _delivery.CreateLotSaveData(lot, action))
                .ToDictionary(lot => lot.unique_id),
        });
        // The rewards sent are those just drawn for the record, so server and profile get the same
        // goods. Drawing again here could make them differ.
        _profile.AddData(action, "shop", rows.ConvertAll(row => new EventShopDeliveryData(
            row.Id, begun[row.StringId].lots.ToDictionary(lot => lot.Key, lot => new RewardsSendData { rewards = lot.Value.rewards }))));
        // RebuildShops looks for records in _bit, so they have to be stored first.
        _bit.StartShopMiniEvents(begun);
        RebuildShops();
        return true;
    }

    /// <summary>
    /// Works as StartShops does, but sends the saved lots themselves instead of their rewards
    /// alone.
    /// </summary>
    private bool StartChains(List<MiniEventChainConfigData> rows, ProfileUpdateData action)
    {
        if (rows.Count == 0)
            return false;
        var now = DateTimeModule.ServerNow;
        // The key is the chain prefix plus the id of the lot's row, the same form by which
        // CreateChainEventData finds the row again.
        var begun = rows.ToDictionary(row => row.StringId, row => new EventChainSaveData
        {
            start = now, refresh = now,
            lots = _tables.GetRelevantChainLotDataForCategory(row.Category)
                .ToDictionary(lot => MiniEventUtils.MiniEvenChainLotPrefix + lot.Id, lot => _delivery.CreateChainLotSaveData(lot, action)),
        });
        _profile.AddData(action, "lot_chain", rows.ConvertAll(row => new EventChainDeliveryData(row.Id, begun[row.StringId].lots)));
        _bit.StartChainMiniEvents(begun);
        RebuildChains();
        return true;
    }

    private bool StartRoulettes(List<MiniEventRouletteConfigData> rows, ProfileUpdateData action)
    {
        if (rows.Count == 0)
            return false;
        // Lots and chests are drawn together from the rows of the wheel's category, and the result
        // is the record that is both sent and saved.
        var begun = rows.ToDictionary(row => row.StringId, row => _delivery.CreateNewRouletteSaveData(
            _tables.GetRelevantRouletteLotDataForCategory(row.Category).Values, _tables.GetRelevantRouletteChests(row.Category).Values));
        // Chests are reduced to their rewards for the server, while the rewards of the lots go as
        // they were saved.
        _profile.AddData(action, "roulette", rows.ConvertAll(row => new EventRouletteDeliveryData(
            row.Id,
            begun[row.StringId].chests_rewards.ToDictionary(
                chest => chest.Key, chest => new RewardsSendData { rewards = chest.Value.rewards }),
            begun[row.StringId].lots_rewards)));
        _bit.StartRouletteMiniEvents(begun);
        RebuildRoulettes();
        return true;
    }

    /// <summary>
    /// Both kinds of quest event share one table, but each has its own server key and its own set
    /// of records. They are therefore started separately, and the active quests are rebuilt once
    /// after both.
    /// </summary>
    private bool StartQuests(List<MiniEventQuestConfigData> rows, ProfileUpdateData action)
    {
        if (rows.Count == 0)
            return false;
        foreach (var kind in (ReadOnlySpan<MiniEventType>)[MiniEventType.QuestChainMiniEvent, MiniEventType.QuestMiniEvent])
            StartQuests(rows.FindAll(row => row.EventType == kind), kind, action);
        RebuildQuests();
        return true;
    }

    private void StartQuests(List<MiniEventQuestConfigData> rows, MiniEventType kind, ProfileUpdateData action)
    {
        if (rows.Count == 0)
            return;
        var now = DateTimeModule.ServerNow;
        // The quests are drawn once, and the ids kept here feed the server data, the saved record
        // and the creation of the quests, so the three agree.
        var drawn = rows.ConvertAll(row => new EventStartQuestDeliveryData(
            row.Id, row.Category, now,
            _delivery.CreateQuestsForEvent(row, _tables.FindRelevantQuests(row.Category)).ConvertAll(quest => quest.Id)));
        _profile.AddData(action, MiniEventServerDeliveryDataController.KeyOf(kind), drawn);
        // Zip pairs by position, which works because ConvertAll kept the order of the rows. Ids
        // are saved as text, so 101 and 102 become "101" and "102"; MiniEventQuestData turns them
        // back into numbers.
        var begun = rows.Zip(drawn).ToDictionary(
            pair => pair.First.StringId,
            pair => new EventQuestSaveData { start = now, quests = pair.Second.quest_ids.ConvertAll(id => $"{id}") });
        if (kind == MiniEventType.QuestChainMiniEvent)
            _bit.StartQuestChainMiniEvents(begun);
        else
            _bit.StartQuestMiniEvents(begun);
        // The quests of all events of this kind are created in one call, with the same start time
        // as their events and within the same action.
        _quests.CreateQuests(
            [.. drawn.SelectMany(started => started.quest_ids).Select(id => new QuestCreateSendDataInner(id, now))], action);
    }
}
