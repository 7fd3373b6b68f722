/*
 * Supplies random numbers, split by whether a draw can change a fight. The seeded provider sends
 * BattleCore draws to its own generator once UpdateRandomSeed has set one, and passes the rest to
 * the unseeded provider it holds. Common draws therefore do not advance the seeded sequence.
 */
namespace Tactorix.Battle.Simulation.Board;

/// <summary>Draws every number from the engine's unseeded generator.</summary>
public sealed class DefaultRandomProvider : IRandomProvider
{
    public int GetRangeInt(int minValue, int maxValue, RandomDestination destination) => EngineRandom.Int(minValue, maxValue);

    public float GetRangeFloat(float minValue, float maxValue, RandomDestination destination) => EngineRandom.Float(minValue, maxValue);

    public void UpdateRandomSeed(int seed)
    {
    }
}

/// <summary>Draws what affects a fight from a seeded generator, and everything else, or all without a seed, from the engine's.</summary>
public sealed class SeedRandomProvider : IRandomProvider
{
    private const int NoSeed = -1;

    private readonly DefaultRandomProvider _fallbackRandom = new();
    private SubtractiveRandom? _random;

    public int GetRangeInt(int minValue, int maxValue, RandomDestination destination) =>
        _random != null && destination == RandomDestination.BattleCore
            ? _random.Next(minValue, maxValue)
            : _fallbackRandom.GetRangeInt(minValue, maxValue, destination);

    /// <summary>
    /// NextDouble supplies a fraction that is scaled to the range: from 2 to 6, a fraction of 0.25
    /// gives 2 + 4 * 0.25 = 3.
    /// </summary>
    public float GetRangeFloat(float minValue, float maxValue, RandomDestination destination) =>
        _random != null && destination == RandomDestination.BattleCore
            ? minValue + ((maxValue - minValue) * (float)_random.NextDouble())
            : _fallbackRandom.GetRangeFloat(minValue, maxValue, destination);

    /// <summary>
    /// Replaces the generator, so passing the same seed again restarts the sequence from its first
    /// number.
    /// </summary>
    public void UpdateRandomSeed(int seed) => _random = seed == NoSeed ? null : new(seed);
}
