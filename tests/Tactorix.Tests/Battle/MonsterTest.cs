/*
 * Stores a full set of small tables in the constructor and then creates the helpers that read
 * them, so that a derived test can call Monster right away. Derived classes change the skills or
 * the constants by overriding Skills and ConstantValues. Both are read while this constructor
 * runs, before the body of the derived one, so an override must not rely on anything set there.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Data.Skills;
using Tactorix.Battle.Data.Synergies;
using Tactorix.Config.GameConstants;
using Tactorix.Config.Monsters;
using Tactorix.Config.Presets;
using Tactorix.Serialization.Tables;
using Tactorix.Tests.Config;

namespace Tactorix.Tests.Battle;

/// <summary>
/// Base of the tests that need monsters. They have small tables of their own, so that the game's content may change: a common
/// elf mage (1), a common gnome guardian (2) and a legendary undead slayer (3), each at grades 1 to 3.
/// </summary>
public abstract class MonsterTest : TableTest
{
    protected const int Mage = 1;
    protected const int Guardian = 2;
    protected const int Slayer = 3;

    protected MonsterTest()
    {
        Store("Constants", Pairs(ConstantValues));
        // The souls and gold costs of the rarity patterns refer to this preset by its id, as in
        // "cost:10".
        Store(
            "Presets",
            Rows.Of<PresetConfigStaticData>(new { id = "cost", key_values = "10,100", levels_between = "9", linear_percent = "100%" }));
        // Only the rarities and classes of the three monsters have patterns. A monster of another
        // kind needs a row here, too.
        Store("RarityPatterns", Rows.Of<MonsterRarityPatternConfigData>(Pattern("common", 1, 100), Pattern("legendary", 5, 300)));
        Store("ClassPatterns", Rows.Of<MonsterClassPatternConfigData>(Crit("mage"), Crit("guardian"), Crit("slayer")));
        Store("Skills", Rows.Of<SkillConfigData>([.. Skills]));
        // Gives nine rows: the three monsters at grade 1, then at 2, then at 3. The id repeats,
        // and only id and stars together tell the rows apart.
        Store("Monsters_1", Rows.Of<MonsterConfigData>([.. Enumerable.Range(1, 3).SelectMany(Monsters)]));
        // No synergies by default, but the tables are stored all the same, since the helpers below
        // read them.
        Store("Synergy", Rows.Of<SynergyConfigData>());
        Store("WarlordSynergy", Rows.Of<WarlordsSynergiesConfigData>());
        // The tables must all be stored before this line. What is registered here comes before the
        // skills, monsters and synergies are read; keep this order.
        var constants = new Constants(read_xml: true);
        Locator.Register<IConstants>(constants);
        Locator.Register<IPresetDataHelper>(new PresetDataHelper(read_xml: true));
        Locator.Register<IMonsterPatternsDataHelper>(new MonsterPatternsDataHelper(read_xml: true));
        // These helpers are created only for what their constructors do; the objects themselves
        // are dropped.
        _ = new SkillDataHelper(read_xml: true);
        _ = new MonsterDataHelper(read_xml: true);
        _ = new SynergyDataHelper(read_xml: true);
        _ = new WarlordSynergyDataHelper(read_xml: true);
    }

    /// <summary>The rows of the table "Skills".</summary>
    protected virtual IEnumerable<object> Skills =>
        [new { name = "spark", trigger = "ACTIVE_SKILL", action = "MAGIC_DAMAGE", filter = "TARGET" }];

    /// <summary>The table "Constants".</summary>
    protected virtual Dictionary<string, string> ConstantValues => new()
    {
        ["star_monsters_count"] = "3", ["stack_cost"] = "3", ["stars_might_multipliers"] = "3,9", ["foil_promote_offset"] = "2",
        ["summon_adjustment_koef_a"] = "3", ["summon_adjustment_koef_b"] = "8", ["fight_charge_attacked_min_percent"] = "5%",
        ["use_participant_delay"] = "true", ["fight_custom_timescale"] = "1",
    };

    /// <summary>
    /// Takes the monster from the tables stored above, so only the ids 1 to 3 and the grades 1 to 3
    /// can be asked for.
    /// </summary>
    protected static MonsterData Monster(int id, int grade = 1, int promote = 1) =>
        MonsterDataUtils.CreateMonster(id, grade, promote, useFoil: true);

    private static object[] Monsters(int grade) =>
    [
        Monster(Mage, grade, "common", "elf", "mage", "spark"),
        Monster(Guardian, grade, "common", "gnome", "guardian", ""),
        Monster(Slayer, grade, "legendary", "undead", "slayer", ""),
    ];

    /// <summary>
    /// The parameters are spelled like the columns because their names become the members that
    /// Rows.Of looks up; renaming one would leave its column at the default. Attack and health grow
    /// with the grade: at grade 2 they are 200 and 1000. A value is given only along with a skill,
    /// so that both lists have the same length.
    /// </summary>
    private static object Monster(int id, int stars, string rarity, string race, string battle_class, string skill_ids) => new
    {
        id, stars, rarity, race, battle_class, skill_ids, skill_values = skill_ids.Length > 0 ? "(150%)" : "",
        attack = 100 * stars, hp = 500 * stars, armor = "10%", magic_attack = 80, magic_defence = 0, attack_speed = 1,
        attack_range = battle_class == "mage" ? 3 : 1, mana = 100, behaviour_pattern = "any", image = "image_" + id, use_in_modes = "1, 2",
    };

    /// <summary>
    /// The foil cells hold three entries each, matched by position: the first ATTACK goes with 10%,
    /// the second with 5, and HP with 10%. The same holds for the values of the campaign.
    /// </summary>
    private static object Pattern(string rarity, int coins_cost, int start_might) => new
    {
        rarity, coins_cost, start_might, sell_discount = "0.75", promotes_number = 10, stats_start_increase = "25%",
        stats_final_inflation = 5, souls_cost = "cost:1", gold_cost = "cost:10", warlord_damage = 1,
        foil_buff_stats = "ATTACK,ATTACK,HP", foil_buff_value = "10%,5,10%", foil_might = "1.2", pve_foil_buff_value = "1%,1%,1%",
    };

    private static object Crit(string monster_class) => new { monster_class, crit_chance = "10%", crit_multiplier = "1.5" };

    /// <summary>
    /// Keys and Values of a dictionary come in the same order, so each name keeps its value at the
    /// same index.
    /// </summary>
    private static ConstantsConfigData Pairs(Dictionary<string, string> values) =>
        new() { name = [.. values.Keys], value = [.. values.Values] };
}
