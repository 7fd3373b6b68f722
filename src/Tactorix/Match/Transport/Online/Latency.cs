namespace Tactorix.Match.Transport.Online;

internal static class Latency
{
    /// <summary>The mean of those round trips that lie within the usual deviation, in seconds. 0 when none does.</summary>
    public static double Compute(IReadOnlyCollection<TimeSpan> delays)
    {
        var samples = delays.Select(delay => delay.TotalMilliseconds).ToList();
        if (samples.Count == 0)
            return 0;
        var mean = samples.Average();
        var deviation = Math.Sqrt(samples.Average(sample => (sample - mean) * (sample - mean)));
        var usual = samples.FindAll(sample => Math.Abs(sample - mean) < deviation);
        return usual.Count == 0 ? 0 : Math.Max(0, usual.Average() * 0.001);
    }
}
