/*
 * Plays the gem fund and the campaign's purchases, partly through the windows of a served game and
 * partly on controllers built by hand. The window tests win battles, open the map, press buttons
 * and compare gems and stored records. The others call a fund or purchase service directly, with
 * stubs where an answer must be controlled. A line that can be broken on demand lies between
 * client and server, so a payment can be left unanswered.
 */
using Tactorix.Economy.Shop;
using Tactorix.Journey;
using Tactorix.Journey.GemFund;
using Tactorix.Journey.Map;
using Tactorix.Journey.Services;
using Tactorix.Journey.Trophies;
using Tactorix.Meta.Hub;
using Tactorix.Tools.Tours;

namespace Tactorix.Screens.Tests.Campaign;

/// <summary>The gem fund, and the purchases of the campaign. Its steps pay 300 gems at 30, 45, 60 … wins.</summary>
public sealed class GemFundTests : SideTrackTest
{
    /// <summary>
    /// Field initializers run before the base constructor, so the line exists however early NewGame
    /// is called.
    /// </summary>
    private readonly FaultyLine _line = new();

    private static bool IsOnMap => SectorView.instance.Transform.Child("GemFund")!.Owner.ActiveInHierarchy;

    [Fact]
    public void A_bought_fund_pays_each_step_once_outlasts_its_offer_and_survives_a_record_that_missed_it()
    {
        Game.WinCampaign(47);
        var gems = Gems;
        Game.OpenMap();
        Game.Open<GemFundView>("GemFund");
        Game.Press("Sale/Buy");
        Game.ClaimRewards();
        AssertAtRestIn<GemFundView>();
        // 47 wins reach the steps at 30 and 45, which pay 2 × 300 = 600. The row at Step1 then
        // shows the third step, with its goal of 60.
        Assert.Equal(gems + 600, Gems);
        Assert.Equal("47 of 60", TextOf("Step1/Bar/Count"));
        Game.CheckAgreement();

        Game.Skip(TimeSpan.FromDays(30));
        // Wipes the purchase from the record after the offer has long ended. The step at 60 must
        // still be paid at 61 wins, bringing the total to 900, so the fund has to count as bought
        // without this flag.
        Store("GemFundBit", "GemFundBought", false);
        Game.WinCampaign(61);
        Game.OpenMap();
        Game.Open<GemFundView>("GemFund");
        Game.Press("Step1/Action");
        Game.ClaimRewards();
        Game.Rest();
        Assert.Equal(gems + 900, Gems);
        Assert.Equal("[1,2,3]", Stored("GemFundBit", "ClaimedSteps"));
        Game.Press("Step1/Action"); // one that lies ahead leads back to the map
        AssertAtRestIn<SectorView>();
    }

    [Fact]
    public void The_offer_runs_from_its_first_showing_and_closes_its_window_at_the_end()
    {
        Game.WinCampaign(12);
        // These 20 days are longer than the offer itself. As the window still opens afterwards,
        // the 14 days count from here and not from the wins.
        Game.Skip(TimeSpan.FromDays(20));
        Game.OpenMap();
        Game.Open<GemFundView>("GemFund");
        Game.Skip(TimeSpan.FromDays(14) - TimeSpan.FromMinutes(1));
        AssertAtRestIn<GemFundView>();
        Assert.StartsWith("Only", TextOf("Time/Value"));
        Game.Skip(TimeSpan.FromMinutes(1));
        AssertAtRestIn<SectorView>();
        Assert.False(IsOnMap);
        Game.CheckAgreement();
    }

    [Fact]
    public void An_unknown_fund_counts_as_locked()
    {
        Store("GemFundBit", "GemFundId", 0);
        // Wins are not what hides the fund: another test opens it from the map with just 12.
        Game.WinCampaign(35);
        Game.OpenMap();
        Assert.False(IsOnMap);
    }

    [Theory]
    [InlineData("GemFund", "Sale/Buy")]
    [InlineData("Trophies", "Buy")]
    public void A_purchase_that_cannot_be_verified_gives_the_window_back(string button, string buy)
    {
        Game.AllowsErrors = true;
        Game.WinWithTrophy(35);
        Game.OpenMap();
        Game.Press(button);
        Game.Rest(2);
        // The trophy's offer lies one window deeper than the fund's, so this case needs one more
        // press.
        if (ServedGame.TopWindow is TrophyView)
            Game.Open<TrophyPremiumView>("Buy");
        var (offer, gems) = (ServedGame.TopWindow!, Gems);
        // Broken only now, so that the windows open normally and just the payment request goes
        // unanswered.
        _line.Break("payments/", LineFault.Ignored);
        Game.Press(buy);
        Game.Rest(3);
        _line.Mend();
        // While the payment hangs, another window must cover the offer. Once the line is mended,
        // the offer has to get the focus back with no gems gained or lost.
        Assert.NotSame(offer, ServedGame.TopWindow);
        Game.SeeThrough(until: () => offer.isFocused);
        Assert.Equal(gems, Gems);
        Game.SeeThrough();
        AssertAtRestIn<SectorView>();
    }

    [Fact]
    public void A_claimed_step_in_a_list_is_left_out_and_the_steps_after_it_are_paid()
    {
        Game.Allow("GemFund step id 2 already claimed");
        Store("GemFundBit", "ClaimedSteps", new System.Text.Json.Nodes.JsonArray(2));
        var fund = MakeFund(Get<IJourneyNotificationManager>());
        var gems = Gems;
        fund.ClaimRewardsOnSteps([1, 2, 3], fund.GetRewardsForSteps([1, 2, 3]));
        // Step 2 is already stored as claimed, so 600 is paid and not 900, even though the rewards
        // passed in cover all three steps. New claims are added behind the old one, hence 2, 1, 3.
        Assert.Equal(gems + 600, Gems);
        Assert.Equal("[2,1,3]", Stored("GemFundBit", "ClaimedSteps"));
    }

    [Fact]
    public void Who_has_bought_the_fund_is_not_reminded_of_its_sale()
    {
        Game.WinCampaign(12);
        Func<TimeSpan> untilReminder = null!;
        // Keeps the function given to the reminder and not its result, so the same timer can be
        // asked before and after the purchase.
        var fund = MakeFund(Stub.Of<IJourneyNotificationManager>(("SetGemFundTimer", with => Note((Func<TimeSpan>)with[0]!))));
        fund.TrySetOfferStartShow();
        Assert.True(untilReminder() > TimeSpan.Zero);
        fund.SetGemFundBought();
        Assert.Equal(TimeSpan.Zero, untilReminder());

        object? Note(Func<TimeSpan> timer)
        {
            untilReminder = timer;
            return null;
        }
    }

    [Fact]
    public void A_lot_that_the_player_cannot_afford_fails_once()
    {
        Game.Allow("PaymentVerifiedCallback is not success");
        var failures = 0;
        Purchases(new EmptyPurse()).BuyTrophyPremium(1, _ => Assert.Fail("It was bought"), () => failures++);
        Assert.Equal(1, failures);
    }

    public override void Dispose()
    {
        // The game is disposed first, while its line still exists; the using releases the line
        // even if that throws.
        using (_line)
            base.Dispose();
    }

    private protected override ServedGame NewGame() => new() { Detour = _line.LeadTo };

    private static T Get<T>()
        where T : class => Locator.Require<T>();

    /// <summary>
    /// Builds a fund controller on the running game's static data with a reminder service of the
    /// test's choice. One user data object fills two roles, so both see the same record. The nulls
    /// stand for collaborators that these tests do not reach; a test that does would fail on them.
    /// </summary>
    private static GemFundController MakeFund(IJourneyNotificationManager reminders)
    {
        var saved = new GemFundUserDataManager();
        var funds = new GemFundStaticDataCollection(Get<IGemFundStaticDataProvider>().GetAllGemFundStaticData());
        var constants = Get<IJourneyConstants>();
        var progress = new Tactorix.Journey.Progress.UserDataManager(null!, constants, null!, null!, null!);
        return new(
            saved, saved, progress, funds, new GemFundStepCollection(Get<IGemFundStepDataProvider>().GetAllMilestones()),
            constants, Purchases(BankModule.instance), new JourneyUserRewardModule(), new DateTimeModule(), null!, reminders);
    }

    /// <summary>
    /// The first bank is the one a test may replace; the second remains the game's own. The fund
    /// collection is empty, so this service knows no fund by its static data.
    /// </summary>
    private static PurchaseService Purchases(IPurchaseModule bank) => new(
        Get<ITrophyStaticDataCollectionService>(), new GemFundUserDataManager(),
        new GemFundStaticDataCollection([]), bank, BankModule.instance);

    /// <summary>Behaves like the bank for a lot with a price in a resource that the player lacks.</summary>
    private sealed class EmptyPurse : IPurchaseModule
    {
        public bool IsPaymentsLoaded => true;

        public bool CanRestorePurchase => false;

        public void BuyLot(
            IPurchaseLotData data, Action? onPaymentComplete, Action? failureCallback,
            Action? notEnoughCallback, Action<bool>? paymentVerifiedCallback)
        {
            // Reports the same failure twice, through the failure callback and as an unverified
            // payment. The purchase service has to pass on just one of them.
            failureCallback?.Invoke();
            paymentVerifiedCallback?.Invoke(false);
        }

        public void SetPurchased(IPurchaseLotData lot)
        {
        }

        public string GetPriceString(IPurchaseLotData lot, bool prev = false) => "";

        public int GetPurchasedTimes(string stringId) => 0;
    }
}
