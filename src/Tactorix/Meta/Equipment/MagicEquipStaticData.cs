/*
 * Parses one table row on construction and then serves its stats, skills and texts from memory.
 * Two different numbers select the results: the item's stars choose the stat boosts, and the
 * monster's grade chooses the skills. ReadBoosts expands each base value and step into a list for
 * every star, while ReadSkills pairs skills with their values for each of four grades. The methods
 * for the previous rarity go back to MagicEquipDataHelper for the same id one rarity lower, and
 * shape the answer so that it can be compared with this item's entry by entry.
 */
using System.Globalization;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Data.Skills;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Config.Texts;
using Tactorix.Meta.Heroes;
using Tactorix.Serialization.Tables;

namespace Tactorix.Meta.Equipment;

/// <summary>A magic item of one rarity, made for one monster: a row of the table "MagicEquip".</summary>
public sealed class MagicEquipStaticData : IMagicEquipUpgrade
{
    private const int Stars = 6;

    /// <summary>
    /// Index 0 holds the boosts for one star, so a star count must be lowered by one before
    /// indexing.
    /// </summary>
    private readonly List<IReadOnlyList<IPromoteEntity<float>>> _boostsByStar;
    /// <summary>
    /// Index 0 is grade 1. Skill and reference stay paired, so GetSkills, GetSkillValues and
    /// GetSkillVariables return lists in the same order.
    /// </summary>
    private readonly List<List<(SkillStaticData Skill, SkillReference Reference)>> _skillsByGrade;

    internal MagicEquipStaticData(MagicEquipStaticConfigData table, int i)
    {
        // Must be set before the skills are read, because ReadSkills names the id in its error
        // message.
        Id = table.id[i];
        Rarity = EquipDataHelper.GetItemRaritybyString(table.rarity[i]);
        SlotId = MyUtil.SafeParseInt(table.slot_id[i]);
        SpriteName = table.sprite_name[i];
        SkillIcon = table.skill_icon[i];
        MonsterId = MyUtil.SafeParseInt(table.monster_id[i], 0);
        _boostsByStar = ReadBoosts(
            Id, MyUtil.StringToStringList(table.stats[i]), MyUtil.StringToStringList(table.values[i]),
            MyUtil.StringToStringList(table.values_step[i]));
        _skillsByGrade =
        [
            ReadSkills(table.skill_ids_star_1[i], table.skill_values_star_1[i]),
            ReadSkills(table.skill_ids_star_2[i], table.skill_values_star_2[i]),
            ReadSkills(table.skill_ids_star_3[i], table.skill_values_star_3[i]),
            ReadSkills(table.skill_ids_star_4[i], table.skill_values_star_4[i]),
        ];
    }

    /// <summary>The item, whatever its rarity.</summary>
    public string Id { get; }
    public ItemRarity Rarity { get; }
    public int SlotId { get; }
    public MonsterSlot.SlotType Slot => EquipUtils.ParseIntToSlotType(SlotId);
    public string SpriteName { get; }
    public string SkillIcon { get; }

    /// <summary>The only monster that can wear it.</summary>
    public int MonsterId { get; }

    /// <summary>The key of its skill's name.</summary>
    public string SkillName => $"#monster_{MonsterId}_skill_name";

    /// <summary>
    /// Looked up in the table at each use; null for the lowest rarity of the item.
    /// </summary>
    private MagicEquipStaticData? LowerRarity => MagicEquipDataHelper.GetItem(Id, Rarity - 1);

    public string GetTitle() => Localization.Localize("#me_weapon_" + MonsterId);

    /// <summary>What an item with so many stars adds to its monster's stats.</summary>
    public IReadOnlyList<IPromoteEntity<float>> GetStatUpgrades(int itemStar) => _boostsByStar[Math.Clamp(itemStar, 1, Stars) - 1];

    // The skills go by the monster's grade.
    public IReadOnlyList<SkillStaticData> GetSkills(int star) => Skills(star).ConvertAll(entry => entry.Skill);

    public IReadOnlyList<string> GetSkillValues(int star) => Skills(star).ConvertAll(entry => entry.Reference.Value);

    public IReadOnlyList<IReadOnlyDictionary<string, string>> GetSkillVariables(int star) =>
        Skills(star).ConvertAll(entry => entry.Reference.Variables);

    /// <summary>
    /// For the lowest rarity, the monster's own skill values count as the previous ones. Missing
    /// entries are filled with "0": two old values against three skills give a third value of "0".
    /// If there are more old values than skills, all are kept, and Math.Max keeps the repeat count
    /// from going negative.
    /// </summary>
    public IReadOnlyList<string> GetPreviousRaritySkillValues(int star, IUnitDataProvider unit)
    {
        var before = LowerRarity?.GetSkillValues(star) ?? unit.GetSkillValues();
        return [.. before, .. Enumerable.Repeat("0", Math.Max(0, Skills(star).Count - before.Count))];
    }

    public IReadOnlyList<IReadOnlyDictionary<string, string>> GetPreviousRaritySkillVariables(int star, IUnitDataProvider unit)
    {
        // The dictionaries are copied because zeros are added to them below; otherwise those would
        // end up in the data of the other item or the unit.
        var before =
            (LowerRarity?.GetSkillVariables(star) ?? unit.GetSkillVariables()).Select(variables => variables.ToDictionary()).ToList();
        var now = GetSkillVariables(star);
        // Has to come before the loop below, which indexes before with each position in now.
        while (before.Count < now.Count)
            before.Add([]);
        // TryAdd leaves known values alone and adds only new names. An old entry with a = 5
        // against a new one with a and b becomes a = 5, b = 0.
        for (var i = 0; i < now.Count; i++)
            foreach (var name in now[i].Keys)
                before[i].TryAdd(name, "0");
        return before;
    }

    /// <summary>
    /// A grade outside 1 to 4 gives an empty list, unlike an item star, which is clamped to the
    /// nearest valid one.
    /// </summary>
    private List<(SkillStaticData Skill, SkillReference Reference)> Skills(int grade) =>
        grade >= 1 && grade <= _skillsByGrade.Count ? _skillsByGrade[grade - 1] : [];

    private static List<IReadOnlyList<IPromoteEntity<float>>> ReadBoosts(
        string id, List<string> stats, List<string> values, List<string> steps)
    {
        if (stats.Count == 0 || values.Count == 0 || steps.Count == 0)
            Log.Error($"[Item {id}]: Stats or stat values are empty!");
        if (stats.Count != values.Count || stats.Count != steps.Count)
            Log.Error($"[Item {id}] Stat count {stats.Count} is not equal to values count {values.Count}!!!");
        // Too few values or steps would make the indexing below fail, so the row is refused with
        // its counts. Surplus ones are only logged above and then ignored: with 2 stats, 3 values
        // and 2 steps, the third value is not used.
        if (stats.Count > Math.Min(values.Count, steps.Count))
            throw new FormatException($"The magic item {id} has {stats.Count} stats, {values.Count} values and {steps.Count} steps");
        // The first star has the plain value and each further star adds one step. A value of 10%
        // with a step of 2% gives 10% at one star and 20% at six.
        return [.. Enumerable.Range(0, Stars).Select(above => (IReadOnlyList<IPromoteEntity<float>>)[.. stats.Select((stat, k) =>
            PromoteEntityFabric.CreatePromoteStat(
                MonsterDataUtils.GetStatByString(stat.Trim().ToUpperInvariant()), Raise(values[k], steps[k], above)))])];
    }

    private static string Raise(string value, string step, int times)
    {
        var raised = Number(value) + Number(step) * times;
        // The percent sign follows the base value alone; one in the step is dropped when the
        // number is read. The invariant culture keeps the decimal point the same on every device.
        return raised.ToString(CultureInfo.InvariantCulture) + (value.Contains('%') ? "%" : "");

        static float Number(string text) => MyUtil.SafeParseFloat(text.Replace("%", ""));
    }

    private List<(SkillStaticData Skill, SkillReference Reference)> ReadSkills(string names, string values) =>
        SkillReference.FindAll(names, values, name => Log.Error($"Can't find skill: {name}for the magic equip with id {Id}"));
}
