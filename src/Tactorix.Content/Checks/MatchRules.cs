/*
 * Compares numbers across columns, rows and tables that a check of one cell couldn't judge. Run
 * goes through the rounds, then the modes with the rounds they use, and then the monsters, the
 * defence and the card pools, and at last the lists that must run in parallel. The checks don't
 * depend on each other's results, so one mistake can show up in several of them. Errors go to the
 * narrowest place there is: a cell, a row, or the table's file when no single row is to blame.
 */
using System.Globalization;
using Tactorix.Content.Reporting;
using Tactorix.Content.Tables;
using Tactorix.Serialization.Tables;

namespace Tactorix.Content.Checks;

/// <summary>Finds numbers that are fine by themselves, but break a match together.</summary>
internal sealed class MatchRules : IContentCheck
{
    /// <summary>
    /// These words serve both as the beginnings of the shop chance columns in Rounds and as the
    /// names before the colon in card_pool_amounts.
    /// </summary>
    private static readonly string[] _rarities = CellWords.Rarities.Split(' ');

    public void Run(ContentSet content, Report report)
    {
        foreach (var round in content.Table("Rounds").Rows)
        {
            var sum = _rarities.Sum(rarity => round.Number($"{rarity}_shop_chance"));
            if (sum != 100)
                report.Error(round, $"the chances of all rarities make {sum}, not 100");
        }
        foreach (var mode in content.Table("ModesConfiguration").Rows)
            CheckMode(mode, content, report);
        foreach (var type in (string[])["Casual", "Classic", "Ranked", "Rush", "Tutorial", "PVE"])
        {
            if (content.Table("ModesConfiguration").Rows.All(mode => mode["mode_type"] != type))
                report.Error(new Place("tables/ModesConfiguration.yaml"), $"no mode of the type {type}");
        }

        CheckMonsters(content, report);
        CheckDefence(content, report);
        CheckPools(content, report);
        SameLength(content.Table("RarityPatterns"), ["foil_buff_stats", "foil_buff_value", "pve_foil_buff_value"], report);
        SameLength(content.Table("MagicEquip"), ["stats", "values", "values_step"], report);
        SameLength(content.Table("Equip"), ["stats", "values"], report);
    }

    private static void CheckMode(Row mode, ContentSet content, Report report)
    {
        var rounds = content.Table("Rounds").Rows.Where(round => round["mode_subtype"] == mode["rounds_structure"]).ToList();
        if (rounds.Count == 0)
            report.Error(mode.Cell("rounds_structure"), $"no \"{mode["rounds_structure"]}\" in Rounds");
        if (_rarities.Any(rarity => !mode["card_pool_amounts"].Contains($"{rarity}:", StringComparison.Ordinal)))
            report.Error(mode.Cell("card_pool_amounts"), "all five rarities must stand here");

        var prices = mode.Cell("slot_cost").Entries;
        // Entries are counted from 0 places up to the maximum, so 5 places need 6 prices.
        if (prices.Length != (int)mode.Number("max_desk_slots") + 1)
            report.Error(mode.Cell("slot_cost"), $"{prices.Length} prices for {mode["max_desk_slots"]} places: there must be one more");
        // The largest discount of any round that the mode uses, or 0 when it has none.
        var discount = rounds.Select(round => round.Number("coins_slot_discount")).DefaultIfEmpty().Max();
        // Skips the prices up to the places a player starts with: with 2 of them, checking begins
        // at the fourth entry. A price of 3 with a discount of 3 leaves 0 and is reported. Text
        // that isn't a number counts as 0.
        if (prices.Skip((int)mode.Number("default_slots_amount") + 1).Any(price => Number(price) - discount < 1))
            report.Error(mode.Cell("slot_cost"), "a place that costs less than 1 is bought by itself");
    }

    private static void CheckMonsters(ContentSet content, Report report)
    {
        foreach (var monster in content.Table("Monsters").Rows)
        {
            var strike = monster.Number("attack_prepare_time") + monster.Number("attack_activate_time") + monster.Number("recovery_time");
            if (strike >= monster.Number("attack_speed"))
                report.Error(monster.Cell("attack_speed"), $"a turn takes {monster["attack_speed"]} s, but a blow alone {strike} s");
            // Exactly one character is allowed, so an empty cell and "10" fail too.
            if (monster["stars"] is not [>= '1' and <= '9'])
                report.Error(monster.Cell("stars"), "grades go from 1 to 9");
            if (!content.Table("ClassPatterns").Contains(monster["battle_class"]))
                report.Error(monster.Cell("battle_class"), $"no \"{monster["battle_class"]}\" in ClassPatterns");
            if (!content.Table("RarityPatterns").Contains(monster["rarity"]))
                report.Error(monster.Cell("rarity"), $"no \"{monster["rarity"]}\" in RarityPatterns");
        }
        // A random reward without a candidate gives this one.
        if (content.Table("Monsters").Find("1").FirstOrDefault() is { } first
            && (first["rarity"], first["availability"]) != ("common", "available"))
            report.Error(first, "monster 1 must stay common and available");
    }

    /// <summary>The choice of a target divides by what is left of 100 after the defence.</summary>
    private static void CheckDefence(ContentSet content, Report report)
    {
        const string Buff = "BUFF_DEFENCE";
        // Maps each skill to the position of the buff among its actions, or -1 without it; the
        // value at the same position in a use is its strength. DistinctBy keeps the first row of a
        // name, as ToDictionary throws on a repeated key.
        var buffs = content.Table("Skills").Rows
            .DistinctBy(skill => skill["name"])
            .ToDictionary(skill => skill["name"], skill => Array.IndexOf(skill.Cell("action").Entries, Buff));
        // Assumes the worst case: the highest armor of any monster plus, for each skill with the
        // buff, its strongest use. Armor 30 and two skills that reach 20 and 15 make 65. Several
        // uses of one skill count once, and a use with too few values is left out.
        var most = content.Table("Monsters").Rows.Select(monster => monster.Number("armor")).DefaultIfEmpty().Max() + SkillUse.All(content)
            .Where(use => buffs.GetValueOrDefault(use.Skill, -1) is >= 0 and var at && at < use.Values.Length)
            .GroupBy(use => use.Skill, use => Number(use.Values[buffs[use.Skill]]))
            .Sum(values => values.Max());
        if (most >= 100)
            report.Error(new Place("tables/Skills.yaml"), $"all defence that one side can reach makes {most}: it must stay below 100");
    }

    private static void CheckPools(ContentSet content, Report report)
    {
        // Only monsters that are available need an amount, so a race or rarity found solely among
        // the others may be missing from a pool.
        var collectable = content.Table("Monsters").Rows.Where(monster => monster["availability"] == "available").ToList();
        foreach (var pool in content.Table("PoolPresets").Rows)
        {
            Names(pool.Cell("fraction_pool_amounts"), collectable.Select(monster => monster["race"]), report);
            Names(pool.Cell("rarity_pool_amounts"), collectable.Select(monster => monster["rarity"]), report);
        }
    }

    private static void Names(Cell amounts, IEnumerable<string> words, Report report)
    {
        // An entry is a name and an amount, as in "name:5"; only the part before the colon is
        // compared.
        var named = amounts.Entries.Select(entry => entry.Split(':')[0]).ToHashSet();
        foreach (var word in words.Distinct().Where(word => !named.Contains(word)))
            report.Error(amounts, $"no amount for {word}");
    }

    private static void SameLength(Table table, string[] columns, Report report)
    {
        // The entries belong together by position, so a longer or shorter list would leave some
        // without a partner. The error stands on the first column given, whichever one is off.
        foreach (var row in table.Rows.Where(row => columns.Select(column => row.Cell(column).Entries.Length).Distinct().Count() > 1))
            report.Error(row.Cell(columns[0]), $"{string.Join(", ", columns)} must have the same number of entries");
    }

    /// <summary>
    /// Reads "15%" as 15, and anything that isn't a number as 0 instead of failing.
    /// </summary>
    private static double Number(string text) =>
        double.TryParse(text.TrimEnd('%'), CultureInfo.InvariantCulture, out var number) ? number : 0;
}
