namespace Tactorix.Battle.Simulation.Board;

/// <summary>Leaves everything to chance.</summary>
public sealed class DefaultRandomProvider : IRandomProvider
{
    public int GetRangeInt(int minValue, int maxValue, RandomDestination destination) => EngineRandom.Int(minValue, maxValue);

    public float GetRangeFloat(float minValue, float maxValue, RandomDestination destination) => EngineRandom.Float(minValue, maxValue);

    public void UpdateRandomSeed(int seed)
    {
    }
}

/// <summary>Draws what decides a fight from a seeded sequence, and all else from chance. Without a seed all is chance.</summary>
public sealed class SeedRandomProvider : IRandomProvider
{
    private const int NoSeed = -1;

    private readonly DefaultRandomProvider _fallbackRandom = new();
    private SubtractiveRandom? _random;

    public int GetRangeInt(int minValue, int maxValue, RandomDestination destination) =>
        _random != null && destination == RandomDestination.BattleCore
            ? _random.Next(minValue, maxValue)
            : _fallbackRandom.GetRangeInt(minValue, maxValue, destination);

    public float GetRangeFloat(float minValue, float maxValue, RandomDestination destination) =>
        _random != null && destination == RandomDestination.BattleCore
            ? minValue + ((maxValue - minValue) * (float)_random.NextDouble())
            : _fallbackRandom.GetRangeFloat(minValue, maxValue, destination);

    public void UpdateRandomSeed(int seed) => _random = seed == NoSeed ? null : new(seed);
}
