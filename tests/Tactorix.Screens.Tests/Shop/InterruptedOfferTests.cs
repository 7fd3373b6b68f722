/*
 * Buys offers of the groups "weekly" and "daily", breaks the purchase off at a chosen step and
 * checks that payment and delivery still agree. Start clears _log, begins to collect the game's
 * log and starts the purchase; the tests then wait until HasLogged finds the name of a step. After
 * that the game or the server is stopped, or the offers are drawn anew, and gems and purchase
 * counts are compared with those noted before. Begin has to run first, since it brings the player
 * to the league and campaign stage in which the tests look for their offers.
 */
using Tactorix.Economy.Offers;
using Tactorix.Economy.Shop;
using Tactorix.Tools.Tours;

namespace Tactorix.Screens.Tests.Shop;

/// <summary>A paid offer is delivered once, even if it ends or is drawn again meanwhile.</summary>
public sealed class InterruptedOfferTests : ShopTest
{
    private const int GemsOfBasket = 120;
    private const string Paid = "ProcessPurchase";

    private readonly List<string> _log = [];

    private static IBundleGroupsController Groups => Locator.Require<IBundleGroupsController>();

    private static int Baskets => Locator.Require<IBundleServerDataController>().GetBundleGroupPurchasedTimes("weekly");

    [Theory]
    [InlineData(false, false)]
    [InlineData(true, true)]
    public void A_paid_offer_survives_a_crash_at_each_step(bool ofServer, bool isOverThen)
    {
        Begin();
        foreach (var step in (string[])["google_init_txn", Paid, "PaymentVerificaton", "BuyExternalLot"])
        {
            // Noted afresh in each round, because the rounds share one player and earlier baskets
            // stay counted.
            var (gems, bought) = (Gems, Baskets);
            Start("weekly", 30);
            Game.Until(() => HasLogged(step));
            // The log decides whether this round was paid: 0 if the game stopped before
            // ProcessPurchase, otherwise 1.
            var paid = HasLogged(Paid) ? 1 : 0;
            Game.AllowsErrors = true;
            if (ofServer)
            {
                Game.KillServer();
                Game.Rest(1);
                // The game runs on for a second without its server and may reach the payment in
                // that time, so the log is asked again.
                paid = HasLogged(Paid) ? 1 : 0;
            }
            if (isOverThen)
                Game.Skip(TimeSpan.FromDays(7));
            ComeBack();

            // An unpaid round leaves 0 more gems, a paid one exactly 120. A second delivery would
            // show as 240.
            Assert.Equal(gems + paid * GemsOfBasket, Gems);
            Assert.Equal(bought + paid, Baskets);
            // A week later the group is drawn anew, so the next round can buy offer 30 again.
            Game.Skip(TimeSpan.FromDays(7));
            Game.Settle();
        }
    }

    [Fact]
    public void An_offer_that_is_drawn_anew_during_its_purchase_is_delivered()
    {
        Begin();
        // The Id 30 names the offer in the tables and stays, while Unique_Id belongs to one
        // drawing of it. The last check but one relies on that difference.
        var (gems, offer) = (Gems, Offer("weekly", 30).Unique_Id);
        Start("weekly", 30);
        Game.Until(() => HasLogged("google_init_txn"));
        Game.Skip(TimeSpan.FromDays(7));
        Groups.UpdateActualGroups();
        Game.Until(() => Baskets == 1);
        Game.Settle();
        Assert.Equal(gems + GemsOfBasket, Gems);
        Assert.NotEqual(offer, Offer("weekly", 30).Unique_Id);
        Game.CheckAgreement();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Gems_are_paid_together_with_what_they_buy(bool ofServer)
    {
        Begin();
        Game.Receive("resource gems 500");
        // The empty step waits for nothing, so the game is interrupted right after the purchase
        // was started.
        foreach (var step in (string[])["", "BuyInternalLot"])
        {
            var (gems, offer) = (Gems, Groups.ActualGroups["daily"].BundlesForShow.First(offer => offer.Price > 0));
            var price = (int)offer.Price;
            Start("daily", offer.Id);
            Game.Until(() => step.Length == 0 || HasLogged(step));
            Game.AllowsErrors = true;
            if (ofServer)
                Game.KillServer();
            ComeBack();
            var bought = Offer("daily", offer.Id) is var again
                ? Locator.Require<IBundleServerDataController>().GetBundlePurchasedTimes("daily", again.Unique_Id)
                : 0;
            // Either outcome is allowed, but not half of one: with a price of 50 the player has
            // lost 50 gems and owns one purchase, or has lost none and owns none.
            Assert.Equal(gems - bought * price, Gems);
            Game.Skip(TimeSpan.FromDays(1));
            Game.Settle();
        }
    }

    private static IBundleData Offer(string type, int id) => Groups.ActualGroups[type].BundlesForShow.Single(offer => offer.Id == id);

    private void Begin()
    {
        Game.ReachLeague(10);
        Game.WinCampaign(10);
        Game.Settle();
    }

    private void Start(string type, int id)
    {
        // Cleared before the purchase starts, or a step logged in an earlier round would end the
        // wait too soon.
        _log.Clear();
        Log.Received += (text, _, _) => _log.Add(text);
        BankModule.instance.StartBuyLot(null, Offer(type, id));
    }

    private bool HasLogged(string text) => _log.Exists(line => line.Contains(text, StringComparison.Ordinal));
}
