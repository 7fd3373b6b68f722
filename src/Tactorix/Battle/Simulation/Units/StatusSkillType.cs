namespace Tactorix.Battle.Simulation.Units;

/// <summary>The statuses that skills can apply to a unit.</summary>
public enum StatusSkillType
{
    No = 0,

    /// <summary>No turns and no casts; the unit receives no time.</summary>
    Stun = 1,

    /// <summary>No mana from damage, own attacks, time or kills.</summary>
    Respite = 2,

    /// <summary>No mana from anything.</summary>
    RespiteFull = 3,

    /// <summary>Takes no damage.</summary>
    Intact = 4,

    /// <summary>Cannot be chosen as a target, and attacks on it miss.</summary>
    Invisibility = 5,

    /// <summary>Cannot move.</summary>
    Root = 6,

    /// <summary>Cannot cast.</summary>
    Silence = 7,

    /// <summary>Makes no basic attacks.</summary>
    Disarm = 8,

    /// <summary>Immune to stun, root, silence and disarm.</summary>
    Impervious = 9,
}
