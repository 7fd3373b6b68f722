using Enginekit.Platform.Headless;
using Tactorix.Tools.Newcomers;

namespace Tactorix.Screens.Tests;

public sealed class RoadTests
{
    [Fact]
    public void A_newcomer_finds_through_the_first_half_hour_by_the_hand_alone() =>
        Assert.InRange(Road.Walk(new HeadlessHost(), Habit.None, null), TimeSpan.Zero, TimeSpan.FromMinutes(1));
}
