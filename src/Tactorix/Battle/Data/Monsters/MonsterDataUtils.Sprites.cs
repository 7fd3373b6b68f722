using Tactorix.Battle.Simulation.Units;
using Tactorix.Meta.Heroes;

namespace Tactorix.Battle.Data.Monsters;

/// <summary>Sprite names of rarities, races, classes and stats.</summary>
public static partial class MonsterDataUtils
{
    public static string GetPedestalSpriteName(Rarity rarity)
    {
        if (rarity > Rarity.LEGENDARY)
            MyUtil.ThrowExceptionOnDevOrLogError("MonsterDataUtils: have no rarity " + rarity);
        return rarity switch
        {
            Rarity.UNCOMMON => "e_a_pedestal_2",
            Rarity.RARE => "e_a_pedestal_3",
            Rarity.EPIC => "e_a_pedestal_4",
            Rarity.LEGENDARY => "e_a_pedestal_5",
            _ => "e_a_pedestal_1",
        };
    }

    /// <summary>The card of the rarity.</summary>
    public static string GetSpriteByRarity(Rarity rarity) => rarity switch
    {
        Rarity.COMMON => "i_card_common",
        Rarity.RARE => "i_card_rare",
        Rarity.EPIC => "i_card_epic",
        Rarity.LEGENDARY => "i_card_legendary",
        _ => "",
    };

    /// <summary>The badge of a class, or an empty text.</summary>
    public static string GetSpriteByClass(Class monsterClass) => ClassInfoHelper.GetClassInfo(monsterClass)?.sprite ?? "";

    /// <summary>The badge of a race, or an empty text.</summary>
    public static string GetSpriteByRace(Race race) => RaceInfoHelper.GetRaceInfo(race)?.sprite ?? "";

    public static string GetGemSprite(Rarity rarity) => rarity switch
    {
        Rarity.COMMON => "i_gem_common",
        Rarity.RARE => "i_gem_rare",
        Rarity.EPIC => "i_gem_epic",
        _ => "i_gem_legendary",
    };

    public static string GetFrameSpriteByRarity(Rarity rarity) => rarity switch
    {
        Rarity.COMMON => "cardfolder_common_2",
        Rarity.RARE => "cardfolder_rare",
        Rarity.EPIC => "cardfolder_epic",
        Rarity.LEGENDARY => "cardfolder_legend",
        _ => "",
    };

    /// <summary>The markup for the rarity's soul sprite in texts.</summary>
    public static string GetTextSpriteByRarity(Rarity rarity) => rarity switch
    {
        Rarity.COMMON => "[common_soul]",
        Rarity.RARE => "[rare_soul]",
        Rarity.EPIC => "[epic_soul]",
        Rarity.LEGENDARY => "[legend_soul]",
        _ => "",
    };

    /// <summary>The icon of a stat on the monster, promotion and equipment screens.</summary>
    public static string GetIcon(StatType stat, bool isMelee) => stat switch
    {
        StatType.Attack => isMelee ? "i_props_weapon_1" : "i_props_bow",
        StatType.Health => "i_heard",
        StatType.Defence => "i_ shield",
        StatType.MagicAttack => "i_staff",
        StatType.MagicDefence => "i_ shield_2",
        StatType.CriticalChance => "i_crit_chance",
        StatType.CriticalMultiplier => "i_crit_damage",
        StatType.AttackSpeed => "i_props_weapone",
        StatType.AttackRange => "i_range",
        _ => "",
    };

    /// <summary>The icon of a stat of magic equipment.</summary>
    public static string GetMagicIcon(StatType stat, bool isMelee) => stat switch
    {
        StatType.Attack => isMelee ? "i_magitem_attack" : "i_magitem_bow",
        StatType.Health => "i_magitem_heart",
        StatType.Defence => "i_magitem_shield",
        StatType.MagicAttack => "i_magitem_staff",
        StatType.MagicDefence => "i_magitem_magresist",
        StatType.CriticalChance => "i_magitem_crit",
        StatType.CriticalMultiplier => "i_magitem_crit_damage",
        StatType.AttackSpeed => "i_magitem_spellpower",
        StatType.AttackRange => "i_magitem_range",
        _ => "",
    };

    /// <summary>The icon of a foil bonus in a monster's stat rows.</summary>
    public static string GetFoilIcon(StatType stat, bool isMelee) => stat switch
    {
        StatType.Attack => isMelee ? "i_weapon" : "i_props_bow_1",
        StatType.Health => "i_heard_1",
        _ => "",
    };
}
