using System.Globalization;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Foundation.Util;
using Tactorix.Meta.Equipment;
using Tactorix.Serialization.Tables;
using Tactorix.Server.Content;
using Tactorix.Server.Leagues;
using Tactorix.Server.Profiles;
using Tactorix.Server.Updates;

namespace Tactorix.Server.Summons;

/// <summary>
/// Draws equipment: its grade by weight, from the lowest that is current for the player's monsters on, then evenly a piece of that grade.
/// </summary>
internal sealed class EquipDraws
{
    private readonly SummonEquipLotConfigData _lots;
    private readonly GameConstants _constants;
    private readonly ILookup<ActualEquipGrade, string> _pieces;
    private readonly Dictionary<CraftValueKey, ICraftValueData> _grades;

    private EquipDraws(ContentSet content)
    {
        _constants = GameConstants.Of(content);
        _lots = content.Columns<SummonEquipLotConfigData>("SummonEquip");
        var equipment = content.Columns<EquipStaticConfigData>("Equip");
        _pieces = Enumerable.Range(0, equipment.id.Count).ToLookup(
            i => new ActualEquipGrade(EquipDataHelper.GetItemRaritybyString(equipment.rarity[i]), MyUtil.SafeParseInt(equipment.inner_id[i])),
            i => $"{equipment.id[i]}_{equipment.inner_id[i]}");
        var values = content.Columns<CraftValueConfigData>("CraftValues");
        _grades = Enumerable.Range(0, values.rarity.Count).ToDictionary(
            i => new CraftValueKey(EquipDataHelper.GetItemRaritybyString(values.rarity[i]), MyUtil.SafeParseInt(values.inner_id[i])),
            ICraftValueData (i) => new CraftValueData(0, values.required_level[i]));
    }

    public static EquipDraws Of(ContentSet content) => content.Derived(set => new EquipDraws(set));

    /// <summary>The promotion for which a player's equipment is drawn.</summary>
    public static int GetPromotion(ContentSet content, Profile profile) => ActualEquipGrade.GetPromotion(
        (profile.Peek("ArmyBit")?["collection"] as JsonObject ?? []).Select(monster => Json.Number(monster.Value?["promote_num"])),
        LeagueTable.Of(content).Get(profile.Pvp.player.league).PromoteRecommended);

    /// <summary>One reward. Null for an unknown summon, and when there is no piece of the grade.</summary>
    /// <param name="promotion">See <see cref="GetPromotion"/>.</param>
    public JsonObject? Draw(int lot, int promotion, Random chance)
    {
        var row = _lots.id.IndexOf(lot.ToString(CultureInfo.InvariantCulture));
        if (row < 0)
            return null;
        var weights = _lots.items_grade_weights[row].Split(',').Select(int.Parse).ToList();
        var roll = chance.Next(Math.Max(1, weights.Sum()));
        var step = weights.FindIndex(weight => (roll -= weight) < 0);
        var pieces = _pieces[GetGrade(Math.Max(0, step) + 1, promotion)].ToList();
        return pieces.Count == 0 ? null : new() { ["type"] = "equip", ["id"] = pieces[chance.Next(pieces.Count)], ["quantity"] = 1 };
    }

    /// <summary>As the client's forge counts them, which shows the chances.</summary>
    private ActualEquipGrade GetGrade(int offset, int promotion) => ActualEquipGrade.GetCurrentActualGrade(
        offset,
        promotion,
        _constants.Number("equip_actual_grade_min_offset") ?? 0,
        _constants.Number("equip_grade_available_range") ?? 1,
        MyUtil.ParseEnum<Rarity>(_constants.Text("equip_actual_grade_monster_rarity") ?? "common"),
        MyUtil.ParseEnum<ItemRarity>(_constants.Text("max_actual_grade_rarity") ?? "divine"),
        _grades);
}
