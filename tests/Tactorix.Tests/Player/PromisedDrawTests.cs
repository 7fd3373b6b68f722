/*
 * Checks PromisedDraw.Choose by share, not by single results. Draw registers a player's ProfileId
 * in Locator and then asks for one candidate on each of 4000 occasion texts, so two runs can be
 * compared place by place.
 */
using Tactorix.Economy.Rewards;
using Tactorix.Player;

namespace Tactorix.Tests.Player;

public sealed class PromisedDrawTests : GameTest
{
    private const int Occasions = 4000;

    [Fact]
    public void Promises_follow_the_weights_and_outlive_small_changes()
    {
        var before = Draw("ann", [1, 1, 2, 4]);
        Assert.Equal(before, Draw("ann", [1, 1, 2, 4]));
        // Weights 1, 1, 2, 4 add up to 8: id 3 should get 4/8 of the draws and id 0 gets 1/8, or
        // 12.5%.
        Assert.InRange(before.Count(id => id == 3), Occasions * 0.46, Occasions * 0.54);
        Assert.InRange(before.Count(id => id == 0), Occasions * 0.1, Occasions * 0.15);

        Assert.InRange(Changes(Draw("ann", [1, 1, 2, 4, 1])), Occasions * 0.08, Occasions * 0.14); // only to the new one
        // The share of id 3 falls from 4/8 to 3.6/7.6, about 47.4%, so only some 2.6% of the draws
        // should move.
        Assert.InRange(Changes(Draw("ann", [1, 1, 2, 3.6f])), 1, Occasions * 0.05);
        Assert.InRange(Changes(Draw("ben", [1, 1, 2, 4])), Occasions * 0.5, Occasions);

        int Changes(List<int> after) => before.Zip(after).Count(draw => draw.First != draw.Second);
    }

    private static List<int> Draw(string player, float[] weights)
    {
        Locator.Register<IPlayerIdentity>(Stub.Of<IPlayerIdentity>(("ProfileId", player)));
        int[] candidates = [.. Enumerable.Range(0, weights.Length)];
        return [.. Enumerable.Range(0, Occasions).Select(occasion =>
            PromisedDraw.Choose(candidates, $"level {occasion}", id => $"{id}", id => weights[id]))];
    }
}
