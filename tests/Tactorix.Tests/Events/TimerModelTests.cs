/*
 * Drives a TimerModel by hand with chosen times and checks what its listener is told. The test
 * class is itself the listener: its callbacks add a line to _told, and Told returns those lines
 * and empties the list, so an assertion sees what happened since the last look. The constructor
 * sets the server clock to noon, against which a new timer is measured, while later ticks pass
 * their own time to Update. Tests put code into _onEnd to act in the middle of a tick.
 */
using Tactorix.Events.Timers;

namespace Tactorix.Tests.Events;

public sealed class TimerModelTests : GameTest, ITimerListener
{
    private static readonly DateTime _now = new(2026, 3, 4, 12, 0, 0);

    private readonly TimerModel _model = new();
    private readonly List<string> _told = [];
    private Action<string> _onEnd = _ => { };

    public TimerModelTests() => DateTimeModule.SyncServerTime(_now);

    [Fact]
    public void A_timer_is_renewed_once_however_many_days_have_passed_and_then_runs_to_its_end()
    {
        // Three refreshes are overdue, yet registering renews once. Later ones fall at 14:30:
        // 02:30 away at 12:00 and 22:30 away at 16:00. At 17:00 on the second day the next 14:30
        // lies beyond the end at 18:00, so the countdown turns to the end.
        Register("a", new TimerBuilder(_now.AddHours(30)).SetRefresh(_now.AddDays(-3), "14:30"));
        Assert.Equal("a next NextRefresh, a 00:00, a renewed", Told());

        _model.Update(_now);
        _model.Update(_now.AddHours(3));
        _model.Update(_now.AddHours(4));
        _model.Update(_now.AddHours(28));
        _model.Update(_now.AddHours(29));
        _model.Update(_now.AddHours(30));
        Assert.Equal(
            "a next NextRefresh, a 02:30, a 00:00, a renewed, a 22:30, a 00:00, a renewed, a next NextEnd, a 01:00, a 00:00, a over",
            Told());
        Assert.False(_model.Contains("a"));
    }

    [Theory]
    [InlineData(TimerNextType.No, "a 02:00")]
    [InlineData(TimerNextType.NextRefresh, "a 02:00")]
    [InlineData(TimerNextType.NextEnd, "a 05:00")]
    public void The_countdown_runs_to_what_its_owner_wants(TimerNextType mode, string expected)
    {
        // From 12:00 the refresh at 14:00 is two hours off and the end at 17:00 is five.
        Register("a", new TimerBuilder(_now.AddHours(5)).SetRefresh(_now, "14:0").SetTimerMode(mode));
        Assert.EndsWith(expected, Told());
    }

    [Fact]
    public void A_listener_may_come_and_go_during_a_tick()
    {
        Register("a", new(_now.AddHours(1)));
        Register("b", new(_now.AddHours(1))); // an equal timer
        Register("c", new(_now.AddHours(2)));
        _told.Clear();
        // Changes made within a tick show after it: c is still told 01:00, and the new a comes
        // last. Its 03:00 counts from the server clock, still at 12:00, not from the 13:00 given
        // to Update.
        _onEnd = id =>
        {
            _model.UnregisterTimerListener("c");
            if (id == "a")
                Register("a", new(_now.AddHours(3)));
            _model.Update(_now.AddHours(9)); // ignored
        };
        _model.Update(_now.AddHours(1));
        Assert.Equal("a 00:00, a over, b 00:00, b over, c 01:00, a next NextEnd, a next NextEnd, a 03:00", Told());
        Assert.True(_model.Contains("a"));
        Assert.False(_model.Contains("b"));
        Assert.False(_model.Contains("c"));
    }

    [Fact]
    public void What_cannot_be_registered_is_logged_and_changes_nothing()
    {
        Register("", new(_now));
        ExpectLogged("Id MiniEventTimer cannot be null!");
        Register("a", new(_now.AddHours(1)));
        Register("a", new(_now.AddHours(2)));
        ExpectLogged("Id a already exist");
        // One part, three parts, an hour out of range and words instead of numbers: each leaves
        // the timer without a refresh.
        foreach (var time in (string[])["4", "4:0:0", "25:00", "soon:later"])
        {
            Assert.False(new TimerBuilder(_now).SetRefresh(_now, time).Build().IsRefreshed);
            ExpectLogged("Not Correct Time format: " + time);
        }
    }

    [Fact]
    public void A_listener_that_fails_does_not_stop_the_model()
    {
        Register("a", new(_now.AddHours(1)));
        // The exception passes through Update, but a is gone by then and the model must take the
        // next tick, not stay stuck in the failed one.
        _onEnd = _ => throw new InvalidOperationException();
        Assert.Throws<InvalidOperationException>(() => _model.Update(_now.AddHours(1)));
        _onEnd = _ => { };
        Assert.False(_model.Contains("a"));
        Register("b", new(_now.AddHours(5)));
        _told.Clear();
        _model.Update(_now.AddHours(2));
        Assert.Equal("b 03:00", Told());
    }

    /// <summary>
    /// The format shows the hours within a day, so whole days would not appear in the text.
    /// </summary>
    void ITimerListener.UpdateTime(string id, TimeSpan leftTime) => _told.Add($@"{id} {leftTime:hh\:mm}");

    void ITimerListener.OnEnd(string id)
    {
        // Recorded before the callback runs, so the line is there even if the callback throws.
        _told.Add($"{id} over");
        _onEnd(id);
    }

    void ITimerListener.OnRefresh(string id, DateTime refreshTime) => _told.Add($"{id} renewed");

    void ITimerListener.OnSwitchNearestTime(string id, TimerNextType nearestTime) => _told.Add($"{id} next {nearestTime}");

    private void Register(string id, TimerBuilder timer) => _model.RegisterTimerListener(id, timer.Build(), this);

    private string Told()
    {
        var told = string.Join(", ", _told);
        _told.Clear();
        return told;
    }
}
