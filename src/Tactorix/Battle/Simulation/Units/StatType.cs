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

    /// <summary>Seconds between two turns; a smaller value means a faster unit.</summary>
    AttackSpeed = 9,

    /// <summary>Reach in cells.</summary>
    AttackRange = 10,

    /// <summary>Percent of basic attacks that are not missed.</summary>
    Accuracy = 11,

    /// <summary>Percent of basic attacks that the unit evades.</summary>
    Evasion = 12,

    /// <summary>Mana gained when the unit's own attack lands.</summary>
    ChargeAttack = 13,

    /// <summary>Factor for the mana gained from damage taken.</summary>
    ChargeAttacked = 14,

    /// <summary>Mana gained for a kill.</summary>
    ChargeKill = 15,

    /// <summary>Mana gained per second.</summary>
    ChargeTime = 16,
}
