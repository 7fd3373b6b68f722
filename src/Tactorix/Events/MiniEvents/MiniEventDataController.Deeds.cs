/*
 * Answers the window's questions about running events and carries out what the player does there.
 * Shops, chains, quests and roulettes are looked up in the controller's own dictionaries, other
 * kinds through their modules. Changes go to the saved state in _bit first, and _delivery is
 * called only if that state accepted them or the lot calls for it.
 */
using System.Globalization;

namespace Tactorix.Events.MiniEvents;

// Queries and actions of the events' window. An event may end while the player is in it, so its id may no longer exist.
public sealed partial class MiniEventDataController
{
    /// <summary>
    /// The group is compared first, so ShowPimp is worked out only for events of the wanted
    /// section.
    /// </summary>
    public bool HasAnyPimps(string groupType) =>
        AllRunning().Any(running => (groupType.Length == 0 || running.MiniEventConfigData.GroupType == groupType) && running.ShowPimp);

    public bool HasEventWithCurrentId(MiniEventType miniEventType, int id) => miniEventType switch
    {
        MiniEventType.QuestMiniEvent or MiniEventType.QuestChainMiniEvent => ActiveQuestDatas.ContainsKey(id),
        MiniEventType.ChainMiniEvent => ActiveChainDatas.ContainsKey(id),
        MiniEventType.ShopMiniEvent => ActiveShopDatas.ContainsKey(id),
        MiniEventType.ExchangeCode => true,
        MiniEventType.RouletteMiniEvent => ActiveRouletteDatas.ContainsKey(id),
        _ => _modules.GetModule(miniEventType)?.Events.ContainsKey(id) == true,
    };

    public void SetEventShown(MiniEventType buttonDataEventType, int buttonDataId)
    {
        // Kinds that _bit doesn't mark come to the second branch, where the login bonus module
        // marks its own event and sends that itself.
        if (_bit.SetShown(buttonDataEventType, buttonDataId))
            _delivery.ApplyShownState(buttonDataEventType, buttonDataId);
        else if (buttonDataEventType == MiniEventType.LoginBonus)
            _modules.GetModule(buttonDataEventType)?.TrySetSeen(buttonDataId);
    }

    /// <summary>
    /// A shop or chain that has ended is passed over silently. Any other kind must have a module
    /// whose TryRefresh returns true, or this throws; the login bonus module returns false for
    /// every id.
    /// </summary>
    public void RefreshEvent(MiniEventType buttonDataEventType, int id, DateTime time)
    {
        var key = id.ToString(CultureInfo.InvariantCulture);
        switch (buttonDataEventType)
        {
            case MiniEventType.ShopMiniEvent:
                if (ActiveShopDatas.TryGetValue(id, out var shop)
                    && _bit.RefreshShopEvent(key, shop.MiniEventShopLotDatas.Select(lot => lot.StringId), time))
                    _delivery.RefreshShopEvent(shop.MiniEventShopLotDatas, key, time);
                break;
            case MiniEventType.ChainMiniEvent:
                // The ids are listed once, so the save and the delivery work with the same lots.
                if (ActiveChainDatas.TryGetValue(id, out var chain)
                    && chain.ActualChain.Select(lot => lot.StringId).ToList() is var lots && _bit.RefreshChainEvent(key, lots, time))
                    _delivery.RefreshEvent(lots, key, time);
                break;
            default:
                if (_modules.GetModule(buttonDataEventType)?.TryRefresh(id, time) != true)
                    throw new ArgumentOutOfRangeException(nameof(buttonDataEventType), buttonDataEventType, null);
                break;
        }
    }

    public void OnBuyLotFinish(string eventId, IMiniEventLotData lotData)
    {
        if (lotData.LotType == MiniEventLotType.ChainLot)
        {
            // A chain's lot is only counted; its reward is never regenerated here.
            if (_bit.ChainEvents.ContainsKey(eventId))
                _bit.IncreaseChainLotBuyTimes(eventId, lotData.StringId);
            return;
        }
        if (!_bit.ShopEvents.ContainsKey(eventId))
            return;
        _bit.IncreaseShopLotBuyTimes(eventId, lotData.StringId);
        // Compared after the purchase was counted, and strictly: with BuyTimes at 3, a
        // GetBuyCount() of 2 brings a new reward, while 3 does not.
        if (lotData.BuyTimes > lotData.GetBuyCount())
            _delivery.RegenerateReward(lotData);
    }

    /// <summary>
    /// On true the callback is not kept, so the caller has to go on by itself.
    /// </summary>
    public bool LotIsSyncAlready(string uid, Action onBuyLot)
    {
        if (!_delivery.LotCreationIsSyncingWithServer(uid))
            return true;
        _delivery.AddLotSyncingCallback(uid, onBuyLot);
        return false;
    }

    private IEnumerable<MiniEventData> AllRunning() =>
    [
        .. ActiveShopDatas.Values, .. ActiveQuestDatas.Values, .. ActiveChainDatas.Values, .. ActiveRouletteDatas.Values,
        .. _modules.AllModules.SelectMany(module => module.Events.Values),
    ];
}
