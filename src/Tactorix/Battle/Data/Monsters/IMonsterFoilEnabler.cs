namespace Tactorix.Battle.Data.Monsters;

/// <summary>Decides when a monster becomes a foil.</summary>
public interface IMonsterFoilEnabler
{
    /// <summary>Whether foils are allowed.</summary>
    bool UseFoil { get; }

    /// <summary>Whether the foil depends on the campaign level's recommended promotion instead of the player's league.</summary>
    bool IsPVE { get; }

    int PveRecommendedPromote { get; }

    /// <summary>The promotion count from which the monster is a foil outside the campaign. Null uses the local player's league.</summary>
    int? FoilPromote => null;
}

/// <summary>For monsters of the collection, of rewards and of info windows.</summary>
public sealed record BaseMonsterFoilEnabler(bool UseFoil) : IMonsterFoilEnabler
{
    public bool IsPVE => false;
    public int PveRecommendedPromote => 0;
}

/// <summary>For monsters in a match.</summary>
public sealed record BattleMonsterFoilEnabler(bool UseFoil, bool IsPVE, int PveRecommendedPromote, int? FoilPromote = null)
    : IMonsterFoilEnabler;
