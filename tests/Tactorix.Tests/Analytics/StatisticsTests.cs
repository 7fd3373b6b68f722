/*
 * Follows statistics events from the main handler to its destinations, and the conversion value
 * that purchases are reported with. Destination records calls in memory, while the handlers for
 * outside services are watched through their log lines, which SentTo picks out by prefix. The
 * tests cover failing and sleeping destinations, tracking allowed and refused, and the bit layout
 * of the conversion value. Expected lists are in the order of sending, so the order of the calls
 * in a test matters.
 */
using System.Globalization;
using Tactorix.Analytics;
using Tactorix.Analytics.Conversion;
using Tactorix.Analytics.Handlers;
using Tactorix.Net;

namespace Tactorix.Tests.Analytics;

public sealed class StatisticsTests : GameTest
{
    private readonly List<string> _log = [];

    public StatisticsTests()
    {
        Place<Initializer>();
        Log.Received += (text, _, _) => _log.Add(text.TrimEnd());
    }

    [Fact]
    public void A_failing_destination_does_not_keep_the_event_from_the_next()
    {
        var last = new Destination();
        var asleep = new Destination { IsReady = false };
        // The failing destination comes first and the sleeping one second, so "last" gets its
        // events only if neither stops the round.
        var statistics = new MainStatisticsHandler([new Destination { Fails = true }, asleep, last]);
        statistics.SendTutorialStep(9999);
        statistics.SendTutorialStep(10000);
        statistics.SendTutorialComplete();
        statistics.SendGameLoadTime(1); // there is no handler for it

        Assert.Equal(["9999", "10000", "complete"], last.Events);
        Assert.Empty(asleep.Events);
        Assert.Equal(
            ["[Statistics] SendTutorialCompleteId 2", "[Statistics] SendGameLoadTime 2"],
            _log.Where(line => line.StartsWith("[Statistics]")));
        // Once for each of the two steps; the failing destination does not throw on completion.
        ExpectLogged("broken");
        ExpectLogged("broken");
    }

    [Fact]
    public void With_tracking_allowed_the_outside_services_hear_of_first_events_once()
    {
        // German writes 1.99 with a comma, so the purchase line below shows that the price is sent
        // independently of the culture.
        CultureInfo.CurrentCulture = new("de");
        var statistics = new MainStatisticsHandler([new AFStatisticsHandler(), new FbStatisticsHandler(), new FirebaseStatisticsHandler()]);
        ThirdStatisticHandler.CheckSendAppsFlyerEvent("first_open"); // too early: it must not count as sent
        // The second round stands for another start of the game. The profile id, press_play and
        // first_open are sent once over both, whereas the league is reported each time.
        for (var start = 0; start < 2; start++)
        {
            ThirdStatisticHandler.Init("p1", statistics);
            Frames(30);
            ThirdStatisticHandler.SendFirstOpen();
            statistics.SendLeagueAchieved(7);
        }
        // Step 10000 reaches the outside services as the completion of the tutorial.
        statistics.SendTutorialStep(10000);
        ThirdStatisticHandler.SendPayment("t1", 1.99f, "EUR", "tin");

        Assert.Equal(
            [
                "send_profile_id profile_id=p1", "press_play", "first_open", "af_league_7", "af_league_7", "af_tutorial_completion",
                "af_purchase af_currency=EUR, af_revenue=1.99, af_quantity=1, transaction_id=t1, profile_id=",
            ],
            SentTo("Attribution"));
        Assert.Equal(["league_7", "league_7", "tutorial_complete"], SentTo("Firebase"));
        Assert.Empty(SentTo("Facebook"));
    }

    [Theory]
    [InlineData(23, true)]
    [InlineData(25, false)]
    public void With_tracking_refused_only_purchases_of_the_first_day_are_counted(int hoursOld, bool isCounted)
    {
        // Fixes the server's time before the age of the profile is worked out from it.
        DateTimeModule.SyncServerTime(new(2026, 1, 1));
        DeviceServices.Tracking = Stub.Of<ITracking>(("Status", TrackingStatus.Denied));
        DeviceServices.SocialLogin = Stub.Of<ISocialLogin>(("IsInitialized", true));
        // 23 hours lie within the first day and 25 beyond it, one hour to either side of the
        // limit.
        Locator.Register(Stub.Of<IProfileFacts>(("CreatedProfileDatetime", DateTimeModule.ServerNow.AddHours(-hoursOld))));
        Preferences.SetInt("current_skan_cv", 5);
        var destination = new Destination();
        ThirdStatisticHandler.Init("p1", new([destination, new AFStatisticsHandler()]));
        ThirdStatisticHandler.SendFirstOpen();
        ThirdStatisticHandler.SendPayment("t1", 2, "EUR", "tin");
        Frames(30);

        // "5 EUR 2" is the stored conversion value, the currency and the price. The first opening
        // adds no entry of its own.
        Assert.Equal(isCounted ? ["5 EUR 2"] : [], destination.Events);
        Assert.Equal(isCounted, SentTo("Facebook").Any(line => line.StartsWith("purchase")));
        Assert.Empty(SentTo("Attribution"));
    }

    [Theory]
    [InlineData(0, "b", 60, 0b100)]
    [InlineData(0b100, "a", 1, 0b101)]
    [InlineData(0b101111, "b", 9, 0b101001)]
    [InlineData(0b001, "b", 100, 0b111)]
    [InlineData(0b011, "b", -1, 0b011)]
    [InlineData(0b011, "c", 1, 0b011)]
    public void An_event_replaces_its_own_bits_of_the_conversion_value(int before, string name, float value, int after)
    {
        // "a" takes bit 0 and "b" the two bits above it, which hold how many of its limits the
        // value has reached: 60 reaches 10 and 50, so 2 is written as 0b100. In the third case 9
        // reaches none, and 0b101111 becomes 0b101001, with the other bits kept. A negative value
        // or an unknown name changes nothing.
        var layout = new CvBitsRangedConfiguration(new() { ["a"] = new CvBitFlag(), ["b"] = new CvBitRange(2, [10, 50, 100]) });
        Assert.Equal(after, layout.GetNewCvWithEvent(before, name, value));
        // This works because the accepted events in the cases also change the number. A case whose
        // bits are already right would need an expectation of its own.
        Assert.Equal(before != after, layout.EventSatisfies(name, value));
    }

    [Fact]
    public void A_layout_that_does_not_fit_accepts_nothing()
    {
        // Two bits count from 0 to 3, which is enough for three limits but not for four.
        Assert.Throws<ArgumentException>(() => new CvBitRange(2, [1, 2, 3, 4]));
        // Each range is valid alone, but 4 + 3 makes 7 bits where 6 are allowed. Even "a", which
        // would fit, is then refused.
        var layout = new CvBitsRangedConfiguration(new() { ["a"] = new CvBitRange(4, [1]), ["b"] = new CvBitRange(3, [1]) });
        Assert.False(layout.EventSatisfies("a", 1));
        ExpectLogged("more than 6");
    }

    private IEnumerable<string> SentTo(string service) =>
        _log.Where(line => line.StartsWith(service + ": ")).Select(line => line[(service.Length + 2)..]);

    /// <summary>
    /// Implements the interfaces for tutorial steps and conversion values but none for loading
    /// times, which is why SendGameLoadTime finds no taker.
    /// </summary>
    private sealed class Destination : BaseStatisticsHandler, ITutorialStatisticsHandler, ISkanConversionDataStatisticHandler
    {
        public bool IsReady { get; init; } = true;

        public bool Fails { get; init; }

        public List<string> Events { get; } = [];

        public override bool IsInitialized => IsReady;

        /// <summary>
        /// The exception is thrown before Add is called, so a failing destination records no step.
        /// </summary>
        public void SendTutorialStep(int stepId) => Events.Add(Fails ? throw new InvalidOperationException("broken") : $"{stepId}");

        public void SendTutorialComplete() => Events.Add("complete");

        public void SendSkanConversionData(int conversionValue) => Events.Add($"{conversionValue}");

        public void SendSkanConversionData(int conversionValue, string currency, float price) =>
            Events.Add($"{conversionValue} {currency} {price}");
    }
}
