namespace Tactorix.Battle.Simulation.Units;

public enum DamageType
{
    /// <summary>Reduced by <see cref="StatType.Defence"/>.</summary>
    Physical = 0,

    /// <summary>Reduced by <see cref="StatType.MagicDefence"/>.</summary>
    Magic = 1,

    /// <summary>Not reduced.</summary>
    Pure = 2,
}
