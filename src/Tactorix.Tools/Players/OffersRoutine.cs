/*
 * Buys offers one at a time until FindOffer finds no more that are wanted and can be bought. Each
 * purchase is waited for and settled before the next search, so the choice rests on the updated
 * offers. _tried is what stops a group from being paid for again.
 */
using Tactorix.Economy.Offers;
using Tactorix.Economy.Shop;

namespace Tactorix.Tools.Players;

/// <summary>
/// Takes the free offers, and tries one of each group that the player can pay. Hosts are bought whenever the gems suffice.
/// </summary>
internal sealed class OffersRoutine : DailyRoutine
{
    /// <summary>
    /// Ids of the groups in which a paid offer was taken. It is not emptied between visits, so the
    /// limit holds as long as this routine lives.
    /// </summary>
    private readonly HashSet<int> _tried = [];

    public override TimeOfVisit When => TimeOfVisit.Collecting;

    protected override void Live()
    {
        Game.Check(!AllIsOpen || Locator.Require<IBundleGroupsController>().GroupsForShow.Count > 0, "The day has no offer");
        while (FindOffer() is var (offer, group))
        {
            // A free offer does not use up its group's one paid try.
            if (!offer.IsFreeNow)
                _tried.Add(group.StaticData.Id);
            var isGranted = false;
            BankModule.instance.BuyLot(offer, paymentVerifiedCallback: granted => isGranted = granted);
            Game.Until(() => isGranted);
            Game.Settle();
            // Cuts the prefix off, so offer_12 is reported as 12.
            Did($"offer {offer.RewardId["offer_".Length..]}");
        }
    }

    private BundleDataWithGroup? FindOffer() =>
        BundleUtils.CombineBundlesWithGroupForShow(Locator.Require<IBundleGroupsController>().GroupsForShow.Values)
            .Find(pair => pair is { bundleData: { Redirection: "" } offer, groupData: var group }
                && !BundleUtils.CantBuyBundle(group, offer) && Wants(offer, group.StaticData));

    /// <summary>
    /// Free offers always qualify. Others need a group that is untried or of type hosts, and then
    /// either enough of the game's own currency or, with any other payment handler, PaysMoney.
    /// </summary>
    private bool Wants(IBundleData offer, IBundleGroupStaticData group) => offer.IsFreeNow || (
        (group.Type == "hosts" || !_tried.Contains(group.Id))
            && (offer.Handler == PaymentHandler.Internal ? BankModule.instance.InternalPaymentHandler.CanBuy(offer) : PaysMoney));
}
