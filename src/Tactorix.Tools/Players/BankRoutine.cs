/*
 * Plays the bank's part of a visit: free lots first, then the summons of each unlocked page, then
 * subscription chests. Summons go through the static Buy, which needs only a game and a lot; the
 * private Buy wraps it to record the deed and check agreement with the server.
 */
using Tactorix.Config.GameConstants;
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Shop;
using Tactorix.Economy.Shop.Lots;
using Tactorix.Economy.Shop.Subscriptions;
using Tactorix.Net.Summons;
using Tactorix.Player.Summons;
using Tactorix.Tools.Tours;
using static Tactorix.Economy.Shop.BankVisualUtils;

namespace Tactorix.Tools.Players;

/// <summary>
/// Takes what is free, summons with every recipe, bell and ladle, and opens the chests of full bars and of subscriptions.
/// </summary>
internal sealed class BankRoutine : DailyRoutine
{
    public override TimeOfVisit When => TimeOfVisit.Gifts;

    /// <summary>Summons without the bank's screens.</summary>
    public static void Buy(ServedGame game, BankSummonLot lot)
    {
        SummonDraw? drawn = null;
        // The answer comes through the callback, so the game has to run until it is there. The lot
        // must carry the drawn rewards and their uid before it is bought.
        SummonModule.instance.RequestSummon(lot, (_, draw) => drawn = draw);
        game.Until(() => drawn != null);
        lot.Rewards = drawn!.rewards.ConvertAll(reward => RewardFactory.CreateReward(reward));
        lot.UID = drawn.uid;
        BankModule.instance.BuyLot(lot);
    }

    protected override void Live()
    {
        TakeFreeLots(Page.Gold);
        TakeFreeLots(Page.Gems);
        foreach (var page in Enum.GetValues<Page>().Where(page => IsSummonPage(page) && Constants.BankWindowPagesUnlocked(page)))
            Summon(page);
        var subscriptions = Locator.Require<ISubscriptionsModule>();
        foreach (var lot in subscriptions.GetActiveSubscriptions())
        {
            if (subscriptions.TryCollectSubscription(lot.Id) != null)
                Did("subscription chest");
        }
    }

    private void TakeFreeLots(Page page)
    {
        foreach (var lot in BankModule.ResourceLotsForShow(page).Append(BankModule.GetTopLot(page)))
        {
            // The pattern also skips a null lot.
            if (lot is not { IsFreeNow: true } || !BankModule.instance.CanBuy(lot))
                continue;
            BankModule.instance.BuyLot(lot);
            Did("free lot");
        }
    }

    private void Summon(Page page)
    {
        foreach (var lot in SummonModule.GetCurrentSummons(page).Cast<BankSummonLot>().OrderBy(_ => Chance.Next()))
        {
            SummonModule.instance.CheckRefreshFree(lot);
            // Goes on until the lot is neither free nor affordable, so each purchase must use up
            // one of the two. A free summon is taken singly; after that the multiplied lot is
            // preferred while the essence suffices for it, and single ones use up the rest.
            while (lot.IsFreeNow || lot.HaveEssenceForBuy)
                Buy(lot.IsFreeNow || !lot.HaveEssenseForBuyMult ? lot : lot.GetMultipliedLot());
        }
        // One claim may leave another chest due, so it asks again after each.
        while (SummonModule.instance.HasSummonBarReward(page))
        {
            SummonModule.instance.ClaimProgressBarReward(page);
            Game.ClaimRewards();
            Did("summon chest");
        }
    }

    private void Buy(BankSummonLot lot)
    {
        Buy(Game, lot);
        Did(lot.IsMultiplied ? "summon of ten" : "summon");
    }
}
