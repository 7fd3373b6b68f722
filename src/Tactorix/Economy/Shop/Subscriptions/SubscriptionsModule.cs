/*
 * The entry point to subscriptions for the rest of the game. It holds the lots built from the
 * config, finds them by id or by place, and reads from the save data which ones run. Buying and
 * granting time go to the purchase module, counting and collecting chests to the collect module;
 * all three work on the same ISubscriptionBit. InitConfig must run before lots are asked for.
 */
using Tactorix.Analytics;
using Tactorix.Economy.Rewards;
using Tactorix.Net;

namespace Tactorix.Economy.Shop.Subscriptions;

/// <inheritdoc cref="ISubscriptionsModule"/>
public sealed class SubscriptionsModule : ISubscriptionsModule
{
    private readonly ISubscriptionBit _bit;
    private readonly IPurchaseSubscriptionModule _purchaseSubscriptionModule;
    private readonly ICollectSubscriptionModule _collectSubscriptionModule;

    private List<SubscriptionLotData> _lots = [];

    public SubscriptionsModule(
        ISubscriptionBit bit, IPurchaseSubscriptionModule purchaseSubscriptionModule, ICollectSubscriptionModule collectSubscriptionModule)
    {
        _bit = bit;
        _purchaseSubscriptionModule = purchaseSubscriptionModule;
        _collectSubscriptionModule = collectSubscriptionModule;
        // The lots aren't loaded yet at this point. That does no harm, because this registers
        // functions that ask for them later.
        SubscriptionNotificationModule.UpdateNotifications();
    }

    /// <summary>
    /// Replaces all lots. Until it has run, the list is empty: lookups by id find nothing, and
    /// GetBaseLot and GetPremiumLot throw.
    /// </summary>
    public void InitConfig(IReadOnlyDictionary<int, SubscriptionsData> monthlyCardsData) =>
        _lots = [.. monthlyCardsData.Values.Select(data => new SubscriptionLotData(data, _purchaseSubscriptionModule))];

    public SubscriptionLotData GetBaseLot() => LotInSlot("base");

    public SubscriptionLotData GetPremiumLot() => LotInSlot("premium");

    public List<SubscriptionLotData> GetActiveSubscriptions() => _lots.FindAll(lot => TryGetFinishTimeSubscription(lot.Id, out _));

    /// <summary>
    /// One that ends exactly now no longer runs. An ended one may still have save data, as long as
    /// its chests are uncollected.
    /// </summary>
    public bool TryGetFinishTimeSubscription(int id, out DateTime time)
    {
        time = DateTimeModule.ServerNow;
        if (_bit.GetSubscriptionSaveData(id) is not { } entry || entry.FinishTimeSubscription <= time)
            return false;
        time = entry.FinishTimeSubscription;
        return true;
    }

    public IReward GetTotalReward(SubscriptionLotData lotData) => _collectSubscriptionModule.GetTotalReward(lotData);

    public IReward GetNotCollectedReward(SubscriptionLotData lotData, out bool canClaim) =>
        _collectSubscriptionModule.GetNotCollectedRewards(lotData, out canClaim);

    /// <summary>
    /// Null has two meanings: nothing is owed, or the id is unknown, which is also reported.
    /// </summary>
    public IReward? TryCollectSubscription(int id)
    {
        if (FindLot(id) is { } lot)
            return _collectSubscriptionModule.TryCollect(lot);
        ExceptionDirectiveSolver.GenerateException(new KeyNotFoundException($"Subscription id:{id} not found!"));
        return null;
    }

    /// <summary>
    /// An id without a lot is reported without a window, and no time is added.
    /// </summary>
    public void ApplyReward(int id, int qty, ProfileUpdateData updateData)
    {
        if (FindLot(id) is { } lot)
            _purchaseSubscriptionModule.ApplyReward(qty, lot, updateData);
        else
            ExceptionDirectiveSolver.GenerateExceptionWithoutWindow(
                new KeyNotFoundException($"Cannot apply Subscription Reward with id '{id}'!"));
    }

    public IPromise BuyLot(SubscriptionLotData lot) => _purchaseSubscriptionModule.BuySubscription(lot);

    /// <summary>
    /// Lots that were never bought count too, as long as the player hasn't seen them.
    /// </summary>
    public bool HasPimp() => _lots.Exists(lot => !BankModule.instance.IsSeenLot(lot) || _collectSubscriptionModule.IsHasRewards(lot));

    public bool CheckLotsSeenState()
    {
        // ToList fixes the result before SetSeen runs. A lazy query would be evaluated again for
        // the count, when the lots are already marked as seen.
        var unseen = _lots.Where(lot => !BankModule.instance.IsSeenLot(lot)).Select(lot => lot.StringID).ToList();
        BankModule.instance.SetSeen(unseen);
        return unseen.Count > 0;
    }

    private SubscriptionLotData? FindLot(int id) => _lots.Find(lot => lot.Id == id);

    /// <summary>
    /// The first match in the table's order wins. The config must have a lot for both places, as a
    /// missing one throws.
    /// </summary>
    private SubscriptionLotData LotInSlot(string background) =>
        _lots.Find(lot => lot.StaticData.Background == background)
        ?? throw new InvalidOperationException($"There is no {background} subscription");
}
