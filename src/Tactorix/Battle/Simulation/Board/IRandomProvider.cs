namespace Tactorix.Battle.Simulation.Board;

/// <summary>Says whether a draw is part of the fight.</summary>
public enum RandomDestination
{
    /// <summary>For looks and sounds: never changes how a fight goes.</summary>
    Common = 0,

    /// <summary>Decides something in the fight: the same seed draws the same.</summary>
    BattleCore = 1,
}

/// <summary>Chance as a fight sees it.</summary>
public interface IRandomProvider
{
    /// <summary>A whole number from <paramref name="minValue"/> up to, but not, <paramref name="maxValue"/>.</summary>
    int GetRangeInt(int minValue, int maxValue, RandomDestination destination);

    float GetRangeFloat(float minValue, float maxValue, RandomDestination destination);

    /// <summary>Begins the fight's sequence anew; -1 leaves it to chance.</summary>
    void UpdateRandomSeed(int seed);
}
