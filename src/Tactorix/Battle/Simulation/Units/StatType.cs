namespace Tactorix.Battle.Simulation.Units;

/// <summary>The stats of a fighting unit.</summary>
public enum StatType
{
    No = 0,

    /// <summary>Damage of a basic attack.</summary>
    Attack = 1,
    Health = 2,
    Mana = 3,
    Defence = 4,
    MagicAttack = 5,
    MagicDefence = 6,

    /// <summary>Percent, 0 to 100.</summary>
    CriticalChance = 7,
    CriticalMultiplier = 8,

    /// <summary>Seconds between two turns: a smaller value is a faster unit.</summary>
    AttackSpeed = 9,

    /// <summary>Reach in cells.</summary>
    AttackRange = 10,

    /// <summary>Percent of basic attacks that are not missed.</summary>
    Accuracy = 11,

    /// <summary>Percent of basic attacks that the unit evades.</summary>
    Evasion = 12,

    /// <summary>Mana for an own attack that lands.</summary>
    ChargeAttack = 13,

    /// <summary>Scale of the mana for damage taken.</summary>
    ChargeAttacked = 14,

    /// <summary>Mana for a kill.</summary>
    ChargeKill = 15,

    /// <summary>Mana per second.</summary>
    ChargeTime = 16,
}
