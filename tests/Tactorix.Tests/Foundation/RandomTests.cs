/*
 * Covers the seeded generator SubtractiveRandom and the random helpers in Common. The generator is
 * held to fixed numbers and to the framework's seeded Random, so a change in its arithmetic or in
 * the number of draws per call shows up. The helpers are checked for their bounds, their handling
 * of weights and their treatment of empty sources.
 */
namespace Tactorix.Tests.Foundation;

public class RandomTests : GameTest
{
    [Fact]
    public void The_sequence_of_a_seed_never_changes()
    {
        var random = new SubtractiveRandom(42);
        Assert.Equal([1434747710, 302596119, 269548474], [random.Next(), random.Next(), random.Next()]);
        // The copy starts from the current state and then advances on its own. With shared state,
        // the paired draws below would differ.
        var copy = random.Copy();
        Assert.Equal(random.NextDouble(), copy.NextDouble());
        // This range is wider than int.MaxValue, so max minus min overflows an int.
        Assert.Equal(random.Next(int.MinValue, int.MaxValue), copy.Next(int.MinValue, int.MaxValue));
    }

    // The framework keeps the same method for its seeded generator: a wide net over seeds and ranges.
    [Theory]
    [InlineData(0)]
    [InlineData(-1)]
    [InlineData(161803398)]
    [InlineData(int.MaxValue)]
    [InlineData(int.MinValue)]
    public void Odd_seeds_and_wide_ranges_work(int seed)
    {
        // int.MinValue has no positive counterpart in an int, so that seed cannot simply be
        // negated.
        var ours = new SubtractiveRandom(seed);
        var theirs = new Random(seed);
        for (var i = 0; i < 200; i++)
        {
            // Both generators must be called in step, because each draw moves the state. One extra
            // draw would shift all later results.
            Assert.Equal(theirs.Next(), ours.Next());
            Assert.Equal(theirs.Next(-5, 17), ours.Next(-5, 17));
            Assert.Equal(theirs.Next(int.MinValue, int.MaxValue), ours.Next(int.MinValue, int.MaxValue));
        }
    }

    [Fact]
    public void Random_numbers_stay_within_their_bounds()
    {
        Assert.Equal(5, Common.GetRandomInt(5, 5));
        Assert.Throws<ArgumentOutOfRangeException>(() => Common.GetRandomInt(5, 4));
        Assert.Equal(Common.GetRandomIntField(0, 100), Common.GetRandomIntField(0, 100));
        Assert.Equal(Common.IsChance(0.5f, 42), Common.IsChance(0.5f, 42));
        Assert.True(Common.IsChance(1));
        for (var i = 0; i < 100; i++)
        {
            Assert.Equal(0, Common.GetRandomEvenInt() % 2);
            // The remainder of a negative odd number is -1 in C#, so this also requires the result
            // to be positive.
            Assert.Equal(1, Common.GetRandomOddInt() % 2);
        }
    }

    [Fact]
    public void Weights_decide()
    {
        Assert.Equal(0, Common.GetIndexByWeightCoeffs(new Dictionary<int, float>()));
        // With no weight above zero the result is 0, even though 0 is not a key here.
        Assert.Equal(0, Common.GetIndexByWeightCoeffs(new Dictionary<int, float> { [3] = 0, [7] = 0 }));
        Assert.Equal(7, Common.GetIndexByWeightCoeffs(new Dictionary<int, float> { [3] = 0, [7] = 1 }));
        string[] names = ["never", "often", "seldom"];
        var picks = Enumerable.Range(0, 3000).Select(_ => names.GetRandomByWeight(name => name switch
        {
            "never" => 0,
            "often" => -2, // the sign does not count
            _ => 1,
        })).CountBy(name => name).ToDictionary();
        // The weights 0, 2 and 1 give "often" two thirds of 3000, about 2000. The standard
        // deviation is near 26, so a margin of 200 leaves chance failures very unlikely.
        Assert.InRange(picks["often"], 1800, 2200);
        Assert.InRange(picks["seldom"], 800, 1200);
        Assert.False(picks.ContainsKey("never"));
    }

    [Fact]
    public void Samples_leave_their_source_alone()
    {
        List<int> source = [1, 2, 2, 3];
        Assert.Equal(source, source.GetRandomized().Order());
        Assert.Equal([1, 2, 2, 3], source);
        // With repeats allowed, the sample may be larger than its source.
        Assert.Equal(9, source.GetRandom(9, distinct: false).Count);
        var error = Assert.Throws<ArgumentOutOfRangeException>(() => source.GetRandom(5, distinct: true));
        Assert.Contains("Count must be less or equal than count of target list elements", error.Message);
        IReadOnlyList<int> none = new List<int>();
        // An empty read-only list gives the default value, while an empty array throws.
        Assert.Equal(0, none.GetRandom());
        Assert.ThrowsAny<Exception>(() => Array.Empty<int>().GetRandom());
    }

    /// <summary>
    /// Fractions of a second are dropped, and minutes run past 59 instead of turning into hours.
    /// </summary>
    [Theory]
    [InlineData(75.5f, "01:15")]
    [InlineData(5, "00:05")]
    [InlineData(3600, "60:00")]
    [InlineData(6000, "100:00")]
    public void Time_is_minutes_and_seconds(float seconds, string text) => Assert.Equal(text, Common.GetTimeString(seconds));

    /// <summary>
    /// The divisor is added once before the remainder is taken: -1 + 5 gives 4, but -7 + 5 is still
    /// -2.
    /// </summary>
    [Theory]
    [InlineData(-1, 5, 4)]
    [InlineData(7, 5, 2)]
    [InlineData(-7, 5, -2)]
    public void A_negative_number_moves_up_once(int number, int mod, int rest) => Assert.Equal(rest, Common.IntMod(number, mod));
}
