/*
 * Checks that the wheel's bar fills evenly between chests: 6 points, halfway from chest 4 to 8,
 * give 0.5, halfway from 0.3 to 0.7.
 */
using Tactorix.Events.Views.Roulette;

namespace Tactorix.Tests.Events;

public sealed class RewardBarTests
{
    [Theory]
    [InlineData(0, 0.1)]
    [InlineData(2, 0.2)]
    [InlineData(4, 0.3)]
    [InlineData(6, 0.5)]
    [InlineData(14, 1)]
    [InlineData(99, 1)]
    public void The_wheels_bar_fills_from_chest_to_chest(int points, float fill) =>
        Assert.Equal(fill, MiniEventRouletteRewardBar.GetFill(points, [4, 8, 14], [0.1f, 0.3f, 0.7f, 1]), tolerance: 0.001f);
}
