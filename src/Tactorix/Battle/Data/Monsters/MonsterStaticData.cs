using Tactorix.Battle.Data.Skills;

namespace Tactorix.Battle.Data.Monsters;

/// <summary>One monster at one star grade: a row of the table "Monsters". Many player monsters share one record.</summary>
public sealed partial class MonsterStaticData
{
    public int monsterId { get; init; }
    public int starGrade { get; init; } = 1;

    /// <summary>The highest promotion count of this rarity.</summary>
    public int promoteCount { get; init; }

    public float healthVal { get; init; }
    public float attackVal { get; init; }
    public float critChance { get; init; }
    public float critMultiplier { get; init; }
    public float armorVal { get; init; }
    public float magicAttackVal { get; init; }
    public float magicDefenceVal { get; init; }

    /// <summary>Seconds between two turns; a smaller value is faster.</summary>
    public float attackSpeedVal { get; init; }

    /// <summary>Reach in cells; 1 or less is melee.</summary>
    public float attackRangeVal { get; init; }

    /// <summary>The full mana bar; it starts empty.</summary>
    public float manaVal { get; init; }

    public float chargeAttackedCoef { get; init; }
    public float chargeKillCoef { get; init; }
    public float chargeAttackCoef { get; init; }

    /// <summary>Mana gained per second of the fight.</summary>
    public float chargeTime { get; init; }

    public int mightBase { get; init; }

    // Durations of the actions in seconds.
    public float moveTime { get; init; }
    public float attackPrepareTime { get; init; }
    public float attackActivateTime { get; init; }
    public float jumpTime { get; init; }
    public float recoveryTime { get; init; }

    public string deathEffect { get; init; } = "";
    public string attackEffect { get; init; } = "";
    public string attackSound { get; init; } = "";
    public string hitSound { get; init; } = "";
    public string deathSound { get; init; } = "";
    public string appearVoice { get; init; } = "";
    public string attackVoice { get; init; } = "";
    public string damagedVoice { get; init; } = "";
    public string deathVoice { get; init; } = "";
    public string skillIcon { get; init; } = "";

    public Class battleClass { get; init; }
    public Rarity rarity { get; init; }

    /// <summary>The name of the pattern by which the unit chooses its targets.</summary>
    public string behaviourPattern { get; init; } = "";

    /// <summary>The projectile of its basic attack.</summary>
    public string arrowSprite { get; init; } = "";

    public float imageScale { get; init; } = 1;

    /// <summary>The name of the animation asset.</summary>
    public string image { get; init; } = "";

    public BloodColor bloodColor { get; init; }
    public Availability availability { get; init; }
    public Race race { get; init; }

    /// <summary>The skills; <see cref="skillValues"/> and <see cref="skillVariables"/> have the same indexes.</summary>
    public IReadOnlyList<SkillStaticData> skills { get; init; } = [];
    public IReadOnlyList<string> skillValues { get; init; } = [];
    public IReadOnlyList<IReadOnlyDictionary<string, string>> skillVariables { get; init; } = [];

    public IReadOnlyList<int> availableInModes { get; init; } = [];

    public bool isSpecial => availability == Availability.Special;
    public bool isEvent => availability == Availability.ForEvent;
    public bool canCollect => availability == Availability.Available;
    public bool CanCollect => starGrade == 1 && canCollect;

    public override string ToString() => $"monster_id {monsterId}";
}
