/*
 * Looks in each table for the known triples of type, id and quantity columns and reads the three
 * cells of a row side by side: the first type belongs to the first id and the first quantity.
 * Check compares the lengths and then walks the positions, and Problem picks the rule for an id by
 * its type. Problem, Missing and Parts return null for a good id and otherwise the message that
 * Check reports. Of the quantities only their number is checked.
 */
using Tactorix.Content.Reporting;
using Tactorix.Content.Tables;
using Tactorix.Serialization.Tables;

namespace Tactorix.Content.Checks;

/// <summary>Finds rewards that don't exist: types, ids and quantities are in three columns and belong together by position.</summary>
internal sealed class RewardCells : ICellCheck
{
    /// <summary>
    /// Triples share columns, so a table with reward_type, reward_id, reward_qty and reward_count
    /// is checked once for each of the two quantity columns. A new reward column needs a line here,
    /// or its cells are passed over.
    /// </summary>
    private static readonly (string Type, string Id, string Quantity)[] _groups =
    [
        ("reward_type", "reward_id", "reward_qty"),
        ("reward_type", "reward_id", "reward_count"),
        ("reward_type", "reward_id", "reward_qty_per_min"),
        ("rew_type", "rew_id", "rew_qty"),
        ("guaranteed_type", "guaranteed_id", "guaranteed_qty"),
        ("extra_reward_type", "extra_reward", "extra_reward_value"),
        ("league_up_reward_type", "league_up_reward_id", "league_up_reward_qty"),
        ("season_end_reward_type", "season_end_reward_id", "season_end_reward_value"),
        ("final_reward_type", "final_reward_id", "final_reward_qty"),
        ("endless_reward_type", "endless_reward_id", "endless_reward_qty"),
        ("value_1", "value_2", "value_3"),
    ];

    /// <summary>
    /// Only a source of suggestions: the types that are accepted are the cases in Problem, so a new
    /// type belongs in both.
    /// </summary>
    private static readonly string[] _types =
    [
        "monster", "resource", "chest", "equip", "item", "quest_points", "battle_pass",
        "arena", "avatar", "rank", "gemfund", "trophy", "subscription", "magic_equip",
    ];

    private static readonly string[] _resources = CellWords.Resources.Split(' ');

    /// <summary>The words of each part of a random reward, such as "from:all;rarity:rare". Null takes any text.</summary>
    private static readonly Dictionary<string, string[]?> _monsterParts = new()
    {
        ["from"] = ["all", "locked", "unlocked"],
        ["rarity"] = CellWords.Rarities.Split(' '),
        ["class"] = CellWords.Classes.Split(' '),
        ["race"] = CellWords.Races.Split(' '),
        ["promote"] = ["min", "max"],
        ["unique"] = ["true", "false"],
    };

    /// <summary>
    /// These parts are shared by equip and item rewards.
    /// </summary>
    private static readonly Dictionary<string, string[]?> _itemParts = new()
    {
        ["rarity"] = CellWords.ItemRarities.Split(' '),
        ["set_rarity"] = CellWords.ItemRarities.Split(' '),
        ["slot"] = null,
        ["inner_id"] = null,
        ["actual_grade"] = null,
        ["random_seed"] = null,
        ["set"] = null,
        ["type"] = null,
    };

    public void Run(ContentSet content, Report report)
    {
        foreach (var table in content.Tables)
        {
            // A group counts only if the table has all three columns, because row.Cell is then
            // asked for each of them.
            foreach (var group in _groups.Where(group =>
                Array.TrueForAll([group.Type, group.Id, group.Quantity], column => table.Layout.Find(column) != null)))
            {
                foreach (var row in table.Rows)
                    Check(row.Cell(group.Type), row.Cell(group.Id), row.Cell(group.Quantity), content, report);
            }
        }
    }

    private static void Check(Cell types, Cell ids, Cell quantities, ContentSet content, Report report)
    {
        // With unequal lengths nobody can tell which id belongs to which type, and the loop below
        // would run past the shorter array. So the row gets this one error and its ids aren't
        // looked at.
        if (types.Entries.Length != ids.Entries.Length || types.Entries.Length != quantities.Entries.Length)
        {
            report.Error(types, $"{types.Entries.Length} types, {ids.Entries.Length} ids and {quantities.Entries.Length} quantities");
            return;
        }
        for (var i = 0; i < types.Entries.Length; i++)
        {
            if (Problem(types.Entries[i], ids.Entries[i], content) is { } problem)
                report.Error(ids, problem);
        }
    }

    /// <summary>
    /// Some types take two kinds of id. A monster "12" is a key in Monsters, while anything that is
    /// no integer is read as a description of a random one, such as "from:all;rarity:rare". For
    /// equip and item a colon makes the difference.
    /// </summary>
    private static string? Problem(string type, string id, ContentSet content) => type switch
    {
        "monster" => int.TryParse(id, out _) ? Missing(id, "Monsters", content) : Parts(id, _monsterParts),
        "resource" => _resources.Contains(id) ? null : $"no resource \"{id}\"{Words.DidYouMean(id, _resources)}",
        "chest" => Missing(id, "Rewards", content),
        "equip" => id.Contains(':') ? Parts(id, _itemParts) : Missing(id, "Equip", content),
        "item" => id.Contains(':') ? Parts(id, _itemParts) : Missing(id, "Items", content),
        "magic_equip" => null, // the game's reader knows their three-part names
        "arena" => Missing(id, "Arenas", content),
        "avatar" => Missing(id, "Warlords", content),
        "subscription" => Missing(id, "Subscriptions", content),
        "quest_points" => id is "daily" or "weekly" ? null : $"\"{id}\" is not daily or weekly",
        "battle_pass" => id is "points" or "premium" ? null : $"\"{id}\" is not points or premium",
        "rank" or "gemfund" or "trophy" => null,
        _ => $"no reward type \"{type}\"{Words.DidYouMean(type, _types)}",
    };

    private static string? Missing(string id, string table, ContentSet content) =>
        content.Table(table).Contains(id) ? null : $"no \"{id}\" in {table}";

    /// <summary>
    /// Returns at the first bad part, so an id with two mistakes shows the second only after the
    /// first is corrected. The dictionary holds the allowed names and, for each, its allowed words.
    /// </summary>
    private static string? Parts(string id, Dictionary<string, string[]?> known)
    {
        foreach (var part in id.Split(';'))
        {
            // "rarity:rare" becomes the name "rarity" and the value "rare". A part without exactly
            // one colon keeps its whole text as the name, so "a:b:c" is looked up as it stands and
            // isn't found.
            var (name, value) = part.Split(':') is [var first, var second] ? (first, second) : (part, "");
            if (!known.TryGetValue(name, out var words))
                return $"\"{part}\" says nothing: parts are {string.Join(", ", known.Keys)}";
            // For a name that takes any text, words is null and the comparison gives null, which
            // isn't false, so the value passes.
            if (words?.Contains(value) == false)
                return $"{name} can't be \"{value}\"{Words.DidYouMean(value, words)}";
        }
        return null;
    }
}
