using Tactorix.Economy.Offers;
using Tactorix.Economy.Shop;

namespace Tactorix.Tools.Players;

/// <summary>Takes the free offers, and tries one of each kind that the player can pay. Hosts are bought whenever the gems suffice.</summary>
internal sealed class OffersRoutine : DailyRoutine
{
    private readonly HashSet<string> _tried = [];

    public override TimeOfVisit When => TimeOfVisit.Collecting;

    protected override void Live()
    {
        while (FindOffer() is var (offer, group))
        {
            _tried.Add(group.StaticData.Type);
            var isGranted = false;
            BankModule.instance.BuyLot(offer, paymentVerifiedCallback: granted => isGranted = granted);
            Game.Until(() => isGranted);
            Game.Settle();
            Did($"offer {offer.RewardId["offer_".Length..]}");
        }
    }

    private BundleDataWithGroup? FindOffer() => BundleUtils.CombineBundlesWithGroupForShow(Locator.GetService<IBundleGroupsController>()!.GroupsForShow.Values)
        .Find(pair => pair is { bundleData: { Redirection: "" } offer, groupData: var group } && !BundleUtils.CantBuyBundle(group, offer) && Wants(offer, group.StaticData.Type));

    private bool Wants(IBundleData offer, string kind) => offer.IsFreeNow || (
        (kind == "hosts" || !_tried.Contains(kind)) && (offer.Handler == PaymentHandler.Internal ? BankModule.instance.InternalPaymentHandler.CanBuy(offer) : PaysMoney));
}
