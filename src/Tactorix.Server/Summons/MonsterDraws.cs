/*
 * Turns a lot of the monster summon table into one random reward. Of builds an instance for a
 * content set, whose constructor gathers the monsters that can be drawn at all into a single list.
 * Draw then narrows that list by rarity and by the lot's races and classes, weighs the rarities
 * for the player's league, and rolls rarity, souls and monster in that order. Nothing is stored or
 * credited here; SummonCalls keeps the answer.
 */
using System.Globalization;
using Tactorix.Serialization.Tables;
using Tactorix.Server.Content;

namespace Tactorix.Server.Summons;

/// <summary>Draws monsters' souls: the rarity by its chance in the player's league, then evenly a monster of that rarity.</summary>
internal sealed class MonsterDraws
{
    /// <summary>
    /// The position is the rarity number that Columns switches on, so the order must match there,
    /// and the texts must equal those in the monsters' rarity column.
    /// </summary>
    private static readonly string[] Rarities = ["common", "uncommon", "rare", "epic", "legendary"];

    private readonly BankSummonMonsterConfigData _lots;
    private readonly GameConstants _constants;
    private readonly List<(string Id, string Rarity, string Race, string Class)> _monsters = [];

    private MonsterDraws(ContentSet content)
    {
        _lots = content.Columns<BankSummonMonsterConfigData>("SummonMonsters");
        _constants = GameConstants.Of(content);
        foreach (var table in content.Monsters)
            for (var i = 0; i < table.id.Count; i++)
                if (table.stars[i] == "1" && table.availability[i] == "available")
                    _monsters.Add((table.id[i], table.rarity[i], table.race[i], table.battle_class[i]));
    }

    public static MonsterDraws Of(ContentSet content) => content.Derived(set => new MonsterDraws(set));

    /// <summary>Draws one reward. Null for an unknown summon, and when no monster is possible.</summary>
    public JsonObject? Draw(int lot, int league, Random chance)
    {
        var row = _lots.id.IndexOf(lot.ToString(CultureInfo.InvariantCulture));
        if (row < 0)
            return null;
        var (races, classes) = (Words(_lots.summon_races[row]), Words(_lots.summon_classes[row]));
        // A rarity without weight or without a fitting monster drops out before the roll, and the
        // others share its chance in proportion. With weights 60, 30 and 10 and no monster for the
        // last, the first has 60 in 90.
        var choices = Rarities
            .Select((rarity, i) => (Weight: Weight(row, i, league), Souls: Souls(row, i, league), Monsters: _monsters.FindAll(monster =>
                monster.Rarity == rarity && (races.Length == 0 || races.Contains(monster.Race))
                && (classes.Length == 0 || classes.Contains(monster.Class)))))
            .Where(choice => choice.Weight > 0 && choice.Monsters.Count > 0).ToList();
        if (choices.Count == 0)
            return null;
        var roll = (decimal)chance.NextDouble() * choices.Sum(choice => choice.Weight);
        // The roll is lowered by each weight in turn until it falls below 0. With weights 70, 25
        // and 5, a roll of 80 becomes 10, then -15, so the second is drawn. The last choice is the
        // fallback, because converting to decimal may round the roll up to the full sum.
        var drawn = choices.FirstOrDefault(choice => (roll -= choice.Weight) < 0, choices[^1]);
        var scatter = decimal.Parse(_lots.scatter_percent[row].TrimEnd('%'), CultureInfo.InvariantCulture) / 100;
        // The upper bound of Next is exclusive, hence the 1 added: 100 souls with a scatter of 20%
        // give 80 to 120.
        var souls = chance.Next((int)(drawn.Souls * (1 - scatter)), (int)(drawn.Souls * (1 + scatter)) + 1);
        return new()
        {
            ["type"] = "monster",
            ["id"] = drawn.Monsters[chance.Next(drawn.Monsters.Count)].Id,
            ["quantity"] = Math.Max(1, souls),
        };
    }

    // Whole numbers, as the client shows them.
    private decimal Weight(int row, int rarity, int league) => decimal.Floor(_constants.Exact(Columns(rarity).Chance[row], league));

    /// <summary>
    /// A guaranteed amount goes before the random one, but only if it is at least 1 after rounding
    /// down.
    /// </summary>
    private decimal Souls(int row, int rarity, int league)
    {
        var certain = decimal.Floor(_constants.Exact(Columns(rarity).Certain[row], league));
        return certain > 0 ? certain : decimal.Floor(_constants.Exact(Columns(rarity).Random[row], league));
    }

    private (List<string> Chance, List<string> Certain, List<string> Random) Columns(int rarity) => rarity switch
    {
        0 => (_lots.chance_common, _lots.guaranteed_common, _lots.random_common),
        1 => (_lots.chance_uncommon, _lots.guaranteed_uncommon, _lots.random_uncommon),
        2 => (_lots.chance_rare, _lots.guaranteed_rare, _lots.random_rare),
        3 => (_lots.chance_epic, _lots.guaranteed_epic, _lots.random_epic),
        _ => (_lots.chance_legendary, _lots.guaranteed_legendary, _lots.random_legendary),
    };

    /// <summary>
    /// Entries aren't trimmed, so the table must have no spaces after its commas. An empty text
    /// gives no words, which Draw takes as no restriction.
    /// </summary>
    private static string[] Words(string list) => list.Split(',', StringSplitOptions.RemoveEmptyEntries);
}
