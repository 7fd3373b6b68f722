using Tactorix.Battle.Data.Monsters;
using Tactorix.Config.Texts;
using Tactorix.Serialization.Tables;

namespace Tactorix.Meta.Equipment;

/// <summary>Items that give more when a monster wears all of them: a row of the table "EquipSets".</summary>
public sealed class ItemSetData
{
    private readonly MightPromote _might;

    internal ItemSetData(ItemSetConfigData table, int i)
    {
        ID = table.set_id[i];
        Rarity = EquipDataHelper.GetItemRaritybyString(table.set_rarity[i]);
        setRequirements = MyUtil.StringToStringList(table.set_items[i]);
        _might = new(table.set_might[i]);
        Boosts = table.set_bonuses[i].Length == 0 ? [] : ReadBoosts(table.set_bonuses[i].Split(','), table.set_values[i].Split(','));
    }

    public string ID { get; }

    public ItemRarity Rarity { get; }

    /// <summary>The ids of its items; any grade will do.</summary>
    public IReadOnlyList<string> setRequirements { get; }

    public IReadOnlyList<IPromoteEntity<float>> Boosts { get; }

    /// <summary>Whether the item belongs to a set that the monster wears whole.</summary>
    public static bool IsWornPiece(IEquipDataProvider? item, MonsterData? monster) =>
        item != null && monster != null && monster.appliedSets.Any(set => set.setRequirements.Contains(item.Id));

    public string GetTitle() => Localization.Localize("#equip_set_" + ID);

    /// <summary>A line for each boost.</summary>
    public string GetDescr() => string.Concat(Boosts.Select(boost => boost.Description(shorter: false) + "\n"));

    /// <summary>The factor that the whole set gives the might, such as 1.05.</summary>
    public double GetSetMightGain() => _might.MainValue();

    /// <summary>
    /// One entry for each required item: at the grade that the monster wears, else at the first. Null where there is no such grade.
    /// </summary>
    public List<EquipStaticData?> GetItems(MonsterData? monster) => [.. setRequirements.Select(id =>
        monster?.AppliedEquipItems.OfType<EquipStaticData>().FirstOrDefault(worn => worn.Id == id) ?? EquipDataHelper.GetItem(id, 1))];

    public bool CanApplySet(MonsterData monster) =>
        setRequirements.All(id => monster.AppliedEquipItems.Any(item => item?.Id == id));

    public void ApplySet(MonsterData monster)
    {
        foreach (var boost in Boosts)
            monster.ApplyPromoteStat(boost);
        monster.ApplyMightMult(_might);
    }

    public void RemoveSet(MonsterData monster)
    {
        foreach (var boost in Boosts)
            monster.RemovePromoteStat(boost);
        monster.RemoveMightMult(_might);
    }

    private List<IPromoteEntity<float>> ReadBoosts(string[] stats, string[] values) => stats.Length == values.Length
        ? [.. stats.Zip(values, (stat, value) =>
            PromoteEntityFabric.CreatePromoteStat(MonsterDataUtils.GetStatByString(stat.ToUpperInvariant()), value))]
        : throw new ArgumentOutOfRangeException("Invalid counts for bonuses and values! Set " + ID);
}
