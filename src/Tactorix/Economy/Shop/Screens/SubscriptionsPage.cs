/*
 * Hands the base and the premium lot from the subscriptions module to their two views when the
 * page opens, then passes each page update on to both. Opening throws if no subscriptions module
 * is registered.
 */
using Tactorix.Economy.Shop.Subscriptions;
using static Tactorix.Economy.Shop.BankVisualUtils;

namespace Tactorix.Economy.Shop.Screens;

/// <summary>The base and the premium subscription, side by side.</summary>
public sealed class SubscriptionsPage : BankWindowPage
{
    // From the blueprint.
    private SubscriptionLot _baseLot = null!;
    private SubscriptionLot _premiumLot = null!;

    public override void OnOpen(BankLotVisualHelper bankLotVisualHelper, Page page, Action? updatePageButtonsAction)
    {
        base.OnOpen(bankLotVisualHelper, page, updatePageButtonsAction);
        var subscriptions = Locator.GetService<ISubscriptionsModule>()
            ?? throw new InvalidOperationException("The subscriptions have not been made");
        _baseLot.Init(subscriptions, subscriptions.GetBaseLot());
        _premiumLot.Init(subscriptions, subscriptions.GetPremiumLot());
        // The page buttons are refreshed only if this check returns true.
        if (subscriptions.CheckLotsSeenState())
            updatePageButtonsAction?.Invoke();
    }

    public override void OnUpdate()
    {
        _baseLot.OnUpdate();
        _premiumLot.OnUpdate();
    }
}
