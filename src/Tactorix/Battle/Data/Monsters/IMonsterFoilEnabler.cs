namespace Tactorix.Battle.Data.Monsters;

/// <summary>When a monster becomes a foil.</summary>
public interface IMonsterFoilEnabler
{
    /// <summary>Whether it may be one at all.</summary>
    bool UseFoil { get; }

    /// <summary>In campaign fights the level says which promotion makes a foil, elsewhere the player's league.</summary>
    bool IsPVE { get; }

    int PveRecommendedPromote { get; }
}

/// <summary>For monsters of the collection, of rewards and of info windows.</summary>
public sealed record BaseMonsterFoilEnabler(bool UseFoil) : IMonsterFoilEnabler
{
    public bool IsPVE => false;
    public int PveRecommendedPromote => 0;
}

/// <summary>For monsters in a match.</summary>
public sealed record BattleMonsterFoilEnabler(bool UseFoil, bool IsPVE, int PveRecommendedPromote) : IMonsterFoilEnabler;
