/*
 * Checks that rows which must exist by key are there, and that the defaults among warlords and
 * arenas are unambiguous. Run goes through the fixed list of keys first, then counts defaults with
 * ExactlyOne, and last tests the default arenas and compares the ids of bosses and warlords. When
 * a table it asks for is unreadable, ContentSet.Check drops all its findings.
 */
using Tactorix.Content.Reporting;
using Tactorix.Content.Tables;

namespace Tactorix.Content.Checks;

/// <summary>Finds rows that the game looks up by name and that are missing, or duplicate where only one is allowed.</summary>
internal sealed class FixedRows : IContentCheck
{
    /// <summary>
    /// Keys that must be present, by table. Other rows of these tables are left alone. The table's
    /// name also gives the file that an error points to, as there is no row to point to.
    /// </summary>
    private static readonly (string Table, string[] Keys)[] _rows =
    [
        ("Features", ["dungeon", "shop", "castle", "forge", "missions", "battle_pass", "activities", "journey", "enchance", "quests"]),
        ("RarityPatterns", ["common", "uncommon", "rare", "epic", "legendary"]),
        ("VisualHelpers", ["MiniEventColorsPreset", "MiniEventIconsPreset"]),
        ("InfoWindow", ["DefaultError"]),
        ("UniqueUnlocks", ["journey_locked"]),
        ("SupportTree", ["acc", "cheater"]),
        ("Items",
        [
            "scroll_common", "scroll_uncommon", "scroll_special", "summon_key_common", "summon_key_uncommon",
            "summon_key_special", "event_shop_novice", "event_shop_new_year", "major_summon_resource", "star_jewel", "lucky_coin",
            "enchanting_stone_rare", "enchanting_stone_epic", "enchanting_stone_legendary",
        ]),
        ("Rewards", ["summon_bar_monster_1", "summon_bar_equip_1"]),
    ];

    public void Run(ContentSet content, Report report)
    {
        foreach (var (table, keys) in _rows)
        {
            foreach (var key in keys.Where(key => !content.Table(table).Contains(key)))
                report.Error(new Place($"tables/{table}.yaml"), $"{table} lacks \"{key}\", which the game asks for");
        }

        ExactlyOne(content.Table("Warlords"), "default", row => row["is_default"] == "1", report);
        // Hidden defaults don't count: two default arenas of which one is hidden give a count of 1
        // and pass.
        ExactlyOne(content.Table("Arenas"), "default and visible", row => row["is_default"] == "1" && row["is_hidden"] != "1", report);
        // Hidden default arenas are included here, unlike in the count above.
        foreach (var arena in content.Table("Arenas").Rows.Where(row => row["is_default"] == "1"))
        {
            // Cells are compared as text, so the cost must be written as "0"; an empty cell is an
            // error.
            if (arena["gem_cost"] != "0" || arena["only_as_reward"] == "true")
                report.Error(arena, "the default arena must be free");
        }
        // The texts of both have the same keys.
        foreach (var boss in content.Table("Bosses").Rows.Where(boss => content.Table("Warlords").Contains(boss["id"])))
            report.Error(boss, "a warlord has this id already");
    }

    /// <summary>
    /// Zero matches are as wrong as two. The error names the table's file, since no single row is
    /// at fault.
    /// </summary>
    private static void ExactlyOne(Table table, string what, Func<Row, bool> isOne, Report report)
    {
        var count = table.Rows.Count(isOne);
        if (count != 1)
            report.Error(new Place($"tables/{table.Name}.yaml"), $"{count} rows of {table.Name} are {what}, not one");
    }
}
