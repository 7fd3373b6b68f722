namespace Tactorix.Battle.Simulation.Units;

/// <summary>What skills and target choice read of a unit.</summary>
public interface IStatProvider
{
    IUnitStat GetStat(StatType stat);

    float GetStatValue(StatType stat);

    /// <summary>The amount at hand of health and mana; the value of every other stat.</summary>
    float GetCurrentValue(StatType stat);

    int GetMightValue();
}
