namespace Tactorix.Battle.Simulation.Board;

/// <summary>Whether a random draw affects the fight.</summary>
public enum RandomDestination
{
    /// <summary>For visuals and sounds; never affects the fight.</summary>
    Common = 0,

    /// <summary>Affects the fight: the same seed gives the same draws.</summary>
    BattleCore = 1,
}

/// <summary>The random source of a match and its fights.</summary>
public interface IRandomProvider
{
    /// <summary>An integer from <paramref name="minValue"/> (inclusive) to <paramref name="maxValue"/> (exclusive).</summary>
    int GetRangeInt(int minValue, int maxValue, RandomDestination destination);

    float GetRangeFloat(float minValue, float maxValue, RandomDestination destination);

    /// <summary>Restarts the fight's sequence with a seed; -1 means unseeded.</summary>
    void UpdateRandomSeed(int seed);
}
