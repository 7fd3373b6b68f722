namespace Tactorix.Tools.Fights;

/// <summary>The mean of some trials, and by how much chance usually moves it (its standard error).</summary>
internal readonly record struct Estimate(double Mean, double Error)
{
    public static Estimate Of(IEnumerable<double> trials)
    {
        var all = trials.ToList();
        var mean = all.Average();
        return new(mean, Math.Sqrt(all.Sum(trial => (trial - mean) * (trial - mean))) / all.Count);
    }

    /// <summary>Chance for each trial. Trials of neighbouring seeds have nothing in common.</summary>
    public static IEnumerable<Random> Draws(int seed, int trials)
    {
        var seeds = new Random(seed);
        for (var i = 0; i < trials; i++)
            yield return new(seeds.Next());
    }
}
