namespace Tactorix.Battle.Simulation.Skills.Descriptions;

/// <summary>What a skill text is about.</summary>
public enum DescriptionType
{
    Monster = 0,
    Synergy = 1,
    WarlordSynergy = 2,

    /// <summary>The monster's skill while it wears a magic item.</summary>
    MagicEquip = 3,

    /// <summary>What wearing the item would add.</summary>
    MagicEquipUnequipped = 4,

    /// <summary>What the next rarity of the item adds.</summary>
    MagicEquipSkillAddition = 5,
}
