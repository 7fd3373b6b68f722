namespace Enginekit;

/// <summary>Random numbers for visuals and sounds only. Fights have their own seeded generator.</summary>
public static class EngineRandom
{
#pragma warning disable RS0030 // the one place where unseeded chance enters
    private static Random _source = new();

    /// <summary>Makes the following draws repeatable; for tests and tools.</summary>
    public static void Seed(int seed) => _source = new(seed);
#pragma warning restore RS0030

    /// <summary>
    /// A whole number from <paramref name="min"/> to below <paramref name="end"/>; <paramref name="min"/> when there is none.
    /// </summary>
    public static int Int(int min, int end) => end <= min ? min : _source.Next(min, end);

    /// <summary>A number between the two, both ends included.</summary>
    public static float Float(float min, float max) => min + (max - min) * (_source.Next(0, (1 << 24) + 1) / (float)(1 << 24));
}
