/*
 * Samples the altar hand's angle frame by frame and compares the points where it starts, jumps and
 * stops with the expected ones.
 */
using Tactorix.Meta.Forge.Altar;

namespace Tactorix.Tests.Equipment;

public class AltarBarTests : GameTest
{
    [Theory]
    [InlineData(7, 3, 9, "40 53")] // the same grade
    [InlineData(12, 9, 27, "80 0 13")] // a higher one: to the end, and on from the beginning
    [InlineData(2, 1, 3, "0 80 40")]
    public void The_bar_runs_to_its_end_before_it_shows_another_grade(long value, long min, long max, string turningPoints)
    {
        var hand = new SceneItem("Hand").Transform;
        var bar = new ProgressBarTurnController(hand, 0, 80);
        bar.SetTweenTimeDuration(1);
        // 6 lies halfway between 3 and 9, so the hand rests at 40 of 80 before each case. Then 7
        // gives 4/6 of 80, about 53.
        bar.SetBarProgress(6, 3, 9);
        Frames(200);
        var angles = new List<float> { hand.LocalEuler.Z };

        bar.SetBarProgress(value, min, max);
        for (var i = 0; i < 300; i++)
        {
            Frames(1);
            angles.Add(hand.LocalEuler.Z);
        }

        // A step of more than 40 in one frame is the leap between the ends. Counting starts at 1,
        // so 0 means no leap.
        var jump = Enumerable.Range(1, angles.Count - 1).FirstOrDefault(i => MathF.Abs(angles[i] - angles[i - 1]) > 40);
        float[] seen = jump == 0 ? [angles[0], angles[^1]] : [angles[jump - 1], angles[jump], angles[^1]];
        Assert.Equal(turningPoints.Split(' ').Select(float.Parse), seen.AsEnumerable(), (a, b) => MathF.Abs(a - b) < 3);
    }
}
