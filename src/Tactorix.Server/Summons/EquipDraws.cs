using System.Globalization;
using Tactorix.Foundation.Util;
using Tactorix.Meta.Equipment;
using Tactorix.Serialization.Tables;
using Tactorix.Server.Content;

namespace Tactorix.Server.Summons;

/// <summary>
/// Draws equipment: its grade by weight, from the lowest that is current for the player's league on, then evenly a piece of that grade.
/// </summary>
internal sealed class EquipDraws
{
    private const int GradesOfRarity = 5;

    private readonly SummonEquipLotConfigData _lots;
    private readonly GameConstants _constants;
    private readonly ILookup<int, string> _pieces;
    private readonly List<(int Grade, int Promotion)> _locks;
    private readonly Dictionary<string, string> _promotions;

    private EquipDraws(ContentSet content)
    {
        _constants = GameConstants.Of(content);
        _lots = content.Columns<SummonEquipLotConfigData>("SummonEquip");
        var equipment = content.Columns<EquipStaticConfigData>("Equip");
        _pieces = Enumerable.Range(0, equipment.id.Count)
            .ToLookup(i => Grade(equipment.rarity[i], equipment.inner_id[i]), i => $"{equipment.id[i]}_{equipment.inner_id[i]}");
        var rarity = (int)Rarity(_constants.Text("equip_actual_grade_monster_rarity") ?? "common");
        var values = content.Columns<CraftValueConfigData>("CraftValues");
        _locks = [.. Enumerable.Range(0, values.rarity.Count)
            .Select(i => (Grade(values.rarity[i], values.inner_id[i]), Lock(values.required_level[i], rarity)))];
        var leagues = content.Columns<LeagueConfigData>("Leagues");
        _promotions = leagues.id.Zip(leagues.promote_recommended).ToDictionary(row => row.First, row => row.Second);
    }

    public static EquipDraws Of(ContentSet content) => content.Derived(set => new EquipDraws(set));

    /// <summary>One reward. Null for an unknown summon, and when there is no piece of the grade.</summary>
    public JsonObject? Draw(int lot, int league, Random chance)
    {
        var row = _lots.id.IndexOf(lot.ToString(CultureInfo.InvariantCulture));
        if (row < 0)
            return null;
        var weights = _lots.items_grade_weights[row].Split(',').Select(int.Parse).ToList();
        var roll = chance.Next(Math.Max(1, weights.Sum()));
        var step = weights.FindIndex(weight => (roll -= weight) < 0);
        var (lowest, highest) = Range(league);
        var pieces = _pieces[Math.Min(lowest + Math.Max(0, step), highest)].ToList();
        return pieces.Count == 0 ? null : new() { ["type"] = "equip", ["id"] = pieces[chance.Next(pieces.Count)], ["quantity"] = 1 };
    }

    /// <summary>The grades that the forge counts as current.</summary>
    private (int Lowest, int Highest) Range(int league)
    {
        var promotion = MyUtil.SafeParseInt(_promotions.GetValueOrDefault($"{league}") ?? "1");
        var last = ((int)Rarity(_constants.Text("max_actual_grade_rarity") ?? "divine") * GradesOfRarity) - 1;
        var current = _locks
            .Where(known => known.Grade <= last && known.Promotion >= 0 && known.Promotion <= promotion)
            .Select(known => known.Grade).DefaultIfEmpty().Max();
        var lowest = Math.Max(0, current - (_constants.Number("equip_actual_grade_min_offset") ?? 0));
        return (lowest, Math.Min(last, lowest + (_constants.Number("equip_grade_available_range") ?? 1) - 1));
    }

    /// <summary>All grades in one row, from 0.</summary>
    private static int Grade(string rarity, string step) => (((int)Rarity(rarity) - 1) * GradesOfRarity) + MyUtil.SafeParseInt(step) - 1;

    private static int Lock(string list, int rarity) =>
        list.Split(',').ElementAtOrDefault(rarity - 1) is { Length: > 0 } text ? MyUtil.SafeParseInt(text) : 0;

    private static ItemRarity Rarity(string name) =>
        Enum.TryParse<ItemRarity>(name, ignoreCase: true, out var rarity) ? rarity : ItemRarity.Common;
}
