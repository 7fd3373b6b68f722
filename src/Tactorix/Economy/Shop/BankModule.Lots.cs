using Tactorix.Config.Currencies;
using Tactorix.Economy.Offers;
using Tactorix.Economy.Shop.Lots;
using Tactorix.Economy.Shop.Screens;
using Tactorix.Economy.Shop.Subscriptions;
using Tactorix.Economy.Shop.Tables;
using Tactorix.Events;
using Tactorix.Journey;
using static Tactorix.Economy.Shop.BankVisualUtils;

namespace Tactorix.Economy.Shop;

// Which lots are offered where.
public sealed partial class BankModule
{
    public const int InstantBuyLotsCount = 3;

    /// <summary>The list of a resource page, by position. While the bank shows that page, its lots count as seen from now on.</summary>
    public static List<BankResourceLot> ResourceLotsForShow(Page page)
    {
        var lots = OfferedOf(ResourceOf(page)).Where(lot => lot is { showOnTop: false, IsBankLot: true })
            .DistinctBy(lot => lot.Position).ToList();
        if (BankWindow.IsInstantiated() && BankWindow.instance.PageIsActive(page))
        {
            foreach (var lot in lots.Where(lot => !instance.IsSeenLot(lot)))
                instance.SetSeen([lot.StringID]);
        }
        lots.Sort(BankLotData.PositionComparer);
        return lots;
    }

    /// <summary>The lot in the banner of a resource page, if there is one.</summary>
    public static BankResourceLot? GetTopLot(Page page) => OfferedOf(ResourceOf(page)).FirstOrDefault(lot => lot.showOnTop);

    /// <summary>
    /// The smallest lot that covers the deficit and the next larger ones; otherwise the largest. May return fewer than three.
    /// </summary>
    public static List<BankResourceLot> ResourceLotsForInstantBuy(ResourceType resourceType, int resourceDeficit)
    {
        var lots = OfferedOf(resourceType)
            .Where(lot => lot is { showOnTop: false, IsInstantBuyLot: true } && (!lot.IsPeriodicForBuy || instance.CanBuy(lot)))
            .DistinctBy(lot => lot.Position).OrderBy(lot => lot.Reward.Quantity).ToList();
        var first = 0;
        while (lots.Count - first > InstantBuyLotsCount && lots[first].Reward.Quantity < resourceDeficit)
            first++;
        return [.. lots.Skip(first).Take(InstantBuyLotsCount).OrderBy(lot => lot.Position)];
    }

    /// <summary>The lots that the store must know as products.</summary>
    public List<IPurchaseLotData> GetExternalPaymentHandlerLots()
    {
        var lots = new List<IPurchaseLotData>();
        if (Locator.GetService<ISubscriptionsModule>() is { } subscriptions)
            lots.AddRange(subscriptions.GetBaseLot(), subscriptions.GetPremiumLot());
        lots.AddRange(BankItemsDataHelper.BankResourceLotData);
        lots.AddRange(BankItemsDataHelper.BattlePassLotData);
        lots.AddRange(Locator.GetService<IBundlesDataHelper>()?.Bundles.Values ?? []);
        lots.AddRange(Locator.GetService<IMiniEventModule>()?.GetExternalPaymentHandlerLot() ?? []);
        lots.AddRange(Locator.GetService<IJourneyModule>()?.GemFundLots() ?? []);
        lots.AddRange(BankItemsDataHelper.TrophyBankLotData);
        return lots.FindAll(lot => lot is { Handler: PaymentHandler.External, SKU.Length: > 0 });
    }

    private static ResourceType? ResourceOf(Page page) => page switch
    {
        Page.Gold => ResourceType.gold,
        Page.Gems => ResourceType.gems,
        _ => null,
    };

    private static IEnumerable<BankResourceLot> OfferedOf(ResourceType? resource) =>
        BankItemsDataHelper.BankResourceLotData.Where(lot => lot.Resource == resource && lot.IsAvailable);
}
