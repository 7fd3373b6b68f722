/*
 * Joins the configuration, save data and lots of a running shop or chain, and works out from the
 * lots whether the event deserves attention and whether anything is left to buy. Nothing is
 * cached, so the answers follow the lots' current state. In a chain, ActualChain orders the lots,
 * LockedLots cuts that order after the first unbought lot, and ShowPimp ignores what is locked.
 */
using Tactorix.Events.MiniEvents.Tables;
using Tactorix.Player.SaveBits;

namespace Tactorix.Events.MiniEvents;

/// <summary>A running shop.</summary>
public sealed class MiniEventShopData(MiniEventShopConfigData config, EventShopSaveData saveData, IReadOnlyList<MiniEventShopLotData> lots)
    : MiniEventData
{
    public IReadOnlyList<MiniEventShopLotData> MiniEventShopLotDatas => lots;

    public MiniEventShopConfigData MiniEventShopConfigData => config;

    public EventShopSaveData EventShopSaveData => saveData;

    public override MiniEventConfigData MiniEventConfigData => config;

    public override EventSaveData MiniEventSaveData => saveData;

    public override bool ShowPimp => lots.Any(lot => lot.IsFreeNow) || !IsSeen;

    /// <summary>
    /// Locked lots count as unavailable, so a shop with nothing but sold-out and locked lots is
    /// exhausted. So is one without lots.
    /// </summary>
    public override bool IsExhausted => lots.All(lot => lot.IsSoldOut || lot.IsLocked);
}

/// <summary>A running chain of lots, each of which opens the next.</summary>
public sealed class MiniEventChainData(
    MiniEventChainConfigData config, EventChainSaveData? saveData, IReadOnlyList<MiniEventChainLotData> lots) : MiniEventData
{
    public IReadOnlyList<MiniEventChainLotData> MiniEventChainLotDatas => lots;

    public MiniEventChainConfigData MiniEventChainConfigData => config;

    public EventChainSaveData? EventChainSaveData => saveData;

    public override MiniEventConfigData MiniEventConfigData => config;

    public override EventSaveData? MiniEventSaveData => saveData;

    /// <summary>
    /// With A bought and B, C and D not, LockedLots is C and D, so a free C doesn't count until B
    /// is bought.
    /// </summary>
    public override bool ShowPimp => !IsSeen || lots.Except(LockedLots).Any(lot => lot.IsFreeNow);

    public override bool IsExhausted => lots.All(lot => lot.IsSoldOut);

    /// <summary>The lots after the first that has never been bought.</summary>
    public IEnumerable<MiniEventChainLotData> LockedLots => ActualChain.SkipWhile(lot => lot.GetBuyCount() > 0).Skip(1);

    /// <summary>The lots in the order in which they open. Created on each access.</summary>
    public IReadOnlyChain<MiniEventChainLotData> ActualChain
    {
        get
        {
            var chain = new Chain<int, MiniEventChainLotData>();
            // Without saved lots the chain stays empty, and so does LockedLots.
            if (saveData is { lots.Count: > 0 })
                foreach (var lot in lots)
                    chain.Add(lot, lot.MiniEventChainLotConfigData.Id, lot.MiniEventChainLotConfigData.NextLot);
            return chain;
        }
    }
}
