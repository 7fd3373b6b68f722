using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Meta.Equipment;

/// <summary>The monster whose might equipment raises: its own values, without any bonus.</summary>
public interface IEquipMightOwner
{
    decimal GetRawStatValue(StatType stat);

    int GetRawMight();
}

/// <summary>One stat bonus of an item.</summary>
public interface IStatBoost
{
    StatType Type { get; }

    decimal GetValue(IEquipMightOwner statsProvider);
}

public interface IStatBoostProvider
{
    IReadOnlyList<IStatBoost> GetBoosts();
}

public interface IEquipMightCalculator
{
    /// <summary>The might that the bonuses add to their owner.</summary>
    int CalculateEquipMight(IStatBoostProvider boostProvider, IEquipMightOwner owner);
}
