/*
 * Checks the server clock of DateTimeModule, which is set once by SyncServerTime and then advances
 * with the frames.
 */
namespace Tactorix.Tests.Foundation;

public class ServerClockTests : GameTest
{
    [Fact]
    public void Server_time_ignores_changes_of_the_device_clock()
    {
        var server = new DateTime(2001, 5, 5);
        DateTimeModule.SyncServerTime(server);
        Assert.Equal(server, DateTimeModule.ServerNow);
        // Swapping the time source must not move server time. Only the 90 frames of one second
        // each do.
        DateTimeModule.Device = TimeProvider.System; // the player sets the clock
        Frames(90, 1);
        Assert.Equal(server.AddSeconds(90), DateTimeModule.ServerNow);
        Assert.Equal(server.AddSeconds(90), new DateTimeModuleAdapter().Now);
    }

    [Fact]
    public void Server_days_begin_in_the_evening()
    {
        DateTimeModule.SyncServerTime(new(2021, 3, 1, 17, 59, 0));
        Assert.Equal(new DateTime(2021, 3, 1, 12, 0, 0, DateTimeKind.Utc), DateTimeModule.Server6ShiftToday);
        DateTimeModule.SyncServerTime(new(2021, 3, 1, 18, 0, 0));
        // The day changes at 18:00, as if six hours were added first: 17:59 gives 23:59 on 1
        // March, 18:00 gives midnight on 2 March.
        Assert.Equal(new DateTime(2021, 3, 2, 12, 0, 0, DateTimeKind.Utc), DateTimeModule.Server6ShiftToday);
        Assert.True(DateTimeModule.IsToday(new(2021, 3, 1)));
        Assert.False(DateTimeModule.IsToday(new(2020, 3, 1)));
    }

    [Fact]
    public void Server_times_show_on_the_local_clock()
    {
        // Read before the sync and with no frame in between, so it is the local moment that
        // matches server.
        var local = DateTimeModule.now;
        var server = new DateTime(2001, 5, 5);
        DateTimeModule.SyncServerTime(server);
        Assert.Equal(local, DateTimeModule.ServerToLocal(server));
    }
}
