/*
 * Checks that FPSSample works out a current rate from recent frames and an average from all frames
 * since the last reset, both rounded to whole numbers.
 */
using Tactorix.Ui.Framework.Debugging;

namespace Tactorix.Tests.Ui.Framework;

public class FPSSampleTests
{
    [Fact]
    public void The_current_rate_follows_the_last_frames_only()
    {
        var sample = new FPSSample();
        for (var i = 0; i < 5; i++)
            sample.Update(0.02f);
        // The last five frames take 4 * 0.02 + 0.04 = 0.12 seconds, and 5 / 0.12 = 41.7 gives 42.
        // All six take 0.14, and 6 / 0.14 = 42.9 gives 43.
        sample.Update(0.04f);
        Assert.Equal(42, sample.GetCurrent());
        Assert.Equal(43, sample.GetAverage());
        sample.Reset();
        Assert.Equal(0, sample.GetCurrent());
        Assert.Equal(0, sample.GetAverage());
    }
}
