/*
 * Steps the engine by hand to find out when the promises of TimeHelper settle. The cases add up
 * frame lengths and check that a wait is pending just before its date and resolved just after it.
 */
namespace Tactorix.Tests.Foundation;

public class TimeHelperTests : GameTest
{
    [Fact]
    public void Waits_until_a_date_ignore_the_time_scale()
    {
        // With a scale of zero, a wait that counted scaled time would never end. Here 1.8 s leave
        // the local wait of 2 s pending and 2.7 s end it; the server wait of 60 s is pending at
        // 59.7 s.
        Time.Scale = 0;
        DateTimeModule.SyncServerTime(new(2001, 1, 1));
        var local = new TimeHelper().WaitUntil(DateTimeModule.now.AddSeconds(2)).GetPromise();
        var server = new TimeHelper().WaitUntilServer(new DateTime(2001, 1, 1, 0, 1, 0)).GetPromise();
        Frames(2, 0.9f);
        Assert.True(BaseDeferred.IsPending(local));
        Frames(1, 0.9f);
        Assert.True(BaseDeferred.IsResolved(local));
        Frames(57, 1);
        Assert.True(BaseDeferred.IsPending(server));
        Frames(1, 1);
        Assert.True(BaseDeferred.IsResolved(server));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(-1)]
    public void Summer_time_neither_ends_a_wait_nor_prolongs_it(int hours)
    {
        var wait = new TimeHelper().WaitUntil(DateTimeModule.now.AddSeconds(60)).GetPromise();
        Frames(20, 1);
        // The date jumps by an hour after 20 s, yet the wait must be pending at 59 s and resolved
        // by 62 s, so it has to go by elapsed time.
        DateTimeModule.Device = new Later(DateTimeModule.Device, hours);
        Frames(39, 1);
        Assert.True(BaseDeferred.IsPending(wait));
        Frames(3, 1);
        Assert.True(BaseDeferred.IsResolved(wait));
    }

    [Fact]
    public void A_stopped_wait_rejects_once()
    {
        var wait = new TimeHelper().WaitUntil(DateTimeModule.now.AddSeconds(1));
        wait.Stop();
        // The second call must do no harm: an error it logged would fail the case. The frames then
        // pass the date, and the promise has to stay rejected.
        wait.Stop();
        Frames(3, 1);
        Assert.True(BaseDeferred.IsRejected(wait.GetPromise()));
    }

    private sealed class Later(TimeProvider clock, int hours) : TimeProvider
    {
        public override TimeZoneInfo LocalTimeZone => clock.LocalTimeZone;

        public override DateTimeOffset GetUtcNow() => clock.GetUtcNow().AddHours(hours);
    }
}
