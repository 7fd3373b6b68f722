/*
 * Checks two fixed providers of the headless simulation: the coins a mode pays for streaks, and a
 * timer that is driven by frames instead of a clock.
 */
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Headless.Fixed;

namespace Tactorix.Tests.Battle;

public sealed class FixedProviderTests : GameTest
{
    /// <summary>
    /// A streak of 2 pays nothing yet, but the next result would make it 3, so the next streak is
    /// active. A draw pays nothing, however long the streak.
    /// </summary>
    [Theory]
    [InlineData(1, BattleResultEnum.WIN, 0, false)]
    [InlineData(2, BattleResultEnum.LOSE, 0, true)]
    [InlineData(7, BattleResultEnum.WIN, 4, true)]
    [InlineData(9, BattleResultEnum.DRAW, 0, false)]
    public void Streaks_pay_from_three_results_on(int streak, BattleResultEnum result, int coins, bool isNextActive)
    {
        var mode = new TestModeDataProvider();
        Assert.Equal(coins, mode.GetCoinsForStreak(streak, result));
        Assert.Equal(isNextActive, mode.IsActiveNextStreak(streak, result));
    }

    [Fact]
    public void A_timer_goes_with_the_frames_even_when_stopped()
    {
        var time = new TestTimeProvider();
        var timer = time.CreateTimer(TimerType.Default, "");
        timer.SetTime(0.3f);
        var end = timer.StartTimer();
        // Stopping has no effect: the timer still runs at the first callback below and has
        // finished by the second.
        timer.Stop();

        time.ExecuteOnNextFrame(_ => Assert.True(timer.IsRunning()));
        time.ExecuteOnNextFrame(_ => Assert.True(timer.IsFinished()));

        // The deferred from StartTimer is settled once the time is up.
        Assert.False(BaseDeferred.IsPending(end));
    }
}
