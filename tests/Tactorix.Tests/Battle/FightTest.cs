/*
 * Gives fight tests their tables and the helpers that read them. A derived test makes rows with
 * Monster and Row and hands them to ReadTables, which adds the constants, presets and patterns
 * that monsters refer to. It stores all tables first and only then creates the objects that read
 * them. Rows.Of looks cells up by the names of the table's columns, so a cell under a misspelled
 * name is dropped without an error and the column keeps its default.
 */
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Data.Skills;
using Tactorix.Config.GameConstants;
using Tactorix.Config.Monsters;
using Tactorix.Config.Presets;
using Tactorix.Serialization.Tables;
using Tactorix.Tests.Config;

namespace Tactorix.Tests.Battle;

/// <summary>Base of the tests that let monsters fight. They have tables of their own, so that the game's may change.</summary>
public abstract class FightTest : TableTest
{
    /// <summary>
    /// Each of these gets a row in the rarity patterns, so a test monster may have any of them.
    /// </summary>
    private static readonly string[] Rarities = ["common", "uncommon", "rare", "epic", "legendary"];
    private static readonly string[] Classes =
        ["warrior", "slayer", "thief", "guardian", "soaring", "warlock", "shaman", "shooter", "healer", "mage", "summon"];

    /// <summary>
    /// A column given twice throws, as ToDictionary takes no duplicate keys.
    /// </summary>
    protected static Dictionary<string, string> Row(params (string Column, string Cell)[] cells) =>
        cells.ToDictionary(cell => cell.Column, cell => cell.Cell);

    /// <summary>A monster that stays where it is and hits once at the start; the given cells change that.</summary>
    protected static Dictionary<string, string> Monster(int id, params (string Column, string Cell)[] cells)
    {
        var row = Row(
            ("id", $"{id}"), ("stars", "1"), ("rarity", "common"), ("race", "elf"), ("battle_class", "mage"), ("image", $"m{id}"),
            ("hp", "1000"), ("attack", "0"), ("armor", "0"), ("magic_attack", "100"), ("magic_defence", "0"), ("attack_speed", "100"),
            ("attack_range", "8"), ("mana", "100"), ("charge_attack", "0"), ("charge_attacked", "0"), ("charge_kill", "0"),
            ("charge_time", "0"), ("behaviour_pattern", "plain"));
        // The indexer replaces a default or adds a new column, so cells may name columns that are
        // missing above. If a column is given twice, the last one wins.
        foreach (var (column, cell) in cells)
            row[column] = cell;
        return row;
    }

    /// <summary>Reads the tables of a fight, with these monsters and skills.</summary>
    protected static void ReadTables(IEnumerable<Dictionary<string, string>> monsters, IEnumerable<Dictionary<string, string>> skills)
    {
        Store("Constants", Rows.Of<ConstantsConfigData>(
            Row(("name", "fight_charge_attacked_min_percent"), ("value", "0")),
            Row(("name", "fight_custom_timescale"), ("value", "1")),
            Row(("name", "star_monsters_count"), ("value", "3")),
            Row(("name", "foil_promote_offset"), ("value", "100")),
            Row(("name", "stars_might_multipliers"), ("value", "2,4"))));
        // The patterns below refer to this preset by its id in "none:1".
        Store(
            "Presets",
            Rows.Of<PresetConfigStaticData>(new { id = "none", key_values = "1,1", levels_between = "1", linear_percent = "100%" }));
        // All rarities share the same numbers, so a monster's rarity changes nothing that comes
        // from this table.
        Store("RarityPatterns", Rows.Of<MonsterRarityPatternConfigData>([.. Rarities.Select(rarity => Row(
            ("rarity", rarity), ("coins_cost", "1"), ("sell_discount", "1"), ("promotes_number", "10"), ("start_might", "100"),
            ("stats_start_increase", "10%"), ("stats_final_inflation", "2"), ("souls_cost", "none:1"), ("gold_cost", "none:1"),
            ("warlord_damage", "1"), ("foil_buff_stats", "ATTACK"), ("foil_buff_value", "0"), ("foil_might", "1"),
            ("pve_foil_buff_value", "0")))]));
        // Only slayers have a chance of a critical hit; the others have 0, so chance doesn't alter
        // their damage this way.
        Store("ClassPatterns", Rows.Of<MonsterClassPatternConfigData>([.. Classes.Select(name => Row(
            ("monster_class", name), ("crit_chance", name == "slayer" ? "10" : "0"), ("crit_multiplier", "2")))]));
        // Monster uses "plain" unless its row says otherwise; a test picks "wild" or "archer"
        // through the column behaviour_pattern. Columns that a row leaves out, such as mana in two
        // of them, take their defaults.
        Store("BehaviorPatterns", Rows.Of<BehaviourPatternsConfigData>(
            Row(("name", "plain"), ("distance", "1"), ("lethality", "0"), ("misshp", "0"), ("attacked", "0")),
            Row(("name", "wild"), ("distance", "1"), ("lethality", "300"), ("misshp", "0.3"), ("mana", "0.1"), ("attacked", "20")),
            Row(
                ("name", "archer"), ("distance", "0.5"), ("lethality", "300"),
                ("misshp", "0.5"), ("attacked", "0"), ("close_range_penalty", "1.5"))));
        Store("Skills", Rows.Of<SkillConfigData>([.. skills]));
        Store("Monsters_1", Rows.Of<MonsterConfigData>([.. monsters]));
        // From here on the tables are read, so they must all be stored by now. Constants, presets
        // and patterns are registered before the skills and monsters are read; keep this order.
        Locator.Register<IConstants>(new Constants(true));
        Locator.Register<IPresetDataHelper>(new PresetDataHelper(true));
        Locator.Register<IMonsterPatternsDataHelper>(new MonsterPatternsDataHelper(true));
        // This object and the next two are dropped at once: they are created only for what their
        // constructors do.
        _ = new BehaviourPatternsDataHelper(true);
        _ = new SkillDataHelper(true);
        _ = new MonsterDataHelper(true);
    }
}
