/*
 * Checks in a started game when an absence makes ActivityMonitor show the NetworkErrorWindow.
 * IsAskedAfter plays one absence by swapping the device clock. The order of the checks matters:
 * the one that shows the window comes last and locks the monitor again.
 */
using Tactorix.Config.GameConstants;
using Tactorix.Foundation.Clock;
using Tactorix.Startup;
using Tactorix.Ui.Framework.Windows.Dialogs;

namespace Tactorix.Desktop.Tests;

public sealed class AbsenceTests : ServedGameTest
{
    [Fact]
    public void Only_a_long_absence_asks_for_a_new_start_and_only_once_unlocked()
    {
        StartGame();
        Assert.False(LoadingScreen.IsShown || InfoWindow.IsInstantiated());
        var limit = InfraConstants.inactivity_time_to_reset;
        // The monitor is still locked here, so even the full limit asks for nothing.
        Assert.False(IsAskedAfter(limit));
        ActivityMonitor.Locked = false;
        Assert.False(IsAskedAfter(limit - 1));
        Assert.True(IsAskedAfter(limit));
        Assert.True(ActivityMonitor.Locked);
    }

    private static bool IsAskedAfter(int seconds)
    {
        var monitor = SceneItem.FindNode<ActivityMonitor>()!;
        DateTimeModule.Device = new Stopped(0);
        monitor.CheckAbsence(isThere: false);
        DateTimeModule.Device = new Stopped(seconds);
        // Told at the later time, this must not restart the count, or the absence would last 0
        // seconds.
        monitor.CheckAbsence(isThere: false); // paused as well
        monitor.CheckAbsence(isThere: true);
        return NetworkErrorWindow.IsInstantiatedAndShown();
    }

    private sealed class Stopped(int seconds) : TimeProvider
    {
        public override DateTimeOffset GetUtcNow() => new DateTimeOffset(2026, 1, 1, 12, 0, 0, TimeSpan.Zero).AddSeconds(seconds);
    }
}
