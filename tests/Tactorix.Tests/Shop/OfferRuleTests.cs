/*
 * Tests the rules that end and unlock groups of offers, and the way from an offer's id back to its
 * group and price. End triggers are made by name and value and asked about a BundleGroupSaveData;
 * unlock rules go through UnlockBundlesResolver. Both look up the player's state in services, so
 * each test first registers stubs in Locator, sets the clock with DateTimeModule.SyncServerTime or
 * adds a payment to BankModule. Live lets a stub's answer change in the middle of a test.
 */
using System.Globalization;
using Tactorix.Config.GameConstants;
using Tactorix.Economy.Offers;
using Tactorix.Economy.Shop;
using Tactorix.Events;
using Tactorix.Net;
using Tactorix.Player;
using Tactorix.Player.SaveBits;
using Tactorix.Serialization.Tables;
using Tactorix.Tests.Config;

namespace Tactorix.Tests.Shop;

/// <summary>When groups of offers begin and end, and how an offer is found again by its id.</summary>
public sealed class OfferRuleTests : TableTest
{
    /// <summary>
    /// xUnit makes a new instance for each test, so this stub is in place before each of them
    /// begins, and the one test that unregisters it does not disturb the others.
    /// </summary>
    public OfferRuleTests() => Locator.Register(Stub.Of<IProfileHandler>(("GetSaveBit", "")));

    /// <summary>
    /// The value is hour.minute for the daily steps, weekday.hour for the week and the day for the
    /// month. 2027-02-01 is a Monday, so "1.10" means Monday at 10:00. A group that starts exactly
    /// on a step ends at the next one, and day 31 becomes the last day of a shorter month, here 28
    /// February.
    /// </summary>
    [Theory]
    [InlineData("SteppedTimeHours24", "6", "2027-02-01 05:59:59", "2027-02-01 06:00:00")]
    [InlineData("SteppedTimeHours24", "6", "2027-02-01 06:00:00", "2027-02-02 06:00:00")]
    [InlineData("SteppedTimeHours12", "6", "2027-02-01 03:00:00", "2027-02-01 06:00:00")]
    [InlineData("SteppedTimeHours12", "6", "2027-02-01 06:00:00", "2027-02-01 18:00:00")]
    [InlineData("SteppedTimeHours12", "6.30", "2027-02-01 18:30:00", "2027-02-02 06:30:00")]
    [InlineData("SteppedTimeWeek", "1.10", "2027-02-01 09:00:00", "2027-02-01 10:00:00")]
    [InlineData("SteppedTimeWeek", "1.10", "2027-02-01 10:00:00", "2027-02-08 10:00:00")] // and not at once, which would never stop
    [InlineData("SteppedTimeWeek", "1.10", "2027-02-01 11:00:00", "2027-02-08 10:00:00")]
    [InlineData("SteppedTimeWeek", "1.10", "2027-02-07 11:00:00", "2027-02-08 10:00:00")]
    [InlineData("SteppedTimeMonth", "31", "2027-02-10 00:00:00", "2027-02-28 00:00:00")]
    [InlineData("SteppedTimeMonth", "31", "2027-03-05 00:00:00", "2027-03-31 00:00:00")]
    [InlineData("SteppedTimeMonth", "31", "2027-01-31 12:00:00", "2027-02-28 00:00:00")]
    [InlineData("LifeTimeMinutes", "90", "2027-02-01 23:00:00", "2027-02-02 00:30:00")]
    public void Some_offer_groups_end_at_a_fixed_time(string name, string value, string start, string end)
    {
        var trigger = BundleEndTriggersFabric.CreateEndTrigger(name, value);
        var group = new BundleGroupSaveData { started_at = Time(start) };
        // The cast also demands that LifeTimeMinutes gives a trigger with a computed end: 23:00
        // plus 90 minutes is 00:30 on the next day.
        Assert.Equal(Time(end), ((BundleEndTriggerSteppedTime)trigger).GetEndTime(group));
        Assert.False(trigger.IsPaymentTrigger);
        Assert.Equal(name == "LifeTimeMinutes", trigger.IsLifetimeTrigger);

        // The end belongs to the ended time: one second before it the group still runs, at the
        // very second it is over.
        DateTimeModule.SyncServerTime(Time(end).AddSeconds(-1));
        Assert.False(trigger.IsEnded(group));
        DateTimeModule.SyncServerTime(Time(end));
        Assert.True(trigger.IsEnded(group));
    }

    [Fact]
    public void Some_offer_groups_end_with_a_purchase_a_league_or_the_season()
    {
        var group = new BundleGroupSaveData(
            1, Time("2027-02-01 00:00:00"), new() { ["a"] = new(1, "a", []), ["b"] = new(2, "b", []) },
            league: 5, Time("2027-01-20 00:00:00"));
        // Two purchases of "a" and none of "b" make a sum of 2, which reaches the limit 2 but not
        // 3. PurchasedLimit is not met by that sum: with "1" the group goes on while "b" is
        // unsold.
        group.bundles["a"].buy_times = 2;
        Assert.True(IsEnded("PurchasedSumLimit", "2"));
        Assert.False(IsEnded("PurchasedSumLimit", "3"));
        Assert.True(IsEnded("PurchasedLimit", "0"));
        Assert.False(IsEnded("PurchasedLimit", "1"));

        // The payment at 12:30 comes after 12:29 and ends the group, but not after 2 February. The
        // date is written year.month.day, and hour and minute may be left out.
        BankModule.instance.ApplyPayment(1, Time("2027-02-01 12:30:00"));
        Assert.True(IsEnded("PurchasedPaymentDone", "2027.2.1.12.29"));
        Assert.False(IsEnded("PurchasedPaymentDone", "2027.2.2"));

        var league = 5;
        // The group was saved with league 5. Value "1" ends it when the player has risen above
        // that, "0" when he has fallen below, and neither while the league is the same.
        Locator.Register(Stub.Of<ILeagueModule>(("CurLeagueNum", Live(() => league))));
        Assert.False(IsEnded("LeagueChanged", "1"));
        Assert.False(IsEnded("LeagueChanged", "0"));
        league = 6;
        Assert.True(IsEnded("LeagueChanged", "1"));
        Assert.False(IsEnded("LeagueChanged", "0"));
        league = 4;
        Assert.False(IsEnded("LeagueChanged", "1"));
        Assert.True(IsEnded("LeagueChanged", "0"));

        Assert.True(IsEnded("BattlePassEnded", "0")); // without a season
        // An unknown name fails when the trigger is made, not when it is first asked, and it
        // leaves a log entry that the test has to expect.
        Assert.Throws<FormatException>(() => BundleEndTriggersFabric.CreateEndTrigger("Never", "0"));
        ExpectLogged("Could not parse trigger: Never");

        bool IsEnded(string name, string value) => BundleEndTriggersFabric.CreateEndTrigger(name, value).IsEnded(group);
    }

    [Fact]
    public void Groups_begin_by_what_the_player_has_had()
    {
        DateTimeModule.SyncServerTime(Time("2027-02-01 12:00:00"));
        var (bought, drawn, paid) = (0, 0, 0m);
        // The last group was drawn at 11:59:00 and the clock stands at 12:00:00, so 60 seconds
        // have passed: a minimum of 60 is met, 61 is not.
        Locator.Register(Stub.Of<IBundleServerDataController>(
            ("GetBundleGroupPurchasedTimes", Live(() => bought)), ("GetGenerateGroupTimes", Live(() => drawn)),
            ("GetBundleGroupMaxPurchased", Live(() => paid)), ("GetLastGenerateGroupTime", Time("2027-02-01 11:59:00"))));
        Locator.Register(Stub.Of<IMiniEventModule>(("HasActiveMiniEventByName", args => (string)args[0]! == "fair")));

        Assert.True(IsUnlocked("", "nothing reads it"));
        AssertUnlocked(("group_payment_count_max", "x:1", true),
            ("group_generated_count_max", "x:1", true), ("group_payment_count_min", "x:1", false),
            ("min_bundle_group_purchase", "x:2.5", false), ("max_bundle_group_purchase", "x:2.5", true),
            ("min_last_generate_time", "x:60", true), ("min_last_generate_time", "x:61", false),
            ("has_event_name", "fair", true), ("has_event_name", "unfair", false));
        // Now each number equals its bound. A minimum is met by the equal number and a maximum is
        // not: with one payment, min 1 unlocks and max 1 locks.
        bought = 1;
        drawn = 1;
        paid = 2.5m;
        AssertUnlocked(("group_payment_count_max", "x:1", false),
            ("group_generated_count_max", "x:1", false), ("group_payment_count_min", "x:1", true),
            ("min_bundle_group_purchase", "x:2.5", true), ("max_bundle_group_purchase", "x:2.5", false));

        // The values are separated by commas and belong to the rules in the order in which these
        // are named. With a payment at 11:00, "no payment after 12:00" holds and "after 10:00"
        // does not, so the second call passes through the payment count alone.
        const string Both = "(have_no_payment_after_date|group_payment_count_min)&has_event_name";
        BankModule.instance.ApplyPayment(1, Time("2027-02-01 11:00:00"));
        Assert.True(IsUnlocked(Both, "01.02.2027 12:00:00,x:2,fair"));
        Assert.True(IsUnlocked(Both, "01.02.2027 10:00:00,x:1,fair"));
        Assert.False(IsUnlocked(Both, "01.02.2027 10:00:00,x:2,fair"));
        // The brackets decide this one: the date rule holds, and if & bound more tightly than |
        // that alone would unlock the group.
        Assert.False(IsUnlocked(Both, "01.02.2027 12:00:00,x:1,unfair"));
        // Three rules with two values are an error, even though the first two would have been
        // enough for their bracket.
        Assert.ThrowsAny<Exception>(() => IsUnlocked(Both, "01.02.2027 12:00:00,x:1"));

        static void AssertUnlocked(params (string Type, string Value, bool IsUnlocked)[] rules) =>
            Assert.All(rules, rule => Assert.Equal(rule.IsUnlocked, IsUnlocked(rule.Type, rule.Value)));
    }

    [Theory]
    [InlineData("en-US", 4.99f, 2)]
    [InlineData("de-DE", 4.99f, 2)]
    [InlineData("de-DE", 100, 3)]
    public void A_purchase_finds_its_offer_by_the_id(string culture, float price, int nearest)
    {
        CultureInfo.CurrentCulture = new(culture);
        (string, string, decimal)? counted = null;
        // The stub keeps the arguments of the call, which is how the test sees the group name and
        // price that were read out of the id.
        var state = Stub.Of<IBundleServerDataController>(("IncreaseBundleBuyTimes", (Func<object?[], object?>)(args =>
        {
            counted = ((string)args[0]!, (string)args[1]!, (decimal)args[2]!);
            return null;
        })));
        // The group's name has underscores of its own and must come back whole, and the price must
        // survive a culture that writes 4,99.
        var id = BundleUtils.MakeUniqueId(12, "big_price_group", price, Time("2027-02-01 12:00:00"));
        BundleUtils.RestoreBundleGroupInfo(state, id);
        Assert.Equal((id, "big_price_group", (decimal)price), counted);

        // 4.99 is 1.00 away from 5.99 and 3.00 from 1.99, so offer 2 wins. For 100 the exact match
        // is offer 4, but its handler is Internal and it is passed over, which leaves 49.99.
        var offers = new[] { (1, 1.99f), (2, 5.99f), (3, 49.99f), (4, 100f) }.ToDictionary(
            offer => offer.Item1, offer => Stub.Of<IBundleData>(
                ("Id", offer.Item1), ("Price", offer.Item2),
                ("Handler", offer.Item1 == 4 ? PaymentHandler.Internal : PaymentHandler.External)));
        // The price is given as text in the current culture, as "4,99" in German, so it has to be
        // parsed by the same culture.
        Assert.Equal(nearest, BundleUtils.GetNearestToRealPrice(price.ToString(CultureInfo.CurrentCulture), offers)!.Id);
    }

    [Fact]
    public void Groups_stay_as_they_are_once_an_error_has_stopped_the_game()
    {
        Store("Constants", new ConstantsConfigData { name = ["bundle_window_show_lock"], value = [";"] });
        _ = new Constants(read_xml: true);
        var ended = new Dictionary<string, BundleGroupSaveData> { ["spring"] = new() { id = 6 } };
        // The controller is built while the profile handler is still registered. Only the reading
        // of GroupsForShow happens without it, and that must give an empty result instead of an
        // exception.
        var groups = new BundleGroupsController(
            new Dictionary<int, IBundleGroupStaticData>(), new Dictionary<int, IBundleData>(), new HashSet<string>(),
            Stub.Of<IBundleServerDataController>(("ActualBundleGroups", ended)), null!, null!, Stub.Of<IDateTimeModule>());
        Locator.Unregister<IProfileHandler>();
        Assert.Empty(groups.GroupsForShow);
    }

    private static bool IsUnlocked(string type, string value) => new UnlockBundlesResolver(new Rules
    {
        binary_unlock_type = [type],
        binary_unlock_value = [value],
    }, 0).IsUnlocked;

    /// <summary>
    /// Gives the lambda the type Func&lt;object?&gt;; on its own, one that returns an int would be
    /// a Func&lt;int&gt;. The variable it captures is read at each call, so a later assignment
    /// changes the answer.
    /// </summary>
    private static Func<object?> Live(Func<object?> answer) => answer;

    /// <summary>
    /// Parsed by the invariant culture, because one test runs under a German one.
    /// </summary>
    private static DateTime Time(string text) => DateTime.Parse(text, CultureInfo.InvariantCulture);

    /// <summary>
    /// Needs no body because the two lists are inherited: despite its name, IUnlockBundlesConfig is
    /// a class.
    /// </summary>
    private sealed class Rules : IUnlockBundlesConfig;
}
