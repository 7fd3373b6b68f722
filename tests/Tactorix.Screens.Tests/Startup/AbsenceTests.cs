/*
 * The question for a new start must come only when the player was away for the whole limit and the
 * monitor is unlocked.
 */
using Tactorix.Config.GameConstants;
using Tactorix.Startup;
using Tactorix.Ui.Framework.Windows.Dialogs;

namespace Tactorix.Screens.Tests.Startup;

public sealed class AbsenceTests : ScreenTest
{
    [Fact]
    public void Only_a_long_absence_asks_for_a_new_start_and_only_once_unlocked()
    {
        Game.Rest();
        Assert.False(LoadingScreen.IsShown);
        Assert.False(InfoWindow.IsInstantiated());
        var limit = InfraConstants.inactivity_time_to_reset;
        Assert.False(IsAskedAfter(limit));
        ActivityMonitor.Locked = false;
        Assert.False(IsAskedAfter(limit - 1));
        // One second less was not enough, so the limit itself already counts; asking locks the
        // monitor again.
        Assert.True(IsAskedAfter(limit));
        Assert.True(ActivityMonitor.Locked);
    }

    private bool IsAskedAfter(int seconds)
    {
        // Leaving is reported twice, and the second report must not disturb the measured absence.
        var monitor = SceneItem.FindNode<ActivityMonitor>()!;
        monitor.CheckAbsence(isThere: false);
        Game.Skip(TimeSpan.FromSeconds(seconds));
        monitor.CheckAbsence(isThere: false); // paused as well
        monitor.CheckAbsence(isThere: true);
        return NetworkErrorWindow.IsInstantiatedAndShown();
    }
}
