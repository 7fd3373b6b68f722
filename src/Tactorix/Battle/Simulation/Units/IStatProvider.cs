namespace Tactorix.Battle.Simulation.Units;

/// <summary>The stats of a unit, as read by skills and target choice.</summary>
public interface IStatProvider
{
    IUnitStat GetStat(StatType stat);

    float GetStatValue(StatType stat);

    /// <summary>The current health or mana; the value of any other stat.</summary>
    float GetCurrentValue(StatType stat);

    int GetMightValue();
}
