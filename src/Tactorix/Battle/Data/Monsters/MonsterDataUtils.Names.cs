/*
 * Looks up display names by joining a fixed key prefix with Word of the enum value and passing the
 * key to Localization. Nothing is cached here, so each call asks for the text anew. A new enum
 * value therefore needs a text under each prefix used for its type.
 */
using Tactorix.Battle.Simulation.Units;
using Tactorix.Config.Texts;
using Tactorix.Meta.Equipment;

namespace Tactorix.Battle.Data.Monsters;

/// <summary>Names for the player, in the current language.</summary>
public static partial class MonsterDataUtils
{
    /// <summary>
    /// A race has three keys: this plain one, general_ and literary_. Classes follow the same
    /// scheme.
    /// </summary>
    public static string GetRaceName(Race race) => Localization.Localize("#monster_race_" + Word(race));

    public static string GetPluralRaceName(Race race) => Localization.Localize("#monster_race_general_" + Word(race));

    public static string GetLiteraryRaceName(Race race) => Localization.Localize("#monster_race_literary_" + Word(race));

    public static string GetClassName(Class monsterClass) => Localization.Localize("#monster_class_" + Word(monsterClass));

    public static string GetPluralClassName(Class monsterClass) => Localization.Localize("#monster_class_general_" + Word(monsterClass));

    public static string GetLiteraryClassName(Class monsterClass) => Localization.Localize("#monster_class_literary_" + Word(monsterClass));

    public static string GetRarityName(Rarity rarity) => Localization.Localize("#rarity_" + Word(rarity));

    public static string GetStatLocalization(StatType stat) => Localization.Localize("#stat_name_" + Word(stat));

    /// <summary>
    /// Has its own prefix, so item rarities can be worded apart from monster rarities.
    /// </summary>
    public static string GetItemRarityName(ItemRarity rarity) => Localization.Localize("#item_rarity_" + Word(rarity));
}
